#pragma once
#include "host/json/Json.h"

namespace Ombrel::JsonServices::V1::Exceptions {

// clang-format off
struct JsonException : Host::Exception { using Exception::Exception; };
struct JsonSerializationException : JsonException { using JsonException::JsonException; };
struct JsonDeserializationException : JsonException { using JsonException::JsonException; };
// clang-format on

// Runs `work`. An error of the reader or the writer leaves as an E, with the same message; any other as it is.
template <class E, class F>
auto Reporting(F work) {
  try {
    return work();
  } catch (const Host::JsonError& error) {
    throw E(error.what(), Host::Error::Current());
  }
}

}  // namespace Ombrel::JsonServices::V1::Exceptions
