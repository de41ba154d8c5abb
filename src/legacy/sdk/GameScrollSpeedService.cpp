/*
 * Keeps a wheel step for each platform and writes the current platform's one into scroll views. A
 * changed speed reaches a view only when `ApplyScrollSpeed` is called again.
 */
#include "legacy/sdk/GameScrollSpeedService.h"

#include "host/ui/ScrollView.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline UI {

constexpr float FallbackSpeed = 25;

GameScrollSpeedService::GameScrollSpeedService(Injected<ILogService> logService) : _logService(std::move(logService)) {
  Reset();
}

void GameScrollSpeedService::Reset() {
  // Replaces the whole table, so a speed set for a platform not listed here is lost and falls back
  // to 25.
  _scrollSpeeds = {{Platform::Android, 10}, {Platform::IOS, 10}, {Platform::MacOS, 10}, {Platform::Windows, 25}};
}

float GameScrollSpeedService::GetScrollSpeed() const {
  auto platform = The<Device>().Platform;
  if (auto found = _scrollSpeeds.find(platform); found != _scrollSpeeds.end()) return found->second;
  _logService->WarnFormat("GameScrollSpeedService: Scroll speed not set for platform '{0}'", NameOf(platform));
  return FallbackSpeed;
}

void GameScrollSpeedService::ApplyScrollSpeed(Ref<SceneObject> rootObject) const {
  if (!rootObject) return _logService->Warn("GameScrollSpeedService: rootObject is null");
  // Looked up once, so a missing speed warns once per call, not per view.
  float speed = GetScrollSpeed();
  for (auto& view : rootObject->GetAllBelow<ScrollView>(Inactive::Included)) view->WheelStep = speed;
}

}  // namespace Ombrel::GameSdk::V1::inline UI
