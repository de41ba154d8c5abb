/*
 * Holds a renderer's material slots and gives a slot its own copy of a shared material when code
 * wants to change it for this renderer alone. OwnMaterial reads the slot, puts a copy there
 * through SetMaterial and remembers it in _ownCopies, so that the next call returns the same one.
 */
#include "host/looks/Renderer.h"

#include <algorithm>

#include "host/scene/SceneObject.h"

namespace Host {

void Renderer::Describe(Description<Renderer>& d) {
  d.Bases<Drawable>().Field("sortingOrder", &Renderer::SortingOrder).Field("materials", &Renderer::_materials);
}

Shared<Material> Renderer::SharedMaterial(std::size_t slot) const {
  return slot < _materials.size() ? _materials[slot] : nullptr;
}

Shared<Material> Renderer::OwnMaterial(std::size_t slot) {
  auto isAmong = [](const Materials& list, const Shared<Material>& material) {
    return std::find(list.begin(), list.end(), material) != list.end();
  };
  auto material = SharedMaterial(slot);
  if (isAmong(_ownCopies, material)) return material;
  material = material ? material->Copy() : Make<Material>();
  SetMaterial(material, slot);
  // Copies that SetMaterial or SetMaterials took out of their last slot are dropped here, so the
  // list doesn't grow with each swap.
  std::erase_if(_ownCopies, [&](auto& copy) { return !isAmong(_materials, copy); });
  _ownCopies.push_back(material);
  return material;
}

Renderer::Materials Renderer::OwnMaterials() {
  for (std::size_t slot = 0; slot < _materials.size(); ++slot) OwnMaterial(slot);
  return _materials;
}

void Renderer::SetMaterial(Shared<Material> material, std::size_t slot) {
  if (slot >= _materials.size()) _materials.resize(slot + 1);
  _materials[slot] = std::move(material);
}

void Renderer::SetMaterials(Materials materials) { _materials = std::move(materials); }

Bounds Renderer::WorldBounds() const { return LocalBounds().Transformed(Owner().LocalToWorld()); }

DrawOrder Renderer::Order() const { return {SortingOrder, WorldBounds().Center}; }

}  // namespace Host
