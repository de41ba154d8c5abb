#pragma once
#include <string>

#include "app/audio/AudioService.h"
#include "shell/child-selection/ScreenController.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword {

// Base of the popups that talk to the selected child. Each speaks one line at a time, and falls silent when it
// is hidden. None waits for its voice or its avatar: without them it still works.
class PicturePasswordScreen : public ScreenController {
 public:
  static void Describe(Host::Description<PicturePasswordScreen>& d);

 protected:
  void OnDisabled() override { StopVoiceOver(); }

  // Says the clip, and then the reminder again and again, as long as the child does nothing.
  Host::Task<> PlayVoiceOver(std::string clipKey, std::string reminderKey);
  Host::Task<> PlayVoiceOver(std::string clipKey) { return PlayVoiceOver(clipKey, clipKey); }
  void StopVoiceOver();                                                         // one that is still loading too
  Host::Task<> InitializeStudentController(Host::Ref<Host::SceneObject> dock);  // shows the selected child there

 private:
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Shared<AudioService::SoundPlayInstance> _soundPlayInstance;
  Host::CancelSource _voiceOver;
  Host::Ref<Shell::StudentIconController> _studentIconController;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword
