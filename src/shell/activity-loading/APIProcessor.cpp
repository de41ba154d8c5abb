#include "shell/activity-loading/APIProcessor.h"

#include "shell/activity-loading/ActivityLoaderExceptions.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Processors {

using namespace Host;
using Core::ServiceClient::Exceptions::ServiceClientDeserializationException;

constexpr auto _startEndpoint = "/Activity/Start/";
constexpr auto _devStartAPIEndpoint = "/Activity/DevStartActivity/";
constexpr auto _endEndpoint = "/Activity/End/";
constexpr auto _activityIdArgumentKey = "activity_id";

void APIProcessor::Describe(Description<APIProcessor>& d) {
  d.Inject(&APIProcessor::_userSessionService, &APIProcessor::_serviceClient);
}

Task<Shared<Data::StartActivityPayload>> APIProcessor::GetSettingsForCid(std::string cid) {
  using Payload = Shared<Data::StartActivityPayload>;
  Shell::RequestArguments arguments;
  arguments[_activityIdArgumentKey] = cid;

  auto request = IsChildSelected() ? _userSessionService->RequestWithProfile<Payload>(_startEndpoint, arguments)
                                   : _serviceClient->Request<Payload>(_devStartAPIEndpoint, arguments);
  Payload payload = co_await request;
  if (!payload) throw ServiceClientDeserializationException(Format("The start of activity {0} has no payload", cid));
  co_return payload;
}

Task<Data::EndActivityPayload> APIProcessor::EndActivityForCid(std::string cid, ScoringEvents scoringEvents) {
  if (!IsChildSelected()) throw Exceptions::UserNotLoggedInException();
  Shell::RequestArguments arguments;
  arguments[_activityIdArgumentKey] = cid;
  arguments["scoring_summary"] = scoringEvents;
  co_return co_await _userSessionService->RequestWithProfile<Data::EndActivityPayload>(_endEndpoint, arguments);
}

bool APIProcessor::IsChildSelected() const {
  auto session = _userSessionService->GetUserSession();
  return session && session->SelectedProfile();
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Processors
