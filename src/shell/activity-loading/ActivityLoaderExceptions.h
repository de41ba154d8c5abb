#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Exceptions {

struct UserNotLoggedInException : Host::Exception {
  static constexpr auto ExceptionMessage = "The IUserSession is not defined, please make sure to login first";
  UserNotLoggedInException() : Exception(ExceptionMessage) {}
};

struct InvalidActivitySettingsException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "The Activity Settings for cid <color=lime>{0}</color> are null, or have a null/empty "
      "ActivityConfigurationAddressableKey. Please double check the forms for cid <color=lime>{0}</color>, and try "
      "again.";
  explicit InvalidActivitySettingsException(const std::string& cid) : Exception(Host::Format(ExceptionMessage, cid)) {}
};

struct LoadingActivityStateConfigurationException : Host::Exception {
  static constexpr auto ExceptionMessage =
      "There was a problem when loading the activity configuration {0}, make sure the template's engine package is "
      "included";
  LoadingActivityStateConfigurationException(const std::string& addressable, Host::Error cause)
      : Exception(Host::Format(ExceptionMessage, addressable), std::move(cause)) {}
};

struct ActivityNotEnteredException : Host::Exception {
  static constexpr auto ExceptionMessage = "The state of activity <color=lime>{0}</color> could not be entered";
  explicit ActivityNotEnteredException(const std::string& cid) : Exception(Host::Format(ExceptionMessage, cid)) {}
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Exceptions
