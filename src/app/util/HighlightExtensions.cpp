/*
 * Finds stretches of a label's text and lays rectangles over them. Character positions count the
 * text without its tags, and they are matched with the label's character and line boxes.
 * CreateHighlights makes one copy of a template for each line that a range touches, while
 * PlaceRectTransformAtText moves a single existing rectangle. Both check the range first and share
 * the same placing step, which works in the label's own space.
 */
#include "app/util/HighlightExtensions.h"

#include <algorithm>
#include <optional>

#include "host/core/Log.h"
#include "host/text/RichText.h"
#include "host/text/Utf8.h"

namespace Ombrel::TextMeshExtensions::HighlightExtensions {

using namespace Host;

namespace {

constexpr Vector2 TopLeft{0, 1};
constexpr float SmallGap = 10;  // a justified text's last line that ends this near to the edge counts as full

// Both ends are included, so a range holds End - Start + 1 characters.
struct Range {
  int Start, End;
};

// A tag leaves nothing, unless the label shows one character for it.
std::u32string PlainText(const Label& textMesh) {
  std::string_view text = textMesh.Text();
  std::u32string plain;
  while (!text.empty()) {
    if (!text.starts_with('<')) {
      plain += Utf8::TakeFirst(text);
      continue;
    }
    auto end = text.find('>');
    if (end == text.npos) break;
    // A tag that shows one character must count as one, or later positions would no longer match
    // the label's boxes.
    if (auto shown = RichText::Parse(text.substr(0, end + 1)); shown.size() == 1) plain += shown[0].Code;
    text.remove_prefix(end + 1);
  }
  return plain;
}

// The range without what lies beyond the last character: the check accepts an end one past that.
std::optional<Range> CheckedRange(const Label& textMesh, int start, int end) {
  if (CheckForCharacterIndexErrors(textMesh, start, end)) return std::nullopt;
  // The smaller count keeps a position valid both in the plain text and in the boxes.
  int count = static_cast<int>(std::min(PlainText(textMesh).size(), textMesh.Boxes().Characters().size()));
  if (start >= count) return std::nullopt;
  // With five characters, 0 to 5 becomes 0 to 4, while a start of 5 has given nothing above.
  return Range{start, std::min(end, count - 1)};
}

std::optional<Range> Search(const Label& textMesh, std::string_view searchText) {
  // Decoded first, so that positions count characters and not bytes.
  auto wanted = Utf8::Decode(searchText);
  auto start = PlainText(textMesh).find(wanted);
  // An empty search would match at 0 and give an end before its start, so it counts as not found.
  if (wanted.empty() || start == wanted.npos) return std::nullopt;
  // The first match counts: "cat" in "the cat" gives 4 to 6.
  return Range{static_cast<int>(start), static_cast<int>(start + wanted.size() - 1)};
}

// The rectangle is a child of the text. At an edge to which the text is aligned, it reaches that edge.
void PositionRectTransform(const Label& textMesh, RectTransform& rectTransform, int charStart, int charEnd) {
  using enum TextAlignment;
  auto& characters = textMesh.Boxes().Characters();
  auto& lines = textMesh.Boxes().Lines();
  auto& line = lines[characters[charStart].Line];
  auto alignment = textMesh.Alignment();
  bool isSpread = alignment == Justified || alignment == Flush;

  // Trailing spaces of flush text do not widen the rectangle, but one character always remains.
  // The line-end test below still uses charEnd, with the spaces.
  int last = charEnd;
  while (alignment == Flush && last > charStart && characters[last].Code == ' ') --last;
  float left = characters[charStart].Box.Min.x, right = characters[last].Box.Max().x;

  auto& area = textMesh.Owner().Get<RectTransform>()->LocalRect();
  if (charStart == line.First && (alignment == Left || isSpread)) left = area.Min.x;
  // The last line of spread text may stop short. With the area's edge at 400, an end at 392 counts
  // as full and one at 380 does not. Comparing addresses works because both sides refer to the
  // same list.
  bool isFullLine = isSpread && (area.Max().x - right < SmallGap || &line != &lines.back());
  if (charEnd == line.Last && (alignment == Right || isFullLine)) right = area.Max().x;

  // Pivot and anchors come first, since the size and position below are meant for the top left
  // corner.
  rectTransform.SetPivot(TopLeft);
  rectTransform.SetAnchors(TopLeft, TopLeft);
  rectTransform.SetSizeDelta({right - left, line.Box.Size.y});
  rectTransform.Owner().SetLocalPosition({left, line.Box.Max().y, 0});
  rectTransform.Owner().SetLocalScale(Vector3(1));
}

// The rectangle stays where it is.
void SetPivot(RectTransform& rectTransform, Vector2 pivot) {
  Vector3 position = rectTransform.Owner().LocalPosition();
  // For a size of 100 by 20, going from pivot (0, 1) to (0.5, 0.5) moves the position by (50,
  // -10).
  position += Vector3(rectTransform.Size() * (pivot - rectTransform.Pivot()), 0);
  rectTransform.SetPivot(pivot);
  rectTransform.Owner().SetLocalPosition(position);
}

Highlight CreateSubHighlight(const Label& textMesh, const RectTransform& highlightTemplate, Range range,
                             std::string text) {
  // The copy is made under the label because the placing step sets local positions in the label's
  // space.
  auto rectTransform = highlightTemplate.Owner().Copy(textMesh.Owner())->Get<RectTransform>();
  PositionRectTransform(textMesh, *rectTransform, range.Start, range.End);
  return {rectTransform, textMesh.Boxes().Characters()[range.Start].Line, std::move(text)};
}

Highlights GenerateDynamicHighlights(const Label& textMesh, const RectTransform& highlightTemplate, Range range) {
  auto plain = PlainText(textMesh);
  // A copy of the list, so the loop does not depend on the label's own while children are added to
  // it.
  auto lines = textMesh.Boxes().Lines();
  Highlights highlights;
  for (auto& line : lines) {
    Range part{std::max(line.First, range.Start), std::min(line.Last, range.End)};
    if (part.Start > part.End) continue;
    auto text = Utf8::Encode(plain.substr(part.Start, part.End - part.Start + 1));
    // Parts that are blank get no rectangle, so a range may yield fewer highlights than it touches
    // lines.
    if (!IsBlank(text)) highlights.push_back(CreateSubHighlight(textMesh, highlightTemplate, part, text));
  }
  return highlights;
}

}  // namespace

std::string GetNonRichText(const Label& textMesh) { return Utf8::Encode(PlainText(textMesh)); }

// Returns true if there is an error, and logs the first one found. An end equal to the length
// passes, so callers that index with it must cut it first, as CheckedRange does.
bool CheckForCharacterIndexErrors(const Label& textMesh, int startCharacterIndex, int endCharacterIndex) {
  if (startCharacterIndex < 0)
    Log::Error("characterStartIndex must be >= 0");
  else if (endCharacterIndex < startCharacterIndex)
    Log::Error("characterStartIndex must be less than or equal to characterEndIndex");
  else if (endCharacterIndex > std::ssize(PlainText(textMesh)))
    Log::Error("characterEndIndex cannot be greater than TextMesh.GetNonRichText().Length");
  else
    return false;
  return true;
}

Highlights CreateHighlights(const Label& textMesh, const RectTransform& highlightTemplate,
                            Ref<SceneObject> parentContainer) {
  // One past the last character, which the range check accepts and cuts. An empty text thus gives
  // no highlights.
  int length = static_cast<int>(PlainText(textMesh).size());
  return CreateHighlights(textMesh, highlightTemplate, std::move(parentContainer), 0, length);
}

Highlights CreateHighlights(const Label& textMesh, const RectTransform& highlightTemplate,
                            Ref<SceneObject> parentContainer, int startCharacterIndex, int endCharacterIndex) {
  auto range = CheckedRange(textMesh, startCharacterIndex, endCharacterIndex);
  if (!range) return {};
  auto highlights = GenerateDynamicHighlights(textMesh, highlightTemplate, *range);
  // Moved to the container last, after the places have been worked out under the label.
  for (auto& highlight : highlights) highlight.RectTransform->Owner().SetParent(parentContainer);
  return highlights;
}

Highlights CreateHighlights(const Label& textMesh, const RectTransform& highlightTemplate,
                            Ref<SceneObject> parentContainer, std::string_view searchText) {
  auto found = Search(textMesh, searchText);
  if (!found) return {};
  return CreateHighlights(textMesh, highlightTemplate, std::move(parentContainer), found->Start, found->End);
}

// Lends the rectangle to the label for measuring, then gives it back to its parent with its own
// anchors and pivot. If the range is not usable, it returns false and leaves the rectangle
// untouched.
bool PlaceRectTransformAtText(const Label& textMesh, RectTransform& rectTransform, int startCharacterIndex,
                              int endCharacterIndex, float paddingX, float paddingY) {
  auto range = CheckedRange(textMesh, startCharacterIndex, endCharacterIndex);
  if (!range) return false;
  auto& object = rectTransform.Owner();
  auto parent = object.Parent();
  // Kept here because the placing step overwrites them.
  Vector2 pivot = rectTransform.Pivot(), anchorMin = rectTransform.AnchorMin(), anchorMax = rectTransform.AnchorMax();

  object.SetParent(textMesh.Owner());
  PositionRectTransform(textMesh, rectTransform, range->Start, range->End);
  Vector2 size = rectTransform.Size() + Vector2(paddingX, paddingY);
  // Half of the padding goes to each side: 8 by 4 moves the corner by (-4, 2). The corner is kept
  // in world space, as a local position would lose its meaning with the change of parent.
  Vector3 corner = textMesh.Owner().ToWorld(object.LocalPosition() + Vector3(-paddingX / 2, paddingY / 2, 0));

  object.SetParent(parent);
  rectTransform.SetAnchors(anchorMin, anchorMax);
  rectTransform.SetSize(size);
  // The pivot is still at the top left here, so the position is that corner. Restoring the pivot
  // has to come after this.
  object.SetPosition(corner);
  SetPivot(rectTransform, pivot);
  return true;
}

bool PlaceRectTransformAtText(const Label& textMesh, RectTransform& rectTransform, std::string_view searchText,
                              float paddingX, float paddingY) {
  auto found = Search(textMesh, searchText);
  // Without a match the rectangle is not touched.
  return found && PlaceRectTransformAtText(textMesh, rectTransform, found->Start, found->End, paddingX, paddingY);
}

}  // namespace Ombrel::TextMeshExtensions::HighlightExtensions
