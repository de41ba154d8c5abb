#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

enum class ReactiveGamePropFeedbackEvent { CorrectAnswer, WrongAnswer, Idle };

// Something in a round's scene that reacts to the child's answers. Once destroyed it does nothing.
class IReactiveGameProp {
 public:
  virtual ~IReactiveGameProp() = default;

  virtual Host::Task<> Initialize() = 0;
  virtual Host::Task<> PlayReactionToFeedbackEvent(ReactiveGamePropFeedbackEvent feedbackEventType) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Ombrel::Templates
