#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/sentence-stage/gameplay/Finale.h"
#include "games/sentence-stage/gameplay/Opening.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

using IGameplaySettings = BasicGameplaySettings;

struct BasicGameplaySettings final : LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d);

  bool BossLevel = false;  // five green lights in place of four
  std::string Module;      // for a level whose first round names none
};

// Runs the show. In each round the child opens the curtains, hears a sentence, builds it and taps the check mark; one
// that is right at once turns on a green light, and all of them win. Each script starts the next and ends.
class PracticeGameplayController final
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  // Which prompt a child who does nothing hears next.
  enum class InactivityStates {
    Curtains,
    EarButton,
    EarButtonWithHand,
    Slider,
    Submit,
    DragWord,
    DragTilesAlternatePrompt1,
    DragTilesAlternatePrompt2,
    SubmitAlternatePrompt1,
    SubmitAlternatePrompt2,
    None
  };
  static void Describe(Host::Description<PracticeGameplayController>& d);
  PracticeGameplayController();

  InactivityStates InactivityState = InactivityStates::Curtains;
  bool WaPromptSlider = false;  // after the first help, the next full bench brings a lesson on the slider

  Stagecraft& Stage() const { return *_stage; }
  RoundTiles& Tiles() const { return *_tiles; }

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

  // For the world and the tiles
  void InterruptInactivityVO();
  Host::Routine PlayWAFeedbackOneSlider();
  void CancelWAFeedbackOneSlider();
  Host::Routine PlayWAFeedbackTwoStepTwo();

 private:
  using SpriteDictionary = Containers::SpriteDictionary;

  PhrasefestSlider& Slider() const { return _stage->Slider(); }

  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  std::vector<std::string> SoundBankKeys() const override;
  IPromise<> SetupHelpingHand();
  IPromise<> SetupCardSprites();
  IPromise<> LoadTileInfo();
  void PauseWorld(bool isPaused) override;
  std::string ModuleName() const;

  // Rounds.cpp
  IPromise<> ResetForLevel() override;
  IPromise<> PlayRoundIntroSequence() override;
  void CheckRoundsFitTheStage() const;
  void GetAllDropTargets();
  void SetListening(bool isListening);
  void OnOpeningPlayed();
  Host::Routine PrepareNextRound();
  void ShowPicture();
  void OfferCurtains();
  void SetBuildingAllowed(bool isAllowed);  // tiles, slider and ear button
  void LockEverything();
  int RoundIndex() const { return _playerDataService->CurrentRoundIndex(); }
  bool IsTutorialRound() const { return _playerDataService->IsTutorial() && RoundIndex() == 0; }

  // Buttons.cpp
  void OnCurtainButtonClicked(Sender, ClickArgs args);
  void OnEarButtonClicked(Sender, ClickArgs args);
  void OnSubmitButtonClicked(Sender, ClickArgs args);
  void OnFloorButtonClicked(Sender, ClickArgs args) { LogTap(args, false, "floor"); }
  void OnTrayButtonClicked(Sender, ClickArgs args) { LogTap(args, false, "answer_tray"); }
  void LogTap(const ClickArgs& args, bool isInteractable, const std::string& objectName);
  void EndPrompting();
  Host::Routine CurtainSequence();
  Host::Routine PlayTutorialSequence();
  Host::Routine EarButtonSequence();
  void PointHelpingHandAtEar();
  void JudgeAnswer();
  Host::Routine PlayCAFluentAudio();
  void OnFinalePlayed() { GameEnd(GameEndType::Complete); }  // a level that was not passed is complete all the same

  // Inactivity.cpp
  IPromise<> OnInactiveThresholdReached() override;
  InactivityStates ChooseInactivityState() const;
  Host::Routine PlayInactivity();
  void ExpectNext(InactivityStates state);

  // WrongAnswers.cpp
  Host::Routine HandleWAFeedback();
  Host::Routine PlayWASegmentedAudio();
  Host::Routine PlayWAFeedbackOne();
  Host::Routine PlayWAFeedbackTwoStepOne();
  Host::Routine PlayWAFeedbackTwoStepThree();
  Host::Routine PlayWAFeedbackTwoStepFour();
  void OnChoralSentencePlayed();
  Host::Routine PlayChoralSentence();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<ClapOMeter> _meter;
  Host::Injected<Opening> _opening;
  Host::Injected<Finale> _finale;
  Host::Injected<PhrasefestReporter> _reporter;
  Host::Injected<IPhrasefestTileFactory> _tileFactory;
  Host::Injected<ILookAtTargetFactory> _lookAtTargetFactory;
  Host::Shared<SpriteDictionary> _sprites;  // by the sentences' keys
  std::vector<PhrasefestEndActivityDataPayload> _endActivityPayload;
  std::vector<PhrasefestAttemptDataPayload> _roundAttempts;

  bool _earButtonPressed = false;  // the child has been told what to do with the words
  std::string _inactivityVO;       // forgotten when it has ended: a script that says the same line must not be cut off
  Host::RoutineHandle _earButtonSequence;

  // Of the round
  int _waCounter = 0;  // wrong answers
  bool _earButtonPressedThisRound = false, _choralSentencePlayed = false;
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
