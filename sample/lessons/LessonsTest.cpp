/*
 * Tests the reading, ordering and looking up of lessons on small files in the test's own folder,
 * and at the end on the project's real ones. The fixture writes three activities with five
 * lessons, and each test overwrites or adds the files that it is about. `Found` reads the folder
 * anew at every call, so files have to be written before it.
 */
#include "sample/lessons/Lessons.h"

#include "host/testing/HostTest.h"

namespace Sample {
namespace {

using testing::AllOf, testing::ElementsAre, testing::HasSubstr, testing::IsEmpty, testing::ThrowsMessage;

struct LessonsTest : Host::Testing::HostTest {
  LessonsTest() {
    for (auto activity : {"books", "frog", "letters"})
      Write(activity + std::string("/activity.json"),
            R"({"lessons": {"about": "Reading", "box_art": "Box", "settings": {"mode": "practice", "hint": "a"}}})");
    Write("books/the-big-pig.lesson.json", R"({"id": 30})");
    Write("frog/first-sounds.lesson.json", R"({"id": 7})");
    // The null hint lies over the activity's "a", which shows that a null survives the laying
    // over.
    Write("letters/letter-a.lesson.json", R"({"id": 12, "settings": {"letter": "a", "hint": null}})");
    Write("letters/letter-s.lesson.json", R"({"id": 9})");
    Write("letters/letter-x.lesson.json", R"({"id": 10})");
  }
  void Write(const std::string& path, std::string_view text) { Host::Files::Replace(Folder() / path, text); }
  Lessons Found() { return Lessons(Folder(), {"books", "frog", "letters"}); }

  std::vector<std::string> Names() {
    std::vector<std::string> names;
    // `found` is declared in the loop's head so that it outlives the loop; `All` only refers into
    // it.
    for (auto found = Found(); auto& lesson : found.All()) names.push_back(lesson.Name);
    return names;
  }
};

TEST_F(LessonsTest, ComeInTeachingOrderAndThoseNotListedLast) {
  // The comment's "books" doesn't count. "letters" gives place 0 to letter-s (9) and letter-a
  // (12), in the order of their ids, while letter-x has its own place 2 behind first-sounds. The
  // big pig isn't listed and comes last.
  Write("order.txt", "# books wait\nletters\nfirst-sounds\nletter-x  # it is rare\n");
  EXPECT_THAT(Names(), ElementsAre("letter-s", "letter-a", "first-sounds", "letter-x", "the-big-pig"));
}

TEST_F(LessonsTest, ALessonSaysOnlyWhatDiffersFromItsActivityAndThatFromItsKind) {
  Write("shared/kinds/quiz.json", R"({"settings": {"theme": "meadow", "mode": "test"}})");
  Write("letters/activity.json",
        R"({"kind": "quiz", "lessons": {"about": "", "box_art": "", "settings": {"mode": "practice", "hint": "a"}}})");
  // The theme comes from the kind, "practice" from the activity over the kind's "test", and the
  // null and the letter from the lesson.
  EXPECT_EQ(Found().Named("letter-a").Document["settings"].dump(),
            R"({"theme":"meadow","mode":"practice","hint":null,"letter":"a"})");
}

TEST_F(LessonsTest, ALessonGetsTheTimesOfTheVoiceInPlaceOfItsMarks) {
  Write("frog/first-sounds.lesson.json", R"json({"id": 7, "settings": {"rounds": [{"times": "@stamps(Go)"}]}})json");
  Write("made/frog/.first-sounds.marks.json", R"json({"@stamps(Go)": ["0.02", "0.1"]})json");
  auto lesson = Found().Named("first-sounds");
  // `Read` looks for marks only below `MadeFolder`, so the test fills them in again from its own
  // folder.
  lesson.FillMarks(Folder() / "made");
  EXPECT_EQ(lesson.Document["settings"].dump(),
            R"({"mode":"practice","hint":"a","rounds":[{"times":["0.02","0.1"]}]})");
}

TEST_F(LessonsTest, AWrongOneIsNamedAndLeavesTheOtherActivitiesAlone) {
  // Three faults in three ways: an id that is no number costs books its only lesson, letter-x
  // takes the id 7 of frog's lesson, and the lesson added to letters takes that one's name.
  Write("books/the-big-pig.lesson.json", R"({"id": "pig"})");
  Write("letters/letter-x.lesson.json", R"({"id": 7})");
  Write("letters/first-sounds.lesson.json", R"({"id": 11})");
  Write("rhymes/activity.json", R"({"lessons": {"abuot": "Reading"}})");
  Write("rhymes/cat-and-hat.lesson.json", "{}");
  // "rhymes" isn't among the activities of `Found`, so its misspelt member doesn't show up in the
  // problems below.
  EXPECT_THAT(Lessons(Folder(), {"rhymes"}).Problems(),
              ElementsAre(HasSubstr("rhymes/activity.json: a lesson has no member \"abuot\"")));
  Write("order.txt", "leters\nletter-x\n");
  EXPECT_THAT(Found().Problems(), ElementsAre(AllOf(HasSubstr("the-big-pig"), HasSubstr("whole number")),
                                              HasSubstr("letter-x.lesson.json has the id of"),
                                              HasSubstr("letters/first-sounds.lesson.json has the name of"),
                                              HasSubstr("no \"leters\"; did you mean \"letters\"?")));
  // Nothing listed in order.txt is left to sort by, so the lessons keep the order in which they
  // were read: frog's, then those of letters by id.
  EXPECT_THAT(Names(), ElementsAre("first-sounds", "letter-s", "letter-a"));
}

TEST_F(LessonsTest, AnUnknownNameIsAnsweredWithTheNearest) {
  const std::pair<std::string, std::string> cases[] = {
      {"leter-x", "letter-x"}, {"pig", "the-big-pig"}, {"frog", "first-sounds"}};
  for (auto& [name, nearest] : cases)
    EXPECT_THAT(std::function([&, name = name] { Found().Named(name); }),
                ThrowsMessage<std::invalid_argument>(HasSubstr("The nearest: " + nearest)));
}

TEST_F(LessonsTest, WhoAsksForAWrongOneIsToldOnlyWhatIsWrongWithItsActivity) {
  Write("books/the-big-pig.lesson.json", R"({"id": 30, "type": "bok"})");
  // The id 9 is also that of letter-s, and letter-x has 10, hence 11 as the next free one. The
  // lesson letter-a is sound itself, yet asking for it reports its activity's problem.
  Write("letters/letter-b.lesson.json", R"({"id": 9})");
  const std::pair<std::string, std::string> cases[] = {{"the-big-pig", "\"game\", \"book\" or \"video\""},
                                                       {"books", "the-big-pig.lesson.json"},
                                                       {"letter-a", "the next free one is 11"},
                                                       {"letters", "the next free one is 11"}};
  for (auto& [name, problem] : cases)
    EXPECT_THAT(std::function([&, name = name] { Found().Meant(name); }),
                ThrowsMessage<std::invalid_argument>(AllOf(HasSubstr(problem), Not(HasSubstr("There is no lesson")))));
  // Frog has no problem of its own, so the faults in the other two don't keep it from being found.
  EXPECT_EQ(Found().Meant("frog").size(), 1);
}

// Fails on a built lesson that can't be read, on a twin, and on a name in order.txt that no
// activity or lesson has.
TEST(ProjectLessonsTest, AllAreInOrder) { EXPECT_THAT(Lessons::OfProject().Problems(), IsEmpty()); }

}  // namespace
}  // namespace Sample
