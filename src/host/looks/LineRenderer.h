#pragma once
#include <vector>

#include "host/looks/Mesh.h"
#include "host/looks/Renderer.h"

namespace Host {

// Shows a flat band through points, facing -z. Its ends and bends are round if it has corners to spend on them.
class LineRenderer : public Renderer {
 public:
  static void Describe(Description<LineRenderer>& d);

  std::vector<Vector3> Points;
  bool IsInWorld = true;  // else the points are in its object's space
  float StartWidth = 0.1f, EndWidth = 0.1f, WidthFactor = 1;
  int RoundCorners = 8;  // for half a circle
  Host::Color Color = Color::White();

  Shared<Mesh> Bake() const;  // the band as it is now, in the space of its points

  Bounds LocalBounds() const override;
  Bounds WorldBounds() const override;
  void Draw(DrawList& list) override;

 private:
  Matrix PointsToWorld() const;
  Bounds BoundsOfBand() const;
};

}  // namespace Host
