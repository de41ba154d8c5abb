#pragma once
#include "host/scene/Installer.h"
#include "legacy/host/app/ReadingAppContext.h"

// The two components of a legacy activity's scene.
namespace Ombrel::Keldra::Reading {

// Lets the legacy side reach the shell's services.
class LegacyPortGameContext final : public Host::Installer {
 public:
  void InstallBindings(Host::Container& container) override;
};

// The legacy app as the shell hosts it, for one activity.
class GamesContext final : public ReadingAppContext {
 private:
  void OnSetupBindings() override;
  void BindAppSetup() override;
  void OnStart() override;
  void OnActivityDropped() { Owner().Destroy(); }
};

}  // namespace Ombrel::Keldra::Reading
