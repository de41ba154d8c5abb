#pragma once
#include "host/core/Event.h"
#include "host/scene/SceneObject.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel {
namespace Keldra::Reading::BackButton {

enum class MenuType { Game, Hub, Pretest };

// The button in a game's corner, and the menu that asks whether the child wants to stop.
class IBackButtonService {
 public:
  virtual ~IBackButtonService() = default;

  // Builds both below the parent. It empties the events, so subscribe when it has resolved.
  virtual IPromise<> Initialize(MenuType menuType, Host::Ref<Host::SceneObject> parentTransform) = 0;

  Host::Event<> BackButtonSelected, CancelButtonSelected, YesButtonSelected, NoButtonSelected;

  virtual bool IsEnabled() const = 0;
  virtual void SetIsEnabled(bool isEnabled) = 0;

  virtual void Retire() = 0;  // the game is over: neither the button nor the device's back key opens the menu any more
};

}  // namespace Keldra::Reading::BackButton

using Keldra::Reading::BackButton::IBackButtonService;
using Keldra::Reading::BackButton::MenuType;

}  // namespace Ombrel
