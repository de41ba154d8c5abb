#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// What follows the feedback on a wrong answer.
enum class WAFActionType { RetryRound, NextRound };

// Plays the feedback that a round's settings have for each wrong answer. The last of its items ends the round.
class IWAFeedbackService {
 public:
  virtual ~IWAFeedbackService() = default;

  virtual Host::Task<WAFActionType> PlayWAF(Host::Json wafData, int retryCount, bool skipHostAnimation = false) = 0;
  virtual Host::Task<> PlayHostAnimation() = 0;
  virtual Host::Task<> ConfigureVFXAnchor(Host::Ref<Host::SceneObject> anchor) = 0;
  virtual void PlayVFX() = 0;
};

}  // namespace Ombrel::Templates
