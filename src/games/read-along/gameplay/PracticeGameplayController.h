#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/read-along/data/GameData.h"
#include "games/read-along/gameplay/StoryEnd.h"
#include "games/read-along/gameplay/StoryTitle.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// Keeps the course of the story: from its title, page by page as the child reads, to its end. In echo mode Pimm reads
// first and the child after; in choral mode the slider sets Pimm reading along.
//
// All steps are routines that run side by side, and the gates of `StoryControls` keep them apart. A routine whose line
// is cut off stays where it is, so whoever cuts one off opens the gates in its place.
class PracticeGameplayController final
    : public Common::LevelController<BasicGameplaySettings, ReadingWithPimm::GameWorldData, IGameWorldController,
                                     PlayerData::IPlayerDataService> {
 public:
  static void Describe(Host::Description<PracticeGameplayController>& d);
  PracticeGameplayController();

  bool IsChoralAudioPlaying() const { return _controls->IsPimmReadingAlong(); }
  IPromise<> PlaySound(const std::string& key) { return _pimm->PlaySound(key); }
  void GameEnd(GameEndType endType) override;
  void Dispose() override;

  // For controls and animations of the scene.
  void SaveInputState() { _controls->Save(); }
  void DisableAllInputs() { _controls->CloseAll(); }
  void ReenableInputs() { _controls->Restore(); }
  void OnReadingOutLoudPressed() { _controls->ReportTap("reading_icon", false); }

  // A story has no right or wrong answers to play anything for.
  IPromise<> PlayCaSequence() { return Promise<>::Resolved(); }
  IPromise<> CompleteCaSequence() { return Promise<>::Resolved(); }
  IPromise<> PlayWaSequence() { return Promise<>::Resolved(); }

 private:
  using Story = PracticeGameplayController;

  Steps SetupSteps() override;
  IPromise<> SetupWorld() override;
  IPromise<> SetupCardSprites();
  void SetupStory();
  std::vector<std::pair<Host::Event<>*, Host::Callback<>>> Handlers();
  IPromise<> ResetForRound() override { return Promise<>::Resolved(); }
  IPromise<> PlayRoundIntroSequence() override;
  void PauseWorld(bool isPaused) override;

  // The course.
  void OnNextButtonPressed();
  Host::Routine OpenPage();
  void OnEarButtonPressed() { Listen("listen_button"); }
  void OnPictureButtonPressed() { Listen("screen"); }
  void Listen(const std::string& objectName);
  Host::Routine ReadPage(bool wasNextOpen);
  void OnSentenceRead();
  void OnSaidGoodbye() { GameEnd(GameEndType::Complete); }

  // Reminders.
  struct Prompt {
    std::string Line;
    Place Target;  // of the hand; without one it shows the slider's way
  };
  IPromise<> OnInactiveThresholdReached() override;
  Host::Routine PlayInactivity();
  std::optional<Prompt> ChoosePrompt() const;
  void OnSliderMoving();

  Host::Injected<Storyteller> _pimm;
  Host::Injected<StoryPages> _pages;
  Host::Injected<StoryControls> _controls;
  Host::Injected<StoryTitle> _title;
  Host::Injected<StoryEnd> _end;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
