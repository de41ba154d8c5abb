#pragma once
#include "host/core/Event.h"
#include "host/scene/Component.h"

namespace Ombrel::Core::Analytics::Client::Engine {

// Tells classes that are no components when the app starts, pauses and ends. "Background" is the time without the
// focus.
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
