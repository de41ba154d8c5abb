#pragma once
#include <string>

#include "host/animators/Animator.h"
#include "host/tasks/Cancel.h"
#include "host/tasks/Task.h"

namespace Ombrel::ReadingZoomcartTheme {

// The lift that sets a car down on one lane. Its animator goes through a state tagged "Traverse" into one tagged
// "End", where it stays until it is reset. Its waits end when it is destroyed.
class Dropper final : public Host::Component {
 public:
  static void Describe(Host::Description<Dropper>& d);

  Host::Ref<Host::SceneObject> DropperTransform() const { return _dropperTransform; }  // what the animation moves

  Host::Task<> DropAtPosition(Host::CancelToken token = {});
  Host::Task<> Reset(Host::CancelToken token = {});  // done at the end of the frame, whatever the animation does
  Host::Task<> WaitUntilTag(std::string tag, Host::CancelToken token = {});
  void OnPause(bool isPaused) { _animator->Speed = isPaused ? 0 : 1; }

 private:
  static constexpr int ResetTriggerHash = Host::HashOf("reset");

  Host::Ref<Host::Animator> _animator;
  Host::Ref<Host::SceneObject> _dropperTransform;
  std::string _triggerName;
};

}  // namespace Ombrel::ReadingZoomcartTheme
