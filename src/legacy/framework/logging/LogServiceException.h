/*
 * Two separate exceptions of the logging code, both directly under Host::Exception, so a handler
 * for one does not catch the other.
 */
#pragma once
#include "host/core/Errors.h"

namespace Ombrel::LogServices::V1::Exceptions {

// clang-format off
struct LogServiceException : Host::Exception { using Exception::Exception; };
struct LogFormatterException : Host::Exception { using Exception::Exception; };
// clang-format on

}  // namespace Ombrel::LogServices::V1::Exceptions
