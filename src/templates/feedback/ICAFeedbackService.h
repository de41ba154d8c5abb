#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// Plays the feedback that a round's settings have for the right answer.
class ICAFeedbackService {
 public:
  virtual ~ICAFeedbackService() = default;

  virtual Host::Task<> PlayFeedback(Host::Json cafItem) = 0;
  virtual Host::Task<> ConfigureVFXAnchor(Host::Ref<Host::SceneObject> anchor) = 0;
  virtual void PlayVFX() = 0;
};

}  // namespace Ombrel::Templates
