#pragma once
#include <vector>

#include "host/core/Bounds.h"
#include "host/drawing/Drawable.h"
#include "host/looks/Material.h"

namespace Host {

// Base of what shows its object in the world, to every camera that draws the object's layer.
class Renderer : public Drawable {
 public:
  using Materials = std::vector<Shared<Material>>;
  static void Describe(Description<Renderer>& d);

  int SortingOrder = 0;  // a higher one is drawn on top, whatever the depth

  // A change to a shared material shows on all who use it. Asking for an own one makes the slot's
  // material this renderer's copy, once.
  Shared<Material> SharedMaterial(std::size_t slot = 0) const;  // none if the slot is empty
  const Materials& SharedMaterials() const { return _materials; }
  Shared<Material> OwnMaterial(std::size_t slot = 0);  // a plain white one if the slot was empty
  Materials OwnMaterials();
  void SetMaterial(Shared<Material> material, std::size_t slot = 0);
  void SetMaterials(Materials materials);

  // Right at any time, also while it is hidden.
  virtual Bounds LocalBounds() const = 0;
  virtual Bounds WorldBounds() const;

  DrawOrder Order() const override;

 private:
  Materials _materials, _ownCopies;
};

}  // namespace Host
