#pragma once
#include <string>
#include <vector>

#include "app/session/UserSession.h"
#include "app/testing/AppTest.h"
#include "sample/platform/Platform.h"

namespace Ombrel::Testing {

// All that activities stand on, connected to a sample platform of the test's own: sound, the service client, analytics
// and the session. Popups and the video player are for a test to install.
class ConnectedTest : public AppTest {
 public:
  // As if a parent had signed in, with the child "mia" selected if wanted. The platform knows nothing of it.
  void BeginSession(const std::string& childId = "");
  Host::Shared<Shell::IUserSession> Session();

  // The platform's answers to that path from now on.
  void Answer(const std::string& path, std::string_view payloadJson);
  // The "data" of the analytics events of that type that have been sent. Those of one frame may come swapped.
  std::vector<Host::Json> Events(const std::string& type);

  Sample::Platform Platform;  // serves the folder "network" of the test's own folder

 protected:
  ConnectedTest();
};

}  // namespace Ombrel::Testing
