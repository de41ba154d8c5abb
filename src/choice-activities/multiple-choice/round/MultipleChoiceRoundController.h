#pragma once
#include "choice-activities/multiple-choice/widgets/IMultipleChoiceWidgetController.h"
#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::MultipleChoice {

// One question: the child hears the prompt, taps and submits. Two or three tries, of which the last always ends with
// the third help. The prompt is repeated for each new try, and a tap on an option cuts it short. A pause holds an
// answer between its steps.
class MultipleChoiceRoundController final : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<MultipleChoiceRoundController>& d);

 private:
  Templates::RoundRules Rules() const override;
  int CalculateMaxRetries() const override;

  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override;
  Host::Task<> OnRetryRound() override;

  Host::Task<> PlayRung(int count) override;
  Host::Task<> ShowCorrectAnswer() override;

  Host::Task<> PlayPromptVO(Host::CancelToken token = {}, Host::Duration preDelay = {}) override;
  void InterruptPrompt() { _promptInterruption.Renew(); }

  Host::Ref<Host::SceneObject> _workspaceTransform;
  Host::Ref<IMultipleChoiceWidgetController> _multipleChoiceWidgetController;  // none around other workspaces
  Host::CancelSource _promptInterruption;
};

}  // namespace Ombrel::MultipleChoice
