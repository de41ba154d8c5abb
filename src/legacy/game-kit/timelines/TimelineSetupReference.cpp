/*
 * Works out which object a track or clip needs and fetches those of the clips. Create makes a
 * reference from a track of a supported class. Setup matches a clip's own references with the
 * listed ones by key and type, and stores the decoder's answer in them. The clip then reads it
 * through GetObject, where Checked tests its class.
 */
#include "legacy/game-kit/timelines/TimelineSetupReference.h"

#include "legacy/game-kit/timelines/SceneObjectTrack.h"
#include "legacy/game-kit/timelines/TransformTrack.h"
#include "presentation/timeline/AnimatorTrack.h"
#include "presentation/timeline/AudioSourceTrack.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline {

// typeid compares exact classes, so a class derived from a supported track is not recognised. A
// new kind of track needs a line here before RefreshData can list it.
std::optional<TimelineReferenceType> TrackAssetExtensions::GetTimelineReferenceType(const Track& track,
                                                                                    bool isVerbose) {
  if (typeid(track) == typeid(TimelineTracks::AudioSourceTrack)) return TimelineReferenceType::AudioSource;
  if (typeid(track) == typeid(TransformTrack)) return TimelineReferenceType::Transform;
  if (typeid(track) == typeid(SceneObjectTrack)) return TimelineReferenceType::SceneObject;
  if (typeid(track) == typeid(TimelineTracks::AnimatorTrack)) return TimelineReferenceType::Animator;
  if (isVerbose)
    Log::Warning(
        "Unsupported Track Type: Track type {0} is not currently supported. Add support in TimelineReferenceType",
        TypeRegistry::Of(track).ShortName());
  return std::nullopt;
}

void TimelineLookupReference::Describe(Description<TimelineLookupReference>& d) {
  d.Field("_key", &TimelineLookupReference::Key).Field("_type", &TimelineLookupReference::Type);
}

void TimelineSetupReference::Describe(Description<TimelineSetupReference>& d) {
  d.Field("_key", &TimelineSetupReference::Key)
      .Field("_type", &TimelineSetupReference::_type)
      .Field("_lookupReference", &TimelineSetupReference::LookupReference);
}

std::optional<TimelineSetupReference> TimelineSetupReference::Create(const Track& track, bool isVerbose) {
  auto type = TrackAssetExtensions::GetTimelineReferenceType(track, isVerbose);
  if (!type) return std::nullopt;
  TimelineSetupReference reference;
  reference.Key = track.Name;
  reference.SetType(*type);
  return reference;
}

void TimelineSetupReference::SetType(TimelineReferenceType type) {
  // The typed fields of clips lock their type in the constructor. References from Create are not
  // locked, so SetType works for them.
  if (IsTypeLocked()) return Log::Warning("Type is locked and cannot be set.");
  _type = type;
}

// isNullAllowed silences only the warning for a missing object. An object of the wrong class warns
// in either case, and the caller gets null.
Ref<Object> TimelineSetupReference::Checked(const TypeInfo& type, bool isNullAllowed) const {
  if (Object && type.IsInstance(*Object)) return Object;
  if (Object)
    Log::Warning("Reference Object {0} could not be TypeCasted to {1}", Key, type.Name);
  else if (!isNullAllowed)
    Log::Warning("Reference Object {0} could not be assigned and is null.", Key);
  return nullptr;
}

void TimelineClipBase::Setup(ITimelineSetupDecoder& decoder, const std::vector<TimelineSetupReference>& references) {
  for (auto field : GetSetupReferences()) {
    // The search goes on after a match, so among entries of the same key and type the last would
    // win; a refreshed list has just one. A field without a match is left as it was.
    for (auto& listed : references) {
      if (listed.Key != field->Key) continue;
      if (listed.Type() != field->Type()) {
        Log::Warning("Type Mismatch for {0} in clips: Missing reference for type {1}", listed.Key,
                     NameOf(field->Type()));
        continue;
      }
      field->LookupReference = listed.LookupReference;
      field->Object = decoder.GetObject(listed.LookupReference);
    }
  }
}

}  // namespace Ombrel::Keldra::Timeline
