#pragma once
#include "legacy/framework/facades/FacadeService.h"
#include "legacy/framework/facades/TextSettingService.h"
#include "legacy/framework/ioc/Contracts.h"

namespace Ombrel::Keldra::Reading {

// Lets views see the scene's objects, controls and texts through facades.
class FacadeServiceBootstrap : public Host::Object, public virtual IBootstrap {
 public:
  void SetupBindings(IContainer& container) override;

 protected:
  using IFacadeService = FacadeService::V1::Interfaces::IFacadeService;
  using ITextSettingService = FacadeService::Engine::V1::Interfaces::UI::Text::ITextSettingService;

  virtual void BindServices(IContainer& container);
  virtual void RegisterFacadeTypes(IContainer& container);
  virtual void RegisterEngineTypes(IFacadeService& facades);
  virtual void RegisterEngineUITypes(IFacadeService& facades);
  virtual void RegisterTextTypes(IFacadeService& facades, ITextSettingService& settings);
};

}  // namespace Ombrel::Keldra::Reading
