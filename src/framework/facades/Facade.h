#pragma once
#include "framework/Cast.h"
#include "framework/facades/IFacade.h"
#include "host/types/Description.h"

namespace Ombrel::FacadeService::V1::Core {

// Base of every facade.
class Facade : public Host::Object, public virtual Interfaces::IFacade {
 public:
  explicit Facade(Host::Ref<Host::Object> facadedTarget) : _target(std::move(facadedTarget)) {}

  Host::Ref<Host::Object> Target() const override { return _target; }
  void SetTarget(Host::Ref<Host::Object> target) override { _target = std::move(target); }

 private:
  Host::Ref<Host::Object> _target;
};

// Puts a TFacade in front of a host object of the type TFacadeType. A missing or destroyed one gets none.
template <class TFacadeType, class TFacade>
class FacadeProvider final : public Host::Object, public virtual Interfaces::IFacadeProvider {
 public:
  const Host::TypeInfo& FacadedType() const override { return Host::TypeInfo::Of<TFacadeType>(); }

  Host::Shared<Interfaces::IFacade> Create(Host::Ref<Host::Object> facadedTarget) override {
    Host::Ref<TFacadeType> target = Cast<TFacadeType>(facadedTarget.Get());
    return target ? Host::Make<TFacade>(target) : nullptr;
  }
};

}  // namespace Ombrel::FacadeService::V1::Core

namespace Ombrel::FacadeService::Engine::V1::Core {
using Ombrel::FacadeService::V1::Core::Facade;
using Ombrel::FacadeService::V1::Core::FacadeProvider;
}  // namespace Ombrel::FacadeService::Engine::V1::Core
