/*
 * Runs the player against videos published on a test server and a spawned canvas with a picture on
 * it, stepping frames until an expected callback has come. The game's callbacks and the shell's
 * analytics calls land in one list, so a test can check their order across both. Most checks take
 * that list, which also empties it for the next showing. Other tests look at the stored files, the
 * downloads, the log and the controls on the screen.
 */
#include "legacy/screens/video/VideoPlayer.h"

#include "app/states/StateContainer.h"
#include "host/frame/Application.h"
#include "host/testing/Pictures.h"
#include "host/testing/TestVideo.h"
#include "host/ui/Mask.h"
#include "host/ui/RawImage.h"
#include "host/window/Screen.h"
#include "legacy/screens/testing/ScreensTest.h"
#include "legacy/screens/video/LetterBoxHandler.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading::Videos;
using Host::Testing::SavePicture;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

namespace {

// Notes what the shell and the game are told, in one list.
struct Listeners : Object, virtual Shell::IVideoAnalyticsService {
  using Text = const std::string&;
  void DispatchVideoStartAnalyticsEvent(Text id, Text, Text url, int seconds) override {
    // The address stays out of the list, so the expected lines need no server address; it is kept
    // in `Url` for a test to compare.
    Told.push_back(Format("start {0} {1}s", id, seconds));
    Url = url;
  }
  void DispatchVideoCompleteEvent() override { Told.push_back("complete"); }
  void DispatchVideoCancelEvent(int at, Text reason) override { Told.push_back(Format("{0} at {1}s", reason, at)); }
  void OnStarted() { Told.push_back("STARTED"); }
  void OnFinished() { Told.push_back("FINISHED"); }

  std::vector<std::string> Told;
  std::string Url;
};

class LegacyVideoPlayer : public Ombrel::Testing::ScreensTest {
 protected:
  LegacyVideoPlayer() {
    // Three of the files are called intro.mp4 and differ by folder alone, which would expose
    // copies stored under their file name instead of their id. "Lost" is listed here but never
    // published, so its download fails, while "Junk" downloads but holds no video.
    Publish("Game/77/manifest.json", R"({"assets": {
      "Intro": "small/intro.mp4", "Intro_HD": "large/intro.mp4", "Song": "songs/intro.mp4", "ThinkAloud": "think.mp4",
      "Lost": "lost.mp4", "Junk": "junk.mp4"}})");
    for (auto path : {"small/intro.mp4", "large/intro.mp4", "songs/intro.mp4", "think.mp4"})
      Publish(path, Files::Read(Host::Testing::TestVideo()));
    Publish("junk.mp4", "no video at all");
    CreateGame(R"({"gameFormat": "Generic", "scenes": []})");

    Spawn(R"({"name": "Cinema", "components": [{"type": "Host.Canvas", "sortingOrder": 1},
                                               {"type": "Ombrel.Keldra.Reading.Videos.LetterBoxHandler"}],
      "children": [{"name": "Picture", "scale": [1, 720, 1], "components": [{"type": "Host.RectTransform", "size": [1, 1]}]}]})");
    Container->Bind<VideoPlayer>().AsSingleton();
    _player = Get<VideoPlayer>();
    _player->Initialize();
  }

  // Makes the shell count as the launcher: its state data is "{}", which is not empty, so a logged
  // start goes on to resolve the analytics service, here the listeners. Tests that leave this out
  // see the game's callbacks alone.
  void EnterFromTheShell() {
    auto state = Make<ApplicationFramework::ActivityConfiguration>();
    state->SetData("{}");
    Services().Bind<ApplicationStateLoader::StateContainer>().AsSelfAndInterfaces();
    Services().Resolve<ApplicationStateLoader::StateContainer>()->SetConfiguration(state);
    Services().BindValue(_listeners).As<Shell::IVideoAnalyticsService>();
    The<ShellContainer>().Set(Services());
  }

  void Play(std::string id, PlayOptions options = {}) {
    _player->Play(id, Find<RectTransform>("Picture"), {_listeners, &Listeners::OnStarted},
                  {_listeners, &Listeners::OnFinished}, options);
  }
  // The promise of the preparation is not awaited: `Play` is called while the download may still
  // be running, and the wait is for the started callback.
  void Start(std::string id, PlayOptions options = {}) {
    _player->PrepareVideo(id);
    Play(id, options);
    AwaitTold("STARTED");
  }
  // Finds the text anywhere in the list, so a line left over from an earlier showing ends the wait
  // at once. Take the list between two showings.
  void AwaitTold(std::string what) {
    auto& told = _listeners->Told;
    StepUntil([&] { return std::find(told.begin(), told.end(), what) != told.end(); });
  }
  Lines TakeTold() { return std::exchange(_listeners->Told, {}); }

  Host::Ref<VideoSource> Source() { return The<Scenes>().Find<VideoSource>(); }
  Lines TakeVideoDownloads() {
    auto paths = TakeDownloads();
    // The manifest is fetched from the same server, so anything but a video is dropped here.
    std::erase_if(paths, [](auto& path) { return !path.ends_with(".mp4"); });
    return paths;
  }
  Lines StoredVideos() {
    Lines names;
    std::error_code none;
    // With an error code the iterator doesn't throw on a missing folder but is empty, so no folder
    // counts as no videos.
    for (auto& file : std::filesystem::directory_iterator(The<Application>().DataFolder / "videos", none))
      names.push_back(file.path().stem());
    // Directory iteration has no defined order, and the tests compare exact lists.
    std::sort(names.begin(), names.end());
    return names;
  }

  Injected<VideoPlayer> _player;
  Shared<Listeners> _listeners = Make<Listeners>();
};

TEST_F(LegacyVideoPlayer, TheScreenIsBlackOnlyBeforeItsFirstVideo) {
  auto color = [this] { return Find<RawImage>("Picture")->Color(); };
  _player->PrepareVideo("Intro");
  Play("Intro");
  Step();
  EXPECT_EQ(color(), Color::Black());

  AwaitTold("STARTED");
  Play("Song");
  // Taking the list first removes the first video's "STARTED", so the loop runs until the next
  // callback and checks the tint before each frame of the changeover.
  for (TakeTold(); TakeTold().empty(); Step()) ASSERT_EQ(color(), Color::White());
}

TEST_F(LegacyVideoPlayer, ItPlaysTheDownloadedCopyFromStartToEndWithoutTheBackButton) {
  auto backButton = Get<IBackButtonService>();
  backButton->Initialize(MenuType::Game, nullptr);
  // The fixture has initialized the player already, but the back button was set up again after
  // that, so the player has to switch it off anew.
  _player->Initialize();
  EnterFromTheShell();
  Start("Intro", {.Skippable = false});
  StepFor(1.6s);

  EXPECT_EQ(Host::Testing::ColorAt(30, 400), "#00FF00");
  EXPECT_FALSE(backButton->IsEnabled());
  EXPECT_FALSE(IsSeen("SkipButton"));
  EXPECT_EQ(Find<RectTransform>("Frame")->Size(), Vector2(1280, 800));
  AwaitTold("FINISHED");
  // The shell hears of the start and of the end before the game does.
  EXPECT_THAT(TakeTold(), ElementsAre("start intro 4s", "STARTED", "complete", "FINISHED"));
  EXPECT_EQ(_listeners->Url, Web.Url("/cdn/large/intro.mp4"));
  // On the test's default device "Intro" resolves to its _HD entry; the next test gets the small
  // file on an Android device with 2000 MB.
  EXPECT_THAT(TakeVideoDownloads(), ElementsAre("large/intro.mp4"));
  EXPECT_THAT(TakeEvents(), IsEmpty());
  EXPECT_FALSE(IsSeen("PauseButton"));
}

TEST_F(LegacyVideoPlayer, VideosAreFetchedInTurnInTheQualityOfTheDeviceAndKeptApart) {
  The<Device>().Platform = Platform::Android;
  The<Device>().MemoryInMegabytes = 2000;
  auto intro = _player->PrepareVideo("Intro"), song = _player->PrepareVideo("Song");
  // Asking again for a video that is still being fetched resolves at once and adds no second
  // download.
  EXPECT_TRUE(IsResolved(_player->PrepareVideo("Intro")));
  Settled(intro);
  // The first video is done and the second is not, which shows that they are fetched one after the
  // other.
  EXPECT_FALSE(_player->IsVideoReady("Song"));
  Settled(_player->WaitUntilVideoIsReady("Song"));
  // A streamed video settles without being downloaded or stored, so it is missing from both lists
  // below.
  Settled(_player->PrepareVideo("ThinkAloud", false, /*shouldStream=*/true));

  EXPECT_THAT(TakeVideoDownloads(), ElementsAre("small/intro.mp4", "songs/intro.mp4"));
  EXPECT_THAT(StoredVideos(), ElementsAre("Intro", "Song"));
}

TEST_F(LegacyVideoPlayer, AVideoIsDeletedWhenAnotherFollowsUnlessItReplaysAndAllGoAtTheEnd) {
  Settled(_player->PrepareVideo("Song", /*doesReplay=*/true));
  for (auto id : {"Intro", "Intro", "Song", "ThinkAloud"}) {
    Start(id);
    TakeTold();
  }
  EXPECT_THAT(StoredVideos(), ElementsAre("Song", "ThinkAloud"));
  // Three downloads for five requests: "Intro" is shown twice in a row from one copy, and "Song"
  // is kept from its preparation because it was marked as replaying.
  EXPECT_EQ(TakeVideoDownloads().size(), 3);

  _player->Dispose();
  EXPECT_THAT(StoredVideos(), IsEmpty());
  EXPECT_FALSE(Source());
  EXPECT_THROW(Play("Song"), InvalidOperationException);
  _player->Initialize();
  EXPECT_THROW(Play(""), InvalidOperationException);
}

TEST_F(LegacyVideoPlayer, ASlowDownloadShowsItsProgressAndDoesNotHoldUpTheVideoThatReplacesIt) {
  // The stalled download never completes, so "Song" can only become ready if the player stops
  // waiting for it.
  Publish("large/intro.mp4", std::string(100'000, 'x'), Server::Fault::Stall);
  _player->PrepareVideo("Intro");
  Play("Intro");
  PollUntil([&] { return IsSeen("LoadingBar") && Find<Slider>("LoadingBar")->Value() > 0.4f; });

  auto song = _player->PrepareVideo("Song");
  Play("Song");
  PollUntil([&] { return IsResolved(song) && !IsSeen("LoadingBar"); });
  // The folder is listed whole, so a partial file of the stalled download would show up here too.
  EXPECT_THAT(StoredVideos(), ElementsAre("Song"));
}

TEST_F(LegacyVideoPlayer, APreparationThatFailsSaysWhyAndIsForgotten) {
  EXPECT_EQ(FailureOf(_player->PrepareVideo("Lost")), "Exception: Failed to download video: Lost");
  // A failing download is tried three times before its promise fails.
  EXPECT_THAT(TakeVideoDownloads(), ElementsAre("lost.mp4", "lost.mp4", "lost.mp4"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("catch: Lost", testing::StartsWith("Failed download: ")));

  EXPECT_EQ(FailureOf(_player->PrepareVideo("Unknown")), "Exception: Missing value in manifest: Unknown");
  // The failed id is no longer known, so waiting for it reports a missing video, not the download
  // error.
  EXPECT_EQ(FailureOf(_player->WaitUntilVideoIsReady("Lost")), "Exception: No video with ID: Lost");
  TakeLog();
}

TEST_F(LegacyVideoPlayer, WhatCannotBePlayedIsLoadedOnceMoreAndThenStartedAndSkipped) {
  // Three ways to fail, all ending in LoadFailed: a file that is no video, a download that fails
  // and an id the manifest lacks. Replay is on, yet the end comes without a tap, so no choice is
  // offered after a failure.
  for (std::string id : {"Junk", "Lost", "Unknown"}) {
    SCOPED_TRACE(id);
    Play(id, {.ReplayEnabled = true});
    AwaitTold("FINISHED");

    EXPECT_THAT(TakeTold(), ElementsAre("STARTED", "FINISHED"));
    auto error = "ERROR: " + id + " has following error: LoadFailed\n";
    EXPECT_THAT(ErrorReports(), testing::IsSupersetOf({error + "Retrying reload: 1 of max 1",
                                                       error + "Skipping video Reload retry reached: 1 of max 1"}));
    EXPECT_THAT(TakeLog(), Contains(HasSubstr("No prepared video with id: " + id + ".  Trying")));
  }
}

TEST_F(LegacyVideoPlayer, AVideoThatKeepsBreakingOffStartsOnceAndIsGivenUpTheSecondTime) {
  Start("Intro");
  for (int i = 0; i < 2; ++i) {
    // Each load makes a new source, so it is looked up on every pass, and the second failure
    // strikes only once the reloaded video is past 0.2 s.
    StepUntil([&] { return Source()->Time() > 0.2s; });
    Source()->Failed.Raise(VideoFailure::DecodeFailed);
  }

  EXPECT_THAT(TakeTold(), ElementsAre("STARTED", "FINISHED"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("DecodeFailed\nRetrying"), HasSubstr("\nSkipping")));
}

TEST_F(LegacyVideoPlayer, PausingAndSkippingAreReportedInWholeSeconds) {
  EnterFromTheShell();
  Start("Intro");
  StepFor(1.7s);
  Tap("PauseButton");
  StepFor(1.5s);
  SavePicture("LegacyVideoPaused");
  Tap("PlayButton");
  StepFor(1s);
  Tap("SkipButton");

  auto events = TakeEvents();
  // Four events, as the tap on the pause button adds none of its own.
  ASSERT_EQ(events.size(), 4);
  EXPECT_EQ(events[0]["trigger_type"], "SystemEvent_VideoPause");
  EXPECT_EQ(events[0]["video_time_elapsed"], 1);
  EXPECT_EQ(events[1]["object_name"], "unpause_video_btn");
  EXPECT_EQ(events[2]["trigger_type"], "SystemEvent_VideoUnpause");
  // In milliseconds: the pause of 1.5 s must come out between 1500 and 1600.
  EXPECT_NEAR(Read<int>(events[2]["duration"]), 1550, 50);
  EXPECT_EQ(events[3]["object_name"], "skip_video_btn");
  // Time stands still during the pause, so the skip comes at about 1.7 + 1 = 2.7 s and is sent as
  // 2. A skip is followed by "complete" as well.
  EXPECT_THAT(TakeTold(), ElementsAre("start intro 4s", "STARTED", "player_skip at 2s", "complete", "FINISHED"));
}

TEST_F(LegacyVideoPlayer, WithReplayTheChildChoosesAtTheEndAndMayLeaveTheSecondShowing) {
  Start("Intro", {.ReplayEnabled = true});
  // Long enough to pass the end of the video, which the shell is told lasts 4 whole seconds.
  StepFor(4.6s);
  // While the choice is shown, pausing and resuming must not set the ended video going again.
  _player->Pause();
  _player->Resume();
  SavePicture("LegacyVideoEnded");
  EXPECT_FALSE(Source()->IsPlaying());

  Tap("ReplayButton");
  EXPECT_LT(Source()->Time(), 1s);
  EXPECT_FALSE(IsSeen("AdvanceButton"));
  Tap("PauseButton");
  StepFor(0.4s);
  // A replay lets the pause overlay offer to go on. The whole showing, replay included, still
  // gives one start and one end.
  Tap("AdvanceButton");
  EXPECT_THAT(TakeTold(), ElementsAre("STARTED", "FINISHED"));
}

TEST_F(LegacyVideoPlayer, AGameWithControlsOfItsOwnIsAskedInstead) {
  _player->OnVideoPlayerResumed = [this] { _listeners->Told.push_back("resumed"); };
  _player->OnVideoRestartUIRequested = [this] { _listeners->Told.push_back("again?"); };
  Start("Intro", {.ReplayEnabled = true, .Controls = UIType::Custom});
  // With replay on, a skip leads to the question and not to the end; the game ends the video
  // itself through `ExitVideoPlayer`.
  _player->Skip();
  EXPECT_FALSE(IsSeen("Frame"));
  _player->ExitVideoPlayer();
  // The finished callback is emptied when called, so a second exit tells the game nothing.
  _player->ExitVideoPlayer();

  EXPECT_THAT(TakeTold(), ElementsAre("STARTED", "resumed", "again?", "FINISHED"));
}

TEST_F(LegacyVideoPlayer, ASmallScreenKeepsItsMaskAndHasTheControlsOverIt) {
  Find("Cinema")->Add<Mask>();
  Find("Picture")->SetLocalPosition({200, 100, 0});
  Start("ThinkAloud", {.FrameSize = Vector2(480, 270)});

  EXPECT_FALSE(Find<Mask>("Cinema")->ShowsOwnGraphic());
  EXPECT_EQ(Find<RectTransform>("Frame")->Size(), Vector2(480, 270));
  EXPECT_EQ(Find("Frame")->Position(), Find("Picture")->Position());
}

TEST_F(LegacyVideoPlayer, TheLetterBoxFitsTheSideThatWouldBeCutOff) {
  Find<LetterBoxHandler>("Cinema")->UpdateLetterBox({1280, 720});
  // The reference is 16:9, about 1.78. Narrower screens such as 1024x768 (1.33) and 1280x800 (1.6)
  // give 0; 1600x720 (2.22) and the exact fit 1920x1080 give 1.
  for (auto [width, height, match] : {std::tuple{1024, 768, 0}, {1600, 720, 1}, {1280, 800, 0}, {1920, 1080, 1}}) {
    The<Screen>().SetSize({width, height});
    EXPECT_EQ(Find<Canvas>("Cinema")->Match(), match) << width;
  }
}

}  // namespace
