// A lesson's journey with its quit menu left open for half a minute, in the middle of a line, of the feedback on an
// answer and of the last praise.
#include <gmock/gmock.h>

#include "tests/child/QuitMenu.h"
#include "tests/child/Visit.h"

namespace Journeys {
namespace {

using testing::AnyOf, testing::Each, testing::IsEmpty, testing::StartsWith;

struct PausedLesson {
  std::string Lesson;
  std::vector<std::string> Moments;  // steps of its journey

  friend void PrintTo(const PausedLesson& each, std::ostream* out) { *out << each.Lesson; }
};

struct PauseTest : testing::TestWithParam<PausedLesson> {
  void LeaveMenuOpen(const QuitMenu& menu) {
    Player.Play({{Verb::Tap, menu.Open.front()}, {Verb::Reach, menu.No}});
    auto heard = std::exchange(App.Heard, {});
    Player.Play("wait 1");
    auto requests = App.Platform.Requests().size();
    Player.Play("wait 30");
    EXPECT_THAT(App.Heard, Each(AnyOf(StartsWith("KeldraUI"), "legacy_StopPlaying", "SFXClick")));
    EXPECT_EQ(App.Platform.Requests().size(), requests);
    Player.Play({{Verb::Tap, menu.No}});
    App.Heard = heard;
  }

  const Sample::Lesson& Lesson = Sample::Lessons::OfProject().Named(GetParam().Lesson);
  Playground App{{.Frame = Visit::TestFrameOf(Lesson)}};
  Child Player{App};
};

TEST_P(PauseTest, HoldsEverything) {
  Visit visit(App, Player, Lesson);
  visit.Open();
  auto moments = GetParam().Moments;
  for (auto& step : Visit::JourneyOf(Lesson)) {
    visit.Follow({step});
    if (moments.empty() || step.Line() != moments.front()) continue;
    moments.erase(moments.begin());
    LeaveMenuOpen(QuitMenu(Lesson));
  }
  EXPECT_THAT(moments, IsEmpty());
  visit.Return();
  EXPECT_EQ(visit.EndsReported(), 1);
}

std::vector<PausedLesson> PausedLessons() {
  std::vector<PausedLesson> lessons{
      {"swap-a-sound",
       {"hear SoundBoxes_Change_hat", "hear Elkonin_Test_WAFB_ListenToTheSoundsInTheWord", "hear SFXCorrectSubmit"}},
      {"pip-and-the-red-hat", {"hear Pip_Line1b", "hear Pip_WhoSits_NotPig", "hear Quiz_Right"}},
      {"dog-first-sound", {"hear narr_TheDogIsHungry", "hear narr_IfYouThinkThisIsThe_first", "hear narr_WayToGo"}}};
  auto& built = Sample::Lessons::OfProject().All();
  std::erase_if(lessons, [&](auto& each) { return !std::ranges::count(built, each.Lesson, &Sample::Lesson::Name); });
  return lessons;
}

INSTANTIATE_TEST_SUITE_P(Of, PauseTest, testing::ValuesIn(PausedLessons()), [](auto& info) {
  auto& lesson = Sample::Lessons::OfProject().Named(info.param.Lesson);
  return Host::Replace(Host::Format("{0}__{1}__menu", lesson.Activity(), lesson.Name), "-", "_");
});
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(PauseTest);  // in a build of other activities

}  // namespace
}  // namespace Journeys
