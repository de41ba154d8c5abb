#pragma once
#include "host/core/Duration.h"

namespace Host {

// One run of the host, from its making to its end: the frame in its fixed order. What a run has, from
// its scenes to its speakers, is reached with `The<T>()`. There is one at a time.
class Game {
 public:
  Game();
  ~Game();  // takes down scenes, containers, pending work and what nobody owns, in this order
  Game(const Game&) = delete;
  Game& operator=(const Game&) = delete;

  void Step(Duration passed);
};

}  // namespace Host
