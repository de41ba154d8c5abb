/*
 * Records which clips begin to play and builds small WAV files to play. Sounds reports each start
 * to Notes, which keeps the names in order and the latest clip of each source. Take empties the
 * names but not the latest clips, so Heard forgets after a take and Hears doesn't.
 */
#include "host/testing/Ear.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "host/scene/Scenes.h"
#include "host/sound/Sounds.h"

namespace Host::Testing {

Ear::Ear() { The<Sounds>().Began.Add({_notes, &Notes::Add}); }

std::vector<std::string> Ear::Take() { return std::exchange(_notes->Names, {}); }

bool Ear::Heard(const std::string& name) const {
  return std::find(_notes->Names.begin(), _notes->Names.end(), name) != _notes->Names.end();
}

bool Ear::Hears(const std::string& name) const {
  return std::ranges::any_of(The<Scenes>().FindAll<AudioSource>(), [&](auto& source) {
    // A source that began before this Ear was made has no entry and doesn't count.
    auto latest = _notes->Latest.find(source.Get());
    return source->IsPlaying() && latest != _notes->Latest.end() && latest->second == name;
  });
}

void Ear::Notes::Add(const AudioClip& clip, const AudioSource& source) {
  Names.push_back(clip.Name());
  Latest[&source] = clip.Name();
}

template <int Size>
static std::string Bytes(long number) {
  std::string bytes;
  // The lowest byte comes first: 8000 is 0x1F40 and gives 0x40, 0x1F.
  for (int i = 0; i < Size; ++i) bytes += static_cast<char>(number >> 8 * i);
  return bytes;
}

static std::string Chunk(const std::string& name, const std::string& body) {
  return name + Bytes<4>(std::ssize(body)) + body;
}

std::string ToneFile(Duration length, double frequency) {
  constexpr int Rate = 8000, Uncompressed = 1, Channels = 1, SampleSize = 2, HalfScale = 1 << 14;
  std::string samples;
  // One second makes 8000 samples, or 16000 bytes.
  for (long i = 0, count = std::lround(length.count() * Rate); i < count; ++i)
    samples += Bytes<SampleSize>(std::lround(HalfScale * std::sin(2 * std::numbers::pi * frequency * i / Rate)));
  auto format = Bytes<2>(Uncompressed) + Bytes<2>(Channels) + Bytes<4>(Rate) + Bytes<4>(Rate * SampleSize) +
                Bytes<2>(SampleSize) + Bytes<2>(8 * SampleSize);
  return Chunk("RIFF", "WAVE" + Chunk("fmt ", format) + Chunk("data", samples));
}

std::string SpokenFile(const std::string& speaker, Duration length) {
  auto file = ToneFile(length);
  // Only the lowest byte is filled, so the sizes given here must stay below 256.
  auto number = [](std::size_t value) { return std::string{static_cast<char>(value), 0, 0, 0}; };
  // One or two zeros end the name and make its length even: "Cat" takes 4 bytes, and the list then
  // counts 4 + 12 = 16.
  auto name = speaker + std::string(2 - speaker.size() % 2, '\0');
  auto artist = "LIST" + number(name.size() + 12) + "INFOIART" + number(name.size()) + name;
  constexpr std::size_t Head = 12;  // "RIFF", the file's size, "WAVE"
  return file.insert(Head, artist);
}

Shared<AudioClip> Tone(const std::string& name, Duration length, double frequency) {
  return AudioClip::Decode(ToneFile(length, frequency), name);
}

}  // namespace Host::Testing
