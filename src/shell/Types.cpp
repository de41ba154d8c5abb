#include "shell/Types.h"

#include "backend/Types.h"
#include "presentation/Types.h"
#include "reading-kit/manipulatives/Types.h"
#include "shell/startup/AccessibilityManager.h"
#include "shell/startup/IdlePrevention.h"
#include "shell/startup/ShellInstaller.h"

using namespace Host;
using namespace Ombrel::Shell;

static void RegisterStartupTypes() {
  TypeRegistry::Add<ShellInstaller, ShellStateLoader, IdlePrevention, AccessibilityManager>();
}

void RegisterShellTypes() {
  RegisterBackendTypes();
  RegisterPresentationTypes();
  RegisterManipulativesTypes();
  RegisterStartupTypes();
}
