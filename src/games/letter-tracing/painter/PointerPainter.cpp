#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float OutlineDepth = 4, StarDepth = -10;
constexpr Duration TimeBetweenGuides = 0.1s;

void PointerPainter::Describe(Description<PointerPainter>& d) {
  using Self = PointerPainter;
  d.Field("_isAnimal", &Self::_isAnimal)
      .Field("_baseOutlinedLetter", &Self::_baseOutlinedLetter)
      .Field("_solidWhiteLetter", &Self::_solidWhiteLetter)
      .Field("trailObjectTemplate", &Self::trailObjectTemplate)
      .Field("_strokeObjects", &Self::_strokeObjects)
      .Field("_strokeRenderers", &Self::_strokeRenderers)
      .Field("_animalTransform", &Self::_animalTransform)
      .Field("_lowercaseAnimator", &Self::_lowercaseAnimator)
      .Field("_heroAnimalObject", &Self::_heroAnimalObject)
      .Field("_heroAnimalAnimator", &Self::_heroAnimalAnimator)
      .Field("_animalCollider", &Self::_animalCollider)
      .Field("IntroOffset", &Self::IntroOffset)
      .Field("IntroScale", &Self::IntroScale)
      .Field("LetterOffset", &Self::LetterOffset)
      .Field("LetterOffsetActivityComplete", &Self::LetterOffsetActivityComplete)
      .Field("LetterScaleOffset", &Self::LetterScaleOffset)
      .Mark(Injects<&Self::_sounds, &Self::_gameAudioService, &Self::_inactivityService, &Self::_routineService,
                    &Self::_reporter>());
}

void PointerPainter::Initialize(Ref<PaintCanvas> paintCanvas, Ref<Camera> cam) {
  if (Letter.empty() || _strokeObjects.empty()) throw InvalidOperationException(Text() + " has nothing to paint.");
  _paintCanvas = paintCanvas;
  _camera = cam;
  _currentLockMaterial = _solidMaterial;
  StrokesRequired = static_cast<int>(_strokeObjects.size());
  _baseOutlinedLetter->SetLocalPosition({Vector2(_baseOutlinedLetter->LocalPosition()), OutlineDepth});

  _voxlingCollider = Mover().Owner().Get<Collider>();
  _starCollider = paintCanvas->_starMesh->Get<Collider>();
  _solidWhiteLetterRenderer = _solidWhiteLetter->Get<Renderer>();
  _solidOutlineLetterRenderer = _baseOutlinedLetter->Get<Renderer>();
  SetupLists();
}

void PointerPainter::SetupLists() {
  auto keep = [](auto& lists, const auto& list) {
    if (!list.empty()) lists.push_back(list);
  };
  for (int slot = 0; slot < MaxStrokeCount; ++slot) {
    keep(_strokePathGuides, _strokeGuideList[slot].List_GO);
    keep(_strokePathPawGuides, _strokePawList[slot].List_GO);
    keep(_strokeTrackers, _strokeTrackerList[slot].List_Trackers);
  }
}

int PointerPainter::Stroke() const { return _paintCanvas->StrokeCounter; }

VoxlingMover& PointerPainter::Mover() const { return *_paintCanvas->_voxlingMover; }

bool PointerPainter::IsAtDot() const { return _specialDotMechanic && Stroke() == 1; }

const Collider2D& PointerPainter::CurrentBand() const {
  bool hasTurnedBack = _hiddenStrokeCollider && PaintedMesh == _hiddenStrokeRenderer;
  return hasTurnedBack ? *_hiddenStrokeCollider : *_strokeColliders.at(Stroke());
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

  _strokeObjects.at(Stroke())->SetLocalPosition(Vector3(0));
  _strokeObjects.at(Stroke())->SetActive(true);
  PaintedMesh = _strokeRenderers.at(Stroke());
  if (_isAnimal) return;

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
  if (!transitionStroke) LockNumeral(_currentLockMaterial);
  SetupStroke();
}

void PointerPainter::SetupTrackers() {
  for (auto& tracker : _untracedTrackers) tracker->Initialize(this, &Mover());
}

void PointerPainter::PlaceVoxling() {
  auto& voxling = Mover().Owner();
  voxling.SetPosition({FlatPosition(*_voxlingPositions.at(Stroke())), voxling.Position().z});
  _sounds->PlaySound("sfx_voxling_appears");
  Mover().SetAllowDragging(false);
  voxling.SetActive(true);
  Mover().VoxlingBrushAnimator->SetTrigger("On");
}

void PointerPainter::OfferDot() {
  Mover().AllowTapping = true;
  _paintCanvas->_helpingHandRef->SetPosition(Mover().Owner().Position() - Vector3(0, 0, 1));
  _paintCanvas->_helpingHandRef->SetActive(true);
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
  canvas._starMesh->SetActive(true);
  canvas._starAnimator->SetTrigger("On");
  canvas._starIdleParticle->Play();
  Mover().SetAllowDragging(true);
  _routineService->Run(PawprintsEnabled ? canvas.PlayTraceOverTheTracks() : canvas.PlayDragVoxlingToStar());
}

void PointerPainter::PlaceStarPositionOnly() {
  auto& star = *_paintCanvas->_starEndpoint;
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
