#pragma once
#include "host/Host.h"
#include "host/cameras/Camera.h"
#include "host/particles/ParticleEffect.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {

// The chips that fly where a word breaks or joins: a few effects, made once, of which the first idle one plays.
class BreakBursts final : public Host::Component {
 public:
  static void Describe(Host::Description<BreakBursts>& d);

  void SetupParticlePool();
  // At that screen x, and at the height and depth of the effect's template.
  void TriggerTileParticleEffect(const Host::Camera& camera, float x, Host::Ref<Host::SceneObject> parent);

 private:
  struct Burst {
    Host::Ref<Host::SceneObject> Object;
    Host::Ref<Host::ParticleEffect> Particles;
  };

  Host::Ref<Host::SceneObject> _particlePoolParent;
  Host::Shared<Host::Template> _particleEffectObjectTemplate;
  std::vector<Burst> _pool;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
