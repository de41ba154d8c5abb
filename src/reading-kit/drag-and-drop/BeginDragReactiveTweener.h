#pragma once
#include "host/core/Duration.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::DragAndDrop {

// Lets its object glide evenly, within a fixed time, to a target that may move: a grabbed piece to its finger.
class BeginDragReactiveTweener final : public Host::Component {
 public:
  void Init(Host::Duration tweenDuration, Host::Vector3 targetPosition);
  Host::Vector3 UpdateTargetPosition(Host::Vector3 newTargetPosition);  // gives where the object belongs by now
  bool Complete() const { return _tweenTime >= _tweenDuration; }

 private:
  void OnUpdate() override;
  Host::Vector3 CurrentPosition() const;

  Host::Vector3 _startingPosition{0}, _targetPosition{0};
  Host::Duration _tweenDuration{}, _tweenTime{};
};

}  // namespace Ombrel::Reading::DragAndDrop
