/*
 * Turns a row of points into a flat triangle mesh and draws it. Bake walks along the points and
 * has Band add a cap, then a stretch for each pair of neighbours with a bend before each but the
 * first, and a closing cap. The mesh is built anew at each draw, so changed fields show at once.
 */
#include "host/looks/LineRenderer.h"

#include <algorithm>
#include <glm/gtc/constants.hpp>

#include "host/scene/SceneObject.h"

namespace Host {

namespace {

// Builds the mesh of a band piece by piece. Angles are radians from the x axis.
class Band {
 public:
  explicit Band(int roundCorners) : _roundCorners(roundCorners) { _mesh->Parts.resize(1); }

  Shared<Mesh> Result() const { return _mesh; }

  struct Station {
    Vector3 Center;
    float Radius, Along;
    Vector3 At(float angle) const { return Center + Vector3(std::cos(angle), std::sin(angle), 0) * Radius; }
  };

  // Each side of the centre line gets two triangles of its own, so the texture's middle stays on
  // the line where the width changes.
  void AddStretch(const Station& from, const Station& to, float heading) {
    for (float side : {Quarter, -Quarter}) {
      AddTriangle({Center(from), Rim(from, heading + side, side), Rim(to, heading + side, side)});
      AddTriangle({Center(from), Rim(to, heading + side, side), Center(to)});
    }
  }

  void AddBend(const Station& at, float heading, float nextHeading) {
    // The remainder picks the shorter way round: from 3 to -3 radians it is 0.28, not -6.
    float turn = std::remainder(nextHeading - heading, 4 * Quarter);
    for (float side : {Quarter, -Quarter}) AddFan(at, heading + side, turn, side);
  }

  void AddCap(const Station& at, float outward) {
    if (_roundCorners > 0) AddFan(at, outward - Quarter, 2 * Quarter, 0);
  }

 private:
  static constexpr float Quarter = glm::half_pi<float>();

  static Vertex Center(const Station& at) { return {at.Center, {at.Along, 0.5f}}; }
  // A side of a quarter turn to the left gives v 1, to the right 0, and none, as in caps, 0.5.
  static Vertex Rim(const Station& at, float angle, float side) {
    return {at.At(angle), {at.Along, 0.5f + side / Quarter / 2}};
  }

  void AddFan(const Station& at, float first, float turn, float side) {
    // A half circle takes one more triangle than there are corners. With 8, a right angle takes
    // ceil(0.5 * 9) = 5; with 0, a bend is cut straight by one.
    int steps = std::ceil(std::abs(turn) / (2 * Quarter) * (_roundCorners + 1));
    for (int i = 0; i < steps; ++i)
      AddTriangle({Center(at), Rim(at, first + turn * i / steps, side), Rim(at, first + turn * (i + 1) / steps, side)});
  }

  void AddTriangle(std::array<Vertex, 3> corners) {
    // Swapping two corners turns a counterclockwise triangle round, so that it faces -z.
    if (glm::cross(corners[1].Position - corners[0].Position, corners[2].Position - corners[0].Position).z > 0)
      std::swap(corners[1], corners[2]);
    for (auto& corner : corners) {
      _mesh->Parts[0].push_back(_mesh->Points.size());
      _mesh->Points.push_back(corner.Position);
      _mesh->Uvs.push_back(corner.Uv);
    }
  }

  int _roundCorners;
  Shared<Mesh> _mesh = Make<Mesh>();
};

}  // namespace

void LineRenderer::Describe(Description<LineRenderer>& d) {
  d.Bases<Renderer>()
      .Field("points", &LineRenderer::Points)
      .Field("inWorld", &LineRenderer::IsInWorld)
      .Field("startWidth", &LineRenderer::StartWidth)
      .Field("endWidth", &LineRenderer::EndWidth)
      .Field("widthFactor", &LineRenderer::WidthFactor)
      .Field("roundCorners", &LineRenderer::RoundCorners)
      .Field("color", &LineRenderer::Color);
}

Shared<Mesh> LineRenderer::Bake() const {
  Band band(RoundCorners);
  auto points = Points;
  // Neighbours equal in x and y have no heading between them, so one is dropped, even if z
  // differs.
  points.erase(std::unique(points.begin(), points.end(), [](Vector2 a, Vector2 b) { return a == b; }), points.end());
  if (points.empty()) return band.Result();

  std::size_t last = points.size() - 1;
  auto station = [&](std::size_t i) {
    // Goes by index, not length: of 5 points the second is at 0.25.
    float along = last ? float(i) / last : 0;
    return Band::Station{points[i], Lerp(StartWidth, EndWidth, along) * WidthFactor / 2, along};
  };
  auto heading = [&](std::size_t i) {
    return last ? std::atan2(points[i + 1].y - points[i].y, points[i + 1].x - points[i].x) : 0;
  };
  band.AddCap(station(0), heading(0) + glm::pi<float>());
  for (std::size_t i = 0; i < last; ++i) {
    if (i > 0) band.AddBend(station(i), heading(i - 1), heading(i));
    band.AddStretch(station(i), station(i + 1), heading(i));
  }
  // For a single point last - 1 wraps round, but heading ignores its index then; the two caps make
  // a disc.
  band.AddCap(station(last), heading(last - 1));
  return band.Result();
}

Matrix LineRenderer::PointsToWorld() const { return IsInWorld ? Matrix(1) : Owner().LocalToWorld(); }

Bounds LineRenderer::BoundsOfBand() const {
  auto bounds = Bounds::Around(Points);
  bounds.Size += Vector3(1, 1, 0) * std::max(StartWidth, EndWidth) * WidthFactor;
  return bounds;
}

Bounds LineRenderer::LocalBounds() const {
  auto band = BoundsOfBand();
  return IsInWorld ? Bounds::Between(Owner().ToLocal(band.Min()), Owner().ToLocal(band.Max())) : band;
}

Bounds LineRenderer::WorldBounds() const { return BoundsOfBand().Transformed(PointsToWorld()); }

void LineRenderer::Draw(DrawList& list) {
  // Points in the world must not be moved by the object again.
  if (IsInWorld) list.PlaceUnturned(Matrix(1));
  Bake()->Draw(list, SharedMaterials(), Color);
}

}  // namespace Host
