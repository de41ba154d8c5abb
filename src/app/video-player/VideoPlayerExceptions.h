#pragma once
#include <string>

#include "host/core/Errors.h"
#include "host/core/Text.h"

namespace Ombrel::VideoPlayerService {

// Of the factory

struct VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException : Host::Exception {
  VideoPlayerNullOrEmptyLoadSpinnerAddressableKeyException()
      : Exception(
            "There was a null or empty string passed into the VideoPlayerFactory for the load spinner addressable "
            "key") {}
};

struct VideoPlayerLoadSpinnerLoadException : Host::Exception {
  VideoPlayerLoadSpinnerLoadException(const std::string& addressableKey, const Host::Error& originalException)
      : Exception(Host::Format("There was an issue loading addressable key for the load spinner "
                               "(<color=lime>{0}</color>) for the VideoPlayerFactory\n\nOriginalException:\n{1}",
                               addressableKey, originalException.Message())) {}
};

struct VideoPlayerMissingVideoPlayerComponentException : Host::Exception {
  VideoPlayerMissingVideoPlayerComponentException()
      : Exception(
            "The VideoPlayer object was null when initializing the VideoPlayerPrepareHelper. This is an issue with the "
            "prefab, in the VideoPlayerService package, and shouldn't happen live.") {}
};

// Of an address

struct VideoPlayerServiceNullOrEmptyUrlException : Host::Exception {
  explicit VideoPlayerServiceNullOrEmptyUrlException(const std::string& videoPlayerName)
      : Exception(Host::Format("A null or empty video url was set to a Video Player (<color=lime>{0}</color>)",
                               videoPlayerName)) {}
};

struct VideoPlayerInvalidUrlException : Host::Exception {
  VideoPlayerInvalidUrlException(const std::string& videoUrl, const std::string& videoPlayerName)
      : Exception(Host::Format("An invalid video url (<color=lime>{0}</color>) was set to a Video Player "
                               "(<color=lime>{1}</color>). Double check that the url is valid and works.",
                               videoUrl, videoPlayerName)) {}
};

struct VideoPlayerUrlTimeoutException : Host::Exception {
  VideoPlayerUrlTimeoutException(const std::string& videoUrl, const std::string& videoPlayerName)
      : Exception(Host::Format("A timeout occured when verifyting the video url <color=lime>{0}</color> for Video "
                               "Player <color=lime>{1}</color>. Please check your internet and try again",
                               videoUrl, videoPlayerName)) {}
};

struct VideoPlayerUrlGenericErrorException : Host::Exception {
  VideoPlayerUrlGenericErrorException(const std::string& videoUrl, const std::string& videoPlayerName,
                                      const Host::Error& originalException)
      : Exception(Host::Format("There was an issue with the video url <color=lime>{0}</color> for Video Player "
                               "<color=lime>{1}</color>. Double check that the url is valid and works.\n\n"
                               "Original exception:\n{2}",
                               videoUrl, videoPlayerName, originalException.Message())) {}
};

// Of a player's use

struct ObjectDisposedException : Host::InvalidOperationException {
  explicit ObjectDisposedException(const std::string& objectName)
      : InvalidOperationException(Host::Format("{0} has been disposed", objectName)) {}
};

struct VideoPlayerServiceUnsetVideoException : Host::Exception {
  VideoPlayerServiceUnsetVideoException()
      : Exception("A Video Player was attempted to be played before a video url or clip was set") {}
};

struct VideoPlayerServiceNullClipException : Host::Exception {
  explicit VideoPlayerServiceNullClipException(const std::string& videoPlayerName)
      : Exception(Host::Format("A null video clip was set to a Video Player (<color=lime>{0}</color>). Please ensure "
                               "that you don't pass a null clip",
                               videoPlayerName)) {}
};

}  // namespace Ombrel::VideoPlayerService
