/*
 * Hands out a copy of the request's address and throws while there is none.
 */
#include "legacy/web/api/WebRequest.h"

namespace Ombrel::WebServices::V1::Core {

Host::Address WebRequest::Uri() const {
  if (!_uri) throw Host::InvalidOperationException("The request has no address yet");
  return *_uri;
}

}  // namespace Ombrel::WebServices::V1::Core
