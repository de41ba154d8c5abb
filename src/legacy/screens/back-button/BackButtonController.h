#pragma once
#include "host/tasks/Routine.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/promises/Promise.h"
#include "legacy/screens/back-button/BackButtonView.h"

namespace Ombrel::Keldra::Reading::BackButton {

// Opens the menu on the back button, and closes it on an answer. Each opening takes one answer only.
class BackButtonController final : public BrambletMVC::Core::Controller<BackButtonView> {
 public:
  Host::Event<> BackButtonSelected, CancelButtonSelected, YesButtonSelected, NoButtonSelected;

  void OnReady() override;

  IPromise<> ShowMenu(bool show);  // resolves when its timeline is over
  bool IsShowingMenu() const { return View()->IsShowingBackButtonScreen; }
  void SetQuestionText(std::string text) { View()->QuestionText->SetText(std::move(text)); }

  bool IsEnabled() const { return View()->BackRequestButton->IsInteractable(); }
  void SetIsEnabled(bool isEnabled);

 private:
  void OnBackHit();
  void OnCancelHit() { GoOnPlaying(CancelButtonSelected); }
  void OnNoHit() { GoOnPlaying(NoButtonSelected); }
  void OnYesHit();
  void GoOnPlaying(const Host::Event<>& answer);

  Host::Shared<Host::Timeline> TimelineFor(bool show) const;
  Host::Routine PlayTransition(Host::Shared<Host::Timeline> timeline, IPromise<> done);
};

using IBackButtonController = BackButtonController;

}  // namespace Ombrel::Keldra::Reading::BackButton
