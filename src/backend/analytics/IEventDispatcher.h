#pragma once
#include <memory>

#include "backend/analytics/EventLogRequest.h"
#include "backend/analytics/IEvent.h"
#include "backend/analytics/SessionInfoProvider.h"
#include "host/core/Event.h"

namespace Ombrel::Core::Analytics::Client::Dispatcher {

struct EventLogRequestEventArgs {
  const Event::EventLogRequest Request;
};

// Takes events to the platform's event log.
class IEventDispatcher {
 public:
  using RequestEvent = Host::Event<Host::Ref<IEventDispatcher>, std::shared_ptr<const EventLogRequestEventArgs>>;

  virtual ~IEventDispatcher() = default;

  // Success means that the event was handed on, not that it arrived.
  template <Event::IEvent T>
  void Send(T data, const User::SessionInfoProvider& sessionInfoProvider, const Host::Callback<>& onSuccess = {},
            const Host::Callback<>& onFailure = {}) {
    SendRecord(T::EventType, std::move(data), sessionInfoProvider, onSuccess, onFailure);
  }
  virtual void SendRecord(std::string_view type, AnyValue data, const User::SessionInfoProvider& sessionInfoProvider,
                          const Host::Callback<>& onSuccess, const Host::Callback<>& onFailure) = 0;
  virtual void Flush() = 0;

  virtual RequestEvent& OnEventLogRequest() = 0;  // just before each post; a handler that throws prevents it
};

}  // namespace Ombrel::Core::Analytics::Client::Dispatcher
