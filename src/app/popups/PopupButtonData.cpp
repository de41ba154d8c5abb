/*
 * Maps the choices in a button's data to what is drawn: a colour, a piece of rich text for the
 * icon, and a default caption. The three functions keep no state, and the button puts the icon's
 * text in front of the caption.
 */
#include "app/popups/PopupButtonData.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto YesButtonText = "Yes";
constexpr auto NoButtonText = "No";
constexpr auto TryAgainButtonText = "Try Again";

// Takes the sprite sheet first and the sprite's name second; for both icons here the two are the
// same.
constexpr auto SpriteAssetFormatString = R"(<sprite="{0}" name="{1}">)";
constexpr auto CheckmarkIconSpriteSheet = "popup_icon_checkmark", CheckmarkIconSpriteName = "popup_icon_checkmark";
constexpr auto CrossIconSpriteSheet = "popup_icon_x", CrossIconSpriteName = "popup_icon_x";

constexpr Color GrayButtonColor{148 / 255.0f, 148 / 255.0f, 148 / 255.0f, 1};
constexpr Color BlueButtonColor{32 / 255.0f, 121 / 255.0f, 251 / 255.0f, 1};

Color PopupButtonData::GetColor(PopupButtonColor buttonColor) {
  // Everything but Gray comes out blue, so a further colour needs its own branch.
  return buttonColor == PopupButtonColor::Gray ? GrayButtonColor : BlueButtonColor;
}

std::string PopupButtonData::GetSpriteFontTags(PopupButtonIcon popupButtonIcon) {
  switch (popupButtonIcon) {
    case PopupButtonIcon::Check:
      return Format(SpriteAssetFormatString, CheckmarkIconSpriteSheet, CheckmarkIconSpriteName);
    case PopupButtonIcon::Cross:
      return Format(SpriteAssetFormatString, CrossIconSpriteSheet, CrossIconSpriteName);
    default:
      return "";
  }
}

std::string PopupButtonData::GetDefaultButtonText(PopupButtonText buttonText) {
  switch (buttonText) {
    case PopupButtonText::Yes:
      return YesButtonText;
    case PopupButtonText::No:
      return NoButtonText;
    case PopupButtonText::TryAgain:
      return TryAgainButtonText;
    default:
      // None has no caption, so such a button shows only its icon unless an override text is
      // given.
      return "";
  }
}

}  // namespace Ombrel::Shell
