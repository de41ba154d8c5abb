#include "book-player/quiz/Quiz.h"

#include "book-player/util/TweenAnimationExtensions.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration ProgressBarFadeTime = 0.5s;

void Quiz::Describe(Description<Quiz>& d) {
  d.Bases<QuizFeature>()
      .Field("_questionContainer", &Quiz::_questionContainer)
      .Field("_questions", &Quiz::_questions)
      .Field("_sharedReferences", &Quiz::_sharedReferences)
      .Field("_progressBarCanvasGroup", &Quiz::_progressBarCanvasGroup)
      .Field("_progressBarSegments", &Quiz::_progressBarSegments)
      .Field("_progressBarCompletedColor", &Quiz::_progressBarCompletedColor)
      .Inject(&Quiz::_templatesAudioService, &Quiz::_audioService, &Quiz::_bookAnalyticsService);
}

// Setting up

void Quiz::Setup(int pageId, bool isLastPage, GetShiftablePageFeaturesDelegate getShiftableFeaturesDelegate,
                 EnablePageFeaturesDelegate enablePageFeatures, DisablePageFeaturesDelegate disablePageFeatures) {
  _pageId = pageId;
  _isLastPage = isLastPage;
  _stage = Owner().Add<QuizStage>();
  _stage->Initialize(_templatesAudioService, _sharedReferences, std::move(getShiftableFeaturesDelegate),
                     std::move(enablePageFeatures), std::move(disablePageFeatures));
}

Task<> Quiz::Initialize() {
  try {
    co_await QuizFeature::Initialize();
    _sharedReferences->PutAway();
    SetupQuestions();
    SetupProgressBar();
  } catch (...) {
    Log::Error("The quiz of page {0} can't be set up: {1}", _pageId, Error::Current().Text());
    throw;
  }
}

void Quiz::SetupQuestions() {
  if (_questions.empty()) _questions = _questionContainer->GetAllBelow<QuizQuestion>();
  auto updateProgressBar = [self = Ref(this)] { return self->UpdateProgressBar(); };
  for (auto& question : _questions)
    question->Initialize(_templatesAudioService, _sharedReferences, _stage, updateProgressBar, _pageId);
}

void Quiz::SetupProgressBar() {
  auto& segments = _progressBarSegments;
  SceneObject& middle = segments.at(1)->Owner();
  _progressBarCanvasGroup->SetAlpha(0);
  _progressBarCanvasGroup->Owner().SetActive(QuestionCount() > 1);
  if (QuestionCount() == 2) {
    segments.erase(segments.begin() + 1);
    middle.DestroyNow();
  }
  while (std::ssize(segments) < QuestionCount())
    segments.insert(segments.end() - 1, middle.Copy(middle.Parent())->Get<Image>());
  MoveToFront(segments.back()->Owner());
}

// Taking it

Task<> Quiz::StartTask() {
  _isTakingQuiz = true;
  co_await QuizFeature::StartTask();
  _audioService->TransitionToSnapshot(Snapshots::ActivityLowBG, BackgroundMusicFadeTime);
  ToggleButton(_button, false, false, 0s);
  ToggleButton(_sharedReferences->ZelviButton(), false, true, 0s);  // often the same button, which must stay visible

  Error error = co_await RunQuestions().Outcome();
  if (error.Is<OperationCancelledException>()) co_return;
  if (error) _currentQuestion->GiveUp();

  _currentQuestion = nullptr;
  Tweens::Fade(_progressBarCanvasGroup, 0, ProgressBarFadeTime);
  _sharedReferences->BlankBackground()->SetCatchesPointers(false);
  _sharedReferences->ModalBackground()->SetCatchesPointers(false);
  ToggleButton(_sharedReferences->ZelviButton(), false, false);
  _isTakingQuiz = false;
  _isCompleted = true;
  _audioService->TransitionToSnapshot(Snapshots::Activity, BackgroundMusicFadeTime);
  co_await EndTask();
}

Task<> Quiz::RunQuestions() {
  if (_isLastPage)
    co_await PlayUntilDone(_templatesAudioService, _sharedReferences->NowLetsSeeWhatYouLearned(), _lifetime);
  _lifetime.Token().ThrowIfCancelled();
  if (QuestionCount() > 1) Tweens::Fade(_progressBarCanvasGroup, 1, ProgressBarFadeTime).After(0.5s);

  for (int i = 0; i < QuestionCount(); ++i) {
    _bookAnalyticsService->StartRound();
    _completedQuestionsCount = i;
    _currentQuestion = _questions[i];
    bool isLast = i + 1 == QuestionCount();
    Error error = co_await _currentQuestion->Run(isLast, isLast && _isLastPage).Outcome();
    if (!error.Is<OperationCancelledException>()) _bookAnalyticsService->EndRound();
    if (error) error.Throw();
  }
}

Task<> Quiz::UpdateProgressBar() {
  if (_questions.empty()) return {};
  auto segment = _progressBarSegments[_completedQuestionsCount];
  segment->SetColor(_progressBarCompletedColor);
  return TweenAnimationExtensions::PopOpen(segment->Owner(), segment->Owner().LocalScale()).Done(_lifetime);
}

// For its page

void Quiz::ToggleInteractivity(bool isInteractive) {
  _button->SetInteractable(isInteractive);
  QuizFeature::ToggleInteractivity(isInteractive);
}

QuizPresentationType Quiz::CurrentQuestionPresentationType() const {
  return _currentQuestion ? _currentQuestion->PresentationType() : QuizPresentationType::Modal;
}

void Quiz::ToggleAnswerOptions(bool toShow) {
  if (_currentQuestion) _currentQuestion->ToggleAnswerOptions(toShow);
}

void Quiz::InterruptVO() {
  if (_currentQuestion) _currentQuestion->InterruptVO();
}

void Quiz::Abandon() {
  if (auto question = std::exchange(_currentQuestion, nullptr)) {
    question->Abandon();
    _stage->Abandon();
  }
  if (std::exchange(_isTakingQuiz, false) && _audioService->IsInitialized())
    _audioService->TransitionToSnapshot(Snapshots::Activity, BackgroundMusicFadeTime);
  QuizFeature::Abandon();
}

void Quiz::Dispose() {
  for (auto& question : _questions)
    if (question) question->Dispose();
  QuizFeature::Dispose();
}

}  // namespace Ombrel::TemplatesBookPlayer
