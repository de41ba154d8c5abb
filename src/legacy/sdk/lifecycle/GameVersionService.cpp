/*
 * Answers questions about activities from tables that registered providers fill in. Each service
 * builds its table at the first question, by making one object of every provider type, and then
 * keeps it, so a provider registered later is not seen. The version service falls back on the
 * caller's default, while the engine service throws.
 */
#include "legacy/sdk/lifecycle/GameVersionService.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Metadata {

template <class Provider>
static void ForEachProvider(const std::function<void(const Provider&)>& take) {
  auto& kind = TypeInfo::Of<Provider>();
  for (auto type : TypeRegistry::AllDerivedFrom(kind)) {
    // Caught for each type on its own: a provider that fails is logged and the rest still load.
    try {
      if (!type->Make) throw InvalidOperationException("It can't be made without arguments");
      take(*type->Make().template As<Provider>());
    } catch (...) {
      Log::Error("Could not load {0} from type: {1} exception: {2}", kind.ShortName(), type->ShortName(),
                 Error::Current().Text());
    }
  }
}

GameVersionService::Version GameVersionService::GetGameAssetsVersion(const std::string& cid, Version defaultVersion) {
  return Find(cid, &GameVersions::GameAssetsVersion, std::move(defaultVersion));
}

GameVersionService::Version GameVersionService::GetSharedAssetsVersion(const std::string& cid, Version defaultVersion) {
  return Find(cid, &GameVersions::SharedAssetsVersion, std::move(defaultVersion));
}

GameVersionService::Version GameVersionService::GetGameCodeVersion(const std::string& cid, Version defaultVersion) {
  return Find(cid, &GameVersions::GameCodeVersion, std::move(defaultVersion));
}

GameVersionService::Version GameVersionService::Find(const std::string& cid, std::string GameVersions::* version,
                                                     Version defaultVersion) {
  // The table is set before it is filled, so even if no provider works it counts as built and
  // isn't tried again.
  if (!_versions) {
    _versions.emplace();
    ForEachProvider<IGameVersionProvider>([&](auto& provider) {
      // The ids are moved out first, so the copies in the table don't carry the list. Keys are
      // plain decimal text: 71 is found as "71", not as "071".
      for (auto& row : provider.GetVersions())
        for (int id : std::exchange(row.ActivityIds, {})) (*_versions)[std::to_string(id)] = row;
    });
  }
  auto found = _versions->find(cid);
  return found == _versions->end() ? defaultVersion : found->second.*version;
}

std::string GameEngineTypeService::GetGameEngineType(const std::string& cid) {
  if (!_engineTypes) {
    _engineTypes.emplace();
    // If two providers name the same activity, the later one wins.
    ForEachProvider<IGameEngineTypeProvider>(
        [&](auto& provider) { (*_engineTypes)[provider.GetActivityId()] = provider.GetGameEngineType(); });
  }
  auto found = _engineTypes->find(cid);
  if (found == _engineTypes->end()) throw KeyNotFoundException(Format("The activity {0} has no engine type", cid));
  return found->second;
}

}  // namespace Ombrel::GameSdk::V1::inline Metadata
