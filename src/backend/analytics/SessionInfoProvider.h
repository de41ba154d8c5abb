/*
 * Holds the identity values of an analytics session and hands them out through read-only getters.
 * Device id, source and source version come from the constructor and have no setter, while the ids
 * and the client context can change during the object's life.
 */
#pragma once
#include <string>

#include "backend/AnyValue.h"
#include "backend/analytics/IAppInfoProvider.h"
#include "backend/analytics/IDeviceInfoProvider.h"
#include "backend/analytics/IEvent.h"
#include "host/core/OrderedMap.h"

namespace Ombrel::Core::Analytics::Client::User {

// The analytics session: who, on which device and in which app the events come from.
class SessionInfoProvider {
 public:
  SessionInfoProvider(const Device::IDeviceInfoProvider& deviceInfoProvider,
                      const App::IAppInfoProvider& appInfoProvider);

  // The getters return references into this object, so a kept reference shows later changes and
  // must not outlive it.
  const std::string& DeviceId() const { return _deviceId; }
  const Text& SessionId() const { return _sessionId; }
  const Text& MemberId() const { return _memberId; }
  const Text& UserId() const { return _userId; }
  const std::string& Source() const { return _source; }
  const std::string& SourceVersion() const { return _sourceVersion; }
  const Host::OrderedMap<std::string, AnyValue>& ClientContext() const { return _clientContext; }

  void SetNewSession();
  void SetSessionInfo(Text memberId, Text userId);
  // Setting a key again replaces its earlier value; no method here removes a key.
  void SetContextValue(const std::string& key, AnyValue value) { _clientContext[key] = std::move(value); }

 private:
  std::string _deviceId;
  Text _sessionId, _memberId, _userId;
  std::string _source, _sourceVersion;
  Host::OrderedMap<std::string, AnyValue> _clientContext;
};

}  // namespace Ombrel::Core::Analytics::Client::User
