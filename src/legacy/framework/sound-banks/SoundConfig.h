#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/assets/Asset.h"
#include "host/types/Description.h"
#include "legacy/framework/sound-banks/AudioKinds.h"

namespace Ombrel::AudioServices::V1 {
namespace Core {

// "Game/Resources/Audio/pop.wav" is the built-in "Audio/pop". A path outside such a folder gives the empty text.
std::string ResourcesPathOf(std::string_view assetPath);

// How one sound of a bank is played, and which of its clips comes next. All banks that list it share that turn.
// Clips are named by their paths; their ids may be left out.
class SoundConfig final : public Host::Asset {
 public:
  static void Describe(Host::Description<SoundConfig>& d);

  std::string SoundName, Layer;
  bool Loop = false, DestroyOnComplete = false;
  float PitchMin = 1, PitchMax = 1, VolumeMin = 1, VolumeMax = 1;
  Host::Duration Time{};  // where it starts
  AudioOverlapType OverlapType = AudioOverlapType::Continue;
  AudioOutputChannel OutputChannel = AudioOutputChannel::Background;
  AudioClipPlayOrder ClipPlayOrder = AudioClipPlayOrder::Default;

  // None, without clips.
  std::optional<std::string> SelectedAudioClipGuid() const;
  std::optional<std::string> SelectedAudioClipAssetPath() const;
  std::optional<std::string> SelectedAudioClipResourcesPath() const;
  void SelectNextAudioClip();
  void SetClipPlayOrder(AudioClipPlayOrder order);  // a new one also begins anew

  int AudioClipCount() const { return static_cast<int>(_audioClipAssetPaths.size()); }
  void AddAudioClip(std::string guid, std::string assetPath);
  void RemoveAudioClipAt(int index);
  std::string GetAudioClipGuid(int index) const;
  std::string GetAudioClipAssetPath(int index) const { return _audioClipAssetPaths[Checked(index)]; }
  void SetAudioClipGuid(int index, std::string guid);
  void SetAudioClipAssetPath(int index, std::string assetPath);
  void SetAudioClip(int index, std::string guid, std::string assetPath);

 private:
  std::size_t Checked(int index) const;
  int DrawUnusedIndex();

  std::vector<std::string> _audioClipGuids, _audioClipAssetPaths;
  int _audioClipIndex = 0;
  std::vector<int> _randomAudioClipIndices;  // not yet drawn in this pass
};

}  // namespace Core

namespace Interfaces {
using ISoundConfig = Core::SoundConfig;
}

}  // namespace Ombrel::AudioServices::V1
