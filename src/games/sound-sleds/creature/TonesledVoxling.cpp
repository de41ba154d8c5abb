#include "games/sound-sleds/creature/TonesledVoxling.h"

#include "games/sound-sleds/board/Poses.h"
#include "legacy/game-kit/animation/GameAnimationUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

constexpr Duration DropInTime = 3.35s, ShiftTime = 1s, ReturnTime = 1.7s;

void TonesledVoxling::Describe(Description<TonesledVoxling>& d) {
  using Self = TonesledVoxling;
  d.Bases<Voxling>().Mark(
      Injects<&Self::_audioManager, &Self::_audioKeys, &Self::_helpingHand, &Self::_routineService,
              &Self::_discoService, &Self::_tileFactory, &Self::_inactivityService, &Self::_analyticsService>());
}

// Setting up

void TonesledVoxling::Init(Parsed<VoxlingSetupData> data, Parsed<Sdk::PhonemeToTextData> phonemeToTextData,
                           Parsed<Sdk::BlendData> phonemeBlendData, const std::string& voxlingGameData) {
  Voxling::Init(data, phonemeToTextData, phonemeBlendData, voxlingGameData);
  _skinnedMeshTransform = TransformUtilities::GetChild(this, data->SkinnedMeshParentPath);
  _helpingHand->SetScaleOffset(HelpingHandScale);
}

void TonesledVoxling::Setup(const LetterData& letterData, Ref<Camera> camera, std::string colorName) {
  SoundId = letterData.Phoneme;
  Letter = letterData.Letter;
  _colorName = std::move(colorName);
  _camera = camera;
  Draggable->Model()->SetFreezeAxes(DraggableAxisFreeze::Y);
  AllowInteractions = true;
  _forcedToken = nullptr;

  Tile = _tileFactory->Create<TonesledTile>(RootPosition(), Ombrel::Tile::Size::Small, nullptr, "");
  Tile->Setup(letterData, Material());
  Owner().SetActive(false);
  Shadow->SetIsEnabled(false);
}

void TonesledVoxling::SetParent(Place parent, bool zeroLocalPosition) {
  Owner().SetParent(parent);
  if (zeroLocalPosition) Owner().SetLocalPosition(Vector3(0));
}

void TonesledVoxling::SetAnchors(Place firstSlot, Place boardCenterAnchor, Place gutterAnchor) {
  _firstSlot = firstSlot;
  _boardCenterAnchor = boardCenterAnchor;
  _gutterAnchor = gutterAnchor;
}

// In the queue

void TonesledVoxling::DropIn(int index, Duration delay) {
  _isDroppingIn = true;
  _waitPromiseService->Run(delay)->Then(this, &TonesledVoxling::Appear, index);
}

void TonesledVoxling::Appear(int index) {
  _isDroppingIn = false;
  Owner().SetActive(true);
  Shadow->SetIsEnabled(true);
  Owner().SetLocalPosition(Vector3(0));
  Animator->SetInt("IntroIndex", index);
  SetAnimatorTrigger("Intro");
  if (!_toSetAsPlayableVoxling) return;

  _waitPromiseService->Run(DropInTime)->Then(this, [this] {
    _inactivityService->RestartTimer();
    BecomePlayable();
  });
}

IPromise<> TonesledVoxling::ShiftToSlot(Vector3 position, Duration delay) {
  return _waitPromiseService->Run(delay)->Chain(this, [this, position] {
    SetAnimatorTrigger("SlideRight");
    Tweens::Move(Owner(), position, ShiftTime).With(Ease::InOutExpo);
    return _waitPromiseService->Run(ShiftTime);
  });
}

void TonesledVoxling::SetAsPlayableVoxling(Ref<ParticleEffect> trailParticle) {
  _toSetAsPlayableVoxling = true;
  if (!_isDroppingIn) BecomePlayable();
  _trailParticle = trailParticle;
  Attach(_trailParticle->Owner(), _skinnedMeshTransform);
}

void TonesledVoxling::BecomePlayable() {
  AllowInteractions = true;
  Owner().SetParent(_boardCenterAnchor);
}

IPromise<> TonesledVoxling::PlayPhoneme(Duration waitAfter) {
  _inactivityService->RestartTimer();
  PlayPhonemeAnimation(SoundId);
  return _audioManager->PlayWithDelays(Format(_audioKeys->VoxlingPhonemeX, SoundId), 0s, waitAfter);
}

void TonesledVoxling::ToggleFrontLayer(bool renderInFront) {
  Owner().SetLayerOfTree(Layer::Named(renderInFront ? "GeneralUserLayer2" : "GeneralUserLayer1").value());
  if (_trailParticle) _trailParticle->Owner().SetLayerOfTree(Layer::Named("Default").value());
}

// After a slide

// The trail leaves first: switched off with the creature, its sparks would vanish.
Ref<TonesledTile> TonesledVoxling::TurnIntoTile() {
  _trailParticle->Owner().SetParent(Owner().Parent());
  Owner().SetActive(false);
  AllowInteractions = false;
  Shadow->SetIsEnabled(false);
  return Tile;
}

void TonesledVoxling::TravelGutterToReturnShoot() {
  auto gutter = _gutterAnchor->Position();
  Tweens::Jump(Owner(), {RootPosition().x, gutter.y, gutter.z}, 0.01f, 0.25s).OnComplete([self = Ref(this), gutter] {
    self->_walkingPromise = self->WalkToTarget(gutter, /*shouldUseSafePhysicsSurface=*/false);
  });
}

void TonesledVoxling::ReturnSlideToStart(bool unlocks) {
  if (!_walkingPromise || _walkingPromise->State() != PromiseState::Pending) return PlayReturnSlide(unlocks);
  _walkingPromise->Then(this, &TonesledVoxling::PlayReturnSlide, unlocks);
}

void TonesledVoxling::PlayReturnSlide(bool unlocks) {
  _audioManager->Play(_audioKeys->SFX_VoxlingReturn);
  SetRootPosition(_firstSlot->Position());
  SetAnimatorTrigger("ReturnSlide");
  _returnRoutine = _routineService->Run(SettleAfterReturn(unlocks));
}

Routine TonesledVoxling::SettleAfterReturn(bool unlocks) {
  co_yield ReturnTime;
  if (unlocks) AllowInteractions = true;
  ToggleFrontLayer(false);
}

// Being guided

IPromise<> TonesledVoxling::ForceTap() {
  AllowInteractions = true;
  _forceTapPromise = Make<Promise<>>();
  auto wiggle = GameAnimationUtilities::Wiggle(this, *_routineService);
  return _forceTapPromise->Chain(this, [this, wiggle] {
    _inactivityService->CancelTimer();
    _helpingHand->Hide();
    wiggle->Resolve();
    return PlayPhoneme(0.35s);
  });
}

void TonesledVoxling::ForceCorrectAnswer(Token token) {
  _forcedToken = token;
  auto end = token->Owner().Position(), center = _boardCenterAnchor->Position();
  Vector3 midLane{end.x, center.y, (end.z + center.z) / 2};
  _helpingHand->TweenFromTo(_firstSlot->Position() + Vector3(0, 0.01f, 0), midLane, 1.5s, /*isLooping=*/true);
  _inactivityService->SetState(InactivityState::DragTheSoundToThisLane);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
