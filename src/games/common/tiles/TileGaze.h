#pragma once
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/util/scene/TransformUtilities.h"

namespace Ombrel::Games::Common {

// Turns a word tile's face towards something and back, by the game's look-at factory that has no category.
class TileGaze final : public Host::Object {
 public:
  using Place = Host::Ref<Host::SceneObject>;

  TileGaze(ILookAtTargetFactory& factory, Host::Injected<ILookAtService> viewers, Place tile, std::string_view facePath)
      : _viewers(std::move(viewers)),
        _controller(factory.Create(tile)),
        _face(TransformUtilities::GetChild(tile, facePath)),
        _initialFacePosition(_face->LocalPosition()) {
    _controller->Init(tile);
    _controller->SetIsEnabled(false);
  }

  Place Face() const { return _face; }

  // None stops it, and leaves the face where it is.
  void LookAt(Place target) {
    _viewers->RemoveViewer(_controller);
    if (target) _controller->View()->EnableLookAnimation(true);
    _controller->SetTargetTransform(target);
    _controller->SetIsEnabled(bool(target));
    if (target) _viewers->AddViewer(_controller);
  }

  void Reset() {
    LookAt(nullptr);
    _face->SetLocalPosition(_initialFacePosition);
  }

 private:
  Host::Injected<ILookAtService> _viewers;
  Host::Shared<ILookAtTargetController> _controller;
  Place _face;
  Host::Vector3 _initialFacePosition;
};

}  // namespace Ombrel::Games::Common
