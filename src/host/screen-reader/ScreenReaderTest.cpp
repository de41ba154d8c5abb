#include "host/screen-reader/ScreenReader.h"

#include "host/device/Device.h"
#include "host/screen-reader/Spoken.h"
#include "host/testing/Finger.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::IsEmpty;

struct ScreenReaderTest : Testing::HostTest {
  ScreenReaderTest() {
    The<Device>().HasScreenReader = false;
    Reader().Voice = [this](std::string text) { _said.push_back(text); };
    Spawn(R"({"name": "Screen",
              "components": [{"type": "Host.Canvas"}, {"type": "Host.CanvasRaycaster"}, {"type": "Host.Image"},
                             {"type": "Host.RowLayout"}]})");
    for (auto name : {"Play", "Help", "Quit"}) Spawn(ButtonNamed(name), Find("Screen"));
    Step();
  }

  static std::string ButtonNamed(const std::string& name) {
    return Replace(R"({"name": "NAME",
                       "components": [{"type": "Host.LayoutHints", "width": 200, "height": 80}, {"type": "Host.Image"},
                                      {"type": "Host.Button"}],
                       "children": [{"components": [{"type": "Host.Label", "text": "<b>NAME</b> now"}]}]})",
                   "NAME", name);
  }
  static ScreenReader& Reader() { return The<ScreenReader>(); }
  Lines TakeSaid() { return std::exchange(_said, {}); }

  Testing::Finger _finger{*this};
  Lines _said;
};

TEST_F(ScreenReaderTest, ItSaysWhatIsTouchedWhileItIsOnAndNotPaused) {
  _finger.Tap(Find("Play"));
  EXPECT_THAT(TakeSaid(), IsEmpty());

  Reader().SetEnabled(true, /*announces=*/true);
  _finger.Tap(Find("Play"));
  _finger.Tap({900, 100});
  Reader().SetPaused(true);
  _finger.Tap(Find("Help"));
  Reader().SetPaused(false);
  _finger.Tap(Find("Quit"));
  Reader().SetEnabled(false, /*announces=*/true);
  EXPECT_THAT(TakeSaid(), ElementsAre("Screen reader on", "Play now", "Quit now", "Screen reader off"));
}

TEST_F(ScreenReaderTest, TheStoredChoiceHoldsOverThatOfTheDevice) {
  The<Device>().HasScreenReader = true;
  EXPECT_TRUE(Reader().IsEnabled());
  Reader().SetEnabled(false, /*announces=*/false);
  Restart();
  The<Device>().HasScreenReader = true;
  EXPECT_FALSE(Reader().IsEnabled());
  EXPECT_THAT(TakeSaid(), IsEmpty());
}

TEST_F(ScreenReaderTest, TabWalksThroughSpokenButtonsByPriorityAndReturnPressesOne) {
  Find("Play")->Add<SpokenButton>()->SpokenText = "The green one:";
  auto quit = Find("Quit")->Add<SpokenButton>();
  quit->SpokenText = "Leave";
  quit->ReadsOwnLabel = false;
  Find("Quit")->Add<SpokenGroup>()->Priority = 5;
  int quits = 0;
  Find<Button>("Quit")->Clicked.Add([&] { ++quits; });

  Reader().SetEnabled(true, /*announces=*/false);
  for (Key key : {Key::Tab, Key::Tab, Key::Return, Key::Tab, Key::Return}) _finger.PressKey(key);
  EXPECT_THAT(TakeSaid(), ElementsAre("Leave", "The green one: Play now", "Leave"));
  EXPECT_EQ(quits, 1);
}

}  // namespace
}  // namespace Host
