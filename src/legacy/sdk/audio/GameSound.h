/*
 * Wraps a sound of the audio framework for games and passes calls straight through to it.
 * Properties are read from and written to the wrapped sound, so the two cannot drift apart. Events
 * travel the other way: the constructor subscribes to the sound's three events, and each is raised
 * again with the wrapper as its sender. GameSoundBank makes these wrappers and replaces one once
 * it reports itself destroyed.
 */
#pragma once
#include "legacy/framework/sound-banks/Sound.h"
#include "legacy/framework/sound-banks/SoundConfig.h"
#include "legacy/sdk/lifecycle/GameEvents.h"

namespace Ombrel::GameSdk::V1 {

// An inline namespace lets its names be used straight from V1 as well, as in
// Sdk::GameAudioOutputChannel.
inline namespace Events {

using GameSoundCompletedEventArgs = AudioServices::V1::Events::SoundCompletedEventArgs;
using GameSoundLoopedEventArgs = AudioServices::V1::Events::SoundLoopedEventArgs;
using GameSoundStateChangedEventArgs = AudioServices::V1::Events::SoundStateChangedEventArgs;

using GameSoundCompletedHandler = GameEventHandler<GameSoundCompletedEventArgs>;
using GameSoundLoopedHandler = GameEventHandler<GameSoundLoopedEventArgs>;
using GameSoundStateChangedEventHandler = GameEventHandler<GameSoundStateChangedEventArgs>;

}  // namespace Events

inline namespace Audio {

using GameAudioOutputChannel = AudioServices::V1::Core::AudioOutputChannel;
using GameAudioOverlapType = AudioServices::V1::Interfaces::AudioOverlapType;
using GameAudioClipPlayOrder = AudioServices::V1::Interfaces::AudioClipPlayOrder;

// Games read a sound's configuration, and never change it.
using GameSoundConfig = const AudioServices::V1::Interfaces::ISoundConfig;
using IGameSoundConfig = GameSoundConfig;

// A sound of a bank as games see it. Whoever listens to it keeps it. Once it is destroyed it takes every call and does
// nothing.
class GameSound final : public Host::Object {
 public:
  using ISound = AudioServices::V1::Interfaces::ISound;
  // The sound must not be null, since it is used at once. Subscribing here means that no event is
  // missed from the moment the wrapper exists.
  explicit GameSound(Host::Shared<ISound> sound) : _sound(std::move(sound)) {
    _sound->Looped.Add({this, &GameSound::OnLooped});
    _sound->Completed.Add({this, &GameSound::OnCompleted});
    _sound->StateChanged.Add({this, &GameSound::OnStateChanged});
  }

  GameEvent<GameSoundLoopedEventArgs> Looped;
  GameEvent<GameSoundCompletedEventArgs> Completed;  // before it unloads itself, if it does
  GameEvent<GameSoundStateChangedEventArgs> StateChanged;

  const std::string& SoundName() const { return _sound->SoundName; }
  const std::string& Layer() const { return _sound->Layer; }
  bool Loop() const { return _sound->Loop(); }
  bool DestroyOnComplete() const { return _sound->DestroyOnComplete; }
  float Pitch() const { return _sound->Pitch(); }
  Host::Duration Time() const { return _sound->Time(); }
  // A new name does not move the sound in its bank, which keeps its sounds under the name they
  // were asked for by.
  void SetSoundName(std::string name) { _sound->SoundName = std::move(name); }
  void SetLayer(std::string layer) { _sound->Layer = std::move(layer); }
  void SetLoop(bool loop) { _sound->SetLoop(loop); }
  void SetDestroyOnComplete(bool destroy) { _sound->DestroyOnComplete = destroy; }
  void SetPitch(float pitch) { _sound->SetPitch(pitch); }
  void SetTime(Host::Duration time) { _sound->SetTime(time); }

  // The bank asks this before it hands out a cached sound again.
  bool IsDestroyed() const { return _sound->IsDestroyed(); }
  bool IsPlaying() const { return _sound->IsPlaying(); }
  Host::Ref<Host::AudioSource> AudioSource() const { return _sound->AudioSource(); }
  // For code that needs the framework's own object. Events taken from it carry that object as
  // sender, not this wrapper.
  const Host::Shared<ISound>& Wrapped() const { return _sound; }

  void SetClip(Host::Shared<Host::AudioClip> clip) { _sound->SetClip(std::move(clip)); }
  void SetAudioMixerGroup(Host::MixerGroup group) { _sound->SetAudioMixerGroup(std::move(group)); }
  void SetParent(Host::Ref<Host::SceneObject> parent) { _sound->SetParent(std::move(parent)); }
  void Set3DPosition(Host::Vector3 position) { _sound->Set3DPosition(position); }

  void Play() { _sound->Play(); }
  void Unpause() { _sound->Unpause(); }
  void Stop() { _sound->Stop(); }
  void Pause() { _sound->Pause(); }
  void Unload() { _sound->Unload(); }

 private:
  // The framework's sender is dropped in these three, so that listeners deal with the wrapper
  // alone.
  void OnLooped(Host::Ref<ISound>, GameSoundLoopedEventArgs args) { Looped.Raise(this, args); }
  void OnCompleted(Host::Ref<ISound>, GameSoundCompletedEventArgs args) { Completed.Raise(this, args); }
  void OnStateChanged(Host::Ref<ISound>, GameSoundStateChangedEventArgs args) { StateChanged.Raise(this, args); }

  // Shared ownership keeps the sound object alive for as long as a game holds the wrapper, even
  // after the sound is destroyed.
  Host::Shared<ISound> _sound;
};

using IGameSound = GameSound;

}  // namespace Audio
}  // namespace Ombrel::GameSdk::V1
