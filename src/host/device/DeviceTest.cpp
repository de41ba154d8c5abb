/*
 * Tests the facilities around the device against the real system: files under /proc, environment
 * variables, sockets and child processes. The tests of links follow one pattern: one instance
 * listens, then `HandOver` is tried under the same or other conditions, and its result tells
 * whether the call arrived. The last test needs true processes, because it is about a race between
 * starts.
 */
#include "host/device/Device.h"

#include <sys/wait.h>
#include <unistd.h>

#include <csignal>

#include "host/device/Browser.h"
#include "host/device/DeepLinks.h"
#include "host/device/UserFolders.h"
#include "host/frame/Application.h"
#include "host/testing/HostTest.h"
#include "host/testing/Variable.h"

namespace Host {
namespace {

using namespace testing;
using DeviceTest = Testing::HostTest;

TEST_F(DeviceTest, KnowsItsMachineAndKeepsItsId) {
  auto id = The<Device>().Id();
  EXPECT_THAT(id, MatchesRegex("[0-9a-f]{32}"));
  Restart();

  auto& device = The<Device>();
  EXPECT_EQ(device.Id(), id);
  EXPECT_THAT(device.System, StartsWith("Linux "));
  EXPECT_THAT(device.Processor, MatchesRegex("[[:alnum:]].*"));
  EXPECT_GT(device.ProcessorCount, 0);
  EXPECT_GT(device.MemoryInMegabytes, 100);
}

TEST_F(DeviceTest, KeepsAnAppsFilesWhereTheUserWantsThem) {
  auto usual = Files::Path(std::getenv("HOME")) / ".cache/owl";
  // An empty and a relative value must both lead to the usual folder, as if the variable weren't
  // set.
  for (auto& [value, folder] :
       std::map<std::string, Files::Path>{{"/fast/disk", "/fast/disk/owl"}, {"", usual}, {"here", usual}}) {
    Testing::Variable chosen("XDG_CACHE_HOME", value);
    EXPECT_EQ(UserFolders("owl").Cache, folder) << value;
  }
  // Here the app's name is not appended, and a missing or relative folder gives an empty path
  // instead of a usual one.
  for (auto& [value, folder] : std::map<std::string, Files::Path>{{Folder(), Folder()}, {"/nowhere", ""}, {".", ""}}) {
    Testing::Variable chosen("XDG_RUNTIME_DIR", value);
    EXPECT_EQ(UserFolders("owl").Runtime, folder) << value;
  }
}

TEST_F(DeviceTest, TheBrowserOpensWebPagesOnly) {
  auto launched = std::make_shared<Lines>();
  The<Browser>().Launch = [launched](const std::string& address) { launched->push_back(address); };
  // The first address is launched with its space escaped; the other two are refused, and each
  // leaves one error in the log.
  for (auto address : {"https://example.org/a b", "file:///bin/sh", "--help"}) The<Browser>().Open(address);

  EXPECT_THAT(*launched, ElementsAre("https://example.org/a%20b"));
  EXPECT_EQ(The<Browser>().Opened(), *launched);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(2));
}

TEST_F(DeviceTest, ASecondStartCallsTheRunningProgramAndHandsItItsLink) {
  auto heard = std::make_shared<Lines>();
  The<DeepLinks>().Called.Add([heard] { heard->push_back("called"); });
  The<DeepLinks>().Activated.Add([heard](std::string link) { heard->push_back(link); });
  // Nobody listens yet, so there is no program to take the link.
  EXPECT_FALSE(DeepLinks::HandOver("lumora://early"));

  EXPECT_TRUE(The<DeepLinks>().Listen());
  EXPECT_FALSE(Make<DeepLinks>()->Listen());
  for (auto link : {"", "lumora://sign-in?code=7"}) EXPECT_TRUE(DeepLinks::HandOver(link));
  // A link this long still counts as a call, but is not passed on: hence three times "called"
  // below and just one link.
  EXPECT_TRUE(DeepLinks::HandOver("lumora://" + std::string(20000, 'x'))) << "any web page can open it";
  Step(2);
  EXPECT_THAT(*heard, ElementsAre("called", "called", "called", "lumora://sign-in?code=7"));

  Restart();
  EXPECT_FALSE(DeepLinks::HandOver("lumora://late"));
  // No folder can be made under /proc. The program must still count as the running one, and only
  // logs that links won't arrive.
  The<Application>().DataFolder = "/proc/lumora";
  EXPECT_TRUE(The<DeepLinks>().Listen());
  EXPECT_THAT(TakeLog(), ElementsAre("Links can't reach the app while it runs"));
}

TEST_F(DeviceTest, ACallReachesOnlyTheProgramOfTheSameDataAndDisplay) {
  // With 150 characters in its name, the folder's path is longer than the 108 bytes that a Unix
  // socket's address can hold on Linux.
  auto deep = Folder() / std::string(150, 'd');
  for (auto runtime : {Files::Path(), Folder()}) {
    SCOPED_TRACE(runtime);
    auto call = [&](const Files::Path& data, const std::string& display, const std::string& wayland = "") {
      Testing::Variable x("DISPLAY", display), variable("WAYLAND_DISPLAY", wayland);
      The<Application>().DataFolder = data;
      The<Application>().RuntimeFolder = runtime;
      return DeepLinks::HandOver("");
    };
    {
      Testing::Variable x("DISPLAY", "localhost:1"), variable("WAYLAND_DISPLAY", "");
      The<Application>().DataFolder = deep;
      The<Application>().RuntimeFolder = runtime;
      The<DeepLinks>().Listen();
    }
    EXPECT_TRUE(call(deep, "localhost:1"));
    // The same folder by a detour and the same display with its screen number must still find the
    // program.
    EXPECT_TRUE(call(deep / ".." / deep.filename(), "localhost:1.0"));
    EXPECT_FALSE(call(deep, "localhost:2"));
    EXPECT_FALSE(call(deep, "localhost:1", "wayland-1"));
    EXPECT_FALSE(call(Folder() / "data", "localhost:1"));
  }
}

TEST_F(DeviceTest, OfProgramsThatStartInOneInstantOneRuns) {
  int gate[2], results[2];
  ASSERT_EQ(pipe(gate) | pipe(results), 0);
  std::vector<pid_t> starts(8);
  char answer = 0;
  for (auto& start : starts) {
    if ((start = fork())) continue;
    // The read ends only when no process holds the writing end any more. So each child closes its
    // own copy, and the parent closes the last one after the final fork, which lets all of them go
    // at once.
    close(gate[1]);
    (void)!read(gate[0], &answer, 1);  // ends when all are there
    answer = The<DeepLinks>().Listen() ? 'y' : 'n';
    (void)!write(results[1], &answer, 1);
    // The winner must stay alive until all have answered, or a slower child could find its place
    // free and win too.
    pause();
  }
  close(gate[1]);
  int running = 0;
  for (std::size_t i = 0; i < starts.size(); ++i) running += read(results[0], &answer, 1) == 1 && answer == 'y';
  for (auto start : starts) {
    // A killed child runs no exit handlers, so it can't clean up or report on behalf of the test
    // program it was copied from.
    kill(start, SIGKILL);
    waitpid(start, nullptr, 0);
  }
  for (int end : {gate[0], results[0], results[1]}) close(end);
  EXPECT_EQ(running, 1);
}

}  // namespace
}  // namespace Host
