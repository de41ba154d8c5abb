/*
 * Builds the config of the question whether to leave the game and hands it to the popup service.
 * The answer comes back through the two callbacks and not through the task, which ends once the
 * popup has been pushed.
 */
#include "app/popups/KeldraSharedPopupsService.h"

#include "app/ui/KeldraUIKeys.h"
#include "host/text/RichText.h"

namespace Ombrel::Shell {

using namespace Host;
using Voices = KeldraUIAudioAddressableKeys;

void KeldraSharedPopupsService::Describe(Description<KeldraSharedPopupsService>& d) {
  d.Inject(&KeldraSharedPopupsService::_keldraPopupService, &KeldraSharedPopupsService::_userSessionService);
}

Task<> KeldraSharedPopupsService::DisplayActivityExitPopup(Callback<> onConfirmation, Callback<> onClose) {
  auto popup = Make<GenericPopupConfigData>();
  popup->HeaderText = "Are you leaving?";
  popup->BodyText = Format("Hi {0}, are you sure you want to leave the game?", RichText::Escape(PlayerName()));
  // Closing the popup counts as No: both run the same callback.
  popup->CloseButtonAction = onClose;
  // The recorded voice is the same for every player; only the written text carries the name.
  popup->PopupVoiceOverAddressableKey = Voices::ProductNarratorStopPlayingAudioClip;
  popup->IconImageAddressableKey = GenericPopupConfigData::GetPopupIconImage(PopupIconImage::LUM_NibbetWave);
  popup->PopupButtonDataList = {
      {.ButtonIcon = PopupButtonIcon::Cross,
       .ButtonAction = onClose,
       .ButtonText = PopupButtonText::No,
       .ButtonVoiceOverAddressableKey = Voices::ProductNarratorNoAudioClip},
      {.ButtonIcon = PopupButtonIcon::Check,
       .ButtonAction = onConfirmation,
       .ButtonText = PopupButtonText::Yes,
       .ButtonVoiceOverAddressableKey = Voices::ProductNarratorYesAudioClip},
  };
  return _keldraPopupService->ShowGenericPopup(popup);
}

std::string KeldraSharedPopupsService::PlayerName() const {
  auto session = _userSessionService->GetUserSession();
  // Without a session, without a selected profile or with an empty name, the greeting reads "Hi
  // Player".
  auto profile = session ? session->SelectedProfile() : nullptr;
  return profile && !profile->Name().empty() ? profile->Name() : "Player";
}

}  // namespace Ombrel::Shell
