#pragma once
#include <string>

#include "host/animators/Playback.h"
#include "host/animators/Puppet.h"
#include "host/core/OrderedMap.h"

namespace Host {

// Plays one of its clips at a time on its object, for what needs no states:
// "clips": {"Bob": {"loop": true, "keys": ...}}, "autoPlay": "Bob".
class ClipPlayer final : public Playback {
 public:
  static void Describe(Description<ClipPlayer>& d);
  ClipPlayer() : Playback(Phase::Animators) {}

  Shared<AnimationClip> Clip(const std::string& name) const;  // none if it has no such clip
  void Play(std::string name);                                // from its start; an unknown one only warns
  void Stop() { _playhead = {}; }                             // the pose stays
  bool IsPlaying() const { return bool(_playhead.Clip); }

 private:
  void OnEnabled() override;
  void Advance(Duration passed) override;
  void ShowFirstPose() override;
  void Pose();

  OrderedMap<std::string, Shared<AnimationClip>> _clips;
  std::string _autoPlay;  // whenever it is switched on
  Playhead _playhead;
  Shared<Puppet> _puppet;
  bool _isPosed = false;
};

}  // namespace Host
