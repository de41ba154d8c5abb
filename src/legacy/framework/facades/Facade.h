#pragma once
#include "host/types/Description.h"
#include "legacy/framework/Cast.h"
#include "legacy/framework/facades/IFacade.h"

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

// Base of a provider whose facades wrap host objects of the type TFacadeType.
template <class TFacadeType>
class FacadeProvider : public Host::Object, public virtual Interfaces::IFacadeProvider<TFacadeType> {
 public:
  const Host::TypeInfo& FacadedType() const override { return *_facadedType; }
  void SetFacadedType(const Host::TypeInfo& type) override { _facadedType = &type; }

  Host::Shared<Interfaces::IFacade> Create(Host::Ref<Host::Object> facadedTarget) override {
    return this->CreateFor(Cast<TFacadeType>(facadedTarget.Get()));
  }

 private:
  const Host::TypeInfo* _facadedType = &Host::TypeInfo::Of<TFacadeType>();
};

// Puts a TFacade in front of a host object. A missing or destroyed one gets none.
template <class TFacadeType, class TFacade>
class LiveFacadeProvider final : public FacadeProvider<TFacadeType> {
 public:
  Host::Shared<Interfaces::IFacade> CreateFor(Host::Ref<TFacadeType> facadedTarget) override {
    return facadedTarget ? Host::Make<TFacade>(facadedTarget) : nullptr;
  }
};

}  // namespace Ombrel::FacadeService::V1::Core

namespace Ombrel::FacadeService::Engine::V1::Core {
using Ombrel::FacadeService::V1::Core::Facade;
using Ombrel::FacadeService::V1::Core::LiveFacadeProvider;
}  // namespace Ombrel::FacadeService::Engine::V1::Core
