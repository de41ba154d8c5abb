#pragma once
#include "book-player/page/QuizFeature.h"
#include "book-player/quiz/QuizQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

// The questions at the end of a page. They run one after another, each as a round of its own, under low music and a
// bar that has a segment for each. However they go, the quiz ends and its page is complete.
class Quiz final : public QuizFeature {
 public:
  static void Describe(Host::Description<Quiz>& d);

  void Setup(int pageId, bool isLastPage, GetShiftablePageFeaturesDelegate getShiftableFeaturesDelegate,
             EnablePageFeaturesDelegate enablePageFeatures, DisablePageFeaturesDelegate disablePageFeatures) override;
  Host::Task<> Initialize() override;  // without listed questions it takes those of its container
  Host::Task<> StartTask() override;
  void Abandon() override;
  void Dispose() override;
  void ToggleInteractivity(bool isInteractive) override;

  bool IsTakingQuiz() const override { return _isTakingQuiz; }
  bool IsCompleted() const override { return _isCompleted; }
  QuizPresentationType CurrentQuestionPresentationType() const override;
  void ToggleAnswerOptions(bool toShow) override;
  void InterruptVO() override;

 private:
  void SetupQuestions();
  void SetupProgressBar();
  Host::Task<> RunQuestions();
  Host::Task<> UpdateProgressBar();
  int QuestionCount() const { return static_cast<int>(_questions.size()); }

  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Injected<AppAudioService> _audioService;
  Host::Injected<BookAnalyticsService> _bookAnalyticsService;

  Host::Ref<Host::SceneObject> _questionContainer;
  std::vector<Host::Ref<QuizQuestion>> _questions;
  Host::Ref<QuizSharedReferences> _sharedReferences;
  Host::Ref<Host::CanvasGroup> _progressBarCanvasGroup;
  std::vector<Host::Ref<Host::Image>> _progressBarSegments;  // a template has a first, a middle and a last one
  Host::Color _progressBarCompletedColor = Host::Color::White();

  Host::Ref<QuizStage> _stage;
  int _pageId = 0;
  bool _isLastPage = false;

  bool _isTakingQuiz = false, _isCompleted = false;
  int _completedQuestionsCount = 0;
  Host::Ref<QuizQuestion> _currentQuestion;
};

}  // namespace Ombrel::TemplatesBookPlayer
