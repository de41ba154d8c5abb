#pragma once
#include "host/container/Container.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::Installers {

// Adds the saving of picture passwords, and the event that tells of a child who may go on.
struct PicturePasswordInstaller {
  static void InstallBindings(Host::Container& container);
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::Installers
