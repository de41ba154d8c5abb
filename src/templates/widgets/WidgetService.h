#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/widgets/IWidgetController.h"

namespace Ombrel::Templates {

// The part of a widget's entry that says which template it is and what role it has. The rest is the widget's own.
struct WidgetDataStructure {
  static void Describe(Host::Description<WidgetDataStructure>& d);
  std::string AddressableKey;
  std::string LayoutType;  // "Workspace"; empty for widgets that are made in groups by their key
};

// The widgets of one round: it loads all their templates, makes those that the round asks for on the round's
// camera layer, and takes them down again. What it refuses stands in WidgetServiceExceptions.h.
class WidgetService final : public Host::Object {
 public:
  using Widget = Host::Ref<IWidgetController>;

  static void Describe(Host::Description<WidgetService>& d);

  Host::Task<> Initialize(std::vector<Host::Json> widgetsRawData, std::string roundControllerCameraLayer);
  Host::Task<> DeInitialize();

  // Every call makes new ones, and ends when they have set themselves up.
  Host::Task<Widget> CreateWidgetForLayoutType(std::string layoutType, Host::Ref<Host::SceneObject> parent);
  Host::Task<std::vector<Widget>> CreateAllWidgetsForAddressableKeyWithoutLayoutType(
      std::string addressableKey, Host::Ref<Host::SceneObject> parent);

 private:
  struct WidgetObjectTemplateStructure {
    Host::Shared<Host::Template> ObjectTemplate;
    Host::Json Data;
  };

  Host::Task<Host::Shared<Host::Template>> LoadObjectTemplateData(std::string addressableKey);
  Host::Task<Widget> Create(WidgetObjectTemplateStructure structure, Host::Ref<Host::SceneObject> parent,
                            Host::Error withoutController);

  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;
  std::string _roundControllerCameraLayer;
  std::map<std::string, WidgetObjectTemplateStructure> _loadedLayoutLabeledObjectTemplates;
  std::map<std::string, std::vector<WidgetObjectTemplateStructure>> _loadedUnlabeledObjectTemplates;
  std::vector<Widget> _createdWidgets;
};
using IWidgetService = WidgetService;

}  // namespace Ombrel::Templates
