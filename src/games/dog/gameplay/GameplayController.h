#pragma once
#include "games/dog/data/ScoreService.h"
#include "games/dog/gameplay/LevelScripts.h"
#include "games/dog/gameplay/Touches.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

template <class TData = void>
class GameplayController;

// The course of both levels. In each round the child feeds the dog, puts creatures into its boxes and taps the check
// mark, and is praised or helped. What a round says and asks for is the level's own.
template <>
class GameplayController<> : public LevelScripts {
 public:
  static void Describe(Host::Description<GameplayController>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

  Host::Injected<IValidityStrategy> ValidityStrategy;
  Host::Injected<IScoreService> ScoreService;

 protected:
  GameplayController();

  IPromise<> ResetForLevel() override;
  IPromise<> BringDogAndBones(Steps meanwhile);  // as the loading screen goes
  void PrepareRound();                           // the dog, the card, the answer and the score
  void ReportRoundStart(GameRoundType type);
  void ReportRoundEnd();
  IPromise<> EndGameAfterFiveSeconds();
  IPromise<> Watched(IPromise<> script);  // which brings the error popup if it fails, unless by being cancelled

  // A level's answers to the child's touches
  virtual void OnBonePressed(const Bone& bone) = 0;
  virtual void OnBoneTapped(const Bone& bone) = 0;
  virtual void OnBoneMissed(const Bone& bone, bool isLost) = 0;
  virtual void OnVoxlingPressed(const Creature& voxling) = 0;
  virtual void OnVoxlingPickedUp(const Creature&) {}
  virtual void OnVoxlingPlaced(const Creature& voxling, int box) = 0;

  // And to a submit
  virtual int WrongAttemptsBeforeHelp() const = 0;  // by the hand
  bool IsHelped() const { return ScoreService->RoundWrongAttemptsCount() >= WrongAttemptsBeforeHelp(); }
  virtual IPromise<> PlayCaSequence() = 0;
  IPromise<> CompleteCaSequence(Step earnCard, Step afterLosingIt);  // which of them, the round's attempts say
  virtual IPromise<> PlayWaSequence() = 0;
  Step SendAllHome();
  virtual IPromise<> PlayRoundOutroSequence() = 0;

  virtual Steps IdlePrompt() = 0;  // of the turn's phase
  virtual void EndIdlePrompt() { World().SetIdleInteractionsAllowed(true); }

  Host::Injected<Turn> _turn;
  Host::Injected<AnswerBoxes> _boxes;
  Host::Injected<Touches> _touches;
  Host::Injected<SniffletoneReporter> _reporter;

 private:
  using Self = GameplayController;
  using Click = Host::Shared<ClickableEventArgs>;

  Steps SetupSteps() override;
  void SetupDeskCollider();
  IPromise<> SetupWorld() override;
  IPromise<> LoadMaterial(const std::string& name, Host::Shared<Host::Material>& material);
  void ListenToChild();
  IPromise<> SetupElongatedWordBlendData();
  IPromise<> SetupFinalWordPhonemeValues();
  IPromise<> SetupCardSprites();
  IPromise<> TryStartNextRound() override;  // a level that is passed ends, whatever rounds are left
  IPromise<> OnInactiveThresholdReached() override;
  void PauseWorld(bool isPaused) override;

  void OnBoneFed(const Bone& bone);
  IPromise<> OnBoneFedToDog();
  void OnCardClicked(Sender sender, Click);
  void OnSubmitButtonClicked(Sender, Click);
  void Judge();
  void OnScriptFailed(const Host::Error& error);

  Host::Injected<IWalkerUpdateService> _walkerUpdateService;
  Host::Injected<GameFailure> _gameFailure;
  IGameWorldController::Supplies _supplies;
};

// Base of a level's controller, with the class of its settings.
template <class TData>
class GameplayController : public GameplayController<> {
 public:
  void Setup(Host::Shared<Games::Common::LevelSettings> settings) override {
    if (!settings.template As<TData>()) return LogWrongSettings(settings, typeid(TData));
    GameplayController<>::Setup(settings);
  }

 protected:
  const TData& Keys() const { return static_cast<const TData&>(*Settings); }
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
