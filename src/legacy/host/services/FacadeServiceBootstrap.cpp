/*
 * Sets up the facade services of a container: it binds the two services, then resolves them and
 * registers which provider serves which interface. Scene objects, transforms, input fields,
 * buttons, toggles and texts get a provider, and text settings are tied to the engine's label.
 */
#include "legacy/host/services/FacadeServiceBootstrap.h"

#include "legacy/framework/facades/SceneObjectFacade.h"
#include "legacy/framework/facades/TextFacade.h"
#include "legacy/framework/facades/TextSettings.h"
#include "legacy/framework/facades/TransformFacade.h"
#include "legacy/framework/facades/WidgetFacades.h"
#include "legacy/framework/ioc/Container.h"

using namespace Ombrel::FacadeService::Engine::V1::Core;
using namespace Ombrel::FacadeService::Engine::V1::Core::UI;
using namespace Ombrel::FacadeService::Engine::V1::Core::UI::Text;
using Ombrel::FacadeService::Engine::V1::Interfaces::ISceneObject;
using Ombrel::FacadeService::Engine::V1::Interfaces::ITransform;

namespace Ombrel::Keldra::Reading {

void FacadeServiceBootstrap::SetupBindings(IContainer& container) {
  // Has to come first, as RegisterFacadeTypes resolves the services that are bound here.
  BindServices(container);
  RegisterFacadeTypes(container);
}

void FacadeServiceBootstrap::BindServices(IContainer& container) {
  // Both are singletons because the registrations are kept in the objects themselves; a fresh one
  // from a later Resolve would lack them.
  container.Bind<IFacadeService>().AsSingleton();
  container.Bind<ITextSettingService>().AsSingleton();
}

void FacadeServiceBootstrap::RegisterFacadeTypes(IContainer& container) {
  auto facades = container.Resolve<IFacadeService>();
  auto settings = container.Resolve<ITextSettingService>();
  RegisterEngineTypes(*facades);
  RegisterEngineUITypes(*facades);
  RegisterTextTypes(*facades, *settings);
}

void FacadeServiceBootstrap::RegisterEngineTypes(IFacadeService& facades) {
  facades.Register<SceneObjectFacadeProvider, ISceneObject>();
  facades.Register<TransformFacadeProvider, ITransform>();
}

void FacadeServiceBootstrap::RegisterEngineUITypes(IFacadeService& facades) {
  facades.Register<InputFieldFacadeProvider, IInputField>();
  facades.Register<ButtonFacadeProvider, IButton>();
  facades.Register<ToggleFacadeProvider, IToggle>();
}

void FacadeServiceBootstrap::RegisterTextTypes(IFacadeService& facades, ITextSettingService& settings) {
  facades.Register<TextFacadeProvider, IText>();
  // Each setting names its interface, the class that carries it out and the component it works on,
  // here a Label for all three.
  settings.BindSetting<ITextBoldSetting, TextBoldSetting, Host::Label>();
  settings.BindSetting<ITextItalicSetting, TextItalicSetting, Host::Label>();
  settings.BindSetting<ITextFontSizeSetting, TextFontSizeSetting, Host::Label>();
}

}  // namespace Ombrel::Keldra::Reading
