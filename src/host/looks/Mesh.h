#pragma once
#include <optional>
#include <vector>

#include "host/assets/Asset.h"
#include "host/core/Bounds.h"
#include "host/drawing/DrawList.h"
#include "host/types/Description.h"

namespace Host {

// Triangles in the space of an object. Their front is the side from which the corners run clockwise.
class Mesh final : public Asset {
 public:
  // All are one unit across. The flat ones face -z; a box's face toward -z is its first part, the opposite
  // one its second, the four sides its third.
  enum class Shape { Quad, Disc, Box, Ball };

  static void Describe(Description<Mesh>& d);
  static Shared<Mesh> Of(Shape shape);

  std::vector<Vector3> Points;
  std::vector<Vector2> Uvs;             // for each point, or none
  std::vector<std::vector<int>> Parts;  // for each material, three points a triangle

  Host::Bounds Bounds() const { return Host::Bounds::Around(Points); }
  void AddQuad(std::size_t part, Vector3 center, Vector3 right, Vector3 up);  // with all of the texture
  // Where the list is placed. Parts beyond the last material take that one; without any they are white.
  void Draw(DrawList& list, std::span<const Shared<Material>> materials, Color tint) const;

 private:
  void AddGrid(int columns, int rows, Vector3 (*pointAt)(Vector2 uv));
  std::vector<Vertex> VerticesOf(const std::vector<int>& part, Color tint) const;
  std::optional<Rect> OnlyQuad() const;  // if that is all it is, in the x-y plane
};

}  // namespace Host
