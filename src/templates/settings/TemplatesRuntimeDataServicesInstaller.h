#pragma once
#include "templates/settings/GeneralSettingsDeserializerService.h"
#include "templates/settings/RuntimeDataService.h"

namespace Ombrel::Templates {

// Adds the two services through which an activity reaches its settings.
struct TemplatesRuntimeDataServicesInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<RuntimeDataService>().AtStart();
    container.Bind<GeneralSettingsDeserializerService>().AtStart();
  }
};

}  // namespace Ombrel::Templates
