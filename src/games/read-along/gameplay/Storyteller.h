#pragma once
#include "games/common/sound/Storyteller.h"
#include "games/read-along/projector/DragAndDrop.h"
#include "games/read-along/projector/ProjectorController.h"
#include "games/read-along/world/GameWorldController.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// Pimm's voice and the helping hand, and the room in which they tell the story.
class Storyteller final : public Common::StorytellerOf<BasicGameplaySettings> {
 public:
  static constexpr Host::Duration Pause{0.45};  // between two lines

  static void Describe(Host::Description<Storyteller>& d);

  Host::Ref<IGameWorldController> WorldController;  // from the level, too

  ProjectorController& Projector() const { return *WorldController->ProjectorController; }
  DragAndDrop& Slider() const { return *WorldController->SliderController; }
  bool ReadsFirst() const { return Settings->ModeSettings.IsEcho(); }  // and not together with the child

  // Without a tag: the settings name none.
  Host::RoutineHandle Run(Host::Routine script) { return _routines->Run(std::move(script)); }
  Host::Routine SayAndPause(std::string line);  // not counted as idle time
  void StopVoices() { _gameAudioService->StopAllInLayer(VoiceLayer); }
  void RestartTimer() { _inactivity->RestartTimer(); }
  void PauseTimer(bool isPaused) { _inactivity->PauseTimer(isPaused); }
  void GiveWay();  // to a child who does something

  const std::string& SliderInstruction() const;
  void PointAt(const Place& target) { HoverHelpingHand(target->Position()); }
  void ShowSliderHint();

 private:
  Host::Injected<IInactivityService> _inactivity;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
