#pragma once
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetController.h"

namespace Ombrel::MultipleChoice {

using MultipleChoiceNoVisualWidgetData = MultipleChoiceWidgetData;

// Asks only with the voice. The options ride a dinosaur, which gets three or four seats when the round starts.
class MultipleChoiceNoVisualWidgetController final
    : public MultipleChoiceWidgetController<MultipleChoiceNoVisualWidgetData> {
 public:
  static void Describe(Host::Description<MultipleChoiceNoVisualWidgetController>& d) {
    d.Bases<MultipleChoiceWidgetController>();
  }

  Host::Task<> OnStartRound() override;

 private:
  const char* CorrectAnswerSfxKey() const override { return GlobalAudioAddressableKeys::DinoCorrectAnswerSfx; }
  const char* WrongAnswerSfxKey() const override { return GlobalAudioAddressableKeys::DinoWrongAnswerSfx; }
};

// Asks only with the voice. Its options are small, to ride on little robots.
class MultipleChoiceNoVisualRoombaWidgetController final
    : public MultipleChoiceWidgetController<MultipleChoiceNoVisualWidgetData> {
 public:
  static void Describe(Host::Description<MultipleChoiceNoVisualRoombaWidgetController>& d) {
    d.Bases<MultipleChoiceWidgetController>();
  }

 private:
  Host::Vector3 ItemScale() const override { return Host::Vector3(0.45f); }
  const char* GetWafbVoThree() const override { return GlobalAudioAddressableKeys::WAFB2_NiceTry; }
};

}  // namespace Ombrel::MultipleChoice
