#pragma once
#include <optional>

#include "games/common/sound/GameSounds.h"
#include "games/letter-tracing/canvas/TracingReporter.h"
#include "games/letter-tracing/painter/PaintTrails.h"
#include "games/letter-tracing/painter/PainterParts.h"
#include "host/cameras/Camera.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Holds a letter or an animal's picture, and paints it under the child's finger. The canvas says which stroke is due;
// that is complete when the Voxling has touched all its trackers in their order.
class PointerPainter final : public Host::Component, public PainterParts {
 public:
  using Trackers = std::vector<Host::Ref<TraceTracker>>;

  static void Describe(Host::Description<PointerPainter>& d);
  void Initialize(Host::Ref<PaintCanvas> paintCanvas, Host::Ref<Host::Camera> cam);  // once, before all that follows

  Host::Event<bool> TraceComplete;  // whether it was in order
  int StrokesRequired = 0;
  bool PawprintsEnabled = false;
  bool ShouldFollow = false;  // the trail goes after the Voxling
  Paint CurrentLockMaterial;
  Host::Ref<Host::Renderer> PaintedMesh;

  // A stroke (PointerPainter.cpp)
  void SetupStroke();
  void GoToNextStroke(bool transitionStroke);  // locks the last one first, unless it is a transition
  void SetPaintingEnabled(bool isEnabled);
  void RegisterTrace(Host::Ref<TraceTracker> tracker);
  void ReachTouchedTrackers(Host::Vector3 travel);  // by the Voxling, which has just moved so far
  void ReachRemainingTrackers();
  void HandleHiddenStroke();
  void ResetPathGuides();

  bool IsAtDot() const;
  const Trackers& CurrentPathPoints() const { return _untracedTrackers; }
  const Host::Collider2D& CurrentBand() const;
  const Host::Ref<TraceTracker>& StarEndPosition() const { return StarPositions.at(Stroke()); }
  bool DoesVoxlingIntersectStar() const;

  // Its trail (PainterTrails.cpp)
  void InitializeNewTrail();  // unless one is under way
  void MoveLineToStar();
  void ToggleLineEmit(bool toggle) { _trails.ToggleLineEmit(toggle); }
  void CleanupTrailMesh() { _trails.CleanupTrailMesh(); }
  void LockNumeral(Paint revealedPaintingMaterial);
  void LockUppercaseTrace() { LockNumeral(CurrentLockMaterial); }
  void AlignZForHiddenStroke();

  // Its looks (PainterLooks.cpp). The first two fade the canvas's cover.
  void FadeOut(bool instant);
  void FadeIn();
  void FadeAnimalOutlineIn();
  void FadeAnimalOutlineOut();
  void SwapToAnimalTextures();
  void ResetToSolidWhite();
  void SwapToSolidAnimalColor();
  Host::Routine RevealLowercaseAnimalTransform(bool toggle);
  void PlayLowercaseAnimation();
  void PopOffHeroAnimalOutline() { BaseOutlinedLetter->SetActive(false); }
  void PlayHeroAnimalAnimation();
  void PlayHeroAnimalIdle() { HeroAnimalAnimator->SetTrigger("Idle"); }

  // For a maker: these fill a stroke's lists from the children of a root (PainterAuthoring.cpp).
  void SetupGuides(Place rootTrans, int strokeNum, bool bPawGuides);
  void SetupTrackers(Place rootTrans, int strokeNum, float fWidth);
  void SetupStrokeCollider(Place colliderObject, int strokeNum, float fWidth);  // after its trackers
  static void LayBand(Place colliderObject, const Trackers& trackers, float fWidth);

 private:
  using Guides = std::vector<std::vector<Place>>;

  // One go at rubbing over the picture.
  struct Colouring {
    Host::Duration AutoFillSpeed() const;

    Host::Vector3 PreviousPos;
    float DistanceDragged = 0;
    Host::Duration TimeElapsed{};
  };

  int Stroke() const;
  VoxlingMover& Mover() const;
  void SetupLists();
  void SetupTrackers();
  Host::Routine ActivateStrokeGuides();
  void HideGuidesOf(int stroke);
  void PlaceVoxling();
  void OfferDot();
  void PlaceStar();
  void PlaceStarPositionOnly();

  void OnUpdate() override;
  bool IsBeingPainted() const;
  void FollowVoxling();
  void InitializeHiddenTrail();
  void LockHiddenTrace();

  // The picture (PainterColouring.cpp)
  void RubOverAnimal();
  void BeginColouring();
  void GoOnColouring();
  void CloseColouring();
  Host::Routine AutoFillAnimal(Host::Duration dragSpeed);
  void AutoFillAnimalTwo(Host::Vector3 autofillerHome);
  void EndColouringPrompt();
  Host::Vector3 PointerInWorld() const;

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<TracingReporter> _reporter;

  Host::Ref<PaintCanvas> _paintCanvas;
  Host::Ref<Host::Camera> _camera;
  Host::Ref<Host::Renderer> _solidWhiteLetterRenderer, _solidOutlineLetterRenderer;
  Host::Ref<Host::Collider> _voxlingCollider, _starCollider;

  // The slots that are not empty: a dot has no guides, and a picture has nothing.
  std::vector<Trackers> _strokeTrackers;
  Guides _strokePathGuides, _strokePathPawGuides;

  Trackers _untracedTrackers;
  PaintTrails _trails;
  bool _paintingEnabled = false;

  Colouring _colouring{};
  bool _pointerUpSwitch = false;  // the next frame acts as if the finger had been lifted
  bool _isFilling = false;
  std::optional<std::vector<Host::Ref<Host::Renderer>>> _animalTransformRendererList;
};

// Fades the renderer's own copy of its material.
void FadeMaterial(Host::Renderer& renderer, float alpha, Host::Duration time);

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
