#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"
#include "legacy/sdk/Sdk.h"

namespace Ombrel::GameSdk::V1::inline Metadata {

// The versions that some activities of a game share.
struct GameVersions {
  std::vector<int> ActivityIds;
  std::string GameAssetsVersion, SharedAssetsVersion, GameCodeVersion;
};

// A game's version table. Registering the subclass is all that it takes.
class IGameVersionProvider : public Host::Object {
 public:
  static void Describe(Host::Description<IGameVersionProvider>&) {}  // makes every subclass known as one
  virtual std::vector<GameVersions> GetVersions() const = 0;
};

// Answers from the tables of all games; for an id in none of them, with the caller's default.
class GameVersionService final : public Host::Object {
 public:
  using Version = std::optional<std::string>;

  Version GetGameAssetsVersion(const std::string& cid, Version defaultVersion = {});
  Version GetSharedAssetsVersion(const std::string& cid, Version defaultVersion = {});
  Version GetGameCodeVersion(const std::string& cid, Version defaultVersion = {});

 private:
  Version Find(const std::string& cid, std::string GameVersions::* version, Version defaultVersion);

  std::optional<std::map<std::string, GameVersions>> _versions;
};

// Says which engine an activity needs.
class IGameEngineTypeProvider : public Host::Object {
 public:
  static void Describe(Host::Description<IGameEngineTypeProvider>&) {}
  virtual std::string GetActivityId() const = 0;
  virtual std::string GetGameEngineType() const = 0;
};

// Answers from all registered providers; an id that none has is an error.
class GameEngineTypeService final : public Host::Object {
 public:
  std::string GetGameEngineType(const std::string& cid);

 private:
  std::optional<std::map<std::string, std::string>> _engineTypes;
};

using IGameVersionService = GameVersionService;
using IGameEngineTypeService = GameEngineTypeService;

}  // namespace Ombrel::GameSdk::V1::inline Metadata
