#pragma once
#include "legacy/framework/logging/ILogService.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/screens/error/ActivityErrorScreenController.h"
#include "legacy/sdk/app/IActivityErrorScreenService.h"

namespace Ombrel::Keldra::Reading::ActivityErrorScreen {

// Makes and owns the error popup, and runs the caller's back action once a press has closed it.
class ActivityErrorScreenService final : public ControllerFactory, public virtual IActivityErrorScreenService {
 public:
  static void Describe(Host::Description<ActivityErrorScreenService>& d);

  IPromise<> Initialize() override;
  IPromise<> ShowPopup(bool toShow) override { return Popup().ShowPopup(toShow); }
  IPromise<> Destroy() override;
  bool IsActive() const override { return _controller && _controller->IsActive(); }
  void Dispose() override { Destroy(); }

 private:
  IActivityErrorScreenController& Popup();  // made at its first use
  void OnBackButtonSelected();

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Shared<IActivityErrorScreenController> _controller;
};

}  // namespace Ombrel::Keldra::Reading::ActivityErrorScreen
