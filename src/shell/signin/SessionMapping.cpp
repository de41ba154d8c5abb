#include "shell/signin/SessionMapping.h"

#include <algorithm>

namespace Ombrel::Shell {

using namespace Host;

using UserTypes = UserSession::UserTypes;

constexpr auto NameKey = "name";
constexpr auto DefaultClassroomIdKey = "default_classroom_id";

static Shared<Profile> MapLoginProfileInfoToProfileInfo(const LoginProfileInfo& loginProfileInfo) {
  auto& [id, attributes] = loginProfileInfo;
  return Make<Profile>(id, attributes.Name, attributes.Avatar, attributes.PicturePassword);
}

static ProfileList MapProfiles(const std::vector<LoginProfileInfo>& profileInfo) {
  ProfileList profiles;
  for (auto& each : profileInfo) profiles.push_back(MapLoginProfileInfoToProfileInfo(each));
  return profiles;
}

static Shared<Classroom> MapLoginClassroomInfoToClassroomInfo(const LoginClassroomInfo& loginClassroomInfo) {
  auto& [id, attributes, profileInfo] = loginClassroomInfo;
  return Make<Classroom>(id, MapProfiles(profileInfo), attributes.Name);
}

static ClassroomList MapClassrooms(const std::vector<LoginClassroomInfo>& classroomInfo) {
  ClassroomList classrooms;
  for (auto& each : classroomInfo) classrooms.push_back(MapLoginClassroomInfoToClassroomInfo(each));
  return classrooms;
}

static std::string NameOf(const LoginUserInfo& user) {
  if (user.UserType == UserTypes::Student) return UserTypes::Student;
  if (!user.Attributes.contains(NameKey)) throw KeyNotFoundException("The account has no attribute \"name\"");
  return user.Attributes.at(NameKey);
}

static void SelectDefaultClassroom(UserSession& session, const LoginUserInfo& user) {
  auto& classrooms = session.Classrooms();
  if (classrooms.empty()) return;
  auto wanted = user.Attributes.contains(DefaultClassroomIdKey) ? user.Attributes.at(DefaultClassroomIdKey) : "";
  if (wanted == UserSession::AllClassroomName) return session.SelectAllClassrooms();
  bool isKnown = !wanted.empty() &&
                 std::any_of(classrooms.begin(), classrooms.end(), [&](auto& each) { return each->Id() == wanted; });
  session.SetClassroom(isKnown ? wanted : classrooms.front()->Id());
}

Shared<UserSession> MapLoginPayloadToUserInfo(const LoginPayload& loginPayload, bool isSSOLogin) {
  auto& [user, token] = loginPayload;
  if (user.UserType != UserTypes::Teacher)
    return Make<UserSession>(user.UserID, user.UserType, isSSOLogin, token, NameOf(user),
                             MapProfiles(user.ProfileInfo));
  auto session =
      Make<UserSession>(user.UserID, user.UserType, isSSOLogin, token, NameOf(user), MapClassrooms(user.ClassroomInfo));
  SelectDefaultClassroom(*session, user);
  return session;
}

Shared<UserSession> MapHomeschoolLoginPayloadToUserInfo(const LoginPayload& loginPayload,
                                                        const std::string& profileName, const std::string& profileId) {
  auto& [user, token] = loginPayload;
  auto session = Make<UserSession>(user.UserID, UserTypes::Homeschool, /*isSSOLogin=*/false, token, profileName,
                                   MapProfiles(user.ProfileInfo));
  session->SetProfile(profileId);
  return session;
}

}  // namespace Ombrel::Shell
