/*
 * Moves the camera's object at once to one of two marker objects of the scene, which are filled in
 * from data through `Describe`.
 */
#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// Cuts between the view of the boombox and that of the sound sheet.
class CameraController final : public Host::Component {
 public:
  enum class Position { Default, Card };

  static void Describe(Host::Description<CameraController>& d) {
    d.Field("_cameraTransform", &CameraController::_cameraTransform)
        .Field("_defaultPosition", &CameraController::_defaultPosition)
        .Field("_cardPosition", &CameraController::_cardPosition);
  }

  void SetPosition(Position position) {
    // Both markers have to be set, as they are dereferenced unchecked; a value other than the two
    // leaves the camera where it is.
    if (position == Position::Default) MoveTo(*_defaultPosition);
    if (position == Position::Card) MoveTo(*_cardPosition);
  }

 private:
  // Takes place and rotation in world space, so the markers may have other parents than the
  // camera.
  void MoveTo(const Host::SceneObject& marker) {
    _cameraTransform->SetPosition(marker.Position());
    _cameraTransform->SetRotation(marker.Rotation());
  }

  Host::Ref<Host::SceneObject> _cameraTransform, _defaultPosition, _cardPosition;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
