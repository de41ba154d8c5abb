#pragma once

#include "app/audio/AudioService.h"
#include "host/Host.h"
#include "host/sound/AudioClip.h"

namespace Sample {

// The activity's one voice: it says one thing at a time, and keeps quiet during a pause.
class Narrator final : public Host::Object {
 public:
  explicit Narrator(Host::Injected<Ombrel::AudioService::AudioService> audioService)
      : _audioService(std::move(audioService)) {}

  // One after the other. It cuts short what was being said, whose task is cancelled. It never ends in a pause.
  Host::Task<> Say(std::vector<Host::Shared<Host::AudioClip>> clips);
  void Hush();
  void SetPaused(bool isPaused);

 private:
  Host::Injected<Ombrel::AudioService::AudioService> _audioService;
  Host::Shared<Ombrel::AudioService::SoundPlayInstance> _sound;
  Host::CancelSource _speech;
  bool _isPaused = false;
};

}  // namespace Sample
