/*
 * Builds a player, a source and a one-track timeline once, then swaps only the clip on that track.
 * Each `Load` must be followed by a `Clear` before the next, or two clips would share the track.
 */
#include "app/audio/TimelineSound.h"

namespace Ombrel::AudioService {

using namespace Host;

static constexpr auto UnusedName = "UnusedSoundObject";

TimelineSound::TimelineSound(Ref<SceneObject> parent) {
  auto object = SceneObject::Create(UnusedName, std::move(parent));
  _player = object->Add<TimelinePlayer>();
  _audioSource = object->Add<AudioSource>();

  auto timeline = Make<Host::Timeline>();
  _audioTrack = timeline->AddTrack<AudioTrack>("Audio Track");
  _player->SetTimeline(timeline);
  _player->Bind(*_audioTrack, _audioSource);
}

void TimelineSound::Load(const SoundConfig& soundConfig, float pitch) {
  _player->Owner().SetName(soundConfig.Name());
  _audioTrackClip = _audioTrack->AddSound(soundConfig.AudioClip(), soundConfig.Delay());
  _audioTrackClip->Speed = pitch;
  // A higher pitch plays through the clip faster: 3 seconds at pitch 1.5 take 2. The fades shrink
  // likewise, but the delay does not. The pitch must not be 0.
  _audioTrackClip->Length = soundConfig.AudioClip()->Length() / pitch;
  _audioTrackClip->EaseIn = soundConfig.FadeInSeconds() / pitch;
  _audioTrackClip->EaseOut = soundConfig.FadeOutSeconds() / pitch;
}

void TimelineSound::Clear() {
  _audioTrack->RemoveClip(std::exchange(_audioTrackClip, nullptr));
  _audioSource->Stop();  // it may still be paused, by an activity that was left during its pause
  _player->Owner().SetName(UnusedName);
}

}  // namespace Ombrel::AudioService
