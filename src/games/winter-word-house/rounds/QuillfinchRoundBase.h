#pragma once
#include <functional>

#include "games/common/sound/GameSounds.h"
#include "games/winter-word-house/data/Payloads.h"
#include "games/winter-word-house/data/QuillfinchConstants.h"
#include "games/winter-word-house/sound/SoundKeys.h"
#include "legacy/game-kit/elkonin-boxes/TileHandling.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/timelines/TimelineManager.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// One round: the wait for the pendulum, intro, gameplay, outro and clean-up. Its sequences are written as scripts:
//
//   return Run({Say(NarratorVo::WeGotIt), Wait(0.5s), Do([this] { AskForCheckMark(); })});
//
// A round that has been cleaned up counts as destroyed, so no step of any script runs after that.
class QuillfinchRoundBase : public Host::Object {
 public:
  static void Describe(Host::Description<QuillfinchRoundBase>& d);

  virtual void Setup();
  IPromise<> Play();  // fails if any of its scripts does
  void ForceEnd();    // skips all but the clean-up; an outro that has begun may play on
  void Dispose() override;

  virtual void CheckAndSetInactivityState() {}
  virtual void InterruptInactivity();  // the child has acted

  const LetterTiles& GetDraggableTiles() const { return _draggableTiles; }  // by their homes; one may have left
  const LetterTile& GetTileForScoreTree() const { return _tileForScoreTree; }

 protected:
  using Step = Promises::V1::Core::SequenceStep;
  using Script = std::vector<Step>;

  virtual IPromise<> PendulumWait();
  virtual IPromise<> RoundIntro() = 0;
  virtual void RoundGameplay() = 0;  // lasts until `_onRoundCompletePromise` is resolved
  virtual IPromise<> RoundOutro() = 0;
  virtual void OnSubmitPressed() = 0;
  virtual void OnChickadeePressed() = 0;
  virtual IPromise<> InactivityCallback() = 0;

  // The steps of scripts.
  Step Do(std::function<void()> action) { return {this, std::move(action)}; }
  Step Await(std::function<IPromise<>()> action) { return {this, std::move(action)}; }
  Step Say(SoundKey key, std::string variable = "", Host::Duration before = {}, Host::Duration after = {});
  Step Wait(Host::Duration time);
  Step InTurn(Script script);  // a script as one step of another

  static IPromise<> Run(Script script);
  void RunBeside(Script script);
  // A script that the child's next action cuts short. Either way it then tidies up, lets the idle timer run and
  // resolves.
  IPromise<> Prompt(Script script, std::function<void()> tidyUp = nullptr);
  IPromise<> PlaySkippable(TimelineKeys key, const TimelineMetadata& metadata = {});  // `ForceEnd` jumps to its end

  const RoundDataPayload& Data() const;
  const std::string& Word() const { return Data().Word; }
  bool IsSkipped() const { return _isSkipped; }
  int NumAnswerAttempts() const { return static_cast<int>(_scoreDataPayload.Attempts.size()); }

  void ListenForInactivity();
  void AddAttempt(const std::vector<std::string>& answer, const std::string& target);  // a right one ends the gameplay
  void OfferCheckMark();                                                               // the hand points at it
  void StartIdleBreaks(const LetterTiles& tiles);                                      // the chickadee's too
  void StopIdleBreaks();
  void PutTileOnScoreTree();  // and return to the house, unless that fills it

  Host::Injected<IQuillfinchWorldController> _worldController;
  Host::Injected<IBirdHouseController> _birdHouseController;
  Host::Injected<IElkoninBoxController> _elkoninBoxController;
  Host::Injected<IHelpingHandService> _helpingHandService;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  Host::Injected<IQuillfinchLearningAnalyticsReporter> _learningAnalyticsReporter;
  Host::Injected<IQuillfinchInactivityService> _inactivityService;
  Host::Injected<IChickadeeController> _chickadeeController;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<ITimelineManager> _timelineManager;
  Host::Injected<IScoreTreeController> _scoreTreeController;
  Host::Injected<IQuillfinchTileAssetManager> _tileAssetManager;

  const IPromise<> _onPendulumPressedPromise = Host::Make<Promise<>>();
  const IPromise<> _onRoundCompletePromise = Host::Make<Promise<>>();
  Host::Shared<TileHandling> _tileHandling;
  LetterTiles _draggableTiles;
  LetterTile _tileForScoreTree;

 private:
  void EndPrompt();
  void OnScriptFailed(const Host::Error& error);
  void RoundCleanup();
  void RecordScore();
  void ResetScene();

  Host::Injected<Games::Common::GameSounds> _sounds;
  Host::Injected<IGameRoutineService> _routineService;
  Host::Injected<ICuckooController> _cuckooController;
  Host::Injected<IQuillfinchScoreService> _scoreService;

  const IPromise<> _trouble = Host::Make<Promise<>>();
  IPromise<> _cancelableVoSequence;
  std::function<void()> _afterPrompt;
  std::vector<IPromise<>> _sideSequences;
  std::vector<std::pair<TimelineKeys, IPromise<>>> _skippableTimelines;
  QuillfinchRoundScoreDataPayload _scoreDataPayload;
  bool _isSkipped = false, _sawWrongAnswerFeedback = false;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
