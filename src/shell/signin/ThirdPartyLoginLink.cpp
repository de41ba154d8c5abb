#include "shell/signin/ThirdPartyLoginLink.h"

#include "host/web/Address.h"
#include "shell/signin/UrlUtilities.h"

namespace Ombrel::Shell {

ThirdPartyLoginLink ThirdPartyLoginLink::FromDeepLinkString(std::string_view link) {
  auto address = Host::Address::TryParse(link);
  if (!address) return {};
  auto query = UrlUtilities::ParseQueryString(address->Query());
  return {.Token = query["token"],
          .Provider = query["provider"],
          .ProfileId = query["profile_uuid"],
          .ProfileName = query["profile_name"],
          .Code = query["code"]};
}

}  // namespace Ombrel::Shell
