/*
 * Runs a question whose options lie in the page itself: it reveals them in turn, takes taps while
 * the phase is Answering, and then plays one of the feedback sequences. These steer the whole list
 * through ToggleOptions and then treat single options apart, relying on options out of play to
 * ignore toggles. Both sequences for a wrong answer empty _currentSelection as they begin.
 */
#include "book-player/quiz/choice/EmbeddedMultipleChoiceQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void EmbeddedMultipleChoiceWAF2::Describe(Description<EmbeddedMultipleChoiceWAF2>& d) {
  using Self = EmbeddedMultipleChoiceWAF2;
  d.Bases<AnswerPlace>()
      .Field("AnswerLocationAudioPath", &Self::AnswerLocationAudioPath)
      .Field("AnswerContextAudioPath", &Self::AnswerContextAudioPath)
      .Field("AnswerAudioClip", &Self::AnswerAudioClip);
}

void EmbeddedMultipleChoiceQuestion::Describe(Description<EmbeddedMultipleChoiceQuestion>& d) {
  using Self = EmbeddedMultipleChoiceQuestion;
  d.Bases<QuizQuestion>().Field("_answerOptions", &Self::_answerOptions).Field("_waf2Data", &Self::_waf2Data);
}

Task<> EmbeddedMultipleChoiceQuestion::StartQuestion() {
  co_await QuizQuestion::StartQuestion();
  _stage->EnablePageFeatures(PresentationType());
  // The loop walks a copy, since the list could change while a reveal is awaited. Cancelling the
  // start sequence does not end the loop: the remaining options still appear, only without their
  // voice.
  for (auto option : std::vector(_answerOptions)) co_await option->Reveal(_startSequence);
}

// Answering

void EmbeddedMultipleChoiceQuestion::HandleAnswerSelectionClicked(Ref<AnswerOption> answerSelection) {
  // A tap outside the answering phase must not replace the selection that feedback works with.
  if (_phase != Phase::Answering) return;
  _stage->DisablePageFeatures(false);  // stops a reading
  _stage->EnablePageFeatures(PresentationType());
  ChoiceQuestion::HandleAnswerSelectionClicked(answerSelection);
}

void EmbeddedMultipleChoiceQuestion::ToggleAnswerOptions(bool toShow) {
  if (_phase != Phase::Answering) return;
  if (_currentSelection) _currentSelection->Deselect();
  ToggleOptions(toShow, toShow);
  ToggleButton(_sharedReferences->ZelviButton(), false, false);
  QuizQuestion::ToggleAnswerOptions(toShow);
}

Task<> EmbeddedMultipleChoiceQuestion::OnIDKClick() {
  for (auto& option : _answerOptions)
    if (!option->IsCorrect()) option->ShowHiddenColor();
  ToggleOptions(false, true);
  return QuizQuestion::OnIDKClick();
}

// Feedback

Task<> EmbeddedMultipleChoiceQuestion::CorrectSequence() {
  ToggleOptions(false, true);
  // No fade here, so the colours are already in place when the praise begins.
  for (auto& option : _answerOptions) option->ShowHiddenColor(0s);
  co_await PraiseAnswer();
  ToggleOptions(false, false);
}

Task<> EmbeddedMultipleChoiceQuestion::WAF1Sequence() {
  // The selection is emptied for the next try, while the local reference keeps the option for the
  // rest of the sequence.
  auto chosen = std::exchange(_currentSelection, nullptr);
  chosen->ShowHiddenColor();
  // If A was chosen among A, B and C, A stays visible and B and C fade out; none of them takes
  // taps.
  for (auto& option : _answerOptions) option->ToggleInteractivityIfInPlay(false, option == chosen);
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  co_await chosen->PlayWAF();
  // PlayWAF has turned the chosen option off, so this brings back only the others.
  ToggleOptions(true, true);
  _stage->EnablePageFeatures(PresentationType());
}

Task<> EmbeddedMultipleChoiceQuestion::WAF2Sequence() {
  // There may be no selection here, so it is tested before use.
  if (auto chosen = std::exchange(_currentSelection, nullptr)) chosen->ShowHiddenColor();
  ToggleOptions(false, false);
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  co_await Say(_sharedReferences->LetsLookBackToFindTheAnswer());
  co_await Wait(1000ms);
  co_await ShowAnswerInPage();
  co_await Wait(500ms);

  // Everything was hidden for the look at the page. Now each right option returns in its colour,
  // closed to taps, until the answer has been said.
  for (auto& option : _answerOptions) {
    if (!option->IsCorrect()) continue;
    option->ToggleInteractivityIfInPlay(false, true);
    option->ShowHiddenColor();
  }
  co_await Wait(500ms);
  co_await Say(_waf2Data.AnswerAudioClip);
  co_await Wait(500ms);
  ToggleOptions(false, false);
}

Task<> EmbeddedMultipleChoiceQuestion::ShowAnswerInPage() {
  auto lookBack = BeginLookBack();
  lookBack->PointAtLabel(_waf2Data);
  co_await SayIfAny(_waf2Data.AnswerLocationAudioPath, 500ms);
  lookBack->LightWords(_waf2Data);
  co_await SayIfAny(_waf2Data.AnswerContextAudioPath, 0ms);
  // Not awaited, so the caller's next pause runs while the marks are being removed.
  lookBack->Unmark().Forget();
}

}  // namespace Ombrel::TemplatesBookPlayer
