/*
 * Puts the prompt's text into its lettering before the base class makes the options. One widget
 * shows the text as it is; the other also fills a second lettering, in which a part is marked with
 * a colour tag. That widget prepares a version with a further mark during OnInit, and
 * WrongAnswerFeedbackThree swaps it in.
 */
#include "choice-activities/multiple-choice/widgets/TextPromptWidgets.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

static std::string HexDigits(Color color) {
  std::string digits;
  // Gives eight digits in the order red, green, blue, alpha. Clamping keeps a channel to two
  // digits, and 0.5 becomes 127.5, rounded to 128, which is "80".
  for (float channel : {color.R, color.G, color.B, color.A})
    digits += Format("{0:02X}", std::lround(std::clamp(channel, 0.f, 1.f) * 255));
  return digits;
}

// Marks the part wherever it stands, except within the tags that the text has already.
static std::string Marked(std::string_view text, const std::string& part, Color color) {
  if (part.empty()) return std::string(text);
  std::string markedPart = Format("<mark=#{0}>{1}</mark>", HexDigits(color), part), result;
  while (true) {
    // Without a "<" the second search starts at npos and finds nothing, so the rest is taken as
    // plain text, as it is after a "<" that is not closed.
    auto tagBegin = text.find('<'), tagEnd = text.find('>', tagBegin);
    if (tagEnd == text.npos) return result + Replace(text, part, markedPart);
    // With the part "a", "a <b>cat</b>" has its first "a" marked, "<b>" copied as it is, the "a"
    // of "cat" marked and "</b>" copied. A part that a tag interrupts is not found.
    result += Replace(text.substr(0, tagBegin), part, markedPart);
    result += text.substr(tagBegin, tagEnd + 1 - tagBegin);
    text.remove_prefix(tagEnd + 1);
  }
}

// Text above pictures

void MultipleChoiceTextArtWidgetData::Describe(Description<MultipleChoiceTextArtWidgetData>& d) {
  d.Bases<MultipleChoiceWidgetData>().Field("PromptText", &MultipleChoiceTextArtWidgetData::PromptText);
}

void MultipleChoiceTextArtWidgetController::Describe(Description<MultipleChoiceTextArtWidgetController>& d) {
  d.Bases<MultipleChoiceWidgetController>().Field("_promptLabel", &MultipleChoiceTextArtWidgetController::_promptLabel);
}

Task<> MultipleChoiceTextArtWidgetController::OnInit() {
  _promptLabel->SetText(_data.PromptText);
  co_await MultipleChoiceWidgetController::OnInit();
}

// Text above text

void MultipleChoiceTextTextWidgetData::Describe(Description<MultipleChoiceTextTextWidgetData>& d) {
  d.Bases<MultipleChoiceTextArtWidgetData>()
      .Field("PromptTextHighlight", &MultipleChoiceTextTextWidgetData::PromptTextHighlight)
      .Field("HintTextHighlight", &MultipleChoiceTextTextWidgetData::HintTextHighlight);
}

void MultipleChoiceTextTextWidgetController::Describe(Description<MultipleChoiceTextTextWidgetController>& d) {
  using Self = MultipleChoiceTextTextWidgetController;
  d.Bases<MultipleChoiceWidgetController>()
      .Field("_promptHighlight", &Self::_promptHighlight)
      .Field("_promptLabel", &Self::_promptLabel)
      .Field("_promptHighlightLabel", &Self::_promptHighlightLabel);
}

Task<> MultipleChoiceTextTextWidgetController::OnInit() {
  std::string highlightedPromptText = Marked(_data.PromptText, _data.PromptTextHighlight, _promptHighlight);
  // Works on the text already marked. The tags of the first mark are skipped, so a hint such as
  // "mark" cannot change them, but a hint that crosses an edge of that mark is not found.
  _highlightedPromptAndHintText = Marked(highlightedPromptText, _data.HintTextHighlight, _promptHighlight);
  _promptHighlightLabel->SetText(highlightedPromptText);
  _promptLabel->SetText(_data.PromptText);
  co_await MultipleChoiceWidgetController::OnInit();
}

Task<> MultipleChoiceTextTextWidgetController::WrongAnswerFeedbackThree() {
  // Swapped before the base class speaks, so the second mark is visible during the whole help.
  _promptHighlightLabel->SetText(_highlightedPromptAndHintText);
  co_await MultipleChoiceWidgetController::WrongAnswerFeedbackThree();
}

}  // namespace Ombrel::MultipleChoice
