/*
 * Copies a template under the parent object to show a screen, and destroys the copy to dismiss it.
 * A `Ref` reads as none once its object is destroyed, and the code relies on this after each wait:
 * it tells whether the screen is still there, and whether a new one may come.
 */
#include "app/states/LoadingScreenController.h"

#include "host/core/Log.h"
#include "host/tasks/Waits.h"

namespace Ombrel::ApplicationStateLoader::Loading {

using namespace Host;

// A screen that is taken away while it comes or goes has not failed, and keeps nobody waiting.
static Task<> WhileThere(Ref<LoadingScreen> screen, Task<> (LoadingScreen::*animation)()) {
  // Taken before the wait, while the screen is sure to exist.
  auto lifetime = screen->Lifetime();
  Error error = co_await WaitFor(((*screen).*animation)(), lifetime).Outcome();
  // An error counts only if the screen outlived its animation. Otherwise the wait ended because
  // the screen went.
  if (error && screen) error.Throw();
}

LoadingScreenController::LoadingScreenController(Ref<SceneObject> loadingScreenParent,
                                                 TemplateOf<LoadingScreen> defaultLoadingScreen)
    : _loadingScreenParent(std::move(loadingScreenParent)), _defaultLoadingScreen(std::move(defaultLoadingScreen)) {}

Task<Ref<LoadingScreen>> LoadingScreenController::ShowLoadingScreen(TemplateOf<LoadingScreen> loadingScreen) {
  if (_activeLoadingScreen) {
    Log::Warning("[LOADING_SCREEN] You are trying to show a loading screen while one is already active");
    co_return nullptr;
  }
  if (!loadingScreen) loadingScreen = _defaultLoadingScreen;
  if (!loadingScreen)
    throw Exception(
        "[LOADING_SCREEN] CAN'T SHOW A LOADING SCREEN, The LoadingScreenController should be initialized with a "
        "default loading screen or a loading screen should be passed in to show.");
  // Set before the first wait, so a second show during the animation is already refused.
  auto screen = _activeLoadingScreen = loadingScreen.Copy(_loadingScreenParent);
  co_await WhileThere(screen, &LoadingScreen::Show);
  co_return screen ? screen : nullptr;
}

// Dismissals queue up frame by frame. One that waited for another finds the screen gone, warns and
// ends.
Task<> LoadingScreenController::DismissLoadingScreen(bool force) {
  while (!MonitorDismissal()) co_await NextFrame();
  auto screen = _activeLoadingScreen;
  if (!screen) {
    Log::Warning("[LOADING_SCREEN] You are trying to Dismiss a NULL loading screen");
    co_return;
  }
  _dismissing = true;
  Error error;
  if (!force && screen->Owner().IsActiveInHierarchy()) {
    error = co_await WhileThere(screen, &LoadingScreen::Hide).Outcome();
    if (screen) screen->Owner().SetActive(false);
  }
  // This also empties `_activeLoadingScreen`, which is why nothing resets it here. The screen may
  // have gone by itself while it was hiding.
  if (screen) screen->Owner().Destroy();
  _dismissing = false;
  // Thrown last, so that a failed hide still removes the screen and lets the next dismissal in.
  if (error) error.Throw();
}

void LoadingScreenController::Dispose() {
  if (_loadingScreenParent) _loadingScreenParent->Destroy();
  _loadingScreenParent = nullptr;
  _activeLoadingScreen = nullptr;
  _defaultLoadingScreen = nullptr;
}

}  // namespace Ombrel::ApplicationStateLoader::Loading
