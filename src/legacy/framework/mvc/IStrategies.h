#pragma once
#include "host/types/TypeInfo.h"

namespace Ombrel::BrambletMVC {

namespace Core {
class MvcRequest;
}

namespace Interfaces {

using IMvcRequest = Core::MvcRequest;

// Decides where controllers come from. The request may be missing.
class IControllerStrategy {
 public:
  virtual ~IControllerStrategy() = default;

  virtual Host::Shared<Host::Object> Create(const Host::TypeInfo& controllerType,
                                            const Host::Shared<IMvcRequest>& request) = 0;
};

// Decides where views come from. The request may be missing.
class IViewStrategy {
 public:
  virtual ~IViewStrategy() = default;

  virtual Host::Shared<Host::Object> Create(const Host::TypeInfo& viewType,
                                            const Host::Shared<IMvcRequest>& request) = 0;
};

}  // namespace Interfaces
}  // namespace Ombrel::BrambletMVC
