/*
 * Tells the JSON reader which field of a reply belongs to which member. The handler reads a reply
 * as the generic envelope first, to learn whether it succeeded, and then once more as the success
 * or the failure envelope.
 */
#pragma once
#include <string>

#include "host/types/Description.h"

// The envelopes of the platform's replies.
namespace Ombrel::Core::ServiceClient::Payloads {

struct GenericResponsePayload {
  static void Describe(Host::Description<GenericResponsePayload>& d) {
    d.Field("success", &GenericResponsePayload::Success);
  }
  // Text, not a bool: the handler compares it with "TRUE", so a JSON true counts as a failure.
  std::string Success;
};

template <class TPayLoadType>
struct SuccessResponsePayload {
  static void Describe(Host::Description<SuccessResponsePayload>& d) {
    d.Field("success", &SuccessResponsePayload::Success).Field("payload", &SuccessResponsePayload::Payload);
  }
  std::string Success;
  TPayLoadType Payload{};
};

struct ErrorPayloadInfo {
  static void Describe(Host::Description<ErrorPayloadInfo>& d) {
    d.Field("code", &ErrorPayloadInfo::Code).Field("message", &ErrorPayloadInfo::Message);
  }
  // Stays 0 if the reply names no error.
  int Code = 0;
  std::string Message;
};

// A level of its own, because code and message lie at payload, then error.
struct ErrorPayload {
  static void Describe(Host::Description<ErrorPayload>& d) { d.Field("error", &ErrorPayload::Error); }
  ErrorPayloadInfo Error;
};

struct FailureResponsePayload {
  static void Describe(Host::Description<FailureResponsePayload>& d) {
    d.Field("success", &FailureResponsePayload::Success).Field("payload", &FailureResponsePayload::Payload);
  }
  std::string Success;
  ErrorPayload Payload;
};

}  // namespace Ombrel::Core::ServiceClient::Payloads
