#pragma once
#include "legacy/promises/Promise.h"
#include "legacy/sdk/audio/RuntimeAudioChannel.h"

namespace Ombrel::Keldra::Reading::GameAudio {

// One play of a sound. Plays of one key share their sound.
class RuntimeGameSound final : public Host::Object {
 public:
  RuntimeGameSound(Host::Shared<Sdk::IGameSound> sound, Host::Shared<Sdk::IGameSoundConfig> config)
      : Config(std::move(config)), _sound(std::move(sound)) {
    _sound->Completed.Add({this, &RuntimeGameSound::OnCompleted});
    Completed->Catch(this, [this](const Host::Error&) { StopListening(); });
  }

  const Host::Shared<Sdk::IGameSoundConfig> Config;
  const IPromise<> Completed = Host::Make<Promise<>>();  // when the sound ends by itself; never after a stop

  Sdk::IGameSound& Sound() const { return *_sound; }
  const std::string& Key() const { return Config->SoundName; }
  bool IsLooping() const { return _sound->Loop() && Config->Loop; }
  bool MayComplete() const { return _isListening; }

  void SetRuntimeAudioChannel(const RuntimeAudioChannel& channel) { _sound->SetAudioMixerGroup(channel.MixerGroup); }

  void Play() {
    _isDue = false;
    _sound->Play();
  }
  // Unpausing starts a sound that came into a paused channel.
  void Pause(bool toPause) {
    if (toPause) return _sound->Pause();
    _isDue ? Play() : _sound->Unpause();
  }
  void Stop() {
    _isDue = false;
    _sound->Stop();
    StopListening();
  }

 private:
  void OnCompleted(Host::Ref<Host::Object>, Sdk::GameSoundCompletedEventArgs) {
    if (!_isListening) return;
    StopListening();
    Completed->Resolve();
  }
  void StopListening() {
    _isListening = false;
    _sound->Completed.Remove({this, &RuntimeGameSound::OnCompleted});
  }

  Host::Shared<Sdk::IGameSound> _sound;
  bool _isDue = true, _isListening = true;
};

}  // namespace Ombrel::Keldra::Reading::GameAudio
