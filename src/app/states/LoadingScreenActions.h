#pragma once
#include "app/states/LoadingScreenController.h"

namespace Ombrel::ApplicationStateLoader::Loading {

// Shows and dismisses the app's one loading screen. Whoever starts a load shows it; the new scene
// dismisses it when it is ready to be seen.
class LoadingScreenActions final : public Host::Object {
 public:
  explicit LoadingScreenActions(Host::Shared<LoadingScreenController> loadingScreenController)
      : _loadingScreenController(std::move(loadingScreenController)) {}

  // Without a template the default screen is shown. Gives none if a screen is up already, or this one
  // was dismissed meanwhile.
  Host::Task<Host::Ref<LoadingScreen>> ShowAndReturnLoadingScreen(Host::TemplateOf<LoadingScreen> loadingScreen = {});
  Host::Task<> ShowLoadingScreen(Host::TemplateOf<LoadingScreen> loadingScreen = {});
  // After any dismissal that is under way. A forced one does not wait for the screen to hide.
  Host::Task<> DismissLoadingScreen(bool force = false);

  void Dispose() override;

 private:
  Host::Shared<LoadingScreenController> _loadingScreenController;
};

}  // namespace Ombrel::ApplicationStateLoader::Loading
