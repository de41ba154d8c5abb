/*
 * Turns calls about sign-in and navigation into events and logs them at once through the analytics
 * client. The senders keep nothing between calls and do not look at the session, so what they
 * report comes from their arguments. Separately, a change of session or profile runs OnUserChange,
 * which hands the client the current member and user.
 */
#include "app/analytics/KeldraApplicationAnalyticsService.h"

#include "backend/analytics/events/ApplicationEvents.h"
#include "backend/analytics/events/GlobalEvents.h"

namespace Ombrel::Shell {

using namespace Host;

using namespace Core::Analytics::Events::Keldra::Application;
using namespace Core::Analytics::Events::Keldra::Global;
using Core::Analytics::Client::AnalyticsClient;

void KeldraApplicationAnalyticsService::Describe(Description<KeldraApplicationAnalyticsService>& d) {
  d.Bases<IKeldraApplicationAnalyticsService>().Inject(&KeldraApplicationAnalyticsService::InjectDependencies);
}

// Both changes lead to one handler, and the fields it reads are set before it is registered. The
// two event objects are used only here and are not kept.
void KeldraApplicationAnalyticsService::InjectDependencies(Injected<AnalyticsClient> analyticsClient,
                                                           Injected<IUserSessionService> userSessionService,
                                                           Injected<UserSessionChangeEvent> userSessionChangeEvent,
                                                           Injected<UserProfileChangeEvent> userProfileChangeEvent) {
  _analyticsClient = analyticsClient;
  _userSessionService = userSessionService;
  userSessionChangeEvent->Register({this, &KeldraApplicationAnalyticsService::OnUserChange});
  userProfileChangeEvent->Register({this, &KeldraApplicationAnalyticsService::OnUserChange});
}

// Reads the session anew at each change, so it does not matter which of the two events came. It
// throws without a session, so both events may be raised only while there is one.
void KeldraApplicationAnalyticsService::OnUserChange() {
  auto session = _userSessionService->GetUserSession();
  if (!session) throw Exception("User Session Service doesn't have a user session, did you login?");
  // Until a profile is selected the user id is empty, next to the session's own id.
  _analyticsClient->SetUserInfo(session->Id(), session->SelectedProfile() ? session->SelectedProfile()->Id() : "");
}

// No session is needed yet: OnUserChange supplies the member and user later through SetUserInfo.
void KeldraApplicationAnalyticsService::StartSession() { _analyticsClient->Start("", ""); }

void KeldraApplicationAnalyticsService::StopSession() { _analyticsClient->Stop(); }

// The member comes from the caller, so a failed sign-in can be reported although it led to no
// session.
void KeldraApplicationAnalyticsService::DispatchApplicationLoginEvent(const Text& memberID, const Text& loginType,
                                                                      bool success, const Text& credentialType) {
  _analyticsClient->LogEvent(MemberLoginEvent{
      .Id = memberID, .LoginType = loginType, .CredentialType = credentialType, .LoginSuccess = success});
}

// Failed tries are sent like successful ones, and pictureIndex is passed on without a range check.
void KeldraApplicationAnalyticsService::DispatchApplicationStudentPPGateEvent(const Text& studentId, int pictureIndex,
                                                                              bool success) {
  _analyticsClient->LogEvent(UserAuthenticateEvent{.Id = studentId, .Index = pictureIndex, .LoginSuccess = success});
}

void KeldraApplicationAnalyticsService::DispatchUserLoggedInEvent(const Text& studentId, const Text& source) {
  _analyticsClient->LogEvent(UserLoggedInEvent{.Id = studentId, .Source = source});
}

// The last area is not remembered here, so the caller has to supply the source as well as the
// destination.
void KeldraApplicationAnalyticsService::DispatchAreaTransitionEvent(const Text& destinationId,
                                                                    const Text& destinationName, const Text& referrer,
                                                                    const Text& sourceId, const Text& sourceName) {
  _analyticsClient->LogEvent(AreaTransitionEvent{.DestinationId = destinationId,
                                                 .DestinationName = destinationName,
                                                 .Referrer = referrer,
                                                 .SourceId = sourceId,
                                                 .SourceName = sourceName});
}

// Sends the interaction only. A move that follows from it needs its own
// DispatchAreaTransitionEvent.
void KeldraApplicationAnalyticsService::DispatchElementInteractEvent(const Text& elementId, const Text& interactType,
                                                                     const Text& destinationId,
                                                                     const Text& destinationName) {
  _analyticsClient->LogEvent(ELementInteractEvent{.ElementId = elementId,
                                                  .InteractType = interactType,
                                                  .DestinationId = destinationId,
                                                  .DestinationName = destinationName});
}

}  // namespace Ombrel::Shell
