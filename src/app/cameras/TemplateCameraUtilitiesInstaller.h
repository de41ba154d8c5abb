#pragma once
#include "app/cameras/TemplateCameraUtilitiesProvider.h"
#include "host/container/Container.h"

namespace Ombrel::CameraUtilities::API::Installers {

// Adds the camera utilities of one activity.
struct TemplateCameraUtilitiesInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<TemplateCameraUtilitiesProvider>().As<Interfaces::ITemplateCameraUtilitiesProvider>().AtStart();
  }
};

}  // namespace Ombrel::CameraUtilities::API::Installers
