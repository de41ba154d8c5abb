/*
 * Follows launches from the first loading step to the hand-back, with a test server in place of
 * the network. The tests publish good or broken files, enter the activity and step frames until it
 * plays, fails or is dropped. After a launch that ends early they check that nothing survives it,
 * and several then launch again to show that the next one isn't harmed.
 */
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "host/pointers/Pointers.h"
#include "host/testing/Finger.h"
#include "host/web/Web.h"
#include "legacy/host/launch/FeatureInvocationFacade.h"
#include "legacy/host/services/SceneService.h"
#include "legacy/host/testing/PondGame.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Keldra::Reading;
using Ombrel::Testing::PondController;
using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::SizeIs,
    testing::StartsWith;

namespace {

class Launch : public Ombrel::Testing::PondTest {
 protected:
  // StepUntil counts frames, which the frame's length turns into time. Popups must be empty
  // beforehand, or the wait is over at once; tests that launch in a loop therefore clear it.
  Duration UntilPopup() {
    return StepUntil([&] { return !Popups.empty(); }) * Frame;
  }
  // Runs the action of the first button directly, so a popup must already have come.
  void PressReturn() {
    Popups.back()->PopupButtonDataList.at(0).ButtonAction();
    Step();
  }
};

TEST_F(Launch, AGameIsPlayedAndHandedBack) {
  auto pond = Play();
  // The game hides the screen itself as soon as it is ready, which is before OnGameReady makes the
  // last advance; hence "hide" comes ahead of "6/7".
  EXPECT_THAT(LoadingSteps, ElementsAre("show", "1/7", "2/7", "3/7", "4/7", "5/7", "hide", "6/7"));
  EXPECT_EQ(The<Scenes>().Current().Name(), "ReadingGame");
  EXPECT_EQ(pond->Entity()->Scene()->Game()->GameInfo.ActivityLabel, "CID-77");
  EXPECT_FALSE(ShownLoadingScreen());
  EXPECT_FALSE(The<Pointers>().IsMultiTouchEnabled);
  EXPECT_THAT(RequestsFor("/legacy/start"), IsEmpty());

  pond->AnswerRight();
  // The hand-back is due about two seconds after the answer: at 1.9 the loading screen already
  // covers the game but the shell hasn't been told, and at 2.1 it has.
  StepFor(1.9s);
  EXPECT_TRUE(ShownLoadingScreen());
  EXPECT_THAT(HandBacks, IsEmpty());
  StepFor(0.2s);
  EXPECT_THAT(HandBacks, ElementsAre("end"));
  EXPECT_TRUE(The<Pointers>().IsMultiTouchEnabled);
  EXPECT_THAT(Survivors(), IsEmpty());

  Lines reported;
  for (auto& event : Get<Shell::IKeldraActivityAnalyticsService>()->GetActivityData()->ScoringEvents)
    reported.push_back(event.Type);
  EXPECT_THAT(reported, ElementsAre("activity.start", "activity.scoring", "activity.complete"));
}

TEST_F(Launch, AMissingPacketIsAskedForFourTimesAndASecondLaunchRunsAfterTheWayBack) {
  Server.Serve("/cdn/packet.json", {.Status = 404});
  Enter();
  // Three waits of six seconds lie between the four requests, so the popup is due after about 18
  // seconds.
  EXPECT_NEAR(UntilPopup().count(), 3 * 6, 1);
  EXPECT_EQ(RequestsFor("/cdn/packet.json").size(), 4u);
  StepFor(1s);
  // A failed launch is told by its caller's popup, so the handler's own error screen must stay
  // closed.
  EXPECT_FALSE(Legacy<IActivityErrorScreenService>()->IsActive());
  EXPECT_FALSE(The<Scenes>().Find<Sdk::IGame>());
  ASSERT_THAT(Popups, SizeIs(1));
  EXPECT_EQ(Popups[0]->HeaderText, "Return To Hub");
  EXPECT_EQ(Popups[0]->PopupVoiceOverAddressableKey, "narr_GameNotOpened");
  auto errors = TakeErrors();
  EXPECT_THAT(errors, Contains(StartsWith("Gamepayload failed to load - Game/77. attempt ")).Times(3));
  // One failure is logged at three levels, from the inside out: the step in GameFeatureHandler,
  // then the feature, then the load of the game.
  EXPECT_THAT(Lines(errors.end() - 3, errors.end()),
              ElementsAre(StartsWith("Manifest Failed to Load: Game/77. Exception - "),
                          StartsWith("Failed to load feature: "), StartsWith("Game load failed with exception: ")));

  PressReturn();
  EXPECT_THAT(HandBacks, ElementsAre("unload and end"));
  EXPECT_TRUE(WasCancelled());
  EXPECT_THAT(Survivors(), IsEmpty());

  PublishGame({PondController::Name});
  Play();
}

TEST_F(Launch, AGameThatTakesLongCanBeLeftBeforeItHasCome) {
  Enter();
  StepUntil([&] { return !LoadingSteps.empty(); });
  // From here on the network gives no answer, so the launch neither succeeds nor fails, and after
  // ten seconds the child is offered a way out.
  The<Web>().IsStill = true;
  auto isOffered = [] { return bool(The<Scenes>().Find("CancelButton")); };
  EXPECT_NEAR(StepUntil(isOffered) * Frame.count(), 10, 0.1);
  Host::Testing::Finger(*this).Tap(The<Scenes>().Find("CancelButton"));
  StepFor(1s);
  EXPECT_THAT(HandBacks, ElementsAre("unload and end"));
  EXPECT_TRUE(WasCancelled());
  EXPECT_THAT(Survivors(), IsEmpty());

  The<Web>().IsStill = false;
  Play();
  // One second past the ten of the offer: a game that has come must not be given the button
  // afterwards.
  StepFor(11s);
  EXPECT_FALSE(isOffered());
}

TEST_F(Launch, ASceneThatFailedToLoadIsTriedAgainInANewGame) {
  Server.Serve("/cdn/AudioMixers.bundle", {.Status = 503});
  Enter();
  StepFor(3s);
  // The first attempt has failed and its game must be gone already, before the second is made.
  EXPECT_THAT(TakeErrors(), Contains(StartsWith("Game Scene failed to load - CID-77. attempt 1 out of 3 failed.  ")));
  EXPECT_FALSE(The<Scenes>().Find<Sdk::IGame>());

  PublishMixers();
  WaitForPlay();
  // Exactly one game shows that the failed attempt left none beside the new one.
  EXPECT_EQ(The<Scenes>().FindAll<Sdk::IGame>().size(), 1u);
}

TEST_F(Launch, AGameThatCannotBeBuiltFailsAtOnce) {
  // An empty reason leaves the error's wording open, so that only the prefix is compared for
  // "<html>".
  for (auto [packet, reason] : {std::pair("", "game packet is null. - 77"),
                                {"<html>", ""},
                                {R"({"gameType": "Moon"})", "Could not find Game type of: Moon"}}) {
    PublishFile("packet", "packet.json", packet);
    Popups.clear();
    Enter();
    // With retries this would take far longer, as the 18 seconds for a missing packet show; a
    // popup within three means that none were made.
    EXPECT_LT(UntilPopup(), 3s);
    EXPECT_THAT(TakeErrors(),
                Contains(StartsWith(Format("Game Scene Failed to Load: CID-77. Exception - {0}", reason))));
    PressReturn();
  }
}

// A hotel's network answers every request with its own page, and a broken server with anything.
class GarbledLaunch : public Launch, public testing::WithParamInterface<const char*> {};

TEST_P(GarbledLaunch, EndsAtTheWayBackAndSpoilsNoLaterOne) {
  auto publish = [&] {
    // A short delay and a limit of one keep the many rounds quick.
    AnswerEnumeration(ParseJson(R"({"retry": {"delay": "0.1", "limit": "1"}})"));
    PublishMixers();
    PublishGame({PondController::Name});
  };
  for (std::string nonsense : {"<html>", "", "null", "[]", "{}", R"({"success": true, "payload": null})"}) {
    SCOPED_TRACE(nonsense);
    // Has to come before Serve, because it publishes good files anew and would otherwise replace
    // the nonsense just served.
    publish();
    Server.Serve(GetParam(), {nonsense});
    Popups.clear();
    Enter();
    UntilPopup();
    PressReturn();
    EXPECT_THAT(TakeErrors(), testing::Not(IsEmpty()));
    EXPECT_THAT(Survivors(), IsEmpty());
  }
  publish();
  Play();
}

// The paths follow the launch: the enumeration, the manifest, the packet and the bundle that the
// game's scene needs.
INSTANTIATE_TEST_SUITE_P(At, GarbledLaunch,
                         testing::Values("/legacy/Resource/Enumerate/init", "/cdn/Game/77/manifest.json",
                                         "/cdn/packet.json", "/cdn/AudioMixers.bundle"));

TEST_F(Launch, AnActivityThatTheShellDropsGoesNoFurtherWheneverThatIs) {
  // The drop is tried at widely spaced moments and at each frame from 42 to 50. Which steps of the
  // launch these meet depends on its timing, so a change of that timing moves them.
  for (int frames : {1, 2, 20, 42, 43, 44, 45, 46, 47, 48, 49, 50, 120}) {
    Enter();
    Step(frames);
    DropActivity();
    Step();
    // The scene is noted one frame after the drop; if it is still the same two seconds later, no
    // step went on to open another.
    auto scene = The<Scenes>().Current().Name();
    StepFor(2s);
    EXPECT_EQ(The<Scenes>().Current().Name(), scene) << frames;
    EXPECT_THAT(Survivors(), IsEmpty()) << frames;
    EXPECT_TRUE(The<Pointers>().IsMultiTouchEnabled) << frames;
  }
  EXPECT_THAT(Popups, IsEmpty());
  EXPECT_THAT(HandBacks, IsEmpty());
  EXPECT_THAT(TakeErrors(), testing::Each(HasSubstr("Could not preload asset bundle")));  // which was cancelled
}

TEST_F(Launch, AGameThatReportsItsOwnEndIsFollowedByTheActivityThatThePlatformForces) {
  Server.Serve("/legacy/end", {R"({"success": true, "payload": {"adaptive_scoring": {}, "forced_play": {"78": {}}}})"});
  auto pond = Play(R"({"forced_play": {"NEXT": "78"}})");
  Session()->QuitAndBeginGameEnd(GameEndedEventArgs(GameEndType::Complete),
                                 Make<AdaptiveSimpleScorePayload>(GameEndType::Complete, true));
  // Still alive, because OnGameEndBegin leaves a game alone when another activity is forced.
  EXPECT_TRUE(pond);

  StepUntil([&] { return !RequestsFor("/cdn/Game/78/manifest.json").empty(); });
  // Gone by the time the next manifest is requested, since OnGameEndComplete disposes of the old
  // game before it calls LoadGame.
  EXPECT_FALSE(pond);
  Step(3);
  TakeErrors();  // there is no such game
}

TEST_F(Launch, AFeatureThatEndsWithAnErrorIsReportedOnce) {
  using namespace FeatureServices::V1;
  Shared<Interfaces::IFeatureHandler<>> handler;
  auto keepHandler = [&](auto, Events::FeatureRequestHandledEventArgs handled) {
    handled.HandlerPromise->Then([&](const Shared<Interfaces::IFeatureHandler<>>& value) { handler = value; });
  };
  // The listener is added when a context comes up, before the launch asks for its handler; this is
  // how the test gets hold of the one that runs the game.
  Ioc::Context::Initialized().Add(
      [&](auto) { Legacy<Interfaces::IFeatureService>()->FeatureHandled.Add(keepHandler); });
  Play();

  auto failure = std::make_shared<Events::FeatureExceptionEventArgs>(Exception("Dried up"));
  for (int times = 0; times < 2; ++times) handler->FeatureCompletedHandler().Raise(handler, failure);
  EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("Feature exited with failure:\n")));
}

TEST_F(Launch, ASceneThatIsNotThereIsAFailure) {
  Play();
  auto scenes = Legacy<SceneServices::ISceneService>();
  // Both errors can be read without stepping a frame, and neither failed change may leave the open
  // scene.
  EXPECT_EQ(scenes->ChangeScene(SceneServices::SceneInfo{"Moon"})->Error().Message(), "Failed to load scene 'Moon'.");
  EXPECT_TRUE(scenes->ChangeScene({})->Error().Is<ArgumentNullException>());
  EXPECT_EQ(scenes->CurrentSceneName(), "ReadingGame");
}

}  // namespace
