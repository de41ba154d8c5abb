/*
 * Binds the service under its own type and its interfaces, so that resolving
 * `IManipulativeRegistrationService` finds it.
 */
#include "reading-kit/manipulatives/ManipulativeInputColliderEventSystemInstaller.h"

#include "reading-kit/manipulatives/ManipulativeRegistrationService.h"

namespace Ombrel::Reading::Manipulatives {

void ManipulativeInputColliderEventSystemInstaller::InstallBindings(Host::Container& container) {
  container.Bind<ManipulativeRegistrationService>().AsSelfAndInterfaces();
}

}  // namespace Ombrel::Reading::Manipulatives
