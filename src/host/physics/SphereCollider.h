#pragma once
#include "host/physics/Collider.h"

namespace Host {

// A ball that grows with the largest of its object's scales.
class SphereCollider final : public Collider {
 public:
  static void Describe(Description<SphereCollider>& d);

  void SetRadius(float radius);

 protected:
  Volume Measure() const override;

 private:
  float _radius = 0.5f;
  Vector3 _center{0};
};

}  // namespace Host
