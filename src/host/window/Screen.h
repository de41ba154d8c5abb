#pragma once
#include <set>

#include "host/core/Event.h"
#include "host/frame/Facility.h"
#include "host/looks/Texture.h"

namespace Host {

enum class Orientation { Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

// What the app is shown on. The window (or a test) reports its size and how it is held.
class Screen final : public Facility {
 public:
  struct Cursor {
    Shared<Texture> Picture;  // none is the system's own
    Vector2 HotSpot{0};       // in the picture's pixels, from its upper left
    bool operator==(const Cursor&) const = default;
  };

  float Dpi = 0;  // 0 if nobody knows
  Cursor Pointer;
  std::set<Host::Orientation> AllowedOrientations{Orientation::Portrait, Orientation::PortraitUpsideDown,
                                                  Orientation::LandscapeLeft, Orientation::LandscapeRight};

  int Width() const { return _size.x; }
  int Height() const { return _size.y; }
  Vector2 Size() const { return _size; }
  void SetSize(PixelSize size);
  Event<> Resized;

  Host::Orientation Orientation() const { return _orientation; }
  void SetOrientation(Host::Orientation orientation) { _orientation = orientation; }
  // Allows only that one. The screen turns some frames later, or never if it can't.
  void AskFor(Host::Orientation orientation) { AllowedOrientations = {orientation}; }

 private:
  PixelSize _size{1280, 800};
  Host::Orientation _orientation = Orientation::LandscapeLeft;
};

}  // namespace Host
