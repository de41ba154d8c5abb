// The way into a legacy game and back, through the whole app.
#include "tests/JourneyTest.h"
#include "tests/child/Visit.h"

namespace Journeys {
namespace {

using Sample::Lesson;
using testing::IsEmpty;

constexpr auto LegacyLesson = "sound-it-out", TemplateLesson = "letter-m";

const Lesson* Named(std::string_view name) {
  for (auto& lesson : Sample::Lessons::OfProject().All())
    if (lesson.Name == name) return &lesson;
  return nullptr;
}

std::vector<const Lesson*> TeachingVideos() {
  auto lesson = Named(LegacyLesson);
  return lesson ? std::vector{lesson} : std::vector<const Lesson*>();
}

struct MixedLessonsTest : JourneyTest {
  void PlayAndBeOffered(const Lesson& lesson, const Lesson& next) {
    Player.Play("tap Box1");
    Player.Play(Visit::JourneyOf(lesson));
    App.Platform.Offer({next.Name});
    Player.Play("hub");
  }
};

struct LegacyLaunchTest : JourneyTest, testing::WithParamInterface<const Lesson*> {};

// It needs two activities packed, so `./test lessons.NAME` leaves it out.
TEST_F(MixedLessonsTest, ALegacyGameTakesTurnsWithATemplateActivityAndLeavesNothingBehind) {
  auto game = Named(LegacyLesson), other = Named(TemplateLesson);
  if (!game || !other) GTEST_SKIP() << "in a build of other activities";
  Player.Play("lesson " + game->Name);
  Leftovers leftovers;

  PlayAndBeOffered(*game, *other);
  PlayAndBeOffered(*other, *game);
  PlayAndBeOffered(*game, *game);
  App.Pass(std::chrono::seconds(5));
  EXPECT_THAT(leftovers.Now(), IsEmpty());
}

TEST_P(LegacyLaunchTest, IsTakenAwayByALinkThatSignsTheChildOut) {
  Player.Play("lesson " + GetParam()->Name);
  Leftovers leftovers;
  Player.Play(
      "tap Box1 \n report video.start \n link lumora://open?provider=classlink&code=student-code \n wait 3 \n hub");
  App.Pass(std::chrono::seconds(5));
  EXPECT_THAT(leftovers.Now(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Of, LegacyLaunchTest, testing::ValuesIn(TeachingVideos()),
                         [](auto&) { return "teaching_video__sound_it_out__launch"; });
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(LegacyLaunchTest);  // in a build of other activities

}  // namespace
}  // namespace Journeys
