/*
 * Declares the component at the root of a game hierarchy, which finds its parts among the objects
 * below it and connects them to injected services. Initialize has to run first, since it finds the
 * back button and registers for the outro event. From then on the two handlers do the work: one
 * answers clicks, and the other ends that.
 */
#pragma once
#include "app/popups/KeldraSharedPopupsService.h"
#include "app/states/IStateContainer.h"
#include "app/ui/IKeldraUIAudioService.h"
#include "presentation/themes/ThemeService.h"
#include "templates/activity/BeginTransitionOutEvent.h"
#include "templates/activity/IActivityController.h"
#include "templates/hierarchy/BaseTemplateObjectsProvider.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/hierarchy/IGameHierarchyInitializer.h"
#include "templates/input/ButtonView.h"
#include "templates/settings/GeneralSettingsDeserializerService.h"
#include "templates/tracker/RoundTrackerService.h"

namespace Ombrel::Templates {

// Makes what lies below it known to the activity: the round tracker, the buttons (by their objects' names), the
// camera layers and the background. It answers the back button until the outro begins.
class DefaultGameHierarchyInitializer final : public Host::Component, public virtual IGameHierarchyInitializer {
 public:
  static void Describe(Host::Description<DefaultGameHierarchyInitializer>& d);

  // Finishes once the background has been loaded, or at once after the buttons and cameras if
  // there is no resolver for it.
  Host::Task<> Initialize() override;
  // Switches the object that carries this component, not the single views below it.
  void ToggleRootSceneObjectVisibility(bool visible) override { Owner().SetActive(visible); }

 private:
  void InitializeButtons();
  // Compares names exactly, letter case included, and gives null if nothing matches.
  Host::Ref<ButtonView> FindButton(std::string_view name) const;
  Host::Task<> LoadThemedBackground();

  Host::Task<> OnBackButtonPressed(ButtonView::Sender, ButtonView::Args);
  void OnBeginTransitionOutEvent();

  Host::Injected<IBaseTemplateObjectsProvider> _baseTemplateObjectsProvider;
  Host::Injected<Shell::IKeldraUIAudioService> _keldraUIAudioService;
  Host::Injected<ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Injected<IGeneralSettingsDeserializerService> _generalSettingsDeserializer;
  Host::Injected<ApplicationFramework::IStateContainer> _stateContainer;
  Host::Injected<RoundTrackerService> _roundTrackerService;
  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<Shell::KeldraSharedPopupsService> _keldraSharedPopupsService;
  Host::Injected<IActivityController> _activityController;
  Host::Injected<BeginTransitionOutEvent> _beginTransitionOutEvent;
  // Null until InitializeButtons has run, and afterwards too if the hierarchy has no such button,
  // so check it before use.
  Host::Ref<ButtonView> _backButtonView;
};

}  // namespace Ombrel::Templates
