#pragma once
#include "host/Host.h"
#include "host/scene/Installer.h"

namespace Ombrel::Templates {

struct TemplatesReadingBootstrapConstants {
  static constexpr auto GameHierarchyAddressableKey = "ReadingActvityGameHierarchyPrefab";
};

// Fills the container of a reading activity's scene: the framework, and the reading kit. It stands beside the root.
class TemplatesReadingBootstrapInstaller final : public Host::Installer {
 public:
  static void Describe(Host::Description<TemplatesReadingBootstrapInstaller>& d);

  void InstallBindings(Host::Container& container) override;

 private:
  static void BindGameSetupData(Host::Container& container);
};

}  // namespace Ombrel::Templates
