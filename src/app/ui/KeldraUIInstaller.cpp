/*
 * Binds the avatar button and audio services to their interfaces, so that users depend on the
 * interfaces alone, both marked AtStart.
 */
#include "app/ui/KeldraUIInstaller.h"

#include "app/ui/KeldraUIAudioService.h"
#include "app/ui/KeldraUIAvatarButtonService.h"

namespace Ombrel::Shell {

void KeldraUIInstaller::InstallBindings(Host::Container& container) {
  container.Bind<KeldraUIAvatarButtonService>().As<IKeldraUIAvatarButtonService>().AtStart();
  container.Bind<KeldraUIAudioService>().As<IKeldraUIAudioService>().AtStart();
}

}  // namespace Ombrel::Shell
