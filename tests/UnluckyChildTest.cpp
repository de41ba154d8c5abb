// A template lesson, a book, a game and two films, of which something can't be had. `tools/unlucky` tries all that
// they ask for, each in three ways; here stands one of each kind.
#include <gmock/gmock.h>

#include "tests/child/UnluckyChild.h"

namespace Journeys {
namespace {

using Sample::Lesson;

struct Mishap {
  std::string Name, Path;
};

const std::map<std::string, std::vector<Mishap>> MishapsOfLessons{
    {"first-families",
     {{"nonsense", "/Activity/Start/"},
      {"cut-off", "/content/catalogues/first-families.json"},
      {"refused", "/content/catalogues/bundles/shared.framework-hierarchy"},
      {"nonsense", "/content/catalogues/bundles/shared.words.sun"}}},
    {"pip-and-the-red-hat",
     {{"refused", "/content/catalogues/bundles/books.lessons-pip-and-the-red-hat-quiz"},
      {"cut-off", "/content/web/books/pip-intro.mp4"}}},
    {"dog-first-sound",
     {{"nonsense", "/legacy/Resource/Enumerate/"},
      {"refused", "/content/Game/40974/manifest.json"},
      {"nonsense", "/content/Game/40974/packet.json"},
      {"cut-off", "/content/games/dog/v10/DogPlayroom"}}},
    {"sound-it-out", {{"refused", "/content/web/teaching-video/sound-it-out.mp4"}}},
    {"letter-m",
     {{"refused", "/content/web/video/letter-m.mp4"}, {"cut-off", "/Activity/End/"}, {"nonsense", "/Hub/Get/"}}},
};

std::vector<const Lesson*> Lessons() {
  std::vector<const Lesson*> lessons;
  for (auto& lesson : Sample::Lessons::OfProject().All())
    if (MishapsOfLessons.contains(lesson.Name)) lessons.push_back(&lesson);
  return lessons;
}

struct UnluckyChildTest : testing::TestWithParam<const Lesson*> {};

TEST_P(UnluckyChildTest, AlwaysGetsAWayOn) {
  auto& lesson = *GetParam();
  for (auto& mishap : MishapsOfLessons.at(lesson.Name)) {
    Playground playground({.Frame = Visit::TestFrameOf(lesson)});
    Child child(playground);
    UnluckyChild(playground, child, lesson).Play(mishap.Name, mishap.Path);
    playground.End();
    playground.ThrowIfTroubled();
  }
}

INSTANTIATE_TEST_SUITE_P(Of, UnluckyChildTest, testing::ValuesIn(Lessons()), [](auto& info) {
  return Host::Replace(info.param->Activity() + "__" + info.param->Name + "__unlucky", "-", "_");
});
GTEST_ALLOW_UNINSTANTIATED_PARAMETERIZED_TEST(UnluckyChildTest);  // in a build of other activities

}  // namespace
}  // namespace Journeys
