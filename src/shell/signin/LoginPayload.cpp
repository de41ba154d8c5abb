#include "shell/signin/LoginPayload.h"

namespace Ombrel::Shell {

using namespace Host;

void LoginCredentials::Describe(Description<LoginCredentials>& d) {
  d.Field("username", &LoginCredentials::Username);
  d.Field("password", &LoginCredentials::Password);
  d.Field("username_type", &LoginCredentials::UsernameType);
  d.Field("country_abbrv", &LoginCredentials::CountryAbbreviation);
}

void LoginProfileAttributes::Describe(Description<LoginProfileAttributes>& d) {
  d.Field("Name", &LoginProfileAttributes::Name);
  d.Field("Avatar", &LoginProfileAttributes::Avatar);
  d.Field("PicturePassword", &LoginProfileAttributes::PicturePassword);
}

void LoginProfileInfo::Describe(Description<LoginProfileInfo>& d) {
  d.Field("ProfileID", &LoginProfileInfo::ProfileID).Named("profile_id");
  d.Field("Attributes", &LoginProfileInfo::Attributes);
}

void LoginClassroomAttributes::Describe(Description<LoginClassroomAttributes>& d) {
  d.Field("Name", &LoginClassroomAttributes::Name);
}

void LoginClassroomInfo::Describe(Description<LoginClassroomInfo>& d) {
  d.Field("ClassroomId", &LoginClassroomInfo::ClassroomId);
  d.Field("Attributes", &LoginClassroomInfo::Attributes);
  d.Field("ProfileInfo", &LoginClassroomInfo::ProfileInfo);
}

void LoginUserInfo::Describe(Description<LoginUserInfo>& d) {
  d.Field("UserID", &LoginUserInfo::UserID).Named("user_id");
  d.Field("UserType", &LoginUserInfo::UserType);
  d.Field("Attributes", &LoginUserInfo::Attributes);
  d.Field("ProfileInfo", &LoginUserInfo::ProfileInfo);
  d.Field("ClassroomInfo", &LoginUserInfo::ClassroomInfo);
}

void LoginPayload::Describe(Description<LoginPayload>& d) {
  d.Field("LoginUserInfo", &LoginPayload::LoginUserInfo).Named("user_info");
  d.Field("Token", &LoginPayload::Token);
}

}  // namespace Ombrel::Shell
