/*
 * Starts sounds, reuses the timeline sounds they play on, and passes mixer calls on to a handler
 * that sits on its own root object. A request is compared with the active sounds, and then gives
 * back a running instance or starts a new one. When an instance is freed, its listener puts the
 * timeline sound back for reuse and takes the instance off the active list and out of its group.
 * `Initialize` must have ended before a sound is played or the mixer is used.
 */
#include "app/audio/AudioService.h"

#include <algorithm>

#include "app/audio/AudioMixerHandler.h"
#include "app/audio/AudioServiceExceptions.h"
#include "app/audio/TimelineSound.h"
#include "host/assets/Assets.h"
#include "host/sound/Sounds.h"

namespace Ombrel::AudioService {

using namespace Host;

static constexpr auto AudioMixerKey = "AudioService_AudioMixer";

static Shared<SoundPlayInstance> WarnOfMissingClip() {
  Log::Warning("AudioService cannot play sound. AudioClip is null.");
  return nullptr;
}

// Many animals and Voxlings may speak at once. Any other speaker says one line at a time.
AudioService::AudioService() { The<Sounds>().Crowds = std::set<std::string>{"animal", "voxling"}; }

AudioService::~AudioService() = default;

Task<> AudioService::Initialize(Snapshots defaultSnapshot) {
  // Ends a repeated call at once. Calls that overlap both get past this and load the mixer; the
  // check after the load lets only one set it up, and the snapshot of the other goes unused.
  if (IsInitialized()) co_return;
  auto location = The<Assets>().Locate(AudioMixerKey, TypeInfo::Of<Mixer>());
  if (!location) throw Exceptions::AudioServiceMissingAddressableException(AudioMixerKey);
  Shared<Mixer> mixer = co_await The<Assets>().Load<Mixer>(location).Loaded<Mixer>();
  if (IsInitialized()) co_return;  // by a call that began earlier

  auto root = SceneObject::Create("AudioMixerRootObject");
  // The objects of the sounds hang under this root too, so they outlast a change of scene with it.
  root->SurviveSceneLoads();
  _audioMixerHandler = root->Add<AudioMixerHandler>();
  _audioMixerHandler->Initialize(mixer, defaultSnapshot);
}

AudioMixerHandler& AudioService::MixerHandler() const {
  if (!_audioMixerHandler.IsSet()) throw Exceptions::AudioServiceException("The AudioService is not initialized.");
  return *_audioMixerHandler;
}

Shared<SoundPlayInstance> AudioService::PlaySound(Shared<AudioClip> audioClip, const SoundSettings& settings) {
  if (!audioClip) return WarnOfMissingClip();
  auto config = SoundConfig::Create(std::move(audioClip), settings);
  // `OldestInstanceOf` compares configs by identity, so a request with equal settings has to
  // borrow the config of the active sound. With its own new config it would never count as a
  // repeat.
  for (auto& active : _activeSounds)
    if (active.Instance->SoundConfig()->DoesMatch(*config)) return PlaySound(active.Instance->SoundConfig());
  return PlaySound(config);
}

Shared<SoundPlayInstance> AudioService::PlaySound(Shared<SoundConfig> soundConfig) {
  if (!soundConfig || !soundConfig->AudioClip()) return WarnOfMissingClip();
  // A restart and an ignored repeat both give back the oldest sound. Asked for again after 0.5 s,
  // it is at 0 s with the first rule and still at 0.5 s with the second.
  auto rule = soundConfig->MultiPlayHandlingType();
  auto oldest = OldestInstanceOf(soundConfig);
  if (!oldest || rule == MultiPlayHandlingType::PlayMultiple) return StartNewSound(soundConfig);
  if (rule == MultiPlayHandlingType::Restart) oldest->Restart(true);
  return oldest;
}

// One that has ended is still listed while it tells its listeners, who may ask for the same sound again.
Shared<SoundPlayInstance> AudioService::OldestInstanceOf(const Shared<SoundConfig>& soundConfig) const {
  // New sounds are appended, so the first match is the oldest.
  for (auto& active : _activeSounds)
    if (active.Instance->SoundConfig() == soundConfig && !active.Instance->HasEnded()) return active.Instance;
  return nullptr;
}

Shared<SoundPlayInstance> AudioService::StartNewSound(Shared<SoundConfig> soundConfig) {
  // Before `Initialize` there is nothing to reuse, so this throws before an instance is made or
  // listed.
  auto sound = TakeTimelineSound();
  auto instance = Make<SoundPlayInstance>(std::move(soundConfig), sound);
  MixerHandler().AddSoundPlayInstanceToGroup(*instance);
  _activeSounds.push_back({instance, sound});
  instance->AddSoundFreedUpListener({this, &AudioService::FreeUpSoundInstance});
  // Comes last, so a callback that asks for the same sound finds this one listed, and one that
  // stops it finds the freeing listener in place.
  _onSoundPlayed.Raise(instance);
  return instance;
}

Shared<TimelineSound> AudioService::TakeTimelineSound() {
  // Makes a new one only when none is free, so there are never more than the most sounds that were
  // active at once.
  if (_unusedTimelineSounds.empty()) return Make<TimelineSound>(MixerHandler().Owner());
  auto sound = std::move(_unusedTimelineSounds.back());
  _unusedTimelineSounds.pop_back();
  return sound;
}

void AudioService::FreeUpSoundInstance(Shared<SoundPlayInstance> instance) {
  // To be called once for a started sound, as its entry is gone afterwards.
  auto active =
      std::find_if(_activeSounds.begin(), _activeSounds.end(), [&](auto& each) { return each.Instance == instance; });
  // Has to come before the erase, which ends the entry that holds the timeline sound.
  _unusedTimelineSounds.push_back(active->Sound);
  _activeSounds.erase(active);
  MixerHandler().RemoveSoundPlayInstanceFromGroup(*instance);
}

void AudioService::StopAllSounds() {
  auto sounds = _activeSounds;  // a copy, because listeners may stop and start others
  // Newest first. A sound that a listener starts meanwhile isn't in the copy and plays on.
  for (auto each = sounds.rbegin(); each != sounds.rend(); ++each) each->Instance->Stop();
}

void AudioService::PauseMixerChannel(MixerGroupNames group, bool pause) { MixerHandler().PauseChannel(group, pause); }

void AudioService::StopMixerChannel(MixerGroupNames group) { MixerHandler().StopChannel(group); }

void AudioService::SetMixerChannelVolume(MixerGroupNames group, float volume) {
  MixerHandler().SetMixerChannelVolume(group, volume);
}

Task<> AudioService::FadeMixerGroupVolume(MixerGroupNames group, float newVolume, Duration fadeTime,
                                          Duration delayTime) {
  co_await MixerHandler().FadeMixerGroupVolume(group, newVolume, fadeTime, delayTime);
}

float AudioService::GetMixerGroupVolume(MixerGroupNames group) const {
  return MixerHandler().GetMixerGroupVolume(group);
}

void AudioService::TransitionToSnapshot(Snapshots snapshot, Duration transitionTime) {
  MixerHandler().TransitionToSnapshot(snapshot, transitionTime);
}

void AudioService::AssignAudioSourceToMixerGroup(AudioSource& audioSource, MixerGroupNames group) {
  MixerHandler().AssignAudioSourceToMixerGroup(audioSource, group);
}

void AudioService::AddOnSoundPlayedCallback(SoundPlayInstance::Listener callback) {
  _onSoundPlayed.Add(std::move(callback));
}

void AudioService::RemoveOnSoundPlayedCallback(const SoundPlayInstance::Listener& callback) {
  _onSoundPlayed.Remove(callback);
}

void AudioService::SetPaused(bool paused) {
  // Before `Initialize` only the flag changes, as there can be no sounds yet. Afterwards the pause
  // reaches the sounds of this moment; one started during it is heard.
  if (std::exchange(_paused, paused) != paused && IsInitialized()) MixerHandler().OnSystemPaused(paused);
}

void AudioService::Dispose() {
  for (auto& active : std::exchange(_activeSounds, {})) active.Instance->Dispose();
  _onSoundPlayed.Clear();
  // The root survives scene loads, so it has to be destroyed here.
  if (IsInitialized()) MixerHandler().Owner().DestroyNow();
}

}  // namespace Ombrel::AudioService
