#pragma once
#include "host/physics/Collider2D.h"

namespace Host {

// A rectangle around its offset. Negative sizes count as positive.
class BoxCollider2D final : public Collider2D {
 public:
  static void Describe(Description<BoxCollider2D>& d);

  Vector2 Size() const { return _size; }
  void SetSize(Vector2 size) { Change(_size, size); }

 protected:
  Outline LocalOutline() const override;

 private:
  Vector2 _size{1};
};

}  // namespace Host
