/*
 * Supplies the two steps that RequestWithProfile is built on: completing the arguments and giving
 * the client that sends them.
 */
#pragma once
#include "app/session/IUserSessionService.h"
#include "host/container/Container.h"

namespace Ombrel::Shell {

// The app's one session service.
class UserSessionService final : public Host::Object, public virtual IUserSessionService {
 public:
  static void Describe(Host::Description<UserSessionService>& d);

  void SetUserSession(Host::Shared<IUserSession> session) override;
  Host::Shared<IUserSession> GetUserSession() const override { return _userSession; }

 private:
  // Changes the arguments in place, or throws, which the caller turns into a failed task.
  void AddProfileId(RequestArguments& arguments) const override;
  Core::ServiceClient::ServiceClient& Client() const override { return *_serviceClient; }

  Host::Injected<Host::Container> _diContainer;
  Host::Injected<Core::ServiceClient::ServiceClient> _serviceClient;
  // Null until the first SetUserSession, and replaced as a whole by later ones.
  Host::Shared<IUserSession> _userSession;
  Host::Injected<UserSessionChangeEvent> _userSessionChangeEvent;
};

}  // namespace Ombrel::Shell
