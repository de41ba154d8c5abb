/*
 * Holds the two errors that the factory's Initialize throws: no spinner key given, or a spinner
 * that doesn't load.
 */
#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::VideoPlayerService {

struct VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException : Host::Exception {
  VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException()
      : Exception(
            "There was a null or empty string passed into the VideoPlayerFactory for the load spinner addressable "
            "key") {}
};

// Copies the message of the loader's error into its own text, together with the key, so the cause
// can be read without the original error.
struct VideoPlayerLoadSpinnerLoadException : Host::Exception {
  VideoPlayerLoadSpinnerLoadException(const std::string& addressableKey, const Host::Error& originalException)
      : Exception(Host::Format("There was an issue loading addressable key for the load spinner "
                               "(<color=lime>{0}</color>) for the VideoPlayerFactory\n\nOriginalException:\n{1}",
                               addressableKey, originalException.Message())) {}
};

}  // namespace Ombrel::VideoPlayerService
