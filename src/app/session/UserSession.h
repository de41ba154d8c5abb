#pragma once
#include <string>

#include "app/session/Classroom.h"
#include "app/session/UserSessionEvents.h"
#include "host/types/Description.h"

namespace Ombrel::Shell {

// Who is signed in: the account, the children that it may play as, and the child that is playing.
class UserSession final : public Host::Object {
 public:
  struct UserTypes {
    static constexpr const char* Parent = "parent";
    static constexpr const char* Student = "ssostudent";
    static constexpr const char* Teacher = "teacher";
    static constexpr const char* Homeschool = "homeschool_student";
  };
  static constexpr const char* AllClassroomName = "All";
  static constexpr const char* MyChildrenClassroomName = "My Children";

  static void Describe(Host::Description<UserSession>& d);

  // A teacher has classrooms, and profiles once one of these is chosen; everybody else has profiles.
  UserSession(std::string userID, std::string userType, bool isSSOLogin, std::string token, std::string name,
              ProfileList profiles);
  UserSession(std::string userID, std::string userType, bool isSSOLogin, std::string token, std::string name,
              ClassroomList classrooms);

  const std::string& Id() const { return _id; }
  const std::string& UserType() const { return _userType; }
  bool SSOLogin() const { return _ssoLogin; }  // through an outside provider
  const std::string& Token() const { return _token; }
  const std::string& Name() const { return _name; }
  const ProfileList& Profiles() const { return _profiles; }  // the children that are offered now
  const ClassroomList& Classrooms() const { return _classrooms; }
  const Host::Shared<IClassroom>& SelectedClassroom() const { return _selectedClassroom; }
  const Host::Shared<IProfile>& SelectedProfile() const { return _selectedProfile; }

  // These three leave the selected child as it is.
  void SetClassroom(const std::string& classroomId);
  void SelectAllClassrooms();  // a child of two classrooms is listed twice
  void SelectParentClassroom();

  void SetProfile(const std::string& profileId);
  void UpdatePassword(const std::string& profileId, int passwordId);  // in each classroom of that child

  // These three check nothing and tell nobody.
  void SetProfiles(ProfileList profiles) { _profiles = std::move(profiles); }
  void SetSelectedClassroom(Host::Shared<IClassroom> classroom) { _selectedClassroom = std::move(classroom); }
  void SetSelectedProfile(Host::Shared<IProfile> profile) { _selectedProfile = std::move(profile); }

 private:
  void InjectDependencies(Host::Injected<UserProfileChangeEvent> userProfileChangeEvent);

  std::string _id, _userType;
  bool _ssoLogin;
  std::string _token, _name;
  ProfileList _profiles;
  ClassroomList _classrooms;
  Host::Shared<IClassroom> _selectedClassroom;
  Host::Shared<IProfile> _selectedProfile;
  Host::Injected<UserProfileChangeEvent> _userProfileChangeEvent;
};

using IUserSession = UserSession;

}  // namespace Ombrel::Shell
