#pragma once
#include <cstdint>

#include "host/core/Roster.h"
#include "host/frame/Facility.h"

namespace Host {

class Canvas;

// Keeps the running canvases fitted to the screen and to their cameras.
class Canvases final : public Facility {
 public:
  Canvases();

  void UpdateNow();  // fits them all, and lays out whatever has changed

  // Grows when something on a canvas is resized, switched or put elsewhere in the tree; a move does not count.
  std::uint64_t Version() const;
  void CountChange() { ++_changes; }

  Roster<Canvas> Running;

 private:
  std::uint64_t _changes = 1;
};

}  // namespace Host
