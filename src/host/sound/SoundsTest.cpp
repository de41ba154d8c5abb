#include "host/sound/Sounds.h"

#include "host/sound/AudioSource.h"
#include "host/testing/Ear.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

struct Line {
  std::string Speaker;
  Duration Start, Length;
  float Volume = 1;
  bool Loops = false;
};

struct SoundsTest : Testing::HostTest {
  SoundsTest() { The<Sounds>().Crowds = std::set<std::string>{"frogs"}; }

  Ref<AudioSource> Begin(const Line& line) {
    auto source = SceneObject::Create("Mouth")->Add<AudioSource>();
    source->SetClip(AudioClip::Decode(Testing::SpokenFile(line.Speaker, line.Length), "Line"));
    source->SetVolume(line.Volume);
    source->SetLoops(line.Loops);
    source->Play();
    sources.push_back(source);
    return source;
  }

  // For each quarter of a second the number of the line that is heard: "+" for more than one, "-" for none.
  std::string Hear(Duration time) {
    std::string heard;
    for (; time > 0s; time -= 0.25s) {
      Step(7);
      auto orders = The<Sounds>().Orders();
      std::erase_if(orders, [](auto& order) { return order.Gain.Left == 0; });
      auto isHeard = [&](auto& source) { return orders[0].Samples == source->Clip()->Samples(); };
      heard += orders.empty() ? '-'
               : orders.size() > 1
                   ? '+'
                   : static_cast<char>('1' + (std::ranges::find_if(sources, isHeard) - sources.begin()));
      Step(8);
    }
    return heard;
  }

  std::vector<Ref<AudioSource>> sources;
};

TEST_F(SoundsTest, OfASpeakersLinesOnlyTheLatestIsHeard) {
  struct Case {
    std::string Name;
    std::vector<Line> Lines;
    std::string Heard;
  };
  for (auto& [name, lines, expected] : std::vector<Case>{
           {"a short sound", {{"owl", 0s, 3s}, {"owl", 1s, 0.5s}}, "111122-11111-"},
           {"a longer one", {{"owl", 0s, 4s}, {"owl", 1s, 1.5s}}, "1111222222------"},
           {"three short ones in a row",
            {{"owl", 0s, 4s}, {"owl", 1s, 0.5s}, {"owl", 1.5s, 0.5s}, {"owl", 2s, 0.5s}},
            "1111223344------"},
           {"a last word runs out", {{"owl", 0s, 1.25s}, {"owl", 1s, 1s}}, "1111+222-"},
           {"but does not come back", {{"owl", 0s, 2s}, {"owl", 1s, 0.75s}}, "1111222--"},
           {"a letter after a letter", {{"owl", 0s, 0.6s}, {"owl", 0.25s, 0.5s}}, "1+2-"},
           {"the same word twice in a frame", {{"owl", 0s, 0.5s}, {"owl", 0s, 0.5s}}, "22-"},
           {"a letter in a line in a line",
            {{"owl", 0s, 4s}, {"owl", 0.5s, 2s}, {"owl", 1s, 0.5s}},
            "112233-222------"},
           {"two speakers", {{"owl", 0s, 1s}, {"fox", 0.5s, 1s}}, "11++22-"},
           {"many frogs", {{"frogs", 0s, 1s}, {"frogs", 0.5s, 1s}}, "11++22-"},
           {"two effects", {{"", 0s, 1s}, {"", 0.5s, 1s}}, "11++22-"},
           {"a silent line", {{"owl", 0s, 1s}, {"owl", 0.5s, 1s, 0}}, "1111---"},
           {"a song that loops", {{"owl", 0s, 1s, 1, true}, {"owl", 0.5s, 0.5s}}, "11++11"},
       }) {
    std::string heard;
    for (Duration now{}; auto& line : lines) {
      heard += Hear(line.Start - now);
      now = line.Start;
      Begin(line);
    }
    EXPECT_EQ(heard + Hear(Duration(0.25 * (expected.size() - heard.size()))), expected) << name;
    for (auto& source : std::exchange(sources, {})) source->Stop();
  }
}

TEST_F(SoundsTest, APauseMakesNoLineNewer) {
  auto story = Begin({"owl", 0s, 3s});
  Hear(0.5s);
  auto letter = Begin({"owl", 0s, 0.5s});
  EXPECT_EQ(Hear(0.25s), "2");
  for (auto& source : {letter, story}) source->Pause();

  Begin({"owl", 0s, 1.5s});  // a menu's
  EXPECT_EQ(Hear(2s), "333333--");
  for (auto& source : {letter, story}) source->Resume();
  EXPECT_EQ(Hear(2.5s), "2-1111111-");
}

}  // namespace
}  // namespace Host
