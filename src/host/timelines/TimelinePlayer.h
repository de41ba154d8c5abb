#pragma once
#include <map>
#include <string>
#include <vector>

#include "host/animators/Playback.h"
#include "host/core/Event.h"
#include "host/scene/SceneObject.h"
#include "host/tasks/Task.h"
#include "host/timelines/Timeline.h"

namespace Host {

class TimelineRun;

// What a player does at its timeline's end. Held there, it still counts as playing.
enum class AtEnd { Stop, Hold, Loop };

// Plays a timeline on the objects that it binds to the tracks. Switching it off stops it; destroying it
// ends the play without the stopped event. Every call is allowed from inside its own events and markers.
class TimelinePlayer final : public Playback {
 public:
  static void Describe(Description<TimelinePlayer>& d);
  TimelinePlayer();
  ~TimelinePlayer() override;

  const Shared<Host::Timeline>& Timeline() const { return _timeline; }
  void SetTimeline(Shared<Host::Timeline> timeline);  // another one stops the play
  // Goes on with a copy of its timeline, which no other player has, and gives that. What code had bound is forgotten.
  Shared<Host::Timeline> OwnTimeline();
  Duration Length() const { return _timeline ? _timeline->Length() : Duration(); }

  void Play();    // stopped: begins at `Time` with fresh behaviours; paused: resumes; without a timeline: nothing
  void Pause();   // if it is playing
  void Resume();  // if it is paused
  void Stop();    // unless it is stopped: back to time 0 and speed 1, then the stopped event
  bool IsPlaying() const { return _state == State::Playing; }
  bool IsPaused() const { return _state == State::Paused; }
  bool IsStopped() const { return _state == State::Stopped; }
  Task<> UntilStopped(CancelToken token = {});

  Duration Time() const { return _time; }
  void SetTime(Duration time);  // a jump: it gives only the markers that it lands on
  double Speed() const { return _speed; }
  void SetSpeed(double speed);  // 0 holds time and markers, while it still counts as playing

  void Evaluate();  // shows the present time within the call
  void Rebuild();   // fresh behaviours, for tracks and clips that came or went; time and state stay

  // What code has bound, else what "bindings" names for the track, else the track's own target.
  Ref<Object> Binding(const Track& track) const;
  void Bind(const Track& track, Ref<Object> object);  // none leaves it unbound
  // For clips that need a further object: the one of that name in "references", else at that path.
  Ref<SceneObject> Reference(const std::string& name) const;

  Event<Ref<TimelinePlayer>>& OnStarted() { return _onStarted; }  // also when it resumes
  Event<Ref<TimelinePlayer>>& OnStopped() { return _onStopped; }

  bool AutoPlay = true;  // whenever it is switched on
  Host::AtEnd AtEnd = AtEnd::Stop;

 private:
  enum class State { Stopped, Playing, Paused };

  void OnEnabled() override;
  void OnDisabled() override;
  void OnDestroyed() override;
  void Advance(Duration passed) override;
  void ShowFirstPose() override;

  bool IsMoving() const { return IsPlaying() && _speed > 0; }
  bool PlayTo(Duration time);
  void MoveTo(Duration time);
  void Show();
  Shared<Marker> NextMarker(Duration latest) const;
  void Give(const Shared<Marker>& marker);
  void SetState(State state);
  void EndRun();
  void Reset();
  Ref<Object> ChosenFor(const Track& track) const;

  Shared<Host::Timeline> _timeline;
  std::map<std::string, Ref<SceneObject>> _bindings, _references;
  std::map<int, Ref<Object>> _boundByCode;  // by the track's instance id
  Event<Ref<TimelinePlayer>> _onStarted, _onStopped;

  State _state = State::Stopped;
  Duration _time{};
  double _speed = 1;
  Shared<TimelineRun> _run;
  std::vector<Shared<Marker>> _givenHere;  // those at the present time that have been given
  int _jumps = 0;                          // tells a pass that a callback has set the time or stopped it
};

}  // namespace Host
