/*
 * Builds timelines by key, adjusts each to its metadata and keeps the players, so that they can be
 * paused, resumed or skipped from one place. Setup must come first, since keys are looked up in
 * the dictionary that it takes from the map. CreateTimeline files each player under its key, and
 * PauseTimelines drops those whose director is gone.
 */
#include "legacy/game-kit/timelines/TimelineManager.h"

#include "legacy/framework/ioc/Attributes.h"
#include "legacy/game-kit/timelines/TimelineUtils.h"

using namespace Host;

namespace Ombrel::Keldra::Timeline {

static void Adjust(TimelinePlayer& director, const TimelineMetadata& metadata) {
  using namespace TimelineUtils;
  // Unmuting comes first, so that in the end only the tracks of this MuteList are muted.
  UnmuteAllTimelineTracks(director);
  for (auto& name : metadata.MuteList) MuteTimelineTrack(director, name);
  for (auto& each : metadata.SwappableAudioClips)
    SwapAudioClip(director, each.TrackName, each.ClipName, each.AudioClipToSwapTo);
  for (auto& each : metadata.SettableAudioSourceSequences)
    SetAudioSourceSequence(director, each.ClipName, each.AudioClipSequence);
  for (auto& each : metadata.SettableAudioSourceClips)
    SetAudioSourceControlClip(director, each.ClipName, each.AudioClip);
}

void TimelineManager::Describe(Description<TimelineManager>& d) {
  d.Mark(Injects<&TimelineManager::_timelineCreatorFactory, &TimelineManager::_decoder>());
}

void TimelineManager::Setup(Ref<SceneObject> rootTransform, const TimelineMap& map) {
  _rootTransform = std::move(rootTransform);
  _timelineMap = map.GetDictionary();
}

Shared<ITimelineObjectPlayer> TimelineManager::CreateTimeline(const TimelineKeyName& timelineKey,
                                                              const TimelineMetadata& timelineMetadata,
                                                              bool destroyOnComplete) {
  auto& key = timelineKey.Text;
  if (!_timelineMap.contains(key)) {
    Log::Error("No timeline found in map with key: {0}", key);
    return nullptr;
  }
  // The decoder must know the timeline before Create, because the player's constructor already
  // asks it for objects.
  _decoder->SetTimelineKey(key);
  auto player = _timelineCreatorFactory->Create(*_timelineMap.at(key), _rootTransform, *_decoder, timelineMetadata,
                                                destroyOnComplete);
  Adjust(*player->Director(), timelineMetadata);
  _activeTimelines[key].push_back(player);
  return player;
}

IPromise<> TimelineManager::PlayTimeline(const TimelineKeyName& timelineKey, const TimelineMetadata& timelineMetadata,
                                         bool destroyOnComplete) {
  auto player = CreateTimeline(timelineKey, timelineMetadata, destroyOnComplete);
  return player ? player->Play() : Promise<>::Resolved();
}

void TimelineManager::PauseTimelines() {
  _pausedTimelines.clear();
  for (auto& [key, players] : _activeTimelines) {
    // A finished player that was made with destroyOnComplete off still has its director, so it
    // keeps its place and index here.
    std::erase_if(players, [](auto& player) { return !player->Director(); });
    for (auto& player : players)
      if (player->IsPlaying()) _pausedTimelines.push_back(player);
  }
  for (auto& player : _pausedTimelines) player->Pause();
}

void TimelineManager::ResumeTimelines() {
  // The list is emptied before the first Resume, so a second call without a new pause resumes
  // nothing.
  for (auto& player : std::exchange(_pausedTimelines, {})) player->Resume();
}

void TimelineManager::SkipTimelineToEnd(const TimelineKeyName& timelineKey, int timelineIndex) {
  // Works on a copy, as clips run during a skip and may start another timeline of the same key,
  // which would change the list. With three players, index 1 skips the second, -1 all and 3 none.
  Players players = _activeTimelines[timelineKey.Text];
  for (int i = 0; i < std::ssize(players); ++i)
    if (timelineIndex < 0 || i == timelineIndex) players[i]->SkipToEnd();
}

}  // namespace Ombrel::Keldra::Timeline
