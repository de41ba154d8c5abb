#include "dev-tools/Types.h"

#include "dev-tools/setup/DeveloperSettings.h"
#include "shell/Types.h"
#include "templates/Types.h"

void RegisterDevToolsTypes() {
  RegisterShellTypes();
  RegisterTemplatesTypes();
  Host::TypeRegistry::Add<Ombrel::DevTools::DeveloperSettings>();
}
