// Tracks and their clips as content writes them.

#include "host/timelines/AnimationTrack.h"
#include "host/timelines/Track.h"

namespace Host {

// The members of a clip and those of its content stand side by side in one object.
static void ReadClip(Track& track, const Json& json, JsonReader& reader) {
  if (!json.is_object()) reader.FailKind("an object", json);
  auto& clipType = TypeInfo::Of<TrackClip>();
  auto timing = Json::object(), settings = Json::object();
  // What is no field of a clip goes to the content, so a misspelt name is reported as an unknown
  // field of the content's type.
  for (auto& [name, member] : json.items()) (clipType.FindField(name) ? timing : settings)[name] = member;

  auto types = track.ContentTypes();
  // A track that takes any content has no first type to fall back on, so there the type is read
  // from the clip.
  auto& type = json.contains("type") || types.empty() ? reader.ReadType(TypeInfo::Of<ClipContent>(), json) : *types[0];
  auto content = reader.ReadObject(type, settings).As<ClipContent>();
  try {
    auto clip = track.AddClip(content);
    // Comes after AddClip, which has set the start and the natural length, so that written values
    // replace them.
    reader.ReadFields(clip.Get(), clipType, timing);
    if (clip->Speed <= 0) reader.Fail("a clip's speed must be above 0");
    // The natural length is in the content's time: 2 s at speed 2 take 1 s of the timeline. A
    // written length is in the timeline's time already.
    if (!timing.contains("length")) clip->Length /= clip->Speed;
  } catch (const ArgumentException& error) {
    reader.Fail(error.what());
  }
}

static void ReadClips(Track& track, const Json& json, JsonReader& reader) {
  // Keys on the track itself become one clip that starts at 0, ahead of the listed ones.
  if (json.contains("keys")) ReadClip(track, Json::object({{"keys", json["keys"]}}), reader);
  std::vector<Json> clips;
  reader.ReadMember(clips, json, "clips");
  JsonReader::Place inList(reader, "clips");
  for (std::size_t i = 0; i < clips.size(); ++i) {
    JsonReader::Place atClip(reader, i);
    ReadClip(track, clips[i], reader);
  }
}

static const TypeInfo& TrackType(const Json& json, JsonReader& reader) {
  if (json.contains("type") || !json.is_object()) return reader.ReadType(TypeInfo::Of<Track>(), json);
  // Keys or clips decide before "tracks" does, so a group with clips of its own is an animation
  // track unless it names a type.
  if (json.contains("keys") || json.contains("clips")) return TypeInfo::Of<AnimationTrack>();
  return json.contains("tracks") ? TypeInfo::Of<Track>() : TypeInfo::Of<SignalTrack>();
}

void Value<Shared<Track>>::Read(Shared<Track>& track, const Json& json, JsonReader& reader) {
  auto& type = TrackType(json, reader);
  if (!type.Make) reader.Fail(type.Name + " can't be made");
  track = type.Make().As<Track>();
  // The listed names are no fields of the track; they are read apart, here and in TrackType.
  reader.ReadFields(type.Narrow(*track), type, json, {"type", "keys", "clips", "markers", "tracks"});
  ReadClips(*track, json, reader);

  std::vector<Shared<Marker>> markers;
  reader.ReadMember(markers, json, "markers");
  for (auto& marker : markers) track->AddMarker(marker);

  // Reading each child comes back to this function, so groups nest to any depth.
  std::vector<Shared<Track>> children;
  reader.ReadMember(children, json, "tracks");
  for (auto& child : children) track->AddChild(child);
}

}  // namespace Host
