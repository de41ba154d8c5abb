#pragma once
#include <string>

#include "host/types/Description.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI::Payload {

// The platform's reply to a saved picture password.
struct SavePicturePasswordPayload {
  static void Describe(Host::Description<SavePicturePasswordPayload>& d) {
    d.Field("PictureID", &SavePicturePasswordPayload::PictureID).Named("picture_id");
  }
  std::string PictureID;
};

// How the saving went.
struct SavePicturePasswordResponse {
  bool Success = false;
  std::string ErrorMessage;
  SavePicturePasswordPayload Payload;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword::PasswordAPI::Payload
