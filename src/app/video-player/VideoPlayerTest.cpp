#include "app/testing/AppTest.h"
#include "app/video-player/FullScreenVideoPlayer.h"
#include "app/video-player/UrlHelpers.h"
#include "app/video-player/VideoPlayerExceptions.h"
#include "app/video-player/VideoPlayerServiceInstaller.h"
#include "host/assets/Assets.h"
#include "host/testing/Ear.h"
#include "host/testing/Finger.h"
#include "host/testing/Pictures.h"
#include "host/testing/TestServer.h"
#include "host/testing/TestVideo.h"
#include "host/web/Web.h"
#include "host/window/Screen.h"

namespace Ombrel::VideoPlayerService {
namespace {

using namespace Host;
using namespace Host::Testing;
using Host::Ref;
using testing::ContainsRegex, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::SizeIs,
    testing::ThrowsMessage;

// Notes what a player tells.
struct Viewer final : Object {
  void OnPlay(Ref<IVideoPlayer>) { Told.push_back("play"); }
  void OnPaused(Ref<IVideoPlayer>) { Told.push_back("paused"); }
  void OnSkipped(Ref<IVideoPlayer>) { Told.push_back("skipped"); }
  void OnStopped(Ref<IVideoPlayer>) { Told.push_back("stopped"); }
  void OnCompleted(Ref<IVideoPlayer>) { Told.push_back("completed"); }

  std::vector<std::string> Told;
};

struct VideoPlayers : Ombrel::Testing::AppTest {
  VideoPlayers() {
    AddContent("Spinner.template.json", "{}");
    OpenScene(R"({"objects": [
      {"name": "Eye", "components": [{"type": "Host.Camera", "background": "#FFFF00"}]},
      {"name": "Page", "components": [{"type": "Host.Canvas"}, {"type": "Host.CanvasRaycaster"}],
       "children": [{"name": "Frame", "components": [{"type": "Host.RectTransform", "size": [400, 300]}]}]}]})");
    VideoPlayerServiceInstaller::InstallBindings(Services());
    Factory = Get<VideoPlayerFactory>();
  }

  void Create(VideoPlayerSettings settings) {
    Await(Factory->Initialize("Spinner"));
    Watch(Await(Factory->CreateFullScreenVideoPlayer(settings, nullptr)));
  }
  void Watch(Shared<IVideoPlayer> player) {
    Player = player;
    Player->AddOnPlayCallback({Owner, &Viewer::OnPlay});
    Player->AddOnPausedCallback({Owner, &Viewer::OnPaused});
    Player->AddOnSkippedCallback({Owner, &Viewer::OnSkipped});
    Player->AddOnStoppedCallback({Owner, &Viewer::OnStopped});
    Player->AddOnCompletedCallback({Owner, &Viewer::OnCompleted});
  }

  Lines TakeTold() { return std::exchange(Owner->Told, {}); }
  Ref<VideoSource> Source() { return The<Scenes>().Find<VideoSource>(Inactive::Included); }
  bool IsUsable(std::string_view button) { return Find<Button>(button)->IsUsable(); }
  static bool IsRed(const std::string& color) { return color == "#FF0000"; }

  TestServer Server;
  const std::string Film = Server.Serve("/the film.mp4", {.Body = Files::Read(TestVideo())});
  Finger Child{*this};
  Shared<VideoPlayerFactory> Factory;
  Shared<IVideoPlayer> Player;
  Shared<Viewer> Owner = Make<Viewer>();
};

TEST_F(VideoPlayers, TheFactoryKeepsItsSpinnerBeyondAnActivityOrSaysWhatIsWrong) {
  EXPECT_THROW(Await(Factory->Initialize("")), VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException);
  EXPECT_THAT([&] { Await(Factory->Initialize("Missing")); },
              ThrowsMessage<VideoPlayerLoadSpinnerLoadException>(HasSubstr(">Missing<")));
  Await(Factory->CreateFullScreenVideoPlayer({}, nullptr));
  EXPECT_THAT(TakeLog(LogLevel::Warning), ElementsAre(HasSubstr("was not properly Initialized")));

  Await(Factory->Initialize("Spinner"));
  auto spinner = Load<Template>("Spinner");
  Get<AddressableLoadingFramework::Loaders::AddressableLoader>()->ReleaseNonPersistentAssets();
  EXPECT_EQ(The<Assets>().LoadCount(*spinner), 1);

  AddContent("EmbeddedVideoPlayerPrefab.template.json",
             R"({"components": [{"type": "Ombrel.VideoPlayerService.EmbeddedVideoPlayer"}]})");
  EXPECT_THROW(Await(Factory->CreateEmbeddedVideoPlayer({}, Find("Frame"))),
               VideoPlayerMissingVideoPlayerComponentException);
}

TEST_F(VideoPlayers, AChildPlaysPausesAndWatchesToTheEnd) {
  Create({.CanPauseByTapping = true});
  Await(Player->SetVideoUrl(Film));
  EXPECT_EQ(Server.Requests().at(0).Method, "HEAD");
  EXPECT_EQ(Server.Requests().at(0).Target, "/the%20film.mp4");

  Child.Tap(Find("VideoPlay"));
  StepFor(0.5s);
  EXPECT_TRUE(IsRed(ColorAt(120, 400)));
  EXPECT_FALSE(IsRed(ColorAt(90, 400))) << "beside a picture of 4:3";

  Ear ear;
  Child.Tap(Find("VideoPause"));
  auto pausedAt = Source()->Time();
  StepFor(65s);
  EXPECT_EQ(Source()->Time(), pausedAt);
  EXPECT_THAT(ear.Take(), ElementsAre("narr_VideoPaused", "narr_VideoPaused"));
  Child.Tap(Find("VideoPlay"));
  StepFor(4s);
  Player->Play();
  EXPECT_THAT(TakeTold(), ElementsAre("play", "paused", "play", "completed"));
}

TEST_F(VideoPlayers, ItsOwnersCallsTellOnlyOfWhatTheyChange) {
  Create({.PlayOnVideoSet = true});
  Player->AddOnPlayCallback({Owner, &Viewer::OnPlay});
  Player->AddOnPlayCallback([](Ref<IVideoPlayer> player) { player->Play(); });
  Player->Pause();
  Player->Stop();
  Await(Player->SetVideoUrl(Film));
  Player->Play();
  Player->Skip();
  StepFor(1s);
  EXPECT_THAT(TakeTold(), ElementsAre("stopped", "play", "skipped"));
  EXPECT_GT(Source()->Time(), 0.9s);

  Player->RemoveOnStoppedCallback({Owner, &Viewer::OnStopped});
  Player->Stop();
  StepFor(1s);
  EXPECT_EQ(Source()->Time(), 0s);
  EXPECT_THAT(TakeTold(), IsEmpty());
}

TEST_F(VideoPlayers, TheLastPictureStaysUntilTheNextFilmHasOpenedAndNoPlayButtonCoversIt) {
  Create({.CanPauseByTapping = true, .PlayOnVideoSet = true});
  auto isRedWhileItOpens = [&] {
    Player->SetVideoUrl(TestVideo()).Forget();
    EXPECT_FALSE(Source()->IsReady() || Find("VideoPlay")->IsActive());
    return IsRed(ColorAt(640, 400));
  };
  EXPECT_FALSE(isRedWhileItOpens());
  StepFor(0.5s);
  Player->Pause();
  EXPECT_TRUE(isRedWhileItOpens());
  StepFor(0.5s);

  Await(Player->SetVideoUrl(Server.Serve("/page.mp4", {.Body = "Welcome to the hotel's network"})));
  Step(3);
  EXPECT_THAT(TakeLog(LogLevel::Error), SizeIs(1));
  EXPECT_TRUE(IsRed(ColorAt(640, 400)));
}

TEST_F(VideoPlayers, OnlyTheButtonsThatBothItsSettingsAndItsOwnerAllowCanBeUsed) {
  Create({.HasSkipButton = true});
  EXPECT_FALSE(IsUsable("VideoPause") || IsUsable("VideoPlay"));
  Child.Tap(Find("VideoSkip"));
  EXPECT_THAT(TakeTold(), ElementsAre("skipped"));
  Player->SetInteractable(false);
  EXPECT_FALSE(IsUsable("VideoSkip"));
  Player->Dispose();
  Step();

  Create({.CanPauseByTapping = true});
  EXPECT_FALSE(Find("VideoSkip")->IsActive());
  Player->SetInteractable(false);
  EXPECT_FALSE(IsUsable("VideoPause") || IsUsable("VideoPlay"));
}

TEST_F(VideoPlayers, AnAddressThatDoesNotAnswerOpensNothing) {
  Create({.PlayOnVideoSet = true});
  EXPECT_THROW(Await(Player->SetVideoUrl("")), VideoPlayerServiceNullOrEmptyUrlException);
  EXPECT_THAT(Server.Requests(), IsEmpty());
  EXPECT_THAT([&] { Await(Player->SetVideoUrl(Server.Url("/lost.mp4"))); },
              ThrowsMessage<VideoPlayerUrlGenericErrorException>(ContainsRegex("lost.mp4.*Original exception:.*404")));
  EXPECT_THROW(Await(Player->SetVideoUrl("file://" + TestVideo().string())), VideoPlayerUrlGenericErrorException);

  The<Web>().Limits.Silence = 0.2s;
  auto silent = Server.Serve("/silent.mp4", {.Fault = TestServer::Fault::Silence});
  EXPECT_THROW(Await(Player->SetVideoUrl(silent)), VideoPlayerUrlTimeoutException);
  EXPECT_EQ(Source()->Address(), "");
  EXPECT_THAT(TakeTold(), IsEmpty());
}

TEST_F(VideoPlayers, AnAddressIsEscapedOnceHoweverItCame) {
  std::pair<const char*, const char*> cases[] = {
      {"http://a/b c%20d.mp4?x=1&y=é", "http://a/b%20c%20d.mp4?x=1&y=%C3%A9"},
      {"http://a/100%/b%2Fc%7E", "http://a/100%25/b/c~"},
      {"http://a/%2541", "http://a/%2541"}};
  for (auto [raw, formatted] : cases) EXPECT_EQ(UrlHelpers::EnsureUriFormatting(raw), formatted);
}

TEST_F(VideoPlayers, TheSpinnerShowsWhileTheStreamStalls) {
  Create({.PlayOnVideoSet = true});
  Await(Player->SetVideoUrl(Film));
  Step();
  auto spinner = Find("Spinner(Clone)");
  EXPECT_FALSE(spinner->IsActiveInHierarchy());
  Source()->Stalled.Raise();
  EXPECT_TRUE(spinner->IsActiveInHierarchy());
  Player->Pause();
  EXPECT_FALSE(spinner->IsActiveInHierarchy()) << "It lies over the play button";
  Player->Play();
  EXPECT_TRUE(spinner->IsActiveInHierarchy());
  Source()->GoingOn.Raise();
  EXPECT_FALSE(spinner->IsActiveInHierarchy());
}

TEST_F(VideoPlayers, WhatIsNoVideoCountsAsSkipped) {
  Create({.PlayOnVideoSet = true});
  Await(Player->SetVideoUrl(Server.Serve("/page.mp4", {.Body = "Welcome to the hotel's network"})));
  Step(3);
  EXPECT_THAT(TakeTold(), ElementsAre("play", "skipped"));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre("OnMediaPlayerEvent Error: LoadFailed, skipping video"));
  EXPECT_FALSE(Find("Spinner(Clone)")->IsActiveInHierarchy());
}

TEST_F(VideoPlayers, TheFullScreenOneGrowsOutOfALineAndBack) {
  Create({.ShouldAnimateOnToggle = true, .FullScreenOnCreation = false});
  Await(Player->SetVideoUrl(Film));
  auto& object = Source()->Owner();
  EXPECT_FALSE(object.IsActive());

  auto showing = Player->FullScreenToggle(true);
  StepFor(0.15s);
  EXPECT_TRUE(IsRed(ColorAt(640, 400)));
  EXPECT_EQ(ColorAt(640, 750), "#FFFF00");
  Await(showing);
  EXPECT_TRUE(IsRed(ColorAt(640, 750)));

  auto hiding = Player->FullScreenToggle(false);
  EXPECT_NEAR(StepUntil([&] { return hiding.IsDone(); }), 30, 1);
  EXPECT_FALSE(object.IsActive());
  EXPECT_EQ(object.LocalScale(), Vector3(1, 0, 1));
}

TEST_F(VideoPlayers, TheEmbeddedOneFillsItsRectangleAndIsNeverHidden) {
  The<Screen>().SetSize({1280, 720});
  Await(Factory->Initialize("Spinner"));
  Watch(Await(Factory->CreateEmbeddedVideoPlayer({.HasSkipButton = true, .PlayOnVideoSet = true}, Find("Frame"))));
  Await(Player->SetVideoUrl(Film));
  EXPECT_TRUE(Player->FullScreenToggle(false).IsDone());
  Child.Tap(Find("VideoSkip"));

  EXPECT_TRUE(IsRed(ColorAt(640 - 190, 360 + 140)));
  EXPECT_FALSE(IsRed(ColorAt(640 - 210, 360)));
  EXPECT_THAT(TakeTold(), ElementsAre("play", "skipped"));
}

TEST_F(VideoPlayers, ADisposedOneLeavesTheCameraAndFailsAlsoWhatWasUnderWay) {
  Create({.PlayOnVideoSet = true, .ShouldAnimateOnToggle = true});
  EXPECT_THAT(Find<Camera>("Eye")->Stack(), SizeIs(1));
  auto opening = Player->SetVideoUrl(Film), hiding = Player->FullScreenToggle(false);
  Player->Dispose();
  Step(2);
  Player->Dispose();

  EXPECT_TRUE(Player->Disposed());
  EXPECT_THAT(Find<Camera>("Eye")->Stack(), IsEmpty());
  EXPECT_THROW(Await(opening), ObjectDisposedException);
  EXPECT_THROW(Await(hiding), ObjectDisposedException);
  EXPECT_THAT([&] { Player->Play(); },
              ThrowsMessage<ObjectDisposedException>(HasSubstr("Ombrel.VideoPlayerService.FullScreenVideoPlayer")));
  EXPECT_THROW(Player->AddOnPlayCallback(nullptr), ObjectDisposedException);
  EXPECT_THAT(TakeTold(), IsEmpty());
}

}  // namespace
}  // namespace Ombrel::VideoPlayerService
