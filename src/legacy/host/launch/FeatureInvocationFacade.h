/*
 * Declares the two entry points that launch a game from an activity id or a results scene from a
 * start response. Both hand back a promise, so a caller can chain on the launch or catch its
 * failure, as GameFeatureHandler does when it starts a forced next activity.
 */
#pragma once
#include "legacy/framework/features/FeatureService.h"
#include "legacy/host/launch/FeatureRequests.h"
#include "legacy/sdk/ErrorReporting.h"

namespace Ombrel::Keldra::Reading::Features {

// The one way to launch a game or the results screen. It logs and reports what fails, before its caller hears of it.
class FeatureInvocationFacade final : public Host::Object {
 public:
  static void Describe(Host::Description<FeatureInvocationFacade>& d);

  // The second argument may be empty: GameFeatureHandler passes "" when it launches a forced
  // activity.
  IPromise<> LoadGame(std::string activityId, std::string pretestSingleColorCidOrEmpty);
  IPromise<> LoadResultsScene(ResultSceneFeatureRequest::Start startResponse);

 private:
  using Handler = FeatureServices::V1::Interfaces::IFeatureHandler<>;
  using Request = Host::Shared<FeatureServices::V1::Interfaces::IFeatureRequest>;

  IPromise<> LoadFeature(const Request& request);
  IPromise<Host::Shared<Handler>> Ask(const Request& request);
  void OnFeatureHandled(const Host::Shared<Handler>& handler);
  // LaunchTest raises the completed event twice with the same failure and expects one report, so a
  // handler that repeats itself must not be logged again.
  void OnFeatureCompleted(Host::Ref<Handler> handler,
                          std::shared_ptr<const FeatureServices::V1::Events::FeatureCompletedEventArgs> arguments);
  void HandleFeatureException(const FeatureServices::V1::Events::FeatureExceptionEventArgs& arguments);
  void OnFeatureFailure(const Host::Error& error);

  Host::Injected<FeatureServices::V1::Interfaces::IFeatureService> _featureService;
  Host::Injected<ILogService> _logService;
  Host::Injected<IReadingActivityService> _activityService;
};

using IFeatureInvocationFacade = FeatureInvocationFacade;

}  // namespace Ombrel::Keldra::Reading::Features
