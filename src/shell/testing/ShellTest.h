#pragma once
#include <string>
#include <vector>

#include "app/testing/AppTest.h"
#include "sample/platform/Platform.h"
#include "shell/session/UserSession.h"
#include "shell/startup/WayBackEvent.h"

namespace Ombrel::Testing {

// The app's ground and the shell's core, connected to a sample platform of the test's own: themes, sound, the
// service client, analytics, session and sign-in. No state flow runs, and a test installs the rest that it needs.
class ShellTest : public AppTest {
 public:
  // As the sample teacher, with that child of any classroom selected if one is named.
  Host::Shared<Shell::IUserSession> SignIn(const std::string& childId = "");
  Host::Shared<Shell::IUserSession> Session();

  // The platform's answers to that path from now on.
  void Answer(const std::string& path, std::string_view payloadJson);
  // The "data" of the analytics events of that type that have been sent. Those of one frame may come swapped.
  std::vector<Host::Json> Events(const std::string& type);

  Sample::Platform Platform;                // serves the folder "network" of the test's own folder
  std::vector<Shell::ShellState> WaysBack;  // what the WayBackEvent was raised with

 protected:
  ShellTest();
};

}  // namespace Ombrel::Testing
