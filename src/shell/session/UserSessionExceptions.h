#pragma once
#include "host/core/Errors.h"

namespace Ombrel::Shell {

struct UserSessionSetProfileException : Host::Exception {
  UserSessionSetProfileException()
      : Exception(
            "User Session: Invalid profileId, please check is part of the consumer profiles or the current selected "
            "classroom") {}
};

struct UserSessionSetClassroomException : Host::Exception {
  UserSessionSetClassroomException()
      : Exception(
            "User Session: Invalid classroomIds, please check that session has classrooms and the id provided is one "
            "of them") {}
};

struct UserSessionRequestException : Host::Exception {
  UserSessionRequestException()
      : Exception("Attempted to do a User Session Service Client Request without a selected profile") {}
};

}  // namespace Ombrel::Shell
