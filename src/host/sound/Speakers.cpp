#include "host/sound/Speakers.h"

#include <SDL.h>

#include "host/core/Log.h"
#include "host/frame/Application.h"
#include "host/frame/Frames.h"
#include "host/sound/Sounds.h"

namespace Host {

static constexpr int BufferLength = 1024;  // 21 ms

bool Speakers::SwitchOn() {
  if (AreOn()) return true;
  SDL_AudioSpec wanted{.freq = Mixdown::Rate,
                       .format = AUDIO_F32SYS,
                       .channels = 2,
                       .samples = BufferLength,
                       .callback = Fill,
                       .userdata = &_mixdown};
  bool hasDriver = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0;
  if (hasDriver) _device = SDL_OpenAudioDevice(nullptr, false, &wanted, nullptr, 0);
  if (!AreOn()) {
    Log::Warning("Nothing will be heard: {0}", SDL_GetError());
    if (hasDriver) SDL_QuitSubSystem(SDL_INIT_AUDIO);
    return false;
  }
  The<Frames>().On(Phase::Output).Add({this, &Speakers::FollowFrame});
  The<Application>().PauseChanged.Add({this, &Speakers::SetPaused});
  SetPaused(The<Application>().IsPaused());
  return true;
}

void Speakers::SwitchOff() {
  if (!AreOn()) return;
  The<Frames>().On(Phase::Output).Remove({this, &Speakers::FollowFrame});
  The<Application>().PauseChanged.Remove({this, &Speakers::SetPaused});
  SDL_CloseAudioDevice(std::exchange(_device, 0));
  SDL_QuitSubSystem(SDL_INIT_AUDIO);
  _mixdown.Follow({});
}

void Speakers::Fill(void* mixdown, std::uint8_t* bytes, int size) {
  static_cast<Mixdown*>(mixdown)->Render({reinterpret_cast<StereoSample*>(bytes), size / sizeof(StereoSample)});
}

void Speakers::FollowFrame() { _mixdown.Follow(The<Sounds>().Orders()); }

void Speakers::SetPaused(bool isPaused) { SDL_PauseAudioDevice(_device, isPaused); }

}  // namespace Host
