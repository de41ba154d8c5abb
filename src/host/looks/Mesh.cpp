/*
 * Builds simple shapes and draws meshes. For each part, Draw unrolls the indices into vertices,
 * shades them if the material is lit, and adds them to the list once for each coat. A mesh that is
 * just an upright quad goes in as a quad instead of loose triangles.
 */
#include "host/looks/Mesh.h"

#include <algorithm>
#include <glm/gtc/constants.hpp>
#include <numeric>

#include "host/core/Text.h"
#include "host/looks/Coat.h"

namespace Host {

void Mesh::Describe(Description<Mesh>& d) {
  d.Field("points", &Mesh::Points).Field("uvs", &Mesh::Uvs).Field("parts", &Mesh::Parts);
}

static Vector2 OnCircle(float turns) {
  return {std::cos(turns * glm::two_pi<float>()), std::sin(turns * glm::two_pi<float>())};
}

Shared<Mesh> Mesh::Of(Shape shape) {
  const Vector3 x(1, 0, 0), y(0, 1, 0), z(0, 0, 1);
  auto mesh = Make<Mesh>();
  switch (shape) {
    case Shape::Quad:
      mesh->AddQuad(0, Vector3(0), x, y);
      break;
    case Shape::Disc:
      // Row 0 is the rim and row 1 the centre; the grid's texture points are then replaced by the
      // position, moved from -0.5..0.5 to 0..1.
      mesh->AddGrid(48, 1, [](Vector2 uv) { return Vector3(OnCircle(uv.x) * (1 - uv.y) * 0.5f, 0); });
      for (std::size_t i = 0; i < mesh->Points.size(); ++i) mesh->Uvs[i] = Vector2(mesh->Points[i]) + 0.5f;
      break;
    case Shape::Box:
      mesh->AddQuad(0, -z / 2.f, x, y);
      // A quad faces along up x right, so right is reversed here to face outward; the sides turn
      // their axes for the same reason.
      mesh->AddQuad(1, z / 2.f, -x, y);
      for (float side : {1.f, -1.f}) {
        mesh->AddQuad(2, x * side / 2.f, z * side, y);
        mesh->AddQuad(2, y * side / 2.f, x, z * side);
      }
      break;
    case Shape::Ball:
      mesh->AddGrid(32, 16, [](Vector2 uv) {
        // The quarter turn puts the seam at +z and the texture's middle at -z. The height runs
        // from -90 to 90 degrees, where the cosine is the ring's radius.
        Vector2 around = OnCircle(uv.x + 0.25f), up = OnCircle(uv.y / 2 - 0.25f);
        return Vector3(around.x * up.x, up.y, around.y * up.x) * 0.5f;
      });
  }
  return mesh;
}

void Mesh::AddQuad(std::size_t part, Vector3 center, Vector3 right, Vector3 up) {
  if (part >= Parts.size()) Parts.resize(part + 1);
  // Indices come before the points, while Points.size() is still the first new one.
  for (int corner : DrawList::QuadCorners) Parts[part].push_back(Points.size() + corner);
  for (Vector2 uv : DrawList::QuadPoints) {
    Points.push_back(center + right * (uv.x - 0.5f) + up * (uv.y - 0.5f));
    Uvs.push_back(uv);
  }
}

void Mesh::AddGrid(int columns, int rows, Vector3 (*pointAt)(Vector2 uv)) {
  auto& part = Parts.emplace_back();
  for (int row = 0; row <= rows; ++row)
    for (int column = 0; column <= columns; ++column) {
      // For 32 columns a row has 33 points: on the ball the last lies where the first does but has
      // u 1, so that the texture closes.
      int here = Points.size(), above = here + columns + 1;
      Uvs.push_back(Vector2(column, row) / Vector2(columns, rows));
      Points.push_back(pointAt(Uvs.back()));
      if (row < rows && column < columns) part.insert(part.end(), {here, above, above + 1, here, above + 1, here + 1});
    }
}

std::vector<Vertex> Mesh::VerticesOf(const std::vector<int>& part, Color tint) const {
  std::vector<Vertex> vertices;
  vertices.reserve(part.size());
  for (std::size_t point : part) {
    // A negative index turns into a huge one here and is refused too.
    if (point >= Points.size()) throw FormatException(Format("The mesh {0} has no point {1}", Name(), point));
    vertices.push_back({Points[point], point < Uvs.size() ? Uvs[point] : Vector2(0), tint});
  }
  return vertices;
}

// Besides the ambient light there is one sun, behind the viewer's left shoulder.
static void Shade(std::vector<Vertex>& vertices, const glm::mat3& toWorld, Color ambient) {
  const Vector3 toSun = glm::normalize(Vector3(-0.3f, 0.6f, -1));
  constexpr float sunlight = 0.45f;
  for (std::size_t i = 0; i + 2 < vertices.size(); i += 3) {
    auto triangle = std::span(vertices).subspan(i, 3);
    Vector3 normal = glm::cross(toWorld * (triangle[1].Position - triangle[0].Position),
                                toWorld * (triangle[2].Position - triangle[0].Position));
    // A triangle without area has no normal to normalize and gets ambient light only. With ambient
    // 0.66, a face straight toward -z gets 0.66 + 0.45 * 0.83 = 1.03, capped at 1.
    float sun = normal == Vector3(0) ? 0 : sunlight * std::max(0.f, glm::dot(glm::normalize(normal), toSun));
    Vector3 light = glm::min(Vector3(ambient.R, ambient.G, ambient.B) + sun, 1.f);
    for (auto& vertex : triangle) vertex.Tint = vertex.Tint * Color{light.r, light.g, light.b, 1};
  }
}

std::optional<Rect> Mesh::OnlyQuad() const {
  if (Parts.size() != 1 || Points.size() != 4) return std::nullopt;
  if (!std::ranges::equal(Parts[0], DrawList::QuadCorners) || !std::ranges::equal(Uvs, DrawList::QuadPoints))
    return std::nullopt;
  Rect quad{Points[0], Points[2] - Points[0]};
  // Exact equality also demands z 0 and no turn; otherwise the triangles are drawn.
  for (int i = 0; i < 4; ++i)
    if (Points[i] != Vector3(quad.Min + quad.Size * Uvs[i], 0)) return std::nullopt;
  return quad.Size.x > 0 && quad.Size.y > 0 ? std::optional(quad) : std::nullopt;
}

// The vertices are taken by value, so the next coat starts from unchanged ones.
static void AddCoat(DrawList& list, std::vector<Vertex> vertices, const Coat& coat) {
  for (auto& vertex : vertices) {
    vertex.Uv = coat.UvAt(vertex.Uv);
    vertex.Tint = vertex.Tint * coat.Tint;
  }
  std::vector<int> corners(vertices.size());
  std::iota(corners.begin(), corners.end(), 0);
  list.AddTriangles(vertices, corners, coat.Fill);
}

void Mesh::Draw(DrawList& list, std::span<const Shared<Material>> materials, Color tint) const {
  auto quad = OnlyQuad();
  for (std::size_t part = 0; part < Parts.size(); ++part) {
    auto material = materials.empty() ? nullptr : materials[std::min(part, materials.size() - 1)];
    auto vertices = VerticesOf(Parts[part], tint);
    if (material && material->IsLit) Shade(vertices, list.Placement(), list.Ambient);
    for (auto& coat : Coat::Of(material.Get())) {
      // A flat quad has one normal, so the first vertex's tint holds for all four.
      if (quad)
        list.AddQuad(*quad, vertices[0].Tint * coat.Tint, coat.Fill, coat.UvOver(DrawList::WholeTexture));
      else
        AddCoat(list, vertices, coat);
    }
  }
}

}  // namespace Host
