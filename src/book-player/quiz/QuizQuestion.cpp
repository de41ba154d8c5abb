#include "book-player/quiz/QuizQuestion.h"

#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/quiz/QuizOption.h"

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
                              Ref<QuizStage> stage, UpdateProgressBarDelegate updateProgressBarDelegate, int pageId) {
  _audioService = std::move(audioService);
  _sharedReferences = std::move(sharedReferences);
  _stage = std::move(stage);
  _updateProgressBar = std::move(updateProgressBarDelegate);
  _pageId = pageId;

  _rectTransform = Owner().Get<Host::RectTransform>();
  The<Layout>().RebuildNow(*_rectTransform);
  _canvasGroup = Owner().Get<CanvasGroup>();
  _canvasGroup->SetAlpha(0);
  ToggleGroup(*_canvasGroup, false);
  if (PresentationType() != QuizPresentationType::Embedded)
    _rectTransform->SetAnchoredPosition({_rectTransform->Width(), 0});
  Setup();
}

Task<> QuizQuestion::Run(bool isLastOfPage, bool isLastOfBook) {
  _isLastOfBook = isLastOfBook;
  try {
    SetupButtonListeners();
    _canvasGroup->SetAlpha(1);
    ToggleGroup(*_canvasGroup, true);
    co_await StartQuestion();
    co_await Until([this] { return _phase == Phase::Over; }, _lifetime);
    co_await EndQuestion();
    if (isLastOfPage) co_await _stage->GiveBack();
    Owner().SetActive(false);
  } catch (...) {
    Log::Exception(Error::Current());
    throw;
  }
}

Task<> QuizQuestion::StartQuestion() {
  StartQuizAnalytics();
  co_await _stage->Set(PresentationType(), _questionText);
  if (PresentationType() != QuizPresentationType::Embedded) co_await Slide(0, Ease::OutBack);
  co_await Say(_questionAudio, _startSequence);
  co_await Wait(500ms);
  if (!_startSequence.IsCancelled()) ToggleHelp(true);
  _phase = Phase::Answering;
}

Task<> QuizQuestion::EndQuestion() {
  EndQuizAnalytics();
  Tweens::Fade(_sharedReferences->ProgressBarCanvas(), 1, DurationQuarterSecond);  // a look back may have hidden it
  co_await _updateProgressBar();
  if (PresentationType() != QuizPresentationType::Embedded) co_await Slide(-_rectTransform->Width(), Ease::InBack);
  if (_isLastOfBook) co_await PraiseReader();
}

Task<> QuizQuestion::Slide(float toX, Ease ease) {
  return Watch(Tweens::MoveRect(_rectTransform, {toX, 0}, 0.75s).With(ease));
}

void QuizQuestion::GiveUp() {
  _stage->GiveUp();
  Abandon();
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
  if (_phase != Phase::Answering) return;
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
  _phase = Phase::Over;
}

// The panel

void QuizQuestion::OnMinimizeModalButtonClick() {
  _startSequence.Cancel();
  ToggleSubmit(false);
  ToggleButton(_sharedReferences->IDKButton(), false, false);
  ToggleButton(_sharedReferences->MinimizeModalButton(), false, true);
  ClosePanel(true).Forget();
}

Task<> QuizQuestion::ClosePanel(bool isPutAside) {
  ToggleGroup(*_canvasGroup, false);
  Tweens::Fade(_canvasGroup, 0, DurationHalfSecond);
  return _stage->ClosePanel(isPutAside);
}

Task<> QuizQuestion::OnZelviButtonClick() {
  ToggleButton(_sharedReferences->ZelviButton(), false, true);
  co_await _stage->TakePanelBack();
  Tweens::Fade(_canvasGroup, 1, DurationHalfSecond);
  ToggleGroup(*_canvasGroup, true);
  ToggleButton(_sharedReferences->MinimizeModalButton(), true, true, 0s);
  ToggleButton(_sharedReferences->IDKButton(), true, true);
}

// Answers

void QuizQuestion::BeginJudging() {
  _phase = Phase::Judging;
  InterruptVO();
  _stage->DisablePageFeatures(true);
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
  _phase = mayTryAgain ? Phase::Answering : Phase::Over;
  if (mayTryAgain) ToggleHelp(true);
}

Task<> QuizQuestion::OnIDKClick() {
  BeginJudging();
  Play(_sharedReferences->ClickSFX());
  if (!_isAssessment) {
    _onWrongAnswer.Invoke();
    co_await Guard(WAF2Sequence());
  }
  _phase = Phase::Over;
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
