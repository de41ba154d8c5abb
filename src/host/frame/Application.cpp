/*
 * Passes changes of pause, focus and quitting to the events first, then to the running components.
 * The new state is stored before anything is called, so listeners find it in place and a repeated
 * call ends at once.
 */
#include "host/frame/Application.h"

#include "host/scene/ComponentLoop.h"

namespace Host {

void Application::SetPaused(bool isPaused) {
  if (std::exchange(_isPaused, isPaused) == isPaused) return;
  PauseChanged.RaiseGuarded(isPaused);
  The<ComponentLoop>().Running().Walk([=](Component& component) { component.OnApplicationPause(isPaused); });
}

void Application::SetFocus(bool hasFocus) {
  if (std::exchange(_hasFocus, hasFocus) == hasFocus) return;
  FocusChanged.RaiseGuarded(hasFocus);
  The<ComponentLoop>().Running().Walk([=](Component& component) { component.OnApplicationFocus(hasFocus); });
}

void Application::Quit() {
  // Nothing sets this back, so quitting is announced once.
  if (std::exchange(_isQuitting, true)) return;
  Quitting.RaiseGuarded();
  The<ComponentLoop>().Running().Walk([](Component& component) { component.OnApplicationQuit(); });
}

}  // namespace Host
