#pragma once

#include "app/popups/IKeldraPopupService.h"
#include "app/popups/IPopup.h"
#include "host/Host.h"

namespace Ombrel::Shell {

// The handle of one popup. Once that is closed, updating it does nothing.
class PopupHandle final : public Host::Object, public virtual IPopupHandle {
 public:
  explicit PopupHandle(Host::Ref<IPopup> popup) : _popupReference(std::move(popup)) {}

  const Host::Ref<IPopup>& Popup() const { return _popupReference; }

  Host::Task<> UpdatePopup(Host::Shared<AbstractPopupConfigData> popupConfigData) override {
    return _popupReference ? _popupReference->UpdateData(std::move(popupConfigData)) : Host::Task<>();
  }

 private:
  Host::Ref<IPopup> _popupReference;
};

}  // namespace Ombrel::Shell
