/*
 * Describes clips and moves a `Playhead` through one. `Move` shifts the time, and `SendEvents`
 * then sends the events between `_sentUpTo`, where the last sending stopped, and the present time.
 * Going forwards, a loop's time isn't folded back, so its events recur at their own time plus
 * whole rounds.
 */
#include "host/animators/AnimationClip.h"

#include <algorithm>
#include <cmath>

#include "host/frame/Frames.h"

namespace Host {

void ClipEvent::Describe(Description<ClipEvent>& d) {
  d.Field("time", &ClipEvent::Time)
      .Field("method", &ClipEvent::Method)
      .Required()
      .Field("argument", &ClipEvent::Argument);
}

void AnimationClip::Describe(Description<AnimationClip>& d) {
  d.Field("length", &AnimationClip::_length)
      .Field("loop", &AnimationClip::_loops)
      .Field("keys", &AnimationClip::_keys)
      .Field("events", &AnimationClip::Events);
}

AnimationClip::AnimationClip(Channels keys, bool loops, std::optional<Duration> length)
    : _keys(std::move(keys)), _loops(loops), _length(length) {}

Duration AnimationClip::Length() const {
  // Worked out on the first call and then kept: events added later don't lengthen the clip.
  if (!_length) {
    _length = Duration();
    for (auto& channel : Keys()) _length = std::max(*_length, Duration(channel.LastTime()));
    for (auto& event : Events) _length = std::max(*_length, event.Time);
  }
  return *_length;
}

static bool GoesRound(const AnimationClip& clip) { return clip.Loops() && clip.Length() > 0s; }

Playhead::Playhead(Shared<AnimationClip> clip, Duration time) : Clip(std::move(clip)) { JumpTo(time); }

void Playhead::JumpTo(Duration time) {
  Time = std::max(time, Duration());
  // Set a little before the time, since only events later than this mark are sent.
  _sentUpTo = Time - Frames::Slack;
}

void Playhead::Move(Duration by) {
  Time += by;
  if (by >= 0s) return;
  // A loop of 2 s moved back to -0.5 s goes on at 2 + -0.5 = 1.5 s, as `fmod` keeps the sign.
  if (Time < 0s) Time = GoesRound(*Clip) ? Clip->Length() + TimeInClip() : Duration();
  _sentUpTo = Time + Frames::Slack;
}

void Playhead::ChangeClip(Shared<AnimationClip> clip) {
  auto unsent = Time - _sentUpTo;
  // For example, 1 s into a clip of 2 s becomes 1.5 s into one of 3 s.
  if (Clip->Length() > 0s) Time *= clip->Length() / Clip->Length();
  _sentUpTo = Time - unsent;
  Clip = std::move(clip);
}

void Playhead::SendEvents(SceneObject& object) {
  // The mark moves on before anything is sent, and the events are copied to `due`, so the sending
  // no longer depends on the clip, which a called method may change.
  auto upTo = std::max(_sentUpTo, Time + Frames::Slack), after = std::exchange(_sentUpTo, upTo);
  if (Clip->Events.empty()) return;

  auto length = Clip->Length();
  auto roundAt = [&](Duration time) { return GoesRound(*Clip) ? static_cast<int>(time / length) : 0; };
  std::vector<ClipEvent> due;
  // For a loop of 2 s between 1.9 s and 4.1 s, rounds 0 to 2 are tried, and an event at 0.5 s is
  // due once, at 2.5 s.
  for (int round = roundAt(after); round <= roundAt(upTo); ++round)
    for (auto& event : Clip->Events)
      if (auto time = event.Time + round * length; time > after && time <= upTo)
        due.push_back({time, event.Method, event.Argument});

  std::stable_sort(due.begin(), due.end(), [](auto& a, auto& b) { return a.Time < b.Time; });
  for (auto& event : due) Guarded([&] { object.Send(event.Method, event.Argument); });
}

Duration Playhead::TimeInClip() const {
  if (GoesRound(*Clip)) return Duration(std::fmod(Time.count(), Clip->Length().count()));
  return IsAtEnd() ? Clip->Length() : Time;
}

bool Playhead::IsAtEnd() const { return !Clip->Loops() && Time >= Clip->Length() - Frames::Slack; }

}  // namespace Host
