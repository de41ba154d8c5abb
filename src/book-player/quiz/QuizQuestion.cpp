#include "book-player/quiz/QuizQuestion.h"

#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/quiz/QuizOption.h"
#include "book-player/util/OwnCanvas.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void QuizQuestion::Describe(Description<QuizQuestion>& d) {
  using Self = QuizQuestion;
  d.Requires<Host::RectTransform, CanvasGroup>()
      .Field("_isAssessment", &Self::_isAssessment)
      .Field("_questionText", &Self::_questionText)
      .Field("_questionAudio", &Self::_questionAudio)
      .Field("_onRightAnswer", &Self::_onRightAnswer)
      .Field("_onWrongAnswer", &Self::_onWrongAnswer)
      .Inject(&Self::_bookAnalyticsService);
}

// Its life

void QuizQuestion::Initialize(Shared<ITemplatesAudioService> audioService, Ref<QuizSharedReferences> sharedReferences,
                              UpdateProgressBarDelegate updateProgressBarDelegate, int pageId, bool isLastPage,
                              QuizFeature::GetShiftablePageFeaturesDelegate getShiftablePageFeatures,
                              QuizFeature::EnablePageFeaturesDelegate enablePageFeatures,
                              QuizFeature::DisablePageFeaturesDelegate disablePageFeatures) {
  _audioService = std::move(audioService);
  _sharedReferences = std::move(sharedReferences);
  _updateProgressBar = std::move(updateProgressBarDelegate);
  _pageId = pageId;
  _isLastPage = isLastPage;
  _getShiftablePageFeatures = std::move(getShiftablePageFeatures);
  _enablePageFeatures = std::move(enablePageFeatures);
  _disablePageFeatures = std::move(disablePageFeatures);

  _rectTransform = Owner().Get<Host::RectTransform>();
  The<Layout>().RebuildNow(*_rectTransform);
  _canvasGroup = Owner().Get<CanvasGroup>();
  _canvasGroup->SetAlpha(0);
  ToggleGroup(*_canvasGroup, false);
  if (PresentationType() != QuizPresentationType::Embedded)
    _rectTransform->SetAnchoredPosition({_rectTransform->Width(), 0});

  _sharedReferences->QuestionText()->SetText(_questionText);
  _sharedReferences->QuestionText()->SetWraps(true);
  GiveOwnCanvas(_sharedReferences->QuestionText()->Owner());
  GiveOwnTappableCanvas(_sharedReferences->IDKButton()->Owner());
  Setup();
}

Task<> QuizQuestion::Run(bool isOnlyQuestion, bool isLastQuestion) {
  _isOnlyQuestion = isOnlyQuestion;
  _isLastQuestion = isLastQuestion;
  try {
    SetupButtonListeners();
    co_await StartQuestion();
    co_await Until([this] { return _shouldGoToEndQuestion; }, _lifetime);
    co_await EndQuestion();
  } catch (...) {
    Log::Exception(Error::Current());
    throw;
  }
}

Task<> QuizQuestion::StartQuestion() {
  _isDoneIntroducingQuestion = _shouldGoToEndQuestion = false;
  _startSequence = {};
  Error error = co_await Introduce().Outcome();
  _isDoneIntroducingQuestion =
      !error || (error.Is<OperationCancelledException>() && !error.Is<TaskCancelledException>());
  if (error) error.Throw();
}

Task<> QuizQuestion::Introduce() {
  co_await Enter();
  co_await Say(_questionAudio, _startSequence);
  co_await Wait(500ms);
  if (!_startSequence.IsCancelled()) ToggleHelp(true);
}

void QuizQuestion::GiveUp() {
  ShiftFeaturesIfNecessary(false);
  Abandon();
  _sharedReferences->PutAway();
  if (auto quickNav = _sharedReferences->QuickNavButton()) quickNav->ToggleMainButton(false, false);
  Owner().SetActive(false);
}

void QuizQuestion::Abandon() {
  for (auto& piece : Owner().GetAllBelow<QuizPiece>(Inactive::Included)) piece->Abandon();
}

void QuizQuestion::Dispose() { Owner().Destroy(); }

void QuizQuestion::StartQuizAnalytics() { _bookAnalyticsService->StartQuiz(Type().ShortName()); }
void QuizQuestion::EndQuizAnalytics() { _bookAnalyticsService->EndQuiz(); }

// The shared controls

void QuizQuestion::SetupButtonListeners() {
  using Self = QuizQuestion;
  auto takeOver = [](Ref<Button> button, Callback<> listener) {
    button->Clicked.Clear();
    button->Clicked.Add(listener);
  };
  auto& shared = *_sharedReferences;
  takeOver(shared.QuestionButton(), {this, &Self::OnQuestionTextClick});
  takeOver(shared.SubmitButton(), {this, &Self::OnSubmitClick});
  takeOver(shared.IDKButton(), {this, &Self::OnIDKClick});
  takeOver(shared.ContinueButton(), {this, &Self::OnContinueButtonClick});
  takeOver(shared.MinimizeModalButton(), {this, &Self::OnMinimizeModalButtonClick});
  takeOver(shared.ZelviButton(), {this, &Self::OnZelviButtonClick});

  ToggleQuestionBubble(false);
  for (auto& button :
       {shared.SubmitButton(), shared.IDKButton(), shared.ContinueButton(), shared.MinimizeModalButton()})
    ToggleButton(button, false, false, 0s);
}

void QuizQuestion::ToggleQuestionBubble(bool takesTaps) {
  _sharedReferences->QuestionButton()->TargetGraphic()->SetCatchesPointers(takesTaps);
}

void QuizQuestion::ToggleHelp(bool isOffered) {
  ToggleQuestionBubble(isOffered);
  ToggleButton(_sharedReferences->IDKButton(), isOffered, isOffered);
  if (IsModal()) ToggleButton(_sharedReferences->MinimizeModalButton(), isOffered, isOffered);
}

void QuizQuestion::ToggleAnswerOptions(bool toShow) {
  if (!IsAwaitingAnswer()) return;
  ToggleQuestionBubble(toShow);
  ToggleButton(_sharedReferences->IDKButton(), toShow, toShow);
  ToggleSubmit(false);
}

void QuizQuestion::InterruptVO() {
  for (auto& option : Owner().GetAllBelow<QuizOption>()) option->Interrupt();
  _startSequence.Cancel();
  _instructions.Cancel();
}

Task<> QuizQuestion::OnQuestionTextClick() {
  Task<> question = RepeatQuestion(_questionAudio);
  ToggleQuestionBubble(false);
  co_await question;
  ToggleQuestionBubble(true);
}

Task<> QuizQuestion::RepeatQuestion(ClipReference questionAudio) {
  InterruptVO();
  _instructions = {};
  Play(_sharedReferences->ClickSFX());
  return Say(questionAudio, _instructions);
}

void QuizQuestion::OnContinueButtonClick() {
  ToggleButton(_sharedReferences->ContinueButton(), false, false);
  _shouldGoToEndQuestion = true;
}

void QuizQuestion::OnMinimizeModalButtonClick() {
  ToggleModal(false, true).Forget();
  ToggleButton(_sharedReferences->MinimizeModalButton(), false, true);
}

void QuizQuestion::OnZelviButtonClick() {
  ToggleModal(true, true).Forget();
  ToggleButton(_sharedReferences->ZelviButton(), false, IsModal());
}

// Answers

void QuizQuestion::BeginJudging() {
  _isJudging = true;
  InterruptVO();
  _disablePageFeatures(true);
  ToggleSubmit(false);
  ToggleHelp(false);
}

Task<> QuizQuestion::OnSubmitClick() {
  BeginJudging();
  _bookAnalyticsService->ScoreQuiz(IsCurrentAnswerCorrect() ? 1 : 0, _wafCount);

  bool mayTryAgain = false;
  if (_isAssessment) {
    Play(_sharedReferences->SelectionSFX());
  } else {
    bool isCorrect = IsCurrentAnswerCorrect();
    bool wentWell = co_await GiveFeedback(isCorrect);
    mayTryAgain = wentWell && !isCorrect && _wafCount == 1;
  }
  _isJudging = _shouldGoToEndQuestion = !mayTryAgain;
  if (mayTryAgain) ToggleHelp(true);
}

Task<> QuizQuestion::OnIDKClick() {
  BeginJudging();
  Play(_sharedReferences->ClickSFX());
  if (!_isAssessment) {
    _onWrongAnswer.Invoke();
    co_await Guard(WAF2Sequence());
  }
  _shouldGoToEndQuestion = true;
}

// Feedback

Task<bool> QuizQuestion::GiveFeedback(bool isCorrect) {
  (isCorrect ? _onRightAnswer : _onWrongAnswer).Invoke();
  if (isCorrect) return Guard(CorrectSequence());
  return Guard(++_wafCount == 1 ? WAF1Sequence() : WAF2Sequence());
}

Task<bool> QuizQuestion::Guard(Task<> sequence) {
  Error error = co_await sequence.Outcome();
  auto lookBack = std::exchange(_lookBack, nullptr);
  if (!error) co_return true;
  if (error.Is<OperationCancelledException>()) error.Throw();
  Log::Exception(error);
  if (lookBack) co_await lookBack->Close();
  co_return false;
}

Shared<LookBack> QuizQuestion::BeginLookBack() {
  return _lookBack = Make<LookBack>(Owner().GetAbove<PageContent>(), _sharedReferences->QuickNavButton(), Lifetime());
}

Task<> QuizQuestion::SayIfAny(ClipReference clip, Duration pauseAfter) {
  if (!clip.IsKeyValid()) co_return;
  co_await Say(clip);
  if (pauseAfter > 0s) co_await Wait(pauseAfter);
}

Task<> QuizQuestion::PraiseAnswer() {
  co_await Say(_sharedReferences->CorrectAnswerSFX());
  co_await Say(_sharedReferences->GreatJobAudio());
}

Task<> QuizQuestion::PraiseReader() {
  co_await Say(_sharedReferences->YouDidIt());
  co_await Wait(250ms);
  co_await Say(_sharedReferences->GreatJobAudio());
  co_await Wait(250ms);
}

}  // namespace Ombrel::TemplatesBookPlayer
