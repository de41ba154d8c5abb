#pragma once
#include <typeindex>
#include <unordered_map>

#include "host/types/Description.h"
#include "legacy/framework/facades/IFacade.h"

namespace Ombrel::FacadeService::V1 {
namespace Core {

// Knows the provider of each facade interface.
class FacadeService final : public Host::Object {
 public:
  // Replaces the one before.
  template <class TProviderType, std::derived_from<Interfaces::IFacade> TFacadeType>
  void Register() {
    _facadeProviders[typeid(TFacadeType)] = Host::Make<TProviderType>();
  }

  // None, unless exactly that interface was registered.
  template <class TFacadeType>
  Host::Shared<Interfaces::IFacadeProvider<>> GetFacadeProvider() const {
    return GetFacadeProvider(Host::TypeInfo::Of<TFacadeType>());
  }
  Host::Shared<Interfaces::IFacadeProvider<>> GetFacadeProvider(const Host::TypeInfo& facadeType) const {
    auto found = _facadeProviders.find(facadeType.Type);
    return found == _facadeProviders.end() ? nullptr : found->second;
  }

 private:
  std::unordered_map<std::type_index, Host::Shared<Interfaces::IFacadeProvider<>>> _facadeProviders;
};

}  // namespace Core

namespace Interfaces {
using IFacadeService = Core::FacadeService;
}

}  // namespace Ombrel::FacadeService::V1
