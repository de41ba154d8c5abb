/*
 * Keeps the play settings of one sound and the turn among its clips. The paths decide how many
 * clips there are; the ids lie in a second list with the same indices, which may be shorter.
 * Reading the selected clip leaves the turn where it is, and SelectNextAudioClip moves it by the
 * play order. Calls that take an index from outside go through Checked, which throws when there is
 * no such clip.
 */
#include "legacy/framework/sound-banks/SoundConfig.h"

#include <filesystem>
#include <numeric>

#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::AudioServices::V1::Core {

std::string ResourcesPathOf(std::string_view assetPath) {
  constexpr std::string_view folder = "Resources/";
  auto start = assetPath.find(folder);
  if (start == std::string_view::npos) return "";
  assetPath.remove_prefix(start + folder.size());
  // A further "Resources/" cuts off the rest, and only the last extension goes:
  // "Game/Resources/Audio.wavs/pop.wav" becomes "Audio.wavs/pop".
  return std::filesystem::path(assetPath.substr(0, assetPath.find(folder))).replace_extension().generic_string();
}

void SoundConfig::Describe(Description<SoundConfig>& d) {
  d.Field("_soundName", &SoundConfig::SoundName)
      .Field("_layer", &SoundConfig::Layer)
      .Field("_loop", &SoundConfig::Loop)
      .Field("_destroyOnComplete", &SoundConfig::DestroyOnComplete)
      .Field("_pitchMin", &SoundConfig::PitchMin)
      .Field("_pitchMax", &SoundConfig::PitchMax)
      .Field("_volumeMin", &SoundConfig::VolumeMin)
      .Field("_volumeMax", &SoundConfig::VolumeMax)
      .Field("_time", &SoundConfig::Time)
      .Field("_overlapType", &SoundConfig::OverlapType)
      .Field("_outputChannel", &SoundConfig::OutputChannel)
      .Field("_clipPlayOrder", &SoundConfig::ClipPlayOrder)
      .Field("_audioClipGuids", &SoundConfig::_audioClipGuids)
      .Field("_audioClipAssetPaths", &SoundConfig::_audioClipAssetPaths);
}

std::optional<std::string> SoundConfig::SelectedAudioClipGuid() const {
  if (_audioClipIndex >= AudioClipCount()) return std::nullopt;
  return GetAudioClipGuid(_audioClipIndex);
}

std::optional<std::string> SoundConfig::SelectedAudioClipAssetPath() const {
  if (_audioClipIndex >= AudioClipCount()) return std::nullopt;
  return GetAudioClipAssetPath(_audioClipIndex);
}

std::optional<std::string> SoundConfig::SelectedAudioClipResourcesPath() const {
  auto assetPath = SelectedAudioClipAssetPath();
  return assetPath ? std::optional(ResourcesPathOf(*assetPath)) : std::nullopt;
}

void SoundConfig::SelectNextAudioClip() {
  // Without clips the remainder below would divide by zero, and there would be no index to draw.
  if (AudioClipCount() == 0) return;
  switch (ClipPlayOrder) {
    case AudioClipPlayOrder::Default:
      _audioClipIndex = 0;
      break;
    case AudioClipPlayOrder::Sequential:
      _audioClipIndex = (_audioClipIndex + 1) % AudioClipCount();
      break;
    case AudioClipPlayOrder::Random:
      // This counts on `Int` leaving out its upper bound, as DrawUnusedIndex does. The same clip
      // may come twice running.
      _audioClipIndex = The<Chance>().Int(0, AudioClipCount());
      break;
    case AudioClipPlayOrder::RandomExhaustive:
      _audioClipIndex = DrawUnusedIndex();
      break;
  }
}

void SoundConfig::SetClipPlayOrder(AudioClipPlayOrder order) {
  // The new order is stored in any case, but an unchanged one keeps the current turn and the
  // unused indices.
  if (std::exchange(ClipPlayOrder, order) == order) return;
  _audioClipIndex = 0;
  _randomAudioClipIndices.clear();
  // Sequential has to begin with clip 0. The random orders draw at once, so that their first clip
  // is random too.
  if (order != AudioClipPlayOrder::Sequential) SelectNextAudioClip();
}

// Needs at least one clip, which its caller has checked. With three clips the list starts as 0, 1,
// 2; drawing 1 leaves 0 and 2, and it is refilled once empty. The last clip of one pass may also
// open the next.
int SoundConfig::DrawUnusedIndex() {
  auto& unused = _randomAudioClipIndices;
  if (unused.empty()) {
    unused.resize(AudioClipCount());
    std::iota(unused.begin(), unused.end(), 0);
  }
  int index = unused[The<Chance>().Int(0, static_cast<int>(unused.size()))];
  std::erase(unused, index);
  return index;
}

void SoundConfig::AddAudioClip(std::string guid, std::string assetPath) {
  _audioClipAssetPaths.push_back(std::move(assetPath));
  // The path must be in the list already, because it raises the count against which this index is
  // checked.
  SetAudioClipGuid(AudioClipCount() - 1, std::move(guid));
}

void SoundConfig::RemoveAudioClipAt(int index) {
  // A bad index throws here, before either list has changed, so paths and ids stay paired.
  _audioClipAssetPaths.erase(_audioClipAssetPaths.begin() + Checked(index));
  if (index < std::ssize(_audioClipGuids)) _audioClipGuids.erase(_audioClipGuids.begin() + index);
  if (_audioClipIndex >= AudioClipCount()) _audioClipIndex = 0;
  // The clips behind the removed one have moved down, so the indices left to draw no longer fit.
  _randomAudioClipIndices.clear();
}

std::string SoundConfig::GetAudioClipGuid(int index) const {
  // A bad index throws, while a clip that has no id gives the empty text.
  return Checked(index) < _audioClipGuids.size() ? _audioClipGuids[index] : "";
}

void SoundConfig::SetAudioClipGuid(int index, std::string guid) {
  _audioClipGuids.resize(AudioClipCount());
  _audioClipGuids[Checked(index)] = std::move(guid);
}

void SoundConfig::SetAudioClipAssetPath(int index, std::string assetPath) {
  _audioClipAssetPaths[Checked(index)] = std::move(assetPath);
}

void SoundConfig::SetAudioClip(int index, std::string guid, std::string assetPath) {
  SetAudioClipGuid(index, std::move(guid));
  SetAudioClipAssetPath(index, std::move(assetPath));
}

std::size_t SoundConfig::Checked(int index) const {
  if (index < 0 || index >= AudioClipCount())
    throw OutOfRangeException(Format("The sound {0} has no clip {1}", SoundName, index));
  return index;
}

}  // namespace Ombrel::AudioServices::V1::Core
