#include "dev-tools/Types.h"

#include "dev-tools/setup/DeveloperSettings.h"
#include "templates/Types.h"

void RegisterDevToolsTypes() {
  RegisterTemplatesTypes();
  Host::TypeRegistry::Add<Ombrel::DevTools::DeveloperSettings>();
}
