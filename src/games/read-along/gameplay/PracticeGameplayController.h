#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/common/sound/GameSounds.h"
#include "games/read-along/data/GameData.h"
#include "games/read-along/gameplay/BasicGameplaySettings.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ProjectorController.h"
#include "games/read-along/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// Tells the story. Slide 0 is its title, which doubles as the tutorial, and the end page follows the last sentence.
// In echo mode Pimm reads first and the child after; in choral mode the slider sets Pimm reading along.
//
// Its steps are routines that run side by side. Gates keep them apart: the ear's (for the picture too), the next
// button's, the slider's `AllowInputs`, and the projector's `AllowTaps` for single words. A routine whose line is cut
// off stays where it is, so whoever cuts one off opens the gates in its place.
class PracticeGameplayController final
    : public Common::LevelController<BasicGameplaySettings, ReadingWithPimm::GameWorldData, IGameWorldController,
                                     PlayerData::IPlayerDataService> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);
  PracticeGameplayController();

  bool IsChoralAudioPlaying() const { return _choralAudioPlaying; }
  IPromise<> PlaySound(const std::string& key) { return _sounds->PlaySound(key); }
  void GameEnd(GameEndType endType) override;
  void Dispose() override;

  // For controls and animations of the scene.
  void SaveInputState();
  void DisableAllInputs();
  void ReenableInputs();
  void OnReadingOutLoudPressed();

  // A story has no right or wrong answers to play anything for.
  IPromise<> PlayCaSequence() { return Promise<>::Resolved(); }
  IPromise<> CompleteCaSequence() { return Promise<>::Resolved(); }
  IPromise<> PlayWaSequence() { return Promise<>::Resolved(); }

 private:
  using Routine = Host::Routine;
  using Story = PracticeGameplayController;

  static constexpr Host::Duration DelayBetweenVO{0.45};

  // StorySetup.cpp
  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  void SetupHelpingHand();
  IPromise<> SetupCardSprites();
  void SetupStory();
  std::vector<std::pair<Host::Event<>*, Host::Callback<>>> Handlers();
  IPromise<> ResetForRound() override { return Promise<>::Resolved(); }
  IPromise<> PlayRoundIntroSequence() override;
  void PauseWorld(bool isPaused) override;

  // PracticeGameplayController.cpp
  void SetEarButton(bool isOpen);  // the gate with its look
  void SetNextButton(bool isOpen);
  void LogTap(const std::string& objectName, bool isInteractable);
  void StartRoundLog();
  void EndRoundLog();

  // StoryTitle.cpp
  Routine PlayTitlePageIntro();
  Routine PlayTitlePageTutorialPromptOne();
  Routine PlayTitlePageTutorialPromptTwo();
  Routine PlayTitlePageTutorialPromptThree();
  Routine PlayNextButtonTutorialAudio();

  // StoryPages.cpp
  void OnNextButtonPressed();
  void PlayNextButton();
  void TurnPage();
  Routine NextPageSequence();
  void OnEarButtonPressed();
  void OnPictureButtonPressed();
  void Listen(const std::string& objectName);
  void AcceptPress();
  Routine PlayStoryAudio();
  Routine PlaySplitAudio();
  void LogSpokenWord(const std::string& word, int index);
  std::vector<std::string> Words() const;

  // StorySlider.cpp
  void SliderStartEvent();
  void SliderEndEvent();
  void OnSliderAtEnd();
  void OnTryAgain();
  Routine TryAgainSequence();
  void OnChoralSentencePlayed();
  Routine PlayChoralSliderAudio();
  void AbandonChoralReading();
  Routine RewindSlider();
  void HandBackSlider();

  // StoryEnd.cpp
  Routine TransitionToEndPage();
  void RepeatStorySequence();
  void PlayStoryAgain();
  Routine PlayPopupSequence();
  void OnYesButtonPressed();
  void OnNoButtonPressed();
  bool TryAnswer(const std::string& objectName);
  Routine YesButtonSequence();
  Routine PlaySubsequentTitleSequence();
  Routine NoButtonSequence();
  Routine CloseEndDialogue();
  void TurnToGoodbye();
  Routine GameEndSequence();

  // StoryPrompts.cpp
  struct Prompt {
    std::string Line;
    Place Target;  // of the hand; without one it shows the slider's way
  };
  IPromise<> OnInactiveThresholdReached() override;
  Routine PlayInactivity();
  std::optional<Prompt> ChoosePrompt() const;
  void PointAt(const Place& target);
  void ShowSliderHint();
  void DisableHelpingHand();
  void StopInactivityAudio();

  Host::RoutineHandle Run(Routine routine) { return _gameRoutineService->Run(std::move(routine)); }
  Routine Say(const std::string& line) { return _sounds->Say(line); }
  void StopVoices() { _gameAudioService->StopAllInLayer(VoiceLayer); }
  void RestartTimer() { _inactivityService->RestartTimer(); }

  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }
  const std::string& SliderInstruction() const {
    return _echoMode ? Lines().DragTheSliderAndReadOutLoud : Lines().DragTheSliderAndReadOutLoudWithMe;
  }
  const std::string& Sentence() const { return Settings->Sentences.at(_sentenceCounter); }
  int EndPage() const { return static_cast<int>(Settings->Sentences.size()); }

  Host::Injected<Common::GameSounds> _sounds;
  Host::Ref<ProjectorController> _projector;
  Host::Ref<DragAndDrop> _sliderController;
  std::vector<std::string> _storyAudioStrings;
  bool _echoMode = false;

  int _sentenceCounter = 0;
  bool _isTutorial = true, _firstPlaythrough = true;
  bool _tappedEarButtonOnce = false;  // on this slide
  bool _choralAudioPlaying = false;
  Host::RoutineHandle _choralReading;
  bool _endDialogueVisible = false, _endButtonsLocked = false;

  bool _earButtonEnabled = false, _ffButtonEnabled = false;
  bool _earButtonInputState = false, _ffButtonInputState = false, _sliderControllerInputState = false;  // as saved

  int _roundCount = 0;
  bool _hasSentStartRoundLog = false;
  Host::Duration _roundStartTime{}, _sliderStartTime{};
  std::int64_t _audioDuration = 0;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
