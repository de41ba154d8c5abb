#pragma once
#include "legacy/framework/mvc/Controller.h"
#include "legacy/promises/Promise.h"
#include "legacy/screens/error/ActivityErrorScreenView.h"

namespace Ombrel::Keldra::Reading::ActivityErrorScreen {

// Pops the error popup open and closed, over a dimmed screen.
class ActivityErrorScreenController final : public BrambletMVC::Core::Controller<ActivityErrorScreenView> {
 public:
  Host::Event<> BackButtonSelected;  // not while it closes

  void OnReady() override;

  IPromise<> ShowPopup(bool toShow);
  bool IsActive() const { return View()->Panel && View()->Panel->IsActive(); }

 private:
  IPromise<> Show();
  IPromise<> Hide();
  void OnHidden();
  void OnBackButtonClicked();
  void SetPanelActive(bool isActive);
};

using IActivityErrorScreenController = ActivityErrorScreenController;

}  // namespace Ombrel::Keldra::Reading::ActivityErrorScreen
