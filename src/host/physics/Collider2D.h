#pragma once
#include <cstdint>
#include <vector>

#include "host/core/Bounds.h"
#include "host/scene/SceneObject.h"

namespace Host {

// Base of what gives its object a flat shape, across x and y at the object's depth, for pointers and for
// questions about points. Points are in the world, and all answers see moves of the same call.
class Collider2D : public Component {
 public:
  static void Describe(Description<Collider2D>& d);

  const Bounds& Box() const { return Measured().Box; }  // running or not
  bool Contains(Vector2 point) const;
  Vector2 ClosestPoint(Vector2 point) const;  // a point inside is its own answer

  void OnFieldsSet() override { _measured.PoseVersion = 0; }

 protected:
  // A closed path, and all that is within the radius of it.
  struct Outline {
    std::vector<Vector2> Corners;
    float Radius = 0;
  };
  virtual Outline LocalOutline() const = 0;

  template <class T>
  void Change(T& field, T value) {
    field = std::move(value);
    OnFieldsSet();
  }
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct Measures {
    std::uint64_t PoseVersion = 0;
    Bounds Box;
    Outline Shape;
  };
  const Measures& Measured() const;

  mutable Measures _measured;
  Vector2 _offset{0};
  RosterPlace _place;
};

}  // namespace Host
