#include "templates/wrap-up/WrapUpScreenManager.h"

namespace Ombrel::Templates {
using namespace Host;

constexpr auto BaseWrapUpScreenName = "BaseWrapUpScreenPrefab";

void WrapUpScreenManager::Describe(Description<WrapUpScreenManager>& d) {
  using Self = WrapUpScreenManager;
  d.Bases<ActivityState>().Inject(&Self::_stateLoaderActions, &Self::_audioService, &Self::_addressableLoader,
                                  &Self::_sceneObjectFactory);
}

Task<> WrapUpScreenManager::Initialize() {
  if (Error error = co_await LoadScreen().Outcome()) Log::Exception(error);
}

Task<> WrapUpScreenManager::LoadScreen() {
  auto objectTemplate = co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>(BaseWrapUpScreenName), _lifetime);
  auto screen = _sceneObjectFactory->Create(objectTemplate, Owner().Parent())->Get<WrapUpScreenController>();
  screen->Continue.Add({this, &WrapUpScreenManager::OnContinue});
  screen->Retry.Add({this, &WrapUpScreenManager::OnRetry});
  co_await screen->Init();
  _wrapUpScreenController = screen;
}

void WrapUpScreenManager::Begin() {
  PlayWrapUpSound();
  if (_wrapUpScreenController) return _wrapUpScreenController->Begin();
  Log::Error("There is no wrap-up screen to show, ending the activity");
  EndState();
}

void WrapUpScreenManager::OnContinue(WrapUpScreenController::Sender screen) {
  screen->Deinit();
  EndState();
}

void WrapUpScreenManager::OnRetry(WrapUpScreenController::Sender screen) {
  screen->Deinit();
  _stateLoaderActions->LoadState(_stateContainer->Configuration()).Forget();
}

}  // namespace Ombrel::Templates
