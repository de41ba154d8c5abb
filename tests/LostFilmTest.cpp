// The lessons that are one film, when the server does not have it.
#include "tests/JourneyTest.h"
#include "tests/child/Visit.h"

namespace Journeys {
namespace {

using Sample::Lesson;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;

std::vector<const Lesson*> VideoLessons() {
  std::vector<const Lesson*> lessons;
  for (auto& lesson : Sample::Lessons::OfProject().All())
    if (lesson.Activity() == "video") lessons.push_back(&lesson);
  return lessons;
}

struct LostFilmTest : JourneyTest, testing::WithParamInterface<const Lesson*> {};

TEST_P(LostFilmTest, IsOwnedUpToAndLeadsBackToTheHubWithoutStars) {
  App.Platform.Suffer(Sample::Mishap::Refuse(404).On("/content/" + GetParam()->WebPath()));
  Visit visit(App, Player, *GetParam());
  visit.Open();
  Player.Play(R"(report activity.cancel {"cancel_reason": "unknown_error"})");
  EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("There was an issue with the video url")));

  Player.Play(R"(
    hear narr_ActivityFailed
    wait 30
    tap PopupButton OK
  )");
  visit.Return();
  EXPECT_EQ(visit.EndsReported(), 1);
  EXPECT_THAT(Player.Reported.Events("video.start"), IsEmpty());
  EXPECT_THAT(App.Heard, Not(Contains(HasSubstr("_star"))));
}

INSTANTIATE_TEST_SUITE_P(Of, LostFilmTest, testing::ValuesIn(VideoLessons()),
                         [](auto& info) { return Host::Replace("video__" + info.param->Name + "__lost", "-", "_"); });
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(LostFilmTest);  // in a build of other activities

}  // namespace
}  // namespace Journeys
