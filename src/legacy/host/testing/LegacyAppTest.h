#pragma once
#include <map>

#include "app/popups/GenericPopupConfigData.h"
#include "host/testing/TestServer.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/game-kit/session/GameSessionService.h"
#include "shell/testing/ShellTest.h"

namespace Ombrel::Testing {

// The whole legacy app in the shell's core, in front of one test server that is its platform and, below "/cdn", its
// content network. The activity is 77. The shell's loader and popups only note what they are asked.
class LegacyAppTest : public ShellTest {
 public:
  // A game on the shared controller. With a world, that is the template "World" of the bundle "World".
  struct Game {
    std::string Controller;
    std::string SettingsType = "Ombrel.Keldra.Reading.Gameplay.IGameplaySettings";
    std::string Settings = "{}";
    std::string Bootstrap = "Ombrel.Keldra.Reading.GameSession.ReadingGameBootstrap";
    std::string EntityName = "Gameplay";  // that the scene asks for
    bool HasWorld = false;
  };

  void PublishGame(const Game& game);
  void PublishFile(const std::string& key, const std::string& path, std::string bytes);
  void PublishBundle(const std::string& key, const std::map<std::string, std::string>& files);
  void PublishMixers(std::string_view missingChannel = "");
  void AnswerEnumeration(Host::Json changes);  // to the usual answer, which names this server

  void Enter(std::string_view gameData = "{}");  // as the shell starts the activity
  void EnterWith(const std::string& stateData);
  void LeaveByErrorPopup();
  void DropActivity();  // as at a sign-out

  template <class T>
  Host::Injected<T> Legacy() {
    return Ioc::Context::GetContext<Ioc::Context>()->Container().Resolve<T>();
  }
  IContainer& GameContainer();
  Host::Injected<IGameSessionService> Session() { return GameContainer().Resolve<IGameSessionService>(); }

  std::vector<Host::Testing::TestServer::Request> RequestsFor(std::string_view path) const;
  Lines TakeErrors() { return TakeLog(Host::LogLevel::Error); }
  Lines Survivors() const;  // the names of the objects that outlast scenes, but for those of the shell
  bool WasCancelled();      // as the shell would report it

  Host::Testing::TestServer Server;
  Lines LoadingSteps;  // of the legacy loading screen: "show", "1/7", "hide"
  Lines HandBacks;     // "end", "cancel", "unload and end"
  std::vector<Host::Shared<Shell::GenericPopupConfigData>> Popups;

 protected:
  LegacyAppTest();

 private:
  Host::Json _manifest;
  Lines _shellSurvivors;
};

}  // namespace Ombrel::Testing
