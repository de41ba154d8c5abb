/*
 * Plays a user at the child selection screen with a scripted finger, against a sample platform,
 * and checks what is shown, heard, sent and logged. The fixture signs the sample teacher in and
 * then forgets the requests this made, so that counts begin at zero. Screen tests enter by Enter
 * or EnterAs, then tap objects by name; Choose and Try bundle the taps for a menu entry and a
 * picture. Taking the log or the heard lines empties them, so later checks see what came after.
 * The last two tests run the state loader between two empty scenes.
 */
#include <set>

#include "app/audio/AudioService.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/states/StateLoaderActions.h"
#include "app/ui/KeldraUIInstaller.h"
#include "host/device/Browser.h"
#include "host/device/DeepLinks.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/ui/InputField.h"
#include "host/web/Web.h"
#include "host/window/Screen.h"
#include "shell/activity-loading/ActivityRemoteProcessorInstaller.h"
#include "shell/child-selection/picture-password/PicturePasswordAPIProcessor.h"
#include "shell/child-selection/picture-password/PicturePasswordEvents.h"
#include "shell/child-selection/picture-password/PicturePasswordInstaller.h"
#include "shell/kill-switch/KillSwitchInstaller.h"
#include "shell/signin/ILoginService.h"
#include "shell/startup/ShellStateLoader.h"
#include "shell/testing/ShellTest.h"
#include "shell/wrap-up/ReadingWrapUpScreenInstaller.h"

namespace Ombrel::Keldra::ChildSelection {
namespace {

using namespace Host;
using namespace Shell;
using ApplicationStateLoader::Loading::LoadingScreen;
using Host::Testing::SavePicture;
using Sample::Mishap;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::Not, testing::SizeIs;

constexpr auto DefaultClassroomPath = "/Teacher/SetDefaultClassroom/";
constexpr auto SavePicturePath = "/Profile/SavePicturePassword/";

// The real state, for the sample teacher unless a test signs somebody else in.
struct ChildSelection : Ombrel::Testing::ShellTest {
  ChildSelection() {
    The<Screen>().SetSize({1280, 800});
    KeldraUIInstaller::InstallBindings(Services());
    PicturePassword::Installers::PicturePasswordInstaller::InstallBindings(Services());
    Get<PicturePassword::Events::PicturePasswordSuccessEvent>()->Register([this] { ++_successes; });
    Get<ILoginService>()->OnLogoutSuccess([this] { ++_logouts; });
    Get<AudioService::AudioService>()->AddOnSoundPlayedCallback([this](auto sound) { _lastLine = sound; });
    SignIn();
    // Must follow SignIn, or the sign-in's own requests would turn up in Sent().
    Platform.ForgetRequests();
  }

  void Enter() {
    auto state = Load<ApplicationFramework::StateConfiguration>("KeldraChildSelection_ApplicationConfiguration");
    ASSERT_TRUE(Await(Get<ApplicationStateLoader::StateLoaderActions>()->LoadState(state)));
    // A set-up that fails leaves the loading screen up and records a way back, so waiting for the
    // screen to go would not be enough.
    StepUntil([&] { return !The<Scenes>().Find<LoadingScreen>() || !WaysBack.empty(); });
  }
  template <class List>
  void EnterAs(const char* userType, List list, bool isSSOLogin = false) {
    // Takes over the token of the session that is signed in, so a sign-in must have come before.
    auto session = Make<UserSession>("teacher-1", userType, isSSOLogin, Session()->Token(), "Mr. <b>Lee", list);
    // The first classroom is the chosen one; without classrooms none is set.
    if (!session->Classrooms().empty()) session->SetClassroom(session->Classrooms().front()->Id());
    Get<IUserSessionService>()->SetUserSession(session);
    Enter();
  }
  static Shared<Profile> Child(const std::string& name, int picture = 1) {
    // The id is the name in lower case, so two calls with one name give the same child for two
    // classrooms. The third value comes from the last letter: "Zoe" ends in 'e', which is 101, and
    // 101 % 40 is 21.
    return Make<Profile>(ToLower(name), name, name.back() % 40, picture);
  }

  void Tap(Ref<SceneObject> object) {
    _finger.Tap(object);
    // Gives the screen time to react before the next step. Tests of hasty users call _finger.Tap
    // or Click themselves to leave this pause out.
    StepFor(0.4s);
  }
  void Tap(const std::string& name) { Tap(Find(name)); }
  void Confirm(const std::string& password) {
    // A retry must not depend on what the last attempt left in the field.
    Find<InputField>("AdultPassword")->SetText("");
    _finger.Type(Find("AdultPassword"), password);
    Tap("ConfirmPassword");
  }
  void Choose(const std::string& entry) {
    Tap("GrownUpMenu");
    Tap(entry);
    // After single sign-on no password is asked for. Otherwise the sample teacher's is typed, so
    // this does not suit the parent, whose test confirms by itself.
    if (!Session()->SSOLogin()) Confirm("sunshine");
  }
  void Try(int picture) {
    // Finds the picture by its number, not its place, because the order changes between tries.
    Tap(Format("Picture {0}", picture));
    Tap("PictureLogin");
  }

  static bool Shows(const std::string& name) { return bool(The<Scenes>().Find(name)); }
  std::string TextOf(const std::string& path) { return Find<Label>(path)->Text(); }
  Lines Rows() {  // the children's names, a line for each row
    Lines rows;
    for (auto& row : Find("Rows")->Children()) {
      Lines names;
      for (auto& label : row->GetAllBelow<Label>()) names.push_back(label->Text());
      // A row without labels gives an empty string, not a missing line.
      rows.push_back(fmt::to_string(fmt::join(names, " ")));
    }
    return rows;
  }
  // Tests also call this without opening the menu first.
  Lines Entries() {  // the bold one with a star
    Lines entries;
    for (auto& label : Find("Dropdown")->GetAllBelow<Label>())
      entries.push_back(label->Text() + (label->IsBold() ? "*" : ""));
    return entries;
  }
  Lines Pictures() {
    Lines pictures;
    // Keeps the order of the buttons, so that two results can be compared for a reshuffle.
    for (auto& button : Find("Pictures")->GetAllBelow<Button>())
      pictures.push_back(button->TargetImage()->Sprite()->Name());
    return pictures;
  }
  // One line for each attempt that was reported, such as "3 false" for a wrong picture 3.
  Lines Tries() {
    Lines tries;
    for (auto& event : Events("user.authenticate"))
      tries.push_back(JsonText(event["password_selected"]) + " " + JsonText(event["success"]));
    return tries;
  }
  // The path may be a part of the whole: "/User/" also finds "/User/Login/".
  Lines Sent(const std::string& path) {
    Lines arguments;
    for (auto& request : Platform.Requests(path)) arguments.push_back(request.Arguments.dump());
    return arguments;
  }

  Host::Testing::Finger _finger{*this};
  Host::Testing::Ear _ear;
  // Replaced by the callback whenever a sound is played, so a test can ask whether the latest line
  // was stopped.
  Shared<AudioService::SoundPlayInstance> _lastLine;
  int _successes = 0, _logouts = 0;
};

// The menu

TEST_F(ChildSelection, ATeacherShowsAllClassroomsWithThePassword) {
  Enter();
  EXPECT_THAT(_ear.Take(), ElementsAre("narr_FindYourself"));
  EXPECT_EQ(TextOf("GrownUpMenu/Name"), "Ms. Rivera");
  // Children stand in order of name, five to a row: seven fill the first row and leave two for the
  // second.
  EXPECT_THAT(Rows(), ElementsAre("Ava Leo Lily Mia Noah", "Omar Zoe"));
  SavePicture("children-classroom");

  Tap("GrownUpMenu");
  EXPECT_THAT(Entries(), ElementsAre("Ladybugs*", "Owls", "All", "Help Center", "Logout"));
  SavePicture("children-dropdown");
  // The point halfway between two entries belongs to neither, and a tap there must not close the
  // menu.
  _finger.Tap((ScriptedFinger::Uncovered(Find("Ladybugs")) + ScriptedFinger::Uncovered(Find("Owls"))) / 2.0f);
  EXPECT_TRUE(Shows("Dropdown"));
  Tap("All");
  // Escape drops the question and the choice with it, so the menu has to be opened and the entry
  // tapped again.
  _finger.PressKey(Key::Escape);
  EXPECT_FALSE(Shows("AdultPassword"));
  Tap("GrownUpMenu");
  Tap("All");
  // Confirming an empty field sends nothing and shows no error; the field just keeps the focus.
  Tap("ConfirmPassword");
  EXPECT_TRUE(Find<InputField>("AdultPassword")->HasFocus());
  EXPECT_FALSE(Shows("PasswordError"));
  EXPECT_THAT(Sent("/User/"), IsEmpty());
  Confirm("moonshine");
  EXPECT_EQ(TextOf("PasswordError"), "Incorrect password.\nPlease try again.");
  // Taking the error here lets the next check count from zero again.
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  EXPECT_TRUE(Find<InputField>("AdultPassword")->HasFocus());
  EXPECT_EQ(Find<InputField>("AdultPassword")->Text(), "");
  SavePicture("children-adult-password");

  // A platform that does not answer gets another text than a wrong password, and the popup stays
  // open for the retry after Start.
  Platform.Stop();
  Confirm("sunshine");
  EXPECT_EQ(TextOf("PasswordError"), Shell::LoginResponse::NoAnswerText);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  Platform.Start();

  Confirm("sunshine");
  EXPECT_FALSE(Shows("AdultPassword") || Shows("Dropdown"));
  EXPECT_THAT(Sent(DefaultClassroomPath), ElementsAre(R"({"teacher_id":"teacher-1","classroom_id":"All"})"));
  // The twelve children of all classrooms make two full rows and a rest of two.
  EXPECT_THAT(Rows(), ElementsAre("Ava Ben Kai Leo Lily", "Mia Noah Omar Priya Sofia", "Theo Zoe"));
  EXPECT_EQ(TextOf("ClassName"), "All");

  // Choosing what is already shown is not saved again: the count of requests stays at the one from
  // before.
  Choose("All");
  EXPECT_THAT(Sent(DefaultClassroomPath), SizeIs(1));
  EXPECT_THAT(Entries(), ElementsAre("Ladybugs", "Owls", "All*", "Help Center", "Logout"));
}

TEST_F(ChildSelection, ClassroomsAreToldApartByTheirIdsAndChildrenListedOnce) {
  // Both classrooms have the same name and share Zoe, so neither a name nor a plain joining of the
  // lists would do.
  EnterAs("teacher",
          ClassroomList{Make<Classroom>("ladybugs", ProfileList{Child("bo"), Child("Zoe")}, "Bees"),
                        Make<Classroom>("owls", ProfileList{Child("Zoe"), Child("Al")}, "Bees")},
          /*isSSOLogin=*/true);
  Tap("GrownUpMenu");
  // The two entries read alike, so the second is found by its place.
  Tap(Find("Entries")->Child(1));
  EXPECT_THAT(Rows(), ElementsAre("Al Zoe"));
  EXPECT_THAT(Entries(), ElementsAre("Bees", "Bees*", "All", "Help Center", "Logout"));
  EXPECT_THAT(Sent(DefaultClassroomPath), ElementsAre(HasSubstr("owls")));
  Choose("All");
  // Four listings give three children, as Zoe counts once. Capitals sort before small letters,
  // which puts "bo" last.
  EXPECT_THAT(Rows(), ElementsAre("Al Zoe bo"));
}

TEST_F(ChildSelection, AParentHasOnlyHelpAndLogout) {
  // Replaces the fixture's teacher by a parent, who has another password.
  Await(Get<ILoginService>()->LoginWithCredentials("parent@example.com", "rainbow"));
  Enter();
  EXPECT_EQ(TextOf("ClassName"), "My Children");
  EXPECT_THAT(Rows(), ElementsAre("Ella Max"));
  Tap("GrownUpMenu");
  EXPECT_THAT(Entries(), ElementsAre("Help Center", "Logout"));
  SavePicture("children-parent");
  Tap("Help Center");
  Confirm("rainbow");
  EXPECT_THAT(The<Browser>().Opened(), ElementsAre(testing::EndsWith("/hc/en-us")));

  Tap("GrownUpMenu");
  Tap("Logout");
  _finger.Type(Find("AdultPassword"), "rainbow");
  // The Return key must do the same as the confirm button.
  _finger.PressKey(Key::Return);
  Step(3);
  EXPECT_EQ(_logouts, 1);
  // Logging out is no failure, so it must not be recorded as a way back.
  EXPECT_THAT(WaysBack, IsEmpty());
  EXPECT_THAT(Sent(DefaultClassroomPath), IsEmpty());
}

TEST_F(ChildSelection, AHomeSchoolSeesItsChildrenAndATeacherWithoutAnyANote) {
  EnterAs("homeschool_student", ProfileList{Child("Ivy")});
  EXPECT_THAT(Rows(), ElementsAre("Ivy"));
  EXPECT_FALSE(Shows("EmptyRoster"));
  // Enters a second time with a new session; with no classroom to choose, "All" is the marked
  // entry and the note appears.
  EnterAs("teacher", ClassroomList{});
  EXPECT_TRUE(Shows("EmptyRoster"));
  EXPECT_THAT(Entries(), ElementsAre("All*", "Help Center", "Logout"));
  SavePicture("children-none");
}

TEST_F(ChildSelection, ManyChildrenAndManyClassroomsScroll) {
  ProfileList children;
  // Counting from 10 gives all names two digits, so their order as text is also their order as
  // numbers.
  for (int i = 10; i < 40; ++i) children.push_back(Make<Profile>(std::to_string(i), Format("Child {0}", i), i, 1));
  ClassroomList classrooms;
  for (int i = 0; i < 14; ++i)
    classrooms.push_back(Make<Classroom>(std::to_string(i), children, Format("Room {0}", i)));
  EnterAs("teacher", classrooms);
  ASSERT_THAT(Rows(), SizeIs(7));
  // Thirty children fill six rows of five; the seventh row is there but empty.
  EXPECT_EQ(Rows().back(), "");

  // The size used last stays in force, and the drags below are measured for 1280 by 800.
  for (auto [width, height] : {std::pair(1024, 768), {1600, 720}, {1280, 800}}) {
    The<Screen>().SetSize({width, height});
    Step();
    SavePicture(Format("children-thirty-{0}", width));
    Tap("GrownUpMenu");
    SavePicture(Format("children-classrooms-{0}", width));
    // With fourteen classrooms in the list, Logout must still be within reach of the finger.
    Tap("Logout");
    Tap("CancelPassword");
  }

  // Child 39 is in the sixth row, which is out of view until the list has been dragged.
  EXPECT_ANY_THROW(Tap("Child 39"));
  for (int i = 0; i < 2; ++i) _finger.Drag({640, 100}, {640, 620});
  // Lets the list come to rest; otherwise the tap could miss the child.
  StepFor(2s);
  // The drags began and ended over the list, and must not have counted as taps on a child.
  EXPECT_FALSE(Session()->SelectedProfile());
  Tap("Child 39");
  EXPECT_EQ(TextOf("StudentDock/StudentIcon(Clone)/Name"), "Child 39");
}

TEST_F(ChildSelection, EveryNameIsWhole) {
  const Lines names{"Elizabeth Montgomery",
                    "Bartholomew Featherstone-Haugh",
                    "Maria del Carmen Rodríguez López",
                    "Anne-Katharina \"Käthe\" Schwarzenberger",
                    "Nguyễn Thị Phương Thảo",
                    "Oluwaseun Adébáyọ̀",
                    "Siobhán O’Shaughnessy",
                    "Александра Константинова",
                    "Αλέξανδρος Παπαδόπουλος",
                    "محمد عبد الرحمن",
                    "فاطمة (Fatima) الزهراء",
                    "נועה בן־דוד",
                    "आरव श्रीवास्तव",
                    "กัญญารัตน์ ศรีสุวรรณ",
                    "李小明",
                    "歐陽靖雯 \"Vivian\"",
                    "山田 さくら",
                    "スーザン・ベーカー",
                    "김민준",
                    "박서연 Emily"};
  ProfileList children;
  for (auto& name : names) children.push_back(Make<Profile>(name, name, int(children.size()), 1));
  // The classrooms differ only in their last word, so a shortened name would make them look alike.
  EnterAs("teacher",
          ClassroomList{Make<Classroom>("1", children, "Early Readers with Ms. Rivera, mornings"),
                        Make<Classroom>("2", children, "Early Readers with Ms. Rivera, afternoons")},
          /*isSSOLogin=*/true);

  // Collects the texts of labels that were laid out with an ellipsis, from the whole screen and
  // not just the children's names.
  auto cutOff = [] {
    Lines texts;
    for (auto& label : The<Scenes>().FindAll<Label>())
      if (label->Boxes().EllipsisAt()) texts.push_back(label->Text());
    return texts;
  };
  for (auto [width, height] : {std::pair(1024, 768), {1600, 720}, {1280, 800}}) {
    The<Screen>().SetSize({width, height});
    Step();
    SavePicture(Format("children-names-{0}", width));
    Tap("GrownUpMenu");
    SavePicture(Format("children-names-menu-{0}", width));
    EXPECT_THAT(cutOff(), IsEmpty()) << width;
    // A second tap on the same button closes the menu, so that the child can be tapped.
    Tap("GrownUpMenu");
    Tap(names[1]);
    SavePicture(Format("children-names-password-{0}", width));
    EXPECT_THAT(cutOff(), IsEmpty()) << width;
    Tap("ClosePictures");
  }
}

TEST_F(ChildSelection, AnImpatientGrownUpGetsOnePopupAndOneCheckAndMayCancelIt) {
  Enter();
  for (int i = 0; i < 2; ++i) _finger.Tap(Find("GrownUpMenu"));
  StepFor(0.3s);
  // Click goes straight to the button, so both clicks come without any time between them.
  for (int i = 0; i < 2; ++i) Find<Button>("Logout")->Click();
  StepFor(0.3s);
  _finger.Type(Find("AdultPassword"), "sunshine");
  // All three clicks come while the first check is under way: one request is sent, and after the
  // cancel its answer must not log anybody out.
  for (auto button : {"ConfirmPassword", "ConfirmPassword", "CancelPassword"}) Find<Button>(button)->Click();
  StepFor(0.3s);
  EXPECT_THAT(Sent("/User/"), SizeIs(1));
  EXPECT_FALSE(Shows("AdultPassword") || Shows("Dropdown"));
  EXPECT_EQ(_logouts, 0);
}

TEST_F(ChildSelection, TheOldChildrenCannotBeTappedWhileTheClassroomIsSaved) {
  Enter();
  Tap("GrownUpMenu");
  Tap("Owls");
  // Slows down the saving of the classroom alone; the password check before it is answered as
  // usual.
  Platform.Suffer(Mishap::Slow(60s).On(DefaultClassroomPath));
  _finger.Type(Find("AdultPassword"), "sunshine");
  // Turned off so that the screen can be looked at while the request is still open, and turned on
  // again before the new children are awaited.
  The<Web>().WaitsForTransfers = false;
  Tap("ConfirmPassword");
  StepUntil([&] { return Shows("Spinner"); }, 3600s);
  // Mia belongs to the classroom that is being left, and must be out of reach as soon as the
  // spinner shows.
  EXPECT_ANY_THROW(Tap("Mia"));

  Platform.Recover();
  The<Web>().WaitsForTransfers = true;
  StepFor(0.3s);
  // Ben is not among the Ladybugs, so this tap works only once the Owls are shown.
  Tap("Ben");
}

TEST_F(ChildSelection, AFailedSetUpTakesTheWayBack) {
  // Broken content stands in the way of the rows, which the set-up cannot do without.
  AddContent("SelectionRow.template.json", "broken");
  Enter();
  EXPECT_THAT(WaysBack, ElementsAre(ShellState::ChildSelection));
  EXPECT_TRUE(The<Scenes>().Find<LoadingScreen>());
  EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr("SelectionRow")));
}

TEST_F(ChildSelection, TheChildrenAreAskedAgainWhileNobodyTouchesTheScreen) {
  Enter();
  StepFor(85s);
  // Once on entering and twice more within 85 seconds.
  EXPECT_THAT(_ear.Take(), ElementsAre("narr_FindYourself", "narr_FindYourself", "narr_FindYourself"));

  // The pictures have a close button of their own, while the menu is closed by the button that
  // opens it.
  for (auto [open, close] : {std::pair{"Lily", "ClosePictures"}, {"GrownUpMenu", "GrownUpMenu"}}) {
    Tap(open);
    StepFor(85s);
    EXPECT_THAT(_ear.Take(), Not(Contains("narr_FindYourself"))) << open;
    Tap(close);
    // Closing starts the wait anew: nothing is heard after 15 seconds, and the line comes once in
    // the next 10.
    StepFor(15s);
    EXPECT_THAT(_ear.Take(), Not(Contains("narr_FindYourself"))) << open;
    StepFor(10s);
    EXPECT_THAT(_ear.Take(), ElementsAre("narr_FindYourself")) << open;
  }
}

// Picture passwords

TEST_F(ChildSelection, ThreeWrongPicturesLeadToTheTeacherAndTheRightOneOn) {
  Enter();
  _ear.Take();
  Tap("Lily");
  // Login stays disabled until a picture has been picked.
  EXPECT_FALSE(Find<Button>("PictureLogin")->IsInteractable());
  const Lines firstOrder = Pictures();
  // The set drops duplicates, so its size shows that twelve different pictures are on offer.
  EXPECT_EQ(std::set(firstOrder.begin(), firstOrder.end()).size(), 12u);
  SavePicture("children-pictures");

  Try(3);
  EXPECT_EQ(TextOf("SelectPassPopup(Clone)/Card/Title"), "OOPS WRONG PICTURE TRY AGAIN");
  // After a wrong picture the same twelve come back in another order.
  EXPECT_THAT(Pictures(), testing::AllOf(testing::UnorderedElementsAreArray(firstOrder), testing::Ne(firstOrder)));
  EXPECT_FALSE(Find<Button>("PictureLogin")->IsInteractable() || Shows("PictureMarker"));
  // Picking 7, the right one, without confirming it is no attempt: the next Try picks 4 in its
  // place, and 7 is missing from the tries until the end.
  Tap("Picture 7");
  SavePicture("children-picture-picked");
  Try(4);
  Try(5);
  EXPECT_THAT(_ear.Take(), ElementsAre("narr_SelectPic", "narr_Oops", "narr_Oops", "narr_AskTeacher"));
  // The third wrong picture closes the choice and sends the child to the teacher.
  EXPECT_FALSE(Shows("Pictures"));
  SavePicture("children-ask-teacher");
  EXPECT_EQ(_lastLine->SoundConfig()->AudioMixerGroup(), AudioService::MixerGroupNames::Narrator);
  Tap("AskTeacherOk");
  // Closing the popup cuts its spoken line short.
  EXPECT_EQ(_lastLine->State(), AudioService::SoundState::Stopped);
  EXPECT_EQ(_successes, 0);

  // Opening again starts afresh, with the first title and no wrong tries counted.
  Tap("Lily");
  EXPECT_EQ(TextOf("SelectPassPopup(Clone)/Card/Title"), "SELECT YOUR PASSWORD");
  EXPECT_EQ(Find<Image>("Picture 7/Image")->Sprite()->Name(), "picturePass_7");
  Try(7);
  EXPECT_EQ(_successes, 1);
  EXPECT_THAT(Tries(), ElementsAre("3 false", "4 false", "5 false", "7 true"));
  ASSERT_THAT(Events("user.login"), SizeIs(1));
  // The login is reported under the teacher's id, not the child's.
  EXPECT_EQ(JsonText(Events("user.login")[0]), R"({"user_id":"teacher-1","source":"roster"})");
}

TEST_F(ChildSelection, EachOpeningCountsAnewAndIsForTheChildTappedLast) {
  Enter();
  // Two children are tapped with no time between, and the popup must be for the second.
  for (auto child : {"Ava", "Lily"}) Find<Button>(child)->Click();
  StepFor(0.3s);
  EXPECT_EQ(TextOf("StudentDock/StudentIcon(Clone)/Name"), "Lily");
  EXPECT_FALSE(Find<Button>("StudentDock/StudentIcon(Clone)")->IsInteractable());
  // Neither picture is Lily's. With the wrong one for Mia below that makes three, but spread over
  // two openings, so no teacher is called.
  Try(3);
  Try(1);
  Tap("ClosePictures");
  EXPECT_EQ(_lastLine->State(), AudioService::SoundState::Stopped);

  Tap("Mia");
  EXPECT_EQ(TextOf("StudentDock/StudentIcon(Clone)/Name"), "Mia");
  Try(7);
  Try(1);
  EXPECT_EQ(_successes, 1);
}

TEST_F(ChildSelection, APictureThatDidNotLoadCannotBePickedAndIsTriedAgain) {
  AddContent("picturePass_2.svg", "broken");
  AddContent("narr_SelectPic.wav", "broken");
  Enter();
  Tap("Lily");
  // One error is for the picture and one for the spoken line; the popup opens in spite of both.
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(2));
  Tap("Picture 2");
  EXPECT_FALSE(Shows("PictureMarker"));

  // The picture is mended while the popup is open. The wrong try after it renews the pictures, and
  // from then on 2 can be picked.
  AddContent("picturePass_2.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)");
  Try(3);
  Try(2);
  Try(7);
  EXPECT_THAT(Tries(), ElementsAre("3 false", "2 false", "7 true"));
}

TEST_F(ChildSelection, ANewChildChoosesAPictureAndHasItFromThenOn) {
  Enter();
  _ear.Take();
  Tap("Leo");
  // For choosing, the pictures stand in order of number: the ninth place, index 8, holds picture
  // 9.
  EXPECT_EQ(Pictures().at(8), "picturePass_9");
  SavePicture("children-new-picture");
  // Closing without a choice saves nothing, so the next tap on Leo leads to the same popup.
  Tap("CloseNewPicture");
  Tap("Leo");
  Tap("Picture 9");
  Tap("PictureNo");
  StepFor(25s);
  // Without the pause of Tap, this shows that the chosen picture is there at once.
  _finger.Tap(Find("Picture 5"));
  EXPECT_EQ(Find<Image>("ChosenPicture")->Sprite()->Name(), "picturePass_5");
  StepFor(0.3s);
  // The lines come from two openings, picture 9, the No that leads back, a reminder during the 25
  // seconds, and picture 5.
  EXPECT_THAT(_ear.Take(), ElementsAre("narr_SetPassword", "narr_SetPassword", "narr_WantPicture", "narr_SetPassword",
                                       "narr_SetPassword", "narr_WantPicture"));
  StepFor(90s);
  EXPECT_THAT(_ear.Take(), ElementsAre("narr_WantPicture", "narr_WantPicture"));
  SavePicture("children-want-picture");

  // A double click on Yes must save once and count as one success.
  for (int i = 0; i < 2; ++i) Find<Button>("PictureYes")->Click();
  StepFor(0.3s);
  EXPECT_THAT(Sent(SavePicturePath), ElementsAre(R"({"picture_id":"5","profile_id":"leo"})"));
  EXPECT_EQ(_successes, 1);

  // Entering again shows that the new picture is now asked for as the password instead of being
  // chosen.
  Enter();
  Tap("Leo");
  Try(5);
  EXPECT_EQ(_successes, 2);
}

TEST_F(ChildSelection, ANumberOutsideTheSetIsNoPassword) {
  // The pictures run from 1 to 12, so 0 and 13 lie just outside; both children are treated as
  // having none yet.
  EnterAs("parent", ProfileList{Child("Al", 0), Child("Bo", 13)});
  for (auto child : {"Al", "Bo"}) {
    Tap(child);
    Tap("CloseNewPicture");
  }
  EXPECT_THAT(_ear.Take(), Not(Contains("narr_SelectPic")));
}

TEST_F(ChildSelection, NoPictureIsSavedWithoutASelectedChild) {
  // The processor itself refuses, with an error in the log, before any request is made.
  auto response = Await(Get<PicturePassword::PasswordAPI::PicturePasswordAPIProcessor>()->SavePicturePassword("5"));
  EXPECT_FALSE(response.Success);
  EXPECT_THAT(TakeLog(LogLevel::Error),
              ElementsAre(HasSubstr(response.ErrorMessage + "] in PasswordAPIProcessor:Login")));
  EXPECT_THAT(Sent(SavePicturePath), IsEmpty());
}

// A platform in trouble

TEST_F(ChildSelection, EveryFailedRequestLeavesAWayOn) {
  for (auto mishap : {Mishap::Refuse(), Mishap::Nonsense()}) {
    // Both rounds need the same start. The first one ends with another classroom and a saved
    // picture for Leo, so both are set back here.
    SignIn()->SetClassroom("owls");
    Session()->Classrooms().at(0)->Profiles().at(1)->SetPicturePassword(-1);
    // Each of the three requests fails once, so that the repeated attempt goes through.
    for (auto path : {"/User/Login/", DefaultClassroomPath, SavePicturePath}) Platform.Suffer(mishap.On(path).Times(1));
    Enter();

    Choose("Ladybugs");
    EXPECT_EQ(TextOf("PasswordError"), LoginResponse::NoAnswerText);
    EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
    Confirm("sunshine");
    // The password is accepted now, but saving the classroom fails. That is logged, and the chosen
    // children are shown all the same.
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("] in MainMenuController:SaveDefaultClass")));

    Tap("Leo");
    Tap("Picture 2");
    Tap("PictureYes");
    EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
    EXPECT_EQ(_ear.Take().back(), "narr_NotSaved");
    // A picture the platform did not take must not stay with the child either.
    EXPECT_EQ(Session()->SelectedProfile()->PicturePassword(), -1);
    SavePicture("children-not-saved");
    // Leads back to the question with the picture still chosen, so Yes can simply be tapped again.
    Tap("NotSavedOk");
    EXPECT_EQ(_ear.Take().back(), "narr_WantPicture");
    Tap("PictureYes");
    // Reads the count and sets it to zero for the next round.
    EXPECT_EQ(std::exchange(_successes, 0), 1);
  }
}

// With the state flow

// The real screen between an empty sign-in and an empty hub, for a teacher who came by single sign-on.
struct ChildSelectionInTheFlow : ChildSelection {
  ChildSelectionInTheFlow() {
    AddEmptyState("KeldraLogin_LoginApplicationConfiguration", "NoSignIn");
    AddEmptyState("KeldraHub_HubStateConfiguration", "NoHub");
    ReadingWrapUpScreenInstaller::InstallBindings(Services());
    KeldraPopupServiceInstaller::InstallBindings(Services());
    ActivityRemoteLoader::Installers::ActivityRemoteProcessorInstaller::InstallBindings(Services());
    KillSwitch::Installers::KillSwitchInstaller::InstallBindings(Services());
    EventsFramework::BindEvents<HubEnterEvent, HubExitEvent>(Services());
    Services().Bind<HubEvents>();

    The<DeepLinks>().LaunchAddress = "lumora://open?provider=clever&code=teacher-code";
    auto runner = SceneObject::Create("Runner")->Add<ShellStateLoader>();
    // The runner has to outlive the changes of scene that it brings about itself.
    runner->Owner().SurviveSceneLoads();
    runner->RunApplication();
    StepUntil([&] { return Shows("Lily") && !The<Scenes>().Find<LoadingScreen>(); });
    // Added last, so the scenes opened on the way to this screen are not in the list.
    The<Scenes>().Opened.Add([this] { _opened.push_back(The<Scenes>().Current().Name()); });
  }

  void AddEmptyState(const std::string& key, const std::string& scene) {
    AddContent(scene + ".scene.json", "{}");
    // The state is nothing but a configuration that names its empty scene, which is enough to see
    // in _opened where the flow went.
    AddContent(key + ".asset.json", JsonText({{"type", "Ombrel.ApplicationFramework.ApplicationStateConfiguration"},
                                              {"_mainScene", scene}}));
  }

  Lines _opened;
};

TEST_F(ChildSelectionInTheFlow, TheRightPictureOpensTheHub) {
  Tap("Lily");
  Try(7);
  EXPECT_THAT(_opened, ElementsAre("NoHub"));
}

TEST_F(ChildSelectionInTheFlow, LoggingOutOfASingleSignOnOpensSignInOnce) {
  Tap("Lily");  // a child who is selected, but has not shown its picture
  Tap("ClosePictures");
  Choose("Logout");
  // Leaves time for a second opening to show itself, since the list must hold exactly one.
  StepFor(1s);
  EXPECT_THAT(_opened, ElementsAre("NoSignIn"));
}

}  // namespace
}  // namespace Ombrel::Keldra::ChildSelection
