#pragma once
#include "templates/feedback/FeedbackServiceBase.h"
#include "templates/feedback/IWAFeedbackService.h"
#include "templates/feedback/WAFTimelineOverlayService.h"
#include "templates/feedback/WrongAnswerFeedbackData.h"
#include "templates/input/InputBlockEvents.h"

namespace Ombrel::Templates {

// The host wonders, and then comes the item of this attempt: a line, or a timeline in a bubble.
class WAFeedbackService final : public FeedbackServiceBase, public virtual IWAFeedbackService {
 public:
  static void Describe(Host::Description<WAFeedbackService>& d);
  WAFeedbackService() : FeedbackServiceBase({"WA1", "WA2", "WA3"}) {}

  Host::Task<WAFActionType> PlayWAF(Host::Json wafData, int retryCount, bool skipHostAnimation = false) override;
  Host::Task<> PlayHostAnimation() override { return LetHostReact(); }
  Host::Task<> ConfigureVFXAnchor(Host::Ref<Host::SceneObject> anchor) override;
  void PlayVFX() override { _themedVfxProcessor->Activate(); }

 private:
  Host::Task<> PlayWAFByType(Host::Shared<WAFItem> item);
  Host::Task<> PlayTimeline(std::string key, std::string failureText);
  Host::Task<> PlayDatasetVO(std::string key);
  Host::Task<> PlayGlobalVO();
  Host::Task<bool> PlaySound(std::string key);  // false if there is no such clip
  std::string KeyOfProblem(std::string_view format) const;

  Host::Injected<WAFTimelineOverlayService> _wafTimelineOverlayService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Injected<UIBlockEvent> _uiBlockEvent;
  int _retryCount = 0;
};

}  // namespace Ombrel::Templates
