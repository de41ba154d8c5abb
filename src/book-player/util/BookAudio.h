#pragma once
#include "templates/audio/TemplatesAudioService.h"

namespace Ombrel::TemplatesBookPlayer {

using AppAudioService = AudioService::AudioService;
using AudioService::Snapshots;
using Templates::ITemplatesAudioService;
using ClipReference = ITemplatesAudioService::ClipReference;

// How long the music takes to give way to a lesson, a video or a quiz, and to come back.
inline constexpr Host::Duration BackgroundMusicFadeTime{0.5};

// The sound that a feature is making, if any. It takes every call, also before the sound and after it.
class FeatureSound {
 public:
  FeatureSound(ITemplatesAudioService::Sound sound = nullptr) : _sound(std::move(sound)) {}

  explicit operator bool() const { return bool(_sound); }
  AudioService::SoundPlayInstance* operator->() const { return &*_sound; }
  bool IsOver() const { return !_sound || _sound->HasEnded(); }  // completed, stopped, or never begun

  void Pause() const;
  void Resume() const;
  void Stop() const;

 private:
  ITemplatesAudioService::Sound _sound;
};

// Ends when the clip has begun. A missing clip is logged and gives no sound; a cancelled one gives none silently.
Host::Task<FeatureSound> StartSound(Host::Shared<ITemplatesAudioService> audio, ClipReference clip,
                                    Host::CancelToken token);

// Cancelling stops the clip and ends the task normally: an interrupted line lets its script go on.
Host::Task<> PlayUntilDone(Host::Shared<ITemplatesAudioService> audio, ClipReference clip, Host::CancelToken token);

}  // namespace Ombrel::TemplatesBookPlayer
