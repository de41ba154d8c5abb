/*
 * Reads and writes the volume of one mixer group as a decibel level, and pauses or stops the
 * sounds listed for it. The volume isn't stored here: the mixer's level is the only record, and a
 * fade starts from whatever it holds. Setting and fading renew the same cancel source first, so
 * the latest caller wins.
 */
#include "app/audio/AudioMixerGroupHandler.h"

#include <algorithm>
#include <cmath>

#include "app/audio/SoundPlayInstance.h"
#include "app/util/AsyncExtensions.h"
#include "host/frame/Frames.h"

namespace Ombrel::AudioService {

using namespace Host;
using Core::Keldra::Extensions::AsyncExtensions::PausableDelay;

static constexpr float LowestVolume = 0.0001f;  // -80 dB

AudioMixerGroupHandler::AudioMixerGroupHandler(MixerGroupNames mixerGroupName, MixerGroup audioMixerGroup)
    : _mixerGroupName(mixerGroupName), _audioMixerGroup(std::move(audioMixerGroup)) {}

std::string AudioMixerGroupHandler::VolumeParameter() const { return Format("{0}_Volume", NameOf(_mixerGroupName)); }

float AudioMixerGroupHandler::Volume() const {
  // Turns decibels into a factor: -6.02 dB gives about 0.5. A level without a value counts as 0
  // dB, so as volume 1.
  return std::pow(10.f, _audioMixerGroup.Owner().Level(VolumeParameter()).value_or(0) / 20);
}

void AudioMixerGroupHandler::WriteVolume(float volume) {
  // The logarithm of 0 is minus infinity, so 0 is written as the lowest volume and reads back as
  // 0.0001.
  _audioMixerGroup.Owner().SetLevel(VolumeParameter(), 20 * std::log10(std::max(volume, LowestVolume)));
}

void AudioMixerGroupHandler::SetVolume(float newVolume) {
  // Comes before the write, or a running fade would overwrite the new volume at its next step.
  _fade.Renew();
  WriteVolume(newVolume);
}

Task<> AudioMixerGroupHandler::FadeVolume(float newVolume, Duration fadeTime, Duration fadeDelay) {
  auto token = _fade.Renew();
  try {
    if (fadeDelay > 0s) co_await PausableDelay(fadeDelay, token);
    co_await UpdateSound(newVolume, fadeTime, token);
  } catch (const OperationCancelledException&) {
    Log::Warning("Cancelling old Fade on MixerGroup {0}", NameOf(_mixerGroupName));
  }
}

Task<> AudioMixerGroupHandler::UpdateSound(float newVolume, Duration fadeTime, CancelToken token) {
  float startVolume = Volume();
  // A fade of 1 s at 60 frames a second writes the fractions 0, 1/60 and so on to 59/60; the write
  // after the loop sets the exact target. The slack keeps rounding from adding a step, and a fade
  // time of 0 skips the loop.
  for (Duration elapsed{}; elapsed + Frames::Slack < fadeTime; elapsed += The<Frames>().Delta()) {
    WriteVolume(std::lerp(startVolume, newVolume, static_cast<float>(elapsed / fadeTime)));
    co_await PausableDelay(0s, token);
  }
  WriteVolume(newVolume);
}

void AudioMixerGroupHandler::SetPaused(bool paused) {
  // Only a change reaches the sounds, so pausing a paused group again doesn't catch sounds added
  // since.
  if (std::exchange(_paused, paused) != paused) UpdatePauseState(paused);
}

void AudioMixerGroupHandler::UpdatePauseState(bool paused) {
  for (auto& instance : _playInstances) paused ? instance->Pause() : instance->UnPause();
}

void AudioMixerGroupHandler::Stop() {
  auto instances = _playInstances;  // a copy, because listeners may stop and start others
  // Newest first.
  for (auto each = instances.rbegin(); each != instances.rend(); ++each) (*each)->Stop();
}

void AudioMixerGroupHandler::AddSoundPlayInstance(SoundPlayInstance& instance) {
  // One entry for an instance, so that a pause reaches it once.
  if (std::find(_playInstances.begin(), _playInstances.end(), &instance) == _playInstances.end())
    _playInstances.emplace_back(instance);
}

void AudioMixerGroupHandler::RemoveSoundPlayInstance(SoundPlayInstance& instance) {
  std::erase(_playInstances, &instance);
}

}  // namespace Ombrel::AudioService
