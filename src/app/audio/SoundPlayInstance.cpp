/*
 * Drives one sound through its states and tells its listeners how it ends. The constructor loads
 * the sound into the `TimelineSound` and starts it; from then on the player's stopped event leads
 * to `OnTimelineStopped`, which either frees the sound or starts the next round of a loop. Each
 * method sets `_soundState` before it touches the player, because that state tells a natural end
 * from a stop made here. Both ends pass through `Clear`, after which `_sound` is null and the
 * getters fall back to fixed values.
 */
#include "app/audio/SoundPlayInstance.h"

#include <algorithm>

#include "app/audio/AudioMixerGroupHandler.h"
#include "app/audio/TimelineSound.h"
#include "host/frame/Chance.h"

namespace Ombrel::AudioService {

using namespace Host;

static float AllowedPitch(float pitch) {
  return std::clamp(pitch, SoundConfig::MinAllowedPitch, SoundConfig::MaxAllowedPitch);
}

SoundPlayInstance::SoundPlayInstance(Shared<Ombrel::AudioService::SoundConfig> soundConfig, Shared<TimelineSound> sound)
    : _soundConfig(std::move(soundConfig)), _sound(std::move(sound)) {
  BindToGroup(nullptr);
  SetVolume(_soundConfig->Volume());
  // The clip must be loaded before `Restart`, which plays it. The pitch is drawn here already,
  // hence the `false` below.
  _sound->Load(*_soundConfig, ChoosePitch());
  _sound->Player().OnStopped().Add({this, &SoundPlayInstance::OnTimelineStopped});
  Restart(false);
}

SoundPlayInstance::~SoundPlayInstance() = default;

void SoundPlayInstance::Stop() {
  if (HasEnded()) return;
  // Set first, so that `OnTimelineStopped` does not take the player's stop for a natural end. The
  // listeners run before `Clear`, while the sound can still be read.
  _soundState = SoundState::Stopped;
  _sound->Player().Stop();
  _onSoundStopped.RaiseGuarded(this);
  Clear();
}

void SoundPlayInstance::Pause() {
  if (HasEnded()) return;
  _soundState = SoundState::Paused;
  _sound->Player().Pause();
}

void SoundPlayInstance::UnPause() {
  if (_soundState != SoundState::Paused) return;
  _soundState = SoundState::Playing;
  _sound->Player().Play();
}

void SoundPlayInstance::Restart(bool recalculatePitch) {
  if (HasEnded()) return;
  // Any state but `Playing` would do to keep the stop below from counting as a completed round.
  _soundState = SoundState::Restarting;
  _sound->Player().Stop();
  if (recalculatePitch) SetCurrentPitch(ChoosePitch());
  _soundState = SoundState::Playing;
  _sound->Player().Play();
}

SoundPlayInstance& SoundPlayInstance::AddSoundCompleteListener(Listener listener) {
  return AddListener(_onSoundPlayComplete, std::move(listener), SoundState::Complete);
}

SoundPlayInstance& SoundPlayInstance::AddSoundStoppedListener(Listener listener) {
  return AddListener(_onSoundStopped, std::move(listener), SoundState::Stopped);
}

SoundPlayInstance& SoundPlayInstance::AddSoundStartedListener(const Listener& listener) {
  if (_soundState == SoundState::Playing) listener(this);
  return *this;
}

void SoundPlayInstance::AddSoundFreedUpListener(Listener listener) {
  if (_sound) _onSoundFreedUp.Add(std::move(listener));
}

SoundPlayInstance& SoundPlayInstance::AddListener(Listeners& listeners, Listener listener, SoundState calledAtOnceIn) {
  // After the end nothing is stored, since no later event would come. A listener added while the
  // stopped event is raised is therefore called once, by the next line.
  if (!HasEnded()) listeners.Add(listener);
  if (_soundState == calledAtOnceIn) listener(this);
  return *this;
}

bool SoundPlayInstance::HasEnded() const {
  return _soundState == SoundState::Stopped ||
         (_soundState == SoundState::Complete && LoopType() == ::LoopType::NoLoop);
}

void SoundPlayInstance::SetVolume(float volume) {
  volume = std::clamp(volume, 0.f, 1.f);
  // The new volume is kept even when the sound is gone; the source is touched only when the value
  // has changed.
  if (std::exchange(_volume, volume) != volume && _sound) UpdateSourceVolume();
}

float SoundPlayInstance::CurrentPitch() const { return _sound ? static_cast<float>(_sound->Clip().Speed) : 1; }

void SoundPlayInstance::SetCurrentPitch(float pitch) {
  if (_sound) _sound->Clip().Speed = AllowedPitch(pitch);
}

Duration SoundPlayInstance::Time() const { return _sound ? _sound->Player().Time() : 0s; }

Duration SoundPlayInstance::Duration() const { return _sound ? _sound->Player().Length() : 0s; }

void SoundPlayInstance::GetSpectrumData(std::span<float> samples, int channel, SpectrumWindow window) const {
  if (_sound)
    _sound->Source().GetSpectrum(samples, channel, window);
  else
    std::fill(samples.begin(), samples.end(), 0);
}

void SoundPlayInstance::Dispose() {
  // With this state a later `Stop` or `Restart` returns at once, and so does `OnTimelineStopped`.
  _soundState = SoundState::Stopped;
  DropSoundAndListeners();
}

// Needs the sound to be still held. Null takes the source out of its group and makes the group's
// factor 1.
void SoundPlayInstance::BindToGroup(Shared<AudioMixerGroupHandler> group) {
  _sound->Source().SetGroup(group ? group->AudioMixerGroup() : MixerGroup());
  _currentAudioMixerGroupHandler = std::move(group);
  UpdateSourceVolume();
}

float SoundPlayInstance::ChoosePitch() const {
  // Clamped again because a config from content has not been through `Create`. The ends may come
  // in either order: 1.2 and 0.8 draw from 0.8 to 1.2.
  float min = AllowedPitch(_soundConfig->MinPitch()), max = AllowedPitch(_soundConfig->MaxPitch());
  return min == max ? min : The<Chance>().Float(std::min(min, max), std::max(min, max));
}

// The group's volume counts twice, on purpose: here, and once more in the mixer.
void SoundPlayInstance::UpdateSourceVolume() {
  // At volume 0.5 in a group at 0.5 the source is set to 0.25.
  _sound->Source().SetVolume(_volume * (_currentAudioMixerGroupHandler ? _currentAudioMixerGroupHandler->Volume() : 1));
}

void SoundPlayInstance::OnTimelineStopped(Ref<TimelinePlayer>) {
  if (_soundState != SoundState::Playing) return;
  _soundState = SoundState::Complete;
  _onSoundPlayComplete.RaiseGuarded(this);
  if (_soundState != SoundState::Complete) return;  // a listener has stopped, paused or restarted the loop
  if (LoopType() == ::LoopType::NoLoop)
    Clear();
  else
    Restart(LoopType() == ::LoopType::RandomPitch);
}

void SoundPlayInstance::Clear() {
  if (!_sound) return;
  // The player will serve other sounds, whose stops must not reach this handle.
  _sound->Player().OnStopped().Remove({this, &SoundPlayInstance::OnTimelineStopped});
  _sound->Clear();
  // Copied because the next line empties the list. The listeners run last, when the handle has
  // already let go of the sound.
  auto onSoundFreedUp = _onSoundFreedUp;
  DropSoundAndListeners();
  onSoundFreedUp.RaiseGuarded(this);
}

void SoundPlayInstance::DropSoundAndListeners() {
  _sound = nullptr;
  for (auto* listeners : {&_onSoundPlayComplete, &_onSoundStopped, &_onSoundFreedUp}) listeners->Clear();
}

}  // namespace Ombrel::AudioService
