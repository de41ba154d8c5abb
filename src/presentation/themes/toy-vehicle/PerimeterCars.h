#pragma once
#include <vector>

#include "host/animators/AnimationClip.h"
#include "host/tasks/Task.h"

namespace Ombrel::ReadingZoomcartTheme {

// Sends little cars around the toy, one after another at random gaps. The toy's content calls `Initialize` and
// `OnPause`.
class PerimeterCars final : public Host::Component {
 public:
  static void Describe(Host::Description<PerimeterCars>& d);

  void Initialize();
  void Deinitialize() { OnPause(true); }
  void OnPause(bool isPaused);
  Host::Task<> SpawnCar();  // the next of the pool, for one lap

 private:
  void OnUpdate() override;
  Host::Duration RandomGap() const;

  std::vector<Host::Ref<Host::SceneObject>> _perimeterCarPool;  // each with an animator
  Host::Shared<Host::AnimationClip> _referenceAnimClip;         // as long as a lap
  float _minSpawnTime = 0.25f, _maxSpawnTime = 2;

  Host::Duration _triggerTime{}, _animLength{};
  std::size_t _carPoolIndex = 0;
  bool _isPaused = false;
};

}  // namespace Ombrel::ReadingZoomcartTheme
