/*
 * Declares the sender of sign-in and navigation events. Its only state is the client and the
 * session service: the first carries the events, the second is asked for the member and user when
 * either changes.
 */
#pragma once
#include "app/analytics/IKeldraApplicationAnalyticsService.h"
#include "app/session/IUserSessionService.h"
#include "backend/analytics/AnalyticsClient.h"

namespace Ombrel::Shell {

// Sends the application's events, and keeps the member and user of all events in step with the session.
class KeldraApplicationAnalyticsService final : public Host::Object, public virtual IKeldraApplicationAnalyticsService {
 public:
  static void Describe(Host::Description<KeldraApplicationAnalyticsService>& d);

  // Starts the client that the activity events go through too, so it matters to more than this
  // service.
  void StartSession() override;
  // Stops that same client, not just the events sent from here.
  void StopSession() override;

  void DispatchApplicationLoginEvent(const Text& memberID, const Text& loginType, bool success,
                                     const Text& credentialType) override;
  void DispatchApplicationStudentPPGateEvent(const Text& studentId, int pictureIndex, bool success) override;
  void DispatchUserLoggedInEvent(const Text& studentId, const Text& source) override;
  void DispatchAreaTransitionEvent(const Text& destinationId, const Text& destinationName, const Text& referrer,
                                   const Text& sourceId, const Text& sourceName) override;
  void DispatchElementInteractEvent(const Text& elementId, const Text& interactType, const Text& destinationId,
                                    const Text& destinationName) override;

 private:
  void InjectDependencies(Host::Injected<Core::Analytics::Client::AnalyticsClient> analyticsClient,
                          Host::Injected<IUserSessionService> userSessionService,
                          Host::Injected<UserSessionChangeEvent> userSessionChangeEvent,
                          Host::Injected<UserProfileChangeEvent> userProfileChangeEvent);
  // Handles session and profile changes alike, and throws if there is no session.
  void OnUserChange();

  Host::Injected<Core::Analytics::Client::AnalyticsClient> _analyticsClient;
  // The service is kept rather than a session, so each change reads the current one.
  Host::Injected<IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Shell
