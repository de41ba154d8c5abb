#pragma once
#include <functional>
#include <string>

#include "host/container/Injected.h"
#include "host/core/Callback.h"
#include "host/tasks/Routine.h"
#include "legacy/promises/IPromise.h"
#include "legacy/web/api/ApiRetryRequestHelper.h"

namespace Ombrel::Keldra::Reading {

// Sends calls of one kind again while the retry settings allow it, whatever made them fail. Calls that overlap
// count their attempts together. A wait for the next attempt ends with the settings' container.
class Attempts final : public Host::Object {
 public:
  struct Call {
    std::string Prefix;     // of the retry message: "Login attempt "
    std::string Separator;  // between its "Exception" and the error's message: " - "
    std::function<IPromise<>()> Send;
    Host::Callback<const IPromise<>&> OnSent;    // gets the attempt
    Host::Callback<const std::string&> OnRetry;  // gets the message
    Host::Callback<const Host::Error&> OnFinalFailure;
  };

  void Begin(Host::Injected<IApiRetryRequestHelper> settings, Call call);

 private:
  void Send(const Call& call);
  Host::Routine WaitThenRetry(Call call);

  Host::Injected<IApiRetryRequestHelper> _settings;
  int _count = 0;
};

}  // namespace Ombrel::Keldra::Reading
