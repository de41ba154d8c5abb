#include "legacy/host/app/GamesSetup.h"

#include "app/config/IClientConfigurationService.h"
#include "app/popups/IKeldraPopupService.h"
#include "legacy/game-kit/session/HandBack.h"
#include "legacy/sdk/app/ShellContainer.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {

using KeldraClientInfoConfiguration::ClientConfiguration::Runtime::IClientConfigurationService;

constexpr auto BadConnectionMsg = "Server Communication Error";
constexpr auto BadConnectionHeader = "Return To Hub";
constexpr auto BadConnectionVO = "narr_GameNotOpened";
constexpr auto ReturnButtonText = "Return";
constexpr Duration TimeUntilLeavingIsOffered = 10s;

static Injected<IClientConfigurationService> ClientConfiguration() {
  return The<ShellContainer>().TryResolve<IClientConfigurationService>();
}

void GamesSetup::Describe(Description<GamesSetup>& d) {
  d.Bases<ReadingAppSetup>().Mark(Injects<&GamesSetup::_loadingScreenService, &GamesSetup::_backButtonHandler>());
}

void GamesSetup::Setup() {
  auto configuration = ClientConfiguration();
  SetApiHostUrl(configuration ? configuration->GetBaseUrl() : "");
  ReadingAppSetup::Setup();
}

IPromise<> GamesSetup::Start() {
  IPromise<> started;
  try {
    started = ReadingAppSetup::Start();
  } catch (...) {
    started = Promise<>::Failed(Error::Current());
  }
  return started->Catch(this, [this](const Error&) { ShowBadConnectionPopup().Forget(); });
}

void GamesSetup::ProceedToNextArea() {
  try {
    SetupContentNetwork();
    auto cid = GetCidToLaunch();
    if (IsBlank(cid)) throw ArgumentException("No game CID to load found in navigation parameters.");

    _logService->Info("Loading game with CID: " + cid);
    _helpingHandService->Initialize();
    _featureInvocationFacade->LoadGame(cid, "")->Catch(this, &GamesSetup::OnGameLoadException);
    OfferToLeave().Forget();
  } catch (...) {
    OnGameLoadException(Error::Current());
  }
}

void GamesSetup::SetupContentNetwork() {
  _cdnService->SetRoot(Address(ClientConfiguration()->GetLegacyCDNUrl()), /*version=*/"");
  _cdnService->SetVariable("{platform}", GetPlatform());
  _cdnService->SetVariable("{videoExtension}", "mp4");
}

std::string GamesSetup::GetCidToLaunch() const {
  auto data = The<ShellContainer>().StateData();
  if (data.empty()) throw Exception("Legacy Redadin we can't found a Data in the stateContainer to lookup a CID");
  auto activity = _jsonService->Deserialize<Activities::Payloads::ReadingActivityStartResponse<>>(data)->ActivityInfo();
  return activity ? activity->Id() : "";
}

// The way back

void GamesSetup::OnGameLoadException(const Error& error) {
  ShowBadConnectionPopup().Forget();
  _logService->Fatal("Game load failed with exception: " + error.Text());
}

Task<> GamesSetup::ShowBadConnectionPopup() {
  auto popups = The<ShellContainer>().TryResolve<Shell::IKeldraPopupService>();
  if (!popups) co_return;

  auto popup = Make<Shell::GenericPopupConfigData>();
  popup->HeaderText = BadConnectionHeader;
  popup->BodyText = BadConnectionMsg;
  popup->PopupIconDefaultImage = Shell::PopupIconImage::Global_Leaving;
  popup->PopupVoiceOverAddressableKey = BadConnectionVO;
  popup->CloseButtonAction = {this, &GamesSetup::ReturnToHub};
  popup->PopupButtonDataList = {{.ButtonColor = Shell::PopupButtonColor::Gray,
                                 .ButtonIcon = Shell::PopupButtonIcon::Cross,
                                 .ButtonAction = {this, &GamesSetup::ReturnToHub},
                                 .ButtonOverrideText = ReturnButtonText}};
  co_await popups->ShowGenericPopup(popup);
}

// On a slow network a game's films take minutes, and its menu lies behind the loading screen.
Task<> GamesSetup::OfferToLeave() {
  Ref self(this);
  co_await Delay(TimeUntilLeavingIsOffered);
  if (self && _backButtonHandler->IsLoading)
    _loadingScreenService->EnableCancelButton({this, &GamesSetup::ReturnToHub});
}

Task<> GamesSetup::ReturnToHub() {
  GameSession::HandBack::DestroyLegacyApp();
  GameSession::HandBack::MarkUnfinished();
  co_await The<ShellContainer>().UnloadAndEndActivity();
}

}  // namespace Ombrel::Keldra::Reading
