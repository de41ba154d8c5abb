/*
 * Lets a timeline clip start or stop the particle system bound to its track, with a new emission
 * rate, start colour and material where the clip has them. The behaviour holds the asset itself,
 * not a copy, and calls `ApplyTo` in its first bound frame, so the settings count as they are at
 * that moment. Nothing is put back when the clip ends.
 */
#include "presentation/timeline/ParticleControlTrack.h"

#include "presentation/timeline/BoundBehaviour.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

class ParticleControlBehavior final : public BoundBehaviour<ParticleEffect> {
 public:
  explicit ParticleControlBehavior(Shared<ParticleControlAsset> settings)
      : BoundBehaviour("No particle system attached to track!"), _settings(std::move(settings)) {}

 private:
  void Execute(ParticleEffect& system) override { _settings->ApplyTo(system); }

  Shared<ParticleControlAsset> _settings;
};

std::vector<float> AtEvenSteps(const Curve& curve) {
  // 32 steps need 33 samples, since both ends belong to the course: i = 0 reads the curve at 0, i
  // = 16 at 0.5 and i = 32 at 1. Without the cast the division would be one of whole numbers, and
  // give 0 for every i but the last.
  constexpr int steps = 32;
  std::vector<float> course;
  for (int i = 0; i <= steps; ++i) course.push_back(curve.At(float(i) / steps));
  return course;
}

}  // namespace

void ParticleControlAsset::EmissionSettings::Describe(Description<EmissionSettings>& d) {
  d.Field("_rateType", &EmissionSettings::RateType)
      .Field("_emissionRateMin", &EmissionSettings::EmissionRateMin)
      .Field("_emissionRateMax", &EmissionSettings::EmissionRateMax)
      .Field("_emissionCurveA", &EmissionSettings::EmissionCurveA)
      .Field("_emissionCurveB", &EmissionSettings::EmissionCurveB);
}

Varying<float> ParticleControlAsset::EmissionSettings::Rate() const {
  using enum ConstantOrCurve;
  if (RateType == randomTwoConstants) return Varying<float>::Between(EmissionRateMin, EmissionRateMax);
  if (RateType == curve) return Varying<float>::Along(AtEvenSteps(EmissionCurveA));
  if (RateType == randomTwoCurves)
    return Varying<float>::Along(AtEvenSteps(EmissionCurveA), AtEvenSteps(EmissionCurveB));
  // A constant rate is kept in the minimum; the maximum and the curves are then ignored.
  // `StartColor` falls back to its first colour in the same way.
  return EmissionRateMin;
}

void ParticleControlAsset::ColorSettings::Describe(Description<ColorSettings>& d) {
  d.Field("_colorType", &ColorSettings::ColorType)
      .Field("_startColorA", &ColorSettings::StartColorA)
      .Field("_startColorB", &ColorSettings::StartColorB)
      .Field("_startGradientA", &ColorSettings::StartGradientA)
      .Field("_startGradientB", &ColorSettings::StartGradientB);
}

Varying<Color> ParticleControlAsset::ColorSettings::StartColor() const {
  if (ColorType == ColorType::RandomTwoColors) return Varying<Color>::Between(StartColorA, StartColorB);
  if (ColorType == ColorType::Gradient) return Varying<Color>::Along(StartGradientA);
  if (ColorType == ColorType::RandomTwoGradients) return Varying<Color>::Along(StartGradientA, StartGradientB);
  return StartColorA;
}

void ParticleControlAsset::RendererSettings::Describe(Description<RendererSettings>& d) {
  d.Field("_particleMaterial", &RendererSettings::ParticleMaterial);
}

void ParticleControlAsset::Describe(Description<ParticleControlAsset>& d) {
  d.Bases<ClipContent>()
      .Field("_playSystem", &ParticleControlAsset::_playSystem)
      .Field("_emissionSettingsList", &ParticleControlAsset::_emissionSettingsList)
      .Field("_colorSettingsList", &ParticleControlAsset::_colorSettingsList)
      .Field("_rendererSettingsList", &ParticleControlAsset::_rendererSettingsList);
}

Shared<ClipBehaviour> ParticleControlAsset::MakeBehaviour(TimelinePlayer&) {
  // This only logs. The list may be empty, and its first entry is the one that `ApplyTo` will use.
  if (!_emissionSettingsList.empty()) {
    auto rateType = NameOf(_emissionSettingsList[0].RateType);
    Log::Info("the rate type is: {0}", rateType);
    if (!ParseNumber<int>(rateType)) Log::Info("Its {0}", rateType);  // a value without a name reads as a number
  }
  return Make<ParticleControlBehavior>(this);
}

void ParticleControlAsset::ApplyTo(ParticleEffect& system) const {
  // A clip that stops the system leaves its rate, colour and material untouched, whatever its
  // lists hold.
  if (!_playSystem) return system.Stop();
  // Each list serves as an optional setting: empty, it keeps what the system has, and entries
  // after the first are ignored. A material must also be present in its entry to replace the old
  // one.
  if (!_emissionSettingsList.empty()) system.Rate = _emissionSettingsList[0].Rate();
  if (!_colorSettingsList.empty()) system.StartColor = _colorSettingsList[0].StartColor();
  if (!_rendererSettingsList.empty() && _rendererSettingsList[0].ParticleMaterial)
    system.SetMaterial(_rendererSettingsList[0].ParticleMaterial);
  // Playing comes last, so that the system starts with the new settings in place.
  system.Play();
}

}  // namespace Ombrel::TimelineTracks
