#include "host/sound/Mixer.h"

#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::HasSubstr;
using testing::ThrowsMessage;

struct MixerTest : Testing::HostTest {
  Shared<Mixer> Load(const std::string& name, std::string_view json) {
    AddContent(name + ".mixer.json", json);
    return The<Resources>().Load<Mixer>(name);
  }

  Shared<Mixer> mixer = Load("Main", R"({
    "groups": [{"name": "Master", "level": "Volume", "groups": [
      {"name": "Music", "level": "MusicVolume"}, {"name": "Voices", "groups": [{"name": "Music"}]}]}],
    "snapshots": {"Usual": {"Music": -20}, "Hushed": {"Master": -80}},
    "start": "Usual"})");
  MixerGroup music = mixer->FindGroup("Music");
};

TEST_F(MixerTest, GroupsAreFoundByTheEndOfTheirPath) {
  EXPECT_EQ(music, mixer->FindGroup("Master/Music"));
  EXPECT_NE(music, mixer->FindGroup("Voices/Music"));
  EXPECT_EQ(mixer->FindGroup("Voices/Music").Name(), "Music");
  EXPECT_FALSE(mixer->FindGroup("sic"));
}

TEST_F(MixerTest, LevelsAndSnapshotsAddAndNeitherUndoesTheOther) {
  EXPECT_FLOAT_EQ(music.Gain(), 0.1);
  EXPECT_TRUE(mixer->SetLevel("MusicVolume", -20));
  EXPECT_FLOAT_EQ(music.Gain(), 0.01);

  mixer->BlendTo("Hushed", 1s);
  StepFor(0.5s);
  EXPECT_NEAR(mixer->FindGroup("Voices").Gain(), 0.5, 1e-4);
  StepFor(1s);
  EXPECT_EQ(music.Gain(), 0);

  mixer->BlendTo("Usual", 0s);
  EXPECT_FALSE(mixer->BlendTo("Loud", 0s));
  EXPECT_FLOAT_EQ(music.Gain(), 0.01);
  EXPECT_EQ(mixer->Level("MusicVolume"), -20);
  EXPECT_FALSE(mixer->Level("Music") || mixer->SetLevel("", 0));
}

TEST_F(MixerTest, PlaysIntoAGroupOfAnotherMixerButNeverInARing) {
  auto songs = Load("Songs", R"({"groups": [{"name": "Master"}]})");
  songs->SetOutput(music);
  EXPECT_FLOAT_EQ(songs->FindGroup("Master").Gain(), 0.1);
  EXPECT_THROW(mixer->SetOutput(songs->FindGroup("Master")), ArgumentException);
}

TEST_F(MixerTest, ASnapshotOfAnUnknownGroupIsRefused) {
  EXPECT_THAT([&] { Load("Wrong", R"({"snapshots": {"Usual": {"Musik": -3}}})"); },
              ThrowsMessage<Exception>(AllOf(HasSubstr("Wrong.mixer.json"), HasSubstr("\"Musik\""))));
}

}  // namespace
}  // namespace Host
