#pragma once
#include <vector>

#include "host/cameras/Camera.h"
#include "host/frame/Facility.h"

namespace Host {

// The cameras that are running.
class Cameras final : public Facility {
 public:
  using List = std::vector<Ref<Camera>>;

  List All() const;          // by their order, then as they were switched on
  Ref<Camera> Main() const;  // the first base camera that draws to the screen, or none
  List OnScreen() const;     // as they are drawn: each base camera, then its stack

 private:
  friend class Camera;
  List _running;
};

}  // namespace Host
