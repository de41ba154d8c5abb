#include "dev-tools/activity/ActivityDebugOptions.h"

#include "app/config/PlayerPrefKeys.h"
#include "backend/service-client/OmbrelApiRequestHandler.h"
#include "dev-tools/validation/ActivityValidationDebugOptions.h"
#include "host/debug-panel/DebugPanel.h"

namespace Ombrel::DevTools {

using namespace Host;
using Core::ServiceClient::OmbrelApiRequestHandler, Core::ServiceClient::ServiceClient;
using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

constexpr auto DebugContextKey = "debug";
constexpr auto ForceNodeMapKey = "force_node_map";

void ActivityDebugOptions::Describe(Description<ActivityDebugOptions>& d) {
  using Self = ActivityDebugOptions;
  d.Inject(&Self::_activityRemoteLoaderService, &Self::_serviceClient, &Self::_keldraServiceClientConfigurator,
           &Self::_activityValidationService, &Self::_settings);
}

ActivityDebugOptions::ActivityDebugOptions()
    : _serverUrl(PlayerPrefKeys::ServerURL),
      _cdnServerUrl(PlayerPrefKeys::ContentURL),
      _legacyCDNServerUrl(PlayerPrefKeys::LegacyContentURL) {}

auto ActivityDebugOptions::Options() -> DebugOptions {
  using Self = ActivityDebugOptions;
  DebugOptionsOf options(this);
  options.Category("Activity");
  options.Button("Start Activity by CID", &Self::StartActivityByCid).Sort(1);
  options.Value("Cid", "CID", &Self::Cid, &Self::SetCid).Sort(2);
  options.Button("Open Activity Validation Tool", &Self::OpenActivityValidationTool).Sort(3);

  options.Category("Node Map Override");
  options.Value("NodeMapID", "Node Map ID", &Self::NodeMapID, &Self::SetNodeMapID);
  options.Button("Clear", &Self::ClearNodeMapID);

  options.Category("Server Override");
  options.Button("Dev Server", &Self::SetDevServer).Sort(1);
  options.Button("Staging Server", &Self::SetStagingServer).Sort(2);
  options.Button("Prod Server", &Self::SetProdServer).Sort(3);
  options.Value("ServerUrl", "Server URL", &Self::ServerUrl, &Self::SetServerUrl).Sort(4);
  options.Line("ServerStatus", "Server URL Status", &Self::ServerStatus).Sort(5);
  options.Button("Clear", &Self::ClearServer).Sort(6);
  options.Button("Apply", &Self::ApplyServer).Sort(7);

  options.Category("CDN Server Override");
  options.Button("Dev CDN", &Self::SetDevCDN).Sort(1);
  options.Button("Staging CDN", &Self::SetStagingCDN).Sort(2);
  options.Button("Prod CDN", &Self::SetProdCDN).Sort(3);
  options.Value("CdnServerUrl", "CDN Server URL", &Self::CdnServerUrl, &Self::SetCdnServerUrl).Sort(4);
  options.Line("CDNServerStatus", "CDN Server URL Status", &Self::CDNServerStatus).Sort(5);
  options.Button("Clear", &Self::ClearCDNServer).Sort(6);
  options.Button("Apply", &Self::ApplyCDNServer).Sort(7);

  options.Category("Legacy CDN Server Override");
  options.Button("Dev Legacy CDN", &Self::SetLegacyDevCDN).Sort(1);
  options.Button("Staging Legacy CDN", &Self::SetLegacyStagingCDN).Sort(2);
  options.Button("Prod Legacy CDN", &Self::SetLegacyProdCDN).Sort(3);
  options.Value("LegacyCdnServerUrl", "Legacy CDN Server URL", &Self::LegacyCdnServerUrl, &Self::SetLegacyCdnServerUrl)
      .Sort(4);
  options.Line("LegacyCDNServerStatus", "Legacy CDN Server URL Status", &Self::LegacyCDNServerStatus).Sort(5);
  options.Button("Clear", &Self::ClearLegacyCDNServer).Sort(6);
  options.Button("Apply", &Self::ApplyLegacyCDN).Sort(7);
  return options;
}

// Activities

void ActivityDebugOptions::SetCid(std::string cid) {
  _cid = std::move(cid);
  OnPropertyChanged("Cid");
}

// The panel also opens over a running activity, whose content would otherwise never be given back.
Task<> ActivityDebugOptions::StartActivityByCid() {
  std::string cid = _cid;
  co_await _activityRemoteLoaderService->AbandonActivity();
  co_await _activityRemoteLoaderService->LoadAndStartActivity(cid, /*skipToEnd=*/false).Outcome();  // it logs a failure
}

void ActivityDebugOptions::OpenActivityValidationTool() {
  The<DebugPanel>().RemovePage(this);
  Make<ActivityValidationDebugOptions>(_activityValidationService)
      ->Closed.Add({this, &ActivityDebugOptions::ReturnToPanel});
}

void ActivityDebugOptions::ReturnToPanel() { The<DebugPanel>().AddPage(this); }

// The node map

void ActivityDebugOptions::SetNodeMapID(std::string id) {
  _nodeMapId = ToLower(id);
  if (_nodeMapId.empty())
    RemoveDebugArgsVariable(ForceNodeMapKey);
  else
    SetDebugArgsVariable(ForceNodeMapKey, _nodeMapId);
  OnPropertyChanged("NodeMapID");
}

void ActivityDebugOptions::SetDebugArgsVariable(const std::string& key, std::string value) {
  auto handler = _serviceClient->GetHandler(ServiceClient::DefaultProfile).As<OmbrelApiRequestHandler>();
  (*_debugArgs.Entries)[key] = std::move(value);
  handler->SetContextVariable(DebugContextKey, _debugArgs);
}

// The web API's address

void ActivityDebugOptions::SetServerUrl(std::string address) {
  _serverUrl.Text = std::move(address);
  OnPropertyChanged("ServerStatus");
}

void ActivityDebugOptions::UseServer(std::string address) {
  SetServerUrl(std::move(address));
  ApplyServer();
}

void ActivityDebugOptions::ApplyServer() {
  _serverUrl.Store();
  _keldraServiceClientConfigurator->Initialize();
  OnPropertyChanged("ServerUrl");
}

// The content network's

void ActivityDebugOptions::SetCdnServerUrl(std::string address) {
  _cdnServerUrl.Text = std::move(address);
  OnPropertyChanged("CDNServerStatus");
}

void ActivityDebugOptions::UseCDN(std::string address) {
  SetCdnServerUrl(std::move(address));
  ApplyCDNServer();
}

void ActivityDebugOptions::ApplyCDNServer() {
  _cdnServerUrl.Store();
  _activityRemoteLoaderService->InitializeSystem().Forget();
  OnPropertyChanged("CdnServerUrl");
}

// The legacy content network's

void ActivityDebugOptions::SetLegacyCdnServerUrl(std::string address) {
  _legacyCDNServerUrl.Text = std::move(address);
  OnPropertyChanged("LegacyCDNServerStatus");
}

void ActivityDebugOptions::UseLegacyCDN(std::string address) {
  SetLegacyCdnServerUrl(std::move(address));
  ApplyLegacyCDN();
}

void ActivityDebugOptions::ApplyLegacyCDN() {
  _legacyCDNServerUrl.Store();
  OnPropertyChanged("LegacyCdnServerUrl");
}

}  // namespace Ombrel::DevTools
