#pragma once
#include "host/scene/Installer.h"
#include "shell/wrap-up/WrapUpScreenService.h"

namespace Ombrel::Shell {

// Adds what lives as long as the wrap-up scene.
class ReadingWrapUpScreenSceneInstaller final : public Host::Installer {
 public:
  void InstallBindings(Host::Container& container) override { container.Bind<WrapUpScreenService>().AtStart(); }
};

}  // namespace Ombrel::Shell
