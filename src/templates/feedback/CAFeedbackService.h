#pragma once
#include "templates/feedback/FeedbackServiceBase.h"
#include "templates/feedback/ICAFeedbackService.h"

namespace Ombrel::Templates {

// The host is glad, and then comes the line that the round has for it, if any.
class CAFeedbackService final : public FeedbackServiceBase, public virtual ICAFeedbackService {
 public:
  static void Describe(Host::Description<CAFeedbackService>& d) { d.Bases<FeedbackServiceBase, ICAFeedbackService>(); }
  CAFeedbackService() : FeedbackServiceBase({"CA1", "CA2", "CA3"}) {}

  Host::Task<> PlayFeedback(Host::Json cafItem) override;
  Host::Task<> ConfigureVFXAnchor(Host::Ref<Host::SceneObject> anchor) override;
  void PlayVFX() override { _themedVfxProcessor->Activate(); }

  std::vector<std::string> GlobalVOs;  // the keys of lines that fit every right answer; the app fills in none

 private:
  Host::Task<> PlaySound(std::string key);
};

}  // namespace Ombrel::Templates
