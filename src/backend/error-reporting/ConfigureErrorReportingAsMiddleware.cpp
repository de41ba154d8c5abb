/*
 * Hooks into the service client's default profile and adds a trace header to its requests. The
 * constructor installs the hook, so creating the object is enough.
 */
#include "backend/error-reporting/ConfigureErrorReportingAsMiddleware.h"

#include "host/reporting/ErrorReports.h"
#include "host/web/Address.h"

using namespace Host;
using namespace Ombrel::Core::ServiceClient;

namespace Ombrel::Keldra::Reading::CrashReporting {

ConfigureErrorReportingAsMiddleware::ConfigureErrorReportingAsMiddleware(Injected<ServiceClient> serviceClient)
    : _serviceClient(std::move(serviceClient)) {
  AddMiddleware();
}

void ConfigureErrorReportingAsMiddleware::AddMiddleware() {
  _serviceClient->GetMiddleware(ServiceClient::DefaultProfile)
      ->AddRequestHook({this, &ConfigureErrorReportingAsMiddleware::OnRequest});
}

void ConfigureErrorReportingAsMiddleware::OnRequest(HostWebRequest& request, IServiceRequestHandler&) {
  // The transaction is named by method and path, such as "GET /books". It is finished as soon as
  // the header is set, so it doesn't measure how long the request takes.
  auto& reports = The<ErrorReports>();
  auto transaction = reports.Open(request.Method() + " " + Address(request.Url()).Path(), "service client request");
  request.SetHeader(TraceHeaderName, transaction.TraceHeader());
  reports.Finish(transaction);
}

}  // namespace Ombrel::Keldra::Reading::CrashReporting
