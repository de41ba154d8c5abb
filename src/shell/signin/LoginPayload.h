#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::Shell {

// What a grown-up has typed.
struct LoginCredentials {
  static void Describe(Host::Description<LoginCredentials>& d);
  std::string Username;
  std::string Password;
  std::string UsernameType;
  std::optional<std::string> CountryAbbreviation;
};

struct LoginProfileAttributes {
  static void Describe(Host::Description<LoginProfileAttributes>& d);
  std::string Name;
  int Avatar = 0;
  int PicturePassword = 0;
};

struct LoginProfileInfo {
  static void Describe(Host::Description<LoginProfileInfo>& d);
  std::string ProfileID;
  LoginProfileAttributes Attributes;
};

struct LoginClassroomAttributes {
  static void Describe(Host::Description<LoginClassroomAttributes>& d);
  std::string Name;
};

struct LoginClassroomInfo {
  static void Describe(Host::Description<LoginClassroomInfo>& d);
  std::string ClassroomId;
  LoginClassroomAttributes Attributes;
  std::vector<LoginProfileInfo> ProfileInfo;
};

// An account, with its children or, for a teacher, its classrooms.
struct LoginUserInfo {
  static void Describe(Host::Description<LoginUserInfo>& d);
  std::string UserID;
  std::string UserType;
  std::map<std::string, std::string> Attributes;
  std::vector<LoginProfileInfo> ProfileInfo;
  std::vector<LoginClassroomInfo> ClassroomInfo;
};

// The platform's answer to every kind of sign-in.
struct LoginPayload {
  static void Describe(Host::Description<LoginPayload>& d);
  Shell::LoginUserInfo LoginUserInfo;
  std::string Token;
};

}  // namespace Ombrel::Shell
