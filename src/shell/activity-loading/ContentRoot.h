#pragma once
#include <string>

#include "host/frame/Facility.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

// The root address of the content network, against which the platform's catalogue entries are read.
struct ContentRoot final : Host::Facility {
  // An entry that begins with "http" or with "/" stays as it is.
  std::string Join(const std::string& entry) const;

  // The same for loading. Anything but a web address is an AddressException: it would be taken for a local file.
  std::string WebAddressOf(const std::string& entry) const;

  std::string RemoteBaseUrl;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader
