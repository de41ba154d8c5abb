#pragma once
#include <map>

#include "host/device/Device.h"
#include "host/scene/SceneObject.h"
#include "legacy/framework/logging/ILogService.h"

namespace Ombrel::GameSdk::V1::inline UI {

// How far a notch of the mouse wheel scrolls on each platform.
class GameScrollSpeedService final : public Host::Object {
 public:
  using ILogService = LogServices::Interfaces::V1::Interfaces::ILogService;
  explicit GameScrollSpeedService(Host::Injected<ILogService> logService);

  float GetScrollSpeed() const;  // here; with a warning if this platform has none
  void SetScrollSpeed(Host::Platform platform, float speed) { _scrollSpeeds[platform] = speed; }
  void Reset();
  void ApplyScrollSpeed(Host::Ref<Host::SceneObject> rootObject) const;  // to all scroll views on and below it

 private:
  Host::Injected<ILogService> _logService;
  std::map<Host::Platform, float> _scrollSpeeds;
};

}  // namespace Ombrel::GameSdk::V1::inline UI
