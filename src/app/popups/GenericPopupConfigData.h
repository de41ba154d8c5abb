#pragma once
#include <string>
#include <vector>

#include "app/popups/PopupButtonData.h"
#include "host/core/Object.h"

namespace Ombrel::Shell {

enum class PopupIconImage {
  Global_ExcalamationPoint,
  Global_Lock,
  Global_Leaving,
  LUM_NibbetWave,
  LUM_NibbetShh,
  LUM_NibbetDejected
};

// Base of what a popup is filled from.
struct AbstractPopupConfigData : Host::Object {};

// What a generic popup shows, says and does.
struct GenericPopupConfigData final : AbstractPopupConfigData {
  static std::string GetPopupIconImage(PopupIconImage popupIconImage);  // the key of its sprite

  std::vector<PopupButtonData> PopupButtonDataList;  // left to right
  std::string HeaderText, BodyText;                  // rich text: escape what comes from outside
  PopupIconImage PopupIconDefaultImage = PopupIconImage::Global_ExcalamationPoint;
  std::string IconImageAddressableKey;  // instead of the default image
  std::string PopupVoiceOverAddressableKey;
  Host::Callback<> CloseButtonAction;
};

}  // namespace Ombrel::Shell
