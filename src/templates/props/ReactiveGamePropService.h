#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "app/asset-loader/SceneObjectFactory.h"
#include "templates/props/IReactiveGameProp.h"
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {

// A round's "ReactiveGameProp".
struct ReactiveGamePropsData {
  static void Describe(Host::Description<ReactiveGamePropsData>& d) {
    d.Field("AddressableKey", &ReactiveGamePropsData::AddressableKey);
  }
  std::string AddressableKey;
};

// Places the prop that the current round names, and tells it of the answers. A round without one only gets warnings.
class ReactiveGamePropService final : public Host::Object {
 public:
  static void Describe(Host::Description<ReactiveGamePropService>& d);

  Host::Task<> CreateGamePropForCurrentRound(Host::Ref<Host::SceneObject> gamePropParent);
  void CleanUpGamePropForCurrentRound();
  Host::Task<> PlayReactionToFeedbackEvent(ReactiveGamePropFeedbackEvent feedbackEventEnum);

 private:
  Host::Injected<AddressableLoadingFramework::Factories::SceneObjectFactory> _sceneObjectFactory;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Shared<IReactiveGameProp> _currentReactiveGameProp;
};
using IReactiveGamePropService = ReactiveGamePropService;

// Adds that service, unless there is one.
struct TemplateCharactersServicesInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<ReactiveGamePropService>().As<IReactiveGamePropService>().IfUnbound().AtStart();
  }
};

}  // namespace Ombrel::Templates
