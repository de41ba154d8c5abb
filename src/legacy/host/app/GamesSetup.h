#pragma once
#include "legacy/host/app/ReadingAppSetup.h"
#include "legacy/screens/back-button/KeldricReadingBackButtonHandler.h"
#include "legacy/sdk/app/ILoadingScreenService.h"

namespace Ombrel::Keldra::Reading {

// The legacy app's start-up inside the shell: it uses the shell's servers, and launches the game that the shell has
// started. Whatever keeps it from that ends at a popup, which leads back to the hub.
class GamesSetup final : public ReadingAppSetup {
 public:
  static void Describe(Host::Description<GamesSetup>& d);
  void Setup() override;
  IPromise<> Start() override;

  std::string GetUserAgent() const override { return "mock user agent"; }
  std::string GetUserToken() const override { return Settings()->MockUserToken; }
  std::string GetTrackingCookie() const override { return Settings()->MockTrackingCookie; }
  std::string GetFormattedAppVersion() const override { return "v10"; }

 private:
  void ProceedToNextArea() override;
  void SetupContentNetwork();
  std::string GetCidToLaunch() const;

  void OnGameLoadException(const Host::Error& error);
  Host::Task<> ShowBadConnectionPopup();
  Host::Task<> OfferToLeave();
  Host::Task<> ReturnToHub();

  Host::Injected<ILoadingScreenService> _loadingScreenService;
  Host::Injected<BackButton::IKeldricReadingBackButtonHandler> _backButtonHandler;
};

}  // namespace Ombrel::Keldra::Reading
