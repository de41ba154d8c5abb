#pragma once
#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/page/QuizFeature.h"
#include "book-player/quiz/LookBack.h"
#include "book-player/quiz/QuizPiece.h"
#include "book-player/quiz/QuizSharedReferences.h"

namespace Ombrel::TemplatesBookPlayer {

// One question of a quiz. This base brings it on and takes it off (QuizQuestionStage.cpp), reads it aloud, scores each
// answer and chooses the feedback (QuizQuestion.cpp). A derived question has the options, shows the submit button once
// there is an answer, judges that, and writes the three feedback sequences. WAF is wrong-answer feedback.
class QuizQuestion : public QuizPiece {
 public:
  using UpdateProgressBarDelegate = std::function<Host::Task<>()>;

  static void Describe(Host::Description<QuizQuestion>& d);

  void Initialize(Host::Shared<ITemplatesAudioService> audioService, Host::Ref<QuizSharedReferences> sharedReferences,
                  UpdateProgressBarDelegate updateProgressBarDelegate, int pageId, bool isLastPage,
                  QuizFeature::GetShiftablePageFeaturesDelegate getShiftablePageFeatures,
                  QuizFeature::EnablePageFeaturesDelegate enablePageFeatures,
                  QuizFeature::DisablePageFeaturesDelegate disablePageFeatures);
  Host::Task<> Run(bool isOnlyQuestion, bool isLastQuestion);  // logs its failure, and passes it on
  void GiveUp();                                               // after that failure: the page is as it was
  void Abandon();                                              // with its options
  void Dispose() override;                                     // destroys its object, and so its options

  virtual QuizPresentationType PresentationType() const = 0;
  virtual void ToggleAnswerOptions(bool toShow);
  void InterruptVO();  // its own voice and those of its options

 protected:
  static constexpr Host::Duration DurationQuarterSecond{0.25}, DurationHalfSecond{0.5};
  static constexpr float MinQuestionBubbleSize = 200;

  virtual void Setup() = 0;
  virtual Host::Task<> StartQuestion();
  virtual Host::Task<> EndQuestion();
  virtual Host::Task<> ToggleModal(bool toOpen, bool allowInteractionAfter);  // the latter if the child has done it
  virtual Host::Task<> OnSubmitClick();
  virtual Host::Task<> OnIDKClick();

  virtual bool IsCurrentAnswerCorrect() const = 0;
  virtual Host::Task<> CorrectSequence() = 0;
  virtual Host::Task<> WAF1Sequence() = 0;  // the child tries again after it
  virtual Host::Task<> WAF2Sequence() = 0;  // also for a child who doesn't know

  // Runs the sequence that is due, and counts a wrong answer. False if it has failed: that is logged, and what it
  // has opened is closed.
  Host::Task<bool> GiveFeedback(bool isCorrect);
  Host::Shared<LookBack> BeginLookBack();
  Host::Task<> SayIfAny(ClipReference clip, Host::Duration pauseAfter);
  Host::Task<> PraiseAnswer();
  Host::Task<> PraiseReader();  // at the end of the book
  Host::Task<> RepeatQuestion(ClipReference questionAudio);

  void StartQuizAnalytics();
  void EndQuizAnalytics();

  bool IsAssessment() const { return _isAssessment; }  // answers are scored, but get no feedback and no second try
  bool IsModal() const { return PresentationType() == QuizPresentationType::Modal; }
  bool IsJudging() const { return _isJudging; }  // from a submit on, until the child may try again
  bool IsAwaitingAnswer() const { return _isDoneIntroducingQuestion && !_isJudging; }
  void ToggleHelp(bool isOffered);  // "I don't know", the question's bubble and a modal's minimize button
  void ToggleSubmit(bool isOffered) { ToggleButton(_sharedReferences->SubmitButton(), isOffered, isOffered); }

  // QuizQuestionStage.cpp
  void Reveal();
  Host::Task<> CoverPage();
  void UncoverPage();
  Host::Task<> DismissModalIfOpen();  // hides this question with the panel: reveal it afterwards
  Host::Task<> SetTopUI(bool turnOn, bool introduceQuestion);
  void ShiftFeaturesIfNecessary(bool shiftDown);
  Host::Task<> FitBubble(Host::Ref<Host::RectTransform> bubble, float textWidth);
  Host::Task<> ShrinkBubble(Host::Ref<Host::RectTransform> bubble);

  Host::Ref<Host::RectTransform> _rectTransform;
  Host::Ref<QuizSharedReferences> _sharedReferences;
  UpdateProgressBarDelegate _updateProgressBar;
  QuizFeature::EnablePageFeaturesDelegate _enablePageFeatures;
  QuizFeature::DisablePageFeaturesDelegate _disablePageFeatures;
  int _pageId = 0;
  bool _isLastPage = false, _isLastQuestion = false;

  Host::CancelSource _startSequence;  // what is said unasked
  Host::CancelSource _instructions;   // the question when it is repeated
  bool _isDoneIntroducingQuestion = false, _shouldGoToEndQuestion = false;
  int _wafCount = 0;

 private:
  void SetupButtonListeners();
  Host::Task<> Introduce();
  void BeginJudging();
  Host::Task<bool> Guard(Host::Task<> sequence);
  void ToggleQuestionBubble(bool takesTaps);

  Host::Task<> OnQuestionTextClick();
  void OnContinueButtonClick();
  void OnMinimizeModalButtonClick();
  void OnZelviButtonClick();

  // QuizQuestionStage.cpp
  Host::Task<> Enter();
  Host::Task<> Slide(float toX, Host::Ease ease);
  Host::Task<> IntroduceQuestionText(bool isAnotherShowing);
  Host::Task<> OpenModal(bool allowInteractionAfter);
  Host::Task<> CloseModal(bool allowInteractionAfter);
  Host::Task<> ShiftFeatures(bool shiftDown);

  bool _isAssessment = false;
  std::string _questionText;
  ClipReference _questionAudio;
  Host::Responses _onRightAnswer, _onWrongAnswer;  // for the figure who asks

  Host::Injected<BookAnalyticsService> _bookAnalyticsService;
  QuizFeature::GetShiftablePageFeaturesDelegate _getShiftablePageFeatures;
  Host::Ref<Host::CanvasGroup> _canvasGroup;
  Host::Shared<LookBack> _lookBack;
  bool _isOnlyQuestion = false, _isJudging = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
