#pragma once
#include "app/states/LoadingScreen.h"
#include "host/scene/Installer.h"
#include "host/scene/Template.h"
#include "host/tasks/Task.h"
#include "shell/startup/ApplicationRunner.h"

namespace Ombrel::Shell {

// The root of the app, in the boot scene: binds all that lives for the whole run, prepares it step by step,
// and then hands over to the runner. Its object survives every scene.
class GlobalSystemsInstaller : public Host::Installer {
 public:
  static void Describe(Host::Description<GlobalSystemsInstaller>& d);

  void InstallBindings(Host::Container& container) final;

  Host::Ref<Shell::ApplicationRunner> ApplicationRunner;  // if unset, the one on its own object
  Host::TemplateOf<ApplicationStateLoader::Loading::LoadingScreen> LoadingScreen;  // the default one

 protected:
  virtual void InstallBindingsBefore(Host::Container& container) = 0;
  virtual void InstallBindingsAfter(Host::Container& container) = 0;
  virtual Host::Task<> InitializeBeforeApplicationRunner() = 0;

 private:
  void OnCreated() override;

  void ApplicationArchitectureInstallers(Host::Container& container);
  static void KeldraInstallers(Host::Container& container);
  static void InstallAccessibilityService(Host::Container& container);

  Host::Task<> InitializeAsync();
  Host::Task<> AudioServiceInitialize();
  Host::Task<> VideoPlayerFactoryInitialize();
  Host::Task<> PopupServiceInitialize();
  Host::Task<> SystemInitialize();
  void NoteCall() { _nextCall.Complete(); }

  Host::Shared<Host::Container> _container;
  Host::TaskSource<> _nextCall;  // when somebody opens the running app again
};

}  // namespace Ombrel::Shell
