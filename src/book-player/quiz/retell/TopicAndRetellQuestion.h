#pragma once
#include "book-player/quiz/QuizQuestion.h"
#include "book-player/quiz/retell/SubQuestion.h"
#include "host/ui/LayoutGroup.h"

namespace Ombrel::TemplatesBookPlayer {

// The child says what the book is about and then retells its details, by dragging one card after another onto a panel,
// where they stay. The child may look back into the book meanwhile. It uses none of the quiz's buttons, and nothing is
// scored.
class TopicAndRetellQuestion final : public QuizQuestion {
 public:
  static void Describe(Host::Description<TopicAndRetellQuestion>& d);

  QuizPresentationType PresentationType() const override { return QuizPresentationType::FullScreen; }

 private:
  using Option = Host::Ref<TopicAndRetellOption>;

  void Setup() override;
  Host::Task<> StartQuestion() override;  // ends when all of it has been answered
  Host::Task<> AnimateOnScreen();
  Host::Task<> EndQuestion() override;
  Host::Task<> Celebrate();

  Host::Task<> RunSubQuestion(SubQuestion* subQuestion);
  void DealCards();
  void LayOutAnswerBank();
  Host::Task<> UpdateQuestionText(std::string newText);
  Host::Task<> PresentCards();

  void ToggleAnswering(bool isOn);  // the cards, Zelvi and the way back into the book
  Host::Task<> OnQuestionTextClick();
  void HandleAnswerSelectionClicked(Host::Ref<AnswerOption>) { InterruptVO(); }
  bool DidDropOnTargetDropzone(const Host::Pointer& eventData) const;
  Host::Task<> HandleSubmitAnswer(Option answerOption);
  Host::Task<> TurnOffOtherCards();
  std::vector<Option>& Cards() const { return _currentSubQuestion->AnswerOptions; }

  bool IsCurrentAnswerCorrect() const override { return true; }
  Host::Task<> CorrectSequence() override;
  Host::Task<> WAF1Sequence() override;
  Host::Task<> WAF2Sequence() override;
  Host::Task<> RetryTopic();
  Host::Task<> LookBackAtDetail(DetailWAF waf);
  Host::Task<bool> ReplaceWithRightCard();  // false if there is none
  Host::Task<> PlaceSelectedCard(bool wasDragging);
  Host::Task<> OrganizeRemainingOptions();

  Host::Ref<Host::RectTransform> _sidePanel, _dropzonePanel, _questionBubble;
  Host::Ref<Host::Button> _zelviAndQuestionButton;
  Host::Ref<Host::Label> _questionTextMesh;
  Host::Ref<Host::LayoutGroup> _answerOptionsContainer;  // switched on only to lay the cards out once
  Host::Ref<Host::Image> _celebratoryZelvi;
  TopicSubQuestion _topicSubQuestion;
  std::vector<DetailSubQuestion> _detailSubQuestions;
  bool _shouldRemindUserAboutQuickNav = false;

  SubQuestion* _currentSubQuestion = nullptr;
  Option _selectedOption;
  bool _shouldGoToEndSubQuestion = false, _hasSubmittedAnswer = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
