/*
 * Makes controllers and views by resolving their type from the container under the category in the
 * request, or under a default category if there is no request.
 */
#include "legacy/framework/mvc/Strategies.h"

using namespace Host;

namespace Ombrel::BrambletMVC {

using Interfaces::IMvcRequest;

Shared<Object> QuorrelIoc::Core::ControllerStrategy::Create(const TypeInfo& controllerType,
                                                            const Shared<IMvcRequest>& request) {
  return _container->ResolveWithCategory(controllerType, request ? request->ControllerCategory : Ioc::Category())
      ->Owned;
}

Shared<Object> QuorrelIoc::Core::ViewStrategy::Create(const TypeInfo& viewType, const Shared<IMvcRequest>& request) {
  return _container->ResolveWithCategory(viewType, request ? request->ViewCategory : Ioc::Category())->Owned;
}

Shared<Object> Engine::QuorrelIoc::Core::EngineViewStrategy::Create(const TypeInfo& viewType,
                                                                    const Shared<IMvcRequest>& request) {
  auto view = ViewStrategy::Create(viewType, request);
  // Only an engine request leads to an injection; other requests give the view as it was resolved.
  // The references are filled before the view is returned, so the caller gets it complete.
  if (auto engineRequest = request.As<Interfaces::IEngineMvcRequest>())
    _engineViewInjector->Inject(*engineRequest, *view);
  return view;
}

}  // namespace Ombrel::BrambletMVC
