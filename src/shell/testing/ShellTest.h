#pragma once
#include <string>
#include <vector>

#include "app/testing/ConnectedTest.h"
#include "shell/startup/WayBackEvent.h"

namespace Ombrel::Testing {

// The shell's core, connected to a sample platform: themes and sign-in as well. No state flow runs, and a test
// installs the rest that it needs.
class ShellTest : public ConnectedTest {
 public:
  // As the sample teacher, with that child of any classroom selected if one is named.
  Host::Shared<Shell::IUserSession> SignIn(const std::string& childId = "");

  std::vector<Shell::ShellState> WaysBack;  // what the WayBackEvent was raised with

 protected:
  ShellTest();
};

}  // namespace Ombrel::Testing
