#include "templates/widgets/WidgetService.h"

#include "templates/widgets/WidgetServiceExceptions.h"

namespace Ombrel::Templates {
using namespace Host;
using Widget = WidgetService::Widget;

void WidgetDataStructure::Describe(Description<WidgetDataStructure>& d) {
  d.Field("AddressableKey", &WidgetDataStructure::AddressableKey).Field("LayoutType", &WidgetDataStructure::LayoutType);
}

void WidgetService::Describe(Description<WidgetService>& d) {
  d.Inject(&WidgetService::_addressableLoader, &WidgetService::_sceneObjectFactory,
           &WidgetService::_cameraUtilitiesProvider);
}

Task<> WidgetService::Initialize(std::vector<Json> widgetsRawData, std::string roundControllerCameraLayer) {
  _roundControllerCameraLayer = std::move(roundControllerCameraLayer);
  for (auto& entry : widgetsRawData) {
    auto widget = Read<WidgetDataStructure>(entry);
    Shared<Template> objectTemplate = co_await LoadObjectTemplateData(widget.AddressableKey);
    WidgetObjectTemplateStructure structure{objectTemplate, entry};
    if (widget.LayoutType.empty())
      _loadedUnlabeledObjectTemplates[widget.AddressableKey].push_back(structure);
    else if (!_loadedLayoutLabeledObjectTemplates.emplace(widget.LayoutType, structure).second)
      throw WidgetServiceDuplicateLayoutTypeException(widget.LayoutType);
  }
}

Task<Shared<Template>> WidgetService::LoadObjectTemplateData(std::string addressableKey) {
  if (addressableKey.empty()) throw WidgetServiceNullOrWhitespaceAddressableKeyException();
  Shared<Template> objectTemplate = co_await _addressableLoader->LoadAssetAsync<Template>(addressableKey);
  if (!objectTemplate) throw WidgetServiceNullObjectTemplateException(addressableKey);
  co_return objectTemplate;
}

Task<Widget> WidgetService::CreateWidgetForLayoutType(std::string layoutType, Ref<SceneObject> parent) {
  auto loaded = _loadedLayoutLabeledObjectTemplates.find(layoutType);
  if (loaded == _loadedLayoutLabeledObjectTemplates.end()) throw WidgetServiceLayoutTypeNotFoundException(layoutType);
  co_return co_await Create(loaded->second, parent,
                            WidgetServiceMissingWidgetControllerForLayoutTypeException(layoutType));
}

Task<std::vector<Widget>> WidgetService::CreateAllWidgetsForAddressableKeyWithoutLayoutType(std::string addressableKey,
                                                                                            Ref<SceneObject> parent) {
  auto loaded = _loadedUnlabeledObjectTemplates.find(addressableKey);
  if (loaded == _loadedUnlabeledObjectTemplates.end())
    throw WidgetServiceAddressableKeyNotFoundException(addressableKey);

  std::vector<Widget> widgets;
  for (auto& structure : std::vector(loaded->second)) {
    Error withoutController = WidgetServiceMissingWidgetControllerForAddressableException(addressableKey);
    widgets.push_back(co_await Create(structure, parent, withoutController));
  }
  co_return widgets;
}

Task<Widget> WidgetService::Create(WidgetObjectTemplateStructure structure, Ref<SceneObject> parent,
                                   Error withoutController) {
  auto object = _sceneObjectFactory->Create(structure.ObjectTemplate, parent);
  Widget widget = object->Get<IWidgetController>();
  if (!widget) withoutController.Throw();
  _createdWidgets.push_back(widget);
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(_roundControllerCameraLayer, object);
  co_await widget->Init(structure.Data);
  co_return widget;
}

Task<> WidgetService::DeInitialize() {
  _loadedLayoutLabeledObjectTemplates.clear();
  _loadedUnlabeledObjectTemplates.clear();
  for (auto& widget : std::exchange(_createdWidgets, {})) {
    if (widget) co_await widget->Deinit();
    if (widget) widget->SceneObject()->Destroy();
  }
}

}  // namespace Ombrel::Templates
