/*
 * Declares the controller that leads one play of the game from loading to the reported score. The
 * base class calls in through the overrides for setup, start, pause and end, and the private steps
 * each return a promise so that they can be chained. The state kept here is small: the sources a
 * pause has silenced, the house that is wanted, the debug page and whether play has begun. The
 * round index and the score live in the injected services.
 */
#pragma once
#include "games/winter-word-house/Pieces.h"
#include "games/winter-word-house/QuillfinchDebugOptions.h"
#include "games/winter-word-house/data/Payloads.h"
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/tiles/TileFactory.h"
#include "legacy/game-kit/timelines/TimelineManager.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

class PieceFactory;

// Has no settings of its own. It fills the template argument of GameplayController and is
// registered by type.
struct QuillfinchGameplayControllerSettings final : IGameplaySettings {
  static void Describe(Host::Description<QuillfinchGameplayControllerSettings>& d) { d.Bases<IGameplaySettings>(); }
};

// One play of the word-house: the intro, rounds until the last or until the tree is full, and one of two outros.
class QuillfinchGameplayController final
    : public GameplayController<QuillfinchGameplayControllerSettings, QuillfinchDataPayload> {
 public:
  static void Describe(Host::Description<QuillfinchGameplayController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

  // The cheats.
  void JumpToRoundNumber(int round);  // from 0
  void SwapBirdHouseTheme(const std::string& theme);
  void PrintTileMaterialColorList();

 private:
  IPromise<> SetupGame() override;
  IPromise<> SetupWorld();
  IPromise<> SetupTiles();
  IPromise<> SetupAnimalLetters();
  IPromise<> SetupTimelineMap();
  IPromise<> SetupAudioMaps();
  IPromise<> PreRenderAssets();
  void OnTileSetupInfoLoaded(const Host::Shared<TileSetupInfo>& info);
  void OnTileColorsLoaded(const Host::Shared<Host::TextAsset>& text);

  IPromise<> StartGame() override;
  IPromise<> PlayIntro();
  IPromise<> PlayNextRound();
  IPromise<> PlayRound();
  IPromise<> GoOnAfterRound();
  IPromise<> RoundTransition();
  IPromise<> PlayOutro();
  IPromise<> ExitGame();
  void OnGameFailed(const Host::Error& error);
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;
  void OnDestroyed() override;

  // At least 1 once SetupGame has let the game through.
  int RoundCount() const { return static_cast<int>(_gameData->RoundData.size()); }
  // The sources may include null ones, so callers test each before use. The list is empty before
  // StartGame.
  std::vector<Host::Ref<Host::AudioSource>> TimelineAudioSources() const;

  Host::Injected<IQuillfinchScoreService> _scoreService;
  Host::Injected<PieceFactory> _pieces;
  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<IBirdHouseController> _birdHouseController;
  Host::Injected<IElkoninBoxController> _elkoninBoxController;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  Host::Injected<ITimelineManager> _timelineManager;
  Host::Injected<ITimelineDynamicTileManager> _dynamicTileManager;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<IQuillfinchWorldController> _worldController;
  Host::Injected<IScoreTreeController> _scoreTreeController;
  Host::Injected<IQuillfinchTileAssetManager> _tileAssetManager;
  Host::Injected<ITilesetService> _tilesetService;
  Host::Injected<IPreRenderer> _prerenderer;
  Host::Injected<ILogService> _logService;

  // Filled by OnPause with the sources it has paused itself, and emptied by OnResume.
  std::vector<Host::Ref<Host::AudioSource>> _pausedTimelineAudioSources;
  TilesetEnum _debugHouseThemeEnum = TilesetEnum::Spring;  // the house that the next round is played in
  // Null until StartGame has added the page to the debug panel; OnDestroyed takes it off again.
  Host::Ref<QuillfinchDebugOptions> _cheats;
  bool _hasStarted = false;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
