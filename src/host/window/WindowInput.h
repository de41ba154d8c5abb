#pragma once
#include <SDL.h>

#include <optional>
#include <vector>

#include "host/core/Geometry.h"

namespace Host {

// Hands what SDL reports of mouse, fingers, keys and the app's place in the system to the host's facilities.
class WindowInput {
 public:
  float PixelsPerPoint = 1;  // the mouse is reported in the system's points

  void Handle(const SDL_Event& event);

 private:
  void HandleMouse(const SDL_Event& event);
  void HandleFinger(const SDL_TouchFingerEvent& event);
  void HandleWindow(const SDL_WindowEvent& event);
  Vector2 OnScreen(int x, int y) const;

  std::vector<std::optional<SDL_FingerID>> _fingers;  // a finger's number is its place here
  bool _isShortCut = false;                           // the key that is down: a letter that comes with it is not typed
};

}  // namespace Host
