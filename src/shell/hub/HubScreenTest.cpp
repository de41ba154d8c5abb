/*
 * Drives the hub's scene against a sample platform and checks what a child sees, hears and sets
 * off. The fixture signs a child in, packs one piece of art as a catalogue and keeps a Reply,
 * which a test edits before Open offers it to the hub. Open begins each visit and listens to the
 * new scene's timelines, whose names gather in Played. Pipeline takes the place of the activity
 * loader and preloader, and its notes show which requests the hub made and in what order.
 */
#include "app/events/ApplicationEvents.h"
#include "app/popups/KeldraPopupServiceInstaller.h"
#include "app/states/StateLoaderActions.h"
#include "app/ui/KeldraUIInstaller.h"
#include "host/assets/Packer.h"
#include "host/cameras/Camera.h"
#include "host/frame/Chance.h"
#include "host/pointers/Pointers.h"
#include "host/storage/Preferences.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/ui/CanvasGroup.h"
#include "host/web/Web.h"
#include "host/window/Screen.h"
#include "reading-kit/manipulatives/ManipulativeInputColliderEventSystemInstaller.h"
#include "shell/activity-loading/ContentRoot.h"
#include "shell/hub/HubController.h"
#include "shell/hub/KeldraHubInstaller.h"
#include "shell/testing/ShellTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Shell;
using Ombrel::ActivityPreloader::Runtime::IActivityPreloaderService;
using Ombrel::ActivityRemoteLoader::Loader::IActivityRemoteLoaderService;
using Ombrel::ApplicationContentLoading::CatalogLoader;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::IsSupersetOf;
using testing::SizeIs, testing::StartsWith, testing::UnorderedElementsAre;

// Loader and preloader in one, which notes what the hub asks of them.
struct Pipeline final : Object, virtual IActivityRemoteLoaderService, virtual IActivityPreloaderService {
  void ClearStartActivityPayloadCache() override { Calls.push_back("clear"); }
  void QueueActivityForPreloading(const std::string& cid, bool prioritize) override {
    // Queuing a1 with priority is noted as "first a1", without it as "last a1".
    Calls.push_back((prioritize ? "first " : "last ") + cid);
  }
  void Stop() override { Calls.push_back("stop"); }
  Task<> LoadAndStartActivity(std::string cid, bool) override {
    Calls.push_back("start " + cid);
    // The start stays pending until a test settles Start, so by default a chosen activity neither
    // succeeds nor fails.
    return Start.Task();
  }

  // From here to OnQuitButton the calls throw instead of being noted, since the hub is not
  // expected to make them.
  Task<Payload> GetStartActivityPayload(std::string) override { throw Exception("Not the hub's business"); }
  Task<bool> InitializeSystem() override { throw Exception("Not the hub's business"); }
  Task<> UnloadAndEndActivity() override { throw Exception("Not the hub's business"); }
  Task<> AbandonActivity() override { throw Exception("Not the hub's business"); }
  Task<> ReleaseLoadedAssets() override { throw Exception("Not the hub's business"); }
  Task<> OnQuitButton() override { throw Exception("Not the hub's business"); }

  // Empties the notes as it hands them out, so the next check sees only what came after this one.
  std::vector<std::string> Take() { return std::exchange(Calls, {}); }
  std::vector<std::string> Calls;
  TaskSource<> Start;
};

struct HubScreen : Ombrel::Testing::ShellTest {
  HubScreen() {
    // The same object is bound under both interfaces, so loader and preloader calls land in one
    // list and their order can be compared.
    Services().BindValue(Shared<IActivityRemoteLoaderService>(Loader));
    Services().BindValue(Shared<IActivityPreloaderService>(Loader));
    Ombrel::Reading::Manipulatives::ManipulativeInputColliderEventSystemInstaller().InstallBindings(Services());
    KeldraUIInstaller::InstallBindings(Services());
    KeldraHubInstaller::InstallBindings(Services());
    KeldraPopupServiceInstaller::InstallBindings(Services());
    Await(Get<IKeldraPopupService>()->Initialize());
    SignIn("mia");

    // The art is a plain green square, which makes it easy to find by colour in a picture of the
    // screen. Offer asks for it by the key "Art".
    Files::Replace(Folder() / "art/Art.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64">
      <rect width="64" height="64" fill="#00FF00"/></svg>)");
    CatalogFile = Packer({Folder() / "art"}).WriteTo(Folder() / "network/art");
    Catalog = Platform.ContentRoot() + "/art/catalog.json";
    Offer({"game", "storybook", "video"});
    // Equal levels give the meter nothing to fill, so a visit plays no meter timelines unless a
    // test sets other levels.
    SetMeter(40, 40);
  }

  // Activities a1, a2 ... of these types.
  void Offer(const Lines& types) {
    // A new array means that a second Offer replaces the first. Each id comes from the size before
    // the push, so the first is 0 + 1, which gives "a1".
    Reply["activities"] = Json::array();
    for (auto& type : types)
      Reply["activities"].push_back(
          {{"activity_id", Format("a{0}", Reply["activities"].size() + 1)},
           {"activity_type", type},
           {"hub_data", {{"catalog_urls", Json::array({Catalog})}, {"box_art_addressable_key", "Art"}}}});
  }
  void SetMeter(float previous, float current) {
    Reply["daily_meter"] = {{"previous_percentage", previous}, {"current_percentage", current}};
  }

  // Returns before the platform has answered.
  void Open() {
    // This answer serves a single request, so each visit needs its own, and changes to Reply
    // belong before the call to Open.
    Platform.Suffer(Sample::Mishap::Answer(Sample::Reply::Success(Reply)).On("/Hub/Get/").Times(1));
    auto state = Load<Ombrel::ApplicationFramework::ApplicationStateConfiguration>("KeldraHub_HubStateConfiguration");
    // A hub from an earlier visit may still stand. The wait below lasts until that controller is
    // gone and a new one is found; otherwise the listeners could end up on the old scene's
    // players.
    auto earlier = The<Scenes>().Find<HubController>();
    Get<Ombrel::ApplicationStateLoader::StateLoaderActions>()->LoadState(state).Forget();
    StepUntil([&] { return !earlier && The<Scenes>().Find<HubController>(); });
    // Players belong to their scene, so each visit forgets the old names and listens anew, before
    // the first timeline starts.
    Played.clear();
    for (auto& player : Find("Timelines")->GetAllBelow<TimelinePlayer>())
      player->OnStarted().Add([this](Ref<TimelinePlayer> started) { Played.push_back(started->Owner().Name()); });
  }
  void UntilPlaying(const std::string& timeline) {
    // The player is looked up once, when the lambda is made, so the scene must already be there:
    // call this after Open.
    StepUntil([&, player = Find<TimelinePlayer>("Timelines/" + timeline)] { return player->IsPlaying(); });
  }
  void OpenUntilItWaits() {
    Open();
    // SelectionLoop is the timeline a visit comes to rest in. Boxes and avatar take taps from here
    // on, not before.
    UntilPlaying("SelectionLoop");
  }

  float Meter() { return Find<DailyMeter>("Meter")->ProgressPercent(); }
  bool Shows(const std::string& path) { return Find(path)->IsActiveInHierarchy(); }
  Ref<SceneObject> Avatar() { return &The<Scenes>().Find<StudentIconController>()->Owner(); }
  Lines Clicks() {
    Lines ids;
    for (auto& event : Events("element.interact")) ids.push_back(event["element_id"]);
    return ids;
  }

  Shared<Pipeline> Loader = Make<Pipeline>();
  std::string Catalog, CatalogFile;
  Json Reply{{"hub_events", {{"ftue_status", "completed"}}}, {"adaptive_info", {{"node_map", "v7"}}}};
  Lines Played;
  Finger Hand{*this};
};

TEST_F(HubScreen, AChildWatchesTheMeterThinksOfLeavingAndStartsABook) {
  std::vector<bool> pauses;
  Get<Ombrel::ApplicationEvents::PauseEvent>()->Register([&](bool isPaused) { pauses.push_back(isPaused); });
  // A rise that stops short of 100 plays MeterOut; reaching 100 would bring the dance party
  // instead.
  SetMeter(20, 95);
  Open();
  UntilPlaying("MeterFillLoop");
  EXPECT_FALSE(ShownLoadingScreen());
  EXPECT_EQ(Find<Label>("Greeting")->Text(), "Hello, Mia! What should we read?");
  // The old payload cache has to be cleared before anything is queued. The activities then follow
  // in the order of recommendation, all with priority.
  EXPECT_THAT(Loader->Take(), ElementsAre("clear", "first a1", "first a2", "first a3"));
  auto recommendation = Events("activity.recommendation").at(0);
  EXPECT_EQ(recommendation["received_activity_ids"], (Json{"a1", "a2", "a3"}));
  // One entry for each of the four boxes: the fourth has no activity and is reported with an empty
  // id.
  EXPECT_EQ(recommendation["displayed_activity_ids"], (Json{"a1", "a2", "a3", ""}));

  // Frames times the length of a frame give the time taken. From 20 to 95 is 75 points in about
  // 2.5 seconds, or 30 a second on average. The last step may pass 95 a little, which the next
  // line limits.
  EXPECT_NEAR(StepUntil([&] { return Meter() >= 95; }) * Frame.count(), 2.5, 0.04);
  EXPECT_LT(Meter(), 95.6);
  EXPECT_FLOAT_EQ(Find<RectTransform>("Rainbow")->Width(), Find<RectTransform>("BarSizer")->Width() + 2);
  SavePicture("HubMeter");

  UntilPlaying("Selection");
  StepFor(0.5s);
  // These taps come while Selection still plays and must do nothing. They aim at pixels because
  // tapping an object that can't be reached throws, as the check on Box1 below relies on.
  for (auto early : {Find("Box2"), Avatar()})
    Hand.Tap(early->Get<RectTransform>()->PixelBounds(Find<Camera>("Camera")).Center());
  UntilPlaying("SelectionLoop");
  EXPECT_THAT(Clicks(), IsEmpty());
  EXPECT_THAT(Played,
              ElementsAre(StartsWith("Welcome"), "MeterIn", "MeterFillLoop", "MeterOut", "Selection", "SelectionLoop"));
  // The type picks the shape: "game" a game case, "storybook" the book because it has "book" in
  // it, and "video" a video case. With three activities the fourth box stays hidden.
  EXPECT_TRUE(Shows("Box1/Game/GameCase") && Shows("Box2/Book") && Shows("Box3/Game/VideoCase"));
  EXPECT_FALSE(Shows("Box1/Book") || Shows("Box2/Game") || Shows("Box3/Game/GameCase") || Shows("Box4"));
  auto picture = SavePicture("Hub");
  // One point on each of the three boxes has to show the green of the art.
  for (int x : {345, 640, 940}) EXPECT_EQ(ColorAt(picture, x, 450), "#00FF00") << x;

  Hand.Tap(Avatar());
  StepFor(1s);
  SavePicture("HubExitPopup");
  // Made only now, so that it hears the click of the answer and not the sounds of the popup's
  // opening.
  Ear ear;
  Hand.Tap(The<Scenes>().Find("PopupButton No"));
  StepFor(1s);
  EXPECT_THAT(ear.Take(), ElementsAre("SFXClick"));
  // The question pauses the application when it opens, and the answer lifts the pause.
  EXPECT_THAT(pauses, ElementsAre(true, false));

  Hand.Tap(Find("Box2"));
  EXPECT_THAT(Clicks(), UnorderedElementsAre("hub_back_button", "hub_back_button_no", "hub_activity_launch"));
  // Preloading stops with the tap itself, while the start follows a little later. In between the
  // other boxes are already closed, so a second choice can't slip in.
  EXPECT_THAT(Loader->Take(), ElementsAre("stop"));
  EXPECT_THROW(Hand.Tap(Find("Box1")), Exception);
  StepUntil([&] { return !Loader->Calls.empty(); }, 2s);
  EXPECT_THAT(Loader->Take(), ElementsAre("start a2"));
  EXPECT_GT(Find("Box2")->LocalScale().x, Find("Box1")->LocalScale().x);
  SavePicture("HubChosen");
}

TEST_F(HubScreen, StatusAndMeterDecideWhatIsPlayed) {
  struct Case {
    std::string Status;
    float Previous, Current, Shown;
    std::string Timelines;
  };
  // Shown is the level the meter rests at when no filling is played. It is the previous level,
  // such as 25 for the outro, but a fall from 80 to 20 leaves it at 0. The outro also goes to
  // SelectionLoop without Selection.
  const Case cases[] = {{"intro", 0, 0, 0, "TourIntro Selection"},
                        {"in_progress", 0, 25, 0, "TourMiddle2 Selection"},
                        {"outro", 25, 50, 25, "TourOutro"},
                        {"completed", 100, 100, 100, "Welcome2 Selection"},
                        {"completed", 80, 20, 0, "Welcome2 Selection"}};
  for (auto& [status, previous, current, shown, timelines] : cases) {
    SCOPED_TRACE(status);
    Reply["hub_events"]["ftue_status"] = status;
    SetMeter(previous, current);
    Open();
    // Open returns before the platform has answered, so the draw can still be set before a
    // timeline is picked. Draws count from 0, so 1 picks the second one, such as Welcome2.
    if (timelines.find('2') != std::string::npos) The<Chance>().Script({1});
    StepFor(1.5s);
    SavePicture("Hub-" + status);
    UntilPlaying("SelectionLoop");
    EXPECT_EQ(Played, Split(timelines + " SelectionLoop", ' '));
    EXPECT_EQ(Shows("Meter"), status == "completed");
    EXPECT_EQ(Meter(), shown);
    Hand.Tap(Find("Box3"));
    EXPECT_EQ(Loader->Take().back(), "stop");
  }
}

TEST_F(HubScreen, AFullMeterStartsADancePartyWithItsOwnMusic) {
  // Each pair holds the level to reach and the party to draw. The 140 shows that the meter stops
  // at 100 however high the platform's figure is.
  for (auto [target, draw] : {std::pair{100, 0}, {140, 1}}) {
    SetMeter(90, target);
    Open();
    // The first draw picks Welcome1. The other two are equal because the party's intro and the
    // party itself must match: a draw of 1 gives PartyIntro2 and then Party2.
    The<Chance>().Script({0, double(draw), double(draw)});
    auto party = Format("Party{0}", draw + 1);
    UntilPlaying(party);
    StepFor(2.2s);
    SavePicture("Hub" + party);
    EXPECT_TRUE(Find<TimelinePlayer>("Music")->IsPaused());
    UntilPlaying("SelectionLoop");
    EXPECT_TRUE(Find<TimelinePlayer>("Music")->IsPlaying());
    EXPECT_EQ(Meter(), 100);
    EXPECT_THAT(Played, ElementsAre("Welcome1", "MeterIn", "MeterFillLoop", "MeterFull",
                                    Format("PartyIntro{0}", draw + 1), party, "Selection", "SelectionLoop"));
  }
}

TEST_F(HubScreen, BoxesWithoutArtStillWorkInEveryWindow) {
  // Each of the first four boxes has a different flaw: a1 no hub data, a2 an unknown key, a3 a
  // catalogue that isn't there, and a4 a type in the wrong case. The fifth activity has no box,
  // yet still counts as received.
  Offer({"book", "game", "game", "Game", "video"});
  Reply["activities"][0].erase("hub_data");
  Reply["activities"][1]["hub_data"]["box_art_addressable_key"] = "Missing";
  Reply["activities"][2]["hub_data"]["catalog_urls"][0] = Platform.ServerUrl() + "/content/missing.json";
  OpenUntilItWaits();
  // Takes the number in the id, which counts from 1, while the array counts from 0: failed(2)
  // reads entry 1.
  auto failed = [&](int activity) {
    auto& data = Reply["activities"][activity - 1]["hub_data"];
    return Format("Box art for a{0} failed to load - using default. Could not load addressable {1} from catalog {2}",
                  activity, data["box_art_addressable_key"].get<std::string>(),
                  data["catalog_urls"][0].get<std::string>());
  };
  EXPECT_THAT(TakeLog(LogLevel::Warning),
              IsSupersetOf(Lines{"Box art catalog URL for a1 was not provided - using default.", failed(2), failed(3),
                                 "Unknown box type for CID a4 - defaulting to game box mesh."}));
  EXPECT_THAT(Events("activity.recommendation").at(0)["received_activity_ids"], SizeIs(5));

  for (PixelSize size : {PixelSize(1024, 768), PixelSize(1600, 720)}) {
    The<Screen>().SetSize(size);
    Step(2);
    SavePicture(Format("Hub{0}", size.x));
  }
  Hand.Tap(Find("Box1"));
  StepFor(2s);
  EXPECT_EQ(Loader->Take().back(), "start a1");

  // An empty scene ends the hub, which must then give back the catalogue that its boxes had
  // loaded.
  OpenScene(R"({"objects": []})");
  Step(3);
  EXPECT_FALSE(The<Assets>().Locate("Art"));
}

TEST_F(HubScreen, ArtThatDoesNotComeHoldsNobodyUp) {
  Open();
  // The first queued activity is the sign that the hub's reply has come. Stilling the web any
  // sooner would hold back the reply along with the art.
  StepUntil([&] { return testing::Value(Loader->Calls, Contains("first a1")); });
  The<Web>().IsStill = true;
  UntilPlaying("Selection");
  EXPECT_FALSE(The<Assets>().Locate("Art"));

  The<Web>().IsStill = false;
  // Late art is still loaded, but its arrival must not open the box to taps before SelectionLoop.
  StepUntil([&] { return bool(The<Assets>().Locate("Art")); });
  Step(3);
  EXPECT_FALSE(Find<HubBox>("Box1")->Interactable());  // the hub still talks
  UntilPlaying("SelectionLoop");
  Hand.Tap(Find("Box1"));
  StepFor(2s);
  EXPECT_EQ(Loader->Take().back(), "start a1");
}

TEST_F(HubScreen, ArtThatStallsKeepsNoOtherAway) {
  Reply["activities"][0]["hub_data"]["catalog_urls"] = {Platform.ContentRoot() + "/stalled.json"};
  // Only a1 waits 60 seconds for its catalogue; a2 and a3 use the good one. Loading the catalogues
  // strictly one after another would keep their art waiting too.
  Platform.Suffer(Sample::Mishap::Slow(60s).On("/content/stalled.json"));
  Open();
  PollUntil([] { return bool(The<Assets>().Locate("Art")); });
}

TEST_F(HubScreen, BoxArtComesFromTheWebAndNeverFromAFile) {
  // Relative catalogue addresses start from here, so "art/catalog.json" below leads to the same
  // place as Catalog.
  The<Ombrel::ActivityRemoteLoader::Loader::ContentRoot>().RemoteBaseUrl = Platform.ContentRoot();
  Offer({"game"});
  // This path leads to the pack that was really written, so it is turned down for being a file and
  // not for being missing.
  Reply["activities"][0]["hub_data"]["catalog_urls"][0] = CatalogFile;
  OpenUntilItWaits();
  EXPECT_FALSE(The<Assets>().Locate("Art"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("is no web address"), HasSubstr("using default")));

  Reply["activities"][0]["hub_data"]["catalog_urls"][0] = "art/catalog.json";
  OpenUntilItWaits();
  EXPECT_TRUE(The<Assets>().Locate("Art"));
}

TEST_F(HubScreen, TheMetersPanelFitsItsMiddleBetweenItsEnds) {
  auto panel = Spawn(R"({"components": [{"type": "Host.RectTransform", "size": [300, 40]}, {"type": "Host.CanvasGroup"},
      {"type": "Ombrel.Shell.DailyMeterPanelFixedAspectEndCaps",
       "_widgetRoot": "", "_endCapLf": "Left", "_endCapRt": "Right", "_centerFill": "Middle"}],
    "children": [{"name": "Left", "components": [{"type": "Host.RectTransform", "size": [20, 40]}]},
                 {"name": "Right", "components": [{"type": "Host.RectTransform", "size": [30, 40]}]},
                 {"name": "Middle", "components": [{"type": "Host.RectTransform", "size": [1, 40]}]}]})");
  panel->Get<DailyMeterPanelFixedAspectEndCaps>()->UpdatePanel();
  // The panel is 300 wide and its ends take 20 and 30, which leaves 250 for the middle.
  EXPECT_EQ(Find<RectTransform>("Middle")->Width(), 250);
}

TEST_F(HubScreen, ItsEndLeavesTheStartedActivityItsCatalogue) {
  OpenUntilItWaits();
  // Loads the catalogue a second time, as a started activity would. The hub's end gives up only
  // the hub's own hold, so the art stays until the test unloads its share.
  Await(Get<CatalogLoader>()->LoadCatalog(Catalog));
  OpenScene(R"({"objects": []})");
  Step(3);
  EXPECT_TRUE(The<Assets>().Locate("Art"));
  Await(Get<CatalogLoader>()->UnloadCatalog(Catalog));
  EXPECT_FALSE(The<Assets>().Locate("Art"));
}

TEST_F(HubScreen, AFewBoxesStandInItsMiddleBelowAGreetingForAnyName) {
  const std::pair<const char*, const char*> greetings[] = {
      {"", "Hello! What should we read?"},
      {"Maria <b>del Carmen", "Hello, Maria <lt>b>del Carmen! What should we read?"}};
  for (auto& [name, greeting] : greetings) {
    // One box for the child without a name and two for the other, so an odd and an even number are
    // both centred.
    Offer(Lines(*name ? 2 : 1, "game"));
    auto child = Make<Profile>("mia", name, 1, 1);
    auto session = Make<UserSession>("teacher-1", "parent", true, Session()->Token(), "Ms. Rivera", ProfileList{child});
    session->SelectParentClassroom();
    session->SetProfile("mia");
    Get<IUserSessionService>()->SetUserSession(session);
    OpenUntilItWaits();
    EXPECT_EQ(Find<Label>("Greeting")->Text(), greeting);
    const float left = Find("Box1")->Position().x, right = Find(*name ? "Box2" : "Box1")->Position().x;
    // The outer boxes lie equally far from the stage's middle when their positions add up to twice
    // its own. With a single box, left and right are the same one.
    EXPECT_NEAR(left + right, 2 * Find("Stage")->Position().x, 0.01f);
    SavePicture(*name ? "HubTwoBoxes" : "HubNobodysBox");
  }
}

TEST_F(HubScreen, ItCanBeReplacedAtAnyMomentWithoutAWord) {
  SetMeter(20, 95);
  // The scene is replaced after ever more frames, so that the change falls into different moments
  // of the set-up and of what is played.
  for (int frames : {0, 1, 2, 3, 4, 5, 30, 220}) {
    Open();
    Step(frames);
    OpenScene(R"({"objects": []})");
    Step(10);
    EXPECT_FALSE(The<Assets>().Locate("Art")) << frames;
  }
  // Being replaced is no failure, so none of these visits may ask for the way back.
  EXPECT_THAT(WaysBack, IsEmpty());
}

TEST_F(HubScreen, YesLeavesTheHubButHomeSchoolChildrenHaveNoAvatar) {
  int exits = 0;
  Get<HubExitEvent>()->Register([&] { ++exits; });
  OpenUntilItWaits();
  Hand.Tap(Avatar());
  StepFor(1s);
  Hand.Tap(The<Scenes>().Find("PopupButton Yes"));
  EXPECT_EQ(exits, 1);
  EXPECT_EQ(Loader->Take().back(), "stop");
  // The check is exact: this id begins with a capital H, unlike "hub_back_button_no".
  EXPECT_THAT(Clicks(), Contains("Hub_back_button_yes"));

  // The provider is changed between visits, so the hub has to be opened again to show its effect.
  The<Preferences>().SetText("provider", "homeschool");
  OpenUntilItWaits();
  EXPECT_FALSE(The<Scenes>().Find<StudentIconController>());
}

TEST_F(HubScreen, ABoxThatIsLiftedTogetherWithTheAvatarStaysClosed) {
  OpenUntilItWaits();
  auto& pointers = The<Pointers>();
  std::vector<Vector2> places{ScriptedFinger::Uncovered(Avatar()), ScriptedFinger::Uncovered(Find("Box1"))};
  for (int finger : {0, 1}) pointers.Press(finger, places[finger]);
  Step();
  // Both fingers lift within one step, the avatar's first. Its question then has the say, and the
  // box must not start an activity beneath it.
  for (int finger : {0, 1}) pointers.Release(finger, places[finger]);
  StepFor(5s);
  EXPECT_THAT(Clicks(), ElementsAre("hub_back_button"));

  Hand.Tap(The<Scenes>().Find("PopupClose"));
  Hand.Tap(Find("Box1"));
  EXPECT_THAT(Clicks(), Contains("hub_activity_launch"));
}

TEST_F(HubScreen, AnEmptyHubOffersToTryAgainHoweverOftenThatIsClosed) {
  auto asks = [] { return bool(The<Scenes>().Find("PopupButton Try Again")); };
  Offer({});
  Open();
  UntilPlaying("Selection");
  // Closing the popup is no answer, so the offer must come back within 9 seconds, and do so again
  // after the second time.
  for (int time = 0; time < 2; ++time) {
    StepUntil(asks, 9s);
    StepFor(1s);
    Hand.Tap(The<Scenes>().Find("PopupClose"));
    StepFor(1s);
    EXPECT_FALSE(asks());
  }

  Hand.Tap(Avatar());
  // Much longer than the 9 seconds allowed above, so the offer would have shown by now if the open
  // question did not hold it back.
  StepFor(20s);
  EXPECT_FALSE(asks()) << "over the question whether to leave";
  Hand.Tap(The<Scenes>().Find("PopupButton No"));
  // After "No" the offer comes within a second instead of beginning a new long wait.
  StepUntil(asks, 1s);
  StepFor(1s);
  Hand.Tap(The<Scenes>().Find("PopupClose"));
  OpenScene(R"({"objects": []})");
  // The repeated offer must end with its scene.
  StepFor(9s);
  EXPECT_FALSE(asks());
}

TEST_F(HubScreen, AFailedSetUpTakesTheWayBack) {
  Open();
  // The reply is still on its way when Open returns, so the list can be emptied before the hub
  // picks a welcome from it.
  The<Scenes>().Find<HubController>()->SetFields({{"_welcomeBackTimelines", Json::array()}});
  StepFor(1s);
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("timelines is empty")));
  EXPECT_THAT(WaysBack, ElementsAre(ShellState::Hub));
}

TEST_F(HubScreen, AFailedStartIsLeftToTheLoaderAndTheNextVisitWorks) {
  // Settled before the first tap, so the start fails on both visits.
  Loader->Start.Fail(Exception("No such activity"));
  for (int visit = 0; visit < 2; ++visit) {
    OpenUntilItWaits();
    Hand.Tap(Find("Box1"));
    StepFor(2s);
    EXPECT_EQ(Loader->Take().back(), "start a1");
  }
  EXPECT_THAT(WaysBack, IsEmpty());  // the loader raises it, and a second one would skip the hub
}

}  // namespace
