#include "games/boombox/machine/BoomboxController.h"

#include "games/boombox/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

constexpr Vector3 IntroLift{0, 0.004f, 0};

void BoomboxController::Describe(Description<BoomboxController>& d) {
  using Self = BoomboxController;
  d.Bases<Controller>().Mark(
      Injects<&Self::_clickableFactory, &Self::_draggableFactory, &Self::_shadowFactory, &Self::_playerDataService,
              &Self::_sounds, &Self::_gameAudioService, &Self::_gameRoutineService>());
}

void BoomboxController::OnReady() {
  using Self = BoomboxController;
  auto& view = *View();
  Relay(view.SubmitButtonGo, &Self::ButtonClicked);
  Relay(view.LeverSceneObject, &Self::LeverClicked);
  Relay(view.ShelfCollider, &Self::ShelfClicked);
  Relay(view.CubbyCollider, &Self::CubbyClicked);
  Relay(view.ElkoninSlotColliders.at(0), &Self::Slot1Clicked);
  Relay(view.ElkoninSlotColliders.at(1), &Self::Slot2Clicked);
  Relay(view.ElkoninSlotColliders.at(2), &Self::Slot3Clicked);
  _draggableFactory->CreateDefault(view.LeverSceneObject)->Dragged.Add({this, &Self::OnLeverDragged});

  view.Shadow = _shadowFactory->Create(view.ShadowOwnerTransform, Make<ShadowModel>(view.Data().ShadowViewData), true);
  view.Shadow->SetIsEnabled(true);
  SetButtonEnabled(false);
}

void BoomboxController::Relay(Place part, ClickableEvent BoomboxController::* event) {
  _clickableFactory->CreateDefault(part)->ButtonClicked.Add([self = Ref(this), event](auto, auto args) {
    if (self) (*self.*event).Raise(self, args);
  });
}

void BoomboxController::Pause() {
  for (auto& animator : _myTransform->GetAllBelow<Animator>()) {
    if (!animator->IsEnabled()) continue;
    animator->SetEnabled(false);
    _animatorsToResume.push_back(animator);
  }
}

void BoomboxController::Resume() {
  for (auto& animator : std::exchange(_animatorsToResume, {}))
    if (animator) animator->SetEnabled(true);
}

// The child's answer

void BoomboxController::ReleaseSlot(const Creature& voxling) {
  Slots.Leave(voxling);
  RefreshDoneButton();
}

int BoomboxController::FindClosestSlot(const Creature& voxling) {
  int slot = Slots.FreeNear(voxling);
  if (slot != NoSlot) Seat(voxling, slot, Seating::Settle);
  return slot;
}

int BoomboxController::ReturnToBox(const Creature& voxling, int slot) {
  if (!IsAnswerSlot(slot) || Slots.At(slot)) return NoSlot;
  Seat(voxling, slot, Seating::Settle);
  return slot;
}

auto BoomboxController::GetEmptyShelfSlotTransform(const Creature& voxling) -> Place {
  int slot = Slots.FreeOnShelf();
  if (slot == NoSlot) return nullptr;
  Seat(voxling, slot, Seating::DoNotMove);
  return Slots.Seat(slot);
}

void BoomboxController::Seat(const Creature& voxling, int slot, Seating seating) {
  Slots.Take(voxling, slot, seating);
  if (!_playerDataService->IsTutorialRound()) RefreshDoneButton();
}

void BoomboxController::RefreshDoneButton() {
  auto& data = WorldController->Data();
  bool isComplete = std::ssize(Slots.InBoxes()) == data.VoxlingsNeededInBoxForCorrectAnswer &&
                    std::ssize(Slots.OnShelf()) == data.VoxlingsNeededOnShelfForCorrectAnswer;
  if (isComplete == DoneButtonEnabled()) return;
  SetButtonEnabled(isComplete);
  if (DoneButtonActiveFunction) DoneButtonActiveFunction(/*kill=*/!isComplete);
}

void BoomboxController::SetButtonEnabled(bool toEnable) {
  View()->SetButtonEnabled(toEnable);
  View()->PlayButtonAttractVfx(toEnable);
}

// The show

void BoomboxController::PlayVoxlingPhoneme(int slot, bool elongated) {
  auto voxling = Slots.At(slot);
  if (!voxling) return;
  bool isHeld = elongated && std::ranges::count(WorldController->Data().ElongatedPhonemes, voxling->Phoneme) > 0;
  Sound(*voxling, isHeld ? voxling->ElongatedSoundId : voxling->SoundId);
}

void BoomboxController::PlayVoxlingPhoneme(const Creature& voxling) {
  if (voxling && voxling->Transform()) Sound(*voxling, voxling->SoundId);
}

void BoomboxController::Sound(VoxlingController& voxling, const std::string& key) {
  _sounds->PlaySound(key);
  voxling.PlayExpression(VoxlingExpression::PhonemeJump);
}

Duration BoomboxController::Playspeakers(bool on, bool isCorrect) {
  auto& settings = *WorldController->Settings;
  _gameAudioService->Stop(_currentKey, /*warnIfNotPlaying=*/false);
  _currentKey = isCorrect ? settings.SfxKeys.BoomboxMusic : settings.CardSfxKeys.Wrong;
  View()->PlaySpeakers(on);
  return on ? _sounds->PlayImmediately(_currentKey).Length : Duration();
}

void BoomboxController::PullLever() {
  _sounds->PlaySound(WorldController->Settings->SfxKeys.Lever);
  View()->PullLever();
}

void BoomboxController::OpenHatch(bool toOpen) {
  View()->OpenHatch(toOpen);
  if (!toOpen) return;
  _sounds->PlaySound(WorldController->Settings->SfxKeys.DoorOpen);
  _gameRoutineService->Run(MoveCubbyVoxlingForward());
}

Routine BoomboxController::MoveCubbyVoxlingForward() {
  co_yield 0.5s;
  if (auto spare = Slots.At(CubbySlot)) {
    spare->AttachTo(View()->OutOfHatchDummyTransform, Keep::LocalPose);
    spare->OutOfHatch();
  }
}

// The dome

void BoomboxController::SetupDomeVoxlings() {
  int rounds = _playerDataService->RoundsWithoutBonus();
  _dome.Fill(WorldController->GetDomeVoxlingsArray(), rounds, _myTransform, View()->Data().VoxlingAttachPath);
  View()->InitVoxlingIdle(rounds);
}

void BoomboxController::SetDomeVoxlingsToSleep() {
  for (auto& voxling : _dome.Voxlings()) SetVoxlingSleep(voxling, true);
  View()->DisableDomeLights();
}

void BoomboxController::SetDomeVoxlingsToIdle() {
  for (auto& voxling : _dome.Voxlings()) SetVoxlingSleep(voxling, false);
}

void BoomboxController::SetVoxlingSleep(const Creature& voxling, bool toSleep) {
  if (voxling && voxling->Transform()) voxling->SetAnimatorBool(View()->Data().SleepFlag, toSleep);
}

// The intro

void BoomboxController::SetupIntroVoxlings() {
  _introVoxlings = WorldController->GetIntroVoxlingsArray();
  for (auto& voxling : _introVoxlings) {
    voxling->Transform()->SetLocalRotation(NoRotation);
    voxling->SetAsIntroVoxling();
  }
}

void BoomboxController::StartIntroVoxlings() {
  for (int place = 0; auto& voxling : _introVoxlings) {
    voxling->SetRootPosition(WorldController->BoomboxRestLocation->Position() + IntroLift);
    voxling->SetActive(true);
    voxling->SetTempFloat(place++);
    voxling->SetAnimatorTrigger(View()->Data().IntroTrigger);
  }
}

Routine BoomboxController::DisableIntroVoxlings() {
  co_yield 5s;
  for (; !_introVoxlings.empty(); _introVoxlings.pop_back()) _introVoxlings.back()->Destroy();
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
