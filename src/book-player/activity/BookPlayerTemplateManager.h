#pragma once
#include "app/activity-events/ActivityFailedEvent.h"
#include "app/activity-events/ActivityState.h"
#include "app/popups/KeldraSharedPopupsService.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "host/ui/Button.h"
#include "templates/activity/GameLogicConstants.h"

namespace Ombrel::TemplatesBookPlayer {

class BookAnalyticsService;
class BookPlayerGameplayController;

// The root of the book's scene. It hands the settings to the controller, owns the back button, and tells the shell
// once that the book has ended or was cancelled.
class BookPlayerTemplateManager final : public ActivityFramework::ActivityState {
 public:
  static void Describe(Host::Description<BookPlayerTemplateManager>& d);

  Host::Task<> Initialize() override;  // never fails: a book that can't be opened is cancelled

 private:
  void OnStart() override { Initialize().Forget(); }
  Host::Task<> OpenBook();

  void ToggleBackButton(bool turnOn);
  Host::Task<> OnBackButtonPressed();
  void OnStuck() { Leave(Templates::CancelReasons::UnknownError); }
  void OnExitConfirmed() { Leave(Templates::CancelReasons::PlayerQuit); }
  void OnExitClosed() { ToggleBackButton(true); }
  void Leave(const std::string& reason);
  void InvokeEndEvent();
  void Deinit();

  Host::Injected<Shell::KeldraSharedPopupsService> _keldraSharedPopupsService;
  Host::Injected<Shell::IKeldraUIAudioService> _keldraUIAudioService;
  Host::Injected<Shell::ActivityFailedEvent> _activityFailedEvent;
  Host::Injected<BookAnalyticsService> _bookAnalyticsService;
  Host::Ref<BookPlayerGameplayController> _bookPlayerGameplayController;
  Host::Ref<Host::Button> _backButton;
  bool _isOver = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
