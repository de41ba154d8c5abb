/*
 * Stands between the game and the loading screen's controller, which Screen() builds from a
 * template on first need and Destroy() lets go, so that a later call can build another. Each
 * showing or hiding tells the back-button handler first and then returns the controller's own
 * promise.
 */
#include "legacy/screens/loading/LoadingScreenService.h"

#include "host/assets/Resources.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

void LoadingScreenService::Describe(Description<LoadingScreenService>& d) {
  using Self = LoadingScreenService;
  d.Bases<ControllerFactory, ILoadingScreenService>().Mark(Injects<&Self::_logService, &Self::_backButtonHandler>());
}

IPromise<> LoadingScreenService::ShowFlash(bool toShow) {
  _backButtonHandler->IsLoading = toShow;
  return Screen().ShowTransition(toShow);
}

IPromise<> LoadingScreenService::ShowScreen(bool toShow, Callback<> cancelCallback, std::string pretestCID) {
  _backButtonHandler->IsLoading = toShow;
  return Screen().ShowScreen(toShow, std::move(cancelCallback), pretestCID);
}

IPromise<> LoadingScreenService::Initialize(Callback<> cancelCallback) {
  // With a screen already made, its callback stays as it is.
  if (!_controller) Screen().CancelButtonSelected = std::move(cancelCallback);
  return Promise<>::Resolved();
}

IPromise<> LoadingScreenService::Destroy() {
  // Emptying the slot first makes a second call do nothing, as when Dispose() follows Destroy().
  if (auto controller = std::exchange(_controller, nullptr))
    if (auto root = controller->View()->LoadingScreenObjectTemplate) root->Destroy();
  return Promise<>::Resolved();
}

ILoadingScreenController& LoadingScreenService::Screen() {
  if (_controller) return *_controller;
  _logService->Info("Loading Screen is being Created!!");
  auto root = The<Resources>().Load<Template>("Loading_Screen")->Copy();
  _controller = Build<ILoadingScreenController, ILoadingScreenView>(root);
  return *_controller;
}

void LoadingScreenService::SetCancelButton(Callback<> cancelCallback, bool isVisible) {
  if (!_controller) return;
  _controller->CancelButtonSelected = std::move(cancelCallback);
  _controller->SetCancelButtonVisible(isVisible);
}

void LoadingScreenService::SetProgressBar(int step, int max) {
  // Kept even without a screen, because AdvanceProgressBar() counts on from these numbers.
  _progressStep = step;
  _progressMax = max;
  if (_controller) _controller->SetProgressBar(step, max);
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
