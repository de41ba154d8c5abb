/*
 * Adds the object's position to the line's points on a late update, at once for the first and then
 * whenever it is more than Spacing from the last point.
 */
#include "host/looks/TrailRenderer.h"

#include "host/scene/SceneObject.h"

namespace Host {

void TrailRenderer::Describe(Description<TrailRenderer>& d) {
  d.Bases<LineRenderer>().Field("emitting", &TrailRenderer::IsEmitting).Field("spacing", &TrailRenderer::Spacing);
}

void TrailRenderer::OnLateUpdate() {
  Vector3 here = Owner().Position();
  if (IsEmitting && (Points.empty() || glm::distance(Points.back(), here) > Spacing)) Points.push_back(here);
}

}  // namespace Host
