#pragma once
#include <optional>
#include <string>

#include "host/core/Object.h"
#include "host/web/Address.h"

namespace Ombrel::ApiServices {

// Makes addresses on the API's host: all of the host's address but its path.
class UriProvider final : public Host::Object {
 public:
  void Setup(Host::Address host) { _host = std::move(host); }
  Host::Address GetFullUri(std::string_view path) const;

 private:
  std::optional<Host::Address> _host;
};

using IUriProvider = UriProvider;

}  // namespace Ombrel::ApiServices
