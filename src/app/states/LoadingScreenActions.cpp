/*
 * Passes each call on to one controller, which keeps the rule of a single screen, so that whoever
 * shows and whoever dismisses work on the same screen.
 */
#include "app/states/LoadingScreenActions.h"

namespace Ombrel::ApplicationStateLoader::Loading {

using namespace Host;

Task<Ref<LoadingScreen>> LoadingScreenActions::ShowAndReturnLoadingScreen(TemplateOf<LoadingScreen> loadingScreen) {
  return _loadingScreenController->ShowLoadingScreen(std::move(loadingScreen));
}

Task<> LoadingScreenActions::ShowLoadingScreen(TemplateOf<LoadingScreen> loadingScreen) {
  return ShowAndReturnLoadingScreen(std::move(loadingScreen));
}

Task<> LoadingScreenActions::DismissLoadingScreen(bool force) {
  return _loadingScreenController->DismissLoadingScreen(force);
}

void LoadingScreenActions::Dispose() {
  // A second call does nothing, as the pointer is gone by then. Showing or dismissing needs it and
  // must not come later.
  if (_loadingScreenController) _loadingScreenController->Dispose();
  _loadingScreenController = nullptr;
}

}  // namespace Ombrel::ApplicationStateLoader::Loading
