#include "shell/activity-loading/APIProcessor.h"

#include "shell/activity-loading/ActivityLoaderExceptions.h"

namespace Ombrel::ActivityRemoteLoader::Loader::Processors {

using namespace Host;
using Core::ServiceClient::Exceptions::ServiceClientDeserializationException;

constexpr auto StartEndpoint = "/Activity/Start/";
constexpr auto DevStartAPIEndpoint = "/Activity/DevStartActivity/";
constexpr auto EndEndpoint = "/Activity/End/";
constexpr auto ActivityIdArgumentKey = "activity_id";

void APIProcessor::Describe(Description<APIProcessor>& d) {
  d.Inject(&APIProcessor::_userSessionService, &APIProcessor::_serviceClient);
}

Task<Shared<Data::StartActivityPayload>> APIProcessor::GetSettingsForCid(std::string cid, CancelToken token) {
  using Payload = Shared<Data::StartActivityPayload>;
  Shell::RequestArguments arguments;
  arguments[ActivityIdArgumentKey] = cid;

  constexpr auto profile = Core::ServiceClient::ServiceClient::DefaultProfile;
  auto request = IsChildSelected()
                     ? _userSessionService->RequestWithProfile<Payload>(StartEndpoint, arguments, profile, token)
                     : _serviceClient->Request<Payload>(DevStartAPIEndpoint, arguments, profile, token);
  Payload payload = co_await request;
  if (!payload) throw ServiceClientDeserializationException(Format("The start of activity {0} has no payload", cid));
  co_return payload;
}

Task<Data::EndActivityPayload> APIProcessor::EndActivityForCid(std::string cid, ScoringEvents scoringEvents) {
  if (!IsChildSelected()) throw Exceptions::UserNotLoggedInException();
  Shell::RequestArguments arguments;
  arguments[ActivityIdArgumentKey] = cid;
  arguments["scoring_summary"] = scoringEvents;
  co_return co_await _userSessionService->RequestWithProfile<Data::EndActivityPayload>(EndEndpoint, arguments);
}

bool APIProcessor::IsChildSelected() const {
  auto session = _userSessionService->GetUserSession();
  return session && session->SelectedProfile();
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader::Processors
