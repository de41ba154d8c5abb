#pragma once
#include "host/Host.h"

namespace Host {
class AudioSource;
class TimelinePlayer;
}  // namespace Host
namespace Ombrel::AnimationSequencing::Components {
class TimelineAnimationSequence;
}

namespace Ombrel::Templates {

// Holds whatever plays in the loaded scenes, and lets exactly that go on. What was paused before stays so.
class ScenePause {
 public:
  void Pause();
  void Resume();

 private:
  std::vector<Host::Ref<AnimationSequencing::Components::TimelineAnimationSequence>> _pausedSequences;
  std::vector<Host::Ref<Host::TimelinePlayer>> _pausedTimelines;
  std::vector<Host::Ref<Host::AudioSource>> _pausedAudios;
};

}  // namespace Ombrel::Templates
