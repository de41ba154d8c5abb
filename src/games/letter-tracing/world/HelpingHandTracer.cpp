#include "games/letter-tracing/world/HelpingHandTracer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float HandScale = 2700;
constexpr Duration TimeBetweenPoints = 0.5s;

void HelpingHandTracer::Describe(Description<HelpingHandTracer>& d) {
  d.Field("_pointContainer", &HelpingHandTracer::_pointContainer).Mark(Injects<&HelpingHandTracer::_helpingHand>());
}

void HelpingHandTracer::Initialize() {
  _pathPoints = _pointContainer->Children();
  _helpingHand->SetScaleOffset(Vector3(HandScale));
  _helpingHand->Hide();
}

void HelpingHandTracer::BeginTrace() {
  IsTracing = true;
  _helpingHand->Show(/*continuePulsing=*/false);
  SetPathVectors();
  FollowPathPoints();
}

void HelpingHandTracer::SetPathVectors() {
  for (auto& point : _pathPoints) _pathPointsVectors.push_back(point->Position());
}

void HelpingHandTracer::FollowPathPoints() {
  if (_pathPointsVectors.size() < 2) return;
  _helpingHand
      ->TweenMultiplePoints(_pathPointsVectors, TimeBetweenPoints * (_pathPointsVectors.size() - 1), /*isLooping=*/true)
      ->Then(this, &HelpingHandTracer::PopHelpingHand);
}

void HelpingHandTracer::EndTrace() {
  IsTracing = false;
  _helpingHand->Hide();
  _pathPointsVectors.clear();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
