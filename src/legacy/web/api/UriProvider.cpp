/*
 * Builds an address by swapping the host address's path for the given one.
 */
#include "legacy/web/api/UriProvider.h"

#include "host/core/Text.h"

using namespace Host;

namespace Ombrel::ApiServices {

Address UriProvider::GetFullUri(std::string_view path) const {
  if (!_host) throw InvalidOperationException("The API has no host yet");
  std::string_view host = _host->Escaped();
  // Without a query or fragment the search gives npos, which min turns into the end of the text.
  auto pathEnd = std::min(host.find_first_of("?#"), host.size());
  // Escaped so that neither character can end the path early.
  auto escaped = Replace(Replace(path, "?", "%3F"), "#", "%23");
  return Address(Format("{0}{1}{2}{3}", host.substr(0, pathEnd - _host->Path().size()),
                        path.starts_with('/') ? "" : "/", escaped, host.substr(pathEnd)));
}

}  // namespace Ombrel::ApiServices
