/*
 * Binds the session service under its interface, to exist from the start, and the events raised on
 * sign-in and child selection.
 */
#include "app/session/KeldraUserSessionInstaller.h"

#include "app/session/UserSessionService.h"

namespace Ombrel::Shell {

void KeldraUserSessionInstaller::InstallBindings(Host::Container& container) {
  container.Bind<UserSessionService>().As<IUserSessionService>().AtStart();
  EventsFramework::BindEvents<UserSessionChangeEvent, UserProfileChangeEvent>(container);
}

}  // namespace Ombrel::Shell
