#include "legacy/host/launch/FeatureInvocationFacade.h"

using namespace Host;
using namespace Ombrel::FeatureServices::V1::Events;

namespace Ombrel::Keldra::Reading::Features {

void FeatureInvocationFacade::Describe(Description<FeatureInvocationFacade>& d) {
  using Self = FeatureInvocationFacade;
  d.Mark(Injects<&Self::_featureService, &Self::_logService, &Self::_activityService>());
}

IPromise<> FeatureInvocationFacade::LoadGame(std::string activityId, std::string pretestSingleColorCidOrEmpty) {
  return LoadFeature(Make<GameFeatureRequest>(activityId, "ReadingGame", pretestSingleColorCidOrEmpty));
}

IPromise<> FeatureInvocationFacade::LoadResultsScene(ResultSceneFeatureRequest::Start startResponse) {
  return LoadFeature(Make<ResultSceneFeatureRequest>("ReadingResultsScene", startResponse, ResultSceneType::Mixed));
}

IPromise<> FeatureInvocationFacade::LoadFeature(const Request& request) {
  return Ask(request)
      ->Catch(this, &FeatureInvocationFacade::OnFeatureFailure)
      ->Then(this, &FeatureInvocationFacade::OnFeatureHandled);
}

// A request without a handler is a failure like any other.
auto FeatureInvocationFacade::Ask(const Request& request) -> IPromise<Shared<Handler>> {
  try {
    return _featureService->Request(request);
  } catch (...) {
    return Promise<Shared<Handler>>::Failed(Error::Current());
  }
}

void FeatureInvocationFacade::OnFeatureHandled(const Shared<Handler>& handler) {
  handler->FeatureCompletedHandler().Add({this, &FeatureInvocationFacade::OnFeatureCompleted});
}

void FeatureInvocationFacade::OnFeatureCompleted(Ref<Handler> handler,
                                                 std::shared_ptr<const FeatureCompletedEventArgs> arguments) {
  handler->FeatureCompletedHandler().Remove({this, &FeatureInvocationFacade::OnFeatureCompleted});
  switch (arguments->CloseType) {
    case FeatureCloseType::CANCEL:
    case FeatureCloseType::COMPLETE:
      return;
    case FeatureCloseType::EXCEPTION:
      if (auto failure = dynamic_cast<const FeatureExceptionEventArgs*>(&*arguments)) HandleFeatureException(*failure);
      return;
  }
  throw OutOfRangeException("CloseType");
}

void FeatureInvocationFacade::HandleFeatureException(const FeatureExceptionEventArgs& arguments) {
  LogAndReport(*_logService, *_activityService, "Feature exited with failure:\n" + arguments.Exception.Text());
}

void FeatureInvocationFacade::OnFeatureFailure(const Error& error) {
  LogAndReport(*_logService, *_activityService, "Failed to load feature: " + error.Text());
}

}  // namespace Ombrel::Keldra::Reading::Features
