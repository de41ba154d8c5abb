#include "host/frame/Frames.h"
#include "host/physics/ColliderRaycaster2D.h"
#include "host/sound/AudioSource.h"
#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"
#include "templates/activity/IActivityController.h"
#include "templates/testing/TemplateTest.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;
using Host::Ref;
using namespace Ombrel::Reading::DragAndDrop;
using Ombrel::Testing::ScriptedWorkspace;

struct Note {
  static void Describe(Description<Note>& d) { d.Field("Number", &Note::Number); }
  int Number = 0;
};

// A round straight on the base, whose answers the test gives, with a group of widgets.
struct BareRound final : RoundController<Note> {
  static void Describe(Description<BareRound>& d) { d.Name("BareRound").Bases<RoundController>(); }
  using RoundController::_data, RoundController::InvokeRetryCurrentRoundEvent, RoundController::_wafService;

  Task<> OnInit() override {
    Widgets = co_await WidgetService().CreateAllWidgetsForAddressableKeyWithoutLayoutType("Sticker", Owner());
  }
  Task<> OnStartRound() override { return {}; }
  Task<> OnRetryRound() override { return Tell("retry"); }
  Task<> OnEndRound() override { return Tell("end"); }
  Task<> OnDeinit() override { return {}; }
  Task<> ShowCorrectAnswer() override { return Tell("show"); }
  Task<> Tell(std::string line) {
    Story.push_back(line);
    co_return;
  }

  std::vector<Ref<IWidgetController>> Widgets;
  std::vector<std::string> Story;
};

// Asks on and on, and judges as soon as there is an answer.
struct Quiz final : WorkspaceRoundController {
  static void Describe(Description<Quiz>& d) { d.Name("Quiz").Bases<WorkspaceRoundController>(); }
  RoundRules Rules() const override { return {.Layer = CameraLayers::Activity2DOrthographic}; }
  Task<> OnInit() override { return AddWidgetsToTemplate(Owner()); }
  void OnInputChanged(IWorkspaceController::Sender, IWorkspaceController::Args) override { Submit(); }
  Task<> FollowCorrectAnswer() override {
    GoOn();
    co_return;
  }
};

struct Sticker final : WidgetController<Note> {
  static void Describe(Description<Sticker>& d) { d.Name("Sticker").Bases<WidgetController<Note>>(); }
  Task<> OnInit() override {
    Owner().SetName(HasData() ? std::to_string(_data.Number) : "unread");
    co_return;
  }
};

// Allows as many tries as the round's feedback data says.
struct CountedFeedback final : Object, virtual IWAFeedbackService {
  Task<WAFActionType> PlayWAF(Json tries, int retryCount, bool) override {
    co_return retryCount < tries ? WAFActionType::RetryRound : WAFActionType::NextRound;
  }
  Task<> PlayHostAnimation() override { return {}; }
  Task<> ConfigureVFXAnchor(Ref<SceneObject>) override { return {}; }
  void PlayVFX() override {}
};

// One piece, which can be tapped and dragged.
struct PieceWorkspace final : FeedbackWorkspace<Note> {
  static void Describe(Description<PieceWorkspace>& d) { d.Name("PieceWorkspace").Bases<FeedbackWorkspace<Note>>(); }
  bool IsInputValid() override { return true; }
  bool IsCorrect() override { return true; }
  Task<> OnInit() override {
    AddRaycaster(CameraLayers::Activity2DOrthographic, PhysicsRaycasterType::Raycaster2D);
    UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag2DOrthographic);
    WatchInput();
    Ref<SceneObject> piece = Owner().Find("Piece");
    _dragAndDropService->RegisterDragItem<DefaultDragItem>(piece, "",
                                                           Make<DragItemData>(DragDropColliderType::Collider_2D));
    AddTapTarget(Owner().Find("Bell"), [this](Ref<SceneObject>) { ++Rings; });
    co_return;
  }
  int Rings = 0;
};

struct Rounds : Ombrel::Testing::TemplateTest {
  Rounds() {
    TypeRegistry::Add<BareRound, Quiz, Sticker, PieceWorkspace>();
    AddContent("BareRound.template.json", R"({"components": [{"type": "BareRound"}]})");
    AddContent("Quiz.template.json", R"({"template": "Round2D", "components": [{"type": "Quiz"}]})");
    AddContent("Sticker.template.json", R"({"components": [{"type": "Sticker"}]})");
    AddContent("Pieces.template.json", R"({"components": [{"type": "PieceWorkspace"}], "children": [
      {"name": "Piece", "components": [{"type": "Host.BoxCollider2D", "size": [100, 100]}]},
      {"name": "Bell", "position": [300, 0, 0], "components": [{"type": "Host.BoxCollider2D", "size": [100, 100]}]}]})");
    AddContent("Prompt.wav", ToneFile(2s));
  }

  static Json Prompted(std::string_view workspaceData = "{}", const char* controller = "ScriptedRound") {
    Json round = Round(controller, "ScriptedWorkspace", workspaceData);
    round["PromptAudio"] = "Prompt";
    return round;
  }

  // In whole seconds from now.
  std::vector<int> PromptsWithin(int seconds) {
    std::vector<int> times;
    Ear.Take();
    for (int quarter = 1; quarter <= seconds * 4; ++quarter) {
      Step(1, 0.25s);
      if (Ear.Heard("Prompt")) times.push_back(quarter / 4);
      Ear.Take();
    }
    return times;
  }

  bool IsPromptPlaying() const { return Ear.Hears("Prompt"); }

  void Pause(bool isPaused) { Get<Ombrel::ApplicationEvents::PauseEvent>()->RaiseEvent(isPaused); }
};

TEST_F(Rounds, ReportEachAnswerWithTheCountFromBeforeIt) {
  Json round = Round("ScriptedRound");
  round["content_value"] = "cat";
  Play({round});
  Answer(false);
  Answer(true);

  EXPECT_THAT(ReportTypes(),
              ElementsAre("activity.start", "activity.round.start", "activity.question.start", "activity.scoring",
                          "activity.feedback", "activity.hint", "activity.scoring", "activity.feedback",
                          "activity.question.complete", "activity.round.complete", "activity.complete"));
  EXPECT_EQ(Reports("activity.round.start")[0]["round_name"], "round_name_ScriptedRound");
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 1)));
  EXPECT_EQ(Reports("activity.scoring")[1]["scoring_info"]["content_value"], "cat");
  EXPECT_EQ(Reports("activity.feedback")[0]["feedback_type"], "hint");
  EXPECT_EQ(Reports("activity.feedback")[1]["feedback_type"], "correct_answer_feedback");
}

TEST_F(Rounds, AnIdleChildIsPromptedEverLessOftenUntilATouchBeginsTheCountAnew) {
  Play({Prompted()});
  EXPECT_THAT(PromptsWithin(181), ElementsAre(10, 60, 120, 180));
  EXPECT_TRUE(IsPromptPlaying());
  EXPECT_FALSE(IsBlocked);

  Child.Press({640, 400});
  EXPECT_FALSE(IsPromptPlaying());
  EXPECT_THAT(PromptsWithin(15), ElementsAre(13)) << "a thumb that rests is no touch";
  Child.Release();
  EXPECT_THAT(PromptsWithin(30), ElementsAre(10));

  Pause(true);
  EXPECT_THAT(PromptsWithin(200), IsEmpty());
  Pause(false);
  EXPECT_THAT(PromptsWithin(30), ElementsAre(10));
}

TEST_F(Rounds, AChildWhoseAnswerStandsThereIsOnlyRemindedOfTheCheckMark) {
  Play({Prompted()});
  auto reminder = [&](std::optional<bool> answer) {
    Shown<ScriptedWorkspace>()->SetAnswer(answer);
    Child.Tap({640, 400});
    Ear.Take();
    StepFor(11s);
    auto heard = Ear.Take();
    std::erase(heard, "node_background_music");
    return heard;
  };
  EXPECT_THAT(reminder(true), ElementsAre("GlobalVo_TapTheCheckMark"));
  EXPECT_THAT(reminder(false), ElementsAre("GlobalVo_TapTheCheckMark"));
  EXPECT_THAT(reminder({}), ElementsAre("Prompt"));

  Answer(false);
  EXPECT_THAT(reminder({}), ElementsAre("Prompt"));
}

TEST_F(Rounds, APauseHoldsAllThatFollowsTheLastAnswer) {
  Play({Prompted()});
  Shown<ScriptedWorkspace>()->SetAnswer(true);
  Submit();
  for (Duration time{}; Ends == 0; time += 0.4s) {
    ASSERT_LT(time, 60s);
    StepFor(0.4s);
    if (Ends) break;
    Pause(true);
    auto reports = ReportTypes().size();
    Ear.Take();
    StepFor(30s);
    EXPECT_EQ(std::pair(ReportTypes().size(), Ends), std::pair(reports, 0));
    EXPECT_THAT(Ear.Take(), IsEmpty());
    Pause(false);
  }
  EXPECT_THAT(Reports("activity.complete"), SizeIs(1));
}

TEST_F(Rounds, AReplayBlocksEverythingUntilItsPromptHasEnded) {
  Play({Prompted()});
  for (bool hasAnswer : {false, true}) {
    if (hasAnswer) Shown<ScriptedWorkspace>()->SetAnswer(true);
    Child.Tap(ReplayButton());
    Child.Tap({640, 400});
    Pause(true);
    Pause(false);
    StepFor(1s);
    EXPECT_TRUE(IsPromptPlaying() && IsBlocked);
    EXPECT_FALSE(IsUsable(SubmitButton()) || IsUsable(ReplayButton()));

    WaitForTurn();
    EXPECT_EQ(IsUsable(SubmitButton()), hasAnswer);
  }
}

TEST_F(Rounds, AReplayEndsWithTheAnswerThatWasStillOnItsWay) {
  Play({Prompted()});
  Child.Tap(ReplayButton());
  StepFor(0.5s);
  EXPECT_TRUE(IsPromptPlaying());
  Shown<ScriptedWorkspace>()->SetAnswer(true);
  Submit();
  EXPECT_FALSE(IsPromptPlaying());
  WaitForTheEnd();
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 1)));
}

TEST_F(Rounds, AResumeLetsTheChildInOnlyWhileSheIsChoosing) {
  auto isBlockedAfterAPause = [&] {
    Pause(true);
    EXPECT_TRUE(IsBlocked);
    Pause(false);
    return IsBlocked;
  };
  Open(JsonText(Settings({Prompted(R"({"Takes": 1})")})));
  StepUntil([&] { return IsPromptPlaying(); });
  EXPECT_TRUE(isBlockedAfterAPause());

  WaitForTurn();
  EXPECT_FALSE(isBlockedAfterAPause());

  Shown<ScriptedWorkspace>()->SetAnswer(false);
  Submit();
  EXPECT_TRUE(isBlockedAfterAPause());
}

TEST_F(Rounds, EachOfSeveralQuestionsTakesInputAndReplayAwayAndGivesThemBackWithThePrompts) {
  Play({Prompted(R"({"Takes": 1})", "Quiz")});
  for (int question = 0; question < 2; ++question) {
    Shown<ScriptedWorkspace>()->SetAnswer(true);
    EXPECT_TRUE(IsBlocked && !IsUsable(ReplayButton()));
    WaitForTurn();
    EXPECT_THAT(PromptsWithin(61), SizeIs(2));
  }
}

TEST_F(Rounds, ALostLastRoundIgnoresReplayAndResumeInTheOutro) {
  Json settings = Settings({Prompted()});
  settings["ActivityTransitionDefinitions"] = ThemeTransitions();
  PlayWith(settings);
  Answer(false);
  Answer(false);
  Shown<ScriptedWorkspace>()->SetAnswer(false);
  Submit();
  StepUntil([&] { return !BackButton()->IsActive(); });

  EXPECT_FALSE(IsUsable(ReplayButton()));
  Pause(true);
  EXPECT_THAT(PromptsWithin(12), IsEmpty());
  Pause(false);
  EXPECT_TRUE(IsBlocked);
  WaitForTheEnd();
}

TEST_F(Rounds, AFailedStepIsLoggedAndTheFlowGoesOn) {
  struct {
    const char* Step;
    bool Answer;
    std::size_t Scores, RoundsStarted;
  } cases[] = {{"highlight right", true, 1, 2}, {"right", true, 1, 2},  {"highlight wrong", false, 1, 1},
               {"wrong 1", false, 1, 1},        {"reset", false, 1, 1}, {"judge", true, 0, 1}};
  for (auto& each : cases) {
    SCOPED_TRACE(each.Step);
    Play({Round("ScriptedRound", "ScriptedWorkspace", JsonText({{"FailsAt", each.Step}})), Round("ScriptedRound")});
    Answer(each.Answer);
    EXPECT_THAT(Scores(), SizeIs(each.Scores));
    EXPECT_THAT(Reports("activity.round.start"), SizeIs(each.RoundsStarted));
    EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr(each.Step)));
    StepFor(0.4s);  // the next answer is no second tap
  }
}

TEST_F(Rounds, TheirOwnDataAndTheirWidgetsAreReadAnewAndAFailedReadKeepsWhatWasThere) {
  auto round = [](const char* data) {
    Json json = ParseJson(R"({"RoundControllerType": "BareRound", "Widgets": [
      {"AddressableKey": "Sticker", "number": 4}, {"AddressableKey": "Sticker", "Number": []}]})");
    json["RoundControllerData"] = ParseJson(data);
    return json;
  };
  auto next = [&] {
    Await(OfScene<IActivityController>()->TriggerDebugNextRound());
    WaitForTurn();
  };
  Play({round(R"({"Number": 1})"), round(R"({"Number": []})"), round("null")});
  auto bare = Shown<BareRound>();
  auto widgets = bare->Widgets;
  ASSERT_THAT(widgets, SizeIs(2));
  EXPECT_EQ(widgets[0]->SceneObject()->Name(), "4");
  EXPECT_EQ(widgets[1]->SceneObject()->Name(), "unread");
  EXPECT_EQ(widgets[1]->SceneObject()->Layer().Name(), "ActivityCanvasOrthographic");
  EXPECT_THAT(TakeLog(LogLevel::Error), ElementsAre(HasSubstr("Deserialization of WidgetData string failed")));

  next();
  EXPECT_FALSE(widgets[0]);
  EXPECT_EQ(bare->_data->Number, 1);
  EXPECT_THAT(TakeLog(LogLevel::Error), Contains(HasSubstr("Deserialization of LogicControllerData string failed")));
  next();
  EXPECT_FALSE(bare->_data);
  TakeLog();
}

TEST_F(Rounds, WithoutALadderOfTheirOwnTheAuthoredFeedbackDecidesOnTheTries) {
  Play({ParseJson(
      R"({"RoundControllerType": "BareRound", "WrongAnswerFeedback": [2], "Widgets": [{"AddressableKey": "Sticker"}]})")});
  auto bare = Shown<BareRound>();
  bare->_wafService = Make<CountedFeedback>();
  for (int i = 0; i < 3; ++i) bare->InvokeRetryCurrentRoundEvent();

  EXPECT_THAT(bare->Story, ElementsAre("retry", "show", "end"));
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 0)));
}

TEST_F(Rounds, AWorkspacesPiecesFollowTheBlockAndGoWithItEvenUnderAFinger) {
  Play({Round("ScriptedRound", "Pieces"), Round("ScriptedRound")});
  auto workspace = Shown<PieceWorkspace>();
  auto piece = Find("Piece");
  Pause(true);
  Child.Tap({940, 400});
  Pause(false);
  Child.Tap({940, 400});
  EXPECT_EQ(workspace->Rings, 1);

  Child.Press(piece);
  Child.MoveTo({400, 300});
  EXPECT_FALSE(piece->IsWithin(workspace->Owner()));
  Await(OfScene<IActivityController>()->TriggerDebugNextRound());
  WaitForTurn();
  Child.Release();
  EXPECT_FALSE(piece);
  EXPECT_FALSE(Shown<ColliderRaycaster2D>());
}

}  // namespace
