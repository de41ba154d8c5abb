/*
 * Fills a container with the screens and their helpers, one function per group. The services, the
 * back button handler and the analytics reporter are bound as singletons, so users of one
 * container share them; controllers and views are bound without that.
 */
#include "legacy/screens/Bindings.h"

#include "legacy/framework/ioc/Container.h"
#include "legacy/screens/back-button/BackButtonService.h"
#include "legacy/screens/error/ActivityErrorScreenService.h"
#include "legacy/screens/loading/LoadingScreenService.h"
#include "legacy/screens/video/VideoPlayerLearningAnalyticsReporter.h"

namespace Ombrel::Keldra::Reading {

void BindActivityErrorPanel(IContainer& container) {
  using namespace ActivityErrorScreen;
  // Only the service names the class behind its interface; the controller and view interfaces are
  // bound by themselves.
  container.Bind<IActivityErrorScreenController>();
  container.Bind<IActivityErrorScreenView>();
  container.Bind<IActivityErrorScreenService, ActivityErrorScreenService>().AsSingleton();
}

void BindLoadingScreen(IContainer& container) {
  container.Bind<LoadingScreen::ILoadingScreenController>();
  container.Bind<LoadingScreen::ILoadingScreenView>();
  container.Bind<ILoadingScreenService, LoadingScreen::LoadingScreenService>().AsSingleton();
}

void BindBackButton(IContainer& container) {
  using namespace BackButton;
  container.Bind<IBackButtonController>();
  container.Bind<IBackButtonView>();
  container.Bind<IBackButtonService, BackButtonService>().AsSingleton();
  container.Bind<IKeldricReadingBackButtonHandler>().AsSingleton();
}

void BindVideoAnalytics(IContainer& container) {
  container.Bind<Videos::IVideoPlayerLearningAnalyticsReporter>().AsSingleton();
}

}  // namespace Ombrel::Keldra::Reading
