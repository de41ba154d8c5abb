#pragma once
#include "shell/startup/GlobalSystemsInstaller.h"
#include "shell/startup/ShellStateLoader.h"

namespace Ombrel::Shell {

// The root of this app. To the global systems it adds the wrap-up's events, the state flow and the error reports.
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
