#pragma once
#include "book-player/quiz/choice/ChoiceQuestion.h"
#include "book-player/quiz/choice/MultipleChoiceOption.h"

namespace Ombrel::TemplatesBookPlayer {

// What the look back of a multiple-choice question shows and says.
struct MultipleChoiceWAF2 : AnswerPlace {
  static void Describe(Host::Description<MultipleChoiceWAF2>& d);

  ClipReference AnswerLocationAudioClip, AnswerContextAudioClip;  // to the label and to the words; either may be absent
  ClipReference AnswerAudioClip;
  int PageId = 0;
};

// Cards in a shuffled order. A first wrong one says why and leaves; after a second, the book shows the answer. If that
// stands on the quiz's own page, the question lies in the modal panel, which the child can put aside.
class MultipleChoiceQuestion final : public ChoiceQuestion<MultipleChoiceOption> {
 public:
  static void Describe(Host::Description<MultipleChoiceQuestion>& d);

  QuizPresentationType PresentationType() const override;
  void ToggleAnswerOptions(bool toShow) override;

 private:
  void Setup() override;
  Host::Task<> StartQuestion() override;
  Host::Task<> OnSubmitClick() override;
  Host::Task<> OnIDKClick() override;
  Host::Task<> OnZelviButtonClick() override;

  Host::Task<> CorrectSequence() override;
  Host::Task<> WAF1Sequence() override;
  Host::Task<> WAF2Sequence() override;
  Host::Task<> ShowAnswerInBook();
  Host::Task<> DismissIncorrectOptions(bool onlyDismissSelected);

  MultipleChoiceWAF2 _waf2Data;
};

}  // namespace Ombrel::TemplatesBookPlayer
