#pragma once
#include "host/scene/SceneObject.h"
#include "host/timelines/Track.h"

namespace Host {

// A stretch in which an activation track's object is switched on. Without a length it lasts to the end.
class Activation final : public ClipContent {
 public:
  static void Describe(Description<Activation>& d) { d.Bases<ClipContent>(); }

  Duration NaturalLength() const override { return {}; }
  Shared<ClipBehaviour> MakeBehaviour(TimelinePlayer&) override { return nullptr; }
};

// Keeps its object switched on during its clips, and off between them.
class ActivationTrack final : public TrackOf<SceneObject, Activation> {
 public:
  static void Describe(Description<ActivationTrack>& d) { d.Bases<Track>(); }

  bool IsPose() const override { return true; }
  void Show(Object& bound, Duration time, Duration timelineLength) const override;
};

}  // namespace Host
