#include "backend/analytics/DefaultEventDispatcher.h"

#include "host/frame/WallClock.h"

using namespace Host;

namespace Ombrel::Core::Analytics::Client::Dispatcher {

static OrderedMap<std::string, AnyValue> ContextOf(const User::SessionInfoProvider& session) {
  OrderedMap<std::string, AnyValue> context{{"session_id", session.SessionId()},
                                            {"device_id", session.DeviceId()},
                                            {"member_id", session.MemberId()},
                                            {"user_id", session.UserId()}};
  for (auto& [key, value] : session.ClientContext()) {
    if (context.contains(key) && context.at(key) != value)
      throw ArgumentException(Format("The context has another value under the key \"{0}\"", key));
    context[key] = value;
  }
  return context;
}

static Event::EventLogRequest RequestFor(std::string_view type, AnyValue data,
                                         const User::SessionInfoProvider& session) {
  return {.Source = session.Source(),
          .SourceVersion = session.SourceVersion(),
          .DeviceId = session.DeviceId(),
          .Events = {{std::string(type), std::move(data), ContextOf(session), The<WallClock>().UnixMilliseconds()}}};
}

DefaultEventDispatcher::DefaultEventDispatcher(Injected<ServiceClient::ServiceClient> serviceClient,
                                               std::string requestUri, std::string profile)
    : _serviceClient(std::move(serviceClient)), _requestUri(std::move(requestUri)), _profile(std::move(profile)) {
  _serviceClient->GetMiddleware(_profile)->AddRequestHook({this, &DefaultEventDispatcher::OnRequest});
}

void DefaultEventDispatcher::OnRequest(ServiceClient::HostWebRequest& request, ServiceClient::IServiceRequestHandler&) {
  if (request.Url().ends_with(_requestUri)) request.BeReport();
}

void DefaultEventDispatcher::SendRecord(std::string_view type, AnyValue data,
                                        const User::SessionInfoProvider& sessionInfoProvider,
                                        const Callback<>& onSuccess, const Callback<>& onFailure) {
  bool isHandedOn = Guarded([&] {
    auto request = RequestFor(type, std::move(data), sessionInfoProvider);
    _onEventLogRequest.Raise(this, std::make_shared<EventLogRequestEventArgs>(EventLogRequestEventArgs{request}));
    _serviceClient->Request<Json>(_requestUri, std::move(request), _profile).Forget();
  });
  isHandedOn ? onSuccess() : onFailure();
}

}  // namespace Ombrel::Core::Analytics::Client::Dispatcher
