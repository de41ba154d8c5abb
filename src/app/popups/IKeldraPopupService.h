#pragma once
#include "app/popups/GenericPopupConfigData.h"
#include "host/tasks/Task.h"

namespace Ombrel::Shell {

// Stands for a popup that has been shown.
class IPopupHandle {
 public:
  virtual ~IPopupHandle() = default;
  virtual Host::Task<> UpdatePopup(Host::Shared<AbstractPopupConfigData> popupConfigData) = 0;
};

// Shows modal popups, the newest on top. The running activity is paused while any is open.
class IKeldraPopupService {
 public:
  virtual ~IKeldraPopupService() = default;
  virtual Host::Task<> Initialize() = 0;
  virtual Host::Task<Host::Shared<IPopupHandle>> ShowGenericPopup(Host::Shared<GenericPopupConfigData> configData) = 0;
  virtual bool IsAnyPopupOpen() const = 0;
  virtual bool IsPopupOpen(const Host::Shared<IPopupHandle>& popupHandleToCheck) const = 0;
  virtual void CloseAllPopups() = 0;  // also those that are about to open: whoever shows them is cancelled
};

}  // namespace Ombrel::Shell
