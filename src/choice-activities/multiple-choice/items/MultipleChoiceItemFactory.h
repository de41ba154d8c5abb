#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "choice-activities/multiple-choice/items/MultipleChoiceInteractiveOption.h"
#include "templates/hierarchy/CameraLayers.h"

namespace Ombrel::MultipleChoice {

// Makes an answer's item of the one template that all share, with its picture or its piece.
class MultipleChoiceItemFactory final : public Host::Object {
 public:
  static void Describe(Host::Description<MultipleChoiceItemFactory>& d);

  Host::Task<Item> CreateNewButtonItem(MultipleChoiceItemSpawnData spawnData);  // cancelled if its parent goes

 private:
  template <class TAsset, class TMissing>
  Host::Task<Host::Shared<TAsset>> Load(std::string key);
  Host::Task<Host::Shared<Host::Sprite>> LoadDisplayImage(std::string key);
  Item InstantiateNewButtonItem(const MultipleChoiceItemSpawnData& spawnData,
                                const Host::Shared<Host::Template>& objectTemplate, Host::Shared<Host::Sprite> sprite);

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;
};

}  // namespace Ombrel::MultipleChoice
