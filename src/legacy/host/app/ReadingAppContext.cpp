#include "legacy/host/app/ReadingAppContext.h"

#include "legacy/framework/json/JsonService.h"
#include "legacy/framework/logging/EngineLogWriter.h"
#include "legacy/framework/logging/LogConfigFactory.h"
#include "legacy/framework/logging/LogService.h"
#include "legacy/framework/mvc/Bootstraps.h"
#include "legacy/framework/mvc/BrambletViewInjectMiddleware.h"
#include "legacy/framework/sound-banks/AudioService.h"
#include "legacy/framework/ui/CursorInputService.h"
#include "legacy/framework/ui/ScreenService.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"
#include "legacy/game-kit/session/GameSessionService.h"
#include "legacy/game-kit/touch/Clickable.h"
#include "legacy/game-kit/touch/Draggable.h"
#include "legacy/host/launch/GameFeatureHandler.h"
#include "legacy/host/results/ResultSceneFeatureHandler.h"
#include "legacy/host/services/FacadeServiceBootstrap.h"
#include "legacy/host/services/VolumeOutputService.h"
#include "legacy/screens/Bindings.h"
#include "legacy/sdk/Bootstraps.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"
#include "legacy/sdk/app/QualitySettings.h"
#include "legacy/sdk/audio/GameAudioService.h"
#include "legacy/sdk/content/ContentLoadingService.h"
#include "legacy/util/update/EngineUpdateService.h"
#include "legacy/web/Bindings.h"
#include "legacy/web/activities/ActivityServicesBootstrap.h"
#include "legacy/web/analytics/AnalyticsService.h"
#include "legacy/web/cdn/BundleVersionProvider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {
namespace {

void BindContentLoadingService(IContainer& container) { container.Bind<Sdk::IContentLoadingService>().AsSingleton(); }

void BindTransitionService(IContainer& container) { container.Bind<IReadingTransitionService>().AsSingleton(); }

void BindJsonServices(IContainer& container) {
  using namespace JsonServices;
  container.Bind<V1::Interfaces::IJsonService, Default::V1::Core::JsonService>().AsSingleton();
}

// Each class gets a logger of its own, which is tagged with its name.
Shared<ILogService> CreateLogService(IContainer& container, const IInjectContext* injectionContext) {
  auto tag = injectionContext ? injectionContext->DeclaringType.Name : "";
  return Make<LogServices::V1::Core::LogService>(
      tag, container.Resolve<LogServices::V1::Interfaces::ILogDelegationService>());
}

void BindLogServices(IContainer& container) {
  container.Bind<LogServices::V1::Interfaces::ILogFormatter>().AsSingleton();
  container.Bind<LogServices::Configuration::Json::V1::Interfaces::ILogConfigFactory>().AsSingleton();
  container.Bind<LogServices::V1::Interfaces::ILogDelegationService>().AsSingleton();
  container.Bind<ILogService>().FromFactoryMethod<ILogService>(
      [own = Ref(container)](const IInjectContext* context) { return CreateLogService(*own, context); });
  container.Bind<LogServices::Engine::V1::Core::EngineLogWriter>();
}

void BindScreenServices(IContainer& container) {
  using namespace UIServices::V1::Interfaces;
  container.Bind<IScreenService>().AsSingleton();
  container.Bind<IDeviceOrientationDataFactory>().AsSingleton();
}

void BindAudio(IContainer& container) {
  using namespace AudioServices::V1::Interfaces;
  using Audio::IVolumeService;
  container.Bind<ISoundFactory>().AsSingleton();
  container.Bind<ISoundBankResolver>().AsSingleton();
  container.Bind<IAudioService>().AsSingleton();
  container.Bind<ISound>();
  container.BindAll<IAudioOutputService, IVolumeService>().To<Audio::VolumeOutputService>().AsSingleton();
}

void BindCursors(IContainer& container) {
  using namespace UIServices::V1::Interfaces;
  container.Bind<ICursorInputService>().AsSingleton();
  container.Bind<ICursorResolver>().AsSingleton();
  container.Bind<ICursorService>().AsSingleton();
}

void BindFeatureServices(IContainer& container) {
  using FeatureServices::V1::Interfaces::IFeatureService;
  using namespace Features;
  container.Bind<IFeatureService>().AsSingleton();
  container.Bind<IFeatureInvocationFacade>().AsSingleton();
  auto features = container.Resolve<IFeatureService>();
  features->Link<GameFeatureRequest, GameFeatureHandler>();
  features->Link<ResultSceneFeatureRequest, Results::ResultSceneFeatureHandler>();
}

void BindFacadeServices(IContainer& container) { container.Bootstrap<FacadeServiceBootstrap>(); }

void BindBrambletMvc(IContainer& container) {
  container.Bootstrap<BrambletMVC::Engine::QuorrelIoc::Core::BrambletMvcEngineQuorrelIocBootstrap>();
}

void BindFacadeBrambletMvcMiddleware(IContainer& container) {
  using namespace BrambletMVC::Engine::Interfaces;
  using FacadeService::BrambletMVC::V1::Core::BrambletViewInjectMiddleware;
  container.Bind<IEngineViewInjectorMiddleware, BrambletViewInjectMiddleware>().AsSingleton();
  container.Resolve<IEngineViewInjector>()->RegisterMiddleware(container.Resolve<IEngineViewInjectorMiddleware>());
}

void BindHelpingHand(IContainer& container) {
  container.Bind<IHelpingHandController>();
  container.Bind<IHelpingHandView>();
  container.Bind<IHelpingHandService>().AsSingleton();
}

void BindUpdateService(IContainer& container) { container.Bootstrap<Utilities::EngineUpdateServiceBootstrap>(); }

void BindManifests(IContainer& container) { container.Bind<IManifestPathResolver>().AsSingleton(); }

void BindBundleVersionProviders(IContainer& container) { container.Bind<IBundleVersionProvider>().AsSingleton(); }

// A game's own container binds the last four again.
void BindGameServices(IContainer& container) {
  container.Bootstrap<Sdk::GameServicesBootstrap>();
  container.Bind<IGameSessionService>().AsSingleton();
  container.Bind<IGameAudioService>().AsSingleton();
  container.Bind<IGameSoundBankLocator>().AsSingleton();
  container.Bind<IGameActivityService>().AsSingleton();
}

void BindAnalyticsServices(IContainer& container) {
  container.Bind<Analytics::Interfaces::IAnalyticsService>().AsSingleton();
}

void BindActivityServices(IContainer& container) { container.Bootstrap<Activities::ActivityServicesBootstrap>(); }

void BindSceneServices(IContainer& container) {
  container.Bind<SceneServices::ISceneService>().AsSingleton();
  container.Bind<SceneServices::ISceneLoader>().AsSingleton();
}

void BindUiControllers(IContainer& container) {
  container.Bind<IClickableController>();
  container.Bind<Ui::Clickables::IClickableView>();
  container.Bind<IClickableFactory>().AsSingleton();
  container.Bind<IDraggableController>();
  container.Bind<Ui::Draggables::IDraggableView>();
  container.Bind<IDraggableFactory>().AsSingleton();
}

}  // namespace

// Some groups already resolve what those before them have bound.
void ReadingAppContext::OnSetupBindings() {
  auto& container = Container();
  BindContentLoadingService(container);
  BindTransitionService(container);
  BindJsonServices(container);
  BindLogServices(container);
  BindWebServices(container);
  BindAssetServices(container);
  BindSessionServices(container);
  BindScreenServices(container);
  BindAudio(container);
  BindCursors(container);
  BindFeatureServices(container);
  BindFacadeServices(container);
  BindBrambletMvc(container);
  BindFacadeBrambletMvcMiddleware(container);
  BindActivityErrorPanel(container);
  BindLoadingScreen(container);
  BindBackButton(container);
  container.Bind<ILearningAnalyticsService>().AsSingleton();
  BindHelpingHand(container);
  BindUpdateService(container);
  BindAppSetup();
  BindManifests(container);
  BindBundleVersionProviders(container);
  BindGameServices(container);
  BindAnalyticsServices(container);
  BindActivityServices(container);
  BindSceneServices(container);
  BindUiControllers(container);
  BindVideoAnalytics(container);
  container.Bind<IQualitySettings>().AsSingleton();
}

void ReadingAppContext::OnStart() {
  Owner().SurviveSceneLoads();
  if (!_appSetup) _appSetup = Container().Resolve<IAppSetup>();
  _appSetup->Start()->Catch(this, &ReadingAppContext::OnAppSetupFail);
}

void ReadingAppContext::OnAppSetupFail(const Error& error) {
  Log::Error("Server Connection Failed: {0}", error.Text());
}

void ReadingAppContext::OnApplicationPause(bool isPaused) {
  if (isPaused)
    Container().Resolve<IReadingActivityService>()->FlushAnalyticsEvents(Analytics::Payloads::AnalyticsEventType::Game);
}

void ReadingAppContext::OnContextDestroyed() { Container().Resolve<Sdk::IContentFactory>()->UnloadCachedAssets(); }

}  // namespace Ombrel::Keldra::Reading
