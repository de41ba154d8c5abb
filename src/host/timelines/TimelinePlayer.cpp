#include "host/timelines/TimelinePlayer.h"

#include <algorithm>
#include <cmath>

#include "host/tasks/Waits.h"
#include "host/timelines/TimelineRun.h"

namespace Host {

void TimelinePlayer::Describe(Description<TimelinePlayer>& d) {
  d.Bases<Playback>()
      .Field("timeline", &TimelinePlayer::_timeline)
      .Field("autoPlay", &TimelinePlayer::AutoPlay)
      .Field("atEnd", &TimelinePlayer::AtEnd)
      .Field("bindings", &TimelinePlayer::_bindings)
      .Field("references", &TimelinePlayer::_references)
      .Method("Play", &TimelinePlayer::Play)
      .Method("Pause", &TimelinePlayer::Pause)
      .Method("Resume", &TimelinePlayer::Resume)
      .Method("Stop", &TimelinePlayer::Stop);
}

TimelinePlayer::TimelinePlayer() : Playback(Phase::Timelines) {}

TimelinePlayer::~TimelinePlayer() = default;

void TimelinePlayer::SetTimeline(Shared<Host::Timeline> timeline) {
  if (timeline == _timeline) return;
  _timeline = std::move(timeline);
  Stop();
}

Shared<Timeline> TimelinePlayer::OwnTimeline() {
  _timeline = _timeline->Copy();
  _boundByCode.clear();
  Rebuild();
  return _timeline;
}

void TimelinePlayer::Play() {
  if (!IsStopped()) return Resume();
  if (!_timeline || IsDestroyed()) return;
  EndRun();
  _run = Make<TimelineRun>(*this);
  SetState(State::Playing);
  _onStarted.RaiseGuarded(this);
}

void TimelinePlayer::Pause() {
  if (IsPlaying()) SetState(State::Paused);
}

void TimelinePlayer::Resume() {
  if (!IsPaused()) return;
  SetState(State::Playing);
  _onStarted.RaiseGuarded(this);
}

void TimelinePlayer::Stop() {
  if (IsStopped()) return EndRun();
  Reset();
  _onStopped.RaiseGuarded(this);
}

Task<> TimelinePlayer::UntilStopped(CancelToken token) {
  co_await Until([self = Shared(this)] { return self->IsStopped(); }, token, FrameWait::Moment::AfterAnimators);
}

void TimelinePlayer::SetTime(Duration time) {
  time = std::max(time, Duration());
  if (time == _time) return;
  ++_jumps;
  MoveTo(time);
  if (_run) _run->JumpTo(time);
}

void TimelinePlayer::SetSpeed(double speed) {
  _speed = std::max(speed, 0.0);
  SetState(_state);
}

void TimelinePlayer::Evaluate() {
  if (!_timeline || IsDestroyed()) return;
  if (!_run) _run = Make<TimelineRun>(*this);
  PlayTo(std::min(_time, Length()));
}

void TimelinePlayer::Rebuild() {
  EndRun();
  if (IsStopped()) return;
  _run = Make<TimelineRun>(*this);
  SetState(_state);
}

Ref<Object> TimelinePlayer::ChosenFor(const Track& track) const {
  if (auto bound = _boundByCode.find(track.InstanceId()); bound != _boundByCode.end()) return bound->second;
  if (auto named = _bindings.find(track.Name); named != _bindings.end()) return named->second;
  return track.Target ? Owner().Find(*track.Target) : nullptr;
}

static Ref<SceneObject> ObjectBehind(const Ref<Object>& bound) {
  if (auto component = bound.As<Component>()) return component->Owner();
  return bound.As<SceneObject>();
}

Ref<Object> TimelinePlayer::Binding(const Track& track) const {
  auto chosen = ChosenFor(track);
  if (!chosen) return nullptr;
  auto type = track.BoundType();
  if (!type || type->IsInstance(*chosen)) return chosen;
  auto object = ObjectBehind(chosen);
  if (!object || type->IsInstance(*object)) return object;
  return object->Get(*type);
}

void TimelinePlayer::Bind(const Track& track, Ref<Object> object) {
  _boundByCode[track.InstanceId()] = std::move(object);
}

Ref<SceneObject> TimelinePlayer::Reference(const std::string& name) const {
  if (auto found = _references.find(name); found != _references.end()) return found->second;
  return name.empty() ? nullptr : Owner().Find(name);
}

void TimelinePlayer::OnEnabled() {
  Playback::OnEnabled();
  if (AutoPlay) Play();
}

void TimelinePlayer::OnDisabled() {
  Playback::OnDisabled();
  IsDestroyed() ? Reset() : Stop();
}

void TimelinePlayer::OnDestroyed() { Reset(); }

void TimelinePlayer::Advance(Duration passed) {
  if (!IsPlaying() || !_run) return;
  auto length = Length(), time = _time + passed * _speed;
  if (time < length - Frames::Slack) return void(PlayTo(time));
  if (!PlayTo(length) || !IsMoving()) return;

  if (AtEnd == AtEnd::Stop) Stop();
  if (AtEnd == AtEnd::Loop && length > 0s) {
    SetTime(0s);
    PlayTo(Duration(std::fmod(std::max(time - length, Duration()).count(), length.count())));
  }
}

void TimelinePlayer::ShowFirstPose() {
  if (auto run = _run) run->ShowFirstPose(_time);
}

// Halts at each marker on the way, so that its listeners see that moment and can hold it. False if one has
// held, stopped or moved the play.
bool TimelinePlayer::PlayTo(Duration time) {
  int jumps = _jumps;
  bool isShown = false;
  while (auto marker = NextMarker(time)) {
    if (!isShown || marker->Time > _time) {
      MoveTo(std::max(_time, marker->Time));
      Show();
      isShown = true;
    }
    if (jumps == _jumps) Give(marker);
    if (jumps != _jumps || !IsMoving()) return false;
  }
  if (!isShown || time > _time) {
    MoveTo(time);
    Show();
  }
  return jumps == _jumps;
}

void TimelinePlayer::MoveTo(Duration time) {
  _time = time;
  std::erase_if(_givenHere, [&](auto& marker) { return abs(marker->Time - time) > Frames::Slack; });
}

void TimelinePlayer::Show() {
  if (auto run = _run) run->Show(_time);
}

Shared<Marker> TimelinePlayer::NextMarker(Duration latest) const {
  if (!IsMoving() || !_run) return nullptr;
  Marker* next = nullptr;
  for (auto& track : _run->Tracks()) {
    if (track->IsSilent()) continue;
    for (auto& marker : track->Markers()) {
      bool isOnTheWay = _time - marker->Time <= Frames::Slack && marker->Time - latest <= Frames::Slack;
      if (!isOnTheWay || (next && next->Time <= marker->Time)) continue;
      if (std::find(_givenHere.begin(), _givenHere.end(), marker) == _givenHere.end()) next = marker.Get();
    }
  }
  return next;
}

void TimelinePlayer::Give(const Shared<Marker>& marker) {
  _givenHere.push_back(marker);
  auto object = ObjectBehind(Binding(*marker->Parent()));
  for (auto& listener : (object ? *object : Owner()).GetAll<IMarkerListener>())
    if (listener.IsThere()) Guarded([&] { listener->OnMarker(*marker); });
}

void TimelinePlayer::SetState(State state) {
  _state = state;
  if (auto run = _run) run->SetHeld(!IsMoving());
}

void TimelinePlayer::EndRun() {
  if (auto run = std::exchange(_run, nullptr)) run->End();
}

void TimelinePlayer::Reset() {
  ++_jumps;
  _state = State::Stopped;
  _time = {};
  _speed = 1;
  _givenHere.clear();
  EndRun();
}

}  // namespace Host
