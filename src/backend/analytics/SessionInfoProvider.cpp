/*
 * Copies the device and app identity from the two providers once, at construction, and lets the
 * session id and the member and user ids be replaced later.
 */
#include "backend/analytics/SessionInfoProvider.h"

#include "host/frame/Chance.h"

namespace Ombrel::Core::Analytics::Client::User {

SessionInfoProvider::SessionInfoProvider(const Device::IDeviceInfoProvider& deviceInfoProvider,
                                         const App::IAppInfoProvider& appInfoProvider)
    : _deviceId(deviceInfoProvider.GetDeviceId()),
      _source(appInfoProvider.GetPackageName()),
      _sourceVersion(appInfoProvider.GetVersionName()) {}

// Replaces the session id alone; member id, user id and client context carry over into the new
// session.
void SessionInfoProvider::SetNewSession() { _sessionId = Host::The<Host::Chance>().Guid(); }

void SessionInfoProvider::SetSessionInfo(Text memberId, Text userId) {
  _memberId = std::move(memberId);
  _userId = std::move(userId);
}

}  // namespace Ombrel::Core::Analytics::Client::User
