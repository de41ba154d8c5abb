/*
 * Keeps a fixed set of copied particle effects and plays one at a given screen x when asked. The
 * set must be filled before the first trigger, since an empty pool plays nothing. Nothing has to
 * hand an effect back: once it has stopped, the search finds it idle again.
 */
#include "word-layouts/word-parts/breaker/BreakBursts.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {
using namespace Host;

constexpr int MaxParticleVfxCount = 10;

void BreakBursts::Describe(Description<BreakBursts>& d) {
  d.Field("_particlePoolParent", &BreakBursts::_particlePoolParent)
      .Field("_particleEffectObjectTemplate", &BreakBursts::_particleEffectObjectTemplate);
}

void BreakBursts::SetupParticlePool() {
  for (int i = 0; i < MaxParticleVfxCount; ++i) {
    auto object = _particleEffectObjectTemplate->Copy(_particlePoolParent);
    object->SetLayerOfTree(_particlePoolParent->Layer());
    _pool.push_back({object, object->GetBelow<ParticleEffect>()});
    // Stopped at once, because the search for an idle burst goes by IsStopped.
    _pool.back().Particles->Stop();
  }
}

void BreakBursts::TriggerTileParticleEffect(const Camera& camera, float x, Ref<SceneObject> parent) {
  auto idle = std::find_if(_pool.begin(), _pool.end(), [](auto& burst) { return burst.Particles->IsStopped(); });
  // With all ten playing, the new burst is dropped.
  if (idle == _pool.end()) return;
  Vector3 authored = camera.WorldToScreen(_particleEffectObjectTemplate->Root().Position());
  idle->Object->SetParent(parent);
  idle->Object->SetPosition(camera.ScreenToWorld({x, authored.y, authored.z}));
  idle->Particles->Play();
}

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
