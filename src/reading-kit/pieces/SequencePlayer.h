#pragma once
#include <vector>

#include "app/audio/AudioService.h"
#include "host/container/Container.h"
#include "reading-kit/pieces/Measures.h"

namespace Ombrel::Reading::Pieces {

// Base of those who let a row of pieces act out a recording. It holds the record of one reading, and its sound.
template <class TData>
class SequencePlayer : public Host::Object {
 public:
  using Data = TData;

  explicit SequencePlayer(Host::Injected<AudioService::AudioService> audioService)
      : _audioService(std::move(audioService)) {}

  void Init(Host::Shared<TData> data) {
    _data = std::move(data);
    Validate();
  }
  // Stops the sound, not the pieces.
  virtual void DeInit() {
    if (auto sound = std::exchange(_activeAudioInstance, nullptr)) sound->Stop();
  }
  auto SequenceType() const { return _data->SequenceType; }

 protected:
  virtual void Validate() const = 0;  // throws if the record can't be played

  // Gives its length.
  Host::Duration StartAudio(Host::Shared<Host::AudioClip> clip) {
    _activeAudioInstance = _audioService->PlaySound(clip, {.MixerGroup = AudioService::MixerGroupNames::Characters});
    return _activeAudioInstance->Duration();
  }
  void StartAudioIfAny(const std::vector<Host::Shared<Host::AudioClip>>& clips, std::size_t index) {
    if (index < clips.size() && clips[index]) StartAudio(clips[index]);
  }

  static Host::Duration WaitBefore(const std::vector<float>& timeStamps, std::size_t index) {
    return WholeMilliseconds(timeStamps.at(index) - (index ? timeStamps[index - 1] : 0));
  }

  Host::Shared<TData> _data;

 private:
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Shared<AudioService::SoundPlayInstance> _activeAudioInstance;
};

// An injected player that has accepted its record.
template <class TPlayer>
Host::Shared<TPlayer> CreatePlayer(Host::Container& container, Host::Shared<typename TPlayer::Data> data) {
  auto player = container.Create<TPlayer>();
  player->Init(std::move(data));
  return player;
}

}  // namespace Ombrel::Reading::Pieces
