#pragma once
#include "app/states/StateContainer.h"
#include "host/container/Injected.h"

namespace Ombrel::Shell {

// What the wrap-up screen shows of a completed activity.
struct WrapUpScreenData {
  static void Describe(Host::Description<WrapUpScreenData>& d);
  int Stars = 0;
};

// Reads the result that the activity loader has put into the wrap-up state's data.
class WrapUpScreenService final : public Host::Object {
 public:
  struct GetWrapUpScreenDataException : Host::Exception {
    GetWrapUpScreenDataException() : Exception("") {}
  };

  static void Describe(Host::Description<WrapUpScreenService>& d) { d.Inject(&WrapUpScreenService::_stateContainer); }

  WrapUpScreenData GetWrapUpScreenData() const;  // throws where there is none, or it can't be read

 private:
  Host::Injected<ApplicationStateLoader::StateContainer> _stateContainer;
};

}  // namespace Ombrel::Shell
