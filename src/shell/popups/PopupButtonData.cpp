#include "shell/popups/PopupButtonData.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto _yesButtonText = "Yes";
constexpr auto _noButtonText = "No";
constexpr auto _tryAgainButtonText = "Try Again";

constexpr auto _spriteAssetFormatString = R"(<sprite="{0}" name="{1}">)";
constexpr auto _checkmarkIconSpriteSheet = "popup_icon_checkmark", _checkmarkIconSpriteName = "popup_icon_checkmark";
constexpr auto _crossIconSpriteSheet = "popup_icon_x", _crossIconSpriteName = "popup_icon_x";

constexpr Color _grayButtonColor{148 / 255.0f, 148 / 255.0f, 148 / 255.0f, 1};
constexpr Color _blueButtonColor{32 / 255.0f, 121 / 255.0f, 251 / 255.0f, 1};

Color PopupButtonData::GetColor(PopupButtonColor buttonColor) {
  return buttonColor == PopupButtonColor::Gray ? _grayButtonColor : _blueButtonColor;
}

std::string PopupButtonData::GetSpriteFontTags(PopupButtonIcon popupButtonIcon) {
  switch (popupButtonIcon) {
    case PopupButtonIcon::Check:
      return Format(_spriteAssetFormatString, _checkmarkIconSpriteSheet, _checkmarkIconSpriteName);
    case PopupButtonIcon::Cross:
      return Format(_spriteAssetFormatString, _crossIconSpriteSheet, _crossIconSpriteName);
    default:
      return "";
  }
}

std::string PopupButtonData::GetDefaultButtonText(PopupButtonText buttonText) {
  switch (buttonText) {
    case PopupButtonText::Yes:
      return _yesButtonText;
    case PopupButtonText::No:
      return _noButtonText;
    case PopupButtonText::TryAgain:
      return _tryAgainButtonText;
    default:
      return "";
  }
}

}  // namespace Ombrel::Shell
