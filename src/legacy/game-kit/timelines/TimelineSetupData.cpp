/*
 * Ties the tracks and clips of a timeline to the names that a game's decoder answers. RefreshData
 * gathers references from the timeline and merges them into the stored lists, and SmartFill links
 * those to the lookup table by key. FillUnlessListed does both for data whose lists are empty.
 * After a refresh, each list holds a key once and no empty keys.
 */
#include "legacy/game-kit/timelines/TimelineSetupData.h"

#include "legacy/game-kit/timelines/TimelineUtils.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline {
namespace {

using References = TimelineSetupData::References;

// The pointer leads into the list itself, so it must not be used after the list has grown or
// shrunk.
const TimelineSetupReference* WithKey(const References& list, const std::string& key) {
  auto found = std::find_if(list.begin(), list.end(), [&](auto& each) { return each.Key == key; });
  return found == list.end() ? nullptr : &*found;
}

// The first reference of a key wins, and one with an empty key is dropped. If clips ask for "Door"
// first as an Animator and then as a Transform, the Animator stays, and a verbose call warns.
void AddSetupReferenceIfKeyUnique(const TimelineSetupReference& reference, References& list, bool isVerbose) {
  auto listed = WithKey(list, reference.Key);
  if (!listed && !reference.Key.empty()) return list.push_back(reference);
  if (listed && isVerbose && listed->Type() != reference.Type())
    Log::Warning("Type Mismatch for {0} in clips: Cannot have duplicate Keys of different Types. Check timeline clips.",
                 reference.Key);
}

void RemoveStaleSetupReferences(References& stored, const References& fresh) {
  // Runs from the back, so that an erase does not shift entries still to be checked. Of the stored
  // keys A, B, A the last one goes, since the first match for A is at index 0.
  for (auto i = std::ssize(stored) - 1; i >= 0; --i) {
    auto current = WithKey(fresh, stored[i].Key);
    bool isFirstOfItsKey = WithKey(stored, stored[i].Key) == &stored[i];
    if (!current || current->Type() != stored[i].Type() || !isFirstOfItsKey) stored.erase(stored.begin() + i);
  }
}

// Stale entries must go first: one whose type has changed would otherwise block the fresh
// reference of the same key. Kept entries stay in their order and new ones follow, still without a
// link.
void Update(References& stored, const References& fresh) {
  RemoveStaleSetupReferences(stored, fresh);
  for (auto& reference : fresh) AddSetupReferenceIfKeyUnique(reference, stored, false);
}

}  // namespace

void TimelineSetupLookupTable::Describe(Description<TimelineSetupLookupTable>& d) {
  d.Field("_keys", &TimelineSetupLookupTable::Keys);
}

const TimelineLookupReference* TimelineSetupLookupTable::GetByKey(std::string_view keyName) const {
  for (auto& entry : Keys)
    if (entry.Key == keyName) return &entry;
  return nullptr;
}

std::vector<std::string> TimelineSetupLookupTable::GetListOfType(TimelineReferenceType referenceType,
                                                                 bool includeNone) const {
  std::vector<std::string> keys;
  for (auto& entry : Keys)
    if (entry.Type == referenceType) keys.push_back(entry.Key);
  std::sort(keys.begin(), keys.end());
  // Put in after the sort, so that it stays on top. IsLookupKeyEmpty takes this text for a missing
  // link.
  if (includeNone) keys.insert(keys.begin(), "None");
  return keys;
}

void TimelineSetupData::Describe(Description<TimelineSetupData>& d) {
  d.Field("_lookupTable", &TimelineSetupData::LookupTable)
      .Field("_timelineAsset", &TimelineSetupData::TimelineAsset)
      .Required()
      .Field("_trackInfoList", &TimelineSetupData::TrackInfoList)
      .Field("_referenceList", &TimelineSetupData::ReferenceList)
      .Field("_isVerbose", &TimelineSetupData::_isVerbose);
}

void TimelineSetupData::RefreshData(bool isVerbose) {
  References tracks, references;
  for (auto& track : TimelineUtils::OutputTracks(*TimelineAsset)) {
    // A track of an unsupported class gives no reference and is not listed, but its clips are
    // still searched below.
    if (auto reference = TimelineSetupReference::Create(*track, isVerbose))
      AddSetupReferenceIfKeyUnique(*reference, tracks, isVerbose);
    for (auto& clip : track->Clips())
      if (auto content = clip->Content.As<TimelineClipBase>())
        for (auto field : content->GetSetupReferences()) AddSetupReferenceIfKeyUnique(*field, references, isVerbose);
  }
  Update(TrackInfoList, tracks);
  Update(ReferenceList, references);
  _isVerbose = true;
}

void TimelineSetupData::SmartFill(bool appendLookup) {
  if (!LookupTable) return;
  for (auto list : {&TrackInfoList, &ReferenceList})
    for (auto& reference : *list)
      if (!reference.Key.empty() && reference.IsLookupKeyEmpty()) Link(reference, appendLookup);
}

void TimelineSetupData::Link(TimelineSetupReference& reference, bool appendLookup) {
  auto entry = LookupTable->GetByKey(reference.Key);
  if (!entry && appendLookup) {
    LookupTable->Keys.push_back({reference.Key, reference.Type()});
    // Taken only after push_back, which can move all entries. The new entry is seen by every
    // timeline that shares the table.
    entry = &LookupTable->Keys.back();
  }
  if (!entry) return;
  if (entry->Type == reference.Type())
    reference.LookupReference = *entry;
  else if (_isVerbose)
    Log::Warning(
        "Type Mismatch or {0} in LookupData: {0} is type {1} in the LookupTable, but is type {2} in this SetupData.",
        reference.Key, NameOf(entry->Type), NameOf(reference.Type()));
}

// For a track named "Hero" and no table, this makes a table, adds "Hero" with the track's type and
// links the track to it, so the decoder is later asked for "Hero". The lists stay filled, so the
// next call returns at once, unless the timeline had nothing to list.
void TimelineSetupData::FillUnlessListed() {
  if (!TrackInfoList.empty() || !ReferenceList.empty()) return;
  if (!LookupTable) LookupTable = Make<TimelineSetupLookupTable>();
  RefreshData(false);
  SmartFill(true);
}

void TimelineSetupKeyPair::Describe(Description<TimelineSetupKeyPair>& d) {
  d.Field("Key", &TimelineSetupKeyPair::Key).Field("SetupData", &TimelineSetupKeyPair::SetupData).Required();
}

void TimelineMap::Describe(Description<TimelineMap>& d) {
  d.Field("_timelineSetupKeypairs", &TimelineMap::_timelineSetupKeypairs);
}

TimelineMap::Dictionary TimelineMap::GetDictionary() const {
  Dictionary dictionary;
  // emplace keeps the first entry of a key and reports false for the next one, which then throws.
  // The setup data is shared with the map, not copied.
  for (auto& pair : _timelineSetupKeypairs)
    if (!dictionary.emplace(pair.Key, pair.SetupData).second)
      throw ArgumentException(Format("The timeline map {0} has the key {1} twice", Name(), pair.Key));
  return dictionary;
}

}  // namespace Ombrel::Keldra::Timeline
