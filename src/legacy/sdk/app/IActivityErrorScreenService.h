#pragma once
#include "host/core/Callback.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel {
namespace Keldra::Reading::ActivityErrorScreen {

// The popup of a game that can't be started. It is made when it is first needed, and survives scene loads.
class IActivityErrorScreenService {
 public:
  virtual ~IActivityErrorScreenService() = default;

  virtual IPromise<> Initialize() = 0;  // forgets the back action
  virtual IPromise<> ShowPopup(bool toShow) = 0;
  virtual IPromise<> Destroy() = 0;  // harmless without a popup, and after the container has gone
  virtual bool IsActive() const = 0;

  Host::Callback<> BackButtonSelected;  // runs when a press on the button has hidden the popup
};

}  // namespace Keldra::Reading::ActivityErrorScreen

using Keldra::Reading::ActivityErrorScreen::IActivityErrorScreenService;

}  // namespace Ombrel
