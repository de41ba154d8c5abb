#pragma once
#include "games/bumper-cars/gameplay/JostleblocksGarage.h"
#include "games/bumper-cars/gameplay/JostleblocksRound.h"
#include "games/common/world/ParticlePause.h"
#include "legacy/game-kit/gameplay/GameplayController.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

struct JostleblocksGameplayControllerSettings final : IGameplaySettings {};

// The bumper cars from start to end: a parade, the rounds with a wipe of flags before each, and a winners' outro.
// The score is the number of rounds with fewer than two slips.
class JostleblocksGameplayController final
    : public GameplayController<JostleblocksGameplayControllerSettings, JostleblocksGameDataPayload> {
 public:
  static void Describe(Host::Description<JostleblocksGameplayController>& d);

  void OnPause() override;
  void OnResume() override;
  void Dispose() override;

  // The flags close and open again; it resolves while they are closed.
  IPromise<> RoundTransition(bool shuffleColors);

 private:
  using Text = Host::Shared<Host::TextAsset>;

  IPromise<> SetupGame() override;
  IPromise<> LoadAssets();
  void LoadAudioData(const Text& json);
  void LoadPlacementData(const Text& json);
  void SetupShadowFactory(const Host::Shared<ShadowSetupInfo>& info);
  IPromise<> PreRenderAssets();
  void SetupArena();

  IPromise<> StartGame() override;
  IPromise<> PlayIntro();
  void ResetFromIntro();
  IPromise<> PlayNextRound();
  IPromise<> PlayRound();
  IPromise<> FinishRound();
  void ChangeRoundBehindFlags(bool shuffleColors);
  IPromise<> PlayOutro();
  void SetStageForOutro();
  IPromise<> TriggerOutroVO() { return _audioManager->Play(_audioKeys->GreatJobYouLearnedSomeNewLetters); }
  IPromise<> ExitGame() { return OnActivityEnd(GameEndType::Complete); }
  void EndGameSession(const GameEndedEventArgs& quitArgs) override;

  void SetWorldPaused(bool paused);
  int RoundCount() const { return std::ssize(_gameData->RoundData); }
  bool IsLastRound() const { return _roundIndex >= RoundCount() - 1; }

  Host::Injected<IJostleblocksAudioManager> _audioManager;
  Host::Injected<JostleblocksAudio> _audioKeys;
  Host::Injected<IPreRenderer> _prerenderer;
  Host::Injected<IWalkerUpdateService> _walkService;
  Host::Injected<IShadowFactory> _shadowFactory;

  Host::Ref<JostleblocksArena> _arena;
  Host::Shared<JostleblocksGarage> _garage = Host::Make<JostleblocksGarage>();
  std::map<std::string, std::vector<Host::Vector3>> _carPlacements;  // by the number of cars
  std::vector<Host::Shared<IJostleblocksRound>> _rounds;
  int _roundIndex = 0;
  std::vector<JostleblocksRoundSummary> _summary;
  Games::Common::ParticlePause _pausedParticleSystems;
};

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
