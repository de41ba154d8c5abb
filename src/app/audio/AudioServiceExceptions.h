/*
 * Gives the errors of the audio service a common base, so that a caller can catch them together or
 * one by one.
 */
#pragma once
#include <string>

#include "host/core/Errors.h"

namespace Ombrel::AudioService::Exceptions {

// Base of the audio service's errors.
struct AudioServiceException : Host::Exception {
  using Exception::Exception;
};

// Leaves the service as it was, so `Initialize` may be called again once the mixer can be found.
struct AudioServiceMissingAddressableException : AudioServiceException {
  explicit AudioServiceMissingAddressableException(const std::string& addressableKey)
      : AudioServiceException(
            "Can't initialize an AudioMixerHandler on an AudioService instance without a valid AudioMixer with "
            "addressable key " +
            addressableKey + ".") {}
};

// Comes from the handler; the service's own `Initialize` returns quietly when repeated.
struct AudioServiceReinitializationException : AudioServiceException {
  AudioServiceReinitializationException()
      : AudioServiceException("Can't reinitialize an AudioMixerHandler. Make sure Initialize is only called once.") {}
};

}  // namespace Ombrel::AudioService::Exceptions
