#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/timelines/Timeline.h"
#include "legacy/game-kit/timelines/TimelineSetupReference.h"

namespace Ombrel {
namespace Keldra::Timeline {

// The names that a game's decoder answers. Many timelines can share one table.
struct TimelineSetupLookupTable final : Host::Asset {
  static void Describe(Host::Description<TimelineSetupLookupTable>& d);

  const TimelineLookupReference* GetByKey(std::string_view keyName) const;  // the first, or none
  std::vector<std::string> GetListOfType(TimelineReferenceType referenceType, bool includeNone = true) const;

  std::vector<TimelineLookupReference> Keys;
};

// A timeline, and which of the game's objects its tracks and clips stand for.
class TimelineSetupData final : public Host::Asset {
 public:
  using References = std::vector<TimelineSetupReference>;
  static void Describe(Host::Description<TimelineSetupData>& d);

  Host::Shared<TimelineSetupLookupTable> LookupTable;
  Host::Shared<Host::Timeline> TimelineAsset;
  References TrackInfoList;  // a key is a track's name
  References ReferenceList;  // of the clips

  // Brings both lists in line with the timeline. What stays keeps its link.
  void RefreshData(bool isVerbose = true);
  // Links what has no link yet to the table's entry of its key, which it can add.
  void SmartFill(bool appendLookup = false);
  // Content may leave both lists out: then every track and reference stands for the object of its own name.
  void FillUnlessListed();

 private:
  void Link(TimelineSetupReference& reference, bool appendLookup);

  bool _isVerbose = true;
};

struct TimelineSetupKeyPair {
  static void Describe(Host::Description<TimelineSetupKeyPair>& d);

  std::string Key;
  Host::Shared<TimelineSetupData> SetupData;
};

// All timelines of a game, by their keys.
class TimelineMap final : public Host::Asset {
 public:
  using Dictionary = std::map<std::string, Host::Shared<TimelineSetupData>>;
  static void Describe(Host::Description<TimelineMap>& d);

  Dictionary GetDictionary() const;  // a key that is listed twice is an error

 private:
  std::vector<TimelineSetupKeyPair> _timelineSetupKeypairs;
};

}  // namespace Keldra::Timeline

using Keldra::Timeline::TimelineMap;

}  // namespace Ombrel
