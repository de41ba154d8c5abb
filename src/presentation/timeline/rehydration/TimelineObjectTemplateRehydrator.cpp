/*
 * Completes a timeline object made from a template with components and signals described in
 * downloaded JSON. The data is loaded by labels, in the newer single asset or else in the older
 * pair, and is then applied in a fixed order: components, signal markers, track bindings. Loaded
 * assets are collected in one list until they are released together. Much of the work awaits
 * downloads, so the instance or its player may vanish in between and is checked again.
 */
#include "presentation/timeline/rehydration/TimelineObjectTemplateRehydrator.h"

#include "host/animators/Animator.h"
#include "host/assets/Assets.h"
#include "host/assets/TextAsset.h"
#include "host/timelines/AnimationTrack.h"
#include "host/timelines/SignalResponder.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::TimelineImporter::Services {

using namespace Host;
using namespace Data;
using Rehydrator = TimelineObjectTemplateRehydrator;

// Rejects arrays, plain values and null before reading. The error ends in the catch blocks of the
// label-based loaders, but reaches the caller when the data was passed as strings.
template <class T>
static T Deserialize(std::string_view text) {
  auto json = ParseJson(text);
  if (!json.is_object()) throw JsonError("The data of a timeline object must be a JSON object");
  return Read<T>(json);
}

// The data is downloaded: it reaches only registered components, and only objects of its own instance.
static void AddComponent(SceneObject& instance, const ComponentData& record) {
  Log::Info("<color=yellow>\"{0}\"</color>", record.ToString());
  auto child = instance.Find(record.Path);
  if (!child || !child->IsWithin(instance)) return;

  // "Some.Type, Module" is looked up as "Some.Type". Without a comma, find gives npos and substr
  // keeps the whole text.
  auto type = TypeRegistry::Find(Trim(record.Type.substr(0, record.Type.find(','))));
  // The name may belong to a registered type that is no component or can't be made, so finding it
  // is not enough. One bad record is skipped and the others still apply.
  if (!type || !type->IsComponent || !type->Make)
    return Log::Warning("Skipping \"{0}\": there is no such component", record.Type);

  auto component = child->Add(*type);
  Log::Info("{0} -> {1}", type->Name, JsonText(record.Data, JsonLayout::Indented));
  // With null data the component keeps its default values.
  if (!record.Data.is_null()) component->SetFields(record.Data);
}

// The first match decides. Components are sought on the root itself, and a track of another kind
// is bound to null.
static Ref<Object> BindingFor(const Shared<Track>& track, SceneObject& root) {
  if (track.As<SignalTrack>()) return root.Get<SignalResponder>();
  if (track.As<AnimationTrack>()) return root;
  if (track->BoundType() == &TypeInfo::Of<Animator>()) return root.Get<Animator>();
  return nullptr;
}

// Needs the components to be in place already, since a responder or animator added later would not
// be found. The rebuild follows once, after the last binding.
static void BindTimelineTracks(TimelinePlayer& player) {
  for (auto& track : player.Timeline()->AllTracks()) player.Bind(*track, BindingFor(track, player.Owner()));
  player.Rebuild();
}

void Rehydrator::Describe(Description<Rehydrator>& d) { d.Inject(&Rehydrator::InjectDependencies); }

// Has to run before any loading or creating, as the other methods use these three without a check.
void Rehydrator::InjectDependencies(Injected<CatalogLoader> catalogLoader,
                                    Injected<AddressableLoader> addressableLoader,
                                    Injected<SceneObjectFactory> sceneObjectFactory) {
  _catalogLoader = std::move(catalogLoader);
  _addressableLoader = std::move(addressableLoader);
  _sceneObjectFactory = std::move(sceneObjectFactory);
}

// Loading

Task<> Rehydrator::LoadInCatalog(std::string catalogPath) {
  return _catalogLoader->LoadCatalog(std::move(catalogPath));
}

template <class T>
Task<Shared<T>> Rehydrator::LoadAndRemember(std::string key, Labels labels) {
  // Remembered after the load succeeds, so a failed load leaves nothing to release. An asset
  // loaded twice is listed twice and gets one release for each load.
  auto asset = co_await _addressableLoader->LoadAssetAsync<T>(key, labels);
  _loadedAssetsLoaded.push_back(asset);
  co_return asset;
}

template <class T>
Task<T> Rehydrator::LoadAndDeserialize(std::string key, Labels labels) {
  // The asset is remembered before its text is parsed, so it is released later even if the JSON is
  // bad.
  auto asset = co_await LoadAndRemember<TextAsset>(key, labels);
  co_return Deserialize<T>(asset->Text());
}

Task<Rehydrator::MaybeData> Rehydrator::TryLoadRehydrationData(Labels labels) {
  if (auto data = co_await TryLoadNewRehydrationData(labels)) co_return data;
  co_return co_await TryLoadOldRehydrationData(labels);
}

Task<Rehydrator::MaybeData> Rehydrator::TryLoadNewRehydrationData(Labels labels) {
  // Any failure, be it a missing asset or malformed data, counts as "not there" and sends the
  // caller on to the older structure.
  try {
    co_return co_await LoadAndDeserialize<RehydrationData>("RehydratedData", labels);
  } catch (...) {
    co_return std::nullopt;
  }
}

Task<Rehydrator::MaybeData> Rehydrator::TryLoadOldRehydrationData(Labels labels) {
  try {
    // Both halves are needed. If the second fails, the first is dropped as well, though its asset
    // stays on the list for release.
    auto components = co_await LoadAndDeserialize<ComponentsData>("ComponentsData", labels);
    auto signals = co_await LoadAndDeserialize<SignalTrackDatas>("TimelineData", labels);
    Log::Info("<color=cyan>Rehydrating via <b>old</b> structure</color>");
    co_return RehydrationData{components, signals};
  } catch (...) {
    co_return std::nullopt;
  }
}

Task<> Rehydrator::ReleaseLoadedAssetsLoaded() {
  // The list is emptied before the first release, so a repeated call finds nothing to release
  // again.
  for (auto& asset : std::exchange(_loadedAssetsLoaded, {})) Guarded([&] { The<Assets>().Release(*asset); });
  co_return;
}

// Rebuilding

Task<Ref<SceneObject>> Rehydrator::LoadAndInstantiateAddressableObjectTemplate(std::string addressableKey,
                                                                               Labels addressableLabels) {
  // The template joins the remembered assets, while the instance goes to the caller. An instance
  // without data is still returned, as the template made it.
  auto objectTemplate = co_await LoadAndRemember<Host::Template>(addressableKey, addressableLabels);
  auto instance = _sceneObjectFactory->Create(objectTemplate);
  co_await RehydrateSceneObject(instance, addressableLabels);
  co_return instance;
}

Task<> Rehydrator::RehydrateSceneObject(Ref<SceneObject> instance, Labels addressableLabels) {
  auto data = co_await TryLoadRehydrationData(addressableLabels);
  if (!instance) co_return;  // it has gone with its activity meanwhile
  if (!data)
    Log::Warning("Skipping rehydration");
  else
    co_await RehydrateSceneObject(instance, data->ComponentsData, data->SignalTrackDatas, addressableLabels);
}

// Both strings are parsed before the call starts, so a bad one throws while the instance is still
// unchanged.
Task<> Rehydrator::RehydrateSceneObject(Ref<SceneObject> instance, std::string componentsDataString,
                                        std::string signalTrackDatasString, Labels addressableLabels) {
  co_await RehydrateSceneObject(instance, Deserialize<ComponentsData>(componentsDataString),
                                Deserialize<SignalTrackDatas>(signalTrackDatasString), addressableLabels);
}

Task<> Rehydrator::RehydrateSceneObject(Ref<SceneObject> instance, ComponentsData componentsData,
                                        SignalTrackDatas signalTrackDatas, Labels addressableLabels) {
  // Components come first because the bindings made at the end look for them. The player is
  // fetched after this loop too, so a record may supply it.
  for (auto& record : componentsData.SerializedComponents) AddComponent(*instance, record);

  auto player = instance->Get<TimelinePlayer>();
  if (!player || !player->Timeline())
    throw InvalidOperationException(Format("\"{0}\" has no timeline to rehydrate", instance->Name()));
  co_await RehydrateTimeline(player->OwnTimeline(), signalTrackDatas, addressableLabels);
  // The player may have been destroyed while the signals loaded. Binding waits until now so that
  // the rebuild covers the new markers.
  if (player) BindTimelineTracks(*player);
}

Task<> Rehydrator::RehydrateTimeline(Shared<Timeline> timeline, SignalTrackDatas signalTrackDatas, Labels labels) {
  // Every signal track gets the full set: two such tracks and three signals make six markers. The
  // signals are loaded one after another, in the order of the data.
  for (auto& track : timeline->AllTracks()) {
    if (!track.As<SignalTrack>()) continue;
    for (auto& signal : signalTrackDatas.Signals) {
      auto emitter = track->AddMarker(Duration(signal.Time));
      emitter->Signal = co_await LoadAndRemember<Signal>(signal.AddressableKey, labels);
    }
  }
}

}  // namespace Ombrel::TimelineImporter::Services
