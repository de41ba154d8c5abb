/*
 * Prepares a text box's canvases and makes coloured highlights over a range of its characters. A
 * search by text is turned into a range first and then goes through the overload that takes
 * indexes, so padding and colour are applied in one place. The manual box at the end plays nothing
 * itself and only waits for the timeline on its own object to stop.
 */
#include "book-player/features/text/TextBox.h"

#include "app/util/HighlightExtensions.h"
#include "book-player/util/OwnCanvas.h"
#include "host/text/Utf8.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using namespace TextMeshExtensions;

constexpr float HighlightPadding = 5;

void TextBox::Describe(Description<TextBox>& d) {
  d.Bases<PageFeature>()
      .Field("_text", &TextBox::_text)
      .Field("_textBoxId", &TextBox::_textBoxId)
      .Field("_highlightContainer", &TextBox::_highlightContainer)
      .Field("_stretchWordContainer", &TextBox::_stretchWordContainer)
      .Field("_vocabPopOverContainer", &TextBox::_vocabPopOverContainer)
      .Field("_highlightObjectTemplate", &TextBox::_highlightObjectTemplate)
      .Field("_highlightColor", &TextBox::_highlightColor);
}

void TextBox::OnCreated() {
  _text->SetWraps(true);
  GiveOwnCanvas(Owner());
  GiveOwnCanvas(*_highlightContainer);
  for (auto& highlight : _highlightContainer->Children()) GiveOwnCanvas(*highlight);
  GiveOwnTappableCanvas(*_stretchWordContainer);
  GiveOwnTappableCanvas(*_vocabPopOverContainer);
}

TextBox::Highlights TextBox::CreateHighlight(int startCharIndex, int endCharIndex) {
  auto model = _highlightObjectTemplate->Owner().Get<RectTransform>();
  auto rectangles =
      HighlightExtensions::CreateHighlights(*_text, *model, _highlightContainer, startCharIndex, endCharIndex);
  HighlightExtensions::SetPadding(rectangles, HighlightPadding, HighlightPadding, true, false);
  auto highlights = HighlightListExtensions::ToListType<ReadingHighlight>(rectangles);
  for (auto& highlight : highlights) highlight->SetColor(_highlightColor);
  return highlights;
}

TextBox::Highlights TextBox::CreateHighlight(const std::string& text) {
  // Both texts are decoded so that positions count characters and not bytes, as a letter such as
  // "é" takes two bytes in UTF-8. A vertical tab is swapped for a single space, which lets a
  // phrase match across it without shifting the indexes.
  auto printed = Utf8::Decode(Replace(HighlightExtensions::GetNonRichText(*_text), "\v", " "));
  auto wanted = Utf8::Decode(text);
  auto start = printed.find(wanted);
  if (start == printed.npos) {
    Log::Error("Failed to find \"{0}\" in textbox {1} with id {2}", text, Owner().Name(), _textBoxId);
    return {};
  }
  // The end is inclusive, hence the minus one: "cat" in "The cat" starts at 4 and ends at 6.
  return CreateHighlight(static_cast<int>(start), static_cast<int>(start + wanted.size()) - 1);
}

Task<> ManualTextBox::Initialize() {
  Owner().Get<TimelinePlayer>()->OnStopped().Add({this, &ManualTextBox::OnPlayableDirectorStopped});
  return {};
}

Task<> ManualTextBox::StartTask() {
  // The flag is never set back, so once the timeline has stopped, a later start finds the wait
  // already fulfilled.
  co_await Until([this] { return _isComplete; }, _lifetime);
}

}  // namespace Ombrel::TemplatesBookPlayer
