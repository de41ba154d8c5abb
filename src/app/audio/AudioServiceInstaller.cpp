/*
 * Binds the audio service in the given container, marked `AtStart`.
 */
#include "app/audio/AudioServiceInstaller.h"

#include "app/audio/AudioService.h"

namespace Ombrel::AudioService {

void AudioServiceInstaller::InstallBindings(Host::Container& container) { container.Bind<AudioService>().AtStart(); }

}  // namespace Ombrel::AudioService
