#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/sentence-stage/gameplay/Finale.h"
#include "games/sentence-stage/gameplay/GuidedBuilding.h"
#include "games/sentence-stage/gameplay/Opening.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

using IGameplaySettings = BasicGameplaySettings;

struct BasicGameplaySettings final : LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d);

  bool BossLevel = false;  // five green lights in place of four
  std::string Module;      // for a level whose first round names none
};

// Keeps the course of the rounds between the show's opening and its finale. In each the child opens the curtains, hears
// a sentence, builds it and taps the check mark; one that is right at once turns on a green light, and all of them win.
// Each script starts the next and ends.
class PracticeGameplayController final
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);
  PracticeGameplayController();

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 private:
  using Self = PracticeGameplayController;
  using SpriteDictionary = Containers::SpriteDictionary;

  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  std::string ModuleName() const;
  std::vector<std::string> SoundBankKeys() const override;
  IPromise<> SetupHelpingHand();
  IPromise<> SetupCardSprites();
  IPromise<> LoadTileInfo();
  IPromise<> ResetForLevel() override;
  void CheckRoundsFitTheStage() const;
  IPromise<> PlayRoundIntroSequence() override;
  void SetListening(bool isListening);
  void PauseWorld(bool isPaused) override;
  IPromise<> OnInactiveThresholdReached() override;

  // The course of a round.
  void OnOpeningPlayed();
  Host::Routine PrepareNextRound();
  void ShowPicture();
  void OfferCurtains();
  void OnCurtainButtonClicked(Sender, ClickArgs args);
  Host::Routine BringTiles();
  void OfferEar();
  void OnEarButtonClicked(Sender, ClickArgs args);
  Host::Routine ReadSentence();
  void OnSubmitButtonClicked(Sender, ClickArgs args);
  void JudgeAnswer();
  Host::Routine AnswerMistake();
  Host::Routine LetTilesHearMistake();
  Host::Routine LetListenAgain();
  Host::Routine CelebrateSentence();
  void GoOn();
  void OnFinalePlayed() { GameEnd(GameEndType::Complete); }  // a level that was not passed is complete all the same

  void OnFloorButtonClicked(Sender, ClickArgs args) { LogTap(args, false, "floor"); }
  void OnTrayButtonClicked(Sender, ClickArgs args) { LogTap(args, false, "answer_tray"); }
  void LogTap(const ClickArgs& args, bool isInteractable, const std::string& objectName);
  int RoundIndex() const { return _playerDataService->CurrentRoundIndex(); }
  bool IsTutorialRound() const { return _playerDataService->IsTutorial() && RoundIndex() == 0; }

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Prompter> _prompter;
  Host::Injected<StageControls> _controls;
  Host::Injected<GuidedBuilding> _guide;
  Host::Injected<ClapOMeter> _meter;
  Host::Injected<Opening> _opening;
  Host::Injected<Finale> _finale;
  Host::Injected<PhrasefestReporter> _reporter;
  Host::Injected<IPhrasefestTileFactory> _tileFactory;
  Host::Injected<ILookAtTargetFactory> _lookAtTargetFactory;
  Host::Shared<SpriteDictionary> _sprites;  // by the sentences' keys

  std::vector<PhrasefestEndActivityDataPayload> _endActivityPayload;
  std::vector<PhrasefestAttemptDataPayload> _roundAttempts;
  int _wrongAnswers = 0;  // in this round
  Host::RoutineHandle _reading;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
