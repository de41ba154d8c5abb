#include "choice-activities/multiple-choice/items/MultipleChoiceItemFactory.h"

#include "choice-activities/multiple-choice/MultipleChoiceExceptions.h"
#include "host/assets/AssetLocation.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

constexpr auto ItemTemplateKey = "MultipleChoiceOptionObjectTemplate";

void MultipleChoiceItemFactory::Describe(Description<MultipleChoiceItemFactory>& d) {
  using Self = MultipleChoiceItemFactory;
  d.Inject(&Self::_addressableLoader, &Self::_sceneObjectFactory, &Self::_cameraUtilitiesProvider);
}

template <class TAsset, class TMissing>
Task<Shared<TAsset>> MultipleChoiceItemFactory::Load(std::string key) {
  auto load = _addressableLoader->LoadAssetAsync<TAsset>(key);
  Error error = co_await load.Outcome();
  if (error && !error.Is<UnknownKeyException>()) error.Throw();
  if (error || !load.Result()) throw TMissing(key);
  co_return load.Result();
}

Task<Item> MultipleChoiceItemFactory::CreateNewButtonItem(MultipleChoiceItemSpawnData spawnData) {
  auto objectTemplate = co_await Load<Template, MultipleChoiceFailedToLoadAddressableException>(ItemTemplateKey);
  auto sprite = co_await LoadDisplayImage(spawnData.MultipleChoiceOption.DisplayImage.value_or(""));
  if (!spawnData.SpawnParent) throw OperationCancelledException();
  co_return InstantiateNewButtonItem(spawnData, objectTemplate, sprite);
}

Task<Shared<Sprite>> MultipleChoiceItemFactory::LoadDisplayImage(std::string key) {
  if (key.empty()) co_return nullptr;
  co_return co_await Load<Sprite, MultipleChoiceFailedToLoadAddressableSpriteException>(key);
}

Item MultipleChoiceItemFactory::InstantiateNewButtonItem(const MultipleChoiceItemSpawnData& spawnData,
                                                         const Shared<Template>& objectTemplate,
                                                         Shared<Sprite> sprite) {
  auto object = _sceneObjectFactory->Create(objectTemplate, spawnData.SpawnParent);
  Item item = object->Get<MultipleChoiceInteractiveOption>();
  item->Init(spawnData, sprite);
  if (spawnData.AdditionalChildren) spawnData.AdditionalChildren->SetParent(item->AdditionalChildrenTransform());
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(spawnData.CameraLayer, object);
  return item;
}

}  // namespace Ombrel::MultipleChoice
