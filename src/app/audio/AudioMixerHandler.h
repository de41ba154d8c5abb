#pragma once
#include <map>

#include "app/audio/AudioMixerGroupHandler.h"
#include "host/sound/AudioSource.h"

namespace Ombrel::AudioService {

// The mixer by the app's names for its groups and snapshots. What the mixer lacks is logged, never thrown.
class AudioMixerHandler final : public Host::Component {
 public:
  void Initialize(Host::Shared<Host::Mixer> audioMixer, Snapshots defaultSnapshot);  // once
  void TransitionToSnapshot(Snapshots snapshot, Host::Duration transitionTime);
  Host::Shared<AudioMixerGroupHandler> GetAudioGroupInstance(MixerGroupNames audioGroupName) const;

  void SetMixerChannelVolume(MixerGroupNames audioMixerGroup, float volumePercent);
  Host::Task<> FadeMixerGroupVolume(MixerGroupNames audioMixerGroup, float newVolume, Host::Duration fadeTime,
                                    Host::Duration fadeDelay);
  float GetMixerGroupVolume(MixerGroupNames audioMixerGroup) const;

  void PauseChannel(MixerGroupNames audioMixerGroup, bool pause);
  void StopChannel(MixerGroupNames audioMixerGroup);
  void OnSystemPaused(bool paused);

  // The group is the one that the instance's config names.
  void AddSoundPlayInstanceToGroup(SoundPlayInstance& instance);
  void RemoveSoundPlayInstanceFromGroup(SoundPlayInstance& instance);
  void AssignAudioSourceToMixerGroup(Host::AudioSource& audioSource, MixerGroupNames mixerGroupName);

 private:
  Host::Shared<AudioMixerGroupHandler> GroupForNewVolume(MixerGroupNames audioMixerGroup) const;

  Host::Shared<Host::Mixer> _audioMixer;
  std::map<MixerGroupNames, Host::Shared<AudioMixerGroupHandler>> _audioMixerGroups;
};

}  // namespace Ombrel::AudioService
