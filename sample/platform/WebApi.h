#pragma once

#include <string>

#include "sample/platform/Accounts.h"
#include "sample/platform/Curriculum.h"
#include "sample/platform/LegacyApi.h"
#include "sample/platform/Memory.h"
#include "sample/platform/Options.h"
#include "sample/platform/Reply.h"
#include "sample/platform/Request.h"

namespace Sample {

// The learning platform's endpoints. It knows nothing of sockets, and answers one request at a time.
class WebApi {
 public:
  WebApi(const Options& options, const std::string& serverUrl, const std::string& contentRoot);

  Reply Answer(const Request& request);

  // Tells the app where content lives and whether it may run.
  Json Resources() const;

  void SetKillSwitch(std::string mode) { _killSwitch = std::move(mode); }
  void Offer(const std::vector<std::string>& names) { _curriculum.Offer(names); }

 private:
  Json Route(const Request& request);

  Json Login(const Json& arguments);
  Json SsoLogin(const Json& arguments);
  Json HomeschoolLogin(const Json& arguments);
  Json SetDefaultClassroom(const Account& account, const Json& arguments);
  Json SavePicturePassword(const std::string& childId, const Json& arguments);
  Json Hub(const std::string& childId, const Json& arguments);
  Json StartActivity(const Json& arguments) const;
  Json EndActivity(const std::string& childId, const Json& arguments);

  // The account whose token the request carries.
  const Account& SignedIn(const Request& request) const;
  // The id of the child that the request is about, who must be one of the signed-in account's.
  std::string ChildOf(const Request& request) const;

  Json OpenSession(const Account& account);
  Json LoginPayload(const Account& account, const std::string& token) const;
  Json Profiles(const std::vector<std::string>& childIds) const;
  std::chrono::sys_seconds Now() const;
  void Save() const;

  Options _options;
  std::string _contentRoot;
  Accounts _accounts;
  Curriculum _curriculum;
  LegacyApi _legacy;
  Memory _memory;
  std::string _killSwitch = "none";
};

}  // namespace Sample
