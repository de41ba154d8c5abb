#pragma once
#include <string>

#include "host/scene/SceneObject.h"
#include "host/timelines/Track.h"

namespace Ombrel::Keldra::Reading::Timeline {

// Base of the helping hand's clips. By itself it does nothing.
class HelpingHandControlClip : public Host::ClipContent {
 public:
  static void Describe(Host::Description<HelpingHandControlClip>& d) { d.Bases<ClipContent>(); }
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer&) override { return nullptr; }
};

// Shows the hand where it is: tapping if the clip has a position, else pointing.
class HelpingHandTapClip final : public HelpingHandControlClip {
 public:
  static void Describe(Host::Description<HelpingHandTapClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

  std::string Position;  // one of the player's references, or a path from its object
};

// Lets a timeline show the helping hand of the scene's first context.
class HelpingHandTrack final : public Host::TrackOf<Host::SceneObject, HelpingHandTapClip, HelpingHandControlClip> {
 public:
  static void Describe(Host::Description<HelpingHandTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::Keldra::Reading::Timeline
