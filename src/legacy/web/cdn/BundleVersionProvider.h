#pragma once
#include <map>
#include <string>

#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading {

// The versions of the bundles that belong to no game, from the built-in "BundleVersionProviderConfig".
class BundleVersionProvider final : public Host::Object {
 public:
  BundleVersionProvider();

  std::string GetVersion(const std::string& bundleKey) const;  // empty, and logged, for an unknown one

 private:
  std::map<std::string, std::string> _versions;
};

using IBundleVersionProvider = BundleVersionProvider;

}  // namespace Ombrel::Keldra::Reading
