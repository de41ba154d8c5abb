/*
 * Sets up a word with one given part and one missing part, and scripts praise, a first miss and a
 * second miss. Both misses begin with `TurnDown`, which leaves the tile in its slot and the taps
 * muted. The first then sends the tile home and plays the prompt again; the second places the
 * right tile, merges and ends in `Rejoice`, as the praise does.
 */
#include "word-layouts/completers/workspaces/WordCompleterWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

using namespace Host;

Task<> WordCompleterWorkspaceController::OnInit() {
  // An empty prefix means the beginning is missing. With suffix "ing" and answer "play", "play"
  // becomes the open prefix and "ing" the given suffix.
  bool isPrefix = _data.Prefix.empty();
  Part missing{.Tile = {.Text = _data.CorrectAnswer}};
  Part given{.Tile = {.Text = isPrefix ? _data.Suffix : _data.Prefix,
                      .AudioAddressableKey = _data.WordAudio,
                      .PhonemeData = _data.WordPhoneme},
             .IsGiven = true};
  return SetUp({.Prefix = isPrefix ? missing : given,
                .Suffix = isPrefix ? given : missing,
                .Whole = {.Text = _data.Word, .AudioAddressableKey = _data.CompletedWordAudio},
                .Choices = _data.Choices,
                .Prompts = {_data.WordMeaningPrompt}},
               Grip::AtTheMiddle);
}

// The feedback has sent the tile home already.
Task<> WordCompleterWorkspaceController::OnReset() {
  BlockInput(false);
  co_return;
}

Task<> WordCompleterWorkspaceController::CorrectAnswerFeedback() {
  ChangePlayAudioOnClick(false);
  co_await PlayCurrentTiles();
  co_await Wait(1s);
  // Not awaited, so the sound plays on while the tiles merge.
  _voice->Replace(SFXCorrect).Forget();
  co_await MergeAnswerTiles();
  co_await Wait(1.5s);
  co_await SayWholeWord();
  co_await _voice->Say("WC_CAF_Global");
  // If no choice has that text, `ChoiceFor` gives an empty line and `Rejoice` skips it.
  co_await Rejoice(ChoiceFor(_data.Choices, _data.CorrectAnswer).Feedback);
}

Task<> WordCompleterWorkspaceController::WrongAnswerFeedbackOne() {
  co_await TurnDown("WC_WAF1_Global");
  co_await Wait(0.5s);
  SendTilesHome();
  co_await Wait(1.5s);
  // The prompt also opens the input and turns the taps back on, which `TurnDown` had muted.
  co_await PlayPrompt();
}

Task<> WordCompleterWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await TurnDown("WC_WAF2_Global");
  co_await Wait(1s);
  // The wrong tile has to leave the slot before `ShowCorrectAnswer` moves the right one in.
  SendTilesHome();
  co_await Wait(2s);
  co_await ShowCorrectAnswer();
  co_await Wait(0.25s);
  co_await PlayCurrentTiles();
  co_await MergeAnswerTiles();
  co_await SayWholeWord();
  co_await Rejoice(_data.WAFB2);
}

Task<> WordCompleterWorkspaceController::TurnDown(std::string line) {
  ChangePlayAudioOnClick(false);
  co_await PlayCurrentTiles();
  co_await Wait(1.5s);
  AnimateWrongAnswerCurrentTiles();
  co_await _voice->Replace(SFXIncorrect);
  co_await Wait(0.5s);
  co_await _voice->Say(line);
}

Task<> WordCompleterWorkspaceController::Rejoice(std::string line) {
  PlayEffect("SFXTileYay");
  // Needs the merged tile, so `MergeAnswerTiles` must have run.
  CheerWholeWord();
  co_await Wait(1s);
  if (!line.empty()) co_await _voice->Say(line);
  // Reached with or without a last line, so the tiles left in the bank speak again.
  ChangePlayAudioOnClick(true);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
