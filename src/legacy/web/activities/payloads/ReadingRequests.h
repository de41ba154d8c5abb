#pragma once
#include "legacy/web/activities/payloads/ActivityRequests.h"
#include "legacy/web/analytics/AnalyticsPayload.h"

namespace Ombrel::Keldra::Reading::Activities::Payloads {

// Asks the platform to begin a play of a reading activity.
class ReadingActivityStartRequest final : public ActivityServices::V1::Payloads::ActivityStartRequest {
 public:
  static void Describe(Host::Description<ReadingActivityStartRequest>& d);
  using ActivityStartRequest::ActivityStartRequest;

  std::optional<Analytics::Payloads::BiAnalyticsPayload> BiAnalyticsPayload;  // the client adds it
};

template <class T = void>
class ReadingActivityEndRequest;

// Asks it to end or cancel one. Only the two packets are sent, which the client adds.
template <>
class ReadingActivityEndRequest<void> : public ActivityServices::V1::Payloads::EndRequestValues {
 public:
  static void Describe(Host::Description<ReadingActivityEndRequest>& d);

  Host::Shared<Analytics::Payloads::AnalyticsPayload> AnalyticsPayload;
  std::optional<Analytics::Payloads::BiAnalyticsPayload> BiAnalyticsPayload;
};

// The same with the game's scoring: a described record, or a `Shared` of a described class.
template <class T>
class ReadingActivityEndRequest final : public ReadingActivityEndRequest<> {
 public:
  static void Describe(Host::Description<ReadingActivityEndRequest>& d) {
    d.template Bases<ReadingActivityEndRequest<>>()
        .Field("AdaptiveScoringDataPayload", &ReadingActivityEndRequest::AdaptiveScoringDataPayload)
        .Named("adaptive_scoring");
  }
  explicit ReadingActivityEndRequest(T scoring) : AdaptiveScoringDataPayload(std::move(scoring)) {}

  T AdaptiveScoringDataPayload;
};

// Sends a packet of events by itself.
class ReadingEventLogRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<ReadingEventLogRequest>& d);

  Host::Shared<Analytics::Payloads::AnalyticsPayload> AnalyticsPayload;
};

enum class ErrorSeverity { CRITICAL, ERROR, WARNING };

using ErrorTags = std::optional<std::vector<std::string>>;

// One line for the platform's error log.
struct ErrorLogPayload {
  static void Describe(Host::Description<ErrorLogPayload>& d);
  ErrorLogPayload() = default;
  ErrorLogPayload(ErrorSeverity severity, std::string message, std::string requestToken, std::string code,
                  ErrorTags tags);

  std::string Severity;  // by name
  std::string Message;
  std::string RequestToken;  // by which the platform finds the last request that it answered
  std::string Code;
  ErrorTags Tags;
};

// Sends that line.
class ReadingErrorLogRequest final : public Host::Object {
 public:
  static void Describe(Host::Description<ReadingErrorLogRequest>& d);

  Payloads::ErrorLogPayload ErrorLogPayload;
};

}  // namespace Ombrel::Keldra::Reading::Activities::Payloads
