/*
 * Sends a picture's number under a profile and folds both ways this can end, a failed request or a
 * platform reply, into one response value.
 */
#include "shell/child-selection/picture-password/PicturePasswordAPIProcessor.h"

#include "host/core/Log.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI {

using namespace Host;
using namespace Payload;

constexpr auto SavePicturePasswordEndpoint = "/Profile/SavePicturePassword/";
constexpr auto PictureIDKey = "picture_id";

void PicturePasswordAPIProcessor::Describe(Description<PicturePasswordAPIProcessor>& d) {
  d.Inject(&PicturePasswordAPIProcessor::_userSessionService);
}

Task<SavePicturePasswordResponse> PicturePasswordAPIProcessor::SavePicturePassword(std::string passwordId) {
  auto request = _userSessionService->RequestWithProfile<SavePicturePasswordPayload>(SavePicturePasswordEndpoint,
                                                                                     {{PictureIDKey, passwordId}});
  // `Outcome` yields the error as a value instead of throwing it, so a failed request ends here
  // with `Success` left at false and a message for the caller. `Result` is read only once no error
  // is left.
  if (Error error = co_await request.Outcome()) {
    Log::Error("Logging exception [{0}] in PasswordAPIProcessor:Login", error.Text());
    co_return SavePicturePasswordResponse{.ErrorMessage = error.Message()};
  }
  co_return SavePicturePasswordResponse{.Success = true, .Payload = request.Result()};
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI
