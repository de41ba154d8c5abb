#pragma once

#include <stdexcept>
#include <string>

#include "sample/platform/Json.h"

namespace Sample {

// What the platform sends back.
struct Reply {
  int Status = 200;
  std::string Body;
  std::string ContentType = "application/json";
  bool IsCutOff = false;  // half of the body is sent, then the connection closes

  // The web API's envelope around a result.
  static Reply Success(const Json& payload);

  // The web API's envelope around an error, whose code is the status.
  static Reply Failure(int status, const std::string& message);
};

// Thrown while a request is worked on, to answer it with a failure.
class Refusal : public std::runtime_error {
 public:
  Refusal(int status, const std::string& message) : std::runtime_error(message), _status(status) {}

  int Status() const { return _status; }

 private:
  int _status;
};

}  // namespace Sample
