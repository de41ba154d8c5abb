/*
 * Turns the data of a two-word compound into the base's `Word` and scripts the feedback after each
 * try. `IsCorrect` also notes whether the two words were swapped, which the second wrong feedback
 * reads, so it has to run before that. The scripts start by muting taps and speaking the tiles in
 * the slots. The first two wrong ones leave the tiles there for `OnReset` to send home, while the
 * third clears the slots itself and builds the answer.
 */
#include "word-layouts/completers/workspaces/WordCompleterCompoundWorkspaceController.h"

#include "word-layouts/core/views/Motions.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

using namespace Host;

Task<> WordCompleterCompoundWorkspaceController::OnInit() {
  // The whole text is the two parts run together, "sun" and "flower" giving "sunflower". With
  // neither part prefilled, both slots are open.
  return SetUp(
      {.Prefix = {ChoiceFor(_data.Choices, _data.CorrectPrefix).Tile(), _data.PrefixPrefilled},
       .Suffix = {ChoiceFor(_data.Choices, _data.CorrectSuffix).Tile(), _data.SuffixPrefilled},
       .Whole = {.Text = _data.CorrectPrefix + _data.CorrectSuffix, .AudioAddressableKey = _data.CompletedWordAudio},
       .Choices = _data.Choices,
       .Prompts = {"WordCompleter_Compound_Prompt_Global", _data.WordMeaningPrompt}},
      Grip::WhereTouched);
}

bool WordCompleterCompoundWorkspaceController::IsCorrect() {
  auto first = TextAt(Side::Prefix), second = TextAt(Side::Suffix);
  // An incomplete answer returns before the flag is touched, so the flag keeps its last value.
  if (first.empty() || second.empty()) return false;
  // For "sunflower", "flower" followed by "sun" sets it. Two equal parts set it as well, but then
  // the answer is right and the flag is not read.
  _isBackwards = first == _data.CorrectSuffix && second == _data.CorrectPrefix;
  return CompleterWorkspace::IsCorrect();
}

Task<> WordCompleterCompoundWorkspaceController::OnReset() {
  SendTilesHome();
  _dragAndDropService->CancelActiveDrags();
  BlockInput(false);
  co_return;
}

Task<> WordCompleterCompoundWorkspaceController::CorrectAnswerFeedback() {
  co_await PlaySegmentedAudios();
  co_await MergeAnswerTiles();
  co_await Wait(0.5s);
  co_await SayWholeWord();
  // Not awaited, so the effect and the cheer start together. The next sound is awaited, which
  // keeps the closing line behind it.
  PlayEffect("SFXTileYay");
  CheerWholeWord();
  co_await _voice->Replace(SFXCorrect);
  co_await PlayListOfAudios({"WordCompleter_Compound_CAF_Global"});
  ChangePlayAudioOnClick(true);
}

Task<> WordCompleterCompoundWorkspaceController::WrongAnswerFeedbackOne() {
  co_await PlaySegmentedAudios();
  co_await Wait(1s);
  AnimateWrongAnswerCurrentTiles();
  co_await PlayListOfAudios({"WordCompleter_Compound_WAF1_Global"});
  ChangePlayAudioOnClick(true);
}

Task<> WordCompleterCompoundWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await PlaySegmentedAudios();
  co_await Wait(0.5s);
  AnimateWrongAnswerCurrentTiles();
  // The first pair is for the right words in the wrong order, the second for any other mistake.
  if (_isBackwards)
    co_await PlayListOfAudios({"WordCompleter_Compound_WAF2_Dynamic_2A", "WordCompleter_Compound_WAF2_Dynamic_3A"});
  else
    co_await PlayListOfAudios({"WordCompleter_Compound_WAF2_Dynamic_2B", "WordCompleter_Compound_WAF2_Dynamic_3B"});
  ChangePlayAudioOnClick(true);
}

Task<> WordCompleterCompoundWorkspaceController::WrongAnswerFeedbackThree() {
  co_await PlaySegmentedAudios();
  co_await Wait(0.5s);
  co_await _voice->Say("WordCompleter_Compound_WAF3_Global");
  // The slots must be empty before the answer is shown. With "flower" and "sun" still in them,
  // `ShowCorrectPart` would look for "sun", find it on the other side and pass it over.
  SendTilesHome();
  co_await Wait(2s);
  co_await _voice->Say(_data.MeaningAudio);
  co_await ShowCorrectAnswer();
  co_await PlayCurrentTiles();
  co_await Wait(0.5s);
  co_await MergeAnswerTiles();
  co_await SayWholeWord();
  // The taps are not turned on again: the parts are gone, and the merged tile speaks without it.
  CheerWholeWord();
}

// From here on the tiles speak only when the script says so.
Task<> WordCompleterCompoundWorkspaceController::PlaySegmentedAudios() {
  ChangePlayAudioOnClick(false);
  return PlayCurrentTiles();
}

// Takes the keys by value, because `PlayCorrectAudios` returns this task without awaiting it, and
// a reference to its temporary list would dangle.
Task<> WordCompleterCompoundWorkspaceController::PlayListOfAudios(std::vector<std::string> keys) {
  for (auto& key : keys) co_await _voice->Say(key, {.MultiPlay = MultiPlayHandlingType::PlayMultiple});
}

Task<> WordCompleterCompoundWorkspaceController::PlayCorrectAudios() {
  return PlayListOfAudios(
      {ChoiceFor(_data.Choices, _data.CorrectPrefix).Sound, ChoiceFor(_data.Choices, _data.CorrectSuffix).Sound});
}

Task<> WordCompleterCompoundWorkspaceController::WiggleDropZone() {
  return Wiggle(SlotAt(_data.PrefixPrefilled ? Side::Suffix : Side::Prefix)->Owner()).Done(RoundToken());
}

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
