#pragma once
#include "host/physics/Collider2D.h"

namespace Host {

// What a closed path in its object's own space surrounds; it may be concave.
class PolygonCollider2D final : public Collider2D {
 public:
  static void Describe(Description<PolygonCollider2D>& d);

  void SetPath(std::vector<Vector2> path) { Change(_path, std::move(path)); }

 protected:
  Outline LocalOutline() const override;

 private:
  std::vector<Vector2> _path;
};

}  // namespace Host
