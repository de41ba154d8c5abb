#include "shell/signin/KeldraLoginInstaller.h"

#include "shell/signin/DeepLinkReceiver.h"
#include "shell/signin/LoginService.h"

namespace Ombrel::Shell {

void KeldraLoginInstaller::InstallBindings(Host::Container& container) {
  container.Bind<DeepLinkReceiver>().AtStart();
  container.Bind<LoginAPIProcessor>().AtStart();
  container.Bind<LoginService>().AsInterfaces().AtStart();
  container.Bind<SsoLoginService>().AtStart();
}

}  // namespace Ombrel::Shell
