#pragma once
#include "choice-activities/frog-and-flies/island/FlyController.h"
#include "choice-activities/frog-and-flies/island/PromptController.h"

namespace Ombrel::Toadsnack {

// Looks for a finger that comes down on a fly or a prompt, while the child may answer. Whatever a canvas shows at
// that place keeps the touch for itself.
class ToadsnackInput {
 public:
  enum class State { Paused, AnswerSelect };

  void OnUpdate() const;

  State InputState = State::Paused;
  Host::Event<std::string, FlyPosition> OnClickedFly;
  Host::Event<Host::Ref<PromptController>> OnClickedPrompt;
};

}  // namespace Ombrel::Toadsnack
