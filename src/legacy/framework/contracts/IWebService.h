#pragma once
#include "legacy/framework/contracts/IWebRequest.h"
#include "legacy/promises/IPromise.h"

namespace Ombrel::WebServices::V1::Interfaces {

// The legacy side's way to the network.
class IWebService {
 public:
  virtual ~IWebService() = default;

  // Resolves whenever the server answered, with an error status too. Otherwise it fails with a
  // WebRequestTimeoutException, a WebRequestFailedException or, after a cancel request, a PromiseCanceledException.
  virtual IPromise<Host::Shared<IWebResponse>> Request(Host::Shared<IWebRequest> webRequest) = 0;
};

}  // namespace Ombrel::WebServices::V1::Interfaces
