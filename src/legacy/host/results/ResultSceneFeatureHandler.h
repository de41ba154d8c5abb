#pragma once
#include "legacy/host/launch/FeatureRequests.h"
#include "legacy/host/results/ResultsSceneController.h"
#include "legacy/host/services/SceneService.h"
#include "legacy/sdk/app/IActivityErrorScreenService.h"
#include "legacy/sdk/app/ILoadingScreenService.h"
#include "legacy/web/cdn/BundleVersionProvider.h"

namespace Ombrel::Keldra::Reading::Results {

// Fetches the results screen, opens its scene and builds it there. When the child goes on, the loading screen comes
// down over it, for whatever the caller opens next.
class ResultSceneFeatureHandler final
    : public FeatureServices::V1::Core::FeatureHandler<Features::ResultSceneFeatureRequest> {
 public:
  using Request = Host::Shared<Features::ResultSceneFeatureRequest>;
  static void Describe(Host::Description<ResultSceneFeatureHandler>& d);

  FeatureServices::V1::Events::FeatureCompletedEvent& FeatureCompletedHandler() override { return _featureCompleted; }
  IPromise<> Handle(Request featureRequest) override;  // done when the scene is open, before the screen is built
  IPromise<> DisposeFeature() override;

 private:
  IPromise<> LoadBundle();
  IPromise<> LoadScene(std::string sceneName);
  void TryCreateResultsScreen(Request request);
  void CreateResultsScreen(const Request& request);
  void OnResultsSceneCompleted();
  void ReportFailure(const Host::Error& error);

  Host::Injected<SceneServices::ISceneService> _sceneService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNService> _cdnService;
  Host::Injected<CDNServices::V1::Interfaces::ICDNRequestFactory> _cdnRequestFactory;
  Host::Injected<ILoadingScreenService> _loadingScreenService;
  Host::Injected<IBundleVersionProvider> _bundleVersionProvider;
  Host::Injected<ILogService> _logService;
  Host::Injected<IActivityErrorScreenService> _activityErrorScreenService;
  Host::Injected<IReadingActivityService> _activityService;

  Host::Shared<Host::AssetBundle> _resultsBundle;
  Host::Shared<IResultsSceneController> _resultsController;
  FeatureServices::V1::Events::FeatureCompletedEvent _featureCompleted;  // never raised
};

}  // namespace Ombrel::Keldra::Reading::Results
