#include "shell/startup/ShellInstaller.h"

#include "app/activity-events/ActivityFailedEvent.h"
#include "backend/error-reporting/ConfigureErrorReportingAsMiddleware.h"
#include "shell/wrap-up/ReadingWrapUpScreenInstaller.h"

namespace Ombrel::Shell {

using namespace Host;

void ShellInstaller::Describe(Description<ShellInstaller>& d) {
  d.Bases<GlobalSystemsInstaller>().Field("_shellStateLoader", &ShellInstaller::_shellStateLoader).Required();
}

void ShellInstaller::InstallBindingsBefore(Container& container) {
  ReadingWrapUpScreenInstaller::InstallBindings(container);
}

void ShellInstaller::InstallBindingsAfter(Container& container) {
  container.BindValue(_shellStateLoader);
  EventsFramework::BindEvents<WayBackEvent, ActivityFailedEvent>(container);
  container.Bind<Keldra::Reading::CrashReporting::ConfigureErrorReportingAsMiddleware>().AtStart();
}

}  // namespace Ombrel::Shell
