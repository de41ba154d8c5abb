/*
 * Opens the results screen in three steps: it downloads the asset bundle, changes to the requested
 * scene, then builds the screen from the bundle's assets. The first step keeps the bundle in
 * _resultsBundle and the last one reads it, so the order matters. The controller made there runs
 * the screen until it reports completion; then it is disposed and the loading screen is shown.
 * Failures while loading and while building both end in ReportFailure.
 */
#include "legacy/host/results/ResultSceneFeatureHandler.h"

#include "host/assets/AssetBundle.h"
#include "legacy/framework/mvc/EngineMvcRequest.h"
#include "legacy/framework/mvc/MvcFactory.h"
#include "legacy/game-kit/gameplay/SceneLight.h"
#include "legacy/host/results/ResultsContext.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Results {

void ResultSceneFeatureHandler::Describe(Description<ResultSceneFeatureHandler>& d) {
  using Self = ResultSceneFeatureHandler;
  d.Bases<FeatureHandler>().Mark(
      Injects<&Self::_sceneService, &Self::_cdnService, &Self::_cdnRequestFactory, &Self::_loadingScreenService,
              &Self::_bundleVersionProvider, &Self::_logService, &Self::_activityErrorScreenService,
              &Self::_activityService>());
}

IPromise<> ResultSceneFeatureHandler::Handle(Request featureRequest) {
  using Self = ResultSceneFeatureHandler;
  _featureCompleted.Clear();
  // The scene changes after the bundle has arrived, so a failed download leaves the current scene
  // open.
  auto opened =
      PromiseUtilities::Sequence({{this, &Self::LoadBundle}, {this, &Self::LoadScene, featureRequest->SceneName}});
  // The caller gets the promise from before this step. If building fails, the popup and the log
  // show it, but the returned promise still resolves.
  opened->Then(this, &Self::TryCreateResultsScreen, featureRequest)->Catch(this, &Self::ReportFailure);
  return opened;
}

IPromise<> ResultSceneFeatureHandler::LoadBundle() {
  // With version "v1" the path is "ResultsScene/v1".
  auto path = "ResultsScene/" + _bundleVersionProvider->GetVersion("ResultsScene");
  return _cdnService->GetAssetBundle(_cdnRequestFactory->Create(path, "Results-Scene-Assets"))
      ->Then(this, [this](const Shared<AssetBundle>& bundle) { _resultsBundle = bundle; });
}

IPromise<> ResultSceneFeatureHandler::LoadScene(std::string sceneName) {
  // A scene that is already open is not loaded again.
  if (_sceneService->CurrentSceneName() == sceneName) return Promise<>::Resolved();
  return _sceneService->ChangeScene(SceneServices::SceneInfo{sceneName, /*PushToStack=*/true});
}

void ResultSceneFeatureHandler::TryCreateResultsScreen(Request request) {
  try {
    CreateResultsScreen(request);
  } catch (...) {
    ReportFailure(Error::Current());
  }
}

void ResultSceneFeatureHandler::CreateResultsScreen(const Request& request) {
  SceneLight light;
  light.Darken(1);
  light.SetAmbient("808080");

  auto& container = Ioc::Context::GetContext<ResultsContext>()->Container();
  auto root = _resultsBundle->Load<Template>("Results_Scene")->Copy();
  auto tiles = _resultsBundle->Load<TileSetupInfo>("RS_TileSetupInfo");
  auto voxlings = _resultsBundle->Load<VoxlingSetupInfo>("RS_VoxlingSetupInfo");
  auto shadows = _resultsBundle->Load<ShadowSetupInfo>("RS_ShadowSetupInfo");
  // Both setup infos get their services before Init is called on them.
  container.Injector().Inject(tiles);
  container.Injector().Inject(voxlings);
  tiles->Init(root);
  voxlings->Init(root);

  auto place = container.Resolve<BrambletMVC::Engine::Interfaces::IEngineMvcRequestFactory>()->Create();
  _resultsController =
      container.Resolve<BrambletMVC::Interfaces::IMvcFactory>()->Create<IResultsSceneController, IResultsSceneView>(
          place->WithRootSceneObject(root));
  _resultsController->Setup(request->ActivityStartResponse, *tiles, *voxlings, shadows);
  // Has to follow Setup, which clears this event and would drop the handler.
  _resultsController->ResultsSceneCompleted.Add({this, &ResultSceneFeatureHandler::OnResultsSceneCompleted});
  _loadingScreenService->ShowScreen(false);
}

void ResultSceneFeatureHandler::OnResultsSceneCompleted() {
  // Removed first, so a second raise can't dispose the same screen again.
  _resultsController->ResultsSceneCompleted.Remove({this, &ResultSceneFeatureHandler::OnResultsSceneCompleted});
  DisposeFeature();
}

IPromise<> ResultSceneFeatureHandler::DisposeFeature() {
  // There is no controller if no screen has been built yet.
  if (_resultsController) _resultsController->Dispose();
  return _loadingScreenService->ShowScreen(true);
}

void ResultSceneFeatureHandler::ReportFailure(const Error& error) {
  LogAndReport(*_logService, *_activityService, "Results Screen failed to load: " + error.Text());
  _activityErrorScreenService->ShowPopup(true);
}

}  // namespace Ombrel::Keldra::Reading::Results
