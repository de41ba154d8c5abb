#pragma once
#include "host/physics/Collider.h"

namespace Host {

// A box in its object's own space. One that is given no size fits the picture or mesh that its object
// has when it is created. Negative sizes count as positive.
class BoxCollider final : public Collider {
 public:
  static void Describe(Description<BoxCollider>& d);

  Vector3 Size() const { return Box().Size; }
  Vector3 Center() const { return Box().Center; }
  void SetSize(Vector3 size) { SetBox({Center(), size}); }
  void SetCenter(Vector3 center) { SetBox({center, Size()}); }

 protected:
  void OnCreated() override { SetBox(Box()); }
  Volume Measure() const override;

 private:
  Bounds Box() const;
  void SetBox(Bounds box);

  std::optional<Vector3> _size;
  Vector3 _center{0};
};

}  // namespace Host
