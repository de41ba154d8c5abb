#pragma once
#include <vector>

#include "host/core/Event.h"
#include "host/scene/Component.h"
#include "legacy/framework/EventArgs.h"

namespace Ombrel::Keldra::Reading::Ui {

// Base of the components that hand an object's pointer events on to views.
class PointerRelay : public Host::Component {
 public:
  Host::Event<Host::Ref<Host::Object>, EventArgs> Destroyed;

  // It then lives as long as this component, so whoever only subscribes to it need not hold it.
  void Keep(Host::Shared<Host::Object> controller) { _controllers.push_back(std::move(controller)); }

 private:
  void OnDestroyed() override {
    Destroyed.Raise(this, {});
    _controllers.clear();
  }

  std::vector<Host::Shared<Host::Object>> _controllers;
};

}  // namespace Ombrel::Keldra::Reading::Ui
