#pragma once
#include "legacy/framework/facades/FacadeService.h"
#include "legacy/framework/mvc/EngineViewInjector.h"

namespace Ombrel::FacadeService::BrambletMVC::V1::Core {

namespace Mvc = Ombrel::BrambletMVC::Engine::Interfaces;

// Gives the references whose type is a registered facade interface a facade over what they point at.
class BrambletViewInjectMiddleware final : public Host::Object, public virtual Mvc::IEngineViewInjectorMiddleware {
 public:
  using IFacadeService = Ombrel::FacadeService::V1::Interfaces::IFacadeService;

  BrambletViewInjectMiddleware(Host::Injected<IFacadeService> facadeService,
                               Host::Injected<Mvc::IEngineViewInjector> engineViewInjector);

  void OnPostViewInjection(const Mvc::IEngineMvcRequest& request, Host::Object& view, const Links& links) override;
  void OnPreViewInjectReference(const Mvc::IEngineMvcRequest& request, Host::Object& view, const InjectReference& link);

 private:
  Host::Injected<IFacadeService> _facadeService;
  Host::Ref<Mvc::IEngineViewInjector> _engineViewInjector;  // which owns this
};

}  // namespace Ombrel::FacadeService::BrambletMVC::V1::Core
