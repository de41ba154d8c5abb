#pragma once
#include <optional>
#include <string>

#include "host/core/OrderedMap.h"
#include "host/core/Text.h"
#include "legacy/framework/contracts/IWebResponse.h"
#include "legacy/framework/json/IDynamicObject.h"

namespace Ombrel::ApiServices {

template <class T = void>
class ApiResponse;

// The envelope of every answer of the legacy API.
template <>
class ApiResponse<void> : public Host::Object, public virtual WebServices::V1::Interfaces::IWebPayload {
 public:
  static void Describe(Host::Description<ApiResponse>& d);

  bool Success = false;
  std::string Token;  // a new session token, if the platform issues one
  std::string AppSessionId;
};

// The same with its payload. Of a class, that is a `Shared<T>` and may be none.
template <class T>
class ApiResponse final : public ApiResponse<> {
 public:
  static void Describe(Host::Description<ApiResponse>& d) {
    d.template Bases<ApiResponse<>>().Field("Payload", &ApiResponse::Payload);
  }

  JsonServices::V1::Interfaces::ReadAs<T> Payload{};
};

using ApiRawResponse = ApiResponse<Host::OrderedMap<std::string, Host::Json>>;

template <class T = void>
using IApiResponse = ApiResponse<T>;
using IApiRawResponse = ApiRawResponse;

// Why the platform refused a call.
struct ApiError {
  static void Describe(Host::Description<ApiError>& d);
  std::string Text() const { return Host::Format("{0} ({1})", Message, Code); }

  int Code = 0;
  std::string Message;
};

// The payload of a refusal.
struct ApiErrorPayload {
  static void Describe(Host::Description<ApiErrorPayload>& d);
  static std::optional<ApiErrorPayload> Of(const WebServices::V1::Interfaces::IWebResponse& response);  // if readable

  std::optional<ApiError> Error;
};

// The codes that the app knows by name.
class ApiErrorCodes final : public Host::Object {
 public:
  static constexpr int InvalidToken = 210001;
  static constexpr int ActivityIncomplete = 500011;
};

using IApiErrorCodes = ApiErrorCodes;

}  // namespace Ombrel::ApiServices
