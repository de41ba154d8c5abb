#pragma once
#include "host/scene/Installer.h"

namespace Ombrel::Reading::Manipulatives {

// Binds the registration service: in the app's container, and again in that of each template activity.
class ManipulativeInputColliderEventSystemInstaller final : public Host::Installer {
 public:
  void InstallBindings(Host::Container& container) override;
};

}  // namespace Ombrel::Reading::Manipulatives
