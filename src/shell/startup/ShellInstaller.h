#pragma once
#include "shell/startup/GlobalSystemsInstaller.h"
#include "shell/startup/ShellStateLoader.h"

namespace Ombrel::Shell {

// The root of this app: the global systems, between the wrap-up's events and the state flow.
class ShellInstaller final : public GlobalSystemsInstaller {
 public:
  static void Describe(Host::Description<ShellInstaller>& d);

 private:
  void InstallBindingsBefore(Host::Container& container) override;
  void InstallBindingsAfter(Host::Container& container) override;
  Host::Task<> InitializeBeforeApplicationRunner() override { return {}; }

  Host::Ref<ShellStateLoader> _shellStateLoader;
};

}  // namespace Ombrel::Shell
