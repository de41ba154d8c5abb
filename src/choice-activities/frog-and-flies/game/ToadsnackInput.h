#pragma once
#include "choice-activities/frog-and-flies/island/FlyController.h"
#include "choice-activities/frog-and-flies/island/PromptController.h"
#include "host/pointers/PointerHandlers.h"

namespace Ombrel::Toadsnack {

// Hears each finger that comes down on a fly or a prompt of the board, while the child may answer.
class ToadsnackInput final : public Host::Component, public Host::IPointerDownHandler {
 public:
  enum class State { Paused, AnswerSelect };

  State InputState = State::Paused;
  Host::Event<std::string, FlyPosition> OnClickedFly;
  Host::Event<Host::Ref<PromptController>> OnClickedPrompt;

 private:
  void OnPointerDown(Host::Pointer& pointer) override;
};

}  // namespace Ombrel::Toadsnack
