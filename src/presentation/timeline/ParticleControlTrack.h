#pragma once
#include <vector>

#include "host/looks/Material.h"
#include "host/particles/ParticleEffect.h"
#include "host/timelines/Track.h"
#include "host/tweens/Curve.h"

namespace Ombrel::TimelineTracks {

// Stops the track's particle effect, or plays it with the first override of each of its lists.
class ParticleControlAsset final : public Host::ClipContent {
 public:
  enum class ColorType { SingleColor, RandomTwoColors, Gradient, RandomTwoGradients };

  struct EmissionSettings {
    enum class ConstantOrCurve { constant, randomTwoConstants, curve, randomTwoCurves };
    static void Describe(Host::Description<EmissionSettings>& d);
    Host::Varying<float> Rate() const;

    ConstantOrCurve RateType = ConstantOrCurve::constant;
    float EmissionRateMin = 0, EmissionRateMax = 0;
    Host::Curve EmissionCurveA, EmissionCurveB;  // over the effect's length, from 0 to 1
  };

  struct ColorSettings {
    static void Describe(Host::Description<ColorSettings>& d);
    Host::Varying<Host::Color> StartColor() const;

    ParticleControlAsset::ColorType ColorType = ColorType::SingleColor;
    Host::Color StartColorA, StartColorB;
    std::vector<Host::Color> StartGradientA, StartGradientB;  // at even steps over the effect's length
  };

  struct RendererSettings {
    static void Describe(Host::Description<RendererSettings>& d);

    Host::Shared<Host::Material> ParticleMaterial;
  };

  static void Describe(Host::Description<ParticleControlAsset>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;
  void ApplyTo(Host::ParticleEffect& system) const;

 private:
  bool _playSystem = false;
  std::vector<EmissionSettings> _emissionSettingsList;
  std::vector<ColorSettings> _colorSettingsList;
  std::vector<RendererSettings> _rendererSettingsList;
};

// Starts and stops a particle effect from a timeline. Overrides stay when a clip ends.
class ParticleControlTrack final : public Host::TrackOf<Host::ParticleEffect, ParticleControlAsset> {
 public:
  static void Describe(Host::Description<ParticleControlTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::TimelineTracks
