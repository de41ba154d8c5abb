/*
 * Tests the analytics service from both of its outlets, along with the JSON form of the events. A
 * fake shell service writes each call down as a line of text, and the queued events are read back
 * from the info log. Both records are emptied when they are taken, so each check sees only what
 * happened since the last one. Tests that need the shell call EnterFromTheShell before they start
 * an activity.
 */
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/states/StateContainer.h"
#include "host/frame/WallClock.h"
#include "host/web/Web.h"
#include "legacy/sdk/analytics/LearningAnalyticsReporterBase.h"
#include "legacy/sdk/app/ShellContainer.h"
#include "legacy/sdk/testing/LegacyGameTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::LearningEvents;
using testing::ElementsAre, testing::IsEmpty;

namespace {

using Text = const std::string&;
using Texts = const std::vector<std::string>&;

// Notes what the shell is told.
struct ShellAnalytics : Object, virtual Shell::IKeldraActivityAnalyticsService {
  // Turns a call into one line, so that a test can compare the order and the arguments of several
  // calls at once.
  void Note(std::string_view format, const auto&... values) { Told.push_back(Format(format, values...)); }

  void DispatchActivityStartAnalyticsEvent(Text id, Text mode, Text moduleId, Text nodeId,
                                           const std::optional<std::string>& context, Text lessonId,
                                           const Json& data) override {
    // Dereferences the context, which is therefore expected to be present; the service passes a
    // constant for it.
    Note("start {0} {1} {2} {3} {4} [{5}] {6}", id, mode, moduleId, nodeId, *context, lessonId, JsonText(data));
  }
  void DispatchActivityCompleteAnalyticsEvent() override { Note("complete"); }
  void DispatchActivityCancelAnalyticsEvent(Text reason) override { Note("cancel {0}", reason); }
  void DispatchActivityScoringAnalyticsEvent(int attempt, int score, Text value, int hints) override {
    // The placeholders are not in argument order: the value is written before the score, as in
    // "attempt 3 at cat scores 1 after 2 hints".
    Note("attempt {0} at {2} scores {1} after {3} hints", attempt, score, value, hints);
  }
  void DispatchRoundStartAnalyticsEvent(int index, Text type, Text) override { Note("round {0} {1}", index, type); }
  void DispatchRoundEndAnalyticsEvent() override { Note("round end"); }
  void DispatchQuestionStartAnalyticsEvent(int index, Text, Text, Text, Text target, Texts) override {
    Note("question {0} [{1}]", index, target);
  }
  void DispatchQuestionEndAnalyticsEvent() override { Note("question end"); }
  void DispatchFeedbackAnalyticsEvent(int index, Text type) override { Note("feedback {0} {1}", index, type); }
  void DispatchHintAnalyticsEvent(int index, Text type) override { Note("hint {0} {1}", index, type); }

  // The service under test calls none of these, so they only complete the interface.
  void InitActivityData(Text, Text, Text) override {}
  void DispatchActivityRecommendationAnalyticsEvent(Texts, Texts, Text, Text) override {}
  Shared<Shell::PersistentActivityData> GetActivityData() override { return nullptr; }
  Shared<Shell::PersistentRoundData> GetRoundData() override { return nullptr; }
  Shared<Shell::InstanceIdGenerator> GetInstanceIdGenerator() const override { return nullptr; }
  void ClearActivityData() override {}

  std::vector<std::string> Told;
};

// A derived round start, used to show that the service recognises an event by its base type as
// well.
struct BonusRoundStart : RoundStartEvent {
  using RoundStartEvent::RoundStartEvent;
};

// Redeclares the base's method as public so that a test can call it directly.
struct Reporter : LearningAnalyticsReporterBase {
  using LearningAnalyticsReporterBase::PopulateUnitStartFields;
};

class LearningAnalytics : public Ombrel::Testing::LegacyGameTest {
 protected:
  LearningAnalytics() {
    The<Host::Web>().WaitsForTransfers = true;
    Container->Bind<ILearningAnalyticsService>().AsSingleton();
    _analytics = Get<ILearningAnalyticsService>();
    _analytics->Initialize(nullptr, "Pond");
    // TakeQueued finds the events in info lines, so the logger has to keep them.
    Logger->KeepsInfo = true;
  }

  // Puts the start data and the fake service where the service looks for them. It has to run
  // before LogStartActivity, since that is when both are fetched.
  void EnterFromTheShell() {
    auto state = Make<ApplicationFramework::ActivityConfiguration>();
    state->SetData(R"({"activity_data": {"id": "77", "level": "2", "node_id": "n", "module_id": "m"},
                       "adaptive_process_data": {"Step": 4}})");
    Services().Bind<ApplicationStateLoader::StateContainer>().AsSelfAndInterfaces();
    Services().Resolve<ApplicationStateLoader::StateContainer>()->SetConfiguration(state);
    Services().BindValue(_shell).As<Shell::IKeldraActivityAnalyticsService>();
    The<ShellContainer>().Set(Services());
  }
  // Leaves an empty list behind, so the next call returns only newer lines.
  Lines TakeTold() { return std::exchange(_shell->Told, {}); }

  // Picks out the log lines with the prefix and parses the rest of each as JSON. Other lines taken
  // along the way are dropped.
  std::vector<Json> TakeQueued() {
    constexpr std::string_view prefix = "Info: Added Analytics Event: ";
    std::vector<Json> events;
    for (auto& line : Logger->Take())
      if (line.starts_with(prefix)) events.push_back(ParseJson(line.substr(prefix.size())));
    return events;
  }
  std::string Written(Shared<AnalyticsEvent> event) {
    return Get<JsonServices::V1::Interfaces::IJsonService>()->Serialize(event);
  }

  Injected<ILearningAnalyticsService> _analytics;
  Shared<ShellAnalytics> _shell = Make<ShellAnalytics>();
};

// Covers a null score, a null answer, a list as a value, and names written from enumerators. The
// events are serialized without being queued, and their time is written as 0.
TEST_F(LearningAnalytics, AnEventWritesItsOwnFieldsThenItsBasesThenTheOptionalOnesFlat) {
  auto roundEnd = Make<RoundEndEvent>(1200, std::nullopt, "round", "id", 2);
  roundEnd->SetAttempts(1);
  roundEnd->SetUsedScaffolding(true);
  // Setting a field again replaces its value: the expected JSON has attempts once, as 3.
  roundEnd->SetAttempts(3);
  auto change = Make<AnswerChangeEvent>(AnswerChangeEvent::EventType::AutoRemove, 'a', nullptr);
  change->SetAnswerDropzoneValue(std::vector{1, 2});
  auto drop = Make<DragEndInteractionEvent>(Vector2(10.5, 20), Vector2(1, 2), "tile", 40);
  drop->SetDestinationValueName("cat");

  std::pair<Shared<AnalyticsEvent>, std::string_view> cases[] = {
      {roundEnd, R"({"duration": 1200, "score": null, "unit_name": "round", "unit_seq": 2, "unit_name_seq": "round_2",
        "unit_uuid": "id", "time": 0, "trigger_type": "UnitEnd_Round", "attempts": 3, "scaffolding": true})"},
      {change, R"({"actionevent_name": "AUTOREMOVE", "selected_value": "a", "answer_value": null, "time": 0,
        "trigger_type": "SystemEvent_AnswerChange", "answer_dropzone_value": [1, 2]})"},
      {Make<SubmitEvent>(false, SubmitEvent::EventType::DontKnow, 1, "b"), R"({"is_correct": false,
        "submit_type": "DontKnow", "answer_value": 1, "target_value": "b", "time": 0, "trigger_type": "SystemEvent_Submit"})"},
      {drop, R"({"start_position": [1, 2], "duration": 40, "name": "drag_end", "position": [10.5, 20],
        "object_name": "tile", "time": 0, "trigger_type": "PlayerAction_Interact", "destination_object_value": "cat"})"}};
  // Both sides are parsed, so the spacing and line breaks of the expected text do not matter.
  for (auto& [event, json] : cases) EXPECT_EQ(ParseJson(Written(event)), ParseJson(json));
}

TEST_F(LearningAnalytics, TheShellHearsOfRoundsWithTheirHintsAndAttempts) {
  EnterFromTheShell();
  _analytics->LogStartActivity(ActivityType::Game);
  auto round = Make<RoundStartEvent>("gameplay_round", "id", 0);
  round->SetTargetValue("cat");
  _analytics->AddAnalyticsEvent(round);
  EXPECT_THAT(TakeTold(),
              ElementsAre(R"(start 77 2 m n recommendation_list [] {"Step":4})", "round 0 review", "question 0 [cat]"));

  // A wrong answer alone tells the shell nothing. The feedback after it brings three lines: the
  // score of 0, the feedback and the hint, the last two with the level minus one as index.
  for (int level : {1, 2}) {
    _analytics->LogSubmit(false, SubmitEvent::EventType::Normal, "cot", "cat");
    _analytics->LogFeedback("listen", level);
  }
  // The third attempt is the right one. It still carries the 2 hints of the last feedback, and its
  // feedback index is 3 - 1 = 2.
  _analytics->LogSubmit(true, SubmitEvent::EventType::Normal, "cat", "cat");
  _analytics->AddAnalyticsEvent(Make<RoundEndEvent>(1, 0, "gameplay_round", "id", 0));
  EXPECT_THAT(TakeTold(), ElementsAre("attempt 1 at cat scores 0 after 1 hints", "feedback 0 hint", "hint 0 listen",
                                      "attempt 2 at cat scores 0 after 2 hints", "feedback 1 hint", "hint 1 listen",
                                      "attempt 3 at cat scores 1 after 2 hints", "feedback 2 correct_answer_feedback",
                                      "question end", "round end"));

  // The event's own index 7 is ignored: the shell gets 1, its second round. Without a target the
  // value is empty, hence the double space below, and attempts and hints have started afresh.
  _analytics->AddAnalyticsEvent(Make<BonusRoundStart>("bonus", "id", 7));
  _analytics->LogSubmit(true, SubmitEvent::EventType::Normal, 1, 1);
  EXPECT_THAT(TakeTold(), ElementsAre("round 1 review", "question 0 []", "attempt 1 at  scores 1 after 0 hints",
                                      "feedback 0 correct_answer_feedback"));
}

// The three end types differ in what the shell hears, while Exception and Cancel share one status
// in the queue.
TEST_F(LearningAnalytics, AnEndRepeatsItsStartAndOnlyAnExceptionIsKeptFromTheShell) {
  EnterFromTheShell();
  std::tuple<Sdk::GameEndType, std::string, Lines> cases[] = {
      {Sdk::GameEndType::Complete, "COMPLETE", {"complete"}},
      {Sdk::GameEndType::Cancel, "CANCEL", {"cancel playerQuit"}},
      {Sdk::GameEndType::Exception, "CANCEL", {}}};
  for (auto& [endType, status, told] : cases) {
    // Each case needs its own start, because ending an activity clears the one before.
    _analytics->LogStartActivity(ActivityType::Game, {{"story_name", "Frog"}});
    // Drops the shell's start line, so that the last check of the loop sees only what the end
    // caused.
    TakeTold();
    // A quarter of a second passes, which is the 250 milliseconds expected as duration.
    Step(1, 0.25s);
    _analytics->LogEndActivity(endType, 4);

    auto events = TakeQueued();
    EXPECT_EQ(events.at(0)["story_name"], "Frog");
    EXPECT_EQ(events.at(1)["unit_uuid"], events[0]["unit_uuid"]);
    EXPECT_EQ(events[1]["unit_name"], "Pond");
    EXPECT_EQ(events[1]["status"], status);
    EXPECT_EQ(events[1]["duration"], 250);
    EXPECT_EQ(TakeTold(), told);
  }
}

// Durations come from the steady clock, so moving the wall clock back by an hour must not change
// them.
TEST_F(LearningAnalytics, DurationsAreCutAndDoNotFollowTheCalendar) {
  auto question = StartedNow(Make<QuestionStartEvent>("question", "id", 3));
  _analytics->LogPause(true);
  _analytics->LogFocus(false);
  _analytics->LogDragBegin({1, 2}, "tile", true);
  The<WallClock>().Set(The<WallClock>().Now() - 1h, -2h);
  // 1.9 milliseconds: the conversion cuts the fraction off instead of rounding, so each duration
  // below is 1 and not 2.
  Step(1, Duration(0.0019));
  // Discards the three beginnings, leaving only the ends to be read below.
  TakeQueued();

  _analytics->LogPause(false);
  _analytics->LogFocus(true);
  _analytics->LogDragEnd({3, 4}, "tile");
  // The pause was already used up by the first unpause, so this one is queued with 0.
  _analytics->LogPause(false);  // without a pause
  std::vector<int> durations;
  for (auto& event : TakeQueued()) durations.push_back(event["duration"]);
  EXPECT_THAT(durations, ElementsAre(1, 1, 1, 0));

  // The reporter's helper copies name, index and id from the start, and measures the same cut 1
  // millisecond.
  auto unit = Reporter::PopulateUnitStartFields(question);
  EXPECT_EQ(Format("{0} {1} {2} {3}", unit.UnitName, unit.UnitSequenceIndex, unit.UnitUuid, unit.Duration),
            "question 3 id 1");
}

// The first pair is complete and gives two events. Its end uses up the begin, so the second end
// has nothing to refer to.
TEST_F(LearningAnalytics, AnEndWithoutItsBeginningIsReportedInsteadOfQueued) {
  _analytics->LogDragBegin({1, 2}, "tile", true);
  _analytics->LogDragEnd({3, 4}, "tile");
  EXPECT_EQ(TakeQueued().size(), 2u);

  _analytics->LogDragEnd({3, 4}, "tile");
  // No activity was started in this test, so this end is reported as well.
  _analytics->LogEndActivity(Sdk::GameEndType::Complete, {});
  EXPECT_THAT(TakeQueued(), IsEmpty());
  // Checks that both errors arrived, in either order.
  EXPECT_THAT(ErrorReports(), testing::UnorderedElementsAre(testing::HasSubstr("DragEnd before calling DragBegin"),
                                                            testing::HasSubstr("EndGame before calling StartGame")));
}

}  // namespace
