#pragma once
#include <vector>

#include "host/physics/Collider.h"

namespace Host {

// Makes its object, with the colliders at and below it, fall, land and come to rest. A kinematic one is
// moved by code alone; it is in the others' way and sets off triggers all the same.
class Body final : public Component {
 public:
  struct Axes {
    static void Describe(Description<Axes>& d);
    bool X = false, Y = false, Z = false;
  };
  static void Describe(Description<Body>& d);

  bool UsesGravity = true;
  float Mass = 1;
  Axes Frozen;  // along these it does not move; it still tumbles

  bool IsKinematic() const { return _isKinematic; }
  void SetKinematic(bool isKinematic);  // switching it off wakes the body at once

  bool IsAsleep() const { return _isAsleep || _isKinematic || !IsRunning(); }
  void Wake() { _isAsleep = false; }

  std::vector<Collider*> Colliders() const;  // those that are running

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  friend class Simulation;
  void BeginAnew();

  bool _isKinematic = false, _isAsleep = false;
  Vector3 _velocity{0}, _spin{0};
  RosterPlace _place;
};

}  // namespace Host
