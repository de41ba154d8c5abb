#pragma once

#include <map>
#include <string>
#include <string_view>

#include "sample/platform/Accounts.h"
#include "sample/platform/Curriculum.h"
#include "sample/platform/Reply.h"
#include "sample/platform/Request.h"

namespace Sample {

// The platform's older endpoints, which the legacy games talk to. It insists on the whole form of every request, so
// that a client that strays from it is refused. It knows no child: plays count through the newer end report.
class LegacyApi {
 public:
  static constexpr std::string_view Path = "/legacy";

  LegacyApi(const Accounts& accounts, const Curriculum& curriculum, std::string serverUrl)
      : _accounts(accounts), _curriculum(curriculum), _serverUrl(std::move(serverUrl)) {}

  // `now` is in seconds since 1970.
  Reply Answer(const Request& request, std::int64_t now);

 private:
  // Both fill the envelope's "token" where they issue one.
  Json Route(const Request& request, std::int64_t now, Json& envelope);
  Json ServeMember(const std::string& endpoint, const Request& request, Json& envelope);

  Json Resources(const Json& argument, std::int64_t now) const;
  Json EndActivity(const Json& argument) const;
  std::string IssueToken(const std::string& accountId);

  const Accounts& _accounts;
  const Curriculum& _curriculum;
  std::string _serverUrl;
  std::map<std::string, std::string> _sessions;  // account ids by token fingerprint; empty for nobody's
  int _requestCount = 0;
};

}  // namespace Sample
