#pragma once
#include "host/types/TypeInfo.h"

namespace Ombrel::FacadeService::V1::Interfaces {

// Stands in front of an object of the host, which it does not own.
class IFacade {
 public:
  virtual ~IFacade() = default;

  virtual Host::Ref<Host::Object> Target() const = 0;
  virtual void SetTarget(Host::Ref<Host::Object> target) = 0;
};

// Makes facades of one kind.
class IFacadeProvider {
 public:
  virtual ~IFacadeProvider() = default;

  virtual const Host::TypeInfo& FacadedType() const = 0;  // of the host objects that it wraps
  // A new one at each call. An object of another type is an error.
  virtual Host::Shared<IFacade> Create(Host::Ref<Host::Object> facadedTarget) = 0;
};

}  // namespace Ombrel::FacadeService::V1::Interfaces
