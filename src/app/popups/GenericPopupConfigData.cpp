/*
 * Turns a default icon into the key of a sprite within a sheet: Global_Lock gives
 * "KeldraPopup_GlobalSystemPopupSharedIcons[popup_iconGlobal_lock]".
 */
#include "app/popups/GenericPopupConfigData.h"

namespace Ombrel::Shell {

using namespace Host;

constexpr auto GlobalIcons = "KeldraPopup_GlobalSystemPopupSharedIcons[{0}]";
constexpr auto ProductIcons = "KeldraPopup_LUMPopupSharedIcons[{0}]";

std::string GenericPopupConfigData::GetPopupIconImage(PopupIconImage popupIconImage) {
  using enum PopupIconImage;
  switch (popupIconImage) {
    case Global_ExcalamationPoint:
      return Format(GlobalIcons, "popup_iconGlobal_excalamationpoint");
    case Global_Lock:
      return Format(GlobalIcons, "popup_iconGlobal_lock");
    case Global_Leaving:
      return Format(GlobalIcons, "popup_iconGlobal_leaving");
    case LUM_NibbetWave:
      return Format(ProductIcons, "popup_icon_nibbetwave");
    case LUM_NibbetShh:
      return Format(ProductIcons, "popup_icon_nibbetshh");
    case LUM_NibbetDejected:
      return Format(ProductIcons, "popup_icon_nibbetdejected");
  }
  // Reached only by a value without a case above, so a new enumerator needs its own case or its
  // key will be empty.
  return "";
}

}  // namespace Ombrel::Shell
