#pragma once
#include <optional>
#include <string>

#include "host/animators/Animator.h"
#include "host/core/Log.h"
#include "host/sound/AudioSource.h"
#include "host/timelines/Track.h"

namespace Ombrel {
namespace Keldra::Timeline {

enum class TimelineReferenceType { Animator, AudioSource, SceneObject, Transform };

// A name under which a game knows one of its objects.
struct TimelineLookupReference {
  static void Describe(Host::Description<TimelineLookupReference>& d);

  std::string Key;
  TimelineReferenceType Type = TimelineReferenceType::Animator;
};

// How a game tells its timelines which of its objects is meant.
class ITimelineSetupDecoder {
 public:
  virtual ~ITimelineSetupDecoder() = default;

  // An animator, an audio source or a scene object, as the type says; or none.
  virtual Host::Ref<Host::Object> GetObject(const TimelineLookupReference& lookupReference) = 0;
  virtual void SetTimelineKey(const std::string& timelineKey) = 0;  // of the timeline that is built next
};

// An object that a track or a clip needs, by the name that it has in the timeline.
class TimelineSetupReference {
 public:
  static void Describe(Host::Description<TimelineSetupReference>& d);
  static std::optional<TimelineSetupReference> Create(const Host::Track& track, bool isVerbose = true);
  TimelineSetupReference() = default;

  std::string Key;
  TimelineLookupReference LookupReference;
  Host::Ref<Host::Object> Object;  // set for each play

  TimelineReferenceType Type() const { return _lockedType.value_or(_type); }
  void SetType(TimelineReferenceType type);
  bool IsTypeLocked() const { return _lockedType.has_value(); }
  bool IsLookupKeyEmpty() const { return LookupReference.Key.empty() || LookupReference.Key == "None"; }

  // None, with a warning, if the object is missing or no T.
  template <class T>
  Host::Ref<T> GetObject(bool isNullAllowed = false) const {
    return Checked(Host::TypeInfo::Of<T>(), isNullAllowed).template As<T>();
  }

 protected:
  explicit TimelineSetupReference(TimelineReferenceType lockedType) : _lockedType(lockedType) {}

 private:
  Host::Ref<Host::Object> Checked(const Host::TypeInfo& type, bool isNullAllowed) const;

  TimelineReferenceType _type = TimelineReferenceType::Animator;
  std::optional<TimelineReferenceType> _lockedType;
};

// The fields of clips, which can only be of one type.
struct TimelineSetupReference_Animator : TimelineSetupReference {
  static void Describe(Host::Description<TimelineSetupReference_Animator>& d) { d.Bases<TimelineSetupReference>(); }
  TimelineSetupReference_Animator() : TimelineSetupReference(TimelineReferenceType::Animator) {}
  auto Animator(bool isNullAllowed = false) const { return GetObject<Host::Animator>(isNullAllowed); }
};

struct TimelineSetupReference_AudioSource : TimelineSetupReference {
  static void Describe(Host::Description<TimelineSetupReference_AudioSource>& d) { d.Bases<TimelineSetupReference>(); }
  TimelineSetupReference_AudioSource() : TimelineSetupReference(TimelineReferenceType::AudioSource) {}
  auto AudioSource(bool isNullAllowed = false) const { return GetObject<Host::AudioSource>(isNullAllowed); }
};

struct TimelineSetupReference_SceneObject : TimelineSetupReference {
  static void Describe(Host::Description<TimelineSetupReference_SceneObject>& d) { d.Bases<TimelineSetupReference>(); }
  TimelineSetupReference_SceneObject() : TimelineSetupReference(TimelineReferenceType::SceneObject) {}
  auto SceneObject(bool isNullAllowed = false) const { return GetObject<Host::SceneObject>(isNullAllowed); }
};

struct TimelineSetupReference_Transform : TimelineSetupReference {
  static void Describe(Host::Description<TimelineSetupReference_Transform>& d) { d.Bases<TimelineSetupReference>(); }
  TimelineSetupReference_Transform() : TimelineSetupReference(TimelineReferenceType::Transform) {}
  auto Transform(bool isNullAllowed = false) const { return GetObject<Host::SceneObject>(isNullAllowed); }
};

// Base of the clips that need objects other than their track's.
class TimelineClipBase : public Host::ClipContent {
 public:
  static void Describe(Host::Description<TimelineClipBase>& d) { d.Bases<ClipContent>(); }

  virtual std::vector<TimelineSetupReference*> GetSetupReferences() = 0;
  // Each of its references gets its object through the listed one of the same key.
  void Setup(ITimelineSetupDecoder& decoder, const std::vector<TimelineSetupReference>& references);
};

namespace TrackAssetExtensions {
// By the track's exact class. The host's own tracks have none.
std::optional<TimelineReferenceType> GetTimelineReferenceType(const Host::Track& track, bool isVerbose = true);
}  // namespace TrackAssetExtensions

}  // namespace Keldra::Timeline

using Keldra::Timeline::ITimelineSetupDecoder;
using Keldra::Timeline::TimelineLookupReference;
using Keldra::Timeline::TimelineReferenceType;

}  // namespace Ombrel
