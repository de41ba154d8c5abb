#pragma once
#include <string>
#include <vector>

namespace Ombrel::Templates {

// The keys of the assets that a piece of round or widget JSON refers to, for tools that look for missing ones.
struct ActivityValidationData {
  void AddAudioClip(std::string key) { AudioClips.push_back(std::move(key)); }
  void AddTexture(std::string key) { Textures.push_back(std::move(key)); }

  std::vector<std::string> AudioClips, Textures;
};

}  // namespace Ombrel::Templates
