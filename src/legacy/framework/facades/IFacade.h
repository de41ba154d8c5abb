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

template <class T = void>
class IFacadeProvider;

// Makes facades of one kind.
template <>
class IFacadeProvider<void> {
 public:
  virtual ~IFacadeProvider() = default;

  virtual const Host::TypeInfo& FacadedType() const = 0;  // of the host objects that it wraps
  virtual void SetFacadedType(const Host::TypeInfo& type) = 0;
  // A new one at each call. An object of another type is an error.
  virtual Host::Shared<IFacade> Create(Host::Ref<Host::Object> facadedTarget) = 0;
};

// The same for host objects that are known to be Ts.
template <class T>
class IFacadeProvider : public virtual IFacadeProvider<> {
 public:
  virtual Host::Shared<IFacade> CreateFor(Host::Ref<T> facadedTarget) = 0;
};

}  // namespace Ombrel::FacadeService::V1::Interfaces
