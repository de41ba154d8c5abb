/*
 * Checks the requests of legacy clients and wraps each result in an envelope. Answer calls Route
 * and turns the refusals and JSON errors it throws into error payloads. Route checks the client's
 * identity, the endpoint and then the token before it hands over to the member or activity
 * methods. Sessions and the request count are shared by all requests and changed without a lock
 * here, so calls to Answer must not overlap.
 */
#include "sample/platform/LegacyApi.h"

#include <algorithm>

#include "sample/platform/Secrets.h"

namespace Sample {
namespace {

constexpr int InvalidToken = 210001;
constexpr int TicketsPerStar = 5;
constexpr std::string_view EnumeratePath = "/Resource/Enumerate/init";

// Their paths by the keys that a client knows them by.
const std::map<std::string, std::string> Endpoints = {
    {"member_login", "/Member/Login/init"},
    {"member_logout", "/Member/Logout/init"},
    {"member_resume_session", "/Member/ResumeSession/init"},
    {"user_start_activity", "/User/StartActivity/init"},
    {"user_end_activity", "/User/EndActivity/init"},
    {"user_cancel_activity", "/User/CancelActivity/init"},
    {"event_log", "/Event/Log/init"},
    {"event_error", "/Event/Error/init"},
};

void Require(bool holds, const std::string& what) {
  if (!holds) throw Refusal(400, "Expected " + what);
}

// A missing name makes at() throw a JSON error and a wrong type makes Require throw a Refusal;
// Answer turns both into status 400.
void RequireTexts(const Json& object, std::initializer_list<std::string> names) {
  for (const std::string& name : names) Require(object.at(name).is_string(), "a text as " + name);
}

void RequireIdentity(const Request& request) {
  // In lower case, as Listener stores the names of headers.
  for (auto name : {"user-agent", "keldra-client-application", "keldra-client-version", "keldra-client-platform"}) {
    Require(request.Headers.contains(name), std::string("the header ") + name);
  }
  Require(!request.Field("device_id").value_or("").empty(), "a device_id");
}

// The result refers into the request, which must outlive it.
const Json& ArgumentOf(const Request& request) {
  Require(request.Arguments.is_array() && request.Arguments.size() == 1, "a list of one argument");
  return request.Arguments[0];
}

void RequireBusinessRecord(const Json& argument) {
  RequireTexts(argument.at("bi_analytics"), {"track_cookie", "mobile_app_version", "curriculum_id", "page_detail"});
}

size_t CountEvents(const Json& packet) {
  RequireTexts(packet, {"app_name", "application", "device_id", "domain", "hostname", "language", "packet_type"});
  // The session only has to be present; null passes too.
  Require(packet.at("time").is_number_integer() && packet.contains("user_session_id"), "a time and a session");
  Require(packet.at("payload").is_array(), "a list of events");
  // One malformed event refuses the whole packet, while an empty list is accepted and counts as 0.
  for (const Json& event : packet.at("payload")) Require(event.at("time").is_number_integer(), "each event's time");
  return packet.at("payload").size();
}

// Checks the report's form and keeps nothing. Answer adds the request_token to the empty object.
Json LogError(const Json& line) {
  RequireTexts(line, {"severity", "message", "request_token", "code"});
  const Json severities = {"CRITICAL", "ERROR", "WARNING"};
  Require(std::count(severities.begin(), severities.end(), line.at("severity")) > 0, "a severity's name");
  return Json::object();
}

}  // namespace

Reply LegacyApi::Answer(const Request& request, std::int64_t now) {
  Json envelope = {{"success", false}};
  int status = 200;
  const auto failure = [&](int code, const std::string& message) {
    // So 210001 appears only inside the payload, under status 200, while a code such as 404 is
    // both the payload's code and the HTTP status.
    if (code != InvalidToken) status = code;  // A client takes a new token only from an answer that went well.
    return Json{{"error", {{"code", code}, {"message", message}}}};
  };
  Json payload;
  try {
    // Route may put a new token into the envelope and then throw. The envelope lives outside the
    // try block, so the token still goes out with the failure.
    payload = Route(request, now, envelope);
    envelope["success"] = true;
  } catch (const Refusal& refusal) {
    payload = failure(refusal.Status(), refusal.what());
  } catch (const Json::exception& error) {
    payload = failure(400, std::string("Missing or mistyped value: ") + error.what());
  }
  // Refused requests are counted too, so each answer gets its own number.
  payload["request_token"] = "request-" + std::to_string(++_requestCount);
  envelope["app_session_id"] = "app-" + request.Field("device_id").value_or("");
  envelope["payload"] = payload;
  // The envelope can repeat a client's text, such as its device_id. Replacing invalid UTF-8 keeps
  // dump from throwing here, where nothing would catch it.
  return {.Status = status, .Body = envelope.dump(-1, ' ', false, Json::error_handler_t::replace)};
}

Json LegacyApi::Route(const Request& request, std::int64_t now, Json& envelope) {
  RequireIdentity(request);
  // The path must begin with the prefix: "/legacy/Event/Log/init" leaves "/Event/Log/init".
  const std::string path = request.Path.substr(Path.size());
  // Comes before the token check, since a client learns the other endpoints from this answer.
  if (path == EnumeratePath) return Resources(ArgumentOf(request), now);
  const auto found = std::ranges::find_if(Endpoints, [&](const auto& each) { return each.second == path; });
  if (found == Endpoints.end()) throw Refusal(404, "No such endpoint");
  const std::string& endpoint = found->first;
  // Also before the token check, so that a stale token does not keep an error from being reported.
  if (endpoint == "event_error") return LogError(ArgumentOf(request).at("error_log"));

  // Nobody needs a token, but one that is not known is replaced.
  if (const auto token = request.Field("token"); token && !_sessions.contains(Secrets::Fingerprint(*token))) {
    // The new token belongs to nobody: the client can repeat its request with it, but a member has
    // to sign in again.
    envelope["token"] = IssueToken("");
    throw Refusal(InvalidToken, "Invalid token");
  }
  if (endpoint.starts_with("member_")) return ServeMember(endpoint, request, envelope);

  const Json& argument = ArgumentOf(request);
  if (endpoint == "event_log") return {{"events_logged", CountEvents(argument.at("$learning_analytics"))}};
  // Only the end and cancel endpoints are left by now, and both get the same answer.
  if (endpoint != "user_start_activity") return EndActivity(argument);
  RequireBusinessRecord(argument);
  return _curriculum.LegacyStartPayload(argument.at("activity_id"));
}

Json LegacyApi::ServeMember(const std::string& endpoint, const Request& request, Json& envelope) {
  if (endpoint == "member_login") {
    const Json& argument = ArgumentOf(request);
    const Account& account = _accounts.WithPassword(argument.at("username"), argument.at("password"));
    return {{"user_uuid", account.Id}, {"user_account_type", account.Type}, {"token", IssueToken(account.Id)}};
  }

  const auto session = _sessions.find(Secrets::Fingerprint(request.Field("token").value_or("")));
  // An empty account id means that the token is known but nobody is signed in with it, as after a
  // logout.
  if (session == _sessions.end() || session->second.empty()) throw Refusal(401, "Not signed in");
  const Account& account = _accounts.WithId(session->second);
  if (endpoint == "member_resume_session") return {{"user_uuid", account.Id}, {"user_account_type", account.Type}};
  // The old token is forgotten and one of nobody's takes its place, so that the client's next
  // request is not met with "Invalid token".
  _sessions.erase(session);
  envelope["token"] = IssueToken("");
  return Json::object();
}

Json LegacyApi::Resources(const Json& argument, std::int64_t now) const {
  RequireTexts(argument, {"platform"});
  Require(argument.contains("environment"), "an environment");
  return {{"api_endpoints", Endpoints}, {"api_domains", {{"api_root_url", _serverUrl + "/"}}},
          {"web_pages", Json::array()}, {"content_hash", ""},
          {"reference_timestamp", now}, {"retry", {{"delay", "1"}, {"limit", "2"}}}};
}

// Or cancels it. The end of a tutorial comes without its packets.
Json LegacyApi::EndActivity(const Json& argument) const {
  // The key must be there even for a tutorial, with null as its value; a missing key throws. With
  // null, the business record is not asked for either.
  if (!argument.at("$learning_analytics").is_null()) {
    CountEvents(argument.at("$learning_analytics"));
    RequireBusinessRecord(argument);
  }
  Json answer = {{"forced_play", Json::array()}};
  if (!argument.contains("adaptive_scoring")) return answer;

  const Json& scoring = argument.at("adaptive_scoring");
  // An unknown activity is refused with 404 before any stars are given.
  const Lesson& lesson = _curriculum.LessonWithId(scoring.at("activity_id"));
  Require(scoring.at("rounds").is_array(), "a list of rounds");
  const Json score = scoring.value("score", Json());
  // Whatever is neither "CANCEL" nor "FAIL" earns full stars, a missing score included: 3 stars
  // and 15 tickets, against 1 and 5 for "FAIL".
  const int stars = score == "CANCEL" ? 0 : score == "FAIL" ? 1 : 3;
  answer["adaptive_scoring"] = {
      {"activity_id", lesson.Id}, {"stars_earned", stars}, {"tickets_earned", stars * TicketsPerStar}};
  return answer;
}

std::string LegacyApi::IssueToken(const std::string& accountId) {
  std::string token = Secrets::NewToken();
  // Only the fingerprint is kept, so each look-up has to fingerprint the token it is given.
  _sessions[Secrets::Fingerprint(token)] = accountId;
  return token;
}

}  // namespace Sample
