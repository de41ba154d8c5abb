/*
 * Joins catalogue entries to the root address and, for loading, refuses a result that is no web
 * address.
 */
#include "shell/activity-loading/ContentRoot.h"

#include "host/core/Text.h"
#include "host/web/Address.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

using namespace Host;

std::string ContentRoot::Join(const std::string& entry) const {
  if (entry.starts_with("http") || entry.starts_with('/')) return entry;
  // One slash stands between the parts: "root" and "root/" both turn "a.json" into "root/a.json".
  return RemoteBaseUrl + (RemoteBaseUrl.ends_with('/') ? "" : "/") + entry;
}

std::string ContentRoot::WebAddressOf(const std::string& entry) const {
  auto joined = Join(entry);
  auto address = Address::TryParse(joined);
  if (!address || !address->IsWeb()) throw AddressException(Format("\"{0}\" is no web address", joined));
  return joined;
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader
