/*
 * Runs one play as a chain of promises. SetupGame loads the content step by step, and StartGame
 * then sets off intro, rounds, outro and exit, with one handler for a failure in that chain. The
 * rounds form a loop: PlayNextRound plays a round, and GoOnAfterRound either ends the loop or
 * leads through RoundTransition back to PlayNextRound. The round manager's CurrentRoundIndex
 * steers that loop, and the cheats work by changing the index or the wanted house and then forcing
 * the current round to end.
 */
#include "games/winter-word-house/QuillfinchGameplayController.h"

#include "games/common/GuardedSequence.h"
#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/QuillfinchScoreService.h"
#include "games/winter-word-house/services/QuillfinchTileAssetManager.h"
#include "games/winter-word-house/services/TilesetService.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/timelines/CutScenes.h"
#include "games/winter-word-house/timelines/TimelineDynamicTileManager.h"
#include "games/winter-word-house/world/QuillfinchWorld.h"
#include "games/winter-word-house/world/ScoreTree.h"
#include "host/debug-panel/DebugPanel.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using Games::Common::GuardedSequence;

constexpr Duration PauseBetweenRounds = 0.45s;
constexpr float HelpingHandScale = 0.22f;  // the camera sees about a quarter of a unit

// An Injected member added to the class must be listed here as well, since this list is what tells
// the container which members to fill.
void QuillfinchGameplayController::Describe(Description<QuillfinchGameplayController>& d) {
  using Self = QuillfinchGameplayController;
  d.Bases<GameplayController>().Mark(
      Injects<&Self::_scoreService, &Self::_pieces, &Self::_tileFactory, &Self::_birdHouseController,
              &Self::_elkoninBoxController, &Self::_audioManager, &Self::_timelineManager, &Self::_dynamicTileManager,
              &Self::_roundManager, &Self::_worldController, &Self::_scoreTreeController, &Self::_tileAssetManager,
              &Self::_tilesetService, &Self::_prerenderer, &Self::_logService>());
}

// Setting up

IPromise<> QuillfinchGameplayController::SetupGame() {
  using Self = QuillfinchGameplayController;
  // Later code counts on at least one round: PlayRound reads by index, and JumpToRoundNumber
  // clamps to RoundCount() - 1, which would be -1 here.
  if (RoundCount() == 0) throw InvalidOperationException("The activity's round_data has no rounds.");
  // Must come before the steps below, which load their content through _pieces.
  _pieces->UseContentSet(_contentSet);
  // The order matters. SetupWorld picks the tileset that the tile colors are chosen by and builds
  // the view whose root the timeline map needs.
  return GuardedSequence({{this, &Self::SetupWorld},
                          {this, &Self::SetupTiles},
                          {this, &Self::SetupAnimalLetters},
                          {this, &Self::SetupTimelineMap},
                          {this, &Self::SetupAudioMaps},
                          {this, &Self::PreRenderAssets}});
}

IPromise<> QuillfinchGameplayController::SetupWorld() {
  SetAmbientLighting("A8A8A8", SceneLight::Mode::Flat);
  _helpingHand->SetScaleOffset(Vector3(HelpingHandScale));
  _tilesetService->Init();
  // Starts equal to the active tileset, so GoOnAfterRound sees no swap to make until a cheat
  // changes it.
  _debugHouseThemeEnum = _tilesetService->ActiveTileset;
  return _pieces->Build<IQuillfinchWorldController, IQuillfinchWorldView>(Owner())->SetupWorld(RoundCount());
}

// The two loads are started together and may finish in either order, so neither callback may rely
// on what the other sets up.
IPromise<> QuillfinchGameplayController::SetupTiles() {
  return PromiseUtilities::All(
      {_pieces->Load<TileSetupInfo>(QuillfinchConstants::TileSetupInfo,
                                    {this, &QuillfinchGameplayController::OnTileSetupInfoLoaded}),
       _pieces->Load<TextAsset>(QuillfinchConstants::BirdHouseSpecificTileColorsData,
                                {this, &QuillfinchGameplayController::OnTileColorsLoaded})});
}

void QuillfinchGameplayController::OnTileSetupInfoLoaded(const Shared<TileSetupInfo>& info) {
  // The info comes from loaded content and not from the container, so its services are filled in
  // by hand, before Init and before others receive it.
  _injector->Inject(info);
  info->Init(Owner());
  _tileFactory->Setup(info);
  _elkoninBoxController->Initialize(*info);
  _tileAssetManager->SetupNoJumpTilePhonemeAnimationData(info);
}

void QuillfinchGameplayController::OnTileColorsLoaded(const Shared<TextAsset>& text) {
  _tileAssetManager->SetupBirdHouseSpecificTileColorData(text->Text());
  // Needs the color table from the line above and the tileset that SetupWorld has made active.
  _roundManager->SetupTileColorsForBirdHouseConfiguration(_tilesetService->ActiveTileset);
}

IPromise<> QuillfinchGameplayController::SetupAnimalLetters() {
  return _pieces->Load<AnimalLettersContainer>(
      QuillfinchConstants::AnimalLettersContainer,
      {_tileAssetManager, &QuillfinchTileAssetManager::SetupAnimalLettersContainer});
}

IPromise<> QuillfinchGameplayController::SetupTimelineMap() {
  return _pieces->Load<TimelineMap>(QuillfinchConstants::QuillfinchTimelineMap, [self = Ref(this)](auto& map) {
    self->_timelineManager->Setup(self->_worldController->View()->Root, *map);
  });
}

IPromise<> QuillfinchGameplayController::SetupAudioMaps() {
  std::vector<IPromise<>> maps;
  // The lambda copies the name, because the loop has moved on by the time a map arrives.
  for (auto name : QuillfinchConstants::AudioMaps)
    maps.push_back(_pieces->Load<QuillfinchAudioMap>(
        name, [name, audio = Ref(*_audioManager)](auto& map) { audio->RegisterAudioMap(name, *map); }));
  return PromiseUtilities::All(maps);
}

IPromise<> QuillfinchGameplayController::PreRenderAssets() {
  return _prerenderer->PreRender(Entity()->Scene()->Owner());
}

// Playing

IPromise<> QuillfinchGameplayController::StartGame() {
  using Self = QuillfinchGameplayController;
  // From here on TimelineAudioSources may ask the world's view and the audio manager for their
  // sources.
  _hasStarted = true;
  auto cheats = Make<QuillfinchDebugOptions>();
  The<DebugPanel>().AddPage(cheats);
  _cheats = cheats;

  _birdHouseController->ToggleAllInteractivity(false);
  // The chain is not returned, so StartGame is done at once while the game plays on. A failure in
  // the chain therefore reaches OnGameFailed and not the caller.
  GuardedSequence(
      {{this, &Self::PlayIntro}, {this, &Self::PlayNextRound}, {this, &Self::PlayOutro}, {this, &Self::ExitGame}})
      ->Catch(this, &Self::OnGameFailed);
  return Promise<>::Resolved();
}

// One of the intro's variants is drawn at random. The tiles it put on the stage are cleared before
// the first round begins.
IPromise<> QuillfinchGameplayController::PlayIntro() {
  return _timelineManager->PlayTimeline(TimelineKeys::Intro, CutScenes::Intro(The<Chance>().Int(0, 2)))
      ->Then(_dynamicTileManager, &TimelineDynamicTileManager::ClearDynamicTiles);
}

// The promise settles when the last round is over and not after one round, because GoOnAfterRound
// returns the promise of the rounds that follow. That is what holds back PlayOutro.
IPromise<> QuillfinchGameplayController::PlayNextRound() {
  return GuardedSequence(
      {{this, &QuillfinchGameplayController::PlayRound}, {this, &QuillfinchGameplayController::GoOnAfterRound}});
}

IPromise<> QuillfinchGameplayController::PlayRound() {
  _roundManager->StartNewRound(_gameData->RoundData.at(_roundManager->CurrentRoundIndex));
  return _roundManager->PlayRound();
}

IPromise<> QuillfinchGameplayController::GoOnAfterRound() {
  auto& index = _roundManager->CurrentRoundIndex;
  // Asked before the test for the end, so a swap during the last round still gets its replay in
  // the other house.
  if (_tilesetService->ActiveTileset != _debugHouseThemeEnum) {
    // The index is not raised, so the same round is played again. It can be -1 after a jump to
    // round 0, and becomes 0 here.
    index = std::max(index, 0);
    return _worldController->SwapBirdHouse(_debugHouseThemeEnum)
        ->Then(this, &QuillfinchGameplayController::RoundTransition);
  }
  // With three rounds, index 2 is the last. A full tree ends the game sooner, whatever rounds
  // remain.
  if (index >= RoundCount() - 1 || _scoreTreeController->DidCompleteScoreTree()) return Promise<>::Resolved();
  ++index;
  return RoundTransition();
}

IPromise<> QuillfinchGameplayController::RoundTransition() {
  return _waitPromiseService->Run(PauseBetweenRounds)->Then(this, &QuillfinchGameplayController::PlayNextRound);
}

IPromise<> QuillfinchGameplayController::PlayOutro() {
  _worldController->ToggleScoreTree(true);
  // The words are counted from the tiles on the tree and not from the score, and the two can
  // differ after a round has been replayed.
  int words = _scoreTreeController->GetCurrNumScoreTreeTiles();
  auto metadata = CutScenes::FilledNests(words, _scoreTreeController->GetMaxNumScoreTreeNests());
  auto play = [&](TimelineKeys key, const TimelineMetadata& changes) {
    return _timelineManager->PlayTimeline(key, changes, /*destroyOnComplete=*/false);
  };

  // A full tree needs two timelines at once, and the outro lasts until both are over.
  if (_scoreTreeController->DidCompleteScoreTree())
    return PromiseUtilities::All(
        {play(TimelineKeys::GameOutro_PerfectBase, metadata), play(TimelineKeys::GameOutro_Perfect, {})});

  auto& audio = *_audioManager;
  // No words gives the clip for "no", one word has a line of its own, and three words give the
  // clip for "3".
  auto count = words == 1 ? audio.GetClip(NarratorVo::OneWord)
                          : audio.GetClip(NarratorVo::NumWordsFormat, words == 0 ? "no" : std::to_string(words));
  // The group sounds need at least two tiles, so an empty tree uses the single ones too.
  auto sigh = audio.GetClip(words > 1 ? SoundEffects::ScoreboardGroupFail : SoundEffects::ScoreboardSingleFail);
  auto laugh = audio.GetClip(words > 1 ? SoundEffects::ScoreboardGroupGiggle : SoundEffects::TileSingleLaugh);
  metadata.SettableAudioSourceClips = {{QuillfinchConstants::SettableNarratorWordsClipName, count},
                                       {QuillfinchConstants::SettableTileFailClipName, sigh},
                                       {QuillfinchConstants::SettableTileLaughClipName, laugh}};
  return play(TimelineKeys::GameOutro_NonPerfect, metadata);
}

// Pausing

std::vector<Ref<AudioSource>> QuillfinchGameplayController::TimelineAudioSources() const {
  // A pause or a Dispose can come while the game is still loading, when the world's view may not
  // be built yet.
  if (!_hasStarted) return {};
  auto world = _worldController->View();
  return {world->TileTimelineOverrideAudioSource, world->ChickadeeTimelineOverrideAudioSource,
          world->NarratorTimelineOverrideAudioSource, _audioManager->FindBackgroundMusic()};
}

void QuillfinchGameplayController::OnPause() {
  _timelineManager->PauseTimelines();
  _roundManager->TogglePause(true);
  for (auto& source : TimelineAudioSources()) {
    // Sources that are silent now are not remembered, so OnResume does not start them.
    if (!source || !source->IsPlaying()) continue;
    source->Pause();
    _pausedTimelineAudioSources.push_back(source);
  }
  GameplayController::OnPause();
}

void QuillfinchGameplayController::OnResume() {
  _timelineManager->ResumeTimelines();
  _roundManager->TogglePause(false);
  // The exchange empties the list as it is read, so the next pause starts with a fresh one.
  for (auto& source : std::exchange(_pausedTimelineAudioSources, {})) source->Resume();
  GameplayController::OnResume();
}

// Ending

IPromise<> QuillfinchGameplayController::ExitGame() {
  // EndGameSession hands on _score, so the total must be copied before the end is announced.
  _score = _scoreService->TotalGameScore;
  return OnActivityEnd(GameEndType::Complete);
}

void QuillfinchGameplayController::OnGameFailed(const Error& error) {
  _logService->Fatal("Game failed while playing: " + error.Message());
  OnActivityEnd(GameEndType::Exception);
}

void QuillfinchGameplayController::EndGameSession(const GameEndedEventArgs& quitArgs) {
  auto scoring = Make<AdaptiveScoringDataPayload<QuillfinchRoundScoreDataPayload>>(_scoreService->EndActivityData());
  _gameSessionService->EndGame(quitArgs, scoring, _score, /*isPretest=*/false);
}

void QuillfinchGameplayController::Dispose() {
  // The timelines are halted before their sources are stopped, so that no running timeline sets
  // off another clip in between.
  GameplayController::Dispose();
  _timelineManager->PauseTimelines();
  for (auto& source : TimelineAudioSources())
    if (source) source->Stop();
  _roundManager->Dispose();
  _scoreTreeController->Dispose();
  _dynamicTileManager->ClearDynamicTiles();
}

void QuillfinchGameplayController::OnDestroyed() {
  // The page is there only if StartGame was reached.
  if (_cheats) The<DebugPanel>().RemovePage(_cheats);
}

// The cheats

void QuillfinchGameplayController::JumpToRoundNumber(int round) {
  auto current = _roundManager->GetCurrentRound();
  if (!current) return;
  // GoOnAfterRound adds one, so the index is set just before the target. With three rounds, 99 is
  // clamped to 2 and stored as 1, and 0 is stored as -1. This must precede ForceEnd, which may run
  // GoOnAfterRound at once.
  _roundManager->CurrentRoundIndex = std::clamp(round, 0, RoundCount() - 1) - 1;
  current->ForceEnd();
}

void QuillfinchGameplayController::SwapBirdHouseTheme(const std::string& theme) {
  // Case is ignored, so "spring" gives Spring. The second test turns away a parsed value that is
  // not a declared member.
  auto tileset = ParseEnum<TilesetEnum>(theme, LetterCase::Ignored);
  if (!tileset || std::ranges::count(MembersOf<TilesetEnum>(), *tileset) == 0)
    return Log::Error("Invalid bird house theme string entered.");
  _debugHouseThemeEnum = *tileset;
  // Without a current round the choice is just kept, and GoOnAfterRound acts on it once the next
  // round is over.
  if (auto current = _roundManager->GetCurrentRound()) current->ForceEnd();
}

void QuillfinchGameplayController::PrintTileMaterialColorList() {
  Log::Error("Current Round Tile Color: {0}", _roundManager->CurrentRoundTileMaterialName());
  Log::Error("Remaining Colors: {0}", fmt::to_string(fmt::join(_roundManager->GetRemainingTileMaterialList(), ", ")));
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
