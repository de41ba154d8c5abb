#include "shell/testing/ShellTest.h"

#include "presentation/themes/ThemeFrameworkInstaller.h"
#include "shell/signin/KeldraLoginInstaller.h"
#include "shell/signin/LoginService.h"

namespace Ombrel::Testing {

using namespace Host;
using namespace Shell;

ShellTest::ShellTest() {
  ThemeService::Installers::ThemeFrameworkInstaller::InstallBindings(Services());
  KeldraLoginInstaller::InstallBindings(Services());
  EventsFramework::BindEvents<WayBackEvent>(Services());
  Get<WayBackEvent>()->Register([this](ShellState failed) { WaysBack.push_back(failed); });
}

Shared<IUserSession> ShellTest::SignIn(const std::string& childId) {
  EXPECT_TRUE(Await(Get<ILoginService>()->LoginWithCredentials("teacher@example.com", "sunshine")).Succeeded);
  if (!childId.empty()) {
    Session()->SelectAllClassrooms();
    Session()->SetProfile(childId);
  }
  return Session();
}

}  // namespace Ombrel::Testing
