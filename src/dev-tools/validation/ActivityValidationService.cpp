#include "dev-tools/validation/ActivityValidationService.h"

namespace Ombrel::DevTools {

using namespace Host;

ActivityValidationService::ActivityValidationService(
    Injected<Loader> activityRemoteLoaderService, Injected<IAssetValidationService> assetValidationService,
    Injected<ITemplateActivityValidationService> templateActivityValidationService)
    : _activityRemoteLoaderService(std::move(activityRemoteLoaderService)),
      _assetValidationService(std::move(assetValidationService)),
      _templateActivityValidationService(std::move(templateActivityValidationService)) {
  auto& loader = *_activityRemoteLoaderService;
  loader.StartActivityPayloadRetrieved.Add({this, &ActivityValidationService::OnPayloadRetrieved});
  loader.CatalogLoaded.Add({this, &ActivityValidationService::OnCatalogLoaded});
  loader.ActivityConfigurationLoaded.Add({this, &ActivityValidationService::OnConfigurationLoaded});
  loader.ActivityCancelled.Add({this, &ActivityValidationService::OnActivityCancelled});
  loader.ActivityCompleted.Add({this, &ActivityValidationService::OnActivityCompleted});
  loader.ActivityDropped.Add({this, &ActivityValidationService::OnActivityDropped});
}

// A run

Task<ActivityValidationReport> ActivityValidationService::ValidateActivity(std::string cid, bool autoPlay) {
  State state = _validationStates[cid] = Make<ActivityValidationState>(cid);
  Error error = co_await LoadAndCheck(state, autoPlay).Outcome();  // the loader gives back what a failed load holds
  if (error) state->AddError(error.Message());
  state->IsValidationRunning = false;
  co_return ActivityValidationReport{state->IsActivityValid, cid, GenerateReport(*state)};
}

Task<> ActivityValidationService::LoadAndCheck(State state, bool autoPlay) {
  if (autoPlay) co_await _activityRemoteLoaderService->AbandonActivity();  // what has followed the last playthrough
  co_await _activityRemoteLoaderService->LoadAndStartActivity(state->Cid, /*skipToEnd=*/!autoPlay);
  // A legacy activity has no catalogue, and that of another need not be named after its id.
  if (state->IsActivityValid && !state->HasAssetCheckBegun) ValidateActivityAssets(state).Forget();

  if (autoPlay) {
    Log::Warning(
        "Activity will not yet play itself. A validation report will generate after manual activity playthrough or "
        "cancellation.");
    co_await WaitUntilActivityPlaythroughCompleted(state->Cid);
  } else {
    co_await WaitUntilValidationCompleted(state->Cid);
    co_await _activityRemoteLoaderService->UnloadAndEndActivity();
  }
}

Task<> ActivityValidationService::WaitUntilValidationCompleted(std::string cid) {
  State state = StateOf(cid);
  if (!state) co_return;
  co_await Until([state] {
    return !state->IsActivityValid || (state->IsStartActivityPayloadRetrieved && state->IsActivityCatalogLoaded &&
                                       state->IsActivityConfigurationLoaded);
  });
}

Task<> ActivityValidationService::WaitUntilActivityPlaythroughCompleted(std::string cid) {
  State state = StateOf(cid);
  if (!state || state->HasPlaythroughEnded) co_return;  // it may give up while it is still loading
  state->AddLog("Starting Activity Playthrough");
  state->IsActivityPlaying = true;
  co_await Until([state] { return !state->IsActivityPlaying; });
}

Task<> ActivityValidationService::ValidateActivityAssets(State state) {
  state->HasAssetCheckBegun = true;
  try {
    ValidationData data = co_await GetActivityValidationData(state->ActivityPayload);
    state->AssetValidationReport = co_await _assetValidationService->ValidateAssets(data);
  } catch (...) {
    co_return state->AddError(Error::Current().Message());
  }
  if (!state->AssetValidationReport.Success) state->IsActivityValid = false;
  state->IsActivityCatalogLoaded = true;
}

Task<ValidationData> ActivityValidationService::GetActivityValidationData(Loader::Payload payload) {
  if (payload->IsLegacyGame) co_return ValidationData();
  auto settings = Read<TemplateActivityPayload>(payload->ActivityInfo);
  co_return co_await _templateActivityValidationService->GetTemplateActivityValidationData(settings);
}

std::string ActivityValidationService::GenerateReport(const ActivityValidationState& state) {
  auto& assets = state.AssetValidationReport;
  std::string report = state.Cid + (state.IsActivityValid ? ": VALIDATION PASSED\n" : ": VALIDATION FAILED\n");
  report +=
      Format("Loaded {0} assets {1}\n", assets.ResultToString(assets.TotalResults), assets.ResultsByTypeToString());
  for (auto& lines : {state.Logs + assets.Logs, state.Errors + assets.Errors})
    if (!IsBlank(lines)) report += Format("{0}\n", Trim(lines));
  return report;
}

// What the loader tells

auto ActivityValidationService::StateOf(const std::string& cid) const -> State {
  auto found = _validationStates.find(cid);
  return found == _validationStates.end() ? nullptr : found->second;
}

void ActivityValidationService::OnPayloadRetrieved(std::string cid, bool success, Loader::Payload payload) {
  State state = StateOf(cid);
  if (!state) return;
  if (!success) return state->AddError("Failed to retrieve StartActivity Payload");
  state->SetActivityPayload(payload);
  state->IsStartActivityPayloadRetrieved = true;
}

void ActivityValidationService::OnCatalogLoaded(std::string cid, bool success, std::string catalogURL) {
  State state = StateOf(cid);
  if (!state) return;
  if (!success) return state->AddError("Failed to load catalog at " + catalogURL);
  if (catalogURL.find(cid) != catalogURL.npos) ValidateActivityAssets(state).Forget();
}

void ActivityValidationService::OnConfigurationLoaded(std::string cid, bool success, std::string addressableKey) {
  State state = StateOf(cid);
  if (!state) return;
  if (!success) return state->AddError("Failed to load ActivityConfiguration with key " + addressableKey);
  state->IsActivityConfigurationLoaded = true;
}

void ActivityValidationService::OnActivityCancelled(std::string cid) {
  State state = StateOf(cid);
  if (!state) return;
  state->EndPlaythrough("Cancelled Activity Playthrough");
  state->IsActivityValid = false;
}

void ActivityValidationService::OnActivityCompleted(std::string cid) {
  if (State state = StateOf(cid)) state->EndPlaythrough("Completed Activity Playthrough");
}

// After a sign-out, say, no end will come.
void ActivityValidationService::OnActivityDropped() {
  for (auto& [cid, state] : _validationStates)
    if (state->IsActivityPlaying) OnActivityCancelled(cid);
}

}  // namespace Ombrel::DevTools
