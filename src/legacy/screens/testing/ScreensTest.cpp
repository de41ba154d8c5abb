/*
 * Prepares the container and a game object for the tests of the screens, and reads the analytics
 * back out of the log. TakeTaps goes through TakeEvents, so it uses up the other events of that
 * take as well.
 */
#include "legacy/screens/testing/ScreensTest.h"

#include "host/pointers/Pointers.h"
#include "host/window/Screen.h"
#include "legacy/screens/Bindings.h"
#include "legacy/sdk/app/QualitySettings.h"

using namespace Host;
using namespace Ombrel::Keldra::Reading;

namespace Ombrel::Testing {

ScreensTest::ScreensTest() {
  Container->Bind<IQualitySettings>().AsSingleton();
  for (auto bind : {BindActivityErrorPanel, BindLoadingScreen, BindBackButton, BindVideoAnalytics}) bind(*Container);
  // TakeEvents finds the events in info lines, so the logger has to keep those.
  Logger->KeepsInfo = true;

  Spawn(R"({"name": "Game", "template": "ScreenCanvas",
            "components": [{"type": "Host.Image", "color": "#7EC6EE"}, {"type": "Host.Button"}]})");
}

bool ScreensTest::ReachesTheGame() {
  // The front hit decides, so a screen's object that catches touches over the middle makes this
  // false even though the game lies behind it.
  return The<Pointers>().HitsAt(The<Screen>().Size() / 2.0f).front().Target == Find("Game");
}

std::vector<Json> ScreensTest::TakeEvents() {
  constexpr std::string_view prefix = "Info: Added Analytics Event: ";
  std::vector<Json> events;
  for (auto& line : Logger->Take())
    if (line.starts_with(prefix)) events.push_back(ParseJson(line.substr(prefix.size())));
  return events;
}

ScreensTest::Lines ScreensTest::TakeTaps() {
  Lines names;
  for (auto& event : TakeEvents())
    if (event.value("name", "") == "touch_tap")
      names.push_back(
          Format(event.at("is_interactable") == true ? "{0}" : "({0})", Read<std::string>(event.at("object_name"))));
  return names;
}

}  // namespace Ombrel::Testing
