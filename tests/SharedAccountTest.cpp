// What the next child, or the next teacher, finds where a class shares an account, or the disk has failed.
#include <sys/wait.h>
#include <unistd.h>

#include "host/testing/FullDisk.h"
#include "host/testing/Variable.h"
#include "tests/JourneyTest.h"

namespace Journeys {
namespace {

using namespace Host;
using testing::Each, testing::HasSubstr;

using SharedAccountTest = JourneyTest;

constexpr auto KaisLink = "lumora://open?provider=classlink&code=student-code";
constexpr auto IvysLink = "lumora://open?provider=homeschool&token=family-token&profile_uuid=ivy&profile_name=Ivy";

TEST_F(SharedAccountTest, TwoChildrenPlayOnTwoDisplaysAtOnce) {
  auto play = [&](const char* display, const std::string& link, const std::string& greeting) {
    Testing::Variable x("DISPLAY", display);
    Player.Play("start " + link + "\n see " + greeting + "\n tap Box1 \n hear FirstSound_Ask_sun \n play turn");
    Player.Play("tap BackButtonViewPrefab \n tap PopupButton Yes \n see " + greeting);
    return App.Errors.empty();
  };
  pid_t ivy = fork();
  if (ivy == 0) {
    bool wentWell = false;
    Guarded([&] { wentWell = play(":2", IvysLink, "Hello, Ivy!"); });
    std::_Exit(wentWell && !HasFailure() ? EXIT_SUCCESS : EXIT_FAILURE);
  }
  play(":1", KaisLink, "Hello, Kai!");
  int status = -1;
  waitpid(ivy, &status, 0);
  EXPECT_EQ(status, EXIT_SUCCESS);
  auto ends = App.Platform.Requests("/Activity/End/");
  ASSERT_EQ(ends.size(), 2u);
  EXPECT_NE(ends[0].Field("token"), ends[1].Field("token")) << "each counts for the child who played";
}

TEST_F(SharedAccountTest, ASignOutLastsOnAFullDisk) {
  Player.Play("play teacher-signs-in \n tap GrownUpMenu \n wait 1 \n tap Logout \n type AdultPassword sunshine");
  {
    Testing::FullDisk disk(0);
    Player.Play("tap ConfirmPassword \n see Grown-ups, sign in");
  }
  EXPECT_THAT(TakeErrors(), Each(HasSubstr("can't be written")));
  Player.Play("start \n see Grown-ups, sign in \n wait 1 \n see Grown-ups, sign in");
}

TEST_F(SharedAccountTest, WithoutItsPreferencesTheTeacherSignsInAgainAndIsNotLockedIn) {
  Player.Play("play teacher-signs-in");
  App.End();
  Files::Delete(App.DataFolder() / "preferences.json");
  Player.Play(R"(play teacher-signs-in
                 tap GrownUpMenu
                 wait 1
                 tap Logout
                 type AdultPassword sunshine
                 tap ConfirmPassword
                 see Grown-ups, sign in)");
}

}  // namespace
}  // namespace Journeys
