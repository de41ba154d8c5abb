/*
 * Runs the popup service inside a connected test app, from the request to the taps that close a
 * popup. The fixture installs and starts the service; a test then opens popups, steps frames, taps
 * buttons by their scene names and compares the results. Pause events and button callbacks write
 * into the same Story, so their order can be checked as well. Heard.Take() hands over the sounds
 * and empties the list, so an expectation covers what was heard since the previous one.
 */
#include "app/activity-events/ActivityState.h"
#include "app/popups/GenericPopup.h"
#include "app/popups/KeldraPopupService.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/popups/KeldraSharedPopupsService.h"
#include "app/states/LoadingScreenActions.h"
#include "app/testing/ConnectedTest.h"
#include "host/cameras/Camera.h"
#include "host/frame/Application.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel;
using namespace Ombrel::Shell;
using testing::ElementsAre;
using Sounds = Ombrel::AudioService::AudioService;

constexpr auto Question = "KeldraUIProduct_NarratorStopPlayingAudioClip";
constexpr auto No = "KeldraUIProduct_NarratorNoAudioClip";
constexpr auto Yes = "KeldraUIProduct_NarratorYesAudioClip";

// An activity whose start is done at once. The background test puts it into the scene before the
// application is paused.
struct IdleActivity : ActivityFramework::ActivityState {
  static void Describe(Description<IdleActivity>& d) { d.Name("IdleActivity").Bases<ActivityState>(); }
  Task<> Initialize() override { return {}; }
};

struct Popups : Ombrel::Testing::ConnectedTest {
  Popups() {
    KeldraPopupServiceInstaller::InstallBindings(Services());
    Service = Get<IKeldraPopupService>();
    Await(Service->Initialize());
    // Pausing also pauses the Narrator mixer group here, so the tests notice if a popup's own
    // voice stops together with it.
    Get<ApplicationEvents::PauseEvent>()->Register([this](bool isPaused) {
      Story.push_back(isPaused ? "paused" : "resumed");
      Get<Sounds>()->PauseMixerChannel(Ombrel::AudioService::MixerGroupNames::Narrator, isPaused);
    });
  }

  // The text is captured by value because the callback runs long after the argument has gone.
  Callback<> Tell(std::string what) {
    return [this, what] { Story.push_back(what); };
  }

  // The first callback belongs to Yes, the second to both No and the close button. The extra frame
  // after the wait lets the popup appear before a test looks for it.
  void AskToLeave() {
    Await(Get<KeldraSharedPopupsService>()->DisplayActivityExitPopup(Tell("leave"), Tell("stay")));
    Step();
  }

  // The button's object is named after its text, so the default one is found as "PopupButton
  // Quit".
  static Shared<GenericPopupConfigData> Notice(PopupButtonData button = {.ButtonOverrideText = "Quit"}) {
    auto notice = Make<GenericPopupConfigData>();
    notice->HeaderText = "Exit The Game";
    notice->BodyText = "Server Communication Error";
    notice->PopupButtonDataList = {button};
    return notice;
  }

  // Await passes on a failed opening as an exception, which the test with the missing icon relies
  // on.
  Shared<IPopupHandle> Show(Shared<GenericPopupConfigData> popup) {
    auto handle = Await(Service->ShowGenericPopup(popup));
    Step();
    return handle;
  }

  void OpenMeadow() {
    OpenScene(R"({"objects": [{"name": "Camera", "template": "ScreenCamera"},
      {"template": "ScreenCanvas", "children": [{"template": "MeadowBackdrop"}]}]})");
  }

  Ref<SceneObject> Seen(const std::string& name) { return The<Scenes>().Find(name); }
  std::string SeenText(const std::string& name) { return Seen(name)->Get<Label>()->Text(); }

  Injected<IKeldraPopupService> Service;
  Finger Hand{*this};
  Ear Heard;
  Lines Story;
};

TEST_F(Popups, TheExitPopupReadsItselfAloudAndNoClosesIt) {
  BeginSession("mia");
  OpenMeadow();
  // Without the loaded assets the popup has to wait for them, so this test covers an opening that
  // takes more than one frame.
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->ReleaseNonPersistentAssets();
  AskToLeave();
  SavePicture("popup-exit");
  EXPECT_EQ(SeenText("PopupBody"), "Hi Mia, are you sure you want to leave the game?");
  EXPECT_EQ(Seen("PopupButton No")->Layer().Name(), "Popup");

  // A button grows while its own clip is heard. Near full size the question and "No" have been
  // started but "Yes" has not, and three seconds later the voice has moved on and the button is
  // back at 1.
  StepUntil([&] { return Seen("PopupButton No")->LocalScale().x > 1.19f; });
  EXPECT_THAT(Heard.Take(), ElementsAre(Question, No));
  StepFor(3s);
  EXPECT_THAT(Heard.Take(), ElementsAre(Yes));
  EXPECT_EQ(Seen("PopupButton No")->LocalScale(), Vector3(1));
  // The reading repeats after a rest: 90 seconds hold two more complete rounds and no start of a
  // third.
  StepFor(90s);
  EXPECT_THAT(Heard.Take(), ElementsAre(Question, No, Yes, Question, No, Yes));

  Hand.Tap(Seen("PopupButton No"));
  EXPECT_THAT(Heard.Take(), ElementsAre("SFXClick"));
  // "stay" stands before "resumed" because the action runs while the popup is still open, and the
  // pause ends when it closes.
  EXPECT_THAT(Story, ElementsAre("paused", "stay", "resumed"));
  EXPECT_FALSE(Seen("Popups"));
  // As long as two rounds took before, so a reading loop that had outlived its popup would be
  // heard.
  StepFor(90s);
  EXPECT_THAT(Heard.Take(), ElementsAre());
}

TEST_F(Popups, EachButtonActsBeforeThePopupClosesAndFallsSilent) {
  // Both rounds use one fixture, hence the clearing of Story. Within the 4 seconds after the tap
  // the "No" clip would follow if the voice went on, so the question and the click alone show that
  // it stopped.
  for (auto [button, action] : {std::pair{"PopupButton Yes", "leave"}, {"PopupClose", "stay"}}) {
    Story.clear();
    AskToLeave();
    Hand.Tap(Seen(button));
    StepFor(4s);

    EXPECT_THAT(Story, ElementsAre("paused", action, "resumed"));
    EXPECT_THAT(Heard.Take(), ElementsAre(Question, "SFXClick"));
  }
}

TEST_F(Popups, TheExitPopupTakesAnyNameAsPlainText) {
  AskToLeave();
  EXPECT_THAT(SeenText("PopupBody"), testing::StartsWith("Hi Player,"));

  // An empty name falls back to "Player". In "<b>Bo" the opening bracket becomes "<lt>", which
  // gives "<lt>b>Bo": the label shows the characters instead of turning bold. Earlier popups stay
  // open below, and Seen finds the text of the newest.
  for (auto [name, greeting] : {std::pair{"", "Hi Player,"}, {"<b>Bo", "Hi <lt>b>Bo,"}}) {
    auto session = Services().Create<UserSession>("id", "parent", false, "token", "Sam",
                                                  ProfileList{Make<Profile>("child", name, 0, -1)});
    Get<IUserSessionService>()->SetUserSession(session);
    session->SetProfile("child");
    AskToLeave();
    EXPECT_THAT(SeenText("PopupBody"), testing::StartsWith(greeting));
  }
}

TEST_F(Popups, ANewerOneSilencesTheOlderWhichThenBeginsAgain) {
  Shared<Ombrel::AudioService::SoundPlayInstance> voice;
  Get<Sounds>()->AddOnSoundPlayedCallback([&](auto sound) { voice = sound; });
  AskToLeave();
  EXPECT_EQ(voice->State(), Ombrel::AudioService::SoundState::Playing);  // although its group has been paused
  auto noButton = Seen("PopupButton No");
  // Waits until the button has begun to grow, so that the reset to 1 below has something to undo.
  StepUntil([&] { return noButton->LocalScale().x > 1; });

  auto notice = Show(Notice());
  EXPECT_EQ(voice->State(), Ombrel::AudioService::SoundState::Stopped);
  EXPECT_EQ(noButton->LocalScale(), Vector3(1));
  EXPECT_FALSE(noButton->IsActiveInHierarchy());
  // Long enough for the older popup to reach "Yes" if it were still reading; the list ends at
  // "No".
  StepFor(4s);
  EXPECT_THAT(Heard.Take(), ElementsAre(Question, No));
  EXPECT_TRUE(Service->IsPopupOpen(notice));

  Hand.Tap(Seen("PopupButton Quit"));
  EXPECT_FALSE(Service->IsPopupOpen(notice));
  // The older popup starts again from its question, not from where it was cut off. Click and
  // question belong to the same tap, so their order is left open.
  EXPECT_THAT(Heard.Take(), testing::UnorderedElementsAre("SFXClick", Question));
  // Two popups make one pause, and closing the upper one does not end it while the other is open.
  EXPECT_THAT(Story, ElementsAre("paused"));
}

TEST_F(Popups, TwoPressesInOneFrameCountOnce) {
  auto below = Show(Notice());
  AskToLeave();

  // Both buttons are looked up before the first click, and no frame passes between the clicks. The
  // first one decides: "leave" is not called, and the second click does not reach the popup below.
  for (auto& button : {Seen("PopupButton No"), Seen("PopupButton Yes")}) button->Get<Button>()->Click();
  EXPECT_THAT(Story, ElementsAre("paused", "stay"));
  EXPECT_TRUE(Service->IsPopupOpen(below));
}

TEST_F(Popups, ClosingAllIsSilentEvenFromAButtonsAction) {
  AskToLeave();
  // The action closes the very popup whose button is being handled, together with the exit popup
  // under it.
  Show(Notice({.ButtonAction = [&] { Service->CloseAllPopups(); }, .ButtonOverrideText = "Quit"}));
  // Drops the question that the exit popup has asked, so the later check starts from silence.
  Heard.Take();

  Hand.Tap(Seen("PopupButton Quit"));
  StepFor(4s);
  EXPECT_FALSE(Service->IsAnyPopupOpen());
  EXPECT_EQ(Find("Popups")->ChildCount(), 0);
  // Neither the click nor a new reading by the exit popup is heard. Story shows that closing all
  // calls neither "leave" nor "stay", yet still ends the pause.
  EXPECT_THAT(Heard.Take(), ElementsAre());
  EXPECT_THAT(Story, ElementsAre("paused", "resumed"));
}

TEST_F(Popups, ClosingAllAlsoKeepsAwayWhatIsAboutToOpen) {
  // Makes the opening wait for its assets; otherwise it could be done before CloseAllPopups, and
  // the assertion below guards that.
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->ReleaseNonPersistentAssets();
  auto opening = Service->ShowGenericPopup(Notice());
  ASSERT_FALSE(opening.IsDone());
  Service->CloseAllPopups();
  StepFor(1s);
  // Whoever awaits the opening gets a cancellation instead of a handle to a popup that was not
  // shown.
  EXPECT_TRUE(opening.Failure().Is<OperationCancelledException>());
  EXPECT_EQ(Find("Popups")->ChildCount(), 0);
}

TEST_F(Popups, ComingBackFromTheBackgroundKeepsTheActivityPaused) {
  SceneObject::Create("Activity")->Add<IdleActivity>();
  auto goAwayAndReturn = [] {
    The<Application>().SetPaused(true);
    The<Application>().SetPaused(false);
  };

  AskToLeave();
  goAwayAndReturn();
  // Going away and returning adds no entry while the popup is open: neither a second pause nor an
  // early resume. After it has closed, the same trip gives one of each.
  EXPECT_THAT(Story, ElementsAre("paused"));

  Hand.Tap(Seen("PopupClose"));
  goAwayAndReturn();
  EXPECT_THAT(Story, ElementsAre("paused", "stay", "resumed", "paused", "resumed"));
}

// No scene is opened here, so the popup has to be drawn and touched without a scene camera. The
// sampled pixel shows that it lies above the loading screen.
TEST_F(Popups, OneIsSeenAndTouchedOverALoadingScreenWithoutAnyCamera) {
  Await(Get<ApplicationStateLoader::Loading::LoadingScreenActions>()->ShowLoadingScreen(
      Load<Template>("DefaultLoadingScreen")));
  Show(Notice({.ButtonColor = PopupButtonColor::Blue, .ButtonAction = Tell("quit"), .ButtonOverrideText = "Quit"}));

  EXPECT_EQ(ColorAt(SavePicture("popup-notice"), 270, 350), "#FFFFEE");
  EXPECT_EQ(Seen("PopupButton Quit")->Get<RectTransform>()->Width(), 445);
  Hand.Tap(Seen("PopupButton Quit"));
  EXPECT_THAT(Story, ElementsAre("paused", "quit", "resumed"));
}

TEST_F(Popups, TheirCameraIsStackedWhileOneIsOpenAndTheyOutliveTheScene) {
  OpenMeadow();
  Show(Notice());
  // The scene's camera carries the popup camera in its stack just while a popup is open, so the
  // stack is empty again after the tap.
  EXPECT_THAT(Find<Camera>("Camera")->Stack(), ElementsAre(Find<Camera>("PopupCamera")));
  Hand.Tap(Seen("PopupClose"));
  EXPECT_TRUE(Find<Camera>("Camera")->Stack().empty());

  Show(Notice());
  // Replaces the scene under an open popup, which must still take the tap on its close button.
  OpenMeadow();
  StepFor(0.4s);  // no second tap on the same place
  Hand.Tap(Seen("PopupClose"));
  EXPECT_FALSE(Service->IsAnyPopupOpen());
}

TEST_F(Popups, AButtonLooksAsItsDataSays) {
  struct Case {
    PopupButtonData Data;
    std::string Text;
    const char* Ground;
  };
  // The first case shows the default ground. The second shows that an override text wins over the
  // button text, with the icon put before it as a sprite tag. The third shows a colour override
  // beating the default.
  const Case cases[] = {
      {{.ButtonText = PopupButtonText::TryAgain}, "Try Again", "#949494"},
      {{.ButtonColor = PopupButtonColor::Blue,
        .ButtonIcon = PopupButtonIcon::Cross,
        .ButtonText = PopupButtonText::No,
        .ButtonOverrideText = "Later"},
       R"(<sprite="popup_icon_x" name="popup_icon_x">Later)",
       "#2079FB"},
      {{.PopButtonColorOverride = Color::Black(), .ButtonText = PopupButtonText::Yes}, "Yes", "#000000"},
  };
  for (auto& [data, text, ground] : cases) {
    Show(Notice(data));
    // Taken by position because the button's name changes with its text.
    auto button = Seen("PopupButtons")->Child(0);
    EXPECT_EQ(button->GetBelow<Label>()->Text(), text);
    EXPECT_EQ(button->Get<Image>()->Color(), Color::Parse(ground));
  }
}

TEST_F(Popups, AHandleChangesTextsAndIconButNotTheButtons) {
  auto handle = Show(Notice());

  for (auto icon : MembersOf<PopupIconImage>()) {
    // Carries a "Yes" button on purpose: the update must leave "Quit" in place.
    auto news = Notice({.ButtonText = PopupButtonText::Yes});
    news->HeaderText = NameOf(icon);
    news->PopupIconDefaultImage = icon;
    Await(handle->UpdatePopup(news));

    EXPECT_EQ(SeenText("PopupTitle"), news->HeaderText);
    EXPECT_THAT(GenericPopupConfigData::GetPopupIconImage(icon),
                testing::HasSubstr(Seen("PopupIcon")->Get<Image>()->Sprite()->Name()));
    EXPECT_TRUE(Seen("PopupButton Quit"));
    SavePicture("popup-" + news->HeaderText);
  }

  Service->CloseAllPopups();
  Step();
  // A handle may outlive its popup, and updating it then does nothing harmful.
  EXPECT_NO_THROW(Await(handle->UpdatePopup(Notice())));
}

TEST_F(Popups, ALongTitleShrinksToOneLine) {
  auto notice = Notice();
  notice->HeaderText = "Something has gone a little wrong here";
  notice->BodyText = "We can't find your games just now. Ask a grown-up to check the connection, and then try again.";
  Show(notice);
  SavePicture("popup-long-texts");
  EXPECT_EQ(Seen("PopupTitle")->Get<Label>()->Boxes().Lines().size(), 1);
}

TEST_F(Popups, WithoutItsOverlayTheServiceCannotStart) {
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->AllowLoading(false);
  // The fixture has started the service once already; this second start has to load the overlay
  // again and fails.
  EXPECT_THROW(Await(Service->Initialize()), KeldraPopupServiceNullObjectTemplateException);
}

TEST_F(Popups, OneThatCannotBeSetUpLeavesNothingBehind) {
  auto broken = Notice();
  broken->IconImageAddressableKey = "NoSuchIcon";

  EXPECT_ANY_THROW(Show(broken));
  // Gives the half-built popup two frames to go away before the children are counted.
  Step(2);
  EXPECT_EQ(Find("Popups")->ChildCount(), 0);
  EXPECT_FALSE(Service->IsAnyPopupOpen());
  // The failure comes before the pause event, so there is no pause left to end.
  EXPECT_THAT(Story, ElementsAre());
}

}  // namespace
