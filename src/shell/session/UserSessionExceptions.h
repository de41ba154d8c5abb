#pragma once
#include "host/core/Errors.h"

// What the session and its service refuse.
namespace Ombrel::Shell {

struct UserSessionSetProfileException : Host::Exception {
  static constexpr auto _message =
      "User Session: Invalid profileId, please check is part of the consumer profiles or the current selected "
      "classroom";
  UserSessionSetProfileException() : Exception(_message) {}
};

struct UserSessionSetClassroomException : Host::Exception {
  static constexpr auto _message =
      "User Session: Invalid classroomIds, please check that session has classrooms and the id provided is one "
      "of them";
  UserSessionSetClassroomException() : Exception(_message) {}
};

struct UserSessionRequestException : Host::Exception {
  static constexpr auto _message = "Attempted to do a User Session Service Client Request without a selected profile";
  UserSessionRequestException() : Exception(_message) {}
};

}  // namespace Ombrel::Shell
