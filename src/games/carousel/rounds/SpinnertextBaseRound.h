#pragma once
#include "games/carousel/ride/Carousel.h"
#include "games/carousel/services/SpinnertextLearningAnalyticsReporter.h"
#include "legacy/game-kit/floor-lights/DiscoLightUpdateService.h"
#include "legacy/game-kit/tiles/TileFactory.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// What the controller gives a round.
struct RoundSetup {
  Host::Shared<SpinnertextRoundDataPayload> RoundData;
  Host::Shared<GameAudioData> AudioData;
  int RoundNumber = 1;
  bool IsLastRound = false;
  Host::Ref<Spinnertext::Carousel> Carousel;
  Host::Shared<TileSetupInfo> TileSetup;
  std::string TileColor;
  Host::Ref<Host::Camera> Camera;
  Host::Shared<ISpinnertextLearningAnalyticsReporter> Reporter;
};

// What both kinds of round share, above all the building of a word: its tiles fill the current mascot's slots
// strictly from the left, the child taps the mascot, and the letters merge into the word.
class SpinnertextBaseRound : public Host::Object {
 public:
  static void Describe(Host::Description<SpinnertextBaseRound>& d);

  IPromise<> Setup(const RoundSetup& setup);  // resolves when the round has ended
  virtual int GetScore() const { return IsPassed() ? 1 : 0; }
  SpinnertextRoundSummary GetSummary() const;
  void Dispose() override { Reset(); }

 protected:
  using TileRef = Host::Ref<ISpinnertextTile>;
  static constexpr int SlipsToFail = 3;

  // Its course.
  virtual IPromise<> CreateTiles(const Host::Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) = 0;
  virtual IPromise<> SetupMascots() = 0;
  virtual IPromise<> PlayRobotIntro() { return Promise<>::Resolved(); }
  virtual void StartRound() = 0;
  virtual void OnCorrectAnswer() = 0;
  virtual void OnWrongAnswer() = 0;
  virtual IPromise<> PlayContinueVO() { return Promise<>::Resolved(); }  // after a built word has been read
  virtual void EndRound();
  virtual void Reset();
  void ListenToAnswers(bool listens);

  // Keeping count.
  int NumOfSlips() const { return std::ssize(_slips); }
  bool IsPassed() const { return NumOfSlips() < SlipsToFail; }
  void AddSlip(const std::string& selectedWord) { _slips.push_back({selectedWord}); }
  void CountWrongAnswer();
  void ResetAllWAFValues();
  void LogRoundEnd() { _gameAnalyticsReporter->LogEndRoundEvent(IsPassed(), _isGuidedGameplay, NumOfSlips()); }
  ISpinnertextLearningAnalyticsReporter::SubmitType SubmitType() const;

  // The current word's tiles.
  const Letters& CurrentLetters() const { return _roundDataPayload->Phonemes.at(_currentWord); }
  TileRef SetupTileUsingLetterData(const LetterData& letter, const std::string& color);
  TileRef CreateWordTile(const LetterData& word, const std::string& color);
  void CreateLetterTiles(const std::string& color);  // with their ghosts
  void AimAtCurrentMascot(TileRef tile);

  // Filling the slots.
  Host::Ref<ShelfAnchor> NextSlot() const { return _carousel->GetCurrentMascotTargets().at(_forcedDropzoneIndex); }
  TileRef ForcedTile() const { return _tiles.at(_forcedTileIndex); }
  void AllowDragTiles();
  void ForceDragNextTile();  // only the right one can be dragged, and the hand shows how
  void EnableAllTiles(bool enable);
  void StopListeningToDrops();
  void ShowGhostTiles(bool show);
  virtual void OnTilePickedUp(TileRef tile);

  // Lines and scenes.
  bool IsSightWord() const { return _currentWord == "i" || _currentWord == "a" || _currentWord == "are"; }
  InactivityState MakeTheWordPrompt() const;
  InactivityState FreeChoicePrompt() const;
  IPromise<> Instruct(InactivityState prompt, const std::string& word);  // and from its end on, when the child is idle
  IPromise<> PlayDragHerePrompt();                                       // the forced tile waits for its end
  IPromise<> Say(const std::string& key) { return _audioManager->Play(key); }
  IPromise<> SayWithWord(const std::string& format) { return _audioManager->Play(format, _currentWord); }
  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time); }
  IPromise<> PlayMascotTapSequence();
  IPromise<> PlayCelebrationAnimation();

  // Lights.
  void StartOnPattern() { _gameRoutineService->Run(StartOnPatternEnum()); }
  virtual void StartIdlePattern();
  void StartCelebrationPattern();

  Host::Injected<ITileFactory> _tileFactory;
  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<ISpinnertextInactivityService> _inactivityService;
  Host::Injected<IDiscoLightUpdateService> _discoService;
  Host::Injected<IGameRoutineService> _gameRoutineService;

  Host::Shared<SpinnertextRoundDataPayload> _roundDataPayload;
  Host::Shared<Audio::GameAudioData> _gameAudioData;
  Host::Shared<ISpinnertextLearningAnalyticsReporter> _gameAnalyticsReporter;
  Host::Ref<Spinnertext::Carousel> _carousel;
  Host::Ref<Host::Camera> _camera;
  int _roundNumber = 1;
  bool _isLastRound = false;

  std::string _currentWord;
  TileList _tiles;  // those that are not yet fixed in a slot
  TileList _ghostTiles;
  TileRef _finalWordTile;
  int _forcedTileIndex = 0, _forcedDropzoneIndex = 0;
  int _numOfWAs = 0;  // the level of help
  bool _isGuidedGameplay = false, _logBuildSubmit = false;

 private:
  TileRef CreateTile(Tile::Size size, const std::string& color);
  int IndexOf(const TileRef& tile) const;
  void LogTileTap(TileRef tile);
  void OpenNextSlot();
  void Offer(const TileRef& tile);
  void ShowHelpingHandDrag();
  void CheckIfAllTilesDragged();
  void AcceptTile(TileRef tile);
  void PlaySubmitPrompt();

  IPromise<> PlayVoxlingVOSequence();
  IPromise<> PlayTileCombineAnimation();
  IPromise<> PlayWordVO();
  Host::Routine StartOnPatternEnum();

  IPromise<> _roundPromise;
  std::vector<SpinnertextAttemptData> _slips;
  bool _showDragHelpingHand = false;  // again, after a missed drop
  TileRef _currentlyDraggedTile;
  int _currentlyDraggedTileIndex = -1;
};

using ISpinnertextRound = SpinnertextBaseRound;

}  // namespace Ombrel::Keldra::Reading::Spinnertext
