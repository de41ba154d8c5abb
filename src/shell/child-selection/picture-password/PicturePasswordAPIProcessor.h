#pragma once
#include <string>

#include "app/session/IUserSessionService.h"
#include "shell/child-selection/picture-password/SavePicturePasswordPayload.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI {

// Saves the selected child's picture password on the platform.
class PicturePasswordAPIProcessor final : public Host::Object {
 public:
  static void Describe(Host::Description<PicturePasswordAPIProcessor>& d);

  // It never fails: whatever goes wrong is logged, and told in the response.
  Host::Task<Payload::SavePicturePasswordResponse> SavePicturePassword(std::string passwordId);

 private:
  Host::Injected<Shell::IUserSessionService> _userSessionService;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI
