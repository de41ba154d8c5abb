#pragma once
#include <map>
#include <string>

#include "app/activity-events/ActivityFailedEvent.h"
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "app/audio/AudioService.h"
#include "app/config/IClientConfigurationService.h"
#include "app/content/CatalogLoader.h"
#include "app/events/Events.h"
#include "app/popups/IKeldraPopupService.h"
#include "app/states/StateLoaderActions.h"
#include "host/scene/Scene.h"
#include "presentation/themes/ThemeService.h"
#include "shell/activity-loading/APIProcessor.h"
#include "shell/activity-loading/ActivitySettings.h"
#include "shell/activity-loading/IActivityRemoteLoaderService.h"
#include "shell/startup/WayBackEvent.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

// The app's one activity loader.
//
//   start: loading screen, payload, release of the last state's assets, catalogues, theme, configuration, state
//   end:   loading screen, end report, release, and then a forced activity, the hub or the wrap-up screen
//
// The loading screen is left for the next scene to dismiss.
class ActivityRemoteLoaderService final : public Host::Object, public virtual IActivityRemoteLoaderService {
 public:
  static void Describe(Host::Description<ActivityRemoteLoaderService>& d);
  static void SetRemoteBaseUrl(std::string baseUrl);

  void ClearStartActivityPayloadCache() override;
  Host::Task<Payload> GetStartActivityPayload(std::string cid) override { return AskForPayload(cid, {}); }
  Host::Task<> LoadAndStartActivity(std::string cid, bool skipToEnd) override;
  Host::Task<bool> InitializeSystem() override;
  Host::Task<> UnloadAndEndActivity() override;
  Host::Task<> AbandonActivity() override;
  Host::Task<> ReleaseLoadedAssets() override;
  Host::Task<> OnQuitButton() override;

 private:
  using ActivityData = Host::Shared<Shell::PersistentActivityData>;

  Host::Task<> FetchContentRoot();
  static void ExitApp();

  Host::Task<Payload> AskForPayload(std::string cid, Host::CancelToken token);
  Host::Task<> LoadActivity(std::string cid, bool skipToEnd);
  Host::Task<Payload> RetrievePayload(std::string cid);
  Host::Task<> LoadAndStartActivityInternal(std::string cid);
  Host::Task<> LoadCatalog(std::string cid, std::string entry);
  Host::Task<> HoldCatalog(std::string address);
  Host::Task<> StartLegacyActivity(std::string cid);
  Host::Task<> StartActivity(std::string cid, std::string addressableKey);
  void ResetSound();

  void Listen(Host::Injected<ApplicationEvents::ActivityCancelEvent> cancelEvent,
              Host::Injected<Shell::ActivityFailedEvent> failedEvent);
  bool IsActivityRunning() const { return _awaitsEnd && !_sceneBefore; }
  void NoteCancellation();
  void NoteFailure() { _hasFailed |= IsActivityRunning(); }
  Host::Task<> EndActivity();
  Host::Task<Data::EndActivityPayload> ReportEnd(ActivityData activityAnalyticsData);
  Host::Task<> UnloadCatalogs();
  Host::Task<> CancelActivity();
  Host::Task<> CompleteActivity(ActivityData activityAnalyticsData, Data::EndActivityPayload endActivityPayload);
  Host::Task<> PrepareAndDisplayWrapUpScreen(ActivityData activityAnalyticsData,
                                             Data::EndActivityPayload endActivityPayload);
  static void EnsureStarsAreDefinedInPayload(const ActivityData& activityAnalyticsData,
                                             Data::EndActivityPayload& endActivityPayload);
  Host::Task<> LoadStateConfiguration(std::string screenStateAddressableKey, std::string dataOverwrite = {});

  Host::Task<> OrTakeWayBack(Host::Task<> startOrEnd);
  Host::Task<> EnterOrTakeWayBack(Host::Shared<ApplicationFramework::StateConfiguration> configuration,
                                  Shell::ShellState state);

  const Host::Json& CurrentSettings() const;
  Data::ActivitySettings TemplateSettings() const;
  std::string GetNextCid() const;  // empty if none is forced
  void ReleaseNonPersistentAssets();
  static Host::Task<> EmptyScene();
  void ForgetActivity();
  Host::Task<> DropActivity();

  Host::Injected<Processors::APIProcessor> _apiProcessor;
  Host::Injected<ApplicationStateLoader::StateLoaderActions> _stateLoaderActions;
  Host::Injected<ApplicationContentLoading::CatalogLoader> _catalogLoader;
  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<AudioService::AudioService> _audioService;
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Injected<ApplicationStateLoader::Loading::LoadingScreenActions> _loadingScreenActions;
  Host::Injected<Shell::IKeldraPopupService> _keldraPopupService;
  Host::Injected<KeldraClientInfoConfiguration::ClientConfiguration::Runtime::IClientConfigurationService>
      _clientConfigurationService;
  Host::Injected<AddressableLoadingFramework::Loaders::IAddressableLoader> _addressableLoader;
  Host::Injected<Shell::WayBackEvent> _wayBackEvent;

  Payload _startActivityPayload;  // these two are empty between activities
  std::string _currentCID;
  bool _isPretest = false, _hasFailed = false;
  bool _shouldSkipToEndOfActivity = false;
  bool _awaitsEnd = false;              // the activity is loaded, and its end has not begun
  Host::Ref<Host::Scene> _sceneBefore;  // while this one is open, an end can only be the last activity's
  Host::Task<> _startOrEnd;             // the latest
  Host::CancelSource _abandoning;
  int _cacheClearings = 0;
  std::map<std::string, Payload> _cachedStartActivityPayloads;
};

}  // namespace Ombrel::ActivityRemoteLoader::Loader
