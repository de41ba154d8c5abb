/*
 * Holds the steps of MvcFactory that do not depend on its template types. A strategy set in the
 * request goes before the default one, for controllers and views separately, and the request is
 * passed on to it even when null.
 */
#include "legacy/framework/mvc/MvcFactory.h"

using namespace Host;

namespace Ombrel::BrambletMVC::Core {

using namespace Interfaces;

MvcFactory::MvcFactory(Injected<IControllerStrategy> defaultControllerStrategy,
                       Injected<IViewStrategy> defaultViewStrategy)
    : _defaultControllerStrategy(std::move(defaultControllerStrategy)),
      _defaultViewStrategy(std::move(defaultViewStrategy)) {}

Shared<Object> MvcFactory::CreateController(const TypeInfo& type, const Shared<MvcRequest>& request) {
  auto& strategy = request && request->ControllerStrategy ? *request->ControllerStrategy : *_defaultControllerStrategy;
  return strategy.Create(type, request);
}

Shared<Object> MvcFactory::CreateView(const TypeInfo& type, const Shared<MvcRequest>& request) {
  auto& strategy = request && request->ViewStrategy ? *request->ViewStrategy : *_defaultViewStrategy;
  return strategy.Create(type, request);
}

void MvcFactory::TellReady(Shared<IView<>> view, IController<>& controller) {
  // A controller may have no view; it is told that it is ready all the same.
  if (view) view->OnReady();
  controller.OnReady();
}

}  // namespace Ombrel::BrambletMVC::Core
