/*
 * Checks the parts of the program that need no window: reading and blanking the command line,
 * handing over links while closing, and the text of terminal lines.
 */
#include "lumora/Program.h"

#include <unistd.h>

#include "host/device/DeepLinks.h"
#include "host/testing/HostTest.h"
#include "lumora/TerminalLog.h"

namespace Ombrel {
namespace {

using namespace Host;
using testing::ElementsAre;
using Words = std::vector<std::string>;

TEST(ProgramTest, ReadsItsCommandLine) {
  auto program =
      Program::FromCommandLine({"--content", "a", "lumora://?code=1", "--data", "d", "--content", "b"}).value();
  EXPECT_EQ(program.DataFolder, "d");
  EXPECT_THAT(program.OverlayFolders, ElementsAre("a", "b"));
  EXPECT_EQ(program.Link, "lumora://?code=1");
  EXPECT_EQ(Program::FromCommandLine({}).value().DataFolder.filename(), "lumora");

  // In turn: an option without its value, an option that `FromCommandLine` doesn't know, and a
  // second link.
  for (auto words : {Words{"--data"}, Words{"--help"}, Words{"one link", "another"}})
    EXPECT_FALSE(Program::FromCommandLine(words)) << words[0];
}

TEST(ProgramTest, TakesItsLinkOutOfTheProcessList) {
  // Arrays, not literals, because `EraseLink` writes into them.
  char option[] = "--data", folder[] = "d", link[] = "lumora://?code=1";
  char* words[] = {option, folder, link, nullptr};
  Program::FromCommandLine({words, words + 3})->EraseLink(words);
  // The link's 16 characters become 16 spaces; the words beside it stay as they were.
  EXPECT_EQ(std::string(option) + folder + link, "--datad" + std::string(16, ' '));
}

TEST(ProgramTest, OpenedAgainWhileItSendsItsLastReportsItBeginsAnew) {
  Game game;
  // The process number keeps test runs at the same time out of each other's folder.
  auto folder = std::filesystem::temp_directory_path() / Format("lumora-closing-{0}", getpid());
  Program{.DataFolder = folder}.Introduce();
  The<DeepLinks>().Listen();
  // An empty link is handed over too: a plain second start has none.
  EXPECT_TRUE(DeepLinks::HandOver(""));
  Program::Finish();
  EXPECT_FALSE(DeepLinks::HandOver(""));
  std::filesystem::remove_all(folder);
}

TEST(ProgramTest, KeepsColourTagsFromTheTerminal) {
  EXPECT_EQ(TerminalLine(LogLevel::Warning, "<color=lime>c-17</color> is no <color=#FF0000>Ref<Button></color>"),
            "Warning: c-17 is no Ref<Button>");
}

}  // namespace
}  // namespace Ombrel
