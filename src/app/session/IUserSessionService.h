#pragma once
#include <string>

#include "app/session/UserSession.h"
#include "backend/service-client/ServiceClient.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::Shell {

using RequestArguments = Host::OrderedMap<std::string, Core::AnyValue>;

// Keeps the session of whoever signed in last, and asks the platform on behalf of the selected child.
class IUserSessionService {
 public:
  virtual ~IUserSessionService() = default;

  virtual void SetUserSession(Host::Shared<IUserSession> session) = 0;
  virtual Host::Shared<IUserSession> GetUserSession() const = 0;  // none before the first sign-in

  // Adds "profile_id" to the arguments. Without a selected child the task fails and nothing is sent.
  template <class T>
  Host::Task<T> RequestWithProfile(std::string resource, RequestArguments arguments = {},
                                   std::string profile = Core::ServiceClient::ServiceClient::DefaultProfile,
                                   Host::CancelToken token = {}) {
    try {
      AddProfileId(arguments);
    } catch (...) {
      Host::TaskSource<T> refusal;
      refusal.Fail(Host::Error::Current());
      return refusal.Task();
    }
    return Client().Request<T>(std::move(resource), std::move(arguments), std::move(profile), token);
  }

 protected:
  virtual void AddProfileId(RequestArguments& arguments) const = 0;
  virtual Core::ServiceClient::ServiceClient& Client() const = 0;
};

}  // namespace Ombrel::Shell
