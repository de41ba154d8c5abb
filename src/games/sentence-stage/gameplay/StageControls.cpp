/*
 * Switches the child's controls on and off and keeps the check mark in step with the bench.
 * OnBenchChanged compares the bench with the last known state and, when it has just filled, may
 * start AskToCheck, which leads to the slider suggestion. The two button flags are the record that
 * later decisions read, so changes go through SetEar and SetCheckMark.
 */
#include "games/sentence-stage/gameplay/StageControls.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

void StageControls::Describe(Description<StageControls>& d) {
  d.Mark(Injects<&StageControls::_stage, &StageControls::_tiles, &StageControls::_prompter>());
}

void StageControls::AllowBuilding(bool isAllowed) {
  _tiles->ToggleTileInput(isAllowed);
  _stage->Slider().AllowInputs = isAllowed;
  SetEar(isAllowed);
}

void StageControls::LockEverything() {
  AllowBuilding(false);
  SetCheckMark(false);
}

void StageControls::SetEar(bool isOn, bool glows) {
  _isEarOn = isOn;
  ShowButton("ButtonL", isOn, glows);
}

void StageControls::SetCheckMark(bool isOn, bool glows) {
  // Repeating on does nothing, but off runs in full each time and so also stops the slider's
  // attraction.
  if (isOn && _isCheckMarkOn) return;
  _isCheckMarkOn = isOn;
  ShowButton("ButtonR", isOn, glows);
  if (!isOn) {
    _stage->Slider().StopSliderAttract(/*stopLight=*/true);
    _stage->ToggleReadOutLoudIcon(false);
  } else if (!std::exchange(_hasCheckMarkTurned, true)) {
    _stage->Cue("SpeakerRButton");
    _stage->PlaySound("DSA_Speakes_Swivel_SFX");
  }
}

void StageControls::ShowButton(const std::string& button, bool isUp, bool glows) {
  // Clears triggers still waiting from earlier calls, so that up and down can't both fire.
  _stage->Animator().ResetTrigger(button + "Up");
  _stage->Animator().ResetTrigger(button + "Down");
  _stage->Cue(button + (isUp ? "Up" : "Down"));
  _stage->Cue(button + (!isUp ? "GlowOff" : glows ? "GlowOnWithGlow" : "GlowButtonOn"));
}

void StageControls::OnBenchChanged() {
  // wasFull must be read before SetCheckMark overwrites the flag.
  bool isFull = _tiles->IsBenchFull(), wasFull = _isCheckMarkOn;
  if (isFull) Log::Info("Bench is full.");
  SetCheckMark(isFull);
  if (!isFull || wasFull) return;

  _stage->ToggleReadOutLoudIcon(true);
  if (std::exchange(HasAskedToCheck, true)) return;
  The<Routines>().Kill(_question);
  _question = _stage->Start(AskToCheck());
}

// Only the newest of these runs.
Routine StageControls::AskToCheck() {
  _stage->Slider().PlaySliderAttract();
  _stage->Slider().DidInteractWithSlider = false;
  co_yield 3s;
  // After three seconds the suggestion is dropped if the check mark or the ear is off, or if the
  // slider was touched.
  if (_isCheckMarkOn && _isEarOn && !_stage->Slider().DidInteractWithSlider) co_yield _prompter->SuggestSlider();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
