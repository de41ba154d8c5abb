/*
 * Checks how RoundReporter links ends to starts, when it sends an object value, and that an end
 * without a start is dropped. Each test drives the reporter, then takes the resulting events in
 * the order they were sent and looks at their JSON fields.
 */
#include "games/common/analytics/RoundReporter.h"

#include "legacy/game-kit/testing/SpeakingGameTest.h"

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::Games::Common;

namespace {

class RoundReporterTest : public Ombrel::Testing::SpeakingGameTest {
 protected:
  // The reporter is fetched once and kept, so that all calls of a test share the starts it
  // remembers.
  RoundReporterTest() {
    Container->Bind<RoundReporter>();
    _reporter = Get<RoundReporter>();
  }
  Injected<RoundReporter> _reporter;
};

TEST_F(RoundReporterTest, AnEndRepeatsTheLatestStartOfItsKind) {
  _reporter->StartRound(GameRoundType::Tutorial, 2, {{"target_value", "cat"}});
  _reporter->StartQuestion("place_tile", 0);
  _reporter->StartQuestion("place_tile", 1);
  // Ends the second question, so event 3 must carry the GUID of event 2 and not that of event 1.
  _reporter->EndQuestion({{"wrong_answers", 3}});
  _reporter->EndRound(/*isCorrect=*/false, /*usedScaffolding=*/true, 4);

  auto events = TakeEvents();
  ASSERT_EQ(events.size(), 5u);
  EXPECT_EQ(events[0]["target_value"], "cat");
  EXPECT_EQ(events[3]["unit_uuid"], events[2]["unit_uuid"]);
  EXPECT_EQ(events[3]["wrong_answers"], 3);
  EXPECT_EQ(events[4]["unit_uuid"], events[0]["unit_uuid"]);
  EXPECT_EQ(events[4]["unit_name_seq"], "tutorial_round_2");
  EXPECT_EQ(events[4]["score"], 0);
  EXPECT_EQ(events[4]["attempts"], 4);
}

TEST_F(RoundReporterTest, ADragEndsWhereItBeganAndAValueIsSentOnlyIfGiven) {
  _reporter->Tap({1, 2}, "ground", false);
  _reporter->DragBegin({3, 4}, "tile", true, RoundReporter::AnyValue());
  _reporter->DragEnd({5, 6}, "tile", "box", "b");

  auto events = TakeEvents();
  ASSERT_EQ(events.size(), 3u);
  EXPECT_FALSE(events[0].contains("object_value"));
  // The key must be there and hold null, unlike in the tap, where it is absent.
  EXPECT_TRUE(events[1].at("object_value").is_null());
  EXPECT_EQ(events[2]["start_position"], events[1]["position"]);
  EXPECT_EQ(events[2]["object_value"], "b");
  EXPECT_EQ(events[2]["destination_object_name"], "box");
}

TEST_F(RoundReporterTest, AnEndWithoutAStartSendsNothing) {
  _reporter->EndRound(true, false, 1);
  _reporter->EndQuestion();
  _reporter->DragEnd({}, "tile", "box");
  EXPECT_THAT(TakeEvents(), testing::IsEmpty());
}

}  // namespace
