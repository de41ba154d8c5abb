#include "shell/Types.h"

#include "backend/Types.h"
#include "presentation/Types.h"
#include "reading-kit/manipulatives/Types.h"
#include "shell/parent-gate/MultiplicationParentGate.h"
#include "shell/popups/GenericPopup.h"
#include "shell/popups/PopupOverlayBase.h"
#include "shell/signin/LoginUIController.h"
#include "shell/startup/AccessibilityManager.h"
#include "shell/startup/IdlePrevention.h"
#include "shell/startup/ShellInstaller.h"
#include "shell/ui/DefaultLoadingScreen.h"
#include "shell/ui/LumoraLoadingScreen.h"
#include "shell/ui/ProductSpriteAddressableResolver.h"
#include "shell/ui/Spinner.h"
#include "shell/ui/StudentIconController.h"

using namespace Host;
using namespace Ombrel::Shell;

static void RegisterStartupTypes() {
  TypeRegistry::Add<ShellInstaller, ShellStateLoader, IdlePrevention, AccessibilityManager>();
}

static void RegisterSignInTypes() { TypeRegistry::Add<LoginUIController, MultiplicationParentGate>(); }

static void RegisterPopupTypes() { TypeRegistry::Add<PopupOverlayBase, GenericPopup, GenericPopupButton>(); }

static void RegisterCommonUITypes() {
  TypeRegistry::Add<StudentIconController, Spinner, DefaultLoadingScreen, LumoraLoadingScreen>();
  TypeRegistry::Add<ProductHostSpriteAddressableResolver, ProductLogoSpriteAddressableResolver,
                    ProductSplashAddressableResolver>();
}

void RegisterShellTypes() {
  RegisterBackendTypes();
  RegisterPresentationTypes();
  RegisterManipulativesTypes();
  RegisterStartupTypes();
  RegisterSignInTypes();
  RegisterPopupTypes();
  RegisterCommonUITypes();
}
