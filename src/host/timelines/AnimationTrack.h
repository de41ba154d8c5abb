#pragma once
#include "host/animators/AnimationClip.h"
#include "host/timelines/Track.h"

namespace Host {

// The content of a clip that plays an animation: the one that it names, or its own keys.
class Animation final : public ClipContent {
 public:
  static void Describe(Description<Animation>& d);

  Duration NaturalLength() const override;
  Shared<ClipBehaviour> MakeBehaviour(TimelinePlayer& player) override;

  Shared<AnimationClip> Clip;

 private:
  Shared<AnimationClip> Played() const;

  Channels _keys;
  bool _loops = false;
  mutable Shared<AnimationClip> _ofKeys;
};

// Plays animations on its object and what is below it: on the player's own, unless another is bound.
class AnimationTrack final : public TrackOf<SceneObject, Animation> {
 public:
  static void Describe(Description<AnimationTrack>& d) { d.Bases<Track>(); }
  AnimationTrack() { Target = ""; }

  bool IsPose() const override { return true; }
};

}  // namespace Host
