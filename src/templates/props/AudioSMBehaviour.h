/*
 * Starts a delayed sound from within an animator's state: entering rearms it, and updates compare
 * the time spent with the delay until it has played.
 */
#pragma once
#include "host/animators/StateBehaviour.h"
#include "templates/audio/TemplatesAudioService.h"

namespace Ombrel::Templates {

// Plays a sound some time into an animator's state, once for each entry.
class AudioSMBehaviour final : public Host::StateBehaviour {
 public:
  static void Describe(Host::Description<AudioSMBehaviour>& d) {
    d.Bases<StateBehaviour>()
        .Field("_audio", &AudioSMBehaviour::_audio)
        .Field("_delay", &AudioSMBehaviour::_delay)
        .Inject(&AudioSMBehaviour::_audioService);
  }

  void OnEnter(Host::Animator&, const Host::StateInfo&) override { _audioPlayed = false; }

  void OnUpdate(Host::Animator&, const Host::StateInfo& state) override {
    // Progress is a fraction, so a state of 2 s at 0.25 has run for 0.5 s. Leaving the state
    // before the delay is over plays nothing.
    if (_audioPlayed || !_audio.IsKeyValid() || state.Length() * state.Progress < _delay) return;
    // Set before playing, so the next update can't start the sound again.
    _audioPlayed = true;
    _audioService->PlayAudio(_audio).Forget();
  }

 private:
  Host::Injected<ITemplatesAudioService> _audioService;
  ITemplatesAudioService::ClipReference _audio;
  Host::Duration _delay{};
  bool _audioPlayed = false;
};

}  // namespace Ombrel::Templates
