#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/word-house/gameplay/Pendulum.h"
#include "games/word-house/gameplay/Rewards.h"
#include "games/word-house/gameplay/Touches.h"
#include "legacy/util/PromiseUtilities.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The course of a round in all three levels: the pendulum brings the tiles, the child boxes and blends them and taps
// the check mark, and a word that was right at once is flown to the tree. A level adds its instructions and its help.
class QuillfinchGameplayControllerBase
    : public LevelController<BasicGameplaySettings, GameWorldData, IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<QuillfinchGameplayControllerBase>& d);

  void GameEnd(GameEndType endType) override;
  void Dispose() override;

 protected:
  using State = InactivityState;
  using TweebleMove = ChickadeeAnimationNames;

  QuillfinchGameplayControllerBase();

  IPlayerDataService& Round() const { return *_playerDataService; }
  IBirdHouseController& House() const { return *_worldController->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }
  IChickadeeController& Tweeble() const { return *_worldController->Chickadee; }
  const NarratorVoKeys& Narrator() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Sfx() const { return Settings->SfxKeys; }
  void Expect(State state) { _idle->SetState(state); }

  // What a level says for itself.
  virtual Host::Routine CommonIntro();  // once the tiles have come
  virtual Host::Routine StartRoundIntro();
  virtual Host::Routine StartTutorial() { co_yield 0s; }
  virtual Host::Routine WA1Sequence() = 0;
  virtual void WA1Reset() = 0;  // undoes what that leaves behind when it is cut short
  virtual Host::Routine WA2Sequence(bool playThatsAlmostRight) = 0;
  virtual Host::Ref<QuillfinchTile> CreateBlendedWordTile() = 0;
  virtual BoxList RoundTileTargets() const { return House().GetCurrentRoundTileTargets(); }

  // Idle prompts.
  virtual IPromise<> WA0InactivitySequence() = 0;
  virtual IPromise<> WA1InactivitySequence() { return WA0InactivitySequence(); }
  virtual IPromise<> WA2InactivitySequence() { return Promise<>::Resolved(); }
  virtual IPromise<> SubmitButtonSequence();
  virtual std::string GetSubmitButtonVO() const;
  virtual std::string LetterToDrag() const { return Round().Letter(); }

  Host::Injected<Storyteller> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<BlendingSlider> _slider;
  Host::Injected<Touches> _touches;
  Host::Injected<IScoreService> _score;

 private:
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  void SetupParts();
  IPromise<> SetupInactivityService() override;
  IPromise<> LoadTileInfo();
  IPromise<> TryStartNextRound() override;
  IPromise<> ResetForRound() override;
  IPromise<> PlayRoundIntroSequence() override;
  void PauseWorld(bool isPaused) override;
  void OnDestroyed() override;

  Host::Routine RoundIntroSequence();
  Host::Routine LevelOutroSequence();
  void LetChildAnswer(bool isAllowed);
  void OnHomeButtonClicked(Sender, ClickArgs) { GameEnd(GameEndType::Cancel); }
  void OnChildActed();
  void Submit();
  void SubmitButtonSequenceExecutor(bool kill);
  Host::Routine CommonWASequence();
  Host::Routine CorrectAnswerSequence();
  IPromise<> AskToDragLetter(const std::string& whereTo);

  Host::Injected<Pendulum> _pendulum;
  Host::Injected<Rewards> _rewards;
  Host::Injected<IQuillfinchInactivityService> _idle;
  Host::Injected<QuillfinchReporter> _reporter;
  Host::Injected<ILookAtService> _lookAtService;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
