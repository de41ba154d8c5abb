/*
 * Sends a call, and on failure either reports it as final or waits and sends it again. Begin
 * resets the count, and each Send takes the next number from it.
 */
#include "legacy/web/api/Attempts.h"

#include "host/tasks/Routines.h"
#include "legacy/promises/Promise.h"

using namespace Host;

namespace Ombrel::Keldra::Reading {

void Attempts::Begin(Injected<IApiRetryRequestHelper> settings, Call call) {
  _settings = std::move(settings);
  _count = 0;
  Send(call);
}

void Attempts::Send(const Call& call) {
  int number = ++_count;
  // With MaxAttempts at 2, attempts 1 and 2 may be repeated and the third is final, so up to three
  // are sent.
  bool mayRetry = _settings->Enabled() && number <= _settings->MaxAttempts();
  // Holds the object until the attempt ends, and copies number because an overlapping call may
  // move _count on.
  auto attempt = call.Send()->Catch([=, self = Shared(this)](const Error& error) {
    if (!mayRetry) return call.OnFinalFailure(error);
    call.OnRetry(Format("{0}{1} out of {2} failed.  Exception{3}{4}. Retrying.", call.Prefix, number,
                        self->_settings->MaxAttempts(), call.Separator, error.Message()));
    The<Routines>().Run(self->WaitThenRetry(call));
  });
  call.OnSent(attempt);
}

// Takes the call by value, as the routine outlives the handler that started it.
Routine Attempts::WaitThenRetry(Call call) {
  co_yield _settings->TimeOutDuration();
  // The settings may have gone during the wait; then nothing more is sent.
  if (_settings) Send(call);
}

}  // namespace Ombrel::Keldra::Reading
