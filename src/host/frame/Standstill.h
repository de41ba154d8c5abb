#pragma once
#include <vector>

#include "host/core/Duration.h"
#include "host/core/Object.h"
#include "host/frame/Facility.h"
#include "host/tasks/Waits.h"

namespace Host {

class AudioSource;
class Component;
class TimelinePlayer;
class VideoSource;

// Stops the open scene wherever it is: whatever waits, loads, moves or sounds at that moment goes on exactly there when
// it is over. The scene's components, bodies and particles get no updates, and every touch is lost. What begins
// meanwhile runs, such as a popup over the scene. Another scene ends it.
class Standstill final : public Facility {
 public:
  Standstill();

  bool IsOn() const { return _holders > 0; }
  bool Holds(const Component& component) const;  // from updating it

  int Number() const { return _number; }  // of the present one, or of the last
  bool HoldsWhatBeganIn(int number) const { return IsOn() && number < _number; }

  Duration SceneTime() const;  // the clock's time without all standstills, for whoever compares two moments

 private:
  friend class SceneHold;
  void Begin();
  void End();

  int _holders = 0, _number = 0;
  Duration _since{}, _passed{};
  std::vector<Ref<TimelinePlayer>> _players;
  std::vector<Ref<AudioSource>> _sounds;
  std::vector<Ref<VideoSource>> _videos;
};

// Holds the open scene still while it is on, alone or together with others.
class SceneHold {
 public:
  SceneHold() = default;
  SceneHold(const SceneHold&) = delete;
  SceneHold& operator=(const SceneHold&) = delete;
  ~SceneHold() { Set(false); }

  void Set(bool isOn);

 private:
  int _standstill = 0;  // the one in which it takes part
};

// A wait that goes on through a standstill: `co_await Unheld{NextFrame()}`.
struct Unheld {
  FrameWait Wait;

  bool await_ready() const { return Wait.await_ready(); }
  void await_suspend(std::coroutine_handle<> waiting);
  void await_resume() const { Wait.await_resume(); }
};

}  // namespace Host
