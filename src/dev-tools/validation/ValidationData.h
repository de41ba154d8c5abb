#pragma once
#include <string>
#include <vector>

#include "host/assets/AssetHandle.h"

namespace Ombrel::DevTools {

// The loads of the assets that one activity names. Each begins as its key is added, straight from the catalogues; a key
// that is added twice is loaded twice.
struct ValidationData {
  void AddAudioClips(const std::vector<std::string>& keys);
  void AddTextures(const std::vector<std::string>& keys);
  void Release() const;

  std::vector<Host::AssetHandle> AudioClips, Textures;
};

}  // namespace Ombrel::DevTools
