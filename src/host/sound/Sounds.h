#pragma once
#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "host/core/Event.h"
#include "host/core/Roster.h"
#include "host/frame/Facility.h"
#include "host/sound/Mixdown.h"

namespace Host {

class AudioClip;
class AudioSource;
class Voice;

// All audio sources that are switched on: it moves them on with each frame and knows what they play.
class Sounds final : public Facility {
 public:
  Sounds();

  Event<const AudioClip&, const AudioSource&> Began;  // not when it goes on after a pause, nor when a source loops
  std::vector<SoundOrder> Orders();                   // what is to be heard now
  void Advance();                                     // by a frame

  // Speakers who are many. Once the app has named them, any other speaker has one mouth: of the lines that it says at
  // once, only the latest to begin is heard.
  std::optional<std::set<std::string>> Crowds;
  bool IsAnyoneSpeaking() const;  // of those with one mouth

 private:
  friend class AudioSource;
  friend class Voice;
  struct Line {
    Shared<Voice> Said;
    Ref<AudioSource> Source;
  };
  std::uint64_t NextTake() { return ++_takes; }
  void Begin(Shared<Voice> voice, AudioSource& source);
  void ShareMouths();

  Roster<AudioSource> _sources;
  std::uint64_t _takes = 0;
  std::vector<Line> _lines;  // by speakers with one mouth, in the order in which they began
};

}  // namespace Host
