/*
 * Shoots a tiny real film into a temporary store and decodes it again with ffmpeg to check
 * picture, sound and caching. The fixture writes a content folder whose one-second scene changes
 * halfway; each test alters a file of it and asks for the film anew.
 */
#include <gmock/gmock.h>
#include <unistd.h>

#include <cstdlib>

#include "film/FilmStore.h"
#include "host/assets/ContentFolders.h"
#include "host/testing/Ear.h"

namespace Ombrel {
namespace {

using namespace Host;
using testing::HasSubstr, testing::ThrowsMessage;

// A film runs a game of its own, so this is no HostTest.
struct FilmTest : testing::Test {
  FilmTest() {
    Write("Ding.wav", Host::Testing::ToneFile(0.5s));
    Write("Unused.template.json", "{}");
    WriteLamp("#0000FF");
    WriteScene("Lamp:color");
  }
  ~FilmTest() override { std::filesystem::remove_all(Folder); }

  void Write(const std::string& name, std::string_view bytes) { Files::Replace(Folder / "content" / name, bytes); }
  void WriteLamp(const std::string& color) {
    Write("Lamp.template.json",
          Replace(R"({"components": [{"type": "Host.Image", "color": "COLOR"}]})", "COLOR", color));
  }
  // After half a second the lamp turns red, and it rings.
  void WriteScene(const std::string& property) {
    Write("Short.scene.json",
          Replace(R"({"objects": [{"children": [{"name": "Lamp", "template": "Lamp"}], "components": [
      {"type": "Host.Canvas"}, {"type": "Ombrel.Demo.Director"},
      {"type": "Host.TimelinePlayer", "atEnd": "Hold", "timeline": {"length": 1, "tracks": [
        {"clips": [{"start": 0.5, "length": 0.5, "keys": {"PROPERTY": [[0, "#FF0000"]]}}]},
        {"type": "Host.AudioTrack", "clips": [{"start": 0.5, "clip": "Ding"}]}]}}]}]})",
                  "PROPERTY", property));
  }

  Files::Path Get() {
    // The content folder is listed afresh at each call, so a file written in between counts.
    return FilmStore(Folder / "store").Get(Film("Short", {64, 48}, {ContentFolders({Folder / "content"}).Entries}));
  }
  std::string Decode(const Files::Path& film, const std::string& format) {
    // Each decoding overwrites the one before, which is why the bytes are returned and not the
    // path.
    auto raw = Folder / "raw";
    EXPECT_EQ(
        std::system(Format("ffmpeg -loglevel error -y -i {0} {1} {2}", film.string(), format, raw.string()).c_str()),
        0);
    return Files::Read(raw);
  }

  // The process id keeps test runs that overlap out of each other's folder.
  const Files::Path Folder = std::filesystem::temp_directory_path() / Format("lumora-film-{0}", getpid());
};

TEST_F(FilmTest, WhatIsSeenAndWhatIsHeardChangeTogether) {
  auto film = Get();
  // Each picture shrinks to one pixel of three bytes, so a second of film gives 24 * 3 = 72 bytes.
  auto pixels = Decode(film, "-s 1x1 -f rawvideo -pix_fmt rgb24");
  auto samples = Decode(film, "-ar 2400 -f u8");
  ASSERT_EQ(pixels.size(), 24u * 3);

  int firstRed = 0;
  while (firstRed < 24 && std::uint8_t(pixels[firstRed * 3]) < 200) ++firstRed;
  // Silence lies at 128 in unsigned 8-bit sound, so a value above 150 is the tone.
  auto firstLoud = std::ranges::find_if(samples, [](std::uint8_t each) { return each > 150; }) - samples.begin();
  EXPECT_NEAR(firstRed, 12, 1);
  // At 2400 samples a second and 24 frames, a frame spans 100 samples: sound that begins at sample
  // 1200 belongs to frame 12.
  EXPECT_NEAR(firstLoud / 100.0, firstRed, 1.1);
  // Byte 2 is the blue of the first frame, from before the lamp turns.
  EXPECT_GT(std::uint8_t(pixels[2]), 200);
}

TEST_F(FilmTest, ItIsShotAgainOnlyWhenAFileThatItUsesChanges) {
  auto first = Get();
  // A mark in place of the film: it survives only if the store doesn't shoot again.
  Files::Replace(first, "kept");
  Write("Unused.template.json", R"({"name": "Changed"})");
  EXPECT_EQ(Files::Read(Get()), "kept");

  WriteLamp("#00FF00");
  // Another colour gives another digest and so another path.
  EXPECT_NE(Get(), first);
}

TEST_F(FilmTest, ASceneThatWarnsGivesNoFilm) {
  WriteScene("Lump:color");
  // The second attempt would return a path if the first had left a file in the store.
  for (int attempt = 0; attempt < 2; ++attempt)
    EXPECT_THAT([&] { Get(); }, ThrowsMessage<InvalidOperationException>(HasSubstr("Lump")));
}

}  // namespace
}  // namespace Ombrel
