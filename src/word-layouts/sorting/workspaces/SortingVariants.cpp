#include "word-layouts/sorting/workspaces/SortingVariants.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using namespace Host;

// Letter patterns

Task<> SortingLetterPatternsWorkspaceController::WrongAnswerFeedbackOne() {
  return Encourage(Keys::WAFB1_LetterPattern_NiceTry, Keys::WAFB1_LetterPattern_PartialCorrect,
                   Keys::WAFB1_LetterPattern_Continue);
}

Task<> SortingLetterPatternsWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await Say(Keys::WAFB_NiceTry);
  ReturnWrongCards();
  co_await Wait(1s);
  co_await Say(_data.WAFB2_Audio);
  for (auto& bin : ActiveBins()) {
    co_await Wait(1s);
    bin->Label().ShowLabel(true);
    bin->Label().LabelHighlight(true);
    co_await Say(bin->Data().AudioAddressablekey);
    co_await Wait(1s);
    bin->Label().LabelHighlight(false);
  }
}

// Long and short vowels

auto SortingLongShortVowelsWorkspaceController::ItsLooks() const -> Looks {
  return {.LayoutForTwo = "Screens_Layout_Voxlings_2",
          .LayoutForThree = "Screens_Layout_Voxlings_3",
          .Labels = SortingDropzoneType::Image,
          .Cards = SortingDraggableType::Voxling};
}

Task<> SortingLongShortVowelsWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await Say(Keys::WAFB_NiceTry);
  ReturnWrongCards();
  auto bins = ActiveBins();
  for (auto& bin : bins) {
    co_await Wait(1s);
    co_await Say(bin == bins.front() ? _data.WAFB2_Audio : _data.WAFB2_Audio_B);
    bin->Label().LabelHighlight(true);
    co_await Say(bin->Data().AudioAddressablekey);
    co_await Wait(1s);
    bin->Label().LabelHighlight(false);
  }
}

Task<> SortingLongShortVowelsWorkspaceController::WrongAnswerFeedbackThree() {
  ReturnWrongCards();
  co_await Say(Keys::WAFB3_HereAreCorrectAnswers);
  auto bins = ActiveBins();
  for (auto& bin : bins) {
    co_await Wait(1s);
    co_await Say(bin == bins.front() ? _data.WAFB3_Audio : _data.WAFB3_Audio_B);
    co_await Wait(0.5s);
    co_await Reveal(bin);
  }
}

// Syllable patterns

Task<> SortingSyllablePatternsWorkspaceController::CorrectAnswerFeedback() {
  return Say(OwnOr(_data.CAFB_Audio, Keys::CAFB));
}

Task<> SortingSyllablePatternsWorkspaceController::WrongAnswerFeedbackOne() {
  return Encourage(Keys::WAFB_NiceTry, OwnOr(_data.WAFB1_Audio_Partial, Keys::WAFB1_PartialCorrect),
                   OwnOr(_data.WAFB1_Audio_Continue, Keys::WAFB1_Continue));
}

Task<> SortingSyllablePatternsWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await Say(Keys::WAFB_NiceTry);
  ReturnWrongCards();
  for (auto& bin : ActiveBins()) {
    co_await Wait(1s);
    bin->Label().LabelHighlight(true);
    bin->BorderHighlight(true);
    co_await Say(bin->Data().WAFB2_Audio);
    bin->Label().LabelHighlight(false);
    bin->BorderHighlight(false);
    co_await Wait(0.5s);
  }
}

Task<> SortingSyllablePatternsWorkspaceController::WrongAnswerFeedbackThree() {
  co_await Say(Keys::WAFB_NiceTry);
  ReturnWrongCards();
  co_await Say(Keys::WAFB3_LetsDoThisTogether);
  for (auto& bin : ActiveBins()) {
    co_await Wait(1s);
    bin->Label().LabelHighlight(true);
    co_await Say(bin->Data().WAFB3_Audio);
    co_await Wait(0.5s);
    bin->Label().LabelHighlight(false);
    co_await Reveal(bin);
  }
}

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
