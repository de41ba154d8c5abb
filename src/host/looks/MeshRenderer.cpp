/*
 * Draws the mesh that was set or one shared by shape, which is made at its first use and kept, so
 * changing it shows in the other renderers that use it.
 */
#include "host/looks/MeshRenderer.h"

#include <map>

#include "host/frame/Facility.h"

namespace Host {

namespace {

// One mesh for all renderers of a shape.
struct ShapeMeshes final : Facility {
  std::map<Mesh::Shape, Shared<Mesh>> Made;
};

}  // namespace

void MeshRenderer::Describe(Description<MeshRenderer>& d) {
  d.Bases<Renderer>().Field("shape", &MeshRenderer::_shape).Field("mesh", &MeshRenderer::_mesh);
}

Shared<Mesh> MeshRenderer::Mesh() const {
  if (_mesh) return _mesh;
  // A new shape adds an empty entry, which the reference then fills.
  auto& mesh = The<ShapeMeshes>().Made[_shape];
  if (!mesh) mesh = Host::Mesh::Of(_shape);
  return mesh;
}

void MeshRenderer::Draw(DrawList& list) { Mesh()->Draw(list, SharedMaterials(), Color::White()); }

}  // namespace Host
