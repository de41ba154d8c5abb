#include "games/slime-machine/machine/PinballMachineController.h"

#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"
#include "games/slime-machine/machine/MaterialChangers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

void PinballMachineController::Describe(Description<PinballMachineController>& d) {
  using Self = PinballMachineController;
  d.Bases<Controller>().Mark(Injects<&Self::_clickableFactory, &Self::_draggableFactory, &Self::_animatedTextureFactory,
                                     &Self::_playerDataService, &Self::_gameRoutineService, &Self::_reporter>());
}

BlobtimeGameplayControllerBase& PinballMachineController::Level() const {
  return *WorldController->BlobtimeGameplayControllerBase;
}

// Setting up

void PinballMachineController::OnReady() {
  View()->SetupFlippers();
  SetupControls();
  SetupSlots();
  SetupRobot();
}

void PinballMachineController::SetupControls() {
  using Self = PinballMachineController;
  _clickableFactory->CreateDefault(DoneButtonTransform())->ButtonClicked.Add({this, &Self::OnDoneButtonClicked});
  _clickableFactory->CreateDefault(LeverTransform())->ButtonClicked.Add({this, &Self::OnLeverClicked});
  _draggableFactory->CreateDefault(LeverTransform())->Dragged.Add({this, &Self::OnLeverDragged});

  auto reportTaps = [&](const std::string& path, std::string areaName) {
    auto area = _areas.emplace_back(_clickableFactory->CreateDefault(View()->Part(path)));
    area->ButtonClicked.Add([self = Ref(this), areaName](Ref<Object>, Click args) {
      if (self) self->_reporter->Tap(args->PointerData->Position, areaName, /*isInteractable=*/false);
    });
  };
  auto& data = View()->Data();
  reportTaps(data.Slimeareatransform, "slime_area");
  reportTaps(data.Homeareatransform, "home_area");
  reportTaps(data.Chimearea0level1transform, "chime_area_0");
  reportTaps(data.Chimearea0level2transform, "chime_area_0");
  reportTaps(data.Chimearea1transform, "chime_area_1");
}

void PinballMachineController::SetupSlots() {
  auto add = [&](const Place& locator) {
    auto slot = locator->GetBelow<VoxlingDropTarget>(Inactive::Included);
    slot->Init();
    slot->PinballMachine = this;
    slot->SetDropTargetNumber(static_cast<int>(_allDropTargets.size()));
    _allDropTargets.push_back(slot);
  };
  for (int number : {1, 2, 3}) add(GetVoxlingShelfLocator(number));
  for (int number : {1, 2, 3, 4}) add(View()->GetInitialVoxlingTriggerLocator(number));
  add(GetVoxlingDunkShelfLocator());
  for (int number : {3, 4, 1, 2}) add(View()->GetBossVoxlingTriggerLocator(number));
}

void PinballMachineController::SetupRobot() {
  auto& data = View()->Data();
  _robotPuddles = View()->Part(data.Robotpuddlespath);
  _robotShadow = View()->Part(data.Robotshadowpath);
  _robotSlimeSplash = View()->Part(data.Robotslimesplashpath);
  _animatedTextureFactory->Create(RobotRoot(), data.RobotAnimatedTextureSetupData)->Run();
  for (auto& path : {data.Outropuddleanimator1, data.Outropuddleanimator2, data.Outropuddleanimator3})
    OutroPuddleAnimators.push_back(View()->Part(path)->Get<Animator>());
  for (auto& path : {data.Outroeffect1, data.Outroeffect2, data.Outroeffect3, data.Outroeffect4, data.Outroeffect5,
                     data.Outroeffect6})
    OutroEffects.push_back(View()->Part(path));
}

void PinballMachineController::SetOutroVoxlings(const Creatures& voxlings) {
  for (auto& voxling : voxlings) {
    voxling->StandOn(View()->OutroVoxlingRoot);
    voxling->Transform()->SetLocalScale(Vector3(1));
  }
  View()->OutroVoxlings = voxlings;
}

void PinballMachineController::SetupSunAndLights(const PinballMachineView::Picture& slimeTexture, Color effectsColor,
                                                 const PinballMachineView::Picture& slimeBitsTexture) {
  View()->SetupSunAndLights(slimeTexture, effectsColor, slimeBitsTexture);
  if (!_playerDataService->IsAlliterationRound()) return;
  std::vector<Ref<Renderer>> renderers;
  for (auto& path : View()->Data().Materialswapobjects) renderers.push_back(View()->Part(path)->Get<Renderer>());
  MyTransform()->Get<MainMaterialChanger>()->MakeTexturesDark(renderers);
}

// Pausing and ending

void PinballMachineController::Pause() {
  for (auto& animator : MyTransform()->GetAllBelow<Animator>()) {
    if (!animator->IsEnabled()) continue;
    animator->SetEnabled(false);
    _animatorsToResume.push_back(animator);
  }
}

void PinballMachineController::Resume() {
  for (auto& animator : std::exchange(_animatorsToResume, {}))
    if (animator) animator->SetEnabled(true);
}

void PinballMachineController::Dispose() {
  for (auto& area : std::exchange(_areas, {})) area->ButtonClicked.Clear();
}

// Tags

bool PinballMachineController::IsCurrentTag(Name tag, const std::string& layerName) const {
  auto& moves = View()->Moves;
  return moves.IsCurrentTag(tag, moves.Animator()->LayerNamed(layerName));
}

bool PinballMachineController::IsCurrentTag(SlimeAnimationNames tag, const std::string& layerName) const {
  auto& slime = View()->Slime;
  return slime.IsCurrentTag(tag, slime.Animator()->LayerNamed(layerName));
}

std::function<bool()> PinballMachineController::Until(Name tag, Name layer) const {
  return [self = Ref(this), tag, layer] { return self->IsCurrentTag(tag, self->GetPinballMachineAnimString(layer)); };
}

std::function<bool()> PinballMachineController::Until(SlimeAnimationNames tag) const {
  auto layerName = GetSlimeAnimString(SlimeAnimationNames::SlimeLayerName);
  return [self = Ref(this), tag, layerName] { return self->IsCurrentTag(tag, layerName); };
}

// Recitals

Duration PinballMachineController::SayInRecital(const Creature& voxling, bool onset) {
  auto length = voxling->PlayWord(onset);
  return onset ? length + 1s : WordTime;
}

Routine PinballMachineController::Recite(Slots slots, bool onset) {
  for (auto& slot : slots)
    if (slot->HasVoxling()) co_yield SayInRecital(slot->GetVoxlingInUse(), onset);
}

Routine PinballMachineController::ChainedVoxlingsReciteWords(bool onset) {
  auto chain = WorldController->ChainedVoxlings;
  for (auto& voxling : chain) co_yield SayInRecital(voxling, onset);
}

void PinballMachineController::TryVoxlingRecital(Slot placedOn) {
  _gameRoutineService->KillAll(Tags::AutoPlay);
  if (IsDropTargetAMainFlipperTarget(placedOn)) _gameRoutineService->Run(AutoPlay(placedOn), Tags::AutoPlay);
}

Routine PinballMachineController::AutoPlay(Slot placedOn) {
  auto& player = *_playerDataService;
  int wrongAnswers = Level().GetWALevel();
  Slots speakers;
  if (player.IsLevelOneGame() && wrongAnswers == 0 && !player.IsTutorialRound()) speakers = Triggers();
  if (player.IsLevelTwoGame() && wrongAnswers <= 1 && !IsThereATriggerSlotAvailable(nullptr)) speakers = Triggers(1, 2);
  if (player.IsBossGame() && wrongAnswers <= 1)
    speakers = placedOn == GetDropTargetByTriggerNumber(2) ? Triggers(1, 2) : Triggers(3, 4);
  if (speakers.empty()) co_return;

  co_yield 0.5s;
  co_yield Recite(speakers, /*onset=*/false);
}

IPromise<> PinballMachineController::TapVoxlingOnDropTarget(const Slot& dropTarget, bool onset) {
  if (auto voxling = dropTarget->GetVoxlingInUse()) voxling->PlayWord(onset);
  return Promise<>::Resolved();
}

Routine PinballMachineController::MakeVoxlingsAttract(Slots slots, Duration delay) {
  co_yield delay;
  for (auto& slot : slots)
    if (auto voxling = slot->GetVoxlingInUse()) voxling->PlayExpression(VoxlingExpression::Attraction);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
