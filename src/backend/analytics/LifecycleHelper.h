#pragma once
#include "host/core/Event.h"
#include "host/scene/Component.h"

namespace Ombrel::Core::Analytics::Client::Engine {

// Relays the app's life to those that are no components. "Background" is the time without the focus.
class LifecycleHelper final : public Host::Component {
 public:
  Host::Event<> OnPause, OnResume, OnBackgroundStart, OnBackgroundEnd, OnAppLaunch, OnAppClose;

 protected:
  void OnStart() override { OnAppLaunch.Raise(); }
  void OnApplicationPause(bool isPaused) override { (isPaused ? OnPause : OnResume).Raise(); }
  void OnApplicationFocus(bool hasFocus) override { (hasFocus ? OnBackgroundEnd : OnBackgroundStart).Raise(); }
  void OnApplicationQuit() override { OnAppClose.Raise(); }
  void OnDestroyed() override;
};

}  // namespace Ombrel::Core::Analytics::Client::Engine
