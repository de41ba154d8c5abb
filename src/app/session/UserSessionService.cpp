/*
 * Takes over a new session and puts the selected child's id into requests.
 */
#include "app/session/UserSessionService.h"

#include "app/session/UserSessionExceptions.h"

namespace Ombrel::Shell {

using namespace Host;

void UserSessionService::Describe(Description<UserSessionService>& d) {
  d.Bases<IUserSessionService>();
  d.Inject(&UserSessionService::_diContainer, &UserSessionService::_serviceClient,
           &UserSessionService::_userSessionChangeEvent);
}

void UserSessionService::SetUserSession(Shared<IUserSession> session) {
  _userSession = std::move(session);
  // Injected before the event, so listeners get a session that can already announce a child. The
  // session must not be null.
  _diContainer->Inject(*_userSession, TypeInfo::Of<UserSession>());
  _userSessionChangeEvent->RaiseEvent();
}

void UserSessionService::AddProfileId(RequestArguments& arguments) const {
  constexpr auto key = "profile_id";
  if (!_userSession || !_userSession->SelectedProfile()) throw UserSessionRequestException();
  // An id given by the caller is refused, not replaced: "leo" fails even while "mia" is selected.
  if (arguments.contains(key)) throw ArgumentException(Format("The arguments have a \"{0}\" already", key));
  arguments[key] = _userSession->SelectedProfile()->Id();
}

}  // namespace Ombrel::Shell
