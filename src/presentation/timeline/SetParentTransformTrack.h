#pragma once
#include <string>

#include "host/scene/SceneObject.h"
#include "host/timelines/Track.h"

namespace Ombrel::TimelineTracks {

// Keeps the track's object at the origin of another parent, or of the scene if that is not found.
class SetParentTransformClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<SetParentTransformClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

  std::string ParentTransform;  // one of the player's references, or a path from its object
};

// Hands an object from parent to parent. It stays with the last.
class SetParentTransformTrack final : public Host::TrackOf<Host::SceneObject, SetParentTransformClip> {
 public:
  static void Describe(Host::Description<SetParentTransformTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::TimelineTracks
