#include "shell/activity-loading/ActivityRemoteLoaderService.h"

#include "app/analytics/ScoringUtils.h"
#include "host/assets/AssetReference.h"
#include "host/frame/Application.h"
#include "host/scene/Scenes.h"
#include "host/web/WebRequest.h"
#include "shell/activity-loading/ActivityLoaderExceptions.h"
#include "shell/activity-loading/ContentRoot.h"

namespace Ombrel::ActivityRemoteLoader::Loader {

using namespace Host;
using namespace ApplicationFramework;
using namespace Data;
using namespace Exceptions;
using AudioService::Snapshots;
using Shell::ShellState;

constexpr auto LegacyActivityConfigurationAddressableKeyFormat = "LegacyActivity_{0}_Configuration";
constexpr auto HubStateAddressableKey = "KeldraHub_HubStateConfiguration";
constexpr auto WrapUpScreenStateAddressableKey = "KeldraWrapUp_WrapUpStateConfiguration";
constexpr Duration UnloadDelayTime = 100ms;
constexpr auto LocalStarCalculationErrorMessage =
    "There was a problem calculating stars. Setting to 3 \nOriginal Error: \n{0}";
constexpr auto ForceCIDMessage =
    "Detected a Force CID flag for CID <color=lime>{0}</color> in Activity Remote Loader. Loading next CID "
    "<color=lime>{1}</color> automatically";
constexpr auto ExitGameMsg = "Server Communication Error";
constexpr auto ExitGameHeader = "Exit The Game";
constexpr auto ExitPopupVO = "narr_NoContentRoot";
constexpr auto ExitNoButtonVO = "narr_Quit";
constexpr auto ExitNoButtonText = "Quit";
constexpr Duration AudioSnapshotTransitionTime = 0.5s;
constexpr auto ClientApplication = "lum-teacher";

void ActivityRemoteLoaderService::Describe(Description<ActivityRemoteLoaderService>& d) {
  using Self = ActivityRemoteLoaderService;
  d.Bases<IActivityRemoteLoaderService>();
  d.Inject(&Self::_apiProcessor, &Self::_startPayloads, &Self::_stateLoaderActions, &Self::_catalogLoader,
           &Self::_themeService, &Self::_audioService, &Self::_activityAnalyticsService, &Self::_loadingScreenActions,
           &Self::_keldraPopupService, &Self::_clientConfigurationService, &Self::_addressableLoader,
           &Self::_wayBackEvent);
  d.Inject(&Self::Listen);
}

// The content root

void ActivityRemoteLoaderService::SetRemoteBaseUrl(std::string baseUrl) {
  The<ContentRoot>().RemoteBaseUrl = std::move(baseUrl);
}

Task<bool> ActivityRemoteLoaderService::InitializeSystem() {
  Error error = co_await FetchContentRoot().Outcome();
  if (!error) co_return true;
  Log::Exception(error);
  OnQuitButton().Forget();
  co_return false;
}

Task<> ActivityRemoteLoaderService::FetchContentRoot() {
  auto request = WebRequest::Get(_clientConfigurationService->GetCDNUrl());
  co_await request->Fetch();
  Json document = ParseJson(request->Body(), request->Url());
  SetRemoteBaseUrl(document.at("payload").at("api_domains").at("site_root_url"));
}

Task<> ActivityRemoteLoaderService::OnQuitButton() {
  auto popup = Make<Shell::GenericPopupConfigData>();
  popup->HeaderText = ExitGameHeader;
  popup->BodyText = ExitGameMsg;
  popup->PopupIconDefaultImage = Shell::PopupIconImage::Global_Leaving;
  popup->PopupVoiceOverAddressableKey = ExitPopupVO;
  popup->CloseButtonAction = &ExitApp;
  popup->PopupButtonDataList = {{.ButtonColor = Shell::PopupButtonColor::Gray,
                                 .ButtonIcon = Shell::PopupButtonIcon::Cross,
                                 .ButtonAction = &ExitApp,
                                 .ButtonOverrideText = ExitNoButtonText,
                                 .ButtonVoiceOverAddressableKey = ExitNoButtonVO}};
  co_await _keldraPopupService->ShowGenericPopup(popup);
}

void ActivityRemoteLoaderService::ExitApp() { The<Application>().Quit(); }

// Starting

Task<> ActivityRemoteLoaderService::LoadAndStartActivity(std::string cid, bool skipToEnd) {
  return OrTakeWayBack(LoadActivity(std::move(cid), skipToEnd));
}

Task<> ActivityRemoteLoaderService::LoadActivity(std::string cid, bool skipToEnd) {
  _activity.SkipsToEnd = skipToEnd;
  _audioService->TransitionToSnapshot(Snapshots::Pause, AudioSnapshotTransitionTime);
  if (!skipToEnd) co_await _loadingScreenActions->ShowLoadingScreen();
  CancelToken(_abandoning).ThrowIfCancelled();

  _activity.Cid = cid;
  _activity.StartPayload = co_await RetrievePayload(cid);
  StartActivityPayloadRetrieved.Raise(cid, true, _activity.StartPayload);
  ReleaseNonPersistentAssets();

  if (_activity.StartPayload->IsLegacyGame)
    co_await StartLegacyActivity(cid);
  else
    co_await LoadAndStartActivityInternal(cid);
}

auto ActivityRemoteLoaderService::RetrievePayload(std::string cid) -> Task<Payload> {
  try {
    co_return co_await _startPayloads->Get(cid, _abandoning);
  } catch (...) {
    StartActivityPayloadRetrieved.Raise(cid, false, nullptr);
    throw;
  }
}

Task<> ActivityRemoteLoaderService::LoadAndStartActivityInternal(std::string cid) {
  ActivitySettings settings = TemplateSettings();
  _activity.IsPretest = settings.IsPretest;
  for (auto& entry : settings.CatalogUrls) co_await LoadCatalog(cid, entry);
  _themeService->ConfigureTheme(settings.ThemeCatalogKey);
  co_await StartActivity(cid, settings.ActivityConfigurationAddressableKey);
}

// One that fails does not stop the start: the activity may well do without it.
Task<> ActivityRemoteLoaderService::LoadCatalog(std::string cid, std::string entry) {
  bool isLoaded = false;
  try {
    co_await HoldCatalog(The<ContentRoot>().WebAddressOf(entry));
    isLoaded = true;
  } catch (...) {
    CancelToken(_abandoning).ThrowIfCancelled();
    Log::Exception(Error::Current());
    Log::Warning("Failed to load catalog url {0}", entry);
  }
  CatalogLoaded.Raise(cid, isLoaded, The<ContentRoot>().Join(entry));
}

// A hub box may load the same catalogue for its art at the same time. Then the later of the two loads fails and is not
// counted, and the catalogue would go with the box. So the activity asks for it once more.
Task<> ActivityRemoteLoaderService::HoldCatalog(std::string address) {
  Error error = co_await _catalogLoader->LoadCatalog(address, /*sharedCatalog=*/false, _abandoning).Outcome();
  if (!error) co_return;
  if (!_catalogLoader->Knows(address)) error.Throw();
  co_await _catalogLoader->LoadCatalog(address, /*sharedCatalog=*/false, _abandoning);
}

Task<> ActivityRemoteLoaderService::StartLegacyActivity(std::string cid) {
  std::string type = Read<LegacyActivitySettings>(CurrentSettings()).ActivityData.Type;
  if (type.empty()) throw InvalidActivitySettingsException(cid);
  _activity.IsPretest = false;
  co_await StartActivity(cid, Format(LegacyActivityConfigurationAddressableKeyFormat, type));
}

Task<> ActivityRemoteLoaderService::StartActivity(std::string cid, std::string addressableKey) {
  AssetReference<ActivityConfiguration> configuration(addressableKey);
  Error error = co_await configuration.Load(_abandoning).Outcome();
  ActivityConfigurationLoaded.Raise(cid, !error, addressableKey);
  if (error) throw LoadingActivityStateConfigurationException(addressableKey, error);

  _activity.AwaitsEnd = true;
  _activity.SceneBefore = _activity.SkipsToEnd ? nullptr : &The<Scenes>().Current();
  if (_activity.SkipsToEnd) co_return;

  configuration.Loaded()->SetData(JsonText(CurrentSettings(), JsonLayout::Indented));
  _activityAnalyticsService->InitActivityData(cid, _activity.StartPayload->AdaptiveInfo.NodeMapId, ClientApplication);

  // When the scene opens, not after the load: by then, an activity whose content is cached plays its music.
  Callback<> resetSound{this, &ActivityRemoteLoaderService::ResetSound};
  The<Scenes>().Opened.Add(resetSound);
  bool isEntered = co_await _stateLoaderActions->LoadState(configuration.Loaded(), _abandoning);
  The<Scenes>().Opened.Remove(resetSound);
  if (!isEntered) throw ActivityNotEnteredException(cid);
}

void ActivityRemoteLoaderService::ResetSound() {
  _audioService->StopAllSounds();
  _audioService->TransitionToSnapshot(Snapshots::Activity, 0s);
}

// Ending

// Registered at its injection, so before ShellStateLoader, whose handler then asks for the end.
void ActivityRemoteLoaderService::Listen(Injected<ApplicationEvents::ActivityCancelEvent> cancelEvent,
                                         Injected<Shell::ActivityFailedEvent> failedEvent) {
  cancelEvent->Register({this, &ActivityRemoteLoaderService::NoteCancellation});
  failedEvent->Register({this, &ActivityRemoteLoaderService::NoteFailure});
}

// An activity may cancel itself without telling the analytics service. It earns no stars either.
void ActivityRemoteLoaderService::NoteCancellation() {
  if (IsActivityRunning() && !_activity.SkipsToEnd) _activityAnalyticsService->GetActivityData()->WasCanceled = true;
}

Task<> ActivityRemoteLoaderService::UnloadAndEndActivity() {
  if (!IsActivityRunning()) return {};
  _activity.AwaitsEnd = false;
  return OrTakeWayBack(EndActivity());
}

Task<> ActivityRemoteLoaderService::EndActivity() {
  _addressableLoader->AllowLoading(false);  // so that no load of the activity ends in the middle of its release
  if (_activity.SkipsToEnd) {
    co_await ReleaseLoadedAssets();
    _activity = {};
    _addressableLoader->AllowLoading(true);
    co_return;
  }

  _loadingScreenActions->ShowLoadingScreen().Forget();
  try {
    co_await Delay(UnloadDelayTime, _abandoning);
  } catch (const OperationCancelledException&) {  // the report goes out at once
  }
  ActivityData activityData = _activityAnalyticsService->GetActivityData();
  EndActivityPayload endPayload = co_await ReportEnd(activityData);

  _audioService->StopAllSounds();
  _activityAnalyticsService->ClearActivityData();
  co_await EmptyScene();  // left to the next state, it would play on without its content
  co_await ReleaseLoadedAssets();
  _addressableLoader->AllowLoading(true);

  if (_abandoning.IsCancelled())
    _activity = {};
  else if (activityData->WasCanceled)
    co_await CancelActivity();
  else
    co_await CompleteActivity(activityData, endPayload);
}

// A start or an end that is under way is cut short.
Task<> ActivityRemoteLoaderService::AbandonActivity() {
  _abandoning.Cancel();
  co_await _startOrEnd.Outcome();
  _abandoning = CancelSource();
  if (!std::exchange(_activity.AwaitsEnd, false)) co_return;

  _loadingScreenActions->ShowLoadingScreen().Forget();
  co_await EmptyScene();
  co_await DropActivity();
}

// A report that fails gives an answer without stars. When the activity is abandoned, nobody waits for the answer.
Task<EndActivityPayload> ActivityRemoteLoaderService::ReportEnd(ActivityData activityAnalyticsData) {
  Processors::APIProcessor::ScoringEvents events;
  if (!activityAnalyticsData->WasCanceled) events = activityAnalyticsData->ScoringEvents;

  auto report = _apiProcessor->EndActivityForCid(activityAnalyticsData->Id, events);
  Error error = co_await WaitFor(report, _abandoning).Outcome();
  if (!error) co_return report.Result();
  if (_abandoning.IsCancelled()) co_return {};
  Log::Error("The end of activity {0} could not be reported: {1}", activityAnalyticsData->Id, error.Text());
  co_return EndActivityPayload();
}

Task<> ActivityRemoteLoaderService::ReleaseLoadedAssets() {
  ReleaseNonPersistentAssets();
  co_await UnloadCatalogs();
}

Task<> ActivityRemoteLoaderService::UnloadCatalogs() {
  if (!_activity.StartPayload || _activity.StartPayload->IsLegacyGame) co_return;
  ActivitySettings settings = TemplateSettings();
  for (auto& entry : settings.CatalogUrls) {
    if (_abandoning.IsCancelled() && !_catalogLoader->Knows(The<ContentRoot>().Join(entry)))
      continue;  // its load was cut short
    Error error = co_await _catalogLoader->UnloadCatalog(The<ContentRoot>().Join(entry)).Outcome();
    if (!error) continue;
    Log::Exception(error);
    Log::Warning("Failed to unload catalog url {0}", entry);
  }
}

Task<> ActivityRemoteLoaderService::CancelActivity() {
  std::string oldCid = _activity.Cid;
  bool hasFailed = _activity.HasFailed;
  _activity = {};
  ActivityCancelled.Raise(oldCid);
  if (!hasFailed) co_return co_await LoadStateConfiguration(HubStateAddressableKey);
  _wayBackEvent->RaiseEvent(ShellState::Activity);
}

Task<> ActivityRemoteLoaderService::CompleteActivity(ActivityData activityAnalyticsData,
                                                     EndActivityPayload endActivityPayload) {
  std::string oldCid = _activity.Cid, nextCid = GetNextCid();
  bool wasPretest = _activity.IsPretest;
  _activity = {};
  ActivityCompleted.Raise(oldCid);

  if (!nextCid.empty()) {
    Log::Info(ForceCIDMessage, oldCid, nextCid);
    co_await LoadActivity(nextCid, /*skipToEnd=*/false);
  } else if (wasPretest) {
    co_await LoadStateConfiguration(HubStateAddressableKey);
  } else {
    co_await PrepareAndDisplayWrapUpScreen(activityAnalyticsData, endActivityPayload);
  }
}

Task<> ActivityRemoteLoaderService::PrepareAndDisplayWrapUpScreen(ActivityData activityAnalyticsData,
                                                                  EndActivityPayload endActivityPayload) {
  EnsureStarsAreDefinedInPayload(activityAnalyticsData, endActivityPayload);
  return LoadStateConfiguration(WrapUpScreenStateAddressableKey,
                                JsonText(Write(endActivityPayload.CompletedActivityInfo)));
}

void ActivityRemoteLoaderService::EnsureStarsAreDefinedInPayload(const ActivityData& activityAnalyticsData,
                                                                 EndActivityPayload& endActivityPayload) {
  int& stars = endActivityPayload.CompletedActivityInfo.Stars;
  if (stars != 0) return;
  try {
    stars = Utils::ScoringUtils::CalculateStars(*activityAnalyticsData);
  } catch (const std::exception& error) {
    Log::Warning(LocalStarCalculationErrorMessage, error.what());
    stars = 3;
  }
}

// It ends as soon as the state's load has begun.
Task<> ActivityRemoteLoaderService::LoadStateConfiguration(std::string screenStateAddressableKey,
                                                           std::string dataOverwrite) {
  auto configuration = co_await AssetReference<ApplicationStateConfiguration>(screenStateAddressableKey).Load();
  configuration->SetData(dataOverwrite);
  CancelToken(_abandoning).ThrowIfCancelled();
  bool isHub = screenStateAddressableKey == HubStateAddressableKey;
  EnterOrTakeWayBack(configuration, isHub ? ShellState::Hub : ShellState::Activity).Forget();
}

// The way back

Task<> ActivityRemoteLoaderService::OrTakeWayBack(Task<> startOrEnd) {
  TaskSource<> settled;
  _startOrEnd = settled.Task();
  CancelToken abandoning = _abandoning;
  Error error = co_await startOrEnd.Outcome();
  if (error && !abandoning.IsCancelled()) Log::Exception(error);
  bool hasLeftScreen = !_activity.SkipsToEnd;
  if (error) co_await DropActivity();
  settled.Complete();

  if (!error) co_return;
  abandoning.ThrowIfCancelled();
  if (hasLeftScreen) _wayBackEvent->RaiseEvent(ShellState::Activity);
  error.Throw();
}

Task<> ActivityRemoteLoaderService::EnterOrTakeWayBack(Shared<StateConfiguration> configuration, ShellState state) {
  CancelToken abandoning = _abandoning;
  bool isEntered = co_await _stateLoaderActions->LoadState(configuration, abandoning);
  if (!isEntered && !abandoning.IsCancelled()) _wayBackEvent->RaiseEvent(state);
}

// The current activity

const Json& ActivityRemoteLoaderService::CurrentSettings() const {
  auto& payload = *_activity.StartPayload;
  return payload.IsLegacyGame ? payload.LegacyActivityInfo : payload.ActivityInfo;
}

ActivitySettings ActivityRemoteLoaderService::TemplateSettings() const {
  auto settings = Read<ActivitySettings>(CurrentSettings());
  if (settings.ActivityConfigurationAddressableKey.empty()) throw InvalidActivitySettingsException(_activity.Cid);
  return settings;
}

std::string ActivityRemoteLoaderService::GetNextCid() const {
  try {
    return Read<GameDataContainer>(CurrentSettings()).ForcedPlayGameDataContainer.NextCid();
  } catch (const JsonError&) {
    return {};  // "game_data" is the game's own, and may have any shape
  }
}

void ActivityRemoteLoaderService::ReleaseNonPersistentAssets() {
  _themeService->ReleaseNonPersistentAssets();
  _addressableLoader->ReleaseNonPersistentAssets();
}

Task<> ActivityRemoteLoaderService::EmptyScene() {
  for (auto& object : The<Scenes>().Current().Root().Children()) object->Destroy();
  co_await NextFrame();
}

Task<> ActivityRemoteLoaderService::DropActivity() {
  _activity.AwaitsEnd = false;
  ActivityDropped.Raise();
  ResetSound();  // not every screen that may follow chooses a snapshot of its own
  _activityAnalyticsService->ClearActivityData();
  co_await ReleaseLoadedAssets().Outcome();  // it fails for unusable settings only, and those have loaded nothing
  _activity = {};
  _addressableLoader->AllowLoading(true);
}

}  // namespace Ombrel::ActivityRemoteLoader::Loader
