/*
 * Builds and copies the tree of tracks that a timeline consists of. Adding a marker or a child
 * also sets its link back to this track, through which a muted group silences its children.
 */
#include "host/timelines/Track.h"

#include <algorithm>

namespace Host {

void Track::Describe(Description<Track>& d) {
  d.Field("name", &Track::Name).Field("muted", &Track::IsMuted).Field("target", &Track::Target);
}

Shared<TrackClip> Track::AddClip(Shared<ClipContent> content, Duration start) {
  auto types = ContentTypes();
  if (!types.empty() && std::none_of(types.begin(), types.end(), [&](auto type) { return type->IsInstance(*content); }))
    throw ArgumentException(Format("the track \"{0}\" takes no clip of this type", Name));
  auto clip = Make<TrackClip>();
  clip->Start = start;
  clip->Length = content->NaturalLength();
  clip->Content = std::move(content);
  _clips.push_back(clip);
  return clip;
}

// The argument may be a reference into this very list, so a copy is compared while the erasing
// moves the elements.
void Track::RemoveClip(const Shared<TrackClip>& clip) { std::erase(_clips, Shared(clip)); }

void Track::AddMarker(Shared<Marker> marker) {
  marker->_parent = this;
  _markers.push_back(std::move(marker));
}

void Track::RemoveMarker(const Shared<Marker>& marker) { std::erase(_markers, Shared(marker)); }

void Track::AddChild(Shared<Track> track) {
  track->_group = this;
  _children.push_back(std::move(track));
}

template <class T>
static Shared<T> WithSameFields(const T& original) {
  // Goes by the registered type of the object itself, so a subclass stays what it is.
  auto& type = TypeRegistry::Of(original);
  auto copy = type.Make();
  type.CopyFields(type.Narrow(*copy), dynamic_cast<const void*>(&original), {});
  return copy.template As<T>();
}

Shared<Track> Track::Copy() const {
  auto copy = WithSameFields(*this);
  // The clips are shared, so a change to one shows in both tracks. Markers and children hold a
  // link to their owner and need copies.
  copy->_clips = _clips;
  for (auto& marker : _markers) copy->AddMarker(WithSameFields(*marker));
  for (auto& child : _children) copy->AddChild(child->Copy());
  return copy;
}

Duration Track::End() const {
  Duration end{};
  for (auto& clip : _clips) end = std::max(end, clip->End());
  for (auto& marker : _markers) end = std::max(end, marker->Time);
  for (auto& child : _children) end = std::max(end, child->End());
  return end;
}

}  // namespace Host
