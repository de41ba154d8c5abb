#pragma once
#include <utility>
#include <vector>

#include "host/particles/ParticleEffect.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Games::Common {

// Holds the particles of a world during a pause. One `Resume` undoes any number of pauses, and starts no other effect.
class ParticlePause {
 public:
  void Pause(const Host::SceneObject& world) {
    for (auto& particles : world.GetAllBelow<Host::ParticleEffect>()) {
      if (!particles->IsPlaying()) continue;
      particles->Pause();
      _paused.push_back(particles);
    }
  }

  void Resume() {
    for (auto& particles : std::exchange(_paused, {}))
      if (particles) particles->Play();
  }

 private:
  std::vector<Host::Ref<Host::ParticleEffect>> _paused;
};

}  // namespace Ombrel::Games::Common
