#pragma once
#include "book-player/quiz/choice/ChoiceQuestion.h"
#include "book-player/quiz/choice/EmbeddedMultipleChoiceOption.h"

namespace Ombrel::TemplatesBookPlayer {

// What an embedded question shows and says on its own page.
struct EmbeddedMultipleChoiceWAF2 : AnswerPlace {
  static void Describe(Host::Description<EmbeddedMultipleChoiceWAF2>& d);

  ClipReference AnswerLocationAudioPath, AnswerContextAudioPath;  // to the label and to the words; either may be absent
  ClipReference AnswerAudioClip;
};

// A question that is answered by tapping in the page, which can be heard again meanwhile.
class EmbeddedMultipleChoiceQuestion final : public ChoiceQuestion<EmbeddedMultipleChoiceOption> {
 public:
  static void Describe(Host::Description<EmbeddedMultipleChoiceQuestion>& d);

  QuizPresentationType PresentationType() const override { return QuizPresentationType::Embedded; }
  void ToggleAnswerOptions(bool toShow) override;

 private:
  Host::Task<> StartQuestion() override;
  void HandleAnswerSelectionClicked(Host::Ref<AnswerOption> answerSelection) override;
  Host::Task<> OnIDKClick() override;

  Host::Task<> CorrectSequence() override;
  Host::Task<> WAF1Sequence() override;
  Host::Task<> WAF2Sequence() override;
  Host::Task<> ShowAnswerInPage();

  EmbeddedMultipleChoiceWAF2 _waf2Data;
};

}  // namespace Ombrel::TemplatesBookPlayer
