#include "shell/startup/ShellStateLoader.h"

#include "app/config/PlayerPrefKeys.h"
#include "app/popups/TroublePopups.h"
#include "host/assets/Assets.h"
#include "host/assets/BundleCache.h"
#include "host/frame/Application.h"
#include "host/scene/Scenes.h"
#include "host/storage/Preferences.h"
#include "host/storage/Secrets.h"
#include "shell/startup/SystemLaunch.h"

namespace Ombrel::Shell {

using namespace Host;

using KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;
using UserTypes = UserSession::UserTypes;

constexpr auto LoginStateAddressableKey = "KeldraLogin_LoginApplicationConfiguration";
constexpr auto HubStateAddressableKey = "KeldraHub_HubStateConfiguration";
constexpr auto ChildSelectionScreenStateAddressableKey = "KeldraChildSelection_ApplicationConfiguration";
constexpr auto Referrer = "ShellStateLoader";

static std::string KeyOf(ShellState state) {
  if (state == ShellState::Hub) return HubStateAddressableKey;
  return state == ShellState::ChildSelection ? ChildSelectionScreenStateAddressableKey : LoginStateAddressableKey;
}

void ShellStateLoader::Describe(Description<ShellStateLoader>& d) {
  using Self = ShellStateLoader;
  d.Bases<ApplicationRunner>();
  d.Inject(&Self::_stateLoaderActions, &Self::_loginService, &Self::_activityEvents, &Self::_picturePasswordEvents,
           &Self::_wrapUpScreenEvents, &Self::_activityRemoteLoaderService, &Self::_ssoLoginService,
           &Self::_userSessionService, &Self::_hubEvents, &Self::_keldraApplicationAnalyticsService,
           &Self::_analyticsClient, &Self::_deepLinkReceiver, &Self::_killSwitchService, &Self::_wayBackEvent,
           &Self::_loadingScreenActions, &Self::_popupService, &Self::_audioService, &Self::_loginProcessor);
}

void ShellStateLoader::RunApplication() {
  if (!The<Application>().IsDevelopmentBuild) Log::SetLowestLevel(LogLevel::Warning);
  LogSystemLaunchAnalyticEvent();

  _loginService->OnLoginSuccess({this, &ShellStateLoader::OnLogin});
  _loginService->OnLogoutSuccess({this, &ShellStateLoader::OnLogout});
  _ssoLoginService->SignOnFailed.Add({this, &ShellStateLoader::SignInWithoutLink});
  _ssoLoginService->SignOnUnanswered.Add({this, &ShellStateLoader::OnLinkUnanswered});
  _loginProcessor->SignInExpired.Add({this, &ShellStateLoader::OnSignInExpired});
  _activityEvents->ActivityEndEvent->Register({this, &ShellStateLoader::OnActivityOver});
  _activityEvents->ActivityCancelEvent->Register({this, &ShellStateLoader::OnActivityOver});
  _picturePasswordEvents->PicturePasswordSuccessEvent->Register({this, &ShellStateLoader::OnPicturePasswordSuccess});
  _wrapUpScreenEvents->WrapUpScreenEndEvent->Register({this, &ShellStateLoader::OnWrapUpScreenEnd});
  _hubEvents->HubExitEvent->Register({this, &ShellStateLoader::OnExitHub});
  _wayBackEvent->Register({this, &ShellStateLoader::OnFailure});

  _killSwitchService->CheckKillSwitch({this, &ShellStateLoader::OnKillSwitchResult});
}

void ShellStateLoader::LogSystemLaunchAnalyticEvent() { _analyticsClient->LogEvent(DescribeSystemLaunch()); }

// Signing in and out

void ShellStateLoader::OnKillSwitchResult() {
  _deepLinkReceiver->StartRouting();
  if (!_ssoLoginService->SsoAttemptLogin(_deepLinkReceiver->DeepLink())) SignInWithoutLink().Forget();
}

Task<> ShellStateLoader::SignInWithSavedToken(bool mayOfferToTryAgain) {
  if (_isSignedIn || _wanted == ShellState::SignIn) co_return;
  auto response = co_await CheckSavedToken();
  if (response.Succeeded)
    OnLogin();
  else if (response.IsUnanswered && mayOfferToTryAgain)
    co_await OfferToTryAgain({this, &ShellStateLoader::SignInWithoutLink},
                             [self = Ref(this)] { self->GoTo(ShellState::SignIn); });
  else
    GoTo(ShellState::SignIn);
}

void ShellStateLoader::OnLinkUnanswered(ThirdPartyLoginLink link) {
  OfferToTryAgain([self = Ref(this), link] { self->_ssoLoginService->SignOn(link).Forget(); },
                  [self = Ref(this)] { self->SignInWithSavedToken(/*mayOfferToTryAgain=*/false).Forget(); })
      .Forget();
}

// Waits for the screen that the sign-out opens, and shows the popup over that.
Task<> ShellStateLoader::OfferToTryAgain(Callback<> tryAgain, Callback<> goOn) {
  co_await _opening.Outcome();
  auto popup = TroublePopups::NoActivities(tryAgain);
  popup->CloseButtonAction = goOn;
  _popupService->CloseAllPopups();
  co_await _popupService->ShowGenericPopup(popup);
}

// Without the stored e-mail address the grown-up's menu could check no password, so such a sign-in is not resumed.
Task<LoginResponse> ShellStateLoader::CheckSavedToken() {
  if (!The<Secrets>().Has(PlayerPrefKeys::USER_TOKEN_PLAYERPREF) ||
      The<Preferences>().Text(PlayerPrefKeys::USER_EMAIL_PLAYERPREF).empty())
    co_return {};
  auto check = _loginService->VerifyToken(The<Secrets>().Text(PlayerPrefKeys::USER_TOKEN_PLAYERPREF));
  Error error = co_await check.Outcome();
  if (error.Is<OperationCancelledException>()) error.Throw();  // a newer sign-on goes on from here
  if (error) Log::Exception(error);
  co_return error ? LoginResponse{} : check.Result();
}

void ShellStateLoader::OnLogin() {
  StopPlaying();  // the last child may have tapped on while a link was being checked
  _ssoLoginService->HasRefusedLink = false;
  auto session = _userSessionService->GetUserSession();
  bool isChild = session->UserType() == UserTypes::Student ||
                 The<Preferences>().Text(PlayerPrefKeys::PROVIDER) == SsoLoginService::HomeschoolProvider;
  if (isChild && !session->SelectedProfile() && !session->Profiles().empty())
    session->SetProfile(session->Profiles().front()->Id());

  _isSignedIn = !isChild || session->SelectedProfile();
  if (!_isSignedIn) return GoTo(ShellState::SignIn);
  if (!isChild) return GoTo(ShellState::ChildSelection);
  _keldraApplicationAnalyticsService->DispatchUserLoggedInEvent(session->Id(), session->UserType());
  GoTo(ShellState::Hub);
}

// After a single sign-on, whoever signs out opens the next state: another link, or MainMenuController.
void ShellStateLoader::OnLogout() {
  _isSignedIn = false;
  ClearPlayerPrefs();
  StopPlaying();
  if (!_userSessionService->GetUserSession()->SSOLogin()) GoTo(ShellState::SignIn);
}

// What is played from here on would count for nobody.
void ShellStateLoader::OnSignInExpired() {
  if (!_isSignedIn) return;
  _loginService->TriggerLogoutSuccess();
  if (_wanted != ShellState::SignIn) GoTo(ShellState::SignIn);
}

// A link may sign the user out at any moment. The next state waits until the activity has been released.
void ShellStateLoader::StopPlaying() {
  _popupService->CloseAllPopups();
  _audioService->StopAllSounds();
  if (_wanted == ShellState::Hub) CloseChildsScreen();
  _opening = WhenAll({_opening, _activityRemoteLoaderService->AbandonActivity()});
}

// The hub, an activity or the stars, and whatever they were about to open.
void ShellStateLoader::CloseChildsScreen() {
  _wanted.reset();
  ++_openings;
  std::exchange(_childLeaves, {}).Cancel();
  _loadingScreenActions->ShowLoadingScreen().Forget();
  for (auto& object : The<Scenes>().Current().Root().Children()) object->Destroy();
}

void ShellStateLoader::ClearPlayerPrefs() {
  for (auto key : {PlayerPrefKeys::NAME_PLAYERPREF, PlayerPrefKeys::USERNAME_PLAYERPREF,
                   PlayerPrefKeys::USER_EMAIL_PLAYERPREF, PlayerPrefKeys::PROVIDER})
    The<Preferences>().Delete(key);
  The<Secrets>().Delete(PlayerPrefKeys::USER_TOKEN_PLAYERPREF);
}

// Playing

// The child may have opened the activity's quit popup in its last moment.
Task<> ShellStateLoader::OnActivityOver() {
  _popupService->CloseAllPopups();
  _triedAgain.clear();
  co_await _activityRemoteLoaderService->UnloadAndEndActivity().Outcome();  // the loader logs its own failure
}

void ShellStateLoader::OnExitHub() {
  auto session = _userSessionService->GetUserSession();
  if (!session->SSOLogin() || session->UserType() != UserTypes::Student) return GoTo(ShellState::ChildSelection);
  ClearPlayerPrefs();
  The<Application>().Quit();
}

// Opening states

void ShellStateLoader::GoTo(ShellState state) {
  _triedAgain.clear();
  Open(state);
}

void ShellStateLoader::Open(ShellState state) {
  _wanted = state;
  _opening = OpenAfter(_opening, state, ++_openings);
}

// One at a time, so that a slow state never overtakes the one that was asked for after it.
Task<> ShellStateLoader::OpenAfter(Task<> earlierOpening, ShellState state, int number) {
  co_await earlierOpening.Outcome();
  if (number != _openings) co_return;
  auto load = LoadAddressableState(KeyOf(state));
  Error error = co_await load.Outcome();
  if (error) Log::Exception(error);
  if (!error && load.Result()) co_return;
  co_await NextFrame();
  if (number == _openings) TakeWayBack(state);
}

Task<bool> ShellStateLoader::LoadAddressableState(std::string addressableKey) {
  using ApplicationFramework::ApplicationStateConfiguration;
  CancelToken token = _childLeaves;
  auto handle = The<Assets>().Load<ApplicationStateConfiguration>(addressableKey);
  auto configuration = co_await handle.Loaded<ApplicationStateConfiguration>();
  bool isEntered = co_await _stateLoaderActions->LoadState(configuration, token);
  if (isEntered)
    _keldraApplicationAnalyticsService->DispatchAreaTransitionEvent(configuration->Name(), configuration->Identifier(),
                                                                    Referrer, {}, {});
  co_return isEntered;
}

// The way back

// A screen whose set-up failed gets one more try before the way leads past it.
void ShellStateLoader::OnFailure(ShellState failed) {
  if (failed == ShellState::Activity)
    ApologizeForActivity().Forget();
  else if (MayOpen(failed) && _triedAgain.insert(failed).second)
    Open(failed);
  else
    TakeWayBack(failed);
}

// The hub waits until the child has closed the popup, so that the two don't speak at once.
Task<> ShellStateLoader::ApologizeForActivity() {
  Callback<> goBack = [self = Ref(this)] { self->TakeWayBack(ShellState::Activity); };
  auto popup =
      The<BundleCache>().HasRoom() ? TroublePopups::ActivityFailed(goBack) : TroublePopups::NoRoomForActivity(goBack);
  Error error = co_await _popupService->ShowGenericPopup(popup).Outcome();
  if (!error || error.Is<OperationCancelledException>()) co_return;  // cancelled, another state is opening
  Log::Exception(error);
  goBack();
}

void ShellStateLoader::TakeWayBack(ShellState failed) {
  for (auto state : MembersOf<ShellState>())
    if (state > failed && MayOpen(state)) return Open(state);
  _loadingScreenActions->DismissLoadingScreen(/*force=*/true).Forget();
  _activityRemoteLoaderService->OnQuitButton().Forget();
}

bool ShellStateLoader::MayOpen(ShellState state) const {
  if (state == ShellState::SignIn) return true;
  if (state == ShellState::Activity || !_isSignedIn) return false;
  auto session = _userSessionService->GetUserSession();
  if (state == ShellState::Hub) return bool(session->SelectedProfile());
  return session->UserType() == UserTypes::Teacher || session->UserType() == UserTypes::Parent;
}

}  // namespace Ombrel::Shell
