#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/cameras/Camera.h"
#include "host/pointers/PointerHandlers.h"
#include "host/ui/Image.h"
#include "legacy/framework/ioc/Attributes.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

using KeldraIteractableEvent = Host::Event<Host::Ref<Host::Component>, Host::Shared<Host::Pointer>>;
using KeldraIteractableDelegate = KeldraIteractableEvent::Handler;
using KeldraIteractableDroppedDelegate = KeldraIteractableDelegate;

// Reports the taps on something that does nothing when it is tapped, and hands other pointer events on.
class KeldraInteractable final : public Host::Component,
                                 public Host::IPointerDownHandler,
                                 public Host::IPointerUpHandler,
                                 public Host::IPointerEnterHandler,
                                 public Host::IPointerExitHandler {
 public:
  static void Describe(Host::Description<KeldraInteractable>& d) {
    d.Field("ObjectName", &KeldraInteractable::ObjectName)
        .Field("LogTaps", &KeldraInteractable::LogTaps)
        .Mark(Injects<&KeldraInteractable::_learningAnalyticsService>());
  }

  std::string ObjectName;
  bool LogTaps = false;
  Host::Ref<Host::Camera> Camera;
  KeldraIteractableEvent OnTouchDownEvent, OnTouchUpEvent, OnTouchEnterEvent, OnTouchExitEvent;

 private:
  void OnPointerDown(Host::Pointer& pointer) override {
    if (LogTaps && _learningAnalyticsService) _learningAnalyticsService->LogTap(pointer.Position, false, ObjectName);
  }
  void OnPointerUp(Host::Pointer& pointer) override { OnTouchUpEvent.Raise(this, &pointer); }
  void OnPointerEnter(Host::Pointer& pointer) override { OnTouchEnterEvent.Raise(this, &pointer); }
  void OnPointerExit(Host::Pointer& pointer) override { OnTouchExitEvent.Raise(this, &pointer); }

  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
};

// Lets its rectangle catch pointers, through an image that can't be seen.
class RaycastTarget final : public Host::Component {
 public:
  const Host::Ref<Host::Image>& Collider() const { return _collider; }

 private:
  void OnCreated() override {
    _collider = Owner().GetOrAdd<Host::Image>();
    _collider->SetCatchesPointers(true);
    _collider->SetColor(Host::Color::White().WithAlpha(0));
  }

  Host::Ref<Host::Image> _collider;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
