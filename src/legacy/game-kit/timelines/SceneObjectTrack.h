#pragma once
#include <string>

#include "host/scene/SceneObject.h"
#include "host/timelines/Track.h"

namespace Ombrel::Keldra::Timeline {

// Switches its track's object on or off, for good.
class SceneObjectControlClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<SceneObjectControlClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

  bool DoSetActive = true, Active = false;

 private:
  bool _doSetLayer = false;  // these two are part of the format only
  Host::LayerMask _layer;
};

// Switches an object of the game.
class SceneObjectTrack final : public Host::TrackOf<Host::SceneObject, SceneObjectControlClip> {
 public:
  static void Describe(Host::Description<SceneObjectTrack>& d) { d.Bases<Track>(); }
};

// Logs its text when it starts: the pattern for a new kind of clip.
class TemplateClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<TemplateClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  std::string _someStringData = "Hello!";
};

// The pattern for a new kind of track.
class TemplateTrack final : public Host::TrackOf<Host::SceneObject, TemplateClip> {
 public:
  static void Describe(Host::Description<TemplateTrack>& d) { d.Bases<Track>(); }
};

// Holds a list of calls, and makes none of them: an `EventTriggerClip` or a signal does that.
class EngineEventClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<EngineEventClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer&) override { return nullptr; }

  Host::Json Event;
};

// The track for those.
class EngineEventTrack final : public Host::TrackOf<Host::SceneObject, EngineEventClip> {
 public:
  static void Describe(Host::Description<EngineEventTrack>& d) { d.Bases<Track>(); }
};

}  // namespace Ombrel::Keldra::Timeline
