#pragma once
#include <string>

#include "app/states/IStateContainer.h"
#include "host/container/Container.h"
#include "host/frame/Facility.h"

namespace Ombrel {
namespace Keldra::Reading {

// The legacy side's way to the shell's services. It answers with nothing until a legacy activity's scene has set it.
//
//   if (auto popups = The<ShellContainer>().TryResolve<IKeldraPopupService>()) ...
class ShellContainer final : public Host::Facility {
 public:
  void Set(Host::Ref<Host::Container> container) { _container = std::move(container); }

  template <class T>
  Host::Injected<T> TryResolve() const {
    return _container ? _container->TryResolve<T>() : nullptr;
  }
  template <class T>
  Host::Injected<T> Resolve() const {
    return _container->Resolve<T>();
  }

  // The platform's answer to the start of the running activity, as the shell left it in its state. Empty without one.
  std::string StateData() const {
    auto states = TryResolve<ApplicationFramework::IStateContainer>();
    return states && states->Configuration() ? states->Configuration()->Data() : "";
  }

 private:
  Host::Ref<Host::Container> _container;
};

}  // namespace Keldra::Reading

using Keldra::Reading::ShellContainer;

}  // namespace Ombrel
