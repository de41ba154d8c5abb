#include "games/carousel/ride/SpinnertextTile.h"

#include "games/carousel/ride/ShelfAnchor.h"
#include "games/common/tiles/WordTileParts.h"
#include "host/physics/BoxCollider.h"
#include "host/text/WorldLabel.h"
#include "host/tweens/Tweens.h"
#include "legacy/util/TweenCompletion.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/CameraVectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

constexpr auto PHONEME_VO_PREFIX = "voxling_phoneme_", WORD_VO_PREFIX = "voxling_exclamatory_word_";
constexpr float OffScreenX = 0.5f, LongestHesitation = 0.25f, FollowRate = 20;
constexpr Vector3 FollowOffset{0, -0.025f, 0};

// Setting up

void SpinnertextTile::Describe(Description<SpinnertextTile>& d) {
  d.Bases<Tile>().Mark(
      Injects<&SpinnertextTile::_audioManager, &SpinnertextTile::_gameAudioData, &SpinnertextTile::_inactivityService,
              &SpinnertextTile::_routineService, &SpinnertextTile::_clickableFactory>());
}

void SpinnertextTile::Init(Parsed<TileSetupData> data, const std::string& tileGameData,
                           Parsed<Sdk::PhonemeToTextData> phonemeToTextData, Parsed<Sdk::BlendData> phonemeBlendData,
                           Parsed<Sdk::BlendData> wordBlendData, const PathFinding::WalkStyles& walkStyles) {
  Tile::Init(data, tileGameData, phonemeToTextData, phonemeBlendData, wordBlendData, walkStyles);
  Walker->StateUpdated.Add({this, &SpinnertextTile::OnWalkStateUpdated});
  _follow = Make<Games::Common::FollowFinger>(_routineService, Owner(), FollowRate, FollowOffset);
  _follow->Settled = {this, &SpinnertextTile::ShowShadow};
  _clickableFactory->CreateDefault(Owner())->ButtonDown.Add({this, &SpinnertextTile::OnButtonDown});
}

void SpinnertextTile::Setup(std::string soundId, std::string text, Ref<Camera> camera, bool isWordVO) {
  SoundId = std::move(soundId);
  Text = std::move(text);
  _camera = camera;
  _currentVOPrefix = isWordVO ? WORD_VO_PREFIX : PHONEME_VO_PREFIX;
  Owner().GetBelow<WorldLabel>()->SetText(Text);
}

void SpinnertextTile::SetTargets(Ref<Collider> mascotCollider, Anchors slots) {
  _mascotCollider = mascotCollider;
  _targets = std::move(slots);
}

void SpinnertextTile::SetParent(Ref<SceneObject> parent, Vector3 localPosition, bool zeroLocalPosition,
                                bool zeroLocalRotation) {
  _parent = parent;
  Owner().SetParent(parent);
  Owner().SetLocalPosition(zeroLocalPosition ? Vector3(0) : localPosition);
  if (zeroLocalRotation) Owner().SetLocalRotation(NoRotation);
}

void SpinnertextTile::Destroy() {
  _follow->Drop();
  Games::Common::DestroyWithShadow(*this);
}

// Its looks

void SpinnertextTile::SetMaterial(Shared<Material> material) {
  for (auto& part : Owner().Find(Data->SkinnedMeshParentPath)->Children())
    if (auto renderer = part->Get<Renderer>()) renderer->SetMaterials({material, material});
}

void SpinnertextTile::SetTextColor(Color color) { Owner().GetBelow<WorldLabel>()->SetColor(color); }

void SpinnertextTile::ToggleFrontLayer(bool front) { Games::Common::ToggleFrontLayer(*this, front); }

void SpinnertextTile::SetRidingState(bool isRiding) {
  SetAnimatorFloat("IsRiding", isRiding ? 1 : 0);
  Tweens::Scale(Owner(), isRiding ? CurrentTarget->Owner().LocalScale() : Vector3(1), 0.2s);
  SetAreIdleBreaksEnabled(!isRiding);
}

IPromise<> SpinnertextTile::PlayTileVO() {
  if (SoundId.empty() || !CanPlayVO) return Promise<>::Resolved();
  return _audioManager->Play(_currentVOPrefix + SoundId);
}

IPromise<> SpinnertextTile::Speak() {
  PlayTileVO();
  return _currentVOPrefix == WORD_VO_PREFIX ? PlayWordAnimation(SoundId) : PlayPhonemeAnimation(SoundId);
}

IPromise<> SpinnertextTile::PlayExpression(Expression expression) {
  return Tile::PlayExpression(std::string(NameOf(expression)), 0s);
}

// Walking

Vector3 SpinnertextTile::OffScreenPosition() const {
  auto position = RootPosition();
  position.x = position.x < 0 ? -OffScreenX : OffScreenX;
  return position;
}

IPromise<> SpinnertextTile::WalkSoonTo(Vector3 target) {
  return _waitPromiseService->Run(Duration(The<Chance>().Float(0, LongestHesitation)))->Chain(this, [=, this] {
    return WalkToTarget(target, /*shouldUseSafePhysicsSurface=*/true, /*shouldWalkLeft=*/true);
  });
}

void SpinnertextTile::OnWalkStateUpdated(Ref<Object>, WalkStateUpdatedArgs args) {
  if (args.WalkState != WalkState::InJump) return;
  auto& effects = _gameAudioData->SFXKeys;
  std::vector hops{effects.SfxTileMove1, effects.SfxTileMove2, effects.SfxTileMove3, effects.SfxTileMove4};
  _audioManager->Play(CollectionUtilities::RandomElement(hops));
}

// Dragging

void SpinnertextTile::OnButtonDown(Ref<Object>, Shared<ClickableEventArgs>) {
  if (SpeaksWhileLocked && !IsDraggableEnabled() && !CurrentTarget) Speak();
}

void SpinnertextTile::OnDragged(Ref<Object> sender, Shared<DraggableEventArgs> args) {
  using enum DraggableEventArgs::EventType;
  Tile::OnDragged(sender, args);
  switch (args->DragType) {
    case Down:
      HandlePress(args->DragPosition);
      Speak();
      break;
    case Begin:
      HandlePress(args->DragPosition);
      return HandlePickUp();
    case Drag:
      return HandleDrag(args->DragPosition);
    case End:
      return HandleRelease(args->IsLost());
    case Up:
      if (!std::exchange(_didDrag, false) && !args->IsLost()) TileTapEvent.Raise(this);
      break;
    default:
      break;
  }
}

// A collider has bounds only while it is on.
void SpinnertextTile::HandlePress(Vector2 screenPoint) {
  bool wasEnabled = _mascotCollider->IsEnabled();
  _mascotCollider->SetEnabled(true);
  _mascotBounds = _mascotCollider->WorldBounds();
  _mascotCollider->SetEnabled(wasEnabled);

  _follow->Grab(screenPoint);
  _inactivityService->RestartTimer();
}

void SpinnertextTile::HandlePickUp() {
  _didDrag = true;
  ToggleFrontLayer(true);
  if (CurrentTarget) CurrentTarget->RemoveTile(/*animateToStart=*/false);
  TilePickedUpEvent.Raise(this);
}

void SpinnertextTile::HandleDrag(Vector2 screenPoint) {
  if (_follow->TryPickUp(screenPoint)) {
    SetAnimatorTrigger("Drag");
    SetAnimatorBool("Dragging", true);
  }
  if (!_follow->IsDragging) return;

  _inactivityService->RestartTimer();
  Plane stage{.Normal = {0, 0, 1}, .Point = Owner().Parent()->Position()};
  if (auto hit = CameraVectorUtilities::GetScreenPointProjectionOnPlane(_camera, screenPoint, stage))
    _follow->Target = *hit;
  Shadow->SetIsEnabled(RootPosition().y >= Shadow->View()->ShadowTransform()->Position().y);
}

void SpinnertextTile::HandleRelease(bool isLost) {
  if (!_follow->IsDragging) return;
  _follow->Drop();
  ToggleFrontLayer(false);
  SetAnimatorBool("Dragging", false);

  auto slot = isLost ? nullptr : OpenSlotUnderTile();
  slot ? HandleTileDrop(slot) : HandleMissedDrop();
  TileDroppedEvent.Raise();
}

// Anywhere on the mascot will do.
Ref<ShelfAnchor> SpinnertextTile::OpenSlotUnderTile() const {
  auto ray = _camera->RayThrough(Vector2(_camera->WorldToScreen(CenterPosition())));
  if (!CameraVectorUtilities::IsIntersectingBounds(ray, _mascotBounds)) return nullptr;
  auto open = std::ranges::find_if(_targets, [](auto& slot) { return slot->CanDrop(); });
  return open == _targets.end() ? nullptr : *open;
}

void SpinnertextTile::HandleTileDrop(const Ref<ShelfAnchor>& slot) {
  if (slot->HasTile()) slot->RemoveTile(/*animateToStart=*/true);
  slot->AddTile(this);
  JumpToPosition(slot->Owner().Position(), 0.025f, FlightTime)->Then(this, &SpinnertextTile::SetRidingState, true);
}

void SpinnertextTile::HandleMissedDrop() {
  _audioManager->Play(_gameAudioData->SFXKeys.SfxTileDrop);
  ReturnToStart(/*allowDrag=*/true);
}

// Jumping

IPromise<> SpinnertextTile::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration, Duration delay) {
  return _waitPromiseService->Run(delay)->Chain(
      this, [=, this] { return JumpToPosition(position, jumpPower, jumpDuration); });
}

IPromise<> SpinnertextTile::ReturnToStart(bool allowDrag) {
  ToggleFrontLayer(true);
  SetIsDraggableEnabled(allowDrag);
  return JumpToPosition(HomePosition(), 0.02f, FlightTime)->Then(this, [this] {
    SetRidingState(false);
    ToggleFrontLayer(false);
    ShowShadow();
  });
}

// Merging and splitting

IPromise<> SpinnertextTile::SlideToCenter() {
  return CompletionOf(Tweens::Move(Owner(), Tweens::Along::X, 0, 0.1s))->Then(this, &SpinnertextTile::Enable, false);
}

IPromise<> SpinnertextTile::SlideToTargetFromCenter(Vector3 target, Vector3 start) {
  SetRootPosition(start);
  return CompletionOf(Tweens::Move(Owner(), Tweens::Along::X, target.x, 0.1s));
}

IPromise<> SpinnertextTile::Shrink() {
  Owner().GetBelow<BoxCollider>()->SetEnabled(false);
  return CompletionOf(Tweens::Scale(Owner(), Tweens::Along::X, 0, 0.1s).With(Ease::OutBack))->Then(this, [this] {
    Owner().SetLocalScale(Owner().LocalScale() * Vector3(1, 0, 1));
  });
}

IPromise<> SpinnertextTile::Scale() {
  Owner().GetBelow<BoxCollider>()->SetEnabled(true);
  return CompletionOf(Tweens::Scale(Owner(), 1, 0.2s).With(Ease::OutBack));
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
