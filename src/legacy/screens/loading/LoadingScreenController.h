#pragma once
#include "legacy/framework/mvc/Controller.h"
#include "legacy/screens/loading/NormalLook.h"
#include "legacy/screens/loading/PretestLook.h"

namespace Ombrel::Keldra::Reading::LoadingScreen {

// Shows one of the loading screen's two looks at a time, and the flash, a wipe of lines, over whatever is there.
// The end of a hiding switches off nothing that has been shown again meanwhile.
class LoadingScreenController final : public BrambletMVC::Core::Controller<LoadingScreenView> {
 public:
  static void Describe(Host::Description<LoadingScreenController>& d);

  Host::Callback<> CancelButtonSelected;

  void OnReady() override;

  // While a look is shown, another showing changes only the cancel button. A pretest's id chooses its look.
  IPromise<> ShowScreen(bool toShow, Host::Callback<> cancelCallback, const std::string& pretestCID);
  IPromise<> ShowTransition(bool toFill);

  void SetBackground(Host::Shared<Host::Sprite> sprite) { View()->ImageBackground->SetSprite(std::move(sprite)); }
  void SetText(std::string text) { _normalLook->SetText(std::move(text)); }
  void SetProgressBar(int step, int max) { _normalLook->SetProgress(step, max); }

  bool CancelButtonVisible() const { return View()->CancelButton->Owner().IsActive(); }
  void SetCancelButtonVisible(bool isVisible) { View()->CancelButton->Owner().SetActive(isVisible); }
  bool ProgressBarVisible() const { return View()->ProgressBar->Owner().IsActive(); }

 private:
  IPromise<> Show(Host::Callback<> cancelCallback, const std::string& pretestCID);
  IPromise<> Hide();
  void OnHidden();
  void OnCancelClicked();

  Host::Duration MoveLines(float toX);  // gives the time until the last has arrived
  Host::Routine EndWipe(Host::Duration wipeTime, bool toFill, IPromise<> done);

  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Shared<NormalLook> _normalLook;
  Host::Shared<PretestLook> _pretestLook;
  bool _isActive = false, _isPretestLoadingScreen = false;
  int _wipes = 0;  // tells the end of one whether another has begun since
};

using ILoadingScreenController = LoadingScreenController;

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
