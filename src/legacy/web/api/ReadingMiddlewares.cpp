/*
 * Puts the app's identity on outgoing requests, and writes requests and answers to the log with
 * SecretMask applied to fields and bodies. The request log shows the headers as they stand when it
 * runs, so signing has to come first for its headers to appear there.
 */
#include "legacy/web/api/ReadingMiddlewares.h"

#include "legacy/web/activities/ReadingActivityService.h"
#include "legacy/web/api/SecretMask.h"

using namespace Host;
using namespace Ombrel::ApiServices;

namespace Ombrel::Keldra::Reading {

namespace SecretMask = WebServices::V1::SecretMask;

void ReadingRequestSignMiddleware::Execute(IApiRequest& request) {
  // Assigning by name replaces a value that the caller set under the same header.
  auto& headers = request.Headers();
  headers["User-Agent"] = _appSetup->GetUserAgent();
  headers["keldra-client-application"] = _appSetup->GetKeldraApplicationName();
  headers["keldra-client-version"] = _appSetup->GetKeldraClientVersion();
  headers["keldra-client-platform"] = _appSetup->GetPlatform();
}

void LogRequestMiddleware::Execute(IApiRequest& request) {
  std::string message =
      "[API] Request sent... (Note that the final request often contains other fields not listed below)\n";
  message += Format("Endpoint key: {0}\n", request.EndpointKey);
  message += "Headers (on next line and onwards):\n";
  for (auto& [name, value] : request.Headers()) message += Format("{0}: {1}\n", name, value);
  message += "Fields (on next line and onwards):\n";
  // A field named "token" or "password" is masked whole; in others, such as the JSON in
  // "arguments", only the secret members are.
  for (auto& [name, value] : request.Fields()) message += Format("{0}: {1}\n", name, SecretMask::InField(name, value));
  _logService->Info(message);
}

void LogResponseMiddleware::Execute(const Shared<IWebResponse>& response) {
  _logService->InfoFormat("[API] Response received...\nStatus code: {0}\nFull URI: {1}\nResponse body: {2}\n",
                          response->StatusCode(), response->Uri().Unescaped(), SecretMask::InBody(response->GetText()));
  // One shared slot: each answer overwrites the one before.
  Activities::ReadingActivityService::LastWebResponse() = response->GetText();
}

}  // namespace Ombrel::Keldra::Reading
