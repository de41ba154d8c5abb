#pragma once
#include "legacy/framework/ioc/Context.h"
#include "legacy/web/IAppSetup.h"

namespace Ombrel::Keldra::Reading {

// The root of the legacy app: it binds all that its games and screens use, and starts its set-up. It survives scene
// loads; when it is destroyed, so are its screens.
class ReadingAppContext : public Ioc::Context {
 protected:
  void OnSetupBindings() override;
  void OnStart() override;
  void OnApplicationPause(bool isPaused) override;
  void OnContextDestroyed() override;

  virtual void BindAppSetup() = 0;  // binds `IAppSetup`
  virtual void OnAppSetupFail(const Host::Error& error);

  Host::Injected<IAppSetup> _appSetup;
};

}  // namespace Ombrel::Keldra::Reading
