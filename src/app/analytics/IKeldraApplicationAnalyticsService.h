#pragma once
#include "backend/analytics/IEvent.h"

namespace Ombrel::Shell {

// Reports sign-ins and how people move through the app. An absent text is sent as null.
class IKeldraApplicationAnalyticsService {
 public:
  using Text = Core::Analytics::Text;

  virtual ~IKeldraApplicationAnalyticsService() = default;

  [[deprecated("This method is now empty, Keldra Analytics doesn't need this anymore")]] void SetUserInfo(
      const Text& memberId, const Text& userId) {}

  virtual void StartSession() = 0;  // before the first event of any kind
  virtual void StopSession() = 0;

  virtual void DispatchApplicationLoginEvent(const Text& memberID, const Text& loginType, bool success,
                                             const Text& credentialType) = 0;
  virtual void DispatchApplicationStudentPPGateEvent(const Text& studentId, int pictureIndex, bool success) = 0;
  virtual void DispatchUserLoggedInEvent(const Text& studentId, const Text& source) = 0;
  virtual void DispatchAreaTransitionEvent(const Text& destinationId, const Text& destinationName, const Text& referrer,
                                           const Text& sourceId, const Text& sourceName) = 0;
  virtual void DispatchElementInteractEvent(const Text& elementId, const Text& interactType, const Text& destinationId,
                                            const Text& destinationName) = 0;
};

}  // namespace Ombrel::Shell
