#pragma once
#include "host/frame/Frames.h"
#include "host/scene/Component.h"

namespace Host {

// A component that the frame moves on while it is running: an animator, a clip player, a timeline player.
class Playback : public Component {
 protected:
  explicit Playback(Phase phase) : _phase(phase) {}  // Animators or Timelines

  void OnEnabled() override;
  void OnDisabled() override;

  virtual void Advance(Duration passed) = 0;
  // Before each picture. What began too late for this frame's pass must not be drawn without its first pose.
  virtual void ShowFirstPose() = 0;

 private:
  class Loop;
  Phase _phase;
  RosterPlace _place;
};

}  // namespace Host
