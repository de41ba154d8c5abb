#pragma once
#include "host/cameras/VirtualCamera.h"
#include "host/frame/Frames.h"

namespace Host {

// Carries its object's camera to the leading virtual camera: at once to the first, gently to each later one.
class CameraRig final : public Component {
 public:
  static void Describe(Description<CameraRig>& d);

  Duration BlendTime = 2s;  // a blend keeps the time that it began with

  bool IsBlending() const { return _passed + Frames::Slack < _length; }

 protected:
  void OnLateUpdate() override;

 private:
  void BeginBlend(Ref<VirtualCamera> next, const Camera& camera);

  Ref<VirtualCamera> _followed;
  Vector3 _fromPosition{0};
  Quaternion _fromRotation = NoRotation;
  Lens _fromLens;
  Duration _passed{}, _length{};
};

}  // namespace Host
