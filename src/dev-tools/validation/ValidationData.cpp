/*
 * Turns asset keys into load handles, one per key and in the order given. `Release` lets go of
 * each load but leaves its handle in the list, so call it once per set of loads.
 */
#include "dev-tools/validation/ValidationData.h"

#include "host/assets/Assets.h"
#include "host/looks/Texture.h"
#include "host/sound/AudioClip.h"

namespace Ombrel::DevTools {

using namespace Host;

void ValidationData::AddAudioClips(const std::vector<std::string>& keys) {
  for (auto& key : keys) AudioClips.push_back(The<Assets>().Load<AudioClip>(key));
}

void ValidationData::AddTextures(const std::vector<std::string>& keys) {
  for (auto& key : keys) Textures.push_back(The<Assets>().Load<Texture>(key));
}

void ValidationData::Release() const {
  for (auto& load : AudioClips) load.Release();
  for (auto& load : Textures) load.Release();
}

}  // namespace Ombrel::DevTools
