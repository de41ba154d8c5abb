#pragma once
#include <string>

#include "host/web/Address.h"

namespace Ombrel::CDNServices::V1::Utility::UriUtility {

// Puts a slash between the two unless one has it, and tidies nothing. An AddressException if that is no address.
inline Host::Address Combine(const std::string& baseUri, const std::string& relativePath) {
  bool hasSeparator = baseUri.ends_with('/') || relativePath.starts_with('/');
  return Host::Address(baseUri + (hasSeparator ? "" : "/") + relativePath);
}

}  // namespace Ombrel::CDNServices::V1::Utility::UriUtility
