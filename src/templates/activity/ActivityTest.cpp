/*
 * Plays whole activities with scripted rounds and judges them by what can be seen from outside:
 * reports, log entries, counts of ends and cancels, and objects in the scene. A test builds the
 * settings as JSON, often changes one part of them, opens the activity and then steps the time
 * until something is due. `Themed` adds the theme's animations for tests that act during an intro,
 * transition or outro. Together they cover the normal course, failures, leaving, pausing, the
 * tracker strip and the transitions.
 */
#include "app/activity-events/ActivityFailedEvent.h"
#include "host/pointers/Pointers.h"
#include "host/sound/AudioSource.h"
#include "host/testing/Pictures.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/window/Screen.h"
#include "presentation/sequences/TimelineAnimationSequence.h"
#include "templates/activity/TemplateGameManager.h"
#include "templates/testing/TemplateTest.h"
#include "templates/tracker/RoundTrackerView.h"
#include "templates/transitions/ActivityTransitionService.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;
using Ombrel::AnimationSequencing::Components::TimelineAnimationSequence;
using Ombrel::Testing::ScriptedRound;
using Ombrel::Testing::ScriptedWorkspace;

struct Activity : Ombrel::Testing::TemplateTest {
  Activity() {
    // Two more round types built on the same scripted template: a change of type makes the
    // activity load another controller, while the round itself behaves as before. "Bare" loads but
    // has no components, for the cases in which a controller or widget is missing.
    AddContent("OtherRound.template.json", R"({"template": "ScriptedRound"})");
    AddContent("ReadingVideoPlayer.template.json", R"({"template": "ScriptedRound"})");
    AddContent("Bare.template.json", "{}");
  }

  static Json Themed(std::vector<Json> rounds) {
    Json settings = Settings(std::move(rounds));
    settings["ActivityTransitionDefinitions"] = ThemeTransitions();
    return settings;
  }

  // Returns as soon as the sequence's object is in the scene, so the caller can act while it is
  // still playing.
  void AnswerAndWaitForSequence(const std::string& name) {
    Shown<ScriptedWorkspace>()->SetAnswer(true);
    Submit();
    StepUntil([&] { return The<Scenes>().Find(name + "(Clone)") != nullptr; });
  }

  bool IsMusicPlaying() {
    // The sound's object may be missing altogether, which counts as not playing.
    auto music = The<Scenes>().Find("node_background_music");
    return music && music->Get<AudioSource>()->IsPlaying();
  }

  // `at(0)` throws if no cancel was reported, so the test fails instead of comparing with an empty
  // reason.
  std::string CancelReason() { return Reports("activity.cancel").at(0).at("cancel_reason"); }

  // Each icon holds one child per state, and the names of the active ones are collected in the
  // order of the icons, such as "Done", "Current", "ToCome".
  Lines Icons() {
    Lines markers;
    for (auto& icon : Find("RoundTracker/Bar/Icons")->Children())
      for (auto& marker : icon->Children())
        if (marker->IsActiveInHierarchy()) markers.push_back(marker->Name());
    return markers;
  }

  const Json Plain = Round("ScriptedRound");
};

TEST_F(Activity, RunsFromItsIntroToItsOutroInTheThemeWithoutAWarning) {
  // Rounds 0 and 1 share a type, and round 2 has another. So the controller must survive the first
  // transition, as `first` shows, and be gone after the second.
  Open(JsonText(Themed({Plain, Plain, Round("OtherRound"), Plain})));
  StepUntil([&] { return Ear.Heard("Meadow_Hello"); });
  StepFor(0.3s);
  SavePicture("Activity-Intro");
  EXPECT_FALSE(ShownLoadingScreen());
  EXPECT_TRUE(IsMusicPlaying());
  // The intro is still running, so no round may have been reported as started.
  EXPECT_THAT(Reports("activity.round.start"), IsEmpty());

  WaitForTurn();
  auto first = Shown<ScriptedRound>();
  AnswerAndWaitForSequence("RoundTransition");
  StepFor(0.3s);
  SavePicture("Activity-Transition");
  WaitForTurn();
  EXPECT_EQ(Shown<ScriptedRound>(), first);

  Answer(true);
  // `first` turns null when its object is destroyed, which happens when the round of the other
  // type is loaded.
  EXPECT_FALSE(first);
  Shown<ScriptedWorkspace>()->SetAnswer(true);
  StepFor(2.7s);
  for (PixelSize size : {PixelSize{1024, 768}, {1600, 720}, {1280, 800}}) {
    The<Screen>().SetSize(size);
    // One step lets the layout follow the new size before the picture is taken. The files are
    // named after the width, as in "Activity-Round-1600".
    Step();
    SavePicture(Format("Activity-Round-{0}", size.x));
  }

  Answer(true);
  AnswerAndWaitForSequence("Outro");
  StepFor(1s);
  SavePicture("Activity-Outro");
  // During the outro the child can't leave any more, but the loading screen mustn't cover the
  // animation yet.
  EXPECT_FALSE(BackButton()->IsActive());
  EXPECT_FALSE(ShownLoadingScreen());

  WaitForTheEnd();
  EXPECT_EQ(Ends, 1);
  EXPECT_TRUE(ShownLoadingScreen());
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(Activity, TheHostAndTheToyAnswerEverySequenceThatRoundsAskFor) {
  Play({Plain});
  auto characters = OfScene<Ombrel::AnimatedCharacters::AnimatedCharactersService>();
  // The controller's own set-up loads just the host's character, so these two are loaded by hand.
  for (auto passenger : {"Vehicle", "Tile_InGameplay"}) Await(characters->GetCharacterResolver(passenger)->LoadAsset());

  auto host = characters->GetCharacterResolver("node_host")->Character();
  auto toy = Find("Toy(Clone)")->Get<Ombrel::AnimatedCharacters::Directors::ICharacterDirector>();
  Await(host->ActivateSequence("CharacterIntro"));  // the wave goes on for longer
  for (auto name : {"CA1", "CA2", "CA3", "WA1", "WA2", "WA3", "CorrectAnswer", "WrongAnswer", "Celebrate"}) {
    // Each name is played by the host if it has such a sequence, else by the toy.
    auto sequence = (host->SequenceAvailable(name) ? host : toy)->ActivateSequence(name);
    StepFor(0.5s);
    // Still running after half a second means that something really plays, rather than a missing
    // sequence that is done at once.
    EXPECT_FALSE(sequence.IsDone()) << name;
    if (name == std::string("CA1") || name == std::string("Celebrate")) SavePicture(Format("Activity-{0}", name));
    Await(sequence);
  }
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(Activity, AStartThatFailsCancelsWithTheReasonOfItsErrorAndLeavesTheLoadingScreenUp) {
  // Replaces one value in settings that work, so each case built with it fails for a single cause.
  auto with = [&](const char* path, Json value) {
    Json settings = Settings({Plain});
    settings[Json::json_pointer(path)] = value;
    return JsonText(settings);
  };
  auto widgets = "/RoundData/Rounds/0/Widgets";
  Json workspace = Plain["Widgets"][0];
  // Settings that can't be turned into objects give "deserialization_error"; those that can be
  // read but not used give "unknown_error". The last column is a part of the message that must be
  // in the log.
  struct {
    std::string Settings, Reason, Error;
  } cases[] = {
      {"{ no JSON", "deserialization_error", "Couldn't deserialize activity from server"},
      {with("/adaptive_process_data", "text"), "deserialization_error", "adaptive_process_data"},
      {with(widgets, {7}), "deserialization_error", "Couldn't deserialize activity from server"},
      {with("/RoundData/Rounds", Json::array()), "unknown_error", "Unhandled exception in activity initialization"},
      {with("/ThemeSettings", nullptr), "unknown_error", "ThemeSettings"},
      {with("/ActivityTransitionDefinitions", nullptr), "unknown_error", "didn't deserialize properly"},
      {with("/ActivityTemplateAddressableKey", " "), "unknown_error",
       "ActivityTemplateFactory: Addressable Key is Null"},
      {with("/ActivityTemplateAddressableKey", "Bare"), "unknown_error", "Bare is missing an activity controller"},
      {with("/RoundData/Rounds/0/RoundControllerType", ""), "unknown_error", "RoundControllerFactory: Addressable Key"},
      {with("/RoundData/Rounds/0/RoundControllerType", "Bare"), "unknown_error", "Bare is missing a round controller"},
      {with(widgets, Json::array()), "unknown_error", "WidgetService: Layout Type: Workspace not found"},
      {with(widgets, {workspace, workspace}), "unknown_error", "Duplicated widget LayoutType: Workspace"},
      {with("/RoundData/Rounds/0/Widgets/0/AddressableKey", "Bare"), "unknown_error", "Workspace is missing a widget"}};

  for (auto& each : cases) {
    SCOPED_TRACE(each.Error);
    Open(each.Settings);
    WaitForTheEnd();
    // A little more time after the end, so that a second cancel would still be counted.
    StepFor(0.3s);
    EXPECT_EQ(Cancels, 1);
    EXPECT_EQ(CancelReason(), each.Reason);
    EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr(each.Error)));
    EXPECT_TRUE(ShownLoadingScreen());
  }
  // Opening an empty scene takes the last activity's scene away, after which multi-touch has to be
  // on again.
  OpenScene(R"({"objects": []})");
  EXPECT_TRUE(The<Pointers>().IsMultiTouchEnabled);
}

TEST_F(Activity, ALaterRoundThatCanNotBeSetUpCancelsInsteadOfStarting) {
  PlayWith(Themed({Plain, Round("ScriptedRound", "ScriptedWorkspace", R"({"FailsAt": "init"})")}));
  Answer(true);
  StepFor(3s);

  EXPECT_EQ(Cancels, 1);
  EXPECT_EQ(CancelReason(), "unknown_error");
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(1));
  // The first "deinit" is the finished round's, made before the next is set up. The second comes
  // from the cancel, which also takes down the round that failed halfway.
  EXPECT_THAT(TakeStory(), Contains("deinit").Times(2));
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Failed at init")));
}

TEST_F(Activity, TheShellHearsOfAFailureBeforeItsCancelButOfNoneWhenTheChildLeaves) {
  int failures = 0;
  // Adds 1 only while no cancel has been counted, so a failure announced after its cancel would be
  // missed and the totals below would be too low. It relies on `Cancels` starting from 0 in each
  // activity.
  Get<Ombrel::Shell::ActivityFailedEvent>()->Register([&] { failures += Cancels == 0; });
  Open("{ no JSON");
  WaitForTheEnd();
  EXPECT_EQ(failures, 1);

  Play({Plain, Round("ScriptedRound", "ScriptedWorkspace", R"({"FailsAt": "init"})")});
  Answer(true);
  EXPECT_EQ(failures, 2);
  TakeLog(LogLevel::Error);

  Play({Plain});
  Leave();
  WaitForTheEnd();
  EXPECT_EQ(failures, 2);
}

TEST_F(Activity, TheChildCanStayOrLeaveAndAFeedbackUnderWayEndsQuietly) {
  // "Takes" draws out the round's feedback, so that leaving falls in the middle of it.
  Play({Round("ScriptedRound", "ScriptedWorkspace", R"({"Takes": 5})"), Plain});
  Child.Tap(BackButton());
  StepFor(1s);
  EXPECT_TRUE(IsBlocked);
  // The question pauses the music, and "No" must bring it back.
  EXPECT_FALSE(IsMusicPlaying());
  Child.Tap(Find("PopupButton No"));
  WaitForTurn();
  EXPECT_TRUE(IsMusicPlaying());

  Shown<ScriptedWorkspace>()->SetAnswer(true);
  Submit();
  Leave();
  // Empties the story after the child has left. Whatever the feedback still did in the next 20
  // seconds would be written there and fail the check for an empty one.
  TakeStory();
  StepFor(20s);

  EXPECT_EQ(Cancels, 1);
  EXPECT_EQ(Ends, 0);
  EXPECT_EQ(CancelReason(), "playerQuit");
  // The answer was submitted, but its feedback didn't finish, so no score may be sent.
  EXPECT_THAT(Scores(), IsEmpty());
  EXPECT_THAT(TakeStory(), IsEmpty());
  EXPECT_FALSE(IsMusicPlaying());
  EXPECT_TRUE(The<Pointers>().IsMultiTouchEnabled);

  Get<Ombrel::AudioService::AudioService>()->StopAllSounds();  // as the shell does next
  // A source that the question had paused mustn't stay paused once its sound is stopped.
  for (auto& source : The<Scenes>().FindAll<AudioSource>()) EXPECT_FALSE(source->IsPaused());
}

TEST_F(Activity, AHierarchyNeedsItsCamerasButNothingElse) {
  // Opens an activity in a hierarchy whose given parts are switched off. The content key is made
  // from the number of paths, "Without3" and "Without1" here, so two calls with equally many paths
  // would share a key.
  auto openWithout = [&](std::vector<std::string> paths) {
    Json hierarchy{{"template", "ReadingActvityGameHierarchyPrefab"}};
    for (auto& path : paths) hierarchy["children"].push_back({{"name", path}, {"active", false}});
    std::string key = Format("Without{0}", paths.size());
    AddContent(key + ".template.json", JsonText(hierarchy));
    // `GameSetupData` belongs to the scene, so its key can't be set before the scene has opened.
    The<Scenes>().Opened.Add([this, key] { OfScene<GameSetupData>()->GameHierarchyAddressableKey = key; });
    Open(JsonText(Settings({Plain})));
    // Stops at either outcome: the activity was cancelled, or the child may play.
    StepUntil([&] { return Cancels || !IsBlocked; });
  };

  openWithout({"HUD/Root/RoundTracker", "HUD/Root/GlobalReplayButtonViewPrefab", "Background/Root/Picture"});
  EXPECT_EQ(Reports("activity.round.start").at(0)["round_index"], 0);
  // Three parts are off, but exactly two warnings are expected, and round 0 has started all the
  // same.
  EXPECT_THAT(TakeLog(LogLevel::Warning),
              ElementsAre(HasSubstr("Sprite Resolver not found"), HasSubstr("No global replay button registered")));

  // This is the root of a whole camera layer rather than something shown in it, and without it the
  // activity can't go on.
  openWithout({"Background"});
  EXPECT_EQ(CancelReason(), "unknown_error");
  EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr("invalid camera layer name (Background)")));
}

TEST_F(Activity, ABlockOfTheInterfaceReachesTheButtonsAndIsNotCounted) {
  Play({Plain});
  auto block = OfScene<UIBlockEvent>();
  block->RaiseEvent(true);
  block->RaiseEvent(true);
  EXPECT_FALSE(IsUsable(BackButton()) || IsUsable(ReplayButton()));
  // One release undoes two blocks, so the last value counts, not the number of calls.
  block->RaiseEvent(false);
  EXPECT_TRUE(IsUsable(BackButton()) && IsUsable(ReplayButton()));
}

TEST_F(Activity, OfLeavingAndCompletingTheFirstWins) {
  PlayWith(Themed({Plain}));
  AnswerAndWaitForSequence("Outro");
  Await(OfScene<IActivityController>()->CancelActivity());
  // Time for the outro to run out. Its callback then finds the activity cancelled and must not
  // complete it.
  StepFor(5s);
  EXPECT_EQ(std::pair(Ends, Cancels), std::pair(0, 1));
  EXPECT_THAT(Reports("activity.complete"), IsEmpty());

  Play({Plain});
  Answer(true);
  // The activity has completed by now, so this cancel must change nothing.
  Await(OfScene<IActivityController>()->CancelActivity());
  EXPECT_EQ(std::pair(Ends, Cancels), std::pair(1, 0));
}

TEST_F(Activity, APauseHoldsATransitionAndResumesOnlyWhatItHeld) {
  PlayWith(Themed({Plain, Plain}));
  // A timeline that was paused before and has nothing to do with the activity. The end of the
  // pause must leave it as it was.
  auto held = Spawn(R"({"components": [{"type": "Host.TimelinePlayer", "timeline": {"length": 99}}]})");
  held->Get<TimelinePlayer>()->Pause();
  AnswerAndWaitForSequence("RoundTransition");

  auto pause = Get<Ombrel::ApplicationEvents::PauseEvent>();
  pause->RaiseEvent(true);
  // A second pause finds the transition already halted and must not forget that it is one of those
  // to resume.
  pause->RaiseEvent(true);
  StepFor(5s);
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(1));

  pause->RaiseEvent(false);
  // The transition goes on from where it was held, so input stays blocked until it is over.
  EXPECT_TRUE(IsBlocked);
  WaitForTurn();
  EXPECT_THAT(Reports("activity.round.start"), SizeIs(2));
  EXPECT_TRUE(held->Get<TimelinePlayer>()->IsPaused());
}

TEST_F(Activity, ARoundToWatchIsNeitherTrackedNorReported) {
  // The video is the second of four rounds, so the tracker has three icons, for the rounds at 0, 2
  // and 3.
  Play({Plain, Round("ReadingVideoPlayer"), Plain, Plain});
  auto bar = Find<RectTransform>("RoundTracker/Bar");
  StepFor(2.7s);
  // At y = 0 the strip is in view; at about 130 it has moved out.
  EXPECT_NEAR(bar->AnchoredPosition().y, 0, 1);
  EXPECT_THAT(Icons(), ElementsAre("Current", "ToCome", "ToCome"));
  StepFor(3s);

  Answer(true);
  StepFor(2.7s);
  // The strip stays out of view during the video.
  EXPECT_GT(bar->AnchoredPosition().y, 100);
  Answer(true);
  StepFor(2.7s);
  EXPECT_THAT(Icons(), ElementsAre("Done", "Current", "ToCome"));

  Shown<TemplateGameManager>()->NextRound();  // while the strip is still down
  StepFor(6s);
  EXPECT_THAT(Icons(), ElementsAre("Done", "Done", "ToCome"));
  EXPECT_NEAR(bar->AnchoredPosition().y, 130, 1);

  std::vector<int> indices;
  for (auto& start : Reports("activity.round.start")) indices.push_back(start.at("round_index"));
  // The indices leave out the video: the rounds at 0, 2 and 3 report 0, 1 and 2.
  EXPECT_THAT(indices, ElementsAre(0, 1, 2));
  // One score, from round 0: the video gives none, and the round at 2 was skipped before an
  // answer.
  EXPECT_THAT(Scores(), SizeIs(1));
}

TEST_F(Activity, LinkedTransitionsHandTheirCallbacksToTheSecondAnimation) {
  Json settings = Themed({Plain});
  // Without these two entries the animations are linked, so the round transition plays after the
  // intro and before the outro, even with a single round.
  settings["ActivityTransitionDefinitions"].erase("LinkIntroAndRoundTransition");
  settings["ActivityTransitionDefinitions"].erase("LinkOutroAndRoundTransition");
  Open(JsonText(settings));
  StepUntil([&] { return The<Scenes>().Find("RoundTransition(Clone)") != nullptr; });
  StepUntil([&] { return !The<Scenes>().Find("Intro(Clone)"); });
  // The intro has gone, but the round must wait for the second animation.
  EXPECT_TRUE(IsBlocked);
  WaitForTurn();

  AnswerAndWaitForSequence("RoundTransition");
  StepUntil([&] { return !The<Scenes>().Find("RoundTransition(Clone)"); });
  // The transition is over, but the loading screen and the end belong to the outro that follows.
  EXPECT_FALSE(ShownLoadingScreen());
  EXPECT_EQ(Ends, 0);
  WaitForTheEnd();
  EXPECT_TRUE(ShownLoadingScreen());
}

TEST_F(Activity, ATransitionThatCanNotBeUsedWarnsAndPlaysBlank) {
  Play({Plain});
  auto transitions = OfScene<ActivityTransitionService>();
  // Pairs an intro's definition with a part of the warning it must cause; an empty text stands for
  // no warning. The first case names a key but no "IsEmpty", and passes as an empty transition.
  std::pair<const char*, const char*> cases[] = {
      {R"({"AddressableKey": "node_intro"})", ""},
      {R"({"IsEmpty": false, "FullClassName": "Ombrel.AnimationSequencing.Components.TimelineAnimationSequence"})", ""},
      {"null", "No ActivityTransitionDefinition defined for ActivityIntro"},
      {R"({"IsEmpty": false, "AddressableKey": "Nothing"})", "it was invalid"},
      {R"({"IsEmpty": false, "AddressableKey": "node_host"})", "didn't contain an implementation"},
      {R"({"IsEmpty": false, "FullClassName": "No.Such"})", "type not found"},
      {R"({"IsEmpty": false, "FullClassName": "Host.Button"})", "doesn't implement IAnimationSequence"}};

  for (auto& [intro, warning] : cases) {
    SCOPED_TRACE(intro);
    // Drops the definitions of the case before, so each one starts afresh.
    transitions->Deinit();
    Await(transitions->Init(Json{{"ActivityIntro", ParseJson(intro)}}));
    if (*warning)
      EXPECT_THAT(TakeLog(LogLevel::Warning), Contains(HasSubstr(warning)));
    else
      EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());

    TaskSource<> complete;
    transitions->TriggerIntroAnimation(nullptr, [complete] { complete.Complete(); }, nullptr, nullptr);
    // An intro that can't be played must still call back almost at once, or the activity would
    // hang before its first round.
    StepUntil([&] { return complete.IsDone(); }, 0.2s);
  }
  transitions->Deinit();
  // With no definitions loaded, a trigger throws instead of playing blank.
  EXPECT_THROW(transitions->TriggerTransitionAnimation(nullptr, nullptr, nullptr),
               ActivityTransitionServiceMissingKeyException);
}

}  // namespace
