/*
 * Names the JSON fields of the envelope and its error records, and digs the platform's reason out
 * of a refusal.
 */
#include "legacy/web/api/ApiResponse.h"

using namespace Host;

namespace Ombrel::ApiServices {

void ApiResponse<>::Describe(Description<ApiResponse>& d) {
  d.Bases<IWebPayload>()
      .Field("Success", &ApiResponse::Success)
      .Field("Token", &ApiResponse::Token)
      .Field("AppSessionId", &ApiResponse::AppSessionId);
}

void ApiError::Describe(Description<ApiError>& d) {
  d.Field("Code", &ApiError::Code).Field("Message", &ApiError::Message);
}

void ApiErrorPayload::Describe(Description<ApiErrorPayload>& d) { d.Field("Error", &ApiErrorPayload::Error); }

std::optional<ApiErrorPayload> ApiErrorPayload::Of(const WebServices::V1::Interfaces::IWebResponse& response) {
  try {
    return response.As<ApiResponse<std::optional<ApiErrorPayload>>>()->Payload;
  } catch (const Exception&) {
    // ApiRequestFailedException calls this while it is being built, so an unreadable reason must
    // not replace the refusal itself.
    return std::nullopt;
  }
}

}  // namespace Ombrel::ApiServices
