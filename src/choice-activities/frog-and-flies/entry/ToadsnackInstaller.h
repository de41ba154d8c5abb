#pragma once
#include "host/scene/Installer.h"
#include "templates/activity/GameLogicInstaller.h"

namespace Ombrel::Toadsnack {

// Fills the container of the frog's scene with the template framework's services.
class ToadsnackInstaller final : public Host::Installer {
 public:
  static void Describe(Host::Description<ToadsnackInstaller>& d) { d.Bases<Installer>(); }

  void InstallBindings(Host::Container& container) override {
    Templates::GameLogicInstaller::InstallBindings(container);
  }
};

}  // namespace Ombrel::Toadsnack
