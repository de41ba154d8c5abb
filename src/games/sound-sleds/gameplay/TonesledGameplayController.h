#pragma once
#include "games/common/world/ParticlePause.h"
#include "games/sound-sleds/gameplay/TonesledRound.h"
#include "games/sound-sleds/teaching/TonesledTeaching.h"
#include "legacy/game-kit/gameplay/GameplayController.h"
#include "legacy/game-kit/pre-render/PreRenderer.h"
#include "legacy/game-kit/voxlings/VoxlingFactory.h"

namespace Ombrel::Keldra::Reading::Tonesled {

struct TonesledGameplayControllerSettings final : IGameplaySettings {};

// The creatures' table of letters for sounds, as an object of the game's container.
struct PhonemeTexts final : Host::Object {
  Parsed<Sdk::PhonemeToTextData> PhonemeToTextData;
};

// The sound sleds from start to end: the creatures drop in, perhaps the letters are taught, each creature has its
// round, and the won tiles cheer. The score is the number of rounds that were right at the first slide.
class TonesledGameplayController final
    : public GameplayController<TonesledGameplayControllerSettings, TonesledGameDataPayload> {
 public:
  static void Describe(Host::Description<TonesledGameplayController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

 private:
  // In TonesledGameplayControllerSetup.cpp
  IPromise<> SetupGame() override;
  IPromise<> LoadFirstWave();
  IPromise<> LoadSecondWave();  // the creatures need the first one's tile factory
  template <class T, class F>
  IPromise<> Load(F use, const auto&... item);
  void LoadAudioData(const Host::Shared<Host::TextAsset>& json);
  void InitTileFactory(const Host::Shared<TileSetupInfo>& info);
  void SetupDisco(const Host::Shared<DiscoTileStyleGuide>& styleGuide);
  void CreateVoxlings(const Host::Shared<VoxlingSetupInfo>& info);
  void SetupGameBoard();
  IPromise<> PreloadAssets();

  IPromise<> StartGame() override;
  IPromise<> PlayGame();
  IPromise<> BringInVoxlings();
  IPromise<> PlayIntroDisco();
  IPromise<> Teaching();
  IPromise<> TryNextRound();
  IPromise<> PlayRound();
  IPromise<> FinishRound();
  IPromise<> PlayOutro();
  void PlayOutroAnim(bool win);
  IPromise<> ExitGame() { return OnActivityEnd(GameEndType::Complete); }
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;

  bool IsLastRound() const { return _roundIndex >= std::ssize(_gameData->RoundData) - 1; }

  Host::Injected<IVoxlingFactory> _voxlingFactory;
  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<IDiscoLightUpdateService> _discoService;
  Host::Injected<TonesledAudio> _audioKeys;
  Host::Injected<IPreRenderer> _prerenderer;
  Host::Injected<IWalkerUpdateService> _walkService;

  Host::Ref<TonesledBoard> _gameBoard;
  Host::Ref<Host::Camera> _camera;
  TonesledBoard::Voxlings _voxlings;                // from the present round's on
  std::vector<Host::Ref<ITonesledTile>> _tilesRef;  // of all creatures
  Host::TemplateOf<TonesledTeachingToken> _teachingTokenObjectTemplate;
  Host::Shared<ITonesledTeaching> _teaching;
  std::vector<Host::Shared<ITonesledRound>> _rounds;
  int _roundIndex = -1;
  std::vector<TonesledRoundSummary> _summary;
  Games::Common::ParticlePause _pausedParticleSystems;
};

}  // namespace Ombrel::Keldra::Reading::Tonesled
