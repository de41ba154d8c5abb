#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

IPromise<> BlobtimeGameplayControllerBase::SetupInactivityService() {
  using Self = BlobtimeGameplayControllerBase;
  auto ready = GameplayController::SetupInactivityService();
  auto& prompts = *GameInactivityService;
  prompts.SetStateSequence(InactivityState::Knob, {this, &Self::TapTheKnobSequence});
  prompts.SetStateSequence(InactivityState::DoneButton, {this, &Self::SubmitButtonSequence});
  prompts.SetStateSequence(InactivityState::TapTheCheckMark, {this, &Self::TapTheCheckmarkSequence});
  prompts.SetStateSequence(InactivityState::WA0Idle, {this, &Self::WA0InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA0Immediate, {this, &Self::WA0Immediate});
  prompts.SetStateSequence(InactivityState::WA1Idle, {this, &Self::WA1InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA1Immediate, {this, &Self::WA1Immediate});
  prompts.SetStateSequence(InactivityState::WA2Idle, {this, &Self::WA2InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA2Immediate, {this, &Self::WA2Immediate});
  return ready;
}

IPromise<> BlobtimeGameplayControllerBase::ResetForLevel() {
  ScoreService = Container->Resolve<IScoreService>();
  ScoreService->ResetForLevel();
  World().BlobtimeGameplayControllerBase = this;
  World().ChainedVoxlings.clear();
  _voxlingsInTube.clear();
  Machine().DoneButtonActiveFunction = {this, &BlobtimeGameplayControllerBase::SubmitButtonSequenceExecutor};
  Machine().SetVoxlingDropTargetColliders();
  for (auto& voxling : World().GamePlayVoxlings()) voxling->SetVoxlingHidden(true);
  return GameplayController::ResetForLevel();
}

IPromise<> BlobtimeGameplayControllerBase::PlayLevelIntroSequence() {
  SetAmbientLighting(GameWorldData.AmbientLightColor);
  return Promise<>::Resolved();
}

IPromise<> BlobtimeGameplayControllerBase::ResetForRound() {
  DoneButtonLocked = true;
  ResetWALevel();
  return GameplayController::ResetForRound();
}

IPromise<> BlobtimeGameplayControllerBase::PlayRoundIntroSequence() {
  Run(Round().CurrentRoundIndex() == 0 ? StartLevelIntro() : RoundIntroSequence());
  return Promise<>::Resolved();
}

Routine BlobtimeGameplayControllerBase::CommonIntro() {
  Machine().SetBool(Sun_Out_Flag, true);
  co_yield Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro();
}

Routine BlobtimeGameplayControllerBase::StartBonusSequence() {
  co_yield 0.5s;
  DoneButtonLocked = false;
  Expect(InactivityState::TapTheCheckMark);
}

void BlobtimeGameplayControllerBase::UpdateVoxlingAnimatorLinkPositions() {
  auto& chain = World().ChainedVoxlings;
  int length = static_cast<int>(chain.size());
  if (length < 2) return;
  for (int i = 0; i < length; ++i) {
    if (i > 0 && i < length - 1) chain[i]->SetBool(BothArmsFlag, true);
    chain[i]->SetInt(VoxlingCountInt, length);
    chain[i]->PlayLinkAnimation(true);
  }
}

void BlobtimeGameplayControllerBase::OnDestroyed() {
  if (GameAudioService) GameAudioService->StopAll();
  GameplayController::OnDestroyed();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
