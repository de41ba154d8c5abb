/*
 * Drives a level from its setup steps to its end, while derived classes supply what each round
 * says and how an answer is judged. The last setup step, TryStartNextRound, starts the first
 * round, and from there callbacks carry the play: the opening ceremony calls BeginRound, the
 * touches call Launch and Judge, and a level's praise sequence ends with GoOn. GoOn leads to the
 * next round or to the closing ceremony, which ends in GameEnd. The wrong-answer level of _score
 * is shared by all this and selects the help, the idle prompt and the kind of answer reported.
 */
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Base = BlobtimeGameplayControllerBase;

constexpr float HandScale = 0.5f;

static Words TagsOfTheGame() {
  using namespace Tags;
  // These include the tags that RunHelp, Wiggle and Ceremonies::Close run their routines under. A
  // routine started under a new tag needs an entry here to be covered by TagsToKill.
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

Base::BlobtimeGameplayControllerBase() : LevelController({.TagsToKill = TagsOfTheGame()}) {}

void Base::Describe(Description<Base>& d) {
  d.Bases<LevelController>().Mark(Injects<&Base::_stage, &Base::_voxlings, &Base::_touches, &Base::_score,
                                          &Base::_reporter, &Base::_ceremonies, &Base::_idle>());
}

// Setting up

auto Base::SetupSteps() -> Steps {
  // The order matters. ResetForLevel reaches into the board and the creatures, so the world must
  // be built by then, and TryStartNextRound comes last because it begins play, which needs the
  // sounds, the hand and the idle prompts in place.
  return {{this, &Base::SavePreviousLightingSettings},
          {this, &Base::ApplyBaseLightSettings},
          {this, &Base::SetupWorldData},
          {this, &Base::ResetPlayerData},
          {this, &Base::SetupWorldController},
          {this, &Base::SetupSounds},
          {this, [this] { Log::Info("SetupPhonemeBlendValues Called {0}", Settings->PhonemeBlendValuesDataName); }},
          {this, &Base::SetupPhonemeBlendValues},
          {this, &Base::SetupOnsetDelay},
          {this, [this] { _helpingHandService->SetScaleOffset(Vector3(HandScale)); }},
          {this, &Base::SetupBackButton},
          {this, &Base::SetupInactivityService},
          {this, &Base::ResetForLevel},
          {this, &Base::PlayLevelIntroSequence},
          {this, &Base::HideLoadingScreen},
          {this, &Base::TryStartNextRound}};
}

IPromise<> Base::SetupWorld() {
  // World and storyteller share one settings object, assigned before the world is built.
  World().Settings = _stage->Settings = Settings;
  auto built = World().Setup(Owner(), _gameWorldData, Entity()->Scene(), _contentSet, Settings->ColorsBlacklist);
  // SetupParts waits for the built world because it hooks into the machine and the home button.
  return built->Then(this, &Base::SetupParts);
}

void Base::SetupParts() {
  _touches->Setup({this, &Base::Launch}, {this, &Base::Judge});
  // From here on the machine decides when the done-button prompt applies; the flag it passes is
  // true when the answer is no longer complete.
  Machine().DoneButtonActiveFunction = {this, &Base::SubmitButtonSequenceExecutor};
  World().HomeButtonClicked.Add({this, &Base::OnHomeButtonClicked});
}

IPromise<> Base::SetupOnsetDelay() {
  Log::Info("SetupOnsetDelay Called {0}", Settings->OnsetDelayDataName);
  auto store = [this](const OnsetDelayDataPayload& delays) { return _gameDataService->SetOnsetDelay(delays); };
  return LoadJson<OnsetDelayDataPayload>(Settings->OnsetDelayDataName)->Chain(this, store);
}

IPromise<> Base::SetupInactivityService() {
  using State = InactivityState;
  // Each InactivityState except None gets its prompt here, so a new state needs a line too. The
  // immediate states have overrides of their own, which by default give the same prompt as their
  // idle partners.
  auto& idle = *_idle;
  idle.Setup();
  idle.SetStateSequence(State::Knob, {this, [this] { return _stage->Prompt({Lines().Taphere}); }});
  idle.SetStateSequence(State::TapTheCheckMark, {this, [this] { return _stage->Prompt({Lines().Tapthecheckmark}); }});
  idle.SetStateSequence(State::DoneButton, {this, &Base::SubmitButtonSequence});
  idle.SetStateSequence(State::WA0Idle, {this, &Base::WA0InactivitySequence});
  idle.SetStateSequence(State::WA0Immediate, {this, &Base::WA0Immediate});
  idle.SetStateSequence(State::WA1Idle, {this, &Base::WA1InactivitySequence});
  idle.SetStateSequence(State::WA1Immediate, {this, &Base::WA1Immediate});
  idle.SetStateSequence(State::WA2Idle, {this, &Base::WA2InactivitySequence});
  idle.SetStateSequence(State::WA2Immediate, {this, &Base::WA2Immediate});
  return Promise<>::Resolved();
}

IPromise<> Base::ResetForLevel() {
  _score->ResetForLevel();
  Board().SetVoxlingDropTargetColliders();
  for (auto& voxling : World().GamePlayVoxlings()) voxling->SetVoxlingHidden(true);
  return LevelController::ResetForLevel();
}

IPromise<> Base::PlayLevelIntroSequence() {
  SetAmbientLighting(_gameWorldData.AmbientLightColor);
  return Promise<>::Resolved();
}

// The course of a round

IPromise<> Base::TryStartNextRound() {
  // The returned promise covers the start of a round, but not the outro: with no round left it is
  // already resolved while the closing ceremony still runs.
  if (_playerDataService->TryProceedToNextRound()) return StartRound();
  StartOutro();
  return Promise<>::Resolved();
}

IPromise<> Base::ResetForRound() {
  _playerDataService->ResetForRound();
  _score->ResetForRound();
  return Promise<>::Resolved();
}

IPromise<> Base::PlayRoundIntroSequence() {
  // Round 0 waits for the robot to ring the sun, and BeginRound is then called back; later rounds
  // begin at once. Either way the promise resolves immediately, so nothing chained to it may
  // assume that the intro is over.
  if (Round().CurrentRoundIndex() == 0) {
    World().PourSlime();
    _ceremonies->Open({this, &Base::BeginRound});
  } else {
    BeginRound();
  }
  return Promise<>::Resolved();
}

void Base::BeginRound() {
  // The flag is lowered for the new round and raised again in LaunchSequence, once the launch is
  // done.
  Machine().Moves().SetBool(Sun_Out_Flag, false);
  World().SetMainCameraZoomedIn(false);
  // The bonus sequence is not waited for. It runs beside the round intro, so whichever of them
  // calls Expect last determines the prompt.
  if (Round().IsBonusRound()) _stage->Run(StartBonusSequence());
  _stage->Run(RoundIntroSequence());
}

Routine Base::StartBonusSequence() {
  co_yield 0.5s;
  Expect(InactivityState::TapTheCheckMark);
}

void Base::OfferKnob() {
  _touches->OfferKnob();
  // Later rounds do not start the music again; Ceremonies::End stops it.
  if (Round().CurrentRoundIndex() == 0) _stage->PlaySound(Sfx().Bgmusic);
}

Routine Base::LaunchSequence() {
  // Nothing below happens before the launch has finished. A level with tutorial rounds must
  // override StartTutorial, since the default ends without offering the child anything.
  co_yield Machine().Launch();
  _voxlings->ResetLookAt();
  Machine().Moves().SetBool(Sun_Out_Flag, true);
  _stage->Run(Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro());
}

void Base::ReportRoundStart(int index, BlobtimeReporter::Fields fields) {
  BlobtimeReporter::Fields all{{"target_value", CorrectAnswer()},
                               {"possible_choices", Board().GetShelfConfiguration()}};
  // The level's own fields follow the two common ones. They are appended and not merged, so a
  // repeated key would appear twice.
  all.insert(all.end(), fields.begin(), fields.end());
  _reporter->StartRound(UnitName(), index, all);
}

// The machine tells when the answer has become complete, or is no longer.
void Base::SubmitButtonSequenceExecutor(bool kill) {
  // A complete answer asks for the done button. When it is broken up again, the prompt returns to
  // the one for the wrong answers so far.
  if (!kill) return Expect(InactivityState::DoneButton);
  if (_score->WALevel() == 0) Expect(InactivityState::WA0Idle);
  if (_score->WALevel() == 1) Expect(InactivityState::WA1Idle);
}

// The boss's second try still counts as the child's own.
void Base::Judge() {
  using Kind = BlobtimeReporter::SubmitType;
  // Judging and reporting come before either sequence is run, because CommonWASequence adds a
  // wrong attempt and would change the level that the report is based on.
  bool isRight = IsAnswerRight();
  auto kind = _score->IsPerfectAnswer() ? Kind::Normal : Kind::Hint;
  // In a boss game at level 1, a right answer is reported as Partial and a wrong one as Normal;
  // the kind chosen above holds in all other cases.
  if (Round().IsBossGame() && _score->WALevel() == 1) kind = isRight ? Kind::Partial : Kind::Normal;
  _reporter->Submit(isRight, kind, Board().CurrentAnswer(), CorrectAnswer());
  _stage->Run(isRight ? CorrectAnswerSequence() : CommonWASequence());
}

Routine Base::CommonWASequence() {
  // The attempt is counted before help is chosen. After the first wrong answer the level is 1, so
  // RunHelp picks WA1Sequence.
  _score->AddWrongAttempt();
  _score->AddAnswered({Board().CurrentAnswer()});
  co_yield 1s;
  co_yield RunHelp();
}

RoutineHandle Base::RunHelp() {
  // Every level other than 1 gets WA2Sequence, so call this only after the wrong attempt has been
  // added.
  if (_score->WALevel() == 1) return _stage->Run(WA1Sequence(), Tags::WA1Sequence);
  return _stage->Run(WA2Sequence(), Tags::WA2Sequence);
}

void Base::GoOn() {
  // The meter is asked first, because TryStartNextRound would already move the player data on to
  // another round.
  if (Machine().Meter().SunRaysAtMax()) return StartOutro();
  TryStartNextRound();
}

// What the creatures do together

void Base::Separate(const Creatures& left, const Creature& right) {
  TriggerAll(left, WATrigger);
  right->SetTrigger(WATrigger);
  // The signs send the two sides in opposite directions, -1 for the left group and +1 for the
  // single creature on the right.
  for (auto& voxling : left) voxling->StepAside(-1);
  right->StepAside(+1);
  _stage->PlaySound(Sfx().Voxlingchorusemotegasp);
}

void Base::Wiggle(Slots slots, Duration delay) {
  // The inactivity service kills this tag whenever it restarts, which ends a wiggle still under
  // way.
  _stage->Run(Machine().MakeVoxlingsAttract(std::move(slots), delay), Tags::AttractWiggle);
}

// The end

void Base::StartOutro() { _ceremonies->Close({this, &Base::OnOutroOver}); }

void Base::GameEnd(GameEndType endType) {
  int score = _score->LevelScore();
  Finish(endType, Make<AdaptiveScoringDataPayload<BlobtimeEndActivityDataPayload>>(_score->EndActivityData()),
         {.Score = score, .FinalScore = score});
}

void Base::Dispose() {
  // A level can be disposed of before its setup has finished, so the world and the settings are
  // each checked before use.
  if (_isWorldBuilt && _worldController) World().ForgetListeners();
  if (Settings) _gameRoutineService->KillAll(Settings->CoreGameRoutineTag);
  LevelController::Dispose();
}

void Base::OnDestroyed() {
  if (_gameAudioService) _gameAudioService->StopAll();
  LevelController::OnDestroyed();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
