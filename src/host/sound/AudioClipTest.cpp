#include "host/sound/AudioClip.h"

#include <sndfile.h>

#include <numbers>

#include "host/assets/Resources.h"
#include "host/sound/Recording.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::EndsWith;
using testing::HasSubstr;
using testing::ThrowsMessage;

constexpr int Rate = 48'000;  // Opus knows no 44,100
constexpr std::pair<const char*, int> Formats[] = {{"wav", SF_FORMAT_WAV | SF_FORMAT_PCM_16},
                                                   {"ogg", SF_FORMAT_OGG | SF_FORMAT_VORBIS},
                                                   {"ogg", SF_FORMAT_OGG | SF_FORMAT_OPUS},
                                                   {"flac", SF_FORMAT_FLAC | SF_FORMAT_PCM_16},
                                                   {"mp3", SF_FORMAT_MPEG | SF_FORMAT_MPEG_LAYER_III}};

float Wave(std::int64_t position) { return 0.5 * std::sin(2 * std::numbers::pi * 440 * position / Rate); }

struct AudioClipTest : Testing::HostTest {
  // Two seconds of a tone on the left.
  std::string Encode(int format) {
    auto path = Folder() / "encoded";
    SF_INFO facts{.samplerate = Rate, .channels = 2, .format = format};
    auto* file = sf_open(path.c_str(), SFM_WRITE, &facts);
    std::vector<StereoSample> samples;
    for (int i = 0; i < 2 * Rate; ++i) samples.push_back({Wave(i), 0});
    sf_writef_float(file, &samples[0].Left, std::ssize(samples));
    sf_close(file);
    return Files::Read(path);
  }
};

TEST_F(AudioClipTest, EveryFormatKnowsItsLengthAndCanBeReadFromAnywhere) {
  for (auto [ending, format] : Formats) {
    auto name = Format("tone-{0}", format);
    SCOPED_TRACE(name);
    AddContent(Format("{0}.{1}", name, ending), Encode(format));
    auto clip = The<Resources>().Load<AudioClip>(name);
    EXPECT_EQ(clip->Name(), name);
    EXPECT_EQ(clip->Length(), 2s);

    for (int first : {60'000, 4'000}) {
      std::vector<StereoSample> samples(200);
      clip->Samples()->Read(first, false, samples);
      for (int i = 0; i < 200; i += 10) {
        ASSERT_NEAR(samples[i].Left, Wave(first + i), 0.05);
        ASSERT_NEAR(samples[i].Right, 0, 0.05);
      }
    }
  }
}

TEST_F(AudioClipTest, ASoundCanBeHeardAgainAndAgainAfterItsFileHasGone) {
  auto file = Folder() / "tone.ogg";
  Files::Replace(file, Encode(SF_FORMAT_OGG | SF_FORMAT_VORBIS));
  auto clip = AudioClip::Load(file);
  Files::Delete(file);
  for (int time = 0; time < 2; ++time) {
    std::vector<StereoSample> samples(clip->SampleCount());
    clip->Samples()->Read(0, false, samples);
    for (int i = 100; i < 2 * Rate; i += 1000) ASSERT_NEAR(samples[i].Left, Wave(i), 0.05);
  }
}

TEST_F(AudioClipTest, ABadFileGivesOneErrorThatNamesIt) {
  for (auto [ending, format] : Formats) {
    auto bytes = Encode(format);
    EXPECT_THAT([&] { AudioClip::Decode(bytes.substr(0, bytes.size() * 9 / 10), ending); },
                ThrowsMessage<FormatException>(Format("{0} is cut off or empty", ending)));
  }
  for (auto bytes : {"", "RIFF", "<html>Not found</html>"}) {
    AddContent("Bell.wav", bytes);
    EXPECT_THAT([] { The<Resources>().Load<AudioClip>("Bell"); },
                ThrowsMessage<FormatException>(EndsWith("Bell.wav is no WAV, Ogg, FLAC or MP3 sound")));
  }

  auto huge = Folder() / "encoded";
  std::filesystem::resize_file(huge, 1 << 30);
  EXPECT_THAT([&] { AudioClip::Load(huge); }, ThrowsMessage<FormatException>(HasSubstr("too long")));
  EXPECT_THROW(AudioClip::Load(Folder() / "missing.wav"), IOException);
}

}  // namespace
}  // namespace Host
