/*
 * Drives the panel through simulated taps and typing and checks the texts on its labels, the
 * page's members and the visibility events. The fixture adds its page before Initialize is called,
 * so the tests also show that pages may come first. Open then creates the view, shows it and steps
 * on.
 */
#include "host/debug-panel/DebugPanel.h"

#include "host/debug-panel/MultiTapButton.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/ui/InputField.h"

namespace Host {
namespace {

using testing::Contains, testing::ElementsAre, testing::IsEmpty, testing::Not;

struct Cheats : DebugPage {
  DebugOptions Options() override {
    return DebugOptionsOf(this)
        .Category("Rounds")
        .Button("Next round", &Cheats::NextRound)
        .Sort(2)
        .Value("Round", "Round number", &Cheats::Round)
        .Sort(1)
        .Line("Mood", "The owl is", &Cheats::Mood)
        .Sort(3)
        .Category("Looks")
        .Value("Theme", "House theme", &Cheats::Theme, &Cheats::SetTheme)
        .Value("Snows", "Snow", &Cheats::Snows);
  }

  void NextRound() { ++Round; }
  // Changes what it is given, so that a test can tell the typed text from the stored one.
  void SetTheme(const std::string& theme) { Theme = ToLower(theme); }
  using DebugPage::OnPropertyChanged;

  int Round = 7;
  std::string Mood = "awake", Theme;
  bool Snows = false;
};

struct DebugPanelTest : Testing::HostTest {
  DebugPanelTest() {
    Panel().AddPage(_cheats);
    Panel().VisibilityChanged.Add([this](bool isVisible) { _visibilities.push_back(isVisible); });
  }

  static DebugPanel& Panel() { return The<DebugPanel>(); }
  void Open() {
    Panel().Initialize();
    Panel().Show();
    Step();
  }
  Lines TextsOf(std::string_view part) {
    Lines texts;
    // Labels without text are left out, such as that of an empty input field.
    for (auto& label : Find(part)->GetAllBelow<Label>())
      if (!label->Text().empty()) texts.push_back(label->Text());
    return texts;
  }
  void Tap(std::string_view text) {
    for (auto& label : The<Scenes>().FindAll<Label>())
      if (label->Text() == text) return _finger.Tap(label->Owner().Parent());
    FAIL() << "Nothing says " << text;
  }

  Shared<Cheats> _cheats = Make<Cheats>();
  Testing::Finger _finger{*this};
  std::vector<bool> _visibilities;
};

TEST_F(DebugPanelTest, NothingOfItExistsUntilItIsInitialized) {
  Panel().Show();
  Panel().ShowReport("All is well");
  EXPECT_FALSE(Panel().IsVisible());
  EXPECT_FALSE(The<Scenes>().Find(DebugPanel::Name, Inactive::Included));
}

TEST_F(DebugPanelTest, OnlyQuickTapsOpenItInAnySceneAndWhileTimeStandsStill) {
  Panel().Initialize();
  OpenScene("{}");
  The<Frames>().TimeScale = 0;
  Step();
  for (int tap = 0; tap < MultiTapButton::Taps; ++tap) {
    _finger.Tap(Find("DebugOpener"));
    // This wait has to outlast LongestPause, so that each tap starts the count at one again and
    // never reaches three.
    Step(70);
  }
  EXPECT_THAT(_visibilities, IsEmpty());

  // The wait after the last slow tap also resets the count, so it takes all three of these to open
  // the panel.
  for (int tap = 0; tap < MultiTapButton::Taps; ++tap) _finger.Tap(Find("DebugOpener"));
  Tap("Close");
  EXPECT_THAT(_visibilities, ElementsAre(true, false));
}

TEST_F(DebugPanelTest, ItShowsOneCategoryInTheOrderOfItsSortNumbersUntilThePageGoes) {
  Open();
  Testing::SavePicture("DebugPanel");
  // The categories come sorted by name, yet "Rounds" is the open one, because the page lists it
  // first.
  EXPECT_THAT(TextsOf("Categories"), ElementsAre("Looks", "Rounds"));
  // In each row the control is created before the caption, hence "7" before "Round number".
  EXPECT_THAT(TextsOf("Rows"), ElementsAre("7", "Round number", "Next round", "awake", "The owl is"));
  Tap("Looks");
  // The theme is still empty and a toggle has no text, so just the captions are found.
  EXPECT_THAT(TextsOf("Rows"), ElementsAre("House theme", "Snow"));

  Panel().RemovePage(_cheats);
  EXPECT_THAT(TextsOf("Options"), IsEmpty());
}

TEST_F(DebugPanelTest, ItsControlsWriteToThePageAndShowWhatThatMadeOfIt) {
  Open();
  _finger.Type(Find("Round"), "1");
  _finger.Type(Find("Round"), "x");
  Tap("Next round");
  // The field goes from "7" to "71", "71x" is no number and is not written, and the button adds
  // one.
  EXPECT_EQ(_cheats->Round, 72);
  EXPECT_EQ(Find<InputField>("Round")->Text(), "72");

  Tap("Looks");
  _finger.Type(Find("Theme"), "SPRING");
  EXPECT_EQ(_cheats->Theme, "spring");
  // The field still has the focus and keeps what was typed, until the tap on the toggle takes the
  // focus away.
  EXPECT_EQ(Find<InputField>("Theme")->Text(), "SPRING");
  _finger.Tap(Find("Snows"));
  EXPECT_EQ(Find<InputField>("Theme")->Text(), "spring");
  EXPECT_TRUE(_cheats->Snows);
}

TEST_F(DebugPanelTest, AChangeNoticeRefreshesItsRow) {
  Open();
  _cheats->Mood = "asleep";
  // No notice is given for this change, so the row must go on showing 7.
  _cheats->Round = 1;
  _cheats->OnPropertyChanged("Mood");
  EXPECT_THAT(TextsOf("Rows"), ElementsAre("7", "Round number", "Next round", "asleep", "The owl is"));
}

TEST_F(DebugPanelTest, AReportOpensItAndCanBeCopied) {
  Lines copied;
  The<Keyboard>().Copied.Add([&](std::string text) { copied.push_back(text); });
  Panel().Initialize();
  // The tag and the line break must reach both the label and the copy unchanged.
  Panel().ShowReport("One <b>\nTwo");
  Step();
  EXPECT_THAT(TextsOf("Window"), Contains("One <b>\nTwo"));
  Tap("Copy");
  EXPECT_THAT(copied, ElementsAre("One <b>\nTwo"));
  Tap("Back");
  EXPECT_THAT(TextsOf("Window"), Not(Contains("One <b>\nTwo")));
  EXPECT_THAT(TextsOf("Window"), Contains("Next round"));
}

}  // namespace
}  // namespace Host
