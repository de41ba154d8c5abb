#pragma once
#include <array>
#include <cstdint>

#include "host/core/Duration.h"
#include "host/core/Event.h"
#include "host/frame/Facility.h"

namespace Host {

// The steps of a frame, in their order.
enum class Phase {
  Outside,  // finished transfers, deep links
  Pointers,
  FixedUpdate,  // this and Bodies: once per fixed step, so none or several times a frame
  Bodies,
  Update,
  Tweens,
  Animators,
  Timelines,
  Media,  // sounds, videos and particles move on
  LateUpdate,
  Layout,  // destroyed objects have gone
  Output,  // drawing and sound
  EndOfFrame,
};

// The host's one clock, and who is called in which phase.
class Frames final : public Facility {
 public:
  static constexpr Duration FixedStep = 20ms;
  static constexpr Duration LongestFrame{1.0 / 3};
  static constexpr Duration Slack = 0.5ms;  // a time is over in the first frame that comes this near to it

  double TimeScale = 1;
  int TargetRate = 60;  // frames a second

  std::uint64_t Number() const { return _number; }
  Duration Time() const { return _time; }  // scaled, since the start
  Duration Delta() const { return _delta; }
  Duration UnscaledTime() const { return _unscaledTime; }
  Duration UnscaledDelta() const { return _unscaledDelta; }

  // Callbacks of a phase. They run after the components' own, and a failure of one is logged.
  UniqueEvent<>& On(Phase phase) { return _phases[static_cast<std::size_t>(phase)]; }

 private:
  friend class Game;
  void Begin(Duration passed);
  bool TakeFixedStep();

  std::uint64_t _number = 0;
  Duration _time{}, _delta{}, _unscaledTime{}, _unscaledDelta{}, _fixedTime{};
  std::array<UniqueEvent<>, static_cast<std::size_t>(Phase::EndOfFrame) + 1> _phases;
};

// This frame's scaled duration in seconds, for arithmetic with speeds.
inline float DeltaSeconds() { return static_cast<float>(The<Frames>().Delta().count()); }

}  // namespace Host
