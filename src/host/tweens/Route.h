#pragma once
#include <vector>

#include "host/core/Geometry.h"

namespace Host {

// A way through waypoints, measured by its length. Waypoints may coincide; one is enough.
class Route {
 public:
  struct Spot {
    Vector3 Position;
    Vector3 Heading;  // of any length; 0 where the route has none
    int WaypointsReached;
  };

  Route(const std::vector<Vector3>& waypoints, bool isCurved);

  Spot At(float partOfLength) const;  // it stays between its ends

 private:
  int _piecesPerLeg;
  std::vector<Vector3> _corners;
  std::vector<float> _distances;  // of each corner from the start
};

// Where a jumper is after this part of a way that it takes in equal hops.
Vector3 OnJump(Vector3 from, Vector3 to, float height, int hops, float part);

}  // namespace Host
