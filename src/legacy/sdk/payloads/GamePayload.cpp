/*
 * Describes how a game's JSON packet maps to payload objects and answers look-ups in them. Types
 * are kept as plain names and settings as raw data; both are resolved only when a getter is
 * called, so a wrong name in a packet shows up at its use and not on reading. The getters for
 * types share FindTypeInAssemblies, those for settings go through Converted, and the searches by
 * name go through FirstWith.
 */
#include "legacy/sdk/payloads/GamePayload.h"

#include "legacy/sdk/payloads/TypeLookupUtilities.h"
#include "legacy/util/EnumUtilities.h"

using namespace Host;

namespace Ombrel::GameSdk::V1::inline Payloads {

using TypeLookupUtilities::FindTypeInAssemblies;

// Compares the whole text, case included, and returns the first match, so of two entries with the
// same name the later one can't be reached. No match gives null, which the caller has to handle.
// An empty text finds the first entry whose member is empty.
template <class T>
static Shared<T> FirstWith(const std::vector<Shared<T>>& list, std::string T::* member, std::string_view text) {
  for (auto& each : list)
    if (*each.*member == text) return each;
  return nullptr;
}

// Gives null if the type is unknown or the packet has no settings. Otherwise Require checks that
// the type is of the wanted kind before the data is read. A type of the wrong kind thus goes
// unnoticed while there are no settings to convert.
template <class Kind>
static Shared<Kind> Converted(const RawSettings& settings, const TypeInfo* type) {
  if (!type || !settings) return nullptr;
  return settings->ToObject(TypeLookupUtilities::Require<Kind>(*type)).template As<Kind>();
}

void ContentItemPayload::Describe(Description<ContentItemPayload>& d) {
  d.Field("Name", &ContentItemPayload::Name);
  // Without Named a field's key is its name in snake case, as in "first_entity" for FirstEntity,
  // so this would be looked up as "load_type". Fields of a single word, such as Name, need no
  // Named.
  d.Field("LoadType", &ContentItemPayload::LoadType).Named("loadType");
  d.Field("ContentPath", &ContentItemPayload::ContentPath).Named("contentPath");
  d.Field("BundleName", &ContentItemPayload::BundleName).Named("bundleName");
}

// The Object base is started afresh and not copied. A field added to the class must be added here
// too, or copies will lack it.
ContentItemPayload::ContentItemPayload(const ContentItemPayload& other)
    : Object(),
      Name(other.Name),
      LoadType(other.LoadType),
      ContentPath(other.ContentPath),
      BundleName(other.BundleName) {}

// The load type stays text until it is asked for, so a packet with an unknown one can still be
// read, and the exception comes only here.
ContentLoadType ContentItemPayload::GetLoadType() const {
  for (auto type : EnumUtilities::EnumerateValues<ContentLoadType>())
    if (NameOf(type) == LoadType) return type;
  throw ArgumentException(Format("The content item {0} has the unknown load type \"{1}\"", Name, LoadType));
}

RuntimeContentItemPayload::RuntimeContentItemPayload(std::string name, std::string contentPath, std::string bundleName,
                                                     std::string loadType) {
  Name = std::move(name);
  ContentPath = std::move(contentPath);
  BundleName = std::move(bundleName);
  LoadType = std::move(loadType);
}

void ContentSetPayload::Describe(Description<ContentSetPayload>& d) {
  d.Field("Name", &ContentSetPayload::Name);
  d.Field("Items", &ContentSetPayload::Items).Named("contentItems");
}

Shared<ContentItemPayload> ContentSetPayload::FindByName(std::string_view name) const {
  return FirstWith(Items, &ContentItemPayload::Name, name);
}

void EntityComponentPayload::Describe(Description<EntityComponentPayload>& d) {
  d.Field("ComponentType", &EntityComponentPayload::ComponentType).Named("componentType");
  d.Field("ComponentPath", &EntityComponentPayload::ComponentPath).Named("componentPath");
  d.Field("SettingsType", &EntityComponentPayload::SettingsType).Named("settingsType");
  d.Field("Settings", &EntityComponentPayload::Settings);
}

const TypeInfo* EntityComponentPayload::GetComponentType() const { return FindTypeInAssemblies(ComponentType); }

const TypeInfo* EntityComponentPayload::GetSettingsType() const { return FindTypeInAssemblies(SettingsType); }

Shared<IEntityComponentSettings> EntityComponentPayload::GetSettings() const {
  auto type = GetSettingsType();
  if (!type) return nullptr;
  // A type without values falls through to the defaults below, unlike the settings of games,
  // scenes and entities, which are then null. A LimbSettings without "settings", for example, has
  // 4 toes.
  if (auto settings = Converted<IEntityComponentSettings>(Settings, type)) return settings;

  // The kind is checked here once more, because Converted returns before its own check when there
  // are no values.
  auto make = TypeLookupUtilities::Require<IEntityComponentSettings>(*type).Make;
  if (!make) throw InvalidOperationException(Format("The settings {0} have no defaults", type->Name));
  return make().As<IEntityComponentSettings>();
}

void EntityTypePayload::Describe(Description<EntityTypePayload>& d) {
  d.Field("Name", &EntityTypePayload::Name);
  d.Field("EntityType", &EntityTypePayload::EntityType).Named("entityType");
  d.Field("EntitySettingsType", &EntityTypePayload::EntitySettingsType).Named("entitySettingsType");
  d.Field("EntitySettings", &EntityTypePayload::EntitySettings).Named("entitySettings");
  // The key in the packet differs from the field's name, so a search for one won't find the other.
  d.Field("ObjectTemplateContentName", &EntityTypePayload::ObjectTemplateContentName).Named("prefabContentName");
  d.Field("Components", &EntityTypePayload::Components);
}

const TypeInfo* EntityTypePayload::GetEntityType() const { return FindTypeInAssemblies(EntityType); }

const TypeInfo* EntityTypePayload::GetSettingsType() const { return FindTypeInAssemblies(EntitySettingsType); }

Shared<IEntitySettings> EntityTypePayload::GetEntitySettings() const {
  return Converted<IEntitySettings>(EntitySettings, GetSettingsType());
}

void ScenePayload::Describe(Description<ScenePayload>& d) {
  d.Field("SceneName", &ScenePayload::SceneName).Named("sceneName");
  d.Field("SceneType", &ScenePayload::SceneType).Named("sceneType");
  d.Field("SceneSettingsType", &ScenePayload::SceneSettingsType).Named("sceneSettingsType");
  d.Field("PreloadBundles", &ScenePayload::PreloadBundles).Named("preloadBundles");
  d.Field("SceneSettings", &ScenePayload::SceneSettings).Named("sceneSettings");
  d.Field("EntityTypes", &ScenePayload::EntityTypes).Named("entityTypes");
  d.Field("ContentSets", &ScenePayload::ContentSets).Named("contentSets");
}

const TypeInfo* ScenePayload::GetSceneType() const { return FindTypeInAssemblies(SceneType); }

const TypeInfo* ScenePayload::GetSettingsType() const { return FindTypeInAssemblies(SceneSettingsType); }

Shared<ISceneSettings> ScenePayload::GetSceneSettings() const {
  return Converted<ISceneSettings>(SceneSettings, GetSettingsType());
}

Shared<EntityTypePayload> ScenePayload::GetEntityType(std::string_view name) const {
  return FirstWith(EntityTypes, &EntityTypePayload::Name, name);
}

// Matches the text in the packet against the type's full registered name. If several entries share
// a class, such as two kinds of Pond.Frog, only the first is found this way, and the others need
// the look-up by name.
Shared<EntityTypePayload> ScenePayload::GetEntityType(const TypeInfo& entityType) const {
  return FirstWith(EntityTypes, &EntityTypePayload::EntityType, entityType.Name);
}

Shared<ContentSetPayload> ScenePayload::GetContentSet(std::string_view name) const {
  return FirstWith(ContentSets, &ContentSetPayload::Name, name);
}

// The sets are searched in their order, and an earlier one hides an item of the same name in a
// later one. A set without the item is just passed over.
Shared<ContentItemPayload> ScenePayload::GetFirstContentItem(std::string_view name) const {
  for (auto& set : ContentSets)
    if (auto item = set->FindByName(name)) return item;
  return nullptr;
}

void GamePayload::Describe(Description<GamePayload>& d) {
  d.Field("GameType", &GamePayload::GameType).Named("gameType");
  d.Field("GameSettingsType", &GamePayload::GameSettingsType).Named("gameSettingsType");
  // A packet that leaves out the format and the design size keeps the initial values: one with
  // nothing but scenes is a Canvas of 800x600.
  d.Field("GameFormat", &GamePayload::GameFormat).Named("gameFormat");
  d.Field("BootstrapTypes", &GamePayload::BootstrapTypes).Named("bootstrapTypes");
  d.Field("DesignSizeX", &GamePayload::DesignSizeX).Named("designSizeX");
  d.Field("DesignSizeY", &GamePayload::DesignSizeY).Named("designSizeY");
  d.Field("GameSettings", &GamePayload::GameSettings).Named("gameSettings");
  d.Field("Scenes", &GamePayload::Scenes);
}

const TypeInfo* GamePayload::GetGameType() const { return FindTypeInAssemblies(GameType); }

const TypeInfo* GamePayload::GetSettingsType() const { return FindTypeInAssemblies(GameSettingsType); }

Shared<IGameSettings> GamePayload::GetGameSettings() const {
  return Converted<IGameSettings>(GameSettings, GetSettingsType());
}

// Null for an unknown name, which LoadScene turns into a SceneNotFoundException.
Shared<ScenePayload> GamePayload::GetScenePayload(std::string_view sceneName) const {
  return FirstWith(Scenes, &ScenePayload::SceneName, sceneName);
}

}  // namespace Ombrel::GameSdk::V1::inline Payloads
