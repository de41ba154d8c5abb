#pragma once
#include <optional>
#include <string>
#include <vector>

#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "app/content/CatalogLoader.h"
#include "presentation/timeline/rehydration/RehydrationData.h"
#include "presentation/timeline/rehydration/TimelineConstants.h"

namespace Host {
class Timeline;
}

namespace Ombrel::TimelineImporter::Services {

// Makes the objects that play feedback and teaching animations: a copy of a template with a timeline player, completed
// with the components and signals that the data under the same labels names. The caller destroys the object, and
// then has all that was loaded for it released.
class TimelineObjectTemplateRehydrator final : public Host::Object {
 public:
  static void Describe(Host::Description<TimelineObjectTemplateRehydrator>& d);

  Host::Task<> LoadInCatalog(std::string catalogPath);
  Host::Task<Host::Ref<Host::SceneObject>> LoadAndInstantiateAddressableObjectTemplate(std::string addressableKey,
                                                                                       Host::Labels addressableLabels);

  // Without readable data it warns and leaves the instance as it is.
  Host::Task<> RehydrateSceneObject(Host::Ref<Host::SceneObject> instance, Host::Labels addressableLabels);
  Host::Task<> RehydrateSceneObject(Host::Ref<Host::SceneObject> instance, std::string componentsDataString,
                                    std::string signalTrackDatasString, Host::Labels addressableLabels);
  // Afterwards its signal and animation tracks act on its root, and no other track is bound.
  Host::Task<> RehydrateSceneObject(Host::Ref<Host::SceneObject> instance, Data::ComponentsData componentsData,
                                    Data::SignalTrackDatas signalTrackDatas, Host::Labels addressableLabels);

  Host::Task<> ReleaseLoadedAssetsLoaded();

 private:
  using CatalogLoader = ApplicationContentLoading::CatalogLoader;
  using AddressableLoader = AddressableLoadingFramework::Loaders::AddressableLoader;
  using SceneObjectFactory = AddressableLoadingFramework::Factories::SceneObjectFactory;
  using MaybeData = std::optional<Data::RehydrationData>;

  void InjectDependencies(Host::Injected<CatalogLoader> catalogLoader,
                          Host::Injected<AddressableLoader> addressableLoader,
                          Host::Injected<SceneObjectFactory> sceneObjectFactory);

  template <class T>
  Host::Task<Host::Shared<T>> LoadAndRemember(std::string key, Host::Labels labels);
  template <class T>
  Host::Task<T> LoadAndDeserialize(std::string key, Host::Labels labels);
  Host::Task<MaybeData> TryLoadRehydrationData(Host::Labels labels);
  Host::Task<MaybeData> TryLoadNewRehydrationData(Host::Labels labels);
  Host::Task<MaybeData> TryLoadOldRehydrationData(Host::Labels labels);
  Host::Task<> RehydrateTimeline(Host::Shared<Host::Timeline> timeline, Data::SignalTrackDatas signalTrackDatas,
                                 Host::Labels labels);

  Host::Injected<CatalogLoader> _catalogLoader;
  Host::Injected<AddressableLoader> _addressableLoader;
  Host::Injected<SceneObjectFactory> _sceneObjectFactory;
  std::vector<Host::Shared<Host::Asset>> _loadedAssetsLoaded;  // one entry a load
};

}  // namespace Ombrel::TimelineImporter::Services
