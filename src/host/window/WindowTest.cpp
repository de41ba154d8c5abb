#include "host/window/Window.h"

#include <unistd.h>

#include "host/device/DeepLinks.h"
#include "host/frame/Application.h"
#include "host/testing/HostTest.h"
#include "host/testing/VirtualDisplay.h"

namespace Host {
namespace {

TEST(WindowTest, ACallReachesTheAppInTheBackground) {
  Testing::VirtualDisplay display;
  Game game;
  auto& application = The<Application>();
  application.DataFolder = testing::TempDir() + Format("lumora-called-{0}", getpid());
  ASSERT_TRUE(The<Window>().Open("Called"));
  The<DeepLinks>().Listen();
  The<DeepLinks>().Called.Add([&] { application.Quit(); });
  application.SetPaused(true);
  EXPECT_TRUE(DeepLinks::HandOver(""));
  The<Window>().Run(game);  // or it would wait for ever
  std::filesystem::remove_all(application.DataFolder);
}

}  // namespace
}  // namespace Host
