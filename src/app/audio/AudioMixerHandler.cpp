/*
 * Makes a handler for each group name that the mixer knows, and passes volume, pause and stop
 * calls on to it. `Initialize` comes first, as it fills the map and sets the mixer that the
 * snapshots need. Lookups by name go through `GetAudioGroupInstance`, which warns and gives null
 * for a missing group; the caller then skips its work. A sound is added to and removed from the
 * group that its config names.
 */
#include "app/audio/AudioMixerHandler.h"

#include "app/audio/AudioServiceExceptions.h"
#include "app/audio/SoundPlayInstance.h"

namespace Ombrel::AudioService {

using namespace Host;

void AudioMixerHandler::Initialize(Shared<Mixer> audioMixer, Snapshots defaultSnapshot) {
  // The stored mixer marks the handler as set up, so a second call throws before it changes a
  // group.
  if (_audioMixer) throw Exceptions::AudioServiceReinitializationException();
  _audioMixer = std::move(audioMixer);
  for (auto name : MembersOf<MixerGroupNames>()) {
    // A name without a group gets no entry, so a later lookup finds nothing instead of a null
    // handler.
    if (auto group = _audioMixer->FindGroup(NameOf(name)))
      _audioMixerGroups[name] = Make<AudioMixerGroupHandler>(name, group);
    else
      Log::Warning("No Mixer Group found for channel {0}. Please add one to your AudioMixer.", NameOf(name));
  }
  // Takes no time, so the mix begins in the default snapshot instead of gliding there.
  TransitionToSnapshot(defaultSnapshot, 0s);
}

void AudioMixerHandler::TransitionToSnapshot(Snapshots snapshot, Duration transitionTime) {
  if (!_audioMixer->BlendTo(NameOf(snapshot), transitionTime))
    Log::Error("AudioMixer is missing snapshot {0}.", NameOf(snapshot));
}

Shared<AudioMixerGroupHandler> AudioMixerHandler::GetAudioGroupInstance(MixerGroupNames audioGroupName) const {
  if (auto found = _audioMixerGroups.find(audioGroupName); found != _audioMixerGroups.end()) return found->second;
  Log::Warning("Can't find an audio group with name <color=white>{0}</color>", NameOf(audioGroupName));
  return nullptr;
}

Shared<AudioMixerGroupHandler> AudioMixerHandler::GroupForNewVolume(MixerGroupNames audioMixerGroup) const {
  auto group = GetAudioGroupInstance(audioMixerGroup);
  // Follows the warning of the lookup and adds what the failure means for the volume.
  if (!group)
    Log::Warning("Could not find an Audio Mixer Channel with name {0}, the volume will stay the same",
                 NameOf(audioMixerGroup));
  return group;
}

void AudioMixerHandler::SetMixerChannelVolume(MixerGroupNames audioMixerGroup, float volumePercent) {
  if (auto group = GroupForNewVolume(audioMixerGroup)) group->SetVolume(volumePercent);
}

Task<> AudioMixerHandler::FadeMixerGroupVolume(MixerGroupNames audioMixerGroup, float newVolume, Duration fadeTime,
                                               Duration fadeDelay) {
  // Without a group the task ends at once, whatever the delay and fade time.
  if (auto group = GroupForNewVolume(audioMixerGroup)) co_await group->FadeVolume(newVolume, fadeTime, fadeDelay);
}

float AudioMixerHandler::GetMixerGroupVolume(MixerGroupNames audioMixerGroup) const {
  if (auto group = GetAudioGroupInstance(audioMixerGroup)) return group->Volume();
  Log::Warning("Could not find an Audio Mixer Channel with name {0}, so there's no volume for it",
               NameOf(audioMixerGroup));
  // Differs from a group that was set to 0, which reads as 0.0001.
  return 0;
}

void AudioMixerHandler::PauseChannel(MixerGroupNames audioMixerGroup, bool pause) {
  if (auto group = GetAudioGroupInstance(audioMixerGroup)) group->SetPaused(pause);
}

void AudioMixerHandler::StopChannel(MixerGroupNames audioMixerGroup) {
  if (auto group = GetAudioGroupInstance(audioMixerGroup)) group->Stop();
}

void AudioMixerHandler::OnSystemPaused(bool paused) {
  // The handlers combine this with their own flag, so a channel paused on its own stays paused
  // when the system resumes.
  for (auto& [name, group] : _audioMixerGroups) group->OnPauseSystem(paused);
}

void AudioMixerHandler::AddSoundPlayInstanceToGroup(SoundPlayInstance& instance) {
  auto& config = *instance.SoundConfig();
  if (auto group = GetAudioGroupInstance(config.AudioMixerGroup())) {
    instance.BindToGroup(group);
    group->AddSoundPlayInstance(instance);
    return;
  }
  // The instance is now neither bound nor listed, so pausing or stopping through this handler
  // doesn't reach it.
  Log::Warning(
      "Unable to bind sound instance with config <color=lime>{0}</color> to the audio group <color=white>{1}</color. "
      "The Audio group couldn't be found",
      config.Name(), NameOf(config.AudioMixerGroup()));
}

void AudioMixerHandler::RemoveSoundPlayInstanceFromGroup(SoundPlayInstance& instance) {
  // For a sound that found no group when it was added, this lookup warns once more.
  if (auto group = GetAudioGroupInstance(instance.SoundConfig()->AudioMixerGroup()))
    group->RemoveSoundPlayInstance(instance);
}

void AudioMixerHandler::AssignAudioSourceToMixerGroup(AudioSource& audioSource, MixerGroupNames mixerGroupName) {
  // Only routes the source. It isn't listed in the group, so `PauseChannel` and `StopChannel` pass
  // it by.
  if (auto group = GetAudioGroupInstance(mixerGroupName))
    audioSource.SetGroup(group->AudioMixerGroup());
  else
    Log::Error("Can't assign AudioSource to Mixer Group {0}, because it doesn't exist.", NameOf(mixerGroupName));
}

}  // namespace Ombrel::AudioService
