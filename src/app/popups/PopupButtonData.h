#pragma once
#include <string>

#include "host/core/Callback.h"
#include "host/core/Color.h"

namespace Ombrel::Shell {

enum class PopupButtonColor { Gray, Blue };
enum class PopupButtonIcon { None, Cross, Check };
enum class PopupButtonText { None, Yes, No, TryAgain };

// One button of a generic popup.
struct PopupButtonData {
  static Host::Color GetColor(PopupButtonColor buttonColor);
  static std::string GetSpriteFontTags(PopupButtonIcon popupButtonIcon);  // the icon as a piece of rich text
  static std::string GetDefaultButtonText(PopupButtonText buttonText);

  Host::Color PopButtonColorOverride;  // all zero: none
  PopupButtonColor ButtonColor = PopupButtonColor::Gray;
  PopupButtonIcon ButtonIcon = PopupButtonIcon::None;
  Host::Callback<> ButtonAction;  // runs before the popup closes
  PopupButtonText ButtonText = PopupButtonText::None;
  std::string ButtonOverrideText;
  std::string ButtonVoiceOverAddressableKey;
};

}  // namespace Ombrel::Shell
