#pragma once

#include "app/popups/GenericPopupConfigData.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// What the popup service needs of a popup. It is filled once, shown and hidden as others come and go over it,
// and calls its close action when the user closes it.
class IPopup {
 public:
  using CloseCallback = Host::Callback<Host::Ref<IPopup>>;

  virtual ~IPopup() = default;

  virtual Host::Task<> Initialize(Host::Shared<AbstractPopupConfigData> popupConfigData, CloseCallback closeAction) = 0;
  virtual Host::Task<> ShowPopup() = 0;  // ends when it has been read aloud, or is hidden
  virtual void HidePopup() = 0;
  virtual void Destroy() = 0;
  virtual Host::Task<> UpdateData(Host::Shared<AbstractPopupConfigData> popupConfigData) = 0;  // texts and icon
};

}  // namespace Ombrel::Shell
