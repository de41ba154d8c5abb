#pragma once
#include <functional>
#include <string>

#include "app/states/IStateContainer.h"
#include "host/container/Container.h"
#include "host/frame/Facility.h"
#include "host/tasks/Task.h"

namespace Ombrel {
namespace Keldra::Reading {

// The legacy side's way to the shell's services. It answers with nothing until a legacy activity's scene has set it.
//
//   if (auto popups = The<ShellContainer>().TryResolve<IKeldraPopupService>()) ...
class ShellContainer final : public Host::Facility {
 public:
  using ActivityEnd = std::function<Host::Task<>()>;

  void Set(Host::Ref<Host::Container> container, ActivityEnd endActivity = {}) {
    _container = std::move(container);
    _endActivity = std::move(endActivity);
  }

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

  // The shell reports the activity, releases it and opens what follows.
  Host::Task<> UnloadAndEndActivity() const { return _endActivity(); }

 private:
  Host::Ref<Host::Container> _container;
  ActivityEnd _endActivity;
};

}  // namespace Keldra::Reading

using Keldra::Reading::ShellContainer;

}  // namespace Ombrel
