#pragma once
#include "host/core/Callback.h"
#include "host/core/Duration.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::DragAndDrop {

// Lets its object glide evenly, within a fixed time, to a target that may move: a grabbed piece to its finger.
class BeginDragReactiveTweener final : public Host::Component {
 public:
  void Init(Host::Duration tweenDuration, Host::Vector3 targetPosition);
  Host::Vector3 UpdateTargetPosition(Host::Vector3 newTargetPosition);  // gives where the object belongs by now

  // Once it is complete it moves nothing by itself, and gives each target back as it is.
  bool Complete() const { return _complete; }
  void SetComplete(bool complete) { _complete = complete; }
  void SetOnComplete(Host::Callback<> onComplete) { _onComplete = std::move(onComplete); }  // when its time is up

 private:
  void OnUpdate() override;
  Host::Vector3 CurrentPosition();

  Host::Vector3 _startingPosition{0}, _targetPosition{0};
  Host::Duration _tweenDuration{}, _tweenTime{};
  bool _complete = true;
  Host::Callback<> _onComplete;
};

}  // namespace Ombrel::Reading::DragAndDrop
