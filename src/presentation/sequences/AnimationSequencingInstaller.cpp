/*
 * Binds the sequence manager and the factory, each only if it is still unbound, so installing
 * twice into one container adds nothing new.
 */
#include "presentation/sequences/AnimationSequencingInstaller.h"

#include "presentation/sequences/AnimationSequenceFactory.h"

namespace Ombrel::AnimationSequencing::Installers {

void AnimationSequencingInstaller::InstallBindings(Host::Container& container) {
  container.Bind<Managers::AnimationSequenceManager>().AtStart().IfUnbound();
  container.Bind<Factories::AnimationSequenceFactory>().AtStart().IfUnbound();
}

}  // namespace Ombrel::AnimationSequencing::Installers
