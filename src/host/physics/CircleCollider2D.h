#pragma once
#include "host/physics/Collider2D.h"

namespace Host {

// A disc around its offset, or a point if its radius is 0.
class CircleCollider2D final : public Collider2D {
 public:
  static void Describe(Description<CircleCollider2D>& d);

 protected:
  Outline LocalOutline() const override;

 private:
  float _radius = 0.5f;
};

}  // namespace Host
