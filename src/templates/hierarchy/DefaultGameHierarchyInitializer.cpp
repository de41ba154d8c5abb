/*
 * Sets up an activity's hierarchy in one pass: the round tracker, the buttons, the cameras and
 * last the themed background, which is the one part that is waited for. Submit and replay buttons
 * go to the shared provider, hidden at first. The back button is kept here, because the start of
 * the outro has to undo what InitializeButtons hooked up.
 */
#include "templates/hierarchy/DefaultGameHierarchyInitializer.h"

#include "app/asset-loader/ImageSpriteResolver.h"
#include "app/ui/KeldraUIKeys.h"
#include "templates/activity/GameLogicConstants.h"
#include "templates/tracker/RoundTrackerView.h"

namespace Ombrel::Templates {
using namespace Host;
using AddressableLoadingFramework::Resolvers::ImageSpriteResolver;
using CameraUtilities::API::Interfaces::ITemplateCameraHandlerContainer;

void DefaultGameHierarchyInitializer::Describe(Description<DefaultGameHierarchyInitializer>& d) {
  using Self = DefaultGameHierarchyInitializer;
  d.Bases<IGameHierarchyInitializer>().Inject(
      &Self::_baseTemplateObjectsProvider, &Self::_keldraUIAudioService, &Self::_templateCameraUtilitiesProvider,
      &Self::_generalSettingsDeserializer, &Self::_stateContainer, &Self::_roundTrackerService, &Self::_themeService,
      &Self::_keldraSharedPopupsService, &Self::_activityController, &Self::_beginTransitionOutEvent);
}

Task<> DefaultGameHierarchyInitializer::Initialize() {
  _roundTrackerService->Initialize(Owner().GetBelow<RoundTrackerView>());
  InitializeButtons();
  // Must come before the background is loaded, which asks the same provider for the root of the
  // background layer.
  _templateCameraUtilitiesProvider->RegisterCameraUtilities(Owner().GetBelow<ITemplateCameraHandlerContainer>());
  co_await LoadThemedBackground();
}

void DefaultGameHierarchyInitializer::InitializeButtons() {
  _beginTransitionOutEvent->Register({this, &DefaultGameHierarchyInitializer::OnBeginTransitionOutEvent});

  // Each of the three buttons may be absent. It is then simply not registered, and the provider
  // reports it when somebody asks for it.
  if (auto submit = FindButton(GameLogicConstants::SubmitButtonName)) {
    submit->Init();
    // Submit starts both switched off and hidden, so showing it for use takes Toggle(true) as well
    // as ToggleVisibility(true).
    submit->Toggle(false);
    submit->ToggleVisibility(false);
    _baseTemplateObjectsProvider->InitializeSubmitButton(submit->Owner());
  }
  if ((_backButtonView = FindButton(GameLogicConstants::BackButtonName))) {
    _backButtonView->Init();
    _backButtonView->OnSubmit().Add({this, &DefaultGameHierarchyInitializer::OnBackButtonPressed});
  }
  if (auto replay = FindButton(GameLogicConstants::GlobalReplayButtonName)) {
    replay->Init();
    // Replay is only hidden. Whether it can be clicked stays as the content has set it.
    replay->ToggleVisibility(false);
    _baseTemplateObjectsProvider->InitializeGlobalReplayButton(replay->Owner());
  }
}

// If two buttons have that name, the later one counts.
Ref<ButtonView> DefaultGameHierarchyInitializer::FindButton(std::string_view name) const {
  // Stays null if no button has that name, which the callers check.
  Ref<ButtonView> found;
  for (auto& button : Owner().GetAllBelow<ButtonView>())
    if (button->Owner().Name() == name) found = button;
  return found;
}

Task<> DefaultGameHierarchyInitializer::LoadThemedBackground() {
  auto root = _templateCameraUtilitiesProvider->GetRootParentTransformForCameraLayer(CameraLayers::Background);
  auto resolver = root->GetBelow<ImageSpriteResolver>();
  // A missing resolver costs only the themed picture, so setup still succeeds. Missing theme
  // settings, further down, make Initialize fail.
  if (!resolver) {
    Log::Warning("Failed to load themed background: Sprite Resolver not found");
    co_return;
  }
  auto settings = _generalSettingsDeserializer->Deserialize(_stateContainer->Configuration()->Data());
  if (!settings->ThemeSettings) throw ArgumentException("The settings have no \"ThemeSettings\"");
  // The resolver learns its theme service and key here, so this has to be finished before
  // LoadAsset.
  co_await resolver->Configure(_themeService, settings->ThemeSettings->BackgroundAddressableKey);
  co_await resolver->LoadAsset();
}

Task<> DefaultGameHierarchyInitializer::OnBackButtonPressed(ButtonView::Sender, ButtonView::Args) {
  _keldraUIAudioService->Play(Shell::KeldraUIAudioIds::AudioClick);
  // The activity is not cancelled here: CancelActivity is handed to the popup as a callback, and
  // the task returned is that of the popup.
  return _keldraSharedPopupsService->DisplayActivityExitPopup(
      {_activityController, &IActivityController::CancelActivity}, nullptr);
}

void DefaultGameHierarchyInitializer::OnBeginTransitionOutEvent() {
  // Deregistering first, ahead of the early return, drops the handler even in a hierarchy without
  // a back button.
  _beginTransitionOutEvent->DeRegister({this, &DefaultGameHierarchyInitializer::OnBeginTransitionOutEvent});
  if (!_backButtonView) return;
  // The pair of object and method must match the one added in InitializeButtons. Hiding the button
  // as well shows the child that leaving is no longer offered.
  _backButtonView->OnSubmit().Remove({this, &DefaultGameHierarchyInitializer::OnBackButtonPressed});
  _backButtonView->ToggleVisibility(false);
}

}  // namespace Ombrel::Templates
