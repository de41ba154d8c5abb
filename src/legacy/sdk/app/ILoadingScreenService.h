#pragma once
#include <string>

#include "host/core/Callback.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel {
namespace Keldra::Reading::LoadingScreen {

// The screen that covers a game while it is fetched and built. It is made when it is first needed, and survives
// scene loads. The promises resolve when their movement is over.
class ILoadingScreenService {
 public:
  virtual ~ILoadingScreenService() = default;

  virtual IPromise<> ShowFlash(bool toShow) = 0;
  virtual IPromise<> ShowScreen(bool toShow, Host::Callback<> cancelCallback = {}, std::string pretestCID = "") = 0;
  virtual IPromise<> Initialize(Host::Callback<> cancelCallback) = 0;
  virtual IPromise<> Destroy() = 0;  // harmless without a screen, and after the container has gone

  // For a screen that has been shown.
  virtual void DisableCancelButton(bool hide = true) = 0;
  virtual void EnableCancelButton(Host::Callback<> cancelCallback) = 0;
  virtual void SetProgressBar(int step, int max) = 0;
  virtual void AdvanceProgressBar() = 0;
};

}  // namespace Keldra::Reading::LoadingScreen

using Keldra::Reading::LoadingScreen::ILoadingScreenService;

}  // namespace Ombrel
