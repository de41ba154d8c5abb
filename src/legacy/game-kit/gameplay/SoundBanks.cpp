/*
 * Turns keys into content items, registers them with the locator and starts their loads side by
 * side, giving back one promise for the lot.
 */
#include "legacy/game-kit/gameplay/SoundBanks.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Gameplay {

IPromise<> SoundBanks::FromBundles(const Keys& keys) {
  if (keys.empty()) Log::Info("no sound banks to load");
  std::vector<IPromise<>> loads;
  for (auto& key : keys) {
    // The key "Farm" asks for the item "Farm-SoundBank" in the bundle "Farm".
    auto name = key + "-SoundBank";
    loads.push_back(Load(key, Make<Sdk::RuntimeContentItemPayload>(name, name, key)));
  }
  return PromiseUtilities::All(loads);
}

IPromise<> SoundBanks::FromContentSet(const Keys& keys, const Sdk::IContentSetPayload& contentSet) {
  std::vector<IPromise<>> loads;
  for (auto& key : keys) {
    auto item = contentSet.FindByName(key);
    if (!item) {
      auto message = "Could not find soundbank payload with name: " + key;
      _logService->Fatal(message);
      // One missing item fails the whole call. Loads begun for earlier keys aren't undone.
      return Promise<>::Failed(Exception(message));
    }
    loads.push_back(Load(key, item));
  }
  return PromiseUtilities::All(loads);
}

IPromise<> SoundBanks::Load(const std::string& key, Shared<Sdk::IContentItemPayload> item) {
  // Has to come first: `LoadBank` is given just the key, and finds the item by it.
  _locator->CacheContentItem(key, std::move(item));
  return _locator->LoadBank(key);
}

}  // namespace Ombrel::Keldra::Reading::Gameplay
