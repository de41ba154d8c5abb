#pragma once
#include <string>

#include "host/ui/RectTransform.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/touch/Interactable.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::Pretest {

// A button of a pretest. It reports every touch, and answers those that come while it is interactable.
class PretestButton final : public Host::Component {
 public:
  static void Describe(Host::Description<PretestButton>& d);

  Host::Callback<> OnTap;
  bool FadeOnInteractChange = true;
  std::string AnalyticsName;

  void Init(bool fadeOnInteractChange);  // it is not interactable then, and invisible until its screen scales it in

  const Host::Ref<Host::RectTransform>& Anchor() const { return _anchor; }
  bool IsInteractable() const { return _interactable->IsInteractable; }
  void SetInteractable(bool isInteractable);
  IPromise<> WaitForTap();  // an earlier wait stays pending

 private:
  void OnTouchDown(Host::Ref<Interactable>, Interactable::Args args);
  void OnDestroyed() override;

  Host::Injected<IInteractableFactory> _interactableFactory;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Shared<Interactable> _interactable;
  IPromise<> _waitForTapPromise;
  Host::Ref<Host::RectTransform> _anchor;
};

}  // namespace Ombrel::Keldra::Reading::Pretest
