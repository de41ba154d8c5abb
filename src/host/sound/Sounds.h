#pragma once
#include <cstdint>
#include <vector>

#include "host/core/Event.h"
#include "host/core/Roster.h"
#include "host/frame/Facility.h"
#include "host/sound/Mixdown.h"

namespace Host {

class AudioClip;
class AudioSource;

// All audio sources that are switched on: it moves them on with each frame and knows what they play.
class Sounds final : public Facility {
 public:
  Sounds();

  Event<const AudioClip&, const AudioSource&> Began;  // not when it goes on after a pause, nor when a source loops
  std::vector<SoundOrder> Orders();                   // what is to be heard now
  void Advance();                                     // by a frame

 private:
  friend class AudioSource;
  friend class Voice;
  std::uint64_t NextTake() { return ++_takes; }

  Roster<AudioSource> _sources;
  std::uint64_t _takes = 0;
};

}  // namespace Host
