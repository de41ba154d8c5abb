#pragma once
#include <string>
#include <vector>

#include "legacy/framework/json/IDynamicObject.h"
#include "legacy/sdk/Sdk.h"

// The records of a game packet. Names are compared exactly; a look-up gives the first match, or none. So does a
// question for a type that is not registered, and for settings of such a type.
namespace Ombrel::GameSdk::V1::inline Payloads {

using RawSettings = Host::Shared<JsonServices::V1::Interfaces::IDynamicObject>;

enum class ContentLoadType { Resources, AssetBundle };

// Where an asset lies.
struct ContentItemPayload : Host::Object {
  static void Describe(Host::Description<ContentItemPayload>& d);
  ContentItemPayload() = default;
  explicit ContentItemPayload(const ContentItemPayload& other);

  std::string Name;
  std::string LoadType = "AssetBundle";
  std::string ContentPath;
  std::string BundleName;

  ContentLoadType GetLoadType() const;  // an argument error for any other text
};

// The same, made by code.
struct RuntimeContentItemPayload final : ContentItemPayload {
  RuntimeContentItemPayload(std::string name, std::string contentPath, std::string bundleName,
                            std::string loadType = "AssetBundle");
};

// A named group of a scene's assets.
struct ContentSetPayload final : Host::Object {
  static void Describe(Host::Description<ContentSetPayload>& d);

  std::string Name;
  std::vector<Host::Shared<ContentItemPayload>> Items;

  Host::Shared<ContentItemPayload> FindByName(std::string_view name) const;
};

// A component that each entity of a type gets.
struct EntityComponentPayload final : Host::Object {
  static void Describe(Host::Description<EntityComponentPayload>& d);

  std::string ComponentType;
  std::string ComponentPath;  // below the entity's object; empty for that itself
  std::string SettingsType;
  RawSettings Settings;

  const Host::TypeInfo* GetComponentType() const;
  const Host::TypeInfo* GetSettingsType() const;
  Host::Shared<IEntityComponentSettings> GetSettings() const;  // the type's defaults, if the packet has none
};

// A kind of entity that a scene can create.
struct EntityTypePayload final : Host::Object {
  static void Describe(Host::Description<EntityTypePayload>& d);

  std::string Name;
  std::string EntityType;
  std::string EntitySettingsType;
  RawSettings EntitySettings;
  std::string ObjectTemplateContentName;  // a content item of the scene; empty for a new object
  std::vector<Host::Shared<EntityComponentPayload>> Components;

  const Host::TypeInfo* GetEntityType() const;
  const Host::TypeInfo* GetSettingsType() const;
  Host::Shared<IEntitySettings> GetEntitySettings() const;
};

// A scene of the game.
struct ScenePayload final : Host::Object {
  static void Describe(Host::Description<ScenePayload>& d);

  std::string SceneName;
  std::string SceneType;
  std::string SceneSettingsType;
  std::vector<std::string> PreloadBundles;
  RawSettings SceneSettings;
  std::vector<Host::Shared<EntityTypePayload>> EntityTypes;
  std::vector<Host::Shared<ContentSetPayload>> ContentSets;

  const Host::TypeInfo* GetSceneType() const;
  const Host::TypeInfo* GetSettingsType() const;
  Host::Shared<ISceneSettings> GetSceneSettings() const;
  Host::Shared<EntityTypePayload> GetEntityType(std::string_view name) const;
  Host::Shared<EntityTypePayload> GetEntityType(const Host::TypeInfo& entityType) const;
  Host::Shared<ContentSetPayload> GetContentSet(std::string_view name) const;
  Host::Shared<ContentItemPayload> GetFirstContentItem(std::string_view name) const;  // of all sets
};

// The whole packet.
struct GamePayload final : Host::Object {
  static void Describe(Host::Description<GamePayload>& d);

  std::string GameType;
  std::string GameSettingsType;
  std::string GameFormat = "Canvas";
  std::vector<std::string> BootstrapTypes;
  int DesignSizeX = 800, DesignSizeY = 600;
  RawSettings GameSettings;
  std::vector<Host::Shared<ScenePayload>> Scenes;

  bool IsCanvas() const { return GameFormat == "Canvas"; }  // any other format is made of plain objects
  const Host::TypeInfo* GetGameType() const;
  const Host::TypeInfo* GetSettingsType() const;
  Host::Shared<IGameSettings> GetGameSettings() const;
  Host::Shared<ScenePayload> GetScenePayload(std::string_view sceneName) const;
};

using IContentItemPayload = ContentItemPayload;
using IContentSetPayload = ContentSetPayload;
using IEntityComponentPayload = EntityComponentPayload;
using IEntityTypePayload = EntityTypePayload;
using IScenePayload = ScenePayload;
using IGamePayload = GamePayload;

}  // namespace Ombrel::GameSdk::V1::inline Payloads
