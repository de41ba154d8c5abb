/*
 * Chooses, speaks and logs the hint for an idle child, and also suggests the slider once the bench
 * is full. A table turns a state into the name that is logged, the line that is spoken and, for
 * paired prompts, the state to use next time. The state and the current line are shared with
 * Interrupt, which uses the line to tell whether something is being said. Expect sets the state
 * and restarts the timer, but PlayInactivity may replace that state before it speaks.
 */
#include "games/sentence-stage/gameplay/Prompter.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

namespace {

using State = InactivityStates;

struct Prompt {
  const char* Name;
  const char* Line;
  std::optional<State> Next;  // the other of a pair
};

constexpr auto CheckWithTheSlider = "narr_drag_the_slider_and_read_out_loud_to_check_your_answer";
constexpr auto SoundItOut = "narr_check_your_answer_sound_out_any_words_you_dont_know";

// None has no entry and at() would throw for it, so PlayInactivity tests for it first.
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
    {State::SubmitAlternatePrompt2, {"IP_DRAG_THE_SLIDER", CheckWithTheSlider, State::SubmitAlternatePrompt1}}};

}  // namespace

void Prompter::Describe(Description<Prompter>& d) {
  d.Mark(Injects<&Prompter::_stage, &Prompter::_tiles, &Prompter::_inactivity, &Prompter::_analytics>());
}

void Prompter::Expect(State state) {
  _state = state;
  _stage->RestartTimer();
}

void Prompter::ExpectNothing() {
  // With the hand gone, the next prompt depends on what was heard and on the bench, not on None.
  _stage->Hand().Hide();
  Expect(State::None);
}

// While the hand points at something, the prompt is about that.
State Prompter::ChooseInactivityState() const {
  if (_stage->Hand().IsVisible()) return _state;
  if (!HasHeardSentence) return State::EarButtonWithHand;
  auto first = _tiles->IsBenchFull() ? State::SubmitAlternatePrompt1 : State::DragTilesAlternatePrompt1;
  // Alternates within a pair and starts at its first half when the situation changes. After
  // DragTilesAlternatePrompt1 the state is DragTilesAlternatePrompt2, which is returned next; if
  // the bench has filled by then, first is SubmitAlternatePrompt1, the state doesn't match its
  // Next, and the submit pair starts.
  return _state == Prompts.at(first).Next ? _state : first;
}

// One that is cut short is not reported, and leaves the timer to whoever cut it.
Routine Prompter::PlayInactivity() {
  auto idleTime = _inactivity->InactivityTimer();
  _inactivity->PauseTimer(true);
  auto state = _state = ChooseInactivityState();

  std::string promptName = "IP";
  if (state != State::None) {
    auto& prompt = Prompts.at(state);
    promptName = prompt.Name;
    _line = prompt.Line;
    co_yield _stage->Say(_line);
    _line.clear();
    if (state == State::EarButtonWithHand) _stage->PointHandAt(_stage->World().EarButtonTransform->Position());
    if (prompt.Next) _state = *prompt.Next;
  }
  _analytics->LogInactivityPrompt(promptName, idleTime);
  _inactivity->PauseTimer(false);
}

Routine Prompter::SuggestSlider() {
  _line = IsSliderLessonDue ? SoundItOut : CheckWithTheSlider;
  co_yield _stage->Say(_line);
  _line.clear();
  // The exchange clears the flag, so the demonstration is given once; without it the routine ends
  // after the spoken line.
  if (!std::exchange(IsSliderLessonDue, false)) co_return;
  _stage->DemonstrateSlider();
  Expect(State::Slider);
}

// A tap on a button that is off does this too, and nothing else that would let the timer run again.
void Prompter::Interrupt() {
  if (_line.empty()) return;
  if (_line == SoundItOut) IsSliderLessonDue = false;
  // The line is emptied as it is handed to Stop, so a second call returns at once.
  _stage->Stop(std::exchange(_line, {}));
  _stage->RestartTimer();
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
