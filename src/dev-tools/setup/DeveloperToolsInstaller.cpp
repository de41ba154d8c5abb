#include "dev-tools/setup/DeveloperToolsInstaller.h"

#include "dev-tools/setup/DebugMenuSetup.h"
#include "dev-tools/validation/ActivityValidationInstaller.h"
#include "host/assets/Resources.h"

namespace Ombrel::DevTools {

using namespace Host;

void DeveloperToolsInstaller::InstallIfEnabled(Container& container) {
  auto settings = The<Resources>().Load<DeveloperSettings>(DeveloperSettings::Path);
  if (!settings || !settings->IsEnabled) return;
  container.BindValue(settings);
  ActivityValidationInstaller::InstallBindings(container);
  container.Bind<ActivityDebugOptions>();
  container.Bind<DebugMenuSetup>().AtStart();
  container.Start();
}

}  // namespace Ombrel::DevTools
