#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float OutlineDepth = 4, StarDepth = -10;
constexpr Duration TimeBetweenGuides = 0.1s;

void PointerPainter::Describe(Description<PointerPainter>& d) {
  using Self = PointerPainter;
  d.Field("_isAnimal", &Self::IsAnimal)
      .Field("_baseOutlinedLetter", &Self::BaseOutlinedLetter)
      .Field("_solidWhiteLetter", &Self::SolidWhiteLetter)
      .Field("trailObjectTemplate", &Self::TrailObjectTemplate)
      .Field("_strokeObjects", &Self::StrokeObjects)
      .Field("_strokeRenderers", &Self::StrokeRenderers)
      .Field("_animalTransform", &Self::AnimalTransform)
      .Field("_lowercaseAnimator", &Self::LowercaseAnimator)
      .Field("_heroAnimalObject", &Self::HeroAnimalObject)
      .Field("_heroAnimalAnimator", &Self::HeroAnimalAnimator)
      .Field("_animalCollider", &Self::AnimalCollider)
      .Field("IntroOffset", &Self::IntroOffset)
      .Field("IntroScale", &Self::IntroScale)
      .Field("LetterOffset", &Self::LetterOffset)
      .Field("LetterOffsetActivityComplete", &Self::LetterOffsetActivityComplete)
      .Field("LetterScaleOffset", &Self::LetterScaleOffset)
      .Mark(Injects<&Self::_sounds, &Self::_gameAudioService, &Self::_inactivityService, &Self::_routineService,
                    &Self::_reporter>());
}

void PointerPainter::Initialize(Ref<PaintCanvas> paintCanvas, Ref<Camera> cam) {
  if (Letter.empty() || StrokeObjects.empty()) throw InvalidOperationException(Text() + " has nothing to paint.");
  _paintCanvas = paintCanvas;
  _camera = cam;
  CurrentLockMaterial = SolidMaterial;
  StrokesRequired = static_cast<int>(StrokeObjects.size());
  BaseOutlinedLetter->SetLocalPosition({Vector2(BaseOutlinedLetter->LocalPosition()), OutlineDepth});

  _voxlingCollider = Mover().Owner().Get<Collider>();
  _starCollider = paintCanvas->StarMesh->Get<Collider>();
  _solidWhiteLetterRenderer = SolidWhiteLetter->Get<Renderer>();
  _solidOutlineLetterRenderer = BaseOutlinedLetter->Get<Renderer>();
  SetupLists();
}

void PointerPainter::SetupLists() {
  auto keep = [](auto& lists, const auto& list) {
    if (!list.empty()) lists.push_back(list);
  };
  for (int slot = 0; slot < MaxStrokeCount; ++slot) {
    keep(_strokePathGuides, StrokeGuideList[slot].Objects);
    keep(_strokePathPawGuides, StrokePawList[slot].Objects);
    keep(_strokeTrackers, StrokeTrackerList[slot].Trackers);
  }
}

int PointerPainter::Stroke() const { return _paintCanvas->StrokeCounter; }

VoxlingMover& PointerPainter::Mover() const { return *_paintCanvas->VoxlingMover; }

bool PointerPainter::IsAtDot() const { return SpecialDotMechanic && Stroke() == 1; }

const Collider2D& PointerPainter::CurrentBand() const {
  bool hasTurnedBack = HiddenStrokeCollider && PaintedMesh == HiddenStrokeRenderer;
  return hasTurnedBack ? *HiddenStrokeCollider : *StrokeColliders.at(Stroke());
}

template <class T>
static std::vector<T> ListOfStroke(const std::vector<std::vector<T>>& lists, int stroke) {
  return stroke >= 0 && stroke < std::ssize(lists) ? lists[stroke] : std::vector<T>();
}

// Beginning a stroke

void PointerPainter::SetupStroke() {
  _inactivityService->RestartTimer();
  _reporter->StartStroke(Stroke());
  Mover().ResetVoxlingMoverData();
  Mover().ResetDistanceData();

  for (auto& tracker : _untracedTrackers) tracker->Enabled = false;
  _untracedTrackers = ListOfStroke(_strokeTrackers, Stroke());
  SetupTrackers();

  StrokeObjects.at(Stroke())->SetLocalPosition(Vector3(0));
  StrokeObjects.at(Stroke())->SetActive(true);
  PaintedMesh = StrokeRenderers.at(Stroke());
  if (IsAnimal) return;

  PlaceVoxling();
  if (IsAtDot()) {
    OfferDot();
  } else {
    _routineService->Run(ActivateStrokeGuides());
    SetPaintingEnabled(true);
    ShouldFollow = true;
  }
  _inactivityService->RestartTimer();
}

void PointerPainter::GoToNextStroke(bool transitionStroke) {
  if (!transitionStroke) LockNumeral(CurrentLockMaterial);
  SetupStroke();
}

void PointerPainter::SetupTrackers() {
  for (auto& tracker : _untracedTrackers) tracker->Initialize(this, &Mover());
}

void PointerPainter::PlaceVoxling() {
  auto& voxling = Mover().Owner();
  voxling.SetPosition({FlatPosition(*VoxlingPositions.at(Stroke())), voxling.Position().z});
  _sounds->PlaySound("sfx_voxling_appears");
  Mover().SetAllowDragging(false);
  voxling.SetActive(true);
  Mover().VoxlingBrushAnimator->SetTrigger("On");
}

void PointerPainter::OfferDot() {
  Mover().AllowTapping = true;
  _paintCanvas->HelpingHandRef->SetPosition(Mover().Owner().Position() - Vector3(0, 0, 1));
  _paintCanvas->HelpingHandRef->SetActive(true);
  PlaceStarPositionOnly();
}

Routine PointerPainter::ActivateStrokeGuides() {
  _inactivityService->RestartTimer();
  auto guides = ListOfStroke(PawprintsEnabled ? _strokePathPawGuides : _strokePathGuides, Stroke());
  HideGuidesOf(Stroke() - 1);
  for (auto& guide : guides) {
    if (guide) guide->SetActive(true);
    co_yield TimeBetweenGuides;
  }
  _inactivityService->RestartTimer();
  PlaceStar();
}

void PointerPainter::HideGuidesOf(int stroke) {
  for (auto* set : {&_strokePathGuides, &_strokePathPawGuides})
    for (auto& guide : ListOfStroke(*set, stroke))
      if (guide) guide->SetActive(false);
}

void PointerPainter::ResetPathGuides() {
  for (int stroke = 0; stroke < MaxStrokeCount; ++stroke) HideGuidesOf(stroke);
}

void PointerPainter::PlaceStar() {
  PlaceStarPositionOnly();
  auto& canvas = *_paintCanvas;
  canvas.StarMesh->SetActive(true);
  canvas.StarAnimator->SetTrigger("On");
  canvas.StarIdleParticle->Play();
  Mover().SetAllowDragging(true);
  _routineService->Run(PawprintsEnabled ? canvas.PlayTraceOverTheTracks() : canvas.PlayDragVoxlingToStar());
}

void PointerPainter::PlaceStarPositionOnly() {
  auto& star = *_paintCanvas->StarEndpoint;
  star.SetPosition({FlatPosition(StarEndPosition()->Owner()), StarDepth});
  star.SetLocalPosition({Vector2(star.LocalPosition()), StarDepth});
  _starCollider = StarEndPosition()->Owner().Get<Collider>();
  _inactivityService->RestartTimer();
}

// Tracing it

void PointerPainter::RegisterTrace(Ref<TraceTracker> tracker) {
  if (!_paintingEnabled || _untracedTrackers.empty() || _untracedTrackers.front() != tracker) return;
  Log::Info("Registered: {0}", tracker->Text());
  tracker->Enabled = false;
  _untracedTrackers.erase(_untracedTrackers.begin());
  if (_untracedTrackers.empty()) TraceComplete.Raise(true);
}

// Physics tells of them only between two frames.
void PointerPainter::ReachTouchedTrackers(Vector3 travel) {
  for (auto& tracker : Trackers(_untracedTrackers)) {
    auto line = tracker->Owner().Get<Collider>();
    if (!_voxlingCollider->Shape().Meeting(line->Shape(), travel)) return;
    tracker->Reach();
  }
}

void PointerPainter::ReachRemainingTrackers() {
  for (auto& tracker : Trackers(_untracedTrackers)) tracker->Reach();
}

bool PointerPainter::DoesVoxlingIntersectStar() const {
  auto voxling = _voxlingCollider->WorldBounds(), star = _starCollider->WorldBounds();
  return glm::all(glm::lessThanEqual(glm::abs(voxling.Center - star.Center), voxling.Extents() + star.Extents()));
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
