#include "shell/wrap-up/ReadingWrapUpScreenInstaller.h"

#include "shell/wrap-up/WrapUpScreenEvents.h"

namespace Ombrel::Shell {

void ReadingWrapUpScreenInstaller::InstallBindings(Host::Container& container) {
  EventsFramework::BindEvents<WrapUpScreenEndEvent>(container);
  container.Bind<WrapUpScreenEvents>().AtStart();
}

}  // namespace Ombrel::Shell
