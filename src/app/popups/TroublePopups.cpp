/*
 * Builds the popups for three kinds of trouble and leaves showing them to the caller. The public
 * functions choose the text, the voice-over key and the button, and Apology adds the title, the
 * icon and the colour they share.
 */
#include "app/popups/TroublePopups.h"

namespace Ombrel::Shell::TroublePopups {

using namespace Host;

static Shared<GenericPopupConfigData> Apology(std::string text, std::string voiceOverKey, PopupButtonData button) {
  // Works on a copy and replaces whatever colour the caller chose.
  button.ButtonColor = PopupButtonColor::Blue;
  auto popup = Make<GenericPopupConfigData>();
  popup->HeaderText = "Oh dear!";
  popup->BodyText = std::move(text);
  popup->PopupIconDefaultImage = PopupIconImage::LUM_NibbetDejected;
  popup->PopupVoiceOverAddressableKey = std::move(voiceOverKey);
  // The action is copied to the close button, so goBack or tryAgain runs whichever way the child
  // closes the popup.
  popup->CloseButtonAction = button.ButtonAction;
  popup->PopupButtonDataList = {button};
  return popup;
}

static PopupButtonData Ok(Callback<> goBack) {
  return {.ButtonIcon = PopupButtonIcon::Check, .ButtonAction = goBack, .ButtonOverrideText = "OK"};
}

Shared<GenericPopupConfigData> ActivityFailed(Callback<> goBack) {
  return Apology("This game is not working right now.<br>Let's pick another one!", "narr_ActivityFailed", Ok(goBack));
}

Shared<GenericPopupConfigData> NoRoomForActivity(Callback<> goBack) {
  return Apology("This game can't be saved here.<br>Ask a grown-up to check the disk.", "narr_NoRoomForActivity",
                 Ok(goBack));
}

Shared<GenericPopupConfigData> NoActivities(Callback<> tryAgain) {
  return Apology("We can't find your games.<br>Ask a grown-up to check the connection.", "narr_NoActivities",
                 {.ButtonAction = tryAgain, .ButtonText = PopupButtonText::TryAgain});
}

}  // namespace Ombrel::Shell::TroublePopups
