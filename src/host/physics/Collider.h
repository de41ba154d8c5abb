#pragma once
#include <cstdint>

#include "host/physics/Volume.h"
#include "host/scene/SceneObject.h"

namespace Host {

// Base of what gives its object a shape in space, for rays, pointers, triggers and bodies. It belongs
// to the nearest `Body` at or above its object, if there is one. All answers see moves of the same call.
class Collider : public Component {
 public:
  static void Describe(Description<Collider>& d);

  bool IsTrigger = false;  // bodies pass through, and `ITriggerHandler`s hear of it

  Bounds WorldBounds() const;  // while it is not running: its object's position, without a size
  const Volume& Shape() const { return Measured().Shape; }
  std::optional<Ray::Passage> Passage(const Ray& ray) const;

  void OnFieldsSet() override { ForgetShape(); }

 protected:
  virtual Volume Measure() const = 0;
  void ForgetShape() { _measured.PoseVersion = 0; }
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Triggers;
  struct Measures {
    std::uint64_t PoseVersion = 0;
    float Reach = 0;  // of the ball around it
    Volume Shape;
  };
  const Measures& Measured() const;

  mutable Measures _measured;
  RosterPlace _place;
  int _wakings = 0;                    // with each, its overlaps count as new
  std::optional<Vector3> _lastCenter;  // where the triggers saw it last
};

// What a component derives from to hear of triggers. Both colliders' objects hear, and those of their
// bodies. A collider that is switched off leaves without a word.
struct ITriggerHandler {
  virtual ~ITriggerHandler() = default;
  virtual void OnTriggerEnter(Collider& other) {}
  virtual void OnTriggerStay(Collider& other) {}  // in each later fixed step
  virtual void OnTriggerExit(Collider& other) {}
};

}  // namespace Host
