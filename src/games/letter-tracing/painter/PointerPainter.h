#pragma once
#include "games/letter-tracing/painter/PainterParts.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Holds a letter or an animal's picture, and paints it stroke by stroke, or area by area. A letter's stroke is complete
// when the Voxling has touched all its trackers in their order.
class PointerPainter final : public Host::Component, public PainterParts {
 public:
  static void Describe(Host::Description<PointerPainter>& d);
  void Initialize(Host::Ref<VoxlingMover> voxlingMover);  // once, before all that follows

  int StrokesRequired = 0;
  Host::Event<> TraceComplete;  // of a stroke

  // The stroke that is due
  int Stroke() const { return _stroke; }
  bool IsAtDot() const { return SpecialDotMechanic && _stroke == 1; }
  bool IsAtLastStroke() const { return _stroke + 1 == StrokesRequired; }
  Host::Vector2 StartPosition() const { return FlatPosition(*VoxlingPositions.at(_stroke)); }
  Host::Vector2 StarPosition() const { return FlatPosition(StrokeTrackers.at(_stroke).back()->Owner()); }
  const Guides& WaySigns() const { return (PawprintsEnabled ? StrokePaws : StrokeGuides).at(_stroke); }
  void SetupStroke();
  void LockStroke();  // it is done, and shows whole
  void GoToNextStroke() { ++_stroke; }

  // Painting it
  void SetPaintingEnabled(bool isEnabled);
  bool IsPaintingEnabled() const { return _paintingEnabled; }
  const Host::Collider2D& CurrentBand() const;
  const Trackers& CurrentPathPoints() const { return _untracedTrackers; }
  void RegisterTrace(Host::Ref<TraceTracker> tracker);
  void ReachTouchedTrackers(Host::Vector3 travel);  // by the Voxling, which has just moved so far
  void ReachRemainingTrackers();
  void HandleHiddenStroke();  // it turns back over itself

  // The trail, under which the paint shows. A letter's follows the Voxling.
  void InitializeNewTrail();  // unless one is under way
  Host::TrailRenderer& StartTrail(Host::Vector2 position, float width);
  void MoveTrailToward(Host::Vector2 goal, float partOfTheWay);

  // Its looks
  bool PawprintsEnabled = false;  // it is traced for the second time, in the animal's coat
  void SwapToAnimalTextures();    // for that
  void SwapToSolidAnimalColor();
  void FadeToAnimal(bool isAnimal);  // a small letter, or back
  void PlayHeroAnimalAnimation();

 private:
  void OnUpdate() override;
  void LockPaintedMesh();
  void HideStrokes();

  Host::Injected<IInactivityService> _inactivityService;
  Host::Ref<VoxlingMover> _voxlingMover;
  int _stroke = 0;
  Host::Ref<Host::Renderer> _paintedMesh;  // of the stroke, or of its way back
  Trackers _untracedTrackers;
  Host::Ref<Host::TrailRenderer> _trail;
  bool _paintingEnabled = false;
};

// Fades the renderer's own copy of its material.
void FadeMaterial(Host::Renderer& renderer, float alpha, Host::Duration time);

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
