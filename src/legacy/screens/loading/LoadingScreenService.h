/*
 * Puts one loading screen behind ILoadingScreenService. Showing, flashing and Initialize() go
 * through Screen(), which makes the controller if there is none, while the cancel button and
 * progress calls act only on one that exists. The step count lives here and not in the controller,
 * so it outlasts a destroyed screen.
 */
#pragma once
#include "legacy/framework/logging/ILogService.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/screens/back-button/KeldricReadingBackButtonHandler.h"
#include "legacy/screens/loading/LoadingScreenController.h"
#include "legacy/sdk/app/ILoadingScreenService.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// Makes and owns the loading screen, counts its steps, and mutes the device's back key while it shows.
class LoadingScreenService final : public ControllerFactory, public virtual ILoadingScreenService {
 public:
  static void Describe(Host::Description<LoadingScreenService>& d);

  IPromise<> ShowFlash(bool toShow) override;
  IPromise<> ShowScreen(bool toShow, Host::Callback<> cancelCallback = {}, std::string pretestCID = "") override;
  IPromise<> Initialize(Host::Callback<> cancelCallback) override;
  IPromise<> Destroy() override;
  void Dispose() override { Destroy(); }

  // Drops the callback in either case; with hide false the button stays in sight and a tap on it
  // does nothing.
  void DisableCancelButton(bool hide = true) override { SetCancelButton(nullptr, !hide); }
  void EnableCancelButton(Host::Callback<> cancelCallback) override { SetCancelButton(cancelCallback, true); }
  void SetProgressBar(int step, int max) override;
  void AdvanceProgressBar() override { SetProgressBar(_progressStep + 1, _progressMax); }

 private:
  ILoadingScreenController& Screen();  // made at its first use
  void SetCancelButton(Host::Callback<> cancelCallback, bool isVisible);

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<BackButton::IKeldricReadingBackButtonHandler> _backButtonHandler;
  Host::Shared<ILoadingScreenController> _controller;
  // Until a caller gives its own numbers, one advance makes 1 of 1.
  int _progressStep = 0, _progressMax = 1;
};

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
