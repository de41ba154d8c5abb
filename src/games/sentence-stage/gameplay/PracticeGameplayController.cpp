/*
 * Prepares a level and then leads the child through its rounds. After the setup steps, control
 * passes between taps and short routines: the curtains bring the tiles, the ear reads the
 * sentence, the check mark has the answer judged, and the result leads to another try, the next
 * round or the finale. The count of wrong answers ties these together, as it picks the voice, the
 * kind of help and whether a round scores, and it returns to 0 for each new round. Which controls
 * are on decides which taps have an effect.
 */
#include "games/sentence-stage/gameplay/PracticeGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr Vector3 HandScale{0.1f};
// Compared with an index that starts at 0, so the hand points at the ear in rounds 0 and 1 and no
// longer in round 2.
constexpr int RoundsWithHandOnEar = 2;

void BasicGameplaySettings::Describe(Description<BasicGameplaySettings>& d) {
  d.Bases<LevelSettings>()
      .Field("BossLevel", &BasicGameplaySettings::BossLevel)
      .Field("Module", &BasicGameplaySettings::Module);
}

PracticeGameplayController::PracticeGameplayController()
    : LevelController({.Banks = LevelOptions::BankSource::Bundles,
                       .AmbientIntensity = 1,
                       .AmbientColor = "695E5B",
                       .AppEvents = AppEvents::TimedToActivityService,
                       .TagsToKill = {"PhrasefestCoreCoroutine", "HelpingHandFollow"}}) {}

void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<LevelController>().Mark(
      Injects<&Self::_stage, &Self::_tiles, &Self::_prompter, &Self::_controls, &Self::_guide, &Self::_meter,
              &Self::_opening, &Self::_finale, &Self::_reporter, &Self::_tileFactory, &Self::_lookAtTargetFactory>());
}

// Setting up

auto PracticeGameplayController::SetupSteps() -> Steps {
  // The order matters where a step uses what an earlier one has filled. The sprites and the tile
  // factory have to be ready before a round shows its picture and tiles, and ResetForLevel has to
  // find the spawn locations before the opening plays on them.
  return {{this, &Self::SavePreviousLightingSettings},
          {this, &Self::ApplyBaseLightSettings},
          {this, &Self::SetNewAmbientLightColor},
          {this, &Self::SetupWorldData},
          {this, &Self::SetupWorldController},
          {this, &Self::SetupSounds},
          {this, &Self::SetupPhonemeBlendValues},
          {this, &Self::SetupBackButton},
          {this, &Self::SetupHelpingHand},
          {this, &Self::SetupInactivityService},
          {this, &Self::SetupCardSprites},
          {this, &Self::LoadTileInfo},
          {this, &Self::ResetForLevel},
          {this, &Self::HideLoadingScreen},
          {this, &Self::PlayLevelIntroSequence},
          {this, &Self::TryStartNextRound}};
}

IPromise<> PracticeGameplayController::SetupWorld() {
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene(), Settings->ColorsBlacklist);
}

// The player's data comes first, and the setting counts only when that is empty. Sound banks and
// card sprites both take their names from here, so they always belong to the same module.
std::string PracticeGameplayController::ModuleName() const {
  auto ofLevel = _playerDataService->Module();
  return ofLevel.empty() ? Settings->Module : ofLevel;
}

std::vector<std::string> PracticeGameplayController::SoundBankKeys() const {
  // This is a copy, so the settings keep their own list. For a module "M" it gains "M_Narrator_VO"
  // and "M_Tile_VO".
  auto keys = Settings->SoundBankKeys;
  for (auto voice : {"_Narrator_VO", "_Tile_VO"}) keys.push_back(ModuleName() + voice);
  return keys;
}

IPromise<> PracticeGameplayController::SetupHelpingHand() {
  // The scale is set in the continuation, when the service has finished initializing.
  return _helpingHandService->Initialize()->Then(this, [this] { _helpingHandService->SetScaleOffset(HandScale); });
}

IPromise<> PracticeGameplayController::SetupCardSprites() {
  auto item = Make<Sdk::RuntimeContentItemPayload>("SpriteDictionary", "SpriteDictionary", ModuleName() + "_Sprites");
  // The dictionary is there only once this promise has resolved. ShowPicture uses it without a
  // check, so no round may start earlier.
  return _contentLoadingService->LoadContentItem<SpriteDictionary>(item)->Then(
      this, [this](auto& sprites) { _sprites = sprites; });
}

IPromise<> PracticeGameplayController::LoadTileInfo() {
  return LoadTileSetupInfo()->Then(this, [this](const Shared<TileSetupInfo>& info) {
    // Both factories are fed from the same loaded info, and the step resolves only after they have
    // it.
    _tileFactory->Setup(info);
    _lookAtTargetFactory->Setup(Make<LookAtTargetModel>(info->LookAtData()));
  });
}

IPromise<> PracticeGameplayController::ResetForLevel() {
  // The base reset is started first and its promise handed back at the end, so the caller still
  // waits for it. The locator has to be found before the check below, which counts its targets.
  auto reset = LevelController::ResetForLevel();
  _stage->SpawnLocations = The<Host::Scenes>().Find<SpawnLocator>();
  CheckRoundsFitTheStage();
  return reset;
}

// Stops a level that can't be played before its first round, by throwing. It compares numbers:
// each word of the answer needs a tile, and also a drop target and a spawn location.
void PracticeGameplayController::CheckRoundsFitTheStage() const {
  if (_playerDataService->Rounds().empty()) throw InvalidOperationException("The level has no round to play.");
  auto room = std::min(_stage->SpawnLocations->DropTargets.size(), _stage->SpawnLocations->SpawnLocationArray.size());
  for (auto& round : _playerDataService->Rounds()) {
    // Distractors count as tiles. An answer of 4 words with 3 word tiles and 2 distractors has 5
    // tiles and passes if the stage has room for 4, but with 3 drop targets it throws.
    auto words = Split(round.CorrectAnswer, ' ').size(), tiles = round.TileWords.size() + round.Distractors.size();
    if (IsBlank(round.CorrectAnswer) || words > std::min(tiles, room))
      throw InvalidOperationException(Format("\"{0}\" can't be built with {1} tiles.", round.CorrectAnswer, tiles));
  }
}

// Only the first round has this.
IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  _playerDataService->SetRoundsToPass(Settings->BossLevel);
  // This runs in round 0, so the tutorial check here tells whether the level has a tutorial at
  // all. Such a level gets five lights, as a boss level does.
  _meter->ChooseLights(/*hasFive=*/IsTutorialRound() || Settings->BossLevel);
  _tiles->FindDropTargets();
  _tiles->SetupBench();
  _injector->Inject(_worldController->SliderScript);
  SetListening(true);
  // Both listeners are added before the opening starts, so that neither end can be missed.
  _opening->Over.Add({this, &Self::OnOpeningPlayed});
  _finale->Over.Add({this, &Self::OnFinalePlayed});

  // Tiles stay locked until the child has listened. ReadSentence frees them.
  _controls->AllowBuilding(false);
  _stage->Animator().SetBool("MeterUp", true);
  _stage->TurnSpeakersToFront();
  _stage->Cue("LightT_Off");
  _stage->Start(_opening->Play(IsTutorialRound()));
  // Resolves at once and doesn't wait for the opening, which runs on as a routine and comes back
  // through OnOpeningPlayed.
  return Promise<>::Resolved();
}

// Adding and removing share one list, so a new button can't be connected without also being
// disconnected in Dispose. The casts to void give both branches of the conditional the same type.
void PracticeGameplayController::SetListening(bool isListening) {
  auto connect = [&](auto& event, auto method) {
    isListening ? void(event.Add({this, method})) : void(event.Remove({this, method}));
  };
  connect(_worldController->EarButtonClicked, &Self::OnEarButtonClicked);
  connect(_worldController->SubmitButtonClicked, &Self::OnSubmitButtonClicked);
  connect(_worldController->CurtainButtonClicked, &Self::OnCurtainButtonClicked);
  connect(_worldController->FloorButtonClicked, &Self::OnFloorButtonClicked);
  connect(_worldController->TrayButtonClicked, &Self::OnTrayButtonClicked);
}

void PracticeGameplayController::PauseWorld(bool isPaused) {
  isPaused ? _helpingHandService->Pause() : _helpingHandService->Resume();
}

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  // What is prompted is up to the prompter. The steps of a round keep it informed through Expect
  // and ExpectNothing.
  _prompter->Prompt();
  return Promise<>::Resolved();
}

void PracticeGameplayController::LogTap(const ClickArgs& args, bool isInteractable, const std::string& objectName) {
  _learningAnalyticsService->LogTap(args->PointerData->Position, isInteractable, objectName);
}

// The curtains

void PracticeGameplayController::OnOpeningPlayed() {
  // The first round needs no PrepareNextRound, because its bench was set up before the opening
  // began.
  ShowPicture();
  OfferCurtains();
}

// The last sentence stays behind the curtains until they are tapped.
Routine PracticeGameplayController::PrepareNextRound() {
  _controls->PrepareForRound();
  _prompter->HasHeardSentence = false;
  _stage->CloseCurtains();
  _stage->SpawnLocations->MeterConfetti->SetActive(false);
  _stage->Cue("MeterGlowsOn");
  _stage->Cue("NeedlePos0");
  _stage->CueCamera("MeterZoomOut");
  _stage->PlaySound("DSA_ClapOMeter_Up_SFX");
  // Gives the curtains time to shut, so that the change of bench and picture happens behind them.
  co_yield 1.2s;

  _wrongAnswers = 0;
  _guide->Reset();
  _tiles->SetupBench();
  // GoOn has already moved to the next round, so this looks up the new sentence.
  ShowPicture();
  co_yield 1.5s;
  OfferCurtains();
}

void PracticeGameplayController::ShowPicture() {
  Log::Info("{0}", _playerDataService->Sentence());
  // A sentence whose key is not in the dictionary leaves the renderer as it is.
  if (auto picture = _sprites->TryGetValue(_playerDataService->SentenceFormat()))
    _stage->SpawnLocations->ImgRenderer->Sprite = *picture;
}

void PracticeGameplayController::OfferCurtains() {
  // An active button is also what OnCurtainButtonClicked takes as leave to open.
  _worldController->CurtainButtonTransform->SetActive(true);
  _stage->PointHandAt(_worldController->CurtainButtonPosition);
  _prompter->Expect(InactivityStates::Curtains);
}

void PracticeGameplayController::OnCurtainButtonClicked(Sender, ClickArgs args) {
  _prompter->Interrupt();
  Log::Info("Curtain button clicked.");
  LogTap(args, true, "curtains");
  if (!_worldController->CurtainButtonTransform->IsActive()) return;

  // Switched off at the first tap, so a second one stops at the check above and can't bring the
  // tiles twice.
  _worldController->CurtainButtonTransform->SetActive(false);
  _prompter->ExpectNothing();
  _tiles->DestroyStageTile();
  Log::Info("Bench Targets Length is {0}", _playerDataService->CorrectAnswer().size());
  _stage->OpenCurtains();
  _stage->Start(BringTiles());
}

Routine PracticeGameplayController::BringTiles() {
  // The tiles have to be set up first, because the report asks them for their possible targets.
  _tiles->SetupTiles();
  _reporter->RoundStarted(IsTutorialRound(), RoundIndex(), _playerDataService->SplitSentenceWithPunctuation(),
                          _tiles->GetPossibleTargetsInOrder());
  co_yield 2s;

  _stage->Cue("SpeakerLButton");
  _stage->Cue("SpeakerRReset");
  _stage->PlaySound("DSA_Speakes_Swivel_SFX");
  if (IsTutorialRound()) {
    co_yield _stage->Say("narr_lets_practice");
    co_yield VoDelay;
    co_yield _stage->Say("narr_first_listen_to_the_sentence");
  }
  OfferEar();
}

// The ear

void PracticeGameplayController::OfferEar() {
  _stage->RestartTimer();
  _controls->SetEar(true, /*glows=*/true);
  // The ear is on and glows in every round. From the third round on the child has to find it
  // without the hand, and the prompter is not told to expect it.
  if (RoundIndex() >= RoundsWithHandOnEar) return;
  _stage->PointHandAt(_worldController->EarButtonTransform->Position());
  _prompter->Expect(InactivityStates::EarButton);
}

void PracticeGameplayController::OnEarButtonClicked(Sender, ClickArgs args) {
  _prompter->Interrupt();
  Log::Info("Ear button clicked.");
  // Logged before the check, so that a tap on an ear that is off is recorded too, as one that
  // could do nothing.
  LogTap(args, _controls->IsEarOn(), "listen_button");
  if (!_controls->IsEarOn()) return;

  _prompter->ExpectNothing();
  _stage->StopVoices();
  // The handle is kept so that a tap on the check mark can end the reading.
  _reading = _stage->Start(ReadSentence());
}

Routine PracticeGameplayController::ReadSentence() {
  _controls->AllowBuilding(false);
  // True only for the first hearing in a round without mistakes. The exchange stands first so that
  // the flag is set in any case. After a first mistake the flag is false again, but the count of 1
  // still makes this false.
  bool isNew = !std::exchange(_prompter->HasHeardSentence, true) && _wrongAnswers == 0;
  co_yield _stage->Say((_wrongAnswers == 0 ? "narr_sentence_regular_" : "narr_sentence_slow_") +
                       _playerDataService->SentenceFormat());
  co_yield _stage->Breathe();
  if (IsTutorialRound()) {
    co_yield _stage->Say("narr_now_drag_the_words_in_order_to_build_it");
    co_yield VoDelay;
    // In the tutorial round the guide takes over here, so this routine doesn't free the tiles
    // itself.
    _stage->Start(_guide->AskForNextWord());
  } else {
    if (isNew && RoundIndex() == 0)
      co_yield _stage->Say("narr_drag_the_words_to_the_stage_in_order_to_build_the_sentence");
    _stage->RestartTimer();
    _controls->AllowBuilding(true);
  }
}

// The check mark

// It can be tapped while the ear's sentence is read, which then must not free the tiles again.
void PracticeGameplayController::OnSubmitButtonClicked(Sender, ClickArgs args) {
  _prompter->Interrupt();
  Log::Info("Submit button clicked.");
  LogTap(args, _controls->IsCheckMarkOn(), "done_button");
  if (!_controls->IsCheckMarkOn()) return;

  // Left alive, the reading would go on to AllowBuilding(true) and undo the lock below.
  _gameRoutineService->KillRoutine(_reading);
  _controls->LockEverything();
  _stage->StopVoices();
  _prompter->ExpectNothing();
  _prompter->IsSliderLessonDue = false;
  // AnswerMistake turns them back when the answer was wrong.
  _tiles->TurnSpareTilesToStage(true);
  JudgeAnswer();
}

void PracticeGameplayController::JudgeAnswer() {
  using SubmitType = PhrasefestReporter::SubmitType;
  // The first try is noted before the count goes up, so the report and the score below see the
  // state in which the answer was given.
  bool isCorrect = _tiles->CheckAnswer(), isFirstTry = _wrongAnswers == 0;
  _reporter->Submit(isCorrect, isFirstTry ? SubmitType::Normal : SubmitType::Hint, _tiles->GetCurrentAnswer(),
                    _playerDataService->SplitSentenceWithPunctuation());
  _roundAttempts.push_back({_tiles->GetCurrentAnswer()});

  if (isCorrect) {
    Log::Info("Answer correct.");
    // Only a sentence that is right at once scores, and the tutorial round never does.
    if (isFirstTry && !IsTutorialRound()) ++_playerDataService->RoundsPassed;
    // Moves the attempts into the payload and leaves the list empty for the next round. With one
    // mistake before the right answer, this adds one entry with two attempts, and RoundEnded gets
    // 1.
    _endActivityPayload.push_back({std::exchange(_roundAttempts, {})});
    _reporter->RoundEnded(_wrongAnswers);
    _stage->Start(CelebrateSentence());
  } else {
    Log::Info("Answer wrong.");
    ++_wrongAnswers;
    _stage->Start(AnswerMistake());
  }
}

// A wrong sentence

Routine PracticeGameplayController::AnswerMistake() {
  // The count has already been raised, so 1 means the first mistake. That one leads to another
  // listen, and later ones to the guide's help.
  bool isFirst = _wrongAnswers == 1;
  _prompter->HasHeardSentence = !isFirst;
  if (isFirst)
    _reporter->Feedback("WAF_LETS_TRY_AGAIN", 1);
  else
    _reporter->Feedback("WAF_LETS_BUILD_THE_SENTENCE_TOGETHER", 2);

  co_yield LetTilesHearMistake();
  _stage->Start(isFirst ? LetListenAgain() : _guide->HelpAfterMistake());
  _tiles->TurnSpareTilesToStage(false);
}

Routine PracticeGameplayController::LetTilesHearMistake() {
  // Here each tile says its own word, wherever it lies. CelebrateSentence passes keys made from
  // the places instead.
  co_yield _tiles->ReadBenchAloud([](auto& tile) { return tile.WordKey(); });
  co_yield _stage->Say("MBR_WA_Feedback_SFX");
  co_yield VoDelay;
  _tiles->CueBench("Disappointed");
  co_yield _stage->Say("voxlingchorus_emote_awww");
}

Routine PracticeGameplayController::LetListenAgain() {
  _stage->RestartTimer();
  co_yield _stage->Say(_tiles->IsAllButFirstOrLastCorrect() ? "narr_thats_almost_right"
                                                            : "narr_that_doesnt_sound_right");
  co_yield VoDelay;
  co_yield _stage->Say("narr_try_again");
  // Tiles that are already right stay, so the child only has to mend the rest.
  _tiles->SendAllIncorrectTilesHome();
  co_yield _stage->Breathe();
  co_yield _stage->Say("narr_listen_to_the_sentence");
  _prompter->IsSliderLessonDue = true;
  // The check mark locked everything, so the way on leads through the ear. ReadSentence then uses
  // the slow reading, as the count is above 0, and frees the tiles.
  OfferEar();
}

// A right sentence

// The words read themselves and dance.
Routine PracticeGameplayController::CelebrateSentence() {
  _stage->Slider().ReachedEnd = false;
  auto prefix = "tile_sentence_" + _playerDataService->SentenceFormat() + "_";
  // The recordings count from 1 and the targets from 0. For a key "s", the tile on target 0 reads
  // "tile_sentence_s_1".
  co_yield _tiles->ReadBenchAloud(
      [prefix](auto& tile) { return prefix + std::to_string(tile.CurrentTarget->TargetIndex + 1); });

  _stage->PlaySound("sfx_ca_bell");
  _stage->Cue("LightT_Celebrate");
  for (auto& tile : _tiles->BenchTiles()) {
    int place = tile->CurrentTarget->TargetIndex;
    Log::Info("Setting tile position for tile {0}  {1}", tile->Owner().Name(), place);
    tile->SetInt("PosInt", place);
    tile->SetBool(TileBool::Passed, _wrongAnswers == 0);
    tile->SetTrigger("MeterReact");
  }
  co_yield _stage->Say("DSA_CA_Tile_Dance_SFX");
  _stage->Cue("LightT_Off");
  // Waited for before GoOn, which may move to the next round. The count and the tutorial check
  // still have to speak of this one.
  co_yield _meter->Rate(_wrongAnswers, IsTutorialRound());
  GoOn();
}

// The level is won as soon as all lights are on, even with rounds left.
void PracticeGameplayController::GoOn() {
  // Called in every case, but its result matters only if the level has not been passed yet.
  bool hasNextRound = _playerDataService->TryProceedToNextRound();
  if (_playerDataService->HasPassedLevel()) {
    _stage->Start(_finale->PlayLevelPassed());
  } else if (hasNextRound) {
    ResetForRound();
    _stage->Start(PrepareNextRound());
  } else {
    _stage->Start(_finale->PlayLevelNotPassed());
  }
}

// Ending

void PracticeGameplayController::GameEnd(GameEndType endType) {
  // The score is the number of rounds right at the first try, without the tutorial, and serves as
  // both score and final score.
  int score = _playerDataService->RoundsPassed;
  Finish(endType, Make<AdaptiveScoringDataPayload<PhrasefestEndActivityDataPayload>>(_endActivityPayload),
         {.Score = score,
          .FinalScore = score,
          .NamesActivity = true,
          .ClosingLine = Format("Game is ending here, score :{0}", score)});
}

void PracticeGameplayController::Dispose() {
  // The routines end first, so that no script goes on while the base class cleans up.
  _gameRoutineService->KillAll();
  LevelController::Dispose();
  // The level can be disposed of before its world is built, and then there are no buttons to
  // disconnect.
  if (_isWorldBuilt && _worldController) SetListening(false);
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
