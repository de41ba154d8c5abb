/*
 * Joins three roles in one object: the factory of its own controller, the interface that games
 * call, and a listener for the device's back key. The small handlers pair each event with the name
 * under which its tap is reported.
 */
#pragma once
#include "legacy/framework/logging/ILogService.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/screens/back-button/BackButtonController.h"
#include "legacy/screens/back-button/KeldricReadingBackButtonHandler.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/app/IBackButtonService.h"

namespace Ombrel::Keldra::Reading::BackButton {

// Puts the back button and its menu into a game's scene, reports each tap on them, and tells the game.
// The device's back key opens and closes the same menu.
class BackButtonService final : public ControllerFactory,
                                public virtual IBackButtonService,
                                public virtual IBackButtonListener {
 public:
  static void Describe(Host::Description<BackButtonService>& d);

  IPromise<> Initialize(MenuType menuType, Host::Ref<Host::SceneObject> parentTransform) override;
  // Also false while there is no button, so a caller need not ask for that first.
  bool IsEnabled() const override { return HasButton() && _controller->IsEnabled(); }
  void SetIsEnabled(bool isEnabled) override;
  void Retire() override;

  // Needs the controller, so Initialize must have run. It neither reports a tap nor raises an
  // event.
  IPromise<> ShowMenu(bool show) { return _controller->ShowMenu(show); }
  bool OnBackButtonPressed() override;

 private:
  // The controller is missing before Initialize. Later it is still held here even when the scene
  // has taken the button's object away, so both are checked.
  bool HasButton() const { return _controller && _controller->View()->ReturnToObjectTemplate; }
  void SetupFromResources(const Host::Ref<Host::SceneObject>& parentTransform);
  void UsePretestLayout();

  void OnBackSelected() { Relay("BackButton", BackButtonSelected); }
  // Used for the back key as well, so closing the menu with the key is reported like a tap on the
  // cancel button.
  void OnCancelSelected() { Relay("ReturnMenuXButton", CancelButtonSelected); }
  void OnYesSelected() { Relay("ReturnMenuYesButton", YesButtonSelected); }
  void OnNoSelected() { Relay("ReturnMenuNoButton", NoButtonSelected); }
  void Relay(std::string tapName, const Host::Event<>& selected);

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Injected<IKeldricReadingBackButtonHandler> _nativeBackButtonHandler;
  Host::Injected<ILearningAnalyticsService> _learningAnalyticsService;
  Host::Shared<IBackButtonController> _controller;
  // Chooses the layout in Initialize, and later whether an opening key press is used up.
  MenuType _menuType = MenuType::Game;
};

}  // namespace Ombrel::Keldra::Reading::BackButton
