#pragma once
#include "host/looks/Mesh.h"
#include "host/looks/Renderer.h"

namespace Host {

// Shows a mesh, each part with the material in its slot.
class MeshRenderer final : public Renderer {
 public:
  static void Describe(Description<MeshRenderer>& d);

  Shared<Host::Mesh> Mesh() const;  // the one that was set, else that of its "shape"
  void SetMesh(Shared<Host::Mesh> mesh) { _mesh = std::move(mesh); }

  Bounds LocalBounds() const override { return Mesh()->Bounds(); }
  void Draw(DrawList& list) override;

 private:
  Host::Mesh::Shape _shape = Host::Mesh::Shape::Quad;
  Shared<Host::Mesh> _mesh;
};

}  // namespace Host
