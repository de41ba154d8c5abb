#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// The helping hand's size in this small world.
constexpr Host::Vector3 HelpingHandScale{0.45f};

// The angles of a token or tile that shows its letter, and of one that shows its animal.
constexpr Host::Vector3 LetterSide{0}, AnimalSide{0, 180, 0};

inline void SetLocalPose(Host::SceneObject& object, Host::Vector3 position, Host::Vector3 angles, Host::Vector3 scale) {
  object.SetLocalPosition(position);
  object.SetLocalAngles(angles);
  object.SetLocalScale(scale);
}

inline void Attach(Host::SceneObject& object, Host::Ref<Host::SceneObject> parent,
                   Host::Vector3 position = Host::Vector3(0), Host::Vector3 angles = Host::Vector3(0),
                   Host::Vector3 scale = Host::Vector3(1)) {
  object.SetParent(std::move(parent));
  SetLocalPose(object, position, angles, scale);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
