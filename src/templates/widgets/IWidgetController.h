#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// The component on the root of a widget: a part of a round that an entry of its "Widgets" names and fills.
class IWidgetController {
 public:
  virtual ~IWidgetController() = default;

  virtual Host::Ref<Host::SceneObject> SceneObject() const = 0;
  virtual Host::Task<> Init(Host::Json widgetData) = 0;  // its whole entry
  virtual Host::Task<> Deinit() = 0;
  virtual Host::Task<> TriggerEvent(std::string eventName) = 0;  // plays what it has for that moment, if anything
};

}  // namespace Ombrel::Templates
