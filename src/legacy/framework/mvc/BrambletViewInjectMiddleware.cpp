/*
 * Puts facades into a view's references after the injector has made its own assignments. For each
 * link it finds the scene object at the link's path and the facade provider for the member's type,
 * then assigns a facade over the matching part. Without an object or a provider the member keeps
 * what it had.
 */
#include "legacy/framework/mvc/BrambletViewInjectMiddleware.h"

using namespace Host;

namespace Ombrel::FacadeService::BrambletMVC::V1::Core {

// Gives null if the object neither has such a component nor is itself of the type; the caller
// passes that on to the provider.
static Ref<Object> PartOf(SceneObject& target, const TypeInfo& facadedType) {
  if (facadedType.IsComponent) return target.Get(facadedType);
  return facadedType.IsInstance(target) ? &target : nullptr;
}

// The injector holds its middleware by Shared, so a Shared back to it would close a cycle of
// owners.
BrambletViewInjectMiddleware::BrambletViewInjectMiddleware(Injected<IFacadeService> facadeService,
                                                           Injected<Mvc::IEngineViewInjector> engineViewInjector)
    : _facadeService(std::move(facadeService)), _engineViewInjector(engineViewInjector) {}

void BrambletViewInjectMiddleware::OnPostViewInjection(const Mvc::IEngineMvcRequest& request, Object& view,
                                                       const Links& links) {
  for (auto link : links) OnPreViewInjectReference(request, view, *link);
}

void BrambletViewInjectMiddleware::OnPreViewInjectReference(const Mvc::IEngineMvcRequest& request, Object& view,
                                                            const InjectReference& link) {
  auto target = _engineViewInjector->GetTransformAtInjectPath(request, link, view);
  auto provider = _facadeService->GetFacadeProvider(link.MemberType());
  if (!target || !provider) return;
  link.Assign(view, provider->Create(PartOf(*target, provider->FacadedType())).As<Object>().Get());
}

}  // namespace Ombrel::FacadeService::BrambletMVC::V1::Core
