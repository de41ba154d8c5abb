#include "host/sound/Sounds.h"

#include "host/frame/Frames.h"
#include "host/sound/AudioSource.h"

namespace Host {

Sounds::Sounds() { The<Frames>().On(Phase::Media).Add({this, &Sounds::Advance}); }

void Sounds::Advance() {
  _sources.Walk([](AudioSource& source) { source.Advance(); });
}

std::vector<SoundOrder> Sounds::Orders() {
  std::vector<SoundOrder> orders;
  _sources.Walk([&](AudioSource& source) {
    if (source.IsPlaying()) source.AddOrders(source.SpeakerGain(), orders);
  });
  return orders;
}

}  // namespace Host
