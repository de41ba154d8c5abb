/*
 * Checks the selection rules of a session, then the requests made through the service on behalf of
 * the selected child. Both tests reach the session through the service, as the app does.
 */
#include "app/session/IUserSessionService.h"
#include "app/session/UserSessionExceptions.h"
#include "app/testing/ConnectedTest.h"

namespace Ombrel::Shell {
namespace {

using namespace Host;
using testing::ElementsAre, testing::IsEmpty;

struct UserSessionTest : Ombrel::Testing::ConnectedTest {
  // The id serves as the name too, and -1 leaves the picture password unset.
  static Shared<IProfile> Child(std::string id) { return Make<Profile>(id, id, 0, -1); }
  Lines Offered() {
    Lines ids;
    for (auto& profile : Session()->Profiles()) ids.push_back(profile->Id());
    return ids;
  }
};

TEST_F(UserSessionTest, ATeacherChoosesAClassroomAndAChild) {
  // "bo" is two separate objects here, one for each classroom, which the password check at the end
  // needs.
  ClassroomList classrooms{Make<Classroom>("a", ProfileList{Child("ann"), Child("bo")}, "A"),
                           Make<Classroom>("b", ProfileList{Child("bo")}, "B")};
  auto session = Make<UserSession>("t", "teacher", false, "", "T", classrooms);
  Get<IUserSessionService>()->SetUserSession(session);
  int changes = 0;
  Get<UserProfileChangeEvent>()->Register([&] { ++changes; });

  // No classroom is chosen yet, so no child is on offer.
  EXPECT_THROW(session->SetProfile("ann"), UserSessionSetProfileException);
  session->SelectAllClassrooms();
  EXPECT_THAT(Offered(), ElementsAre("ann", "bo", "bo"));
  EXPECT_EQ(session->SelectedClassroom()->Name(), "All");
  session->SetProfile("ann");
  session->SetProfile("ann");
  // Selecting the same child twice counts twice; the refused attempt before counts nothing.
  EXPECT_EQ(changes, 2);

  session->SetClassroom("b");
  // "A" is the name of classroom "a", not its id. The failure leaves the children of "b" on offer.
  EXPECT_THROW(session->SetClassroom("A"), UserSessionSetClassroomException);
  EXPECT_THAT(Offered(), ElementsAre("bo"));
  // "ann" stays selected although "b" does not have her.
  EXPECT_EQ(session->SelectedProfile()->Id(), "ann");

  session->UpdatePassword("bo", 5);
  // The password was set while "b" was chosen, and it reached the other object in "a".
  EXPECT_EQ(classrooms[0]->Profiles()[1]->PicturePassword(), 5);
}

TEST_F(UserSessionTest, ARequestNamesTheSelectedChildOrIsNotSent) {
  auto ask = [&](RequestArguments arguments) {
    return Get<IUserSessionService>()->RequestWithProfile<Json>("/Hub/Get/", arguments);
  };
  BeginSession();
  // The refusal sits in the returned task and is not thrown by the call.
  EXPECT_TRUE(ask({}).Failure().Is<UserSessionRequestException>());
  Session()->SetProfile("mia");
  EXPECT_TRUE(ask({{"profile_id", "leo"}}).Failure().Is<ArgumentException>());
  EXPECT_THAT(Platform.Requests("/Hub/"), IsEmpty());

  Answer("/Hub/Get/", R"({"activities": []})");
  EXPECT_TRUE(Await(ask({{"timezone_offset", "00:00:00"}})).contains("activities"));
  // The caller's arguments keep their place and the child's id is added at the end.
  EXPECT_EQ(Platform.Requests("/Hub/").at(0).Field("arguments"),
            R"({"timezone_offset":"00:00:00","profile_id":"mia"})");
}

}  // namespace
}  // namespace Ombrel::Shell
