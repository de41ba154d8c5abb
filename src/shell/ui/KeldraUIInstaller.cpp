#include "shell/ui/KeldraUIInstaller.h"

#include "shell/ui/KeldraUIAudioService.h"
#include "shell/ui/KeldraUIAvatarButtonService.h"

namespace Ombrel::Shell {

void KeldraUIInstaller::InstallBindings(Host::Container& container) {
  container.Bind<KeldraUIAvatarButtonService>().As<IKeldraUIAvatarButtonService>().AtStart();
  container.Bind<KeldraUIAudioService>().As<IKeldraUIAudioService>().AtStart();
}

}  // namespace Ombrel::Shell
