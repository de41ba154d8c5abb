#pragma once
#include <vector>

#include "host/looks/Material.h"
#include "host/particles/ParticleEffect.h"
#include "legacy/game-kit/floor-lights/DiscoTileGroupStyle.h"

namespace Ombrel {
namespace Keldra::Reading::Disco {

// Base of the tiles of a group.
class DiscoSceneComponent : public Host::Component {
 public:
  virtual void UpdateLocalReferences() {}  // before each pattern
  virtual void SetProperties(const Host::Shared<Host::Texture>& look) {}
};

// A tile that shows its look on its renderer.
class DiscoTileController final : public DiscoSceneComponent {
 public:
  static void Describe(Host::Description<DiscoTileController>& d) { d.Bases<DiscoSceneComponent>(); }

  void UpdateLocalReferences() override;
  void SetProperties(const Host::Shared<Host::Texture>& look) override;

 private:
  Host::Shared<Host::Material> _material;
};

// A tile that sparkles for the look "WhitePixel".
class DiscoParticleController final : public DiscoSceneComponent {
 public:
  static void Describe(Host::Description<DiscoParticleController>& d) { d.Bases<DiscoSceneComponent>(); }

  void UpdateLocalReferences() override;
  void SetProperties(const Host::Shared<Host::Texture>& look) override;

 private:
  Host::Ref<Host::ParticleEffect> _particles;
};

// Shows pictures on a grid of tiles.
class DiscoTileGroupView : public Host::Component {
 public:
  static void Describe(Host::Description<DiscoTileGroupView>& d);

 protected:
  void PrepareTiles();
  void Recolor(const Host::Texture& picture, int gridWidth, int gridHeight);

 private:
  const Host::Shared<Host::Texture>& LookFor(Host::Color pixel) const;

  std::vector<Host::Ref<DiscoSceneComponent>> _tiles;  // row by row, from the lower left
  std::vector<Host::Color> _referenceColors;
  std::vector<Host::Shared<Host::Texture>> _looks;  // one for each colour; the first also for any other
};

// Plays a pattern on its tiles. When that has ended, its last picture stays.
class DiscoTileGroupController final : public DiscoTileGroupView {
 public:
  static void Describe(Host::Description<DiscoTileGroupController>& d) { d.Bases<DiscoTileGroupView>(); }

  Host::Duration Start(Host::Shared<DiscoTileGroupStyle> style);  // how long it will play; 0 for ever, or not at all
  void Advance(Host::Duration passed);

  const Host::Shared<DiscoTileGroupStyle>& CurrentStyle() const { return _style; }
  bool IsPaused() const { return _isPaused; }

 private:
  Host::Shared<DiscoTileGroupStyle> _style;
  bool _isPaused = true;
  Host::Duration _timeShown{};
  int _picture = 0, _loop = 0;
};

using DiscoTileView = DiscoTileController;
using DiscoParticleView = DiscoParticleController;

}  // namespace Keldra::Reading::Disco

using Keldra::Reading::Disco::DiscoTileGroupController;

}  // namespace Ombrel
