#pragma once
#include "host/core/Duration.h"
#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading {

// How often, and after how long a wait, the legacy clients send a failed call again.
class ApiRetryRequestHelper final : public Host::Object {
 public:
  bool Enabled() const { return true; }
  Host::Duration TimeOutDuration() const { return _timeOutDuration; }
  int MaxAttempts() const { return _maxAttempts; }  // the last attempt that is retried, so there is one send more

  void Setup(float waitInSeconds, int maxAttempts);

 private:
  Host::Duration _timeOutDuration = std::chrono::seconds(6);
  int _maxAttempts = 3;
};

using IApiRetryRequestHelper = ApiRetryRequestHelper;

}  // namespace Ombrel::Keldra::Reading
