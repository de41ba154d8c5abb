/*
 * Plays a clip through an audio source and reports what happens as events. OnUpdate compares the
 * source with the last reported state and raises StateChanged on a difference. A play that gets
 * through, or an Unpause, starts a routine that follows the playback, raising Looped at a wrap and
 * Completed at the end. Stop and Pause kill those routines, so no completion follows them.
 */
#include "legacy/framework/sound-banks/Sound.h"

#include "host/scene/SceneObject.h"
#include "host/tasks/Routines.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

using Events::SoundStateChangedEventArgs;

void Sound::OnCreated() { _audioSource = Owner().Add<Host::AudioSource>(); }

void Sound::OnUpdate() {
  if (!_audioSource || !_audioSource->Clip() || IsPlaying() == _isPlaying) return;
  _isPlaying = !_isPlaying;
  StateChanged.Raise(this, _isPlaying ? SoundStateChangedEventArgs::Started : SoundStateChangedEventArgs::Stopped);
}

// The mapping does not survive a round trip: Continue and CreateNew both read as Cached, and
// setting Cached gives Restart.
RuntimeSoundType Sound::SoundType() const {
  return OverlapType == AudioOverlapType::Stack ? RuntimeSoundType::OneShot : RuntimeSoundType::Cached;
}

void Sound::SetSoundType(RuntimeSoundType type) {
  OverlapType = type == RuntimeSoundType::OneShot ? AudioOverlapType::Stack : AudioOverlapType::Restart;
}

Duration Sound::Length() const {
  return _audioSource && _audioSource->Clip() ? _audioSource->Clip()->Length() : Duration();
}

void Sound::SetLoop(bool loop) {
  if (_audioSource) _audioSource->SetLoops(loop);
}

void Sound::SetPitch(float pitch) {
  if (_audioSource) _audioSource->SetPitch(pitch);
}

void Sound::SetVolume(float volume) {
  if (_audioSource) _audioSource->SetVolume(volume);
}

void Sound::SetTime(Duration time) {
  if (_audioSource) _audioSource->SetTime(time);
}

void Sound::SetClip(Shared<AudioClip> clip) {
  if (_audioSource) _audioSource->SetClip(std::move(clip));
}

void Sound::SetAudioMixerGroup(MixerGroup group) {
  if (_audioSource) _audioSource->SetGroup(std::move(group));
}

void Sound::SetParent(Ref<SceneObject> parent) {
  if (!IsDestroyed()) Owner().SetParent(std::move(parent));
}

void Sound::Set3DPosition(Vector3 position) {
  if (!_audioSource) return;
  Owner().SetPosition(position);
  _audioSource->SetSpatialBlend(1);
}

void Sound::Play() {
  if (!_audioSource || !_audioSource->Clip()) return;
  switch (OverlapType) {
    case AudioOverlapType::Continue:
      if (IsPlaying()) return;
      [[fallthrough]];
    case AudioOverlapType::Restart:
    case AudioOverlapType::CreateNew:
      _audioSource->Play();
      // Earlier watches go, so a restarted sound completes once: a 0.5 s clip played at 0 s and
      // again at 0.3 s completes at 0.8 s.
      StopWatches();
      return StartWatch();
    case AudioOverlapType::Stack:
      // Earlier watches are kept here. Two overlapping plays have two watches, and both raise
      // Completed when the source falls silent.
      _audioSource->PlayOneShot(_audioSource->Clip());
      return StartWatch();
  }
}

void Sound::Stop() {
  if (!_audioSource) return;
  _audioSource->Stop();
  StopWatches();
}

void Sound::Pause() {
  if (!_audioSource) return;
  _audioSource->Pause();
  StopWatches();
}

void Sound::Unpause() {
  if (!_audioSource) return;
  _audioSource->Resume();
  StartWatch();
}

void Sound::Unload() {
  if (IsDestroyed()) return;
  Owner().Destroy();
  // No update will report the end of a destroyed sound, so it is raised here, and only if a start
  // was reported before.
  if (std::exchange(_isPlaying, false)) StateChanged.Raise(this, SoundStateChangedEventArgs::Stopped);
}

void Sound::StartWatch() {
  std::erase(_watches, nullptr);
  _watches.push_back(The<Routines>().Run(WatchUntilSilent()));
}

void Sound::StopWatches() {
  for (auto& watch : std::exchange(_watches, {})) The<Routines>().Kill(watch);
}

// It raises nothing inside the call that starts it, so a caller can subscribe afterwards.
Routine Sound::WatchUntilSilent() {
  auto lastPosition = _audioSource->SamplePosition();
  co_yield 0s;
  while (IsPlaying()) {
    auto position = _audioSource->SamplePosition();
    // In a looping sound a position that falls means a wrap. A 0.5 s clip started at 0.3 s wraps
    // after 0.2 s and again after 0.7 s.
    if (Loop() && position < lastPosition) Looped.Raise(this, {});
    lastPosition = position;
    co_yield 0s;
  }
  // Destruction also ends the loop above, but it does not count as completion.
  if (IsDestroyed()) co_return;

  Completed.Raise(this, {});
  if (DestroyOnComplete && !IsPlaying()) Unload();  // a handler may have started it again
}

}  // namespace Ombrel::AudioServices::V1::Core
