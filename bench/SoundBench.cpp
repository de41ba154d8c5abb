/*
 * Measures the mixing of one second of 32 looping sounds, as 60 frames that each step the game,
 * pass on the orders for sounds and render their share of samples. The clips are made on the spot
 * by writing noise to a temporary file and reading its bytes back.
 */
#include <benchmark/benchmark.h>
#include <sndfile.h>
#include <unistd.h>

#include "host/Host.h"
#include "host/frame/Game.h"
#include "host/sound/AudioSource.h"
#include "host/sound/Sounds.h"

namespace Host {
namespace {

std::string Noise(int format, int seconds) {
  auto path = std::filesystem::temp_directory_path() / Format("lumora-noise-{0}", getpid());
  SF_INFO facts{.samplerate = 44'100, .channels = 2, .format = format};
  // Left and right samples take turns, hence 88,200 numbers for a second.
  std::vector<float> second(2 * facts.samplerate);
  for (auto& sample : second) sample = static_cast<float>(0.1 * std::rand() / RAND_MAX);
  auto* file = sf_open(path.c_str(), SFM_WRITE, &facts);
  // The same second is written again and again. The count is of single numbers, not of pairs.
  for (int i = 0; i < seconds; ++i) sf_write_float(file, second.data(), std::ssize(second));
  sf_close(file);
  auto bytes = Files::Read(path);
  std::filesystem::remove(path);
  return bytes;
}

// At most 50 ms, which is 5 % of a core. Two are compressed music, which is decoded as it plays.
void SecondOf32Sounds(benchmark::State& state) {
  constexpr int FramesASecond = 60;
  Game game;
  auto music = Noise(SF_FORMAT_OGG | SF_FORMAT_VORBIS, 20), effect = Noise(SF_FORMAT_WAV | SF_FORMAT_PCM_16, 2);
  for (int i = 0; i < 32; ++i) {
    auto source = SceneObject::Create("")->Add<AudioSource>();
    source->SetClip(AudioClip::Decode(i < 2 ? music : effect, "Noise"));
    // From 0.8 to 1.42, so each source plays at a pitch of its own.
    source->SetPitch(0.8f + 0.02f * i);
    // The effects last only 2 seconds and would otherwise fall silent during a longer run.
    source->SetLoops(true);
    source->Play();
  }
  Mixdown mixdown;
  std::vector<StereoSample> output(Mixdown::Rate / FramesASecond);
  for (auto _ : state)
    for (int frame = 0; frame < FramesASecond; ++frame) {
      game.Step(Duration(1.0 / FramesASecond));
      mixdown.Follow(The<Sounds>().Orders());
      mixdown.Render(output);
    }
}
BENCHMARK(SecondOf32Sounds)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Host
