/*
 * Drives the clip behaviours of one play. Show turns the times into a Pass, which goes through
 * ShowTrack and ShowClip to Call and Leave; IsInside pairs each OnEnter with one OnLeave. A
 * callback may end the run or leave a clip, so these flags are set before a callback and read
 * again after it.
 */
#include "host/timelines/TimelineRun.h"

#include <algorithm>

namespace Host {

// A time short of the point by no more than the slack has reached it, so rounding in added-up
// frames delays nothing by a frame.
static bool HasReached(Duration time, Duration point) { return time >= point - Frames::Slack; }

TimelineRun::TimelineRun(TimelinePlayer& player)
    : _player(player), _tracks(player.Timeline()->AllTracks()), _playedFrom(player.Time()) {
  // A silent track gets an empty list too, as `_clips` and `_tracks` share their index.
  for (auto& track : _tracks) {
    auto& clips = _clips.emplace_back();
    if (track->IsSilent()) continue;
    // Goes through a copy, so that MakeBehaviour may change the track's clips.
    for (auto& clip : std::vector(track->Clips()))
      Guarded([&] {
        if (auto behaviour = clip->Content->MakeBehaviour(player)) clips.push_back({clip, behaviour});
      });
    std::stable_sort(clips.begin(), clips.end(), [](auto& a, auto& b) { return a.Clip->Start < b.Clip->Start; });
  }
}

void TimelineRun::Show(Duration time) {
  // Without a jump `Before` equals `From`, save in the first pass. Shown at 2.5 and then set to 0,
  // they are 2.5 and 0.
  Pass pass{std::exchange(_shownTime, time), std::exchange(_playedFrom, time), time, _player.Length(),
            std::exchange(_hasJumped, false)};
  _isShown = true;
  for (std::size_t i = 0; i < _tracks.size(); ++i) ShowTrack(i, pass);
}

void TimelineRun::ShowFirstPose(Duration time) {
  // The shown and played times stay as they were, so the next Show still covers the play from its
  // start.
  if (std::exchange(_isShown, true)) return;
  for (std::size_t i = 0; i < _tracks.size(); ++i)
    if (_tracks[i]->IsPose()) ShowTrack(i, {_shownTime, time, time, _player.Length(), false});
}

void TimelineRun::JumpTo(Duration time) {
  _playedFrom = time;
  _hasJumped = true;
}

void TimelineRun::SetHeld(bool isHeld) {
  if (std::exchange(_isHeld, isHeld) == isHeld) return;
  for (auto& clips : _clips)
    for (auto& each : clips)
      if (each.IsInside) Guarded([&] { each.Behaviour->OnHold(isHeld); });
}

void TimelineRun::End() {
  // Set first, so that no callback from here on can enter a clip again.
  _hasEnded = true;
  for (auto& clips : _clips)
    for (auto& each : clips) {
      Leave(each);
      Guarded([&] { each.Behaviour->OnPlayEnded(); });
    }
}

void TimelineRun::ShowTrack(std::size_t index, const Pass& pass) {
  auto& track = *_tracks[index];
  auto& clips = _clips[index];
  if (_hasEnded) return;
  if (track.IsSilent()) {
    for (auto& each : clips) Leave(each);
    return;
  }
  auto bound = _player.Binding(track);
  if (bound) Guarded([&] { track.Show(*bound, pass.To, pass.TimelineLength); });

  // After a jump back, the poses that lie ahead again return to their beginnings, the last first.
  if (track.IsPose() && pass.To < pass.Before)
    for (auto each = clips.rbegin(); each != clips.rend(); ++each)
      if (each->Clip->Start > pass.To && each->Clip->Start <= pass.Before) Call(*each, bound, pass);

  // Goes by start, so where poses overlap the later one has the last word.
  for (auto& each : clips) ShowClip(each, bound, pass, track.IsPose());
}

void TimelineRun::ShowClip(RunningClip& running, const Ref<Object>& bound, const Pass& pass, bool isPose) {
  auto end = running.Clip->End();
  bool isOver = HasReached(pass.To, end) && !HasReached(end, pass.TimelineLength);  // the very end counts as inside
  bool isInside = HasReached(pass.To, running.Clip->Start) && !isOver;
  // After a jump, clips that were over before count again: going from 2.5 to 1.5, a pose clip from
  // 2 to 3 returns to its beginning, and one from 0 to 1 must then show its end over that.
  bool isNewlyOver = isOver && (pass.HasJumped || !HasReached(pass.Before, end));
  bool isPassed = isNewlyOver && (running.IsInside || isPose || end >= pass.From - Frames::Slack);
  if (isInside || isPassed) Call(running, bound, pass);
  // This also leaves a clip that Call has entered only to show its end or its beginning.
  if (!isInside) Leave(running);
}

void TimelineRun::Call(RunningClip& running, const Ref<Object>& bound, const Pass& pass) {
  auto& clip = *running.Clip;
  auto sinceStart =
      HasReached(pass.To, clip.End()) ? clip.End() - clip.Start : std::max(pass.To - clip.Start, Duration());
  ClipFrame frame{_player,
                  clip,
                  bound,
                  sinceStart * clip.Speed,
                  std::max(pass.To - pass.From, Duration()),
                  clip.WeightAt(sinceStart),
                  pass.HasJumped};

  if (!_hasEnded && !std::exchange(running.IsInside, true)) {
    Guarded([&] { running.Behaviour->OnEnter(frame); });
    // SetHeld tells only the clips that are inside, so one entered during a hold hears of it here.
    if (_isHeld && running.IsInside) Guarded([&] { running.Behaviour->OnHold(true); });
  }
  if (running.IsInside) Guarded([&] { running.Behaviour->OnFrame(frame); });
}

void TimelineRun::Leave(RunningClip& running) {
  if (std::exchange(running.IsInside, false)) Guarded([&] { running.Behaviour->OnLeave(); });
}

}  // namespace Host
