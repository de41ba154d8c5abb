/*
 * Sets the field names under which the reading requests are sent. Where the member's name is not
 * the one to send, Named follows its Field and replaces it. The constructor here also turns an
 * error's severity into text.
 */
#include "legacy/web/activities/payloads/ReadingRequests.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Activities::Payloads {

void ReadingActivityStartRequest::Describe(Description<ReadingActivityStartRequest>& d) {
  d.Bases<ActivityStartRequest>()
      .Field("BiAnalyticsPayload", &ReadingActivityStartRequest::BiAnalyticsPayload)
      .Named("bi_analytics");
}

void ReadingActivityEndRequest<>::Describe(Description<ReadingActivityEndRequest>& d) {
  // ReadingActivityEndRequest<T> names this form as its base and adds only the scoring field, so
  // the two packets are not listed again there.
  d.Bases<EndRequestValues, IActivityEndRequest>()
      .Field("AnalyticsPayload", &ReadingActivityEndRequest::AnalyticsPayload)
      .Named("$learning_analytics")
      .Field("BiAnalyticsPayload", &ReadingActivityEndRequest::BiAnalyticsPayload)
      .Named("bi_analytics");
}

void ReadingEventLogRequest::Describe(Description<ReadingEventLogRequest>& d) {
  // Uses the same name as the end request, so a packet is labelled alike whether it goes alone or
  // with the end of a play.
  d.Field("AnalyticsPayload", &ReadingEventLogRequest::AnalyticsPayload).Named("$learning_analytics");
}

void ErrorLogPayload::Describe(Description<ErrorLogPayload>& d) {
  d.Field("Severity", &ErrorLogPayload::Severity)
      .Field("Message", &ErrorLogPayload::Message)
      .Field("RequestToken", &ErrorLogPayload::RequestToken)
      .Field("Code", &ErrorLogPayload::Code)
      .Field("Tags", &ErrorLogPayload::Tags);
}

// The three strings stand in a row, so the compiler accepts them in a wrong order: message, then
// token, then code.
ErrorLogPayload::ErrorLogPayload(ErrorSeverity severity, std::string message, std::string requestToken,
                                 std::string code, ErrorTags tags)
    : Severity(NameOf(severity)),
      Message(std::move(message)),
      RequestToken(std::move(requestToken)),
      Code(std::move(code)),
      Tags(std::move(tags)) {}

void ReadingErrorLogRequest::Describe(Description<ReadingErrorLogRequest>& d) {
  d.Field("ErrorLogPayload", &ReadingErrorLogRequest::ErrorLogPayload).Named("error_log");
}

}  // namespace Ombrel::Keldra::Reading::Activities::Payloads
