#pragma once
#include <map>
#include <memory>
#include <vector>

#include "host/core/Duration.h"
#include "host/physics/Body.h"

namespace Host {

// Lets bodies fall, land and sleep, in a world of Bullet's that mirrors the scene. The scene is the truth:
// whatever is not as the last step left it is mirrored anew, and wakes what it touches. It serves `Physics`.
class Simulation {
 public:
  Simulation();
  ~Simulation();

  void Step(const std::vector<Body*>& falling, Duration time);

 private:
  struct World;
  struct Form;
  class Solid;

  void Mirror(const std::vector<Body*>& falling);
  void Keep(int id, Form form, std::map<int, std::unique_ptr<Solid>>& kept, std::vector<Bounds>& changes);
  void Advance(const std::vector<Body*>& falling, float seconds);

  std::unique_ptr<World> _world;
  std::map<int, std::unique_ptr<Solid>> _solids;  // by the id of a falling body, or of a collider without one
};

}  // namespace Host
