#pragma once
#include "book-player/activity/BookAnalyticsService.h"
#include "book-player/quiz/LookBack.h"
#include "book-player/quiz/QuizStage.h"

namespace Ombrel::TemplatesBookPlayer {

// One question of a quiz. This base brings it on and takes it off, reads it aloud, scores each answer and chooses the
// feedback. A derived question has the options, shows the submit button once there is an answer, judges that, and
// writes the three feedback sequences. WAF is wrong-answer feedback.
class QuizQuestion : public QuizPiece {
 public:
  using UpdateProgressBarDelegate = std::function<Host::Task<>()>;

  static void Describe(Host::Description<QuizQuestion>& d);

  void Initialize(Host::Shared<ITemplatesAudioService> audioService, Host::Ref<QuizSharedReferences> sharedReferences,
                  Host::Ref<QuizStage> stage, UpdateProgressBarDelegate updateProgressBarDelegate, int pageId);
  Host::Task<> Run(bool isLastOfPage, bool isLastOfBook);  // logs its failure, and passes it on
  void GiveUp();                                           // after that failure: the page is as it was
  void Abandon();                                          // with its options
  void Dispose() override;                                 // destroys its object, and so its options

  virtual QuizPresentationType PresentationType() const = 0;
  virtual void ToggleAnswerOptions(bool toShow);
  void InterruptVO();  // its own voice and those of its options

 protected:
  // After a first wrong answer the child is answering again.
  enum class Phase { Introduction, Answering, Judging, Over };

  virtual void Setup() = 0;
  virtual Host::Task<> StartQuestion();
  virtual Host::Task<> EndQuestion();
  virtual Host::Task<> OnSubmitClick();
  virtual Host::Task<> OnIDKClick();
  virtual Host::Task<> OnZelviButtonClick();  // the child has looked at the page, and takes the panel back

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
  void ToggleHelp(bool isOffered);  // "I don't know", the question's bubble and a modal's minimize button
  void ToggleSubmit(bool isOffered) { ToggleButton(_sharedReferences->SubmitButton(), isOffered, isOffered); }
  Host::Task<> ClosePanel(bool isPutAside);  // with the question in it

  Host::Ref<QuizSharedReferences> _sharedReferences;
  Host::Ref<QuizStage> _stage;
  Host::Ref<Host::RectTransform> _rectTransform;
  UpdateProgressBarDelegate _updateProgressBar;
  int _pageId = 0;
  bool _isLastOfBook = false;

  Phase _phase = Phase::Introduction;
  int _wafCount = 0;
  Host::CancelSource _startSequence;  // what is said unasked

 private:
  Host::Task<> Slide(float toX, Host::Ease ease);
  void SetupButtonListeners();
  void ToggleQuestionBubble(bool takesTaps);
  Host::Task<> OnQuestionTextClick();
  void OnContinueButtonClick();
  void OnMinimizeModalButtonClick();

  void BeginJudging();
  Host::Task<bool> Guard(Host::Task<> sequence);

  bool _isAssessment = false;
  std::string _questionText;
  ClipReference _questionAudio;
  Host::Responses _onRightAnswer, _onWrongAnswer;  // for the figure who asks

  Host::Injected<BookAnalyticsService> _bookAnalyticsService;
  Host::Ref<Host::CanvasGroup> _canvasGroup;
  Host::Shared<LookBack> _lookBack;
  Host::CancelSource _instructions;  // the question when it is repeated
};

}  // namespace Ombrel::TemplatesBookPlayer
