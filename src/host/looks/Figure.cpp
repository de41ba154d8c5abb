/*
 * Sets the opacity and, for a facing figure, the turn with which the list draws the parts.
 */
#include "host/looks/Figure.h"

#include <glm/gtc/matrix_transform.hpp>

#include "host/drawing/DrawList.h"
#include "host/scene/SceneObject.h"

namespace Host {

void Figure::Describe(Description<Figure>& d) {
  d.Bases<Drawable>()
      .Field("sortingOrder", &Figure::SortingOrder)
      .Field("opacity", &Figure::Opacity)
      .Field("facing", &Figure::IsFacing);
}

DrawOrder Figure::Order() const { return {SortingOrder, Owner().Position()}; }

void Figure::Draw(DrawList& list) {
  list.Manner.Opacity *= std::clamp(Opacity, 0.f, 1.f);
  if (!IsFacing) return;
  Quaternion ownTurn = FromEuler({0, 0, Owner().Angles().z});
  // The conjugate undoes the object's whole rotation, then its z turn and the camera's rotation go
  // on.
  Matrix turn = list.CameraToWorld() * glm::mat4_cast(ownTurn * glm::conjugate(Owner().Rotation()));
  turn[3] = list.Placement()[3];
  // Moving the object's position to zero first makes it the pivot.
  list.Manner.Turn = glm::translate(turn, -Owner().Position());
}

}  // namespace Host
