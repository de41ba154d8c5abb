/*
 * Pauses the sequences, timelines and sounds found in the loaded scenes, and keeps one list for
 * each kind, so that resuming touches only what the pause has recorded.
 */
#include "templates/activity/ScenePause.h"

#include "host/scene/Scenes.h"
#include "host/sound/AudioSource.h"
#include "host/timelines/TimelinePlayer.h"
#include "presentation/sequences/TimelineAnimationSequence.h"

namespace Ombrel::Templates {
using namespace Host;
using AnimationSequencing::Components::TimelineAnimationSequence;

void ScenePause::Pause() {
  for (auto& sequence : The<Scenes>().FindAll<TimelineAnimationSequence>()) {
    sequence->Pause();
    _pausedSequences.push_back(sequence);
  }
  for (auto& player : The<Scenes>().FindAll<TimelinePlayer>()) {
    // A player that is not playing stays off the list, so `Resume` won't set it going.
    if (!player->IsPlaying()) continue;
    player->Pause();
    _pausedTimelines.push_back(player);
  }
  for (auto& source : The<Scenes>().FindAll<AudioSource>()) {
    if (!source->IsPlaying()) continue;
    source->Pause();
    _pausedAudios.push_back(source);
  }
}

void ScenePause::Resume() {
  // Each list is emptied before its entries go on, so a second call without a new pause does
  // nothing. An object may be gone by now, hence the check of each reference.
  for (auto& sequence : std::exchange(_pausedSequences, {}))
    if (sequence) sequence->Unpause();
  for (auto& player : std::exchange(_pausedTimelines, {}))
    if (player) player->Resume();
  for (auto& source : std::exchange(_pausedAudios, {}))
    if (source) source->Resume();
}

}  // namespace Ombrel::Templates
