#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/pointers/Pointers.h"
#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float OutlineDepth = 4;
constexpr Vector3 LockedPlace{0, 0, 4};  // behind the stroke that is being painted
constexpr float LetterTrailWidth = 315;
constexpr float TrailFollowing = 0.9f;  // of the way to the Voxling, in each frame
constexpr Duration FadeTime = 1s;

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
      .Mark(Injects<&Self::_inactivityService>());
}

void PointerPainter::Initialize(Ref<VoxlingMover> voxlingMover) {
  if (Letter.empty() || StrokeObjects.empty()) throw InvalidOperationException(Text() + " has nothing to paint.");
  _voxlingMover = voxlingMover;
  StrokesRequired = static_cast<int>(StrokeObjects.size());
  BaseOutlinedLetter->SetLocalPosition({Vector2(BaseOutlinedLetter->LocalPosition()), OutlineDepth});
}

// The stroke that is due

void PointerPainter::SetupStroke() {
  _paintedMesh = StrokeRenderers.at(_stroke);
  StrokeObjects.at(_stroke)->SetLocalPosition(Vector3(0));
  StrokeObjects.at(_stroke)->SetActive(true);
  if (IsAnimal) return;

  _untracedTrackers = StrokeTrackers.at(_stroke);
  for (auto& tracker : _untracedTrackers) tracker->Initialize(this, _voxlingMover);
}

void PointerPainter::LockStroke() {
  LockPaintedMesh();
  if (IsAnimal) return;
  for (auto& sign : WaySigns()) sign->SetActive(false);
}

void PointerPainter::LockPaintedMesh() {
  _paintedMesh->SetMaterial(PawprintsEnabled ? TexturedMaterial : SolidMaterial);
  _paintedMesh->Owner().SetLocalPosition(LockedPlace);
  if (auto trail = std::exchange(_trail, nullptr)) trail->Owner().Destroy();
}

// Painting it

void PointerPainter::SetPaintingEnabled(bool isEnabled) {
  _paintingEnabled = isEnabled;
  for (auto& tracker : _untracedTrackers) tracker->Enabled = isEnabled;
}

void PointerPainter::OnUpdate() {
  if (!_paintingEnabled) return;
  auto& voxling = *_voxlingMover;
  bool wasLifted = The<Pointers>().WentUp() && !voxling.AutofillingStroke;
  if (!wasLifted && !voxling.IsMoving()) return;

  _inactivityService->RestartTimer();
  if (!wasLifted && voxling.LeavesPaint()) MoveTrailToward(FlatPosition(voxling.Owner()), TrailFollowing);
}

const Collider2D& PointerPainter::CurrentBand() const {
  return _paintedMesh == HiddenStrokeRenderer ? *HiddenStrokeCollider : *StrokeColliders.at(_stroke);
}

void PointerPainter::RegisterTrace(Ref<TraceTracker> tracker) {
  if (!_paintingEnabled || _untracedTrackers.empty() || _untracedTrackers.front() != tracker) return;
  Log::Info("Registered: {0}", tracker->Text());
  tracker->Enabled = false;
  _untracedTrackers.erase(_untracedTrackers.begin());
  if (_untracedTrackers.empty()) TraceComplete.Raise();
}

// Physics tells of them only between two frames.
void PointerPainter::ReachTouchedTrackers(Vector3 travel) {
  auto voxling = _voxlingMover->Owner().Get<Collider>();
  for (auto& tracker : Trackers(_untracedTrackers)) {
    auto line = tracker->Owner().Get<Collider>();
    if (!voxling->Shape().Meeting(line->Shape(), travel)) return;
    tracker->Reach();
  }
}

void PointerPainter::ReachRemainingTrackers() {
  for (auto& tracker : Trackers(_untracedTrackers)) tracker->Reach();
}

void PointerPainter::HandleHiddenStroke() {
  LockPaintedMesh();
  _paintedMesh = HiddenStrokeRenderer;
  _paintedMesh->Owner().SetLocalPosition(Vector3(0));
  _paintedMesh->Owner().SetActive(true);
  StartTrail(FlatPosition(_voxlingMover->Owner()), LetterTrailWidth);
}

// The trail

void PointerPainter::InitializeNewTrail() {
  if (!_trail) StartTrail(StartPosition(), LetterTrailWidth);
}

TrailRenderer& PointerPainter::StartTrail(Vector2 position, float width) {
  _trail = TrailObjectTemplate.Copy(Owner(), {.Keep = Keep::WorldPose});
  _trail->Owner().SetPosition({position, 0});
  _trail->Points = {{position, 0}};
  _trail->StartWidth = _trail->EndWidth = width;
  return *_trail;
}

void PointerPainter::MoveTrailToward(Vector2 goal, float partOfTheWay) {
  if (_trail) _trail->Owner().SetPosition(Lerp(_trail->Owner().Position(), Vector3(goal, 0), partOfTheWay));
}

// Its looks

void FadeMaterial(Renderer& renderer, float alpha, Duration time) {
  auto material = renderer.OwnMaterial();
  if (time > 0s)
    Tweens::Fade({material, "_Color"}, alpha, time);
  else
    material->SetColor("_Color", material->ColorOf("_Color").WithAlpha(alpha));
}

void PointerPainter::HideStrokes() {
  for (auto& stroke : StrokeObjects) stroke->SetActive(false);
  if (HiddenStrokeRenderer) HiddenStrokeRenderer->Owner().SetActive(false);
}

void PointerPainter::SwapToAnimalTextures() {
  HideStrokes();
  for (auto& stroke : StrokeRenderers) stroke->SetMaterial(StencilRevealTexturedMaterial);
  if (HiddenStrokeRenderer) HiddenStrokeRenderer->SetMaterial(StencilRevealTexturedMaterial);
  PawprintsEnabled = true;
  _stroke = 0;
}

void PointerPainter::SwapToSolidAnimalColor() {
  HideStrokes();
  SolidWhiteLetter->Get<Renderer>()->SetMaterial(TransformedSolidMaterial);
}

void PointerPainter::FadeToAnimal(bool isAnimal) {
  for (auto& part : AnimalTransform->GetAllBelow<Renderer>()) FadeMaterial(*part, isAnimal ? 1 : 0, FadeTime);
  for (auto& part : {SolidWhiteLetter, BaseOutlinedLetter})
    FadeMaterial(*part->Get<Renderer>(), isAnimal ? 0 : 1, FadeTime);
}

void PointerPainter::PlayHeroAnimalAnimation() {
  StrokeObjects.front()->SetActive(false);
  SolidWhiteLetter->SetActive(false);
  HeroAnimalObject->SetActive(true);
  HeroAnimalAnimator->SetTrigger("React");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
