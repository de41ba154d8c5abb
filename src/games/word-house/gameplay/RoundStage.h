#pragma once
#include "games/word-house/gameplay/GameplayController.h"
#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// What a round's sequences are written in: its tiles and where they look, the voices, and the helping hand.
// `co_yield Say(key)` speaks with a short pause before and after; `PlaySound(key)` does not wait.
class RoundStage : public GameplayController {
 public:
  static void Describe(Host::Description<RoundStage>& d);

  // For the tiles.
  bool IsCurrentWordSoftTHWord() const;
  const OversizedWordData* GetOversizedWordData(const std::string& wordToCheck) const;             // may be none
  void PlayTileLookAt(Host::Ref<QuillfinchTile> tile, Host::Duration soundLength, bool fromDrag);  // as it speaks
  void ResetTilesLookAt(std::optional<Host::Duration> waitDelay = {});
  Host::Routine KillLookAtAfterDelay(Host::Duration delay);

 protected:
  using State = InactivityState;
  using TweebleMove = ChickadeeAnimationNames;

  IPlayerDataService& Round() const { return *PlayerDataService; }
  IBirdHouseController& House() const { return *WorldController->BirdHouse; }
  IBirdHouseView& HouseView() const { return *House().View(); }
  IScoreTreeView& Tree() const { return *WorldController->ScoreTree->View(); }
  IChickadeeController& Tweeble() const { return *WorldController->Chickadee; }
  ICuckooController& Cuckoo() const { return *WorldController->Cuckoo; }
  const NarratorVoKeys& Narrator() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Sfx() const { return Settings->SfxKeys; }

  Host::RoutineHandle Run(Host::Routine routine);  // as part of the core game
  void Expect(State state) { GameInactivityService->SetState(state); }

  // Tiles, in RoundTiles.cpp.
  virtual BoxList RoundTileTargets() const { return House().GetCurrentRoundTileTargets(); }
  void SetupCurrentRoundTiles();
  Host::Ref<QuillfinchTile> MakeTile(const std::string& text, TileSize size, Place home, Host::Vector3 spawnPosition,
                                     TileOptions options = {});
  Host::Ref<QuillfinchTile> MakeBoxedTile(const std::string& text, int box, Host::Vector3 spawnPosition,
                                          bool updateDoneButton);  // that can only be tapped
  // The first in the game with that text, or none; for dragging, the first that is in no box.
  Host::Ref<QuillfinchTile> GetQuillfinchTileByLetter(const std::string& letter, bool isForDragging = false) const;
  TileList UnusedTiles() const;  // that still stand at their homes
  Texts GetPossibleChoices() const;
  std::string GetRoundName() const;
  static void LockSpecificTileInput(QuillfinchTile& tile) { tile.InputBlocked = true; }
  static void UnlockSpecificTileInput(QuillfinchTile& tile) { tile.InputBlocked = false; }
  void LockAllTileInput();
  void UnlockAllTileInput();
  void HideElkoninBoxTiles();
  void DiscardTilesInUse();

  void MakeAllTilesLookAt(Place toLookAt, std::optional<Host::Duration> waitDelay,
                          std::optional<Host::Duration> killLookAfterSeconds);
  void LookAtTweeble(Host::Duration time) { MakeAllTilesLookAt(Tweeble().MyTransform(), {}, time); }
  void MakeOtherTilesStopSpeaking(const QuillfinchTile& exceptThisTile);
  Host::Routine MakeTilesGasp();

  // Voices, in RoundVoices.cpp.
  IPromise<> PlaySound(const std::string& soundToPlay) { return _sounds->PlaySound(soundToPlay); }
  void PlayDelayedSound(const std::string& soundToPlay, Host::Duration timeToWait);
  bool PlayPhonemeSound(const std::string& letter, bool playElongated);  // true if it is the stretched one
  void StopSounds(const Texts& keys);
  Host::RoutineHandle WaitUntilSoundDone(const std::string& soundId, Host::Duration delay);
  Host::RoutineHandle Say(const std::string& key) { return WaitUntilSoundDone(key, Host::Duration(0.25)); }
  Host::RoutineHandle SayFeedback(const std::string& key, int level);
  void ReportFeedback(const std::string& key, int level);

  std::string ForWord(const std::string& format) const { return Host::Format(format, Round().CurrentCorrectWord()); }
  std::string TweebleWord() const { return ForWord(Settings->TweebleKeys.WordFormat); }
  std::string TweebleSlowWord() const { return ForWord(Settings->TweebleKeys.WordEmphasizedFormat); }
  std::string LetterName(const std::string& letter) const;
  std::string GetTweebleEncouragementAudio();
  std::string GetTweeblePunctuatingAudio();
  std::string Congratulation() const { return CollectionUtilities::RandomElement(Narrator().Congrats); }

  Host::Routine TweebleSaysWord(TweebleMove move = TweebleMove::TapClosedTrigger);
  Host::Routine TweebleSaysWordSlowly();
  void TweebleTapClosed();

  // Steps of idle prompts. The first line of each is reported, with the idle time or with that which a wait has stored.
  IPromise<> PlayPrompt(const std::string& key, bool useStoredTime = false);
  PromptStep Prompt(const std::string& key) { return {this, &RoundStage::PlayPrompt, key, false}; }
  PromptStep Line(const std::string& key) { return {this, &RoundStage::PlaySound, key}; }
  PromptStep WordFromTweeble();
  IPromise<> WaitForSecondsPromise(Host::Duration time);  // a cancel request leaves it pending
  void KillWaitForSecondsPromise();

  void ShowHelpingHand() { WorldController->HelpingHand->Show(); }
  void HideHelpingHand() { WorldController->HelpingHand->Hide(); }
  void DragHelpingHand(Host::Vector3 from, Host::Vector3 to);
  void HoverHelpingHand(Host::Vector3 pos) { WorldController->HelpingHand->Show(pos, /*continuePulsing=*/true); }
  void ShowDragToBox(const QuillfinchTile& tile, int box);

  Host::Injected<GameSounds> _sounds;
  Host::Injected<QuillfinchReporter> _reporter;
  TileList ActiveTiles;  // those on the ground come first, in the order of their homes

 private:
  void AddGroundTile(const std::string& text, bool hasAnimalLetters);
  void KeepAnswerFromItsLastSlot(const std::string& answer);
  TileList PrePopulateHouseTiles(const Texts& tileContent);
  Host::Routine MakeAllTilesLookAtRoutine(Place toLookAt, std::optional<Host::Duration> waitDelay,
                                          std::optional<Host::Duration> killLookAfterSeconds);
  Host::Routine ResetTilesLookAtRoutine(std::optional<Host::Duration> waitDelay);
  Host::Routine PlayDelayedSoundRoutine(std::string soundToPlay, Host::Duration timeToWait);
  Host::Routine WaitForSecondsRoutine(IPromise<> promise, Host::Duration time);

  int _lastAnswerSlot = -1;
  std::int64_t StoredInactivityTime = 0;  // in milliseconds
  std::optional<ExhaustiveList<std::string>> _tweebleRandomEncouragementAudio, _tweebleRandomPunctuatingAudio;
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
