#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

constexpr float HandScale = 0.5f;

static Words TagsOfTheGame() {
  using namespace Tags;
  return {Storyteller::DelayedSoundTag,
          WA1Sequence,
          WA2Sequence,
          "HelpingHandFollow",
          TutorialHand,
          Outro,
          Jump,
          LightAttract,
          DelayedFlipperAttract,
          AutoPlay,
          DelayedVoxlingAttract,
          TutorialPrompt,
          DunkSplash,
          SlimeGush,
          SlimeSplash,
          SlimeDetach,
          SlimeEffects,
          LightAttractFlash,
          GroupLookAt,
          Onset,
          AttractWiggle,
          OutroFailedLightShow,
          StackSfx,
          LookAtKill};
}

BlobtimeGameplayControllerBase::BlobtimeGameplayControllerBase() : LevelController({.TagsToKill = TagsOfTheGame()}) {}

void BlobtimeGameplayControllerBase::Describe(Description<BlobtimeGameplayControllerBase>& d) {
  using Self = BlobtimeGameplayControllerBase;
  d.Bases<LevelController>().Mark(
      Injects<&Self::_stage, &Self::_reporter, &Self::_score, &Self::_voxlings, &Self::_gameInactivityService>());
}

// Setting up

auto BlobtimeGameplayControllerBase::SetupSteps() -> Steps {
  using Self = BlobtimeGameplayControllerBase;
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetupWorldData},
          {this, &Self::ResetPlayerData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, [this] { Log::Info("SetupPhonemeBlendValues Called {0}", Settings->PhonemeBlendValuesDataName); }},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupOnsetDelay},
          {this, &Self::SetupHelpingHand},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupInactivityService},
          {this, &Self::ResetForLevel},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::HideLoadingScreen},
          {this, &Self::TryStartNextRound}};
}

IPromise<> BlobtimeGameplayControllerBase::SetupWorld() {
  World().Settings = _stage->Settings = Settings;
  auto built = World().Setup(Owner(), _gameWorldData, Entity()->Scene(), _contentSet, Settings->ColorsBlacklist);
  return built->Then(this, &BlobtimeGameplayControllerBase::ListenToWorld, true);
}

void BlobtimeGameplayControllerBase::ListenToWorld(bool toListen) {
  using Self = BlobtimeGameplayControllerBase;
  auto hook = [&](auto& event, auto handler) { toListen ? event.Add({this, handler}) : event.Remove({this, handler}); };
  hook(World().HomeButtonClicked, &Self::OnHomeButtonClicked);
  hook(World().DoneButtonClicked, &Self::OnDoneButtonClicked);
  hook(World().LeverClicked, &Self::OnLeverClicked);
  hook(World().LeverDragged, &Self::OnLeverDragged);
  hook(World().VoxlingDragged, &Self::OnVoxlingDragged);
}

IPromise<> BlobtimeGameplayControllerBase::SetupOnsetDelay() {
  Log::Info("SetupOnsetDelay Called {0}", Settings->OnsetDelayDataName);
  auto store = [this](const OnsetDelayDataPayload& delays) { return _gameDataService->SetOnsetDelay(delays); };
  return LoadJson<OnsetDelayDataPayload>(Settings->OnsetDelayDataName)->Chain(this, store);
}

void BlobtimeGameplayControllerBase::SetupHelpingHand() {
  _helpingHandService->SetScaleOffset(Vector3(HandScale));
  World().HelpingHand = *_helpingHandService;
}

IPromise<> BlobtimeGameplayControllerBase::SetupInactivityService() {
  using Self = BlobtimeGameplayControllerBase;
  auto& prompts = *_gameInactivityService;
  prompts.Setup();
  prompts.WorldController = World();
  prompts.SetStateSequence(InactivityState::Knob, {this, &Self::TapTheKnobSequence});
  prompts.SetStateSequence(InactivityState::DoneButton, {this, &Self::SubmitButtonSequence});
  prompts.SetStateSequence(InactivityState::TapTheCheckMark, {this, &Self::TapTheCheckmarkSequence});
  prompts.SetStateSequence(InactivityState::WA0Idle, {this, &Self::WA0InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA0Immediate, {this, &Self::WA0Immediate});
  prompts.SetStateSequence(InactivityState::WA1Idle, {this, &Self::WA1InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA1Immediate, {this, &Self::WA1Immediate});
  prompts.SetStateSequence(InactivityState::WA2Idle, {this, &Self::WA2InactivitySequence});
  prompts.SetStateSequence(InactivityState::WA2Immediate, {this, &Self::WA2Immediate});
  return Promise<>::Resolved();
}

IPromise<> BlobtimeGameplayControllerBase::ResetForLevel() {
  _score->ResetForLevel();
  Machine().DoneButtonActiveFunction = {this, &BlobtimeGameplayControllerBase::SubmitButtonSequenceExecutor};
  Board().SetVoxlingDropTargetColliders();
  for (auto& voxling : World().GamePlayVoxlings()) voxling->SetVoxlingHidden(true);
  return LevelController::ResetForLevel();
}

IPromise<> BlobtimeGameplayControllerBase::PlayLevelIntroSequence() {
  SetAmbientLighting(_gameWorldData.AmbientLightColor);
  return Promise<>::Resolved();
}

// Rounds

IPromise<> BlobtimeGameplayControllerBase::TryStartNextRound() {
  if (_playerDataService->TryProceedToNextRound()) return StartRound();
  StartOutro();
  return Promise<>::Resolved();
}

IPromise<> BlobtimeGameplayControllerBase::ResetForRound() {
  DoneButtonLocked = true;
  _playerDataService->ResetForRound();
  _score->ResetForRound();
  return Promise<>::Resolved();
}

IPromise<> BlobtimeGameplayControllerBase::PlayRoundIntroSequence() {
  _stage->Run(Round().CurrentRoundIndex() == 0 ? StartLevelIntro() : RoundIntroSequence());
  return Promise<>::Resolved();
}

void BlobtimeGameplayControllerBase::OfferKnob() {
  Expect(InactivityState::Knob);
  Machine().Move(TubeLightsPlayTrigger);
  _stage->HoverHelpingHand(Machine().View()->LeverTransform->Position());
  LeverLocked = false;
  Machine().Move(Spring_Pull);
  if (Round().CurrentRoundIndex() == 0) _stage->PlaySound(Sfx().Bgmusic);
}

Routine BlobtimeGameplayControllerBase::StartBonusSequence() {
  co_yield 0.5s;
  DoneButtonLocked = false;
  Expect(InactivityState::TapTheCheckMark);
}

void BlobtimeGameplayControllerBase::ReportRoundStart(int index, BlobtimeReporter::Fields fields) {
  BlobtimeReporter::Fields all{{"target_value", CorrectAnswer()},
                               {"possible_choices", Board().GetShelfConfiguration()}};
  all.insert(all.end(), fields.begin(), fields.end());
  _reporter->StartRound(UnitName(), index, all);
}

void BlobtimeGameplayControllerBase::GoOn() {
  if (Machine().Meter().SunRaysAtMax()) return StartOutro();
  TryStartNextRound();
}

void BlobtimeGameplayControllerBase::StartOutro() {
  _gameRoutineService->Run(LevelOutroSequence(Machine().Meter().SunRaysAtMax()), Tags::Outro);
}

// The end

void BlobtimeGameplayControllerBase::GameEnd(GameEndType endType) {
  int score = _score->LevelScore();
  Finish(endType, Make<AdaptiveScoringDataPayload<BlobtimeEndActivityDataPayload>>(_score->EndActivityData()),
         {.Score = score, .FinalScore = score});
}

void BlobtimeGameplayControllerBase::Dispose() {
  if (_isWorldBuilt && _worldController) {
    Machine().Dispose();
    ListenToWorld(false);
  }
  if (Settings) _gameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  LevelController::Dispose();
}

void BlobtimeGameplayControllerBase::OnDestroyed() {
  if (_gameAudioService) _gameAudioService->StopAll();
  LevelController::OnDestroyed();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
