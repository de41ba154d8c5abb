/*
 * Turns waypoints into a chain of straight pieces with the distance of each corner from the start,
 * so that equal parts of the length are equal ways along it. The jump is computed directly,
 * without a route.
 */
#include "host/tweens/Route.h"

#include <algorithm>

namespace Host {

constexpr int PiecesPerCurvedLeg = 10;

// The Catmull-Rom spline between b and c.
static Vector3 OnSpline(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float t) {
  return b + 0.5f * t * (c - a + t * (2.f * a - 5.f * b + 4.f * c - d + t * (3.f * (b - c) + d - a)));
}

Route::Route(const std::vector<Vector3>& waypoints, bool isCurved) : _piecesPerLeg(isCurved ? PiecesPerCurvedLeg : 1) {
  int last = static_cast<int>(waypoints.size()) - 1;
  // The first and last legs lack an outer neighbour for the spline, so the end waypoint stands in
  // for it.
  auto at = [&](int index) { return waypoints[std::clamp(index, 0, last)]; };
  for (int leg = 0; leg < last; ++leg)
    for (int piece = 0; piece < _piecesPerLeg; ++piece)
      _corners.push_back(OnSpline(at(leg - 1), at(leg), at(leg + 1), at(leg + 2), float(piece) / _piecesPerLeg));
  _corners.push_back(waypoints.back());

  _distances.push_back(0);
  for (std::size_t i = 1; i < _corners.size(); ++i)
    _distances.push_back(_distances.back() + glm::distance(_corners[i - 1], _corners[i]));
}

Route::Spot Route::At(float partOfLength) const {
  float distance = std::clamp(partOfLength, 0.f, 1.f) * _distances.back();
  auto next = std::upper_bound(_distances.begin(), _distances.end(), distance) - _distances.begin(), last = next - 1;
  // With ten pieces to a leg, corner 25 lies in the third leg, so 3 waypoints are reached.
  int reached = static_cast<int>(last) / _piecesPerLeg + 1;
  if (next == std::ssize(_corners)) return {_corners[last], _corners[last] - _corners[last ? last - 1 : 0], reached};
  // Never divides by 0: the search passes over corners at equal distance, so `next` is truly
  // farther.
  float part = (distance - _distances[last]) / (_distances[next] - _distances[last]);
  return {Lerp(_corners[last], _corners[next], part), _corners[next] - _corners[last], reached};
}

Vector3 OnJump(Vector3 from, Vector3 to, float height, int hops, float part) {
  if (part == 1) return to;
  // With two hops, part 0.25 is halfway through the first, where 4 * 0.5 * 0.5 gives the full
  // height.
  float inHop = glm::fract(std::clamp(part, 0.f, 1.f) * std::max(hops, 1));
  return Lerp(from, to, part) + Vector3(0, height * 4 * inHop * (1 - inHop), 0);
}

}  // namespace Host
