#pragma once
#include <functional>

#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "legacy/host/testing/LegacyAppTest.h"

namespace Ombrel::Testing {

// The legacy app in front of a game's own lessons, as the build has packed them: its library names the folder as
// TESTS_PLAY. Unlike a journey, a test can look into the game and spoil its packet.
//
//   Choose("short-a");
//   GameData()["round_data"].erase(0);
//   auto controller = Play<PondController>();
class PackedGameTest : public LegacyAppTest {
 public:
  void Choose(const std::string& lesson);

  // Of the chosen lesson, to be changed before it is launched.
  Host::Json& GameData() { return StartAnswer["game_data"]; }
  Host::Json& EntryScene() { return Packet["scenes"].front(); }
  Host::Json& HomeScene() { return Packet["scenes"].back(); }
  Host::Json& ControllerSettings() { return HomeScene()["entityTypes"][0]["components"][0]["settings"]; }
  static void RemoveItems(Host::Json& scene, const std::function<bool(const std::string& name)>& isUnwanted);

  void Launch();
  void WaitForLevel();  // until the loading screen has been told to leave
  template <class TController>
  Host::Ref<TController> Play() {
    Launch();
    WaitForLevel();
    return Host::The<Host::Scenes>().Find<TController>();
  }

  // Both take ten frames a second.
  double HurryUntil(const std::function<bool()>& condition);  // answers the seconds; throws after two minutes
  void Pass(Host::Duration time);
  void WaitToHear(const std::string& clip);
  void OpenMenu();  // by the back button's events, without a finger
  void AnswerMenu(bool quits);
  void QuitInTheSecondRound();  // after a first one without a slip, which alone must count
  void WaitForEnd();            // until the game has told its session
  Host::Json Scoring();         // that it ended with, as the platform would read it

  // What learning analytics has logged since the log was last taken, of that trigger type. It takes the log.
  std::vector<Host::Json> TakeEvents(std::string_view triggerType = "");
  Lines Told(std::string_view triggerType, const std::string& field);  // that field of each of them
  // The values of several members in one text, for each event that has any of them.
  std::vector<std::string> Reported(std::initializer_list<const char*> members, std::string_view triggerType = "");

  Host::Json Packet, StartAnswer;
  Host::Testing::Ear Ear;
  Host::Testing::Finger Finger{*this};

 protected:
  PackedGameTest();

 private:
  std::string _packetPath;
};

}  // namespace Ombrel::Testing
