/*
 * Answers the web API's calls: Answer turns Route's result into an envelope and exceptions into
 * failures, and Route matches the path and, where an endpoint needs a session, checks it first. A
 * login stores its token's fingerprint in _memory, later calls find the account by it, and those
 * about a child also check that the child is the account's own. Changes go to _memory and are
 * saved at once. Nothing here locks; Platform calls it under its mutex.
 */
#include "sample/platform/WebApi.h"

#include <charconv>
#include <cstdio>

#include "sample/platform/Secrets.h"

namespace Sample {
namespace {

constexpr int PasswordPictures = 12;
constexpr const char* Homeschool = "homeschool";

// Reads "05:30:00" or "-07:00:00".
std::chrono::seconds ReadTimezoneOffset(const std::string& text) {
  // The sign is read apart from the numbers, as "-00:30:00" would otherwise lose it with its zero
  // hours. "-03:30:00" gives -(3 * 3600 + 30 * 60) = -12600 seconds.
  const bool west = text.starts_with('-');
  int hours = 0, minutes = 0, seconds = 0;
  if (std::sscanf(text.c_str() + (west ? 1 : 0), "%2d:%2d:%2d", &hours, &minutes, &seconds) != 3) {
    throw Refusal(400, "Not a time zone offset");
  }
  const std::chrono::seconds offset(hours * 3600 + minutes * 60 + seconds);
  return west ? -offset : offset;
}

const Json& List(const Json& arguments, const std::string& name) {
  // A missing value throws here and is answered with 400 as well.
  if (!arguments.at(name).is_array()) throw Refusal(400, name + " must be a list");
  return arguments.at(name);
}

// Throws for a child that is not the account's, so callers may call it for the check alone.
std::string OwnChild(const Account& account, const Json& arguments) {
  std::string childId = arguments.at("profile_id");
  if (!account.HasChild(childId)) throw Refusal(403, "This profile belongs to another account");
  return childId;
}

}  // namespace

WebApi::WebApi(const Options& options, const std::string& serverUrl, const std::string& contentRoot)
    : _options(options),
      _contentRoot(contentRoot),
      _accounts(ReadJsonFile(options.AccountsFile)),
      _curriculum(*options.Lessons, contentRoot),
      _legacy(_accounts, _curriculum, serverUrl) {
  Offer(options.Offered);
  // Without a memory file, as in a first run, _memory stays empty.
  if (std::filesystem::exists(options.MemoryFile)) nlohmann::json(ReadJsonFile(options.MemoryFile)).get_to(_memory);
}

Reply WebApi::Answer(const Request& request) {
  // The order of the handlers matters: both special exceptions are also std::exception, whose
  // handler would turn them into a 500.
  try {
    if (request.Path.starts_with(LegacyApi::Path)) return _legacy.Answer(request, Now().time_since_epoch().count());
    return Reply::Success(Route(request));
  } catch (const Refusal& refusal) {
    return Reply::Failure(refusal.Status(), refusal.what());
  } catch (const Json::exception& error) {
    return Reply::Failure(400, std::string("Missing or mistyped value: ") + error.what());
  } catch (const std::exception& error) {
    return Reply::Failure(500, error.what());
  }
}

Json WebApi::Route(const Request& request) {
  const std::string& path = request.Path;
  const Json& arguments = request.Arguments;

  // Open to all: the app uses these before anybody has signed in.
  if (path == "/Resource/Enumerate/") return Resources();
  if (path == "/Event/Log/") return {{"events_logged", List(arguments, "events").size()}};
  if (path == "/Activity/DevStartActivity/") return StartActivity(arguments);
  if (path == "/User/Login/") return Login(arguments);
  if (path == "/User/SsoLogin/") return SsoLogin(arguments);
  if (path == "/User/ValidateToken/") return HomeschoolLogin(arguments);

  if (path == "/User/ValidateLogin/") return LoginPayload(SignedIn(request), request.Field("token").value_or(""));
  if (path == "/Teacher/SetDefaultClassroom/") return SetDefaultClassroom(SignedIn(request), arguments);

  // ChildOf throws before the endpoint is entered, so nothing changes without a session and a
  // child of the account's own.
  if (path == "/Profile/SavePicturePassword/") return SavePicturePassword(ChildOf(request), arguments);
  if (path == "/Hub/Get/") return Hub(ChildOf(request), arguments);
  if (path == "/Activity/End/") return EndActivity(ChildOf(request), arguments);
  if (path == "/Activity/Start/") {
    // Called only for its checks.
    ChildOf(request);
    return StartActivity(arguments);
  }
  throw Refusal(404, "No such endpoint");
}

Json WebApi::Resources() const {
  return {{"kill_switch_mode", _killSwitch}, {"api_domains", {{"site_root_url", _contentRoot}}}};
}

Json WebApi::Login(const Json& arguments) {
  const Json& credential = arguments.at("credential");
  if (credential.at("username_type") != "email") throw Refusal(400, "User names are e-mail addresses");
  return OpenSession(_accounts.WithPassword(credential.at("username"), credential.at("password")));
}

Json WebApi::SsoLogin(const Json& arguments) {
  // Homeschool links must go through HomeschoolLogin, which also checks the child.
  if (arguments.at("provider") == Homeschool) throw Refusal(400, "Not a single sign-on provider");
  return OpenSession(_accounts.WithLink(arguments.at("provider"), arguments.at("code")));
}

Json WebApi::HomeschoolLogin(const Json& arguments) {
  const Account& account = _accounts.WithLink(Homeschool, arguments.at("token"));
  // The check precedes the session, so a wrong child opens none.
  OwnChild(account, arguments);
  return OpenSession(account);
}

Json WebApi::SetDefaultClassroom(const Account& account, const Json& arguments) {
  const std::string classroomId = arguments.at("classroom_id");
  if (account.Type != "teacher" || arguments.at("teacher_id") != account.Id) throw Refusal(403, "Not this teacher");
  // "All" is accepted without being one of the account's classrooms.
  if (classroomId != "All" && !account.HasClassroom(classroomId)) throw Refusal(403, "Not this teacher's classroom");
  _memory.DefaultClassrooms[account.Id] = classroomId;
  Save();
  return Json::object();
}

Json WebApi::SavePicturePassword(const std::string& childId, const Json& arguments) {
  const std::string text = arguments.at("picture_id");
  const char* end = text.data() + text.size();
  int picture = 0;
  // The number must fill the whole text, so "7x" is refused; empty text leaves 0, which is below
  // the range.
  if (std::from_chars(text.data(), end, picture).ptr != end || picture < 1 || picture > PasswordPictures) {
    throw Refusal(400, "No such picture");
  }
  _memory.PicturePasswords[childId] = picture;
  Save();
  return {{"picture_id", text}};
}

Json WebApi::Hub(const std::string& childId, const Json& arguments) {
  const std::chrono::seconds offset = ReadTimezoneOffset(arguments.at("timezone_offset"));
  // Shifts to local time, cuts to the day and shifts back. At 01:00 UTC with -03:30 it is 21:30 of
  // the day before, whose midnight is 03:30 UTC.
  const std::chrono::sys_seconds midnight = std::chrono::floor<std::chrono::days>(Now() + offset) - offset;
  // Creates an empty record on a child's first visit.
  Progress& progress = _memory.Children[childId];
  const std::string tour = _accounts.ChildWithId(childId).Newcomer ? progress.TourStatus() : "completed";

  Json hub = {{"activities", _curriculum.Recommend(progress)},
              {"daily_meter",
               {{"previous_percentage", progress.PreviousMeter(midnight)},
                {"current_percentage", progress.CurrentMeter(midnight)}}},
              {"hub_events", {{"ftue_status", tour}}},
              {"adaptive_info", _curriculum.AdaptiveInfo()}};
  // Only now, since the meter and the tour above compare with the earlier count. After a
  // newcomer's third play this hub shows "outro" and the next "completed".
  progress.PlaysSeen = progress.Plays.size();
  Save();
  return hub;
}

Json WebApi::StartActivity(const Json& arguments) const {
  return _curriculum.StartPayload(arguments.at("activity_id"));
}

Json WebApi::EndActivity(const std::string& childId, const Json& arguments) {
  const Lesson& lesson = _curriculum.LessonWithId(arguments.at("activity_id"));
  const Json& summary = List(arguments, "scoring_summary");
  // An empty list means the activity was broken off: no stars and no play recorded, so the meter
  // stays.
  const bool cancelled = summary.empty();
  const int stars = cancelled ? 0 : StarsFor(summary);
  if (!cancelled) {
    _memory.Children[childId].Plays.push_back({lesson.Id, stars, Now().time_since_epoch().count()});
    Save();
  }
  return {{"completed_activity_info", {{"stars_earned", stars}}}};
}

const Account& WebApi::SignedIn(const Request& request) const {
  // Sessions are stored under fingerprints, so the token is hashed before the lookup.
  const auto session = _memory.Sessions.find(Secrets::Fingerprint(request.Field("token").value_or("")));
  if (session == _memory.Sessions.end()) throw Refusal(401, "Not signed in");
  return _accounts.WithId(session->second);
}

std::string WebApi::ChildOf(const Request& request) const { return OwnChild(SignedIn(request), request.Arguments); }

Json WebApi::OpenSession(const Account& account) {
  // Only the fingerprint is kept, so ValidateLogin has to take the token for its payload from the
  // request.
  const std::string token = Secrets::NewToken();
  _memory.Sessions[Secrets::Fingerprint(token)] = account.Id;
  Save();
  return LoginPayload(account, token);
}

Json WebApi::LoginPayload(const Account& account, const std::string& token) const {
  Json attributes = {{"name", account.Name}};
  // Absent until the account has chosen one.
  if (_memory.DefaultClassrooms.contains(account.Id)) {
    attributes["default_classroom_id"] = _memory.DefaultClassrooms.at(account.Id);
  }
  Json classrooms = Json::array();
  for (const Classroom& classroom : account.Classrooms) {
    classrooms.push_back({{"classroom_id", classroom.Id},
                          {"attributes", {{"name", classroom.Name}}},
                          {"profile_info", Profiles(classroom.ChildIds)}});
  }
  return {{"user_info",
           {{"user_id", account.Id},
            {"user_type", account.Type},
            {"attributes", attributes},
            {"profile_info", Profiles(account.ChildIds)},
            {"classroom_info", classrooms}}},
          {"token", token}};
}

Json WebApi::Profiles(const std::vector<std::string>& childIds) const {
  Json profiles = Json::array();
  for (const std::string& id : childIds) {
    const Child& child = _accounts.ChildWithId(id);
    // A picture saved through the API outranks the one in the accounts file.
    const int picture = _memory.PicturePasswords.contains(id) ? _memory.PicturePasswords.at(id) : child.PicturePassword;
    profiles.push_back(
        {{"profile_id", id},
         {"attributes", {{"name", child.Name}, {"avatar", child.Avatar}, {"picture_password", picture}}}});
  }
  return profiles;
}

// Whole seconds, the unit of the play times and of midnight.
std::chrono::sys_seconds WebApi::Now() const { return std::chrono::floor<std::chrono::seconds>(_options.Now()); }

void WebApi::Save() const {
  // With no memory file set, changes last only as long as this object.
  if (!_options.MemoryFile.empty()) WriteJsonFile(_options.MemoryFile, Json(nlohmann::json(_memory)));
}

}  // namespace Sample
