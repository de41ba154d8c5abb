/*
 * Moves the selection within a signed-in account. Choosing a classroom replaces the offered
 * profiles, and SetProfile searches these alone, so a session built from classrooms needs that
 * step first.
 */
#include "app/session/UserSession.h"

#include <algorithm>

#include "app/session/UserSessionExceptions.h"

namespace Ombrel::Shell {

using namespace Host;

// Returns the first match, or null if there is none. The entries themselves must not be null.
template <class T>
static Shared<T> WithId(const std::vector<Shared<T>>& list, const std::string& id) {
  auto found = std::find_if(list.begin(), list.end(), [&](auto& each) { return each->Id() == id; });
  return found == list.end() ? nullptr : *found;
}

void UserSession::Describe(Description<UserSession>& d) { d.Inject(&UserSession::InjectDependencies); }

UserSession::UserSession(std::string userID, std::string userType, bool isSSOLogin, std::string token, std::string name,
                         ProfileList profiles)
    : _id(std::move(userID)),
      _userType(std::move(userType)),
      _ssoLogin(isSSOLogin),
      _token(std::move(token)),
      _name(std::move(name)),
      _profiles(std::move(profiles)) {}

// Starts with no profiles, so SetProfile throws until a classroom has been chosen.
UserSession::UserSession(std::string userID, std::string userType, bool isSSOLogin, std::string token, std::string name,
                         ClassroomList classrooms)
    : UserSession(std::move(userID), std::move(userType), isSSOLogin, std::move(token), std::move(name),
                  ProfileList()) {
  _classrooms = std::move(classrooms);
}

void UserSession::InjectDependencies(Injected<UserProfileChangeEvent> userProfileChangeEvent) {
  _userProfileChangeEvent = userProfileChangeEvent;
}

void UserSession::SetClassroom(const std::string& classroomId) {
  auto classroom = WithId(_classrooms, classroomId);
  // Thrown before anything is changed, so a wrong id keeps the old classroom and its children.
  if (!classroom) throw UserSessionSetClassroomException();
  SetSelectedClassroom(classroom);
  SetProfiles(classroom->Profiles());
}

void UserSession::SelectAllClassrooms() {
  // Clearing first keeps a second call from doubling the list. The classrooms have lists of their
  // own and lose nothing.
  _profiles.clear();
  for (auto& classroom : _classrooms)
    _profiles.insert(_profiles.end(), classroom->Profiles().begin(), classroom->Profiles().end());
  _selectedClassroom = Make<Classroom>("", _profiles, AllClassroomName);
}

void UserSession::SelectParentClassroom() {
  _selectedClassroom = Make<Classroom>("", _profiles, MyChildrenClassroomName);
}

void UserSession::SetProfile(const std::string& profileId) {
  auto profile = WithId(_profiles, profileId);
  if (!profile) throw UserSessionSetProfileException();
  SetSelectedProfile(profile);
  // Raised after the selection, so listeners read the new child. A session that was not injected
  // has no event and selects silently.
  if (_userProfileChangeEvent) _userProfileChangeEvent->RaiseEvent();
}

void UserSession::UpdatePassword(const std::string& profileId, int passwordId) {
  auto offered = WithId(_profiles, profileId);
  if (!offered) return;
  offered->SetPicturePassword(passwordId);
  // Classrooms may hold separate objects for one child, so the id is looked up in each of them.
  for (auto& classroom : _classrooms)
    if (auto sameChild = WithId(classroom->Profiles(), profileId)) sameChild->SetPicturePassword(passwordId);
}

}  // namespace Ombrel::Shell
