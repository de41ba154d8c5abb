/*
 * Builds typed controllers and views on top of strategies that return plain Objects. Each Create
 * asks for the controller and then the view, casts both, joins them and calls TellReady last. The
 * number of type arguments picks the form: two stand for controller and view, three have a model
 * type between them, and that model comes from the request.
 */
#pragma once
#include "legacy/framework/Cast.h"
#include "legacy/framework/mvc/IController.h"
#include "legacy/framework/mvc/IView.h"
#include "legacy/framework/mvc/MvcRequest.h"

namespace Ombrel::BrambletMVC {
namespace Core {

// Makes a controller and its view and joins them. Both have the model before either is told that it is ready;
// the view is told first.
class MvcFactory final : public Host::Object {
 public:
  MvcFactory(Host::Injected<Interfaces::IControllerStrategy> defaultControllerStrategy,
             Host::Injected<Interfaces::IViewStrategy> defaultViewStrategy);

  template <class TController, class TView>
  Host::Shared<TController> Create(const Host::Shared<MvcRequest>& request = nullptr) {
    // The controller has to be taken into a Shared within this statement, because the one that
    // CreateController returns ends with it.
    Host::Shared controller = Cast<TController>(CreateController(Host::TypeInfo::Of<TController>(), request).Get());
    controller->SetView(Cast<TView>(CreateView(Host::TypeInfo::Of<TView>(), request).Get()));
    TellReady(controller->View(), *controller);
    return controller;
  }

  template <class TController, class TModel, class TView>
  Host::Shared<TController> Create(const Host::Shared<MvcRequest>& request = nullptr) {
    Host::Shared controller = Cast<TController>(CreateController(Host::TypeInfo::Of<TController>(), request).Get());
    // Without a request the model is null, and both SetModel calls still pass it on.
    Host::Shared model = Cast<TModel>(request ? request->Model.Get() : nullptr);
    controller->SetModel(model);
    controller->SetView(Cast<TView>(CreateView(Host::TypeInfo::Of<TView>(), request).Get()));
    // Asks the controller for the view, so the model goes to the one it really holds, if there is
    // one.
    if (auto view = controller->View()) view->SetModel(model);
    TellReady(controller->View(), *controller);
    return controller;
  }

 private:
  Host::Shared<Host::Object> CreateController(const Host::TypeInfo& type, const Host::Shared<MvcRequest>& request);
  Host::Shared<Host::Object> CreateView(const Host::TypeInfo& type, const Host::Shared<MvcRequest>& request);
  static void TellReady(Host::Shared<Interfaces::IView<>> view, Interfaces::IController<>& controller);

  Host::Injected<Interfaces::IControllerStrategy> _defaultControllerStrategy;
  Host::Injected<Interfaces::IViewStrategy> _defaultViewStrategy;
};

}  // namespace Core

namespace Interfaces {
using IMvcFactory = Core::MvcFactory;
}

}  // namespace Ombrel::BrambletMVC
