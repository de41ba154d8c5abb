#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/timelines/Marker.h"
#include "host/timelines/TrackClip.h"

namespace Host {

// One row of a timeline: clips and markers that act on the object which a player binds to it. This
// class takes clips of every kind and serves as a group of tracks; a subclass says what it is for.
class Track : public Object {
 public:
  static void Describe(Description<Track>& d);

  // A scene object that is bound to it stands for its component of this class.
  virtual const TypeInfo* BoundType() const { return nullptr; }
  // The contents that it takes, any if there are none. A written clip without a "type" has the first.
  virtual std::vector<const TypeInfo*> ContentTypes() const { return {}; }
  // It only shows how things stand at a time: a jump leaves them as playing there would have.
  virtual bool IsPose() const { return false; }
  // What it does beside its clips, whenever a player shows it.
  virtual void Show(Object& bound, Duration time, Duration timelineLength) const {}

  const std::vector<Shared<TrackClip>>& Clips() const { return _clips; }
  Shared<TrackClip> AddClip(Shared<ClipContent> content, Duration start = {});  // of the content's natural length
  void RemoveClip(const Shared<TrackClip>& clip);

  const std::vector<Shared<Marker>>& Markers() const { return _markers; }  // in the order of adding
  template <class T = SignalMarker>
  Shared<T> AddMarker(Duration time) {
    auto marker = Make<T>();
    marker->Time = time;
    AddMarker(marker);
    return marker;
  }
  void AddMarker(Shared<Marker> marker);
  void RemoveMarker(const Shared<Marker>& marker);

  const std::vector<Shared<Track>>& Children() const { return _children; }
  void AddChild(Shared<Track> track);

  Shared<Track> Copy() const;  // with markers and children of its own; it shares the clips

  bool IsSilent() const { return IsMuted || (_group && _group->IsSilent()); }
  Duration End() const;  // of its last clip or marker, its children's included

  std::string Name;
  bool IsMuted = false;
  std::optional<std::string> Target;  // a path from the player's object, bound where the player binds nothing else

 private:
  std::vector<Shared<TrackClip>> _clips;
  std::vector<Shared<Marker>> _markers;
  std::vector<Shared<Track>> _children;
  Ref<Track> _group;
};

// A track for signal markers.
class SignalTrack final : public Track {
 public:
  static void Describe(Description<SignalTrack>& d) { d.Bases<Track>(); }
};

// A track that is bound to a `Bound` and takes clips with these contents.
template <class Bound, class... Contents>
class TrackOf : public Track {
 public:
  const TypeInfo* BoundType() const override { return &TypeInfo::Of<Bound>(); }
  std::vector<const TypeInfo*> ContentTypes() const override { return {&TypeInfo::Of<Contents>()...}; }
};

// As docs/motion.md tells.
template <>
struct Value<Shared<Track>> {
  static void Read(Shared<Track>& track, const Json& json, JsonReader& reader);
};

}  // namespace Host
