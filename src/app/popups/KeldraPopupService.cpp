/*
 * Opens popups on a shared overlay and keeps them on a stack. ShowGenericPopup creates a popup,
 * waits until it is filled, and only then pushes it, so one that is still loading doesn't count as
 * open. The first push pauses the activity and shows the overlay, and the last close undoes both.
 * Initialize must have finished before a popup is shown, since it makes the overlay and loads the
 * template.
 */
#include "app/popups/KeldraPopupService.h"

#include <algorithm>

#include "app/ui/KeldraUIKeys.h"

namespace Ombrel::Shell {

using namespace Host;
using Constants = KeldraPopupServiceConstants;

KeldraPopupServiceNullObjectTemplateException::KeldraPopupServiceNullObjectTemplateException(const std::string& key,
                                                                                             Error cause)
    : Exception(Format("KeldraPopupServiceNullPrefabException: Failed to Load Addressable: {0}", key),
                std::move(cause)) {}

void KeldraPopupService::Describe(Description<KeldraPopupService>& d) {
  using Self = KeldraPopupService;
  d.Bases<IKeldraPopupService>();
  d.Inject(&Self::_sceneObjectFactory, &Self::_audioService, &Self::_addressableLoader, &Self::_activityEvents);
}

Task<> KeldraPopupService::Initialize() {
  _popupHandleStack.clear();
  co_await CreateOverlay();
  _cachedGenericObjectTemplateForInstantiation =
      co_await _addressableLoader->LoadAssetAsyncAndPersist<Template>(Constants::GenericPopupAddressableKey);
  _clickSfxSoundConfig = co_await _addressableLoader->LoadAssetAsyncAndPersist<AudioService::SoundConfig>(
      KeldraUIAudioAddressableKeys::AudioClickAudioConfig);
}

Task<> KeldraPopupService::CreateOverlay() {
  auto load = _addressableLoader->LoadAssetAsyncAndPersist<Template>(Constants::PopupOverlayBaseAddressableKey);
  // Taking the outcome instead of awaiting the result lets the error be wrapped in one that names
  // the key.
  Error error = co_await load.Outcome();
  if (error) throw KeldraPopupServiceNullObjectTemplateException(Constants::PopupOverlayBaseAddressableKey, error);

  auto overlay = _sceneObjectFactory->Create(load.Result());
  overlay->SurviveSceneLoads();
  _instantiatedBaseOverlay = overlay->Get<PopupOverlayBase>();
  _instantiatedBaseOverlay->ToggleVisibility(false);
}

// Opening

Task<Shared<IPopupHandle>> KeldraPopupService::ShowGenericPopup(Shared<GenericPopupConfigData> configData) {
  auto object = _sceneObjectFactory->Create(_cachedGenericObjectTemplateForInstantiation,
                                            _instantiatedBaseOverlay->PopupParent());
  // Must come before Initialize, because the popup passes its own layer on to the buttons it
  // creates there.
  object->SetLayerOfTree(Layer::Named(Constants::PopupLayer).value());

  auto popup = object->Get<IPopup>();
  // Taken before the wait, so that a CloseAllPopups in the meantime shows up as a cancelled token
  // below.
  CancelToken opening = _openings;
  Error error = co_await popup->Initialize(configData, {this, &KeldraPopupService::CloseAction}).Outcome();
  if (opening.IsCancelled()) error = OperationCancelledException();
  if (error) {
    // A popup that failed or was cancelled never reaches the stack, so it has to be destroyed
    // here.
    if (popup) popup->Destroy();
    error.Throw();
  }
  co_return Push(popup);
}

// The pause comes before the voice-over, which it would otherwise silence with the activity's own sounds.
Shared<IPopupHandle> KeldraPopupService::Push(Ref<IPopup> popup) {
  // With a popup already open the pause and the overlay are in place, and only the old top has to
  // make way.
  if (IsAnyPopupOpen())
    _popupHandleStack.back()->Popup()->HidePopup();
  else
    SetCovering(true);

  auto handle = _popupHandleStack.emplace_back(Make<PopupHandle>(popup));
  popup->ShowPopup().Forget();
  return handle;
}

bool KeldraPopupService::IsPopupOpen(const Shared<IPopupHandle>& popupHandleToCheck) const {
  // Handles are compared by identity; a null one is never on the stack and gives false.
  return std::ranges::any_of(_popupHandleStack, [&](auto& handle) { return handle.Get() == popupHandleToCheck.Get(); });
}

// Closing

// The popup need not be the top one any more: its button's action may have opened another.
void KeldraPopupService::CloseAction(Ref<IPopup> popup) {
  bool wasOnTop = IsAnyPopupOpen() && _popupHandleStack.back()->Popup() == popup;
  // A popup that has already left the stack is ignored, so a second call neither clicks nor
  // destroys again.
  if (!std::erase_if(_popupHandleStack, [&](auto& handle) { return handle->Popup() == popup; })) return;

  _audioService->PlaySound(_clickSfxSoundConfig);
  popup->Destroy();
  if (!IsAnyPopupOpen())
    SetCovering(false);
  else if (wasOnTop)
    _popupHandleStack.back()->Popup()->ShowPopup().Forget();
}

void KeldraPopupService::CloseAllPopups() {
  // Cancels the popups still being filled; their ShowGenericPopup then destroys them.
  _openings.Renew();
  for (; IsAnyPopupOpen(); _popupHandleStack.pop_back()) {
    auto popup = _popupHandleStack.back()->Popup();
    popup->HidePopup();
    popup->Destroy();
  }
  SetCovering(false);
}

// A listener that fails must not leave the overlay over the app, or keep a popup from it.
void KeldraPopupService::SetCovering(bool isCovering) {
  if (auto pauseEvent = _activityEvents->PauseEvent) {
    // Set before the event is raised, so that listeners already find the new state.
    pauseEvent->IsHeld = isCovering;
    Guarded([&] { pauseEvent->RaiseEvent(isCovering); });
  }
  if (_instantiatedBaseOverlay) _instantiatedBaseOverlay->ToggleVisibility(isCovering);
}

}  // namespace Ombrel::Shell
