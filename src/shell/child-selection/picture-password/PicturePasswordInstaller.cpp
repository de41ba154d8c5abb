/*
 * Registers what the picture password's controllers have injected: the processor that saves a
 * picture, and the success event with its holder. The holder is built from the event, so it needs
 * both bindings.
 */
#include "shell/child-selection/picture-password/PicturePasswordInstaller.h"

#include "shell/child-selection/picture-password/PicturePasswordAPIProcessor.h"
#include "shell/child-selection/picture-password/PicturePasswordEvents.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::Installers {

void PicturePasswordInstaller::InstallBindings(Host::Container& container) {
  container.Bind<PasswordAPI::PicturePasswordAPIProcessor>().AtStart();
  EventsFramework::BindEvents<Events::PicturePasswordSuccessEvent>(container);
  container.Bind<Events::PicturePasswordEvents>().AtStart();
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::Installers
