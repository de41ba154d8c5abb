/*
 * Runs a question with shuffled cards, from their presentation to the feedback. A wrong first
 * answer removes the chosen card and opens the rest for another tap; the second sequence removes
 * all wrong cards and shows the answer in the book. _currentSelection outlives the first wrong
 * answer, so code that reuses it has to check that the card is still in play.
 */
#include "book-player/quiz/choice/MultipleChoiceQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void MultipleChoiceWAF2::Describe(Description<MultipleChoiceWAF2>& d) {
  using Self = MultipleChoiceWAF2;
  d.Bases<AnswerPlace>()
      .Field("AnswerLocationAudioClip", &Self::AnswerLocationAudioClip)
      .Field("AnswerContextAudioClip", &Self::AnswerContextAudioClip)
      .Field("AnswerAudioClip", &Self::AnswerAudioClip)
      .Field("PageId", &Self::PageId);
}

void MultipleChoiceQuestion::Describe(Description<MultipleChoiceQuestion>& d) {
  using Self = MultipleChoiceQuestion;
  d.Bases<QuizQuestion>().Field("_answerOptions", &Self::_answerOptions).Field("_waf2Data", &Self::_waf2Data);
}

QuizPresentationType MultipleChoiceQuestion::PresentationType() const {
  // With the answer on page 7 and the quiz on page 7, the question is modal; with the answer on
  // page 5, or in an assessment, it fills the screen.
  bool isModal = !IsAssessment() && _waf2Data.PageId == _pageId;
  return isModal ? QuizPresentationType::Modal : QuizPresentationType::FullScreen;
}

void MultipleChoiceQuestion::Setup() {
  // The base fills an empty list from the objects below, so it must run before the shuffle.
  ChoiceQuestion::Setup();
  The<Chance>().Shuffle(_answerOptions);
  // Gives the objects the order of the list: for C, A, B, each is moved to the front in turn and B
  // ends up foremost.
  for (auto& option : _answerOptions) MoveToFront(option->Owner());
}

// The child need not wait for the cards to be read.
Task<> MultipleChoiceQuestion::StartQuestion() {
  co_await QuizQuestion::StartQuestion();
  ToggleOptions(true, true);
  // Walks a copy because the list could change during the waits. Cancellation is checked after a
  // card, so the one being presented is finished with before the loop ends; the cards not yet
  // reached were already made visible and tappable above.
  for (auto option : std::vector(_answerOptions)) {
    co_await option->Present(_startSequence);
    co_await Wait(250ms);
    if (_startSequence.IsCancelled()) break;
  }
}

// Answering

Task<> MultipleChoiceQuestion::OnZelviButtonClick() {
  co_await QuizQuestion::OnZelviButtonClick();
  // ToggleAnswerOptions removes the selected look but keeps _currentSelection, so the look can be
  // restored here. After a first wrong answer the kept card is out of play, and submit stays off
  // until another is tapped.
  bool hasAnswer = _currentSelection && _currentSelection->IsInPlay();
  if (hasAnswer) _currentSelection->Select();
  ToggleSubmit(hasAnswer);
}

void MultipleChoiceQuestion::ToggleAnswerOptions(bool toShow) {
  if (_phase != Phase::Answering) return;
  if (_currentSelection) _currentSelection->Deselect();
  ToggleOptions(toShow, toShow);
}

Task<> MultipleChoiceQuestion::OnSubmitClick() {
  ToggleOptions(false, true);
  return QuizQuestion::OnSubmitClick();
}

Task<> MultipleChoiceQuestion::OnIDKClick() {
  ToggleOptions(false, true);
  for (auto& option : _answerOptions) option->Deselect();
  // WAF2Sequence tests for this empty selection and then colours no card.
  _currentSelection = nullptr;
  return QuizQuestion::OnIDKClick();
}

// Feedback

Task<> MultipleChoiceQuestion::CorrectSequence() {
  _currentSelection->ShowHiddenColor(0s);
  co_await PraiseAnswer();
}

Task<> MultipleChoiceQuestion::WAF1Sequence() {
  // Needs a selection: unlike WAF2Sequence, this does not test for one.
  _currentSelection->ShowHiddenColor();
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  co_await _currentSelection->PlayWAF();
  co_await DismissIncorrectOptions(true);
  ToggleOptions(true, true);
  for (auto& option : _answerOptions) option->Deselect();
}

Task<> MultipleChoiceQuestion::WAF2Sequence() {
  try {
    if (_currentSelection) _currentSelection->ShowHiddenColor();
    co_await Say(_sharedReferences->IncorrectAnswerSFX());
    co_await DismissIncorrectOptions(false);
    co_await Say(_sharedReferences->LetsLookBackToFindTheAnswer());
    co_await ShowAnswerInBook();
    co_await Say(_waf2Data.AnswerAudioClip);
  } catch (const OperationCancelledException&) {
    throw;
  } catch (const std::exception& error) {
    Log::Error("error: {0}", error.what());
    throw;
  }
}

Task<> MultipleChoiceQuestion::ShowAnswerInBook() {
  auto lookBack = BeginLookBack();
  // A modal question has its answer on the quiz's own page, so closing the panel is enough to
  // uncover it. Otherwise the page has to be opened.
  if (IsModal()) {
    co_await ClosePanel(false);
    ToggleButton(_sharedReferences->ZelviButton(), false, false);
  } else {
    co_await lookBack->OpenPage(_waf2Data.PageId);
  }
  lookBack->PointAtLabel(_waf2Data);
  co_await SayIfAny(_waf2Data.AnswerLocationAudioClip, 500ms);
  // A failure to light the words is logged and goes no further, so the spoken line and the closing
  // of the look back still follow.
  try {
    lookBack->LightWords(_waf2Data);
  } catch (const std::exception& error) {
    Log::Error("Failed to find textbox with id {0} or highlights: {1}", _waf2Data.TextBoxId, error.what());
  }
  co_await SayIfAny(_waf2Data.AnswerContextAudioClip, 500ms);
  co_await lookBack->Close();
}

// With A right and B chosen among A, B and C, true removes only B, while false removes B and C.
// The fades run together, so two cards take about half a second, not a whole one.
Task<> MultipleChoiceQuestion::DismissIncorrectOptions(bool onlyDismissSelected) {
  std::vector<Task<>> fades;
  for (auto& option : _answerOptions)
    if (onlyDismissSelected ? option == _currentSelection : !option->IsCorrect()) fades.push_back(option->TurnOff());
  co_await WaitFor(WhenAll(fades), _lifetime);

  // Built after the fades, as a card leaves play only when its fade is done. It holds its own copy
  // of the list, and deactivates the cards out of play before the layout is rebuilt, so that they
  // take up no room.
  auto layOut = [options = _answerOptions] {
    for (auto& option : options) option->Owner().SetActive(option->IsInPlay());
    The<Layout>().RebuildAllChanged();
  };
  co_await CloseUp({_answerOptions.begin(), _answerOptions.end()}, layOut, _lifetime);
}

}  // namespace Ombrel::TemplatesBookPlayer
