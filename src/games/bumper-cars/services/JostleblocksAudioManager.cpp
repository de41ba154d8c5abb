/*
 * Turns a sound name and an optional variable into the final key and passes it to GameSounds for
 * playing and stopping. Play and Stop build the key in the same way, so a sound is stopped with
 * the same two arguments it was started with.
 */
#include "games/bumper-cars/services/JostleblocksAudioManager.h"

#include "legacy/framework/ioc/Attributes.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The name "tile_{0}" with the variable "b" gives "tile_b". Without a variable the name is not
// formatted at all.
static std::string KeyOf(const std::string& soundName, const std::string& variable) {
  return variable.empty() ? soundName : Format(soundName, variable);
}

void JostleblocksAudioManager::Describe(Description<JostleblocksAudioManager>& d) {
  d.Bases<GameSounds>().Mark(Injects<&JostleblocksAudioManager::_audioKeys>());
}

IPromise<> JostleblocksAudioManager::Play(const std::string& soundName, const std::string& variable) {
  return PlaySound(KeyOf(soundName, variable));
}

IPromise<> JostleblocksAudioManager::PlayWithDelays(const std::string& soundName, const std::string& variable,
                                                    Duration delay, Duration waitAfter) {
  return GameSounds::PlayWithDelays(KeyOf(soundName, variable), delay, waitAfter);
}

IPromise<> JostleblocksAudioManager::PlayExcitedSFX() {
  // A new mix is made only when the last one is used up, so a sound can follow itself where two
  // mixes meet.
  if (_excitedKeys.empty()) {
    auto& keys = *_audioKeys;
    _excitedKeys = {keys.TileExcited1, keys.TileExcited2, keys.TileExcited3, keys.TileExcited4, keys.TileExcited5};
    CollectionUtilities::Shuffle(_excitedKeys);
  }
  // A copy, because the erase below destroys the element.
  auto key = _excitedKeys.front();
  _excitedKeys.erase(_excitedKeys.begin());
  return Play(key);
}

void JostleblocksAudioManager::Stop(const std::string& soundName, const std::string& variable) {
  GameSounds::Stop(KeyOf(soundName, variable));
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
