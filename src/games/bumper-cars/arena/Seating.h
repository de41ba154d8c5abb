#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// Makes an object the child of another, on its origin, unturned and at its scale.
inline void SeatOn(Host::SceneObject& object, Host::Ref<Host::SceneObject> parent) {
  object.SetParent(std::move(parent));
  object.SetLocalPosition(Host::Vector3(0));
  object.SetLocalAngles(Host::Vector3(0));
  object.SetLocalScale(Host::Vector3(1));
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
