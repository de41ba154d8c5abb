/*
 * Gives each refusal its own type with a fixed message, so callers can tell them apart by type.
 */
#pragma once
#include "host/core/Errors.h"

// What the session and its service refuse.
namespace Ombrel::Shell {

// An id from a classroom that is not the chosen one counts as unknown too.
struct UserSessionSetProfileException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "User Session: Invalid profileId, please check is part of the consumer profiles or the current selected "
      "classroom";
  UserSessionSetProfileException() : Exception(ExceptionMessage) {}
};

// Ids are compared, not names: "A" is refused where the id is "a".
struct UserSessionSetClassroomException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "User Session: Invalid classroomIds, please check that session has classrooms and the id provided is one "
      "of them";
  UserSessionSetClassroomException() : Exception(ExceptionMessage) {}
};

// Covers both a missing session and a session without a selected child.
struct UserSessionRequestException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "Attempted to do a User Session Service Client Request without a selected profile";
  UserSessionRequestException() : Exception(ExceptionMessage) {}
};

}  // namespace Ombrel::Shell
