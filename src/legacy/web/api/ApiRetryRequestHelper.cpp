/*
 * Replaces the default wait of six seconds and limit of three attempts, and logs the new values.
 */
#include "legacy/web/api/ApiRetryRequestHelper.h"

#include "host/core/Log.h"

namespace Ombrel::Keldra::Reading {

void ApiRetryRequestHelper::Setup(float waitInSeconds, int maxAttempts) {
  _timeOutDuration = Host::Duration(waitInSeconds);
  _maxAttempts = maxAttempts;
  Host::Log::Info("Retry values setup.  _timeoutDuraton = {0}. _maxAttempts = {1}", waitInSeconds, maxAttempts);
}

}  // namespace Ombrel::Keldra::Reading
