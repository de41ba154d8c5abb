/*
 * Drives the back button through its service, by taps in the built scene and by key presses. The
 * tests compare what the game heard, which taps were reported, and what was seen or spoken. Begin
 * initializes the service and then subscribes, Open taps the button and gives the menu time to
 * open, and TakeHeard empties its record so that the next check starts afresh.
 */
#include "host/screen-reader/ScreenReader.h"
#include "host/testing/Ear.h"
#include "host/testing/Pictures.h"
#include "legacy/screens/back-button/BackButtonService.h"
#include "legacy/screens/testing/ScreensTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::BackButton;
using testing::ElementsAre, testing::IsEmpty;

namespace {

class BackButtonMenu : public Ombrel::Testing::ScreensTest {
 protected:
  void Begin(MenuType type = MenuType::Game) {
    // Initialize must clear this subscription. If it were kept, "too early" would turn up in the
    // lists that the tests compare.
    _service->BackButtonSelected.Add([this] { _heard.push_back("too early"); });
    Settled(_service->Initialize(type, Spawn(R"({"name": "Scene", "position": [3, 4, 5]})")));
    _service->BackButtonSelected.Add([this] { _heard.push_back("back"); });
    _service->CancelButtonSelected.Add([this] { _heard.push_back("cancel"); });
    _service->NoButtonSelected.Add([this] { _heard.push_back("no"); });
    _service->YesButtonSelected.Add([this] { _heard.push_back("yes"); });
    Step();
  }
  void Open() {
    Tap("Back_Button");
    StepFor(0.5s);
  }
  Lines TakeHeard() { return std::exchange(_heard, {}); }

  Injected<IBackButtonService> _service = Get<IBackButtonService>();
  Injected<IKeldricReadingBackButtonHandler> _key = Get<IKeldricReadingBackButtonHandler>();
  Lines _heard;
};

TEST_F(BackButtonMenu, EachAnswerIsReportedToldAndClosesTheMenu) {
  struct Case {
    std::string Button, Heard, Reported;
  } cases[] = {{"No_Button", "no", "ReturnMenuNoButton"},
               {"Cancel_Button", "cancel", "ReturnMenuXButton"},
               {"Yes_Button", "yes", "ReturnMenuYesButton"}};
  Begin();
  // One service goes through all the answers in turn, so each later case also shows that the menu
  // opens again after an answer.
  for (auto& [button, heard, reported] : cases) {
    Open();
    EXPECT_FALSE(ReachesTheGame());
    Tap(button);
    StepFor(0.3s);

    EXPECT_THAT(TakeHeard(), ElementsAre("back", heard));
    EXPECT_THAT(TakeTaps(), ElementsAre("BackButton", reported));
    EXPECT_TRUE(ReachesTheGame());
  }
}

TEST_F(BackButtonMenu, TheQuestionIsSpokenUnlessAScreenReaderReadsItAndYesCutsItShort) {
  Host::Testing::Ear ear;
  Begin();
  Open();
  Host::Testing::SavePicture("LegacyBackMenu");
  EXPECT_EQ(Find<Label>("Question_Text")->Text(), "Do you want to stop playing?");
  StepFor(90s);
  // The question is repeated for as long as the menu stays open, which makes three times in these
  // ninety seconds.
  EXPECT_THAT(ear.Take(), ElementsAre("legacy_StopPlaying", "legacy_StopPlaying", "legacy_StopPlaying"));

  bool wasSilent = false;
  // Looks at the player while the event is being raised, so it fails if the controller tells its
  // listeners before it stops the timeline.
  _service->YesButtonSelected.Add([&] { wasSilent = The<Scenes>().Find<TimelinePlayer>()->IsStopped(); });
  Tap("Yes_Button");
  EXPECT_TRUE(wasSilent);
  StepFor(0.3s);

  Lines read;
  The<ScreenReader>().Voice = [&](std::string text) { read.push_back(text); };
  The<ScreenReader>().SetEnabled(true, /*announces=*/false);
  // Throws away what was heard so far, so that the check below covers only the opening with the
  // screen reader on.
  ear.Take();
  Open();
  EXPECT_TRUE(IsSeen("Yes_Button"));
  StepFor(90s);
  EXPECT_THAT(ear.Take(), IsEmpty());
  EXPECT_THAT(read, testing::Contains("Do you want to stop playing?"));
}

TEST_F(BackButtonMenu, AMenuThatIsClosingTakesNoSecondAnswer) {
  Begin();
  Open();
  // Click is called on the buttons directly, with no step in between. The first Yes clears the
  // flag, and that alone turns away the second Yes and the No.
  for (auto button : {"Yes_Button", "Yes_Button", "No_Button"}) Find<Button>(button)->Click();

  EXPECT_THAT(TakeHeard(), ElementsAre("back", "yes"));
}

TEST_F(BackButtonMenu, TheBackKeyOpensAndClosesItOnceLoadingIsOver) {
  Begin();
  Finger.PressKey(Key::Escape);
  // The handler starts with IsLoading set, so this press goes to no listener.
  EXPECT_THAT(TakeHeard(), IsEmpty());

  _key->IsLoading = false;
  // The presses open, close and open the menu. The routine of the closing may still be waiting at
  // the last press, and must then find the flag set again and leave the panel visible.
  for (int i = 0; i < 3; ++i) Finger.PressKey(Key::Escape);
  StepFor(1s);

  EXPECT_THAT(TakeTaps(), ElementsAre("BackButton", "ReturnMenuXButton", "BackButton"));
  EXPECT_TRUE(IsSeen("Yes_Button")) << "the end of the closing must not hide the next opening";
}

TEST_F(BackButtonMenu, OnlyTheNewestListenerHearsTheKeyAndTheHubPassesItOn) {
  struct Listener : Object, virtual IBackButtonListener {
    // The count is 1 after the first press, so the answer is true and the key is used up.
    bool OnBackButtonPressed() override { return ++Presses; }
    int Presses = 0;
  };
  auto newer = Make<Listener>();
  Begin(MenuType::Hub);
  _key->IsLoading = false;
  _key->AddListener(newer.Get());
  _key->OnPresedKeldraBackButton();
  _key->RemoveListener(newer.Get());

  // With the newer listener gone the service is the last in the list again. This press opens the
  // menu and is passed on, and the next one closes it and is used up.
  EXPECT_FALSE(_key->OnPresedKeldraBackButton());
  EXPECT_TRUE(_key->OnPresedKeldraBackButton());
  // The service was not retired and still listens, but without its button it uses up the key and
  // raises nothing.
  Find("Scene")->DestroyNow();
  EXPECT_TRUE(_key->OnPresedKeldraBackButton());

  EXPECT_EQ(newer->Presses, 1);
  EXPECT_THAT(TakeHeard(), ElementsAre("back", "cancel"));
}

TEST_F(BackButtonMenu, APretestHasALargerButtonAndADisabledOneIsGone) {
  Begin(MenuType::Pretest);
  auto button = Find<RectTransform>("Back_Button");
  EXPECT_EQ(button->AnchoredPosition(), Vector2(50, -50));
  EXPECT_EQ(button->Size(), Vector2(160, 160));
  EXPECT_EQ(Find<Image>("Back_Button")->Sprite()->Name(), "BUT_Back");

  _service->SetIsEnabled(false);
  EXPECT_FALSE(_service->IsEnabled());
  EXPECT_FALSE(IsSeen("Back_Button"));
}

}  // namespace
