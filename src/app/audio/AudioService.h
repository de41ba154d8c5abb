#pragma once
#include <vector>

#include "app/audio/SoundPlayInstance.h"
#include "host/scene/SceneObject.h"
#include "host/sound/AudioSource.h"
#include "host/tasks/Task.h"

namespace Ombrel::AudioService {

class AudioMixerHandler;

// Plays the sounds of the shell and the activities, and rules the mixer that they go through.
// Playing, or ruling the mixer, before `Initialize` has ended is an AudioServiceException.
//
//   auto prompt = _audioService->PlaySound(clip, {.MixerGroup = MixerGroupNames::Narrator});
//   if (prompt) prompt->AddSoundCompleteListener({this, &Round::OnPromptSpoken});
class AudioService final : public Host::Object {
 public:
  AudioService();
  ~AudioService() override;

  Host::Task<> Initialize(Snapshots defaultSnapshot);  // loads the mixer, once
  bool IsInitialized() const { return bool(_audioMixerHandler); }

  // Gives the sound that now plays it: an earlier one, if the config's `MultiPlayHandlingType` says so. A clip with
  // equal settings counts as the same config. Without a clip it warns, and gives none.
  Host::Shared<SoundPlayInstance> PlaySound(Host::Shared<SoundConfig> soundConfig);
  Host::Shared<SoundPlayInstance> PlaySound(Host::Shared<Host::AudioClip> audioClip, const SoundSettings& settings);
  void StopAllSounds();

  void PauseMixerChannel(MixerGroupNames group, bool pause);  // its sounds of this moment; later ones are heard
  void StopMixerChannel(MixerGroupNames group);
  void SetMixerChannelVolume(MixerGroupNames group, float volume);  // 0 to 1; ends a fade
  Host::Task<> FadeMixerGroupVolume(MixerGroupNames group, float newVolume, Host::Duration fadeTime,
                                    Host::Duration delayTime = {});
  float GetMixerGroupVolume(MixerGroupNames group) const;
  void TransitionToSnapshot(Snapshots snapshot, Host::Duration transitionTime);
  void AssignAudioSourceToMixerGroup(Host::AudioSource& audioSource, MixerGroupNames group);

  // For every new sound; a restart is none.
  void AddOnSoundPlayedCallback(SoundPlayInstance::Listener callback);
  void RemoveOnSoundPlayedCallback(const SoundPlayInstance::Listener& callback);

  bool Paused() const { return _paused; }
  void SetPaused(bool paused);  // all groups; one that was paused on its own stays so afterwards

  void Dispose() override;

 private:
  struct ActiveSound {
    Host::Shared<SoundPlayInstance> Instance;
    Host::Shared<TimelineSound> Sound;
  };

  AudioMixerHandler& MixerHandler() const;
  Host::Shared<SoundPlayInstance> OldestInstanceOf(const Host::Shared<SoundConfig>& soundConfig) const;
  Host::Shared<SoundPlayInstance> StartNewSound(Host::Shared<SoundConfig> soundConfig);
  Host::Shared<TimelineSound> TakeTimelineSound();
  void FreeUpSoundInstance(Host::Shared<SoundPlayInstance> instance);

  Host::Ref<AudioMixerHandler> _audioMixerHandler;
  std::vector<ActiveSound> _activeSounds;  // in the order they were started
  std::vector<Host::Shared<TimelineSound>> _unusedTimelineSounds;
  Host::UniqueEvent<Host::Shared<SoundPlayInstance>> _onSoundPlayed;
  bool _paused = false;
};

}  // namespace Ombrel::AudioService
