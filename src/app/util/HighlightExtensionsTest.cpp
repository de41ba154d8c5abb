/*
 * Lays rectangles over the text of a real label and compares their edges with the boxes of the
 * characters they should cover. Create copies the marker below a container that stands elsewhere,
 * so a mix-up of the two coordinate spaces would show. EdgesOf and EdgesOfCharacters both answer
 * in the label's space, with y pointing up, which makes them comparable. Padded needs no text and
 * builds its highlights from round numbers, so that joining and padding can be worked out by hand.
 */
#include "app/util/HighlightExtensions.h"

#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/ui/Image.h"

namespace Ombrel::TextMeshExtensions {
namespace {

using namespace Host;
using namespace HighlightExtensions;
using testing::ElementsAre, testing::Field, testing::FloatNear, testing::HasSubstr, testing::IsEmpty,
    testing::Pointwise;

using Edges = std::vector<float>;  // left, top, right, bottom

// A text of 600 x 400 in the middle of the screen, before a container that hangs elsewhere.
struct HighlightsTest : Host::Testing::HostTest {
  HighlightsTest() {
    Spawn(R"({"components": [{"type": "Host.Canvas"}], "children": [
      {"name": "Page", "components": [{"type": "Host.Image", "color": "#FFF8E8"}]},
      {"name": "Container", "components": [{"type": "Host.RectTransform", "size": [50, 50], "position": [70, 90]}]},
      {"name": "Text", "components": [{"type": "Host.RectTransform", "size": [600, 400]},
                                      {"type": "Host.Label", "fontSize": 64, "color": "#273859"}]}]})");
    Text = Find<Label>("Text");
  }

  // The further arguments pick the overload: none for all the text, two indexes for a range, or a
  // string to search for.
  template <class... Range>
  Highlights Create(const std::string& text, Range... range) {
    Text->SetText(text);
    return CreateHighlights(*Text, *Marker->Root().Get<RectTransform>(), Find("Container"), range...);
  }

  // In the text's own space.
  Edges EdgesOf(const RectTransform& rectangle) {
    auto corners = rectangle.WorldCorners();
    Vector3 min = Text->Owner().ToLocal(corners[0]), max = Text->Owner().ToLocal(corners[2]);
    return {min.x, max.y, max.x, min.y};
  }
  Edges EdgesOfCharacters(int first, int last, Vector2 margin = Vector2(0)) {
    Vector2 min = Text->Boxes().Characters()[first].Box.Min - margin;
    Vector2 max = Text->Boxes().Characters()[last].Box.Max() + margin;
    return {min.x, max.y, max.x, min.y};
  }

  // Rectangles of 100 x 40, at columns that are 110 apart and on lines that are 50 apart.
  std::vector<Edges> Padded(const std::vector<std::pair<int, int>>& linesAndColumns, bool fillsGaps) {
    Highlights highlights;
    for (auto [line, column] : linesAndColumns) {
      auto rectangle = Marker->Copy(Text->Owner())->Get<RectTransform>();
      // SetPadding reads the anchored position as the upper left corner, which holds only with
      // this pivot.
      rectangle->SetPivot({0, 1});
      rectangle->SetSize({100, 40});
      rectangle->SetAnchoredPosition({110 * column, -50 * line});
      highlights.emplace_back(rectangle, line, "word");
    }
    std::vector<Edges> edges;
    for (auto& each : SetPadding(highlights, 5, 4, fillsGaps, fillsGaps)) edges.push_back(EdgesOf(*each.RectTransform));
    return edges;
  }

  Shared<Template> Marker =
      MakeTemplate(R"({"components": [{"type": "Host.RectTransform"}, {"type": "Host.Image", "color": "#FFDD55"}]})");
  Ref<Label> Text;
};

TEST_F(HighlightsTest, LightsUpAWordOfATextWithTags) {
  // The "é" takes two bytes but counts as one character, so "cat" stands at 9 to 11.
  auto highlights = Create("The <b>café</b> cat<br>sat on a mat.", "cat");
  EXPECT_EQ(GetNonRichText(*Text), "The café cat\nsat on a mat.");
  // Where gaps are filled, a lone rectangle gets the whole 5 at left and right; the other
  // direction gets half of it, 2.5, above and below.
  SetPadding(highlights, 5, 5, true, false);

  ASSERT_THAT(highlights, ElementsAre(Field(&Highlight::Text, "cat")));
  EXPECT_THAT(EdgesOf(*highlights[0].RectTransform), Pointwise(FloatNear(0.01), EdgesOfCharacters(9, 11, {5, 2.5})));
  EXPECT_THAT(HighlightListExtensions::ToListType<Image>(highlights), ElementsAre(Find<Image>("Container/cat")));
  Host::Testing::SavePicture("HighlightedWord");
}

TEST_F(HighlightsTest, MakesOneRectangleForEachLineThatHasLetters) {
  EXPECT_THAT(Create("a <lt> b<br>  <br>end"),
              ElementsAre(Field(&Highlight::Text, "a < b\n"), Field(&Highlight::LineIndex, 2)));
  // An end equal to the length is accepted and adds nothing, whereas 4 is refused below.
  EXPECT_THAT(Create("cat", 1, 3), ElementsAre(Field(&Highlight::Text, "at")));
  EXPECT_THAT(Create("cat <dog"), ElementsAre(Field(&Highlight::Text, "cat ")));

  for (auto& none : {Create(""), Create("cat", 3, 3), Create("cat", "dog"), Create("cat", "")})
    EXPECT_THAT(none, IsEmpty());
  // Having nothing to cover is no error. The three ranges after this are errors, with one message
  // each.
  EXPECT_THAT(TakeLog(), IsEmpty());
  for (auto& none : {Create("cat", -1, 1), Create("cat", 2, 1), Create("cat", 0, 4)}) EXPECT_THAT(none, IsEmpty());
  EXPECT_THAT(TakeLog(),
              ElementsAre(HasSubstr(">= 0"), HasSubstr("less than or equal"), HasSubstr("cannot be greater")));
}

TEST_F(HighlightsTest, ReachesTheEdgesToWhichTheTextIsAligned) {
  using enum TextAlignment;
  const std::pair<TextAlignment, Lines> cases[] = {{Left, {"left", "left"}},
                                                   {Center, {"", ""}},
                                                   {Right, {"right", "right"}},
                                                   {Justified, {"leftright", "left"}},
                                                   {Flush, {"leftright", "leftright"}}};
  for (auto& [alignment, expected] : cases) {
    Text->SetAlignment(alignment);
    Lines reached;
    for (auto& highlight : Create("The little frog jumped in")) {
      auto edges = EdgesOf(*highlight.RectTransform);
      // The label is 600 wide around its middle, so its edges are at -300 and 300. Each line of
      // text adds one entry.
      reached.push_back(std::abs(edges[0] + 300) < 0.01 ? "left" : "");
      reached.back() += std::abs(edges[2] - 300) < 0.01 ? "right" : "";
    }
    EXPECT_EQ(reached, expected) << NameOf(alignment);
  }

  // The blank at 10 is searched for but not covered: the rectangle ends with the "e" at 9.
  auto withBlank = Create("The little frog jumped in", "little ");
  EXPECT_THAT(EdgesOf(*withBlank[0].RectTransform), Pointwise(FloatNear(0.01), EdgesOfCharacters(4, 9)));
}

TEST_F(HighlightsTest, JoinsNeighboursAndPadsTheOuterEdges) {
  EXPECT_THAT(Padded({{0, 0}, {0, 1}, {1, 0}, {3, 0}}, true),
              ElementsAre(Edges{-5, 4, 105, -44}, Edges{94, 4, 215, -44}, Edges{-5, -33, 105, -94},
                          Edges{-5, -146, 105, -194}));
  EXPECT_THAT(Padded({{0, 0}, {0, 1}}, false), ElementsAre(Edges{-2.5, 2, 102.5, -42}, Edges{107.5, 2, 212.5, -42}));
}

TEST_F(HighlightsTest, PlacesARectangleThatKeepsItsParentAnchorsAndPivot) {
  Text->SetText("The cat sat");
  auto rectangle = Marker->Copy(Find("Container"))->Get<RectTransform>();
  rectangle->SetAnchors({1, 0}, {1, 0});
  rectangle->SetPivot({0.5, 0.25});

  ASSERT_TRUE(PlaceRectTransformAtText(*Text, *rectangle, "cat", 10, 6));
  EXPECT_THAT(EdgesOf(*rectangle), Pointwise(FloatNear(0.01), EdgesOfCharacters(4, 6, {5, 3})));
  EXPECT_EQ(rectangle->Owner().Parent(), Find("Container"));
  EXPECT_EQ(rectangle->AnchorMin(), Vector2(1, 0));
  EXPECT_EQ(rectangle->Pivot(), Vector2(0.5, 0.25));
  EXPECT_FALSE(PlaceRectTransformAtText(*Text, *rectangle, "dog"));
}

}  // namespace
}  // namespace Ombrel::TextMeshExtensions
