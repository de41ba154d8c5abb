/*
 * Exception types with ready messages for the checks in BookSettings::GetVideoURL, each standing
 * for a different reason why a video has no address.
 */
#pragma once
#include "host/Host.h"

// Why a video's key gave no address.
namespace Ombrel::TemplatesBookPlayer::Exceptions {

struct BookPlayerNullOrEmptyVideoKeyException : Host::Exception {
  BookPlayerNullOrEmptyVideoKeyException()
      : Exception("There was a null or empty key passed in when trying to retrieve a video URL from BookSettings") {}
};

// Thrown for a key that isn't empty but has no entry; the key itself takes the place of {0}.
struct BookPlayerInvalidVideoKeyException : Host::Exception {
  explicit BookPlayerInvalidVideoKeyException(const std::string& key)
      : Exception(Host::Format("There was an invalid key passed in when trying to retrieve a video URL from "
                               "BookSettings (<color=lime>{0}</color>)",
                               key)) {}
};

// Stands for a map that was never filled in. A map that is there but has no entries leads to the
// invalid key exception instead.
struct BookPlayerNullVideoMapException : Host::Exception {
  BookPlayerNullVideoMapException()
      : Exception("The video url map in BookSettings is null. Did you call Start Activity?") {}
};

}  // namespace Ombrel::TemplatesBookPlayer::Exceptions
