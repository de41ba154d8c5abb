#include "app/Types.h"

#include "app/activity-events/ActivityEventListeners.h"
#include "app/asset-loader/AddressableSceneObjectResolver.h"
#include "app/asset-loader/AudioClipResolver.h"
#include "app/asset-loader/ImageSpriteResolver.h"
#include "app/asset-loader/SceneObjectResolver.h"
#include "app/audio/timeline/TimelineAudioServiceLinker.h"
#include "app/cameras/DefaultTemplateCameraHandler.h"
#include "app/cameras/DefaultTemplateCameraHandlerContainer.h"
#include "app/cameras/DefaultTemplateCameraHandlerLayerNames.h"
#include "app/cameras/MimicMayaCameraAnimationAddOn.h"
#include "app/config/AppSettings.h"
#include "app/events/ApplicationEventListeners.h"
#include "app/popups/GenericPopup.h"
#include "app/popups/PopupOverlayBase.h"
#include "app/states/StateConfiguration.h"
#include "app/ui/DefaultLoadingScreen.h"
#include "app/ui/LumoraLoadingScreen.h"
#include "app/ui/ProductSpriteAddressableResolver.h"
#include "app/ui/Spinner.h"
#include "app/ui/StudentIconController.h"
#include "app/util/VisualOutliner.h"
#include "app/video-player/EmbeddedVideoPlayer.h"
#include "app/video-player/FullScreenVideoPlayer.h"
#include "app/video-player/VideoScreen.h"
#include "backend/Types.h"

using namespace Host;

static void DefineCameraLayers() {
  using namespace Ombrel::CameraUtilities::API::Defaults::DefaultTemplateCameraHandlerLayerNames;
  Layer::Define({ActivityCanvasOrthographic, Activity3DPerspective, DragCanvasOrthographic, Drag3DPerspective,
                 Activity2DOrthographic, Drag2DOrthographic, HUD, Popup, Cutscene, Transition, Menu, Background});
}

static void RegisterCameraTypes() {
  using namespace Ombrel::CameraUtilities;
  TypeRegistry::Add<API::Defaults::DefaultTemplateCameraHandler,
                    API::Defaults::DefaultTemplateCameraHandlerContainer>();
  TypeRegistry::Add<OverscanOrthographicCamera, MimicMayaCameraAnimationAddOn>();
}

static void RegisterEventTypes() {
  using namespace Ombrel::ApplicationEvents::Components;
  TypeRegistry::Add<PauseEventListener, FocusEventListener, ShutdownEventListener, LowMemoryWarningEventListener>();
  using namespace Ombrel::ActivityFramework::Components;
  TypeRegistry::Add<ActivityStartEventListener, ActivityCancelEventListener, ActivityEndEventListener>();
}

static void RegisterConfigurationTypes() {
  using namespace Ombrel::ApplicationFramework;
  TypeRegistry::Add<ApplicationStateConfiguration, ActivityConfiguration>();
  TypeRegistry::Add<Ombrel::KeldraClientInfoConfiguration::ClientConfiguration::Data::AppSettings>();
}

static void RegisterResolverTypes() {
  using namespace Ombrel::AddressableLoadingFramework::Resolvers;
  TypeRegistry::Add<AudioClipResolver, ImageSpriteResolver, SceneObjectResolver, AddressableSceneObjectResolver>();
}

static void RegisterAudioTypes() {
  using namespace Ombrel::AudioService;
  TypeRegistry::Add<SoundConfig, Ombrel::AudioService::Timeline::TimelineAudioServiceLinker>();
}

static void RegisterVideoPlayerTypes() {
  using namespace Ombrel::VideoPlayerService;
  TypeRegistry::Add<FullScreenVideoPlayer, EmbeddedVideoPlayer, VideoScreen>();
}

static void RegisterPopupTypes() {
  using namespace Ombrel::Shell;
  TypeRegistry::Add<PopupOverlayBase, GenericPopup, GenericPopupButton>();
}

static void RegisterCommonUITypes() {
  using namespace Ombrel::Shell;
  TypeRegistry::Add<StudentIconController, Spinner, DefaultLoadingScreen, LumoraLoadingScreen>();
  TypeRegistry::Add<ProductHostSpriteAddressableResolver, ProductLogoSpriteAddressableResolver,
                    ProductSplashAddressableResolver>();
}

void RegisterAppTypes() {
  RegisterBackendTypes();
  DefineCameraLayers();
  RegisterCameraTypes();
  RegisterEventTypes();
  RegisterConfigurationTypes();
  RegisterResolverTypes();
  RegisterAudioTypes();
  RegisterVideoPlayerTypes();
  RegisterPopupTypes();
  RegisterCommonUITypes();
  TypeRegistry::Add<Ombrel::Keldra::KeldraCustomShaders::VisualOutliner>();
}
