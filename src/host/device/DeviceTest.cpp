#include "host/device/Device.h"

#include "host/device/Browser.h"
#include "host/device/DeepLinks.h"
#include "host/device/UserFolders.h"
#include "host/frame/Application.h"
#include "host/testing/HostTest.h"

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
  auto chosen = std::getenv("XDG_CACHE_HOME");
  std::string before = chosen ? chosen : "";
  auto usual = Files::Path(std::getenv("HOME")) / ".cache/owl";
  for (auto& [value, folder] :
       std::map<std::string, Files::Path>{{"/fast/disk", "/fast/disk/owl"}, {"", usual}, {"here", usual}}) {
    setenv("XDG_CACHE_HOME", value.c_str(), /*replace=*/true);
    EXPECT_EQ(UserFolders("owl").Cache, folder) << value;
  }
  setenv("XDG_CACHE_HOME", before.c_str(), /*replace=*/true);
}

TEST_F(DeviceTest, TheBrowserOpensWebPagesOnly) {
  auto launched = std::make_shared<Lines>();
  The<Browser>().Launch = [launched](const std::string& address) { launched->push_back(address); };
  for (auto address : {"https://example.org/a b", "file:///bin/sh", "--help"}) The<Browser>().Open(address);

  EXPECT_THAT(*launched, ElementsAre("https://example.org/a%20b"));
  EXPECT_EQ(The<Browser>().Opened(), *launched);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(2));
}

TEST_F(DeviceTest, ASecondStartCallsTheRunningProgramAndHandsItItsLink) {
  auto heard = std::make_shared<Lines>();
  The<DeepLinks>().Called.Add([heard] { heard->push_back("called"); });
  The<DeepLinks>().Activated.Add([heard](std::string link) { heard->push_back(link); });
  EXPECT_FALSE(DeepLinks::HandOver("lumora://early"));

  The<DeepLinks>().Listen();
  Make<DeepLinks>()->Listen();
  EXPECT_THAT(TakeLog(), ElementsAre("Links go to the copy of the app that was started first"));
  EXPECT_TRUE(DeepLinks::HandOver(""));
  EXPECT_TRUE(DeepLinks::HandOver("lumora://sign-in?code=7"));
  Step(2);
  EXPECT_THAT(*heard, ElementsAre("called", "called", "lumora://sign-in?code=7"));

  Restart();
  EXPECT_FALSE(DeepLinks::HandOver("lumora://late"));
  The<Application>().DataFolder = "/proc/lumora";
  The<DeepLinks>().Listen();
  EXPECT_THAT(TakeLog(), ElementsAre("Links can't reach the app while it runs"));
}

}  // namespace
}  // namespace Host
