#pragma once
#include "dev-tools/validation/ActivityValidationService.h"

namespace Ombrel::DevTools {

// Adds the three services of the validation tool.
struct ActivityValidationInstaller {
  static void InstallBindings(Host::Container& container) {
    container.Bind<ActivityValidationService>().As<IActivityValidationService>().AtStart();
    container.Bind<AssetValidationService>().As<IAssetValidationService>().AtStart();
    container.Bind<TemplateActivityValidationService>().As<ITemplateActivityValidationService>().AtStart();
  }
};

}  // namespace Ombrel::DevTools
