/*
 * Chooses and speaks a reminder when the child has been idle. ExpectNext records what should
 * happen next, OnInactiveThresholdReached starts PlayInactivity, and ChooseInactivityState decides
 * between that record and the state of the round. InactivityState also remembers which line of a
 * pair is due, while _inactivityVO holds a line only as long as it is spoken, so that a tap can
 * stop it.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

namespace {

using State = PracticeGameplayController::InactivityStates;

struct Prompt {
  const char* Name;
  const char* Line;
  std::optional<State> Next;  // the other of a pair
};

// Each state but None that can reach PlayInactivity needs an entry, as the lookup throws without
// one. The two ear states share name and line; they differ only in that PlayInactivity brings out
// the hand for one of them.
const std::map<State, Prompt> Prompts{
    {State::Curtains, {"IP_TAP_THE_CURTAINS", "narr_tap_the_curtains_to_open_them"}},
    {State::EarButton, {"IP_TAP_THE_EAR_BUTTON", "narr_tap_the_ear_button"}},
    {State::EarButtonWithHand, {"IP_TAP_THE_EAR_BUTTON", "narr_tap_the_ear_button"}},
    {State::Slider, {"IP_DRAG_THE_SLIDER", "narr_drag_the_slider_and_read_out_loud"}},
    {State::Submit, {"IP_TAP_THE_CHECKMARK", "narr_tap_the_check_mark"}},
    {State::DragWord, {"IP_DRAG_THE_WORD", "narr_drag_the_word_to_the_stage"}},
    {State::DragTilesAlternatePrompt1,
     {"IP_DRAG_THE_WORD", "narr_drag_the_words_to_the_stage_in_order_to_build_the_sentence",
      State::DragTilesAlternatePrompt2}},
    {State::DragTilesAlternatePrompt2,
     {"IP_TAP_THE_EAR_BUTTON", "narr_if_you_need_to_hear_the_sentence_again_tap_the_ear_button",
      State::DragTilesAlternatePrompt1}},
    {State::SubmitAlternatePrompt1,
     {"IP_TAP_THE_CHECKMARK", "narr_if_you_think_the_words_are_in_the_right_order_tap_the_checkmark",
      State::SubmitAlternatePrompt2}},
    {State::SubmitAlternatePrompt2,
     {"IP_DRAG_THE_SLIDER", "narr_drag_the_slider_and_read_out_loud_to_check_your_answer",
      State::SubmitAlternatePrompt1}}};

}  // namespace

void PracticeGameplayController::ExpectNext(InactivityStates state) {
  InactivityState = state;
  _stage->RestartTimer();
}

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  // The prompt runs on its own, and the caller gets a resolved promise before it has been spoken.
  _stage->Start(PlayInactivity());
  return Promise<>::Resolved();
}

// While the hand points at something, the prompt is about that.
State PracticeGameplayController::ChooseInactivityState() const {
  if (_stage->Hand().IsVisible()) return InactivityState;
  if (!_earButtonPressedThisRound) return State::EarButtonWithHand;
  auto first = _tiles->IsBenchFull() ? State::SubmitAlternatePrompt1 : State::DragTilesAlternatePrompt1;
  // Keeps the second line of a pair only if it belongs to the present bench. If
  // DragTilesAlternatePrompt2 was due but the bench is now full, SubmitAlternatePrompt1 comes
  // first instead.
  return InactivityState == Prompts.at(first).Next ? InactivityState : first;
}

// One that is cut short is not reported, and leaves the timer to whoever cut it.
Routine PracticeGameplayController::PlayInactivity() {
  // Read before the prompt is spoken, so the report gives the idle time that led to it.
  auto idleTime = _inactivityService->InactivityTimer();
  _inactivityService->PauseTimer(true);
  auto state = InactivityState = ChooseInactivityState();

  // With None nothing is said, and the plain "IP" is reported.
  std::string promptName = "IP";
  if (state != State::None) {
    auto& prompt = Prompts.at(state);
    promptName = prompt.Name;
    _inactivityVO = prompt.Line;
    co_yield _stage->Say(_inactivityVO);
    // Cleared once the line has ended, so that a later tap has nothing to interrupt.
    _inactivityVO.clear();
    // Now that the hand is visible, the next idle prompt stays with the ear.
    if (state == State::EarButtonWithHand) _stage->PointHandAt(_worldController->EarButtonTransform->Position());
    // The pair takes turns: after the first line the second is due, and after that the first
    // again.
    if (prompt.Next) InactivityState = *prompt.Next;
  }
  _learningAnalyticsService->LogInactivityPrompt(promptName, idleTime);
  _inactivityService->PauseTimer(false);
}

// A tap on a button that is off does this too, and nothing else that would let the timer run again.
void PracticeGameplayController::InterruptInactivityVO() {
  if (_inactivityVO.empty()) return;
  // The exchange empties the name as it hands it over, so a second tap returns early.
  _gameAudioService->Stop(std::exchange(_inactivityVO, {}));
  _stage->RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
