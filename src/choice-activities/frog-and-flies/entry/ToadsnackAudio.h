#pragma once
#include "choice-activities/frog-and-flies/media/ToadsnackSfxPlayer.h"
#include "templates/audio/TemplatesAudioService.h"

namespace Ombrel::Toadsnack {

// Plays the scene's sounds through the app's services. There is one narrator: a new line stops the last, whose task
// ends as cancelled. Effects neither stop a line nor are stopped by one.
class ToadsnackAudio final : public Host::Object {
 public:
  ToadsnackAudio(Host::Injected<Templates::ITemplatesAudioService> templatesAudioService,
                 Host::Injected<AudioService::AudioService> audioService);

  void Serve(ToadsnackSfxPlayer& player);

  // These loop, and end when they have begun.
  Host::Task<> PlayMusic(FrogSoundAddresses sound);
  Host::Task<> PlayAmbientSound(FrogSoundAddresses sound);

 private:
  Host::Task<> PlayAudioClip(Host::Shared<Host::AudioClip> clip, MixerGroupNames group);
  Host::Task<> PlayAudioFromAddress(std::string key, MixerGroupNames group);
  Host::Task<> Loop(FrogSoundAddresses sound, MixerGroupNames group, float volume);
  Host::CancelToken TakeTurn(MixerGroupNames group);

  Host::Injected<Templates::ITemplatesAudioService> _templatesAudioService;
  Host::Injected<AudioService::AudioService> _audioService;
  Host::CancelSource _narratorCancellation;
};

}  // namespace Ombrel::Toadsnack
