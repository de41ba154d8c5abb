/*
 * Hands a game's mixers, audio sources and sounds to the app's audio output service, together with
 * the channel they should go to. Apart from that injected service it keeps no state, and the
 * choice of channel is passed on unchecked.
 */
#pragma once
#include "legacy/framework/sound-banks/IAudioOutputService.h"
#include "legacy/sdk/audio/GameSound.h"

namespace Ombrel::GameSdk::V1::inline Audio {

// Routes what a game plays into one of the app's output channels.
class GameVolumeOutputService final : public Host::Object {
 public:
  using IAudioOutputService = AudioServices::V1::Interfaces::IAudioOutputService;
  explicit GameVolumeOutputService(Host::Injected<IAudioOutputService> audioOutputService)
      : _audioOutputService(std::move(audioOutputService)) {}

  void OutputAudioMixerToChannel(Host::Shared<Host::Mixer> mixer, GameAudioOutputChannel channel) {
    _audioOutputService->OutputAudioMixerToChannel(std::move(mixer), channel);
  }
  void OutputAudioSourceToChannel(Host::Ref<Host::AudioSource> audioSource, GameAudioOutputChannel channel) {
    _audioOutputService->OutputAudioSourceToChannel(std::move(audioSource), channel);
  }
  void OutputISoundToChannel(const Host::Shared<IGameSound>& gameSound, GameAudioOutputChannel channel) {
    // The output service takes the sound inside a game sound, so it is unwrapped here. A null game
    // sound is not dropped but passed on as a null sound, and the service has to cope with it.
    _audioOutputService->OutputISoundToChannel(gameSound ? gameSound->Wrapped() : nullptr, channel);
  }

 private:
  Host::Injected<IAudioOutputService> _audioOutputService;
};

using IGameAudioOutputService = GameVolumeOutputService;

}  // namespace Ombrel::GameSdk::V1::inline Audio
