/*
 * Drives a real Platform over HTTP and checks its replies, its log, its memory file and its
 * recorded requests. The fixture's Launch builds the platform on a folder and a clock that the
 * test controls; Post adds the current token, Call unwraps a successful envelope and Status yields
 * just the code. A second Launch stands for a new run on the same memory file.
 */
#include "sample/platform/Platform.h"

#include <gmock/gmock.h>
#include <httplib.h>

#include <future>
#include <sstream>

namespace Sample {
namespace {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Key;
using testing::Not;

Json Credential(const std::string& email, const std::string& password) {
  return {{"credential", {{"username", email}, {"password", password}, {"username_type", "email"}}}};
}

// The events of an activity played to its end.
Json Summary(int right, int wrong) {
  // The right answers come first. Summary(0, 0) still holds the completion event, so it counts as
  // a finished play, unlike an empty array.
  Json events = Json::array();
  for (int i = 0; i < right + wrong; ++i) {
    events.push_back({{"type", "activity.scoring"}, {"data", {{"scoring_info", {{"score", i < right ? 1 : 0}}}}}});
  }
  events.push_back({{"type", "activity.complete"}, {"data", Json::object()}});
  return events;
}

class PlatformTest : public testing::Test {
 protected:
  PlatformTest() { Launch(); }
  ~PlatformTest() override { std::filesystem::remove_all(_folder); }

  void Launch() {
    // emplace destroys an earlier platform before it builds the next, so two never share the
    // memory file.
    _platform.emplace(Options{.Offered = {"multiple-choice"},
                              .ContentFolders = {_folder / "over", _folder / "under"},
                              .MemoryFile = _folder / "memory.json",
                              .Log = &_log,
                              .Now = [this] { return _now.load(); }});
  }

  httplib::Result Get(const std::string& path, const httplib::Headers& headers = {}) {
    return httplib::Client(_platform->ServerUrl()).Get(path, headers);
  }

  httplib::Result Post(const std::string& path, const Json& arguments = nullptr) {
    // Without arguments the form carries the text null, which the platform reads as a null value.
    httplib::Params form = {{"arguments", arguments.dump()}};
    if (!_token.empty()) form.emplace("token", _token);
    return httplib::Client(_platform->ServerUrl()).Post(path, form);
  }

  // 0 if there is no answer.
  int Status(const std::string& path, const Json& arguments = nullptr) {
    const auto reply = Post(path, arguments);
    return reply ? reply->status : 0;
  }

  Json Call(const std::string& path, const Json& arguments = nullptr) {
    const Json envelope = Json::parse(Post(path, arguments)->body);
    EXPECT_EQ(envelope.at("success"), "TRUE") << path << " " << envelope;
    return envelope.at("payload");
  }

  void SignInTeacher() { _token = Call("/User/Login/", Credential("teacher@example.com", "sunshine")).at("token"); }

  Json Hub(const std::string& child, const std::string& offset = "00:00:00") {
    return Call("/Hub/Get/", {{"timezone_offset", offset}, {"profile_id", child}});
  }

  int End(const std::string& child, const Json& activity, const Json& summary) {
    const Json arguments = {{"activity_id", activity}, {"scoring_summary", summary}, {"profile_id", child}};
    return Call("/Activity/End/", arguments).at("completed_activity_info").at("stars_earned");
  }

  // The process number keeps test processes that run at once out of each other's files.
  const std::filesystem::path _folder = testing::TempDir() + "sample-platform-" + std::to_string(getpid());
  // Noon UTC on a fixed day, so that plays fall well inside one day. It is atomic because the
  // platform's threads read it while a test moves it.
  std::atomic<std::chrono::system_clock::time_point> _now{std::chrono::sys_days(std::chrono::days(20000)) + 12h};
  std::ostringstream _log;
  // Declared after the clock and the log, and so destroyed before them, because its threads use
  // both.
  std::optional<Platform> _platform;
  std::string _token;
};

// ValidateLogin must return the very payload of the login, token included. The final pattern
// covers the whole log: two requests for each of five cases, ten lines with no room for a secret.
TEST_F(PlatformTest, SignsInEachKindOfAccountAndKeepsItsSecrets) {
  const struct {
    std::string Path;
    Json Arguments;
    std::string Type;
  } cases[] = {
      {"/User/Login/", Credential("Teacher@example.com", "sunshine"), "teacher"},
      {"/User/Login/", Credential("parent@example.com", "rainbow"), "parent"},
      {"/User/SsoLogin/", {{"provider", "clever"}, {"code", "teacher-code"}}, "teacher"},
      {"/User/SsoLogin/", {{"provider", "classlink"}, {"code", "student-code"}}, "ssostudent"},
      {"/User/ValidateToken/", {{"token", "family-token"}, {"profile_id", "ivy"}}, "homeschool_student"},
  };
  for (const auto& [path, arguments, type] : cases) {
    const Json login = Call(path, arguments);
    EXPECT_EQ(login.at("user_info").at("user_type"), type);
    _token = login.at("token");
    EXPECT_EQ(Call("/User/ValidateLogin/", Json::object()), login);
    EXPECT_THAT(ReadJsonFile(_folder / "memory.json").dump(), Not(HasSubstr(_token)));
  }
  EXPECT_THAT(_log.str(), testing::MatchesRegex("(POST /User/[A-Za-z]+/ 200\n){10}"));
}

TEST_F(PlatformTest, RefusesWhatIsWrongOrSomebodyElses) {
  const Json hubOfMia = {{"timezone_offset", "00:00:00"}, {"profile_id", "mia"}};
  EXPECT_EQ(Status("/Hub/Get/", hubOfMia), 401);
  _token = "made-up";
  EXPECT_EQ(Status("/User/ValidateLogin/"), 401);
  // Logging events needs no session, so even an unknown token is accepted.
  EXPECT_EQ(Status("/Event/Log/", {{"events", Json::array()}}), 200);

  SignInTeacher();
  // Each case fails for its own reason: null arguments lack a credential (400), "noon" holds no
  // numbers (400), 13 lies past the twelve pictures (400), and ivy is not the teacher's child
  // (403).
  const struct {
    std::string Path;
    Json Arguments;
    int Status;
  } cases[] = {
      {"/User/Login/", Credential("teacher@example.com", "rainbow"), 401},
      {"/User/Login/", Credential("", ""), 401},
      {"/User/Login/", nullptr, 400},
      {"/User/SsoLogin/", {{"provider", "classlink"}, {"code", "teacher-code"}}, 401},
      {"/User/ValidateToken/", {{"token", "family-token"}, {"profile_id", "mia"}}, 403},
      {"/Hub/Get/", {{"timezone_offset", "00:00:00"}, {"profile_id", "ivy"}}, 403},
      {"/Hub/Get/", {{"timezone_offset", "noon"}, {"profile_id", "mia"}}, 400},
      {"/Activity/Start/", {{"activity_id", "3101"}, {"profile_id", "ivy"}}, 403},
      {"/Activity/Start/", {{"activity_id", "unknown"}, {"profile_id", "mia"}}, 404},
      {"/Profile/SavePicturePassword/", {{"picture_id", "13"}, {"profile_id", "mia"}}, 400},
      {"/Teacher/SetDefaultClassroom/", {{"teacher_id", "parent-1"}, {"classroom_id", "All"}}, 403},
      {"/Teacher/SetDefaultClassroom/", {{"teacher_id", "teacher-1"}, {"classroom_id", "unknown"}}, 403},
  };
  for (const auto& [path, arguments, status] : cases) {
    const Json envelope = Json::parse(Post(path, arguments)->body);
    EXPECT_EQ(envelope.at("success"), "FALSE") << path << arguments;
    EXPECT_EQ(envelope.at("payload").at("error").at("code"), status) << path << arguments;
  }
}

TEST_F(PlatformTest, PlayingEarnsStarsFillsTheMeterAndChangesTheHub) {
  SignInTeacher();
  EXPECT_EQ(Hub("leo").at("hub_events").at("ftue_status"), "intro");
  // Stars follow the share of right answers: 3 of 8 gives 1, 4 of 8 gives 2, 154 of 200 is exactly
  // 77% and gives 3, and no answers at all give 3. Each finished play adds 25 to the meter up to
  // 100; the empty array is a cancelled play and adds nothing.
  const struct {
    Json Events;
    int Stars, MeterBefore, MeterAfter;
    std::string Tour;
  } plays[] = {
      {Summary(3, 5), 1, 0, 25, "in_progress"},  {Json::array(), 0, 25, 25, "in_progress"},
      {Summary(4, 4), 2, 25, 50, "in_progress"}, {Summary(154, 46), 3, 50, 75, "outro"},
      {Summary(0, 0), 3, 75, 100, "completed"},  {Summary(3, 1), 2, 100, 100, "completed"},
  };
  for (const auto& [events, stars, before, after, tour] : plays) {
    const Json first = Hub("leo").at("activities").at(0).at("activity_id");
    const Json start = Call("/Activity/Start/", {{"activity_id", first}, {"profile_id", "leo"}});
    EXPECT_EQ(start.at("activity_info").at("activity_id"), first);
    EXPECT_EQ(End("leo", first, events), stars);

    const Json hub = Hub("leo");
    // A finished play must push its activity off the first place, and a cancelled one must leave
    // it there.
    EXPECT_EQ(hub.at("activities").at(0).at("activity_id") == first, events.empty());
    EXPECT_EQ(hub.at("daily_meter"), (Json{{"previous_percentage", before}, {"current_percentage", after}}));
    EXPECT_EQ(hub.at("hub_events").at("ftue_status"), tour);
  }
  EXPECT_EQ(Hub("mia").at("daily_meter").at("current_percentage"), 0);

  // It is now 01:00 UTC on the next day. At -03:30 it is still 21:30 on the day of the plays, so
  // the meter stands; at UTC a new day has begun and it is empty.
  _now = _now.load() + 13h;
  EXPECT_EQ(Hub("leo", "-03:30:00").at("daily_meter").at("current_percentage"), 100);
  EXPECT_EQ(Hub("leo", "00:00:00").at("daily_meter").at("current_percentage"), 0);
}

// Stop and Start keep the object and so its state; Launch makes a new one that knows only what the
// memory file holds, which includes the session behind _token.
TEST_F(PlatformTest, RemembersThroughAStopAndFromOneRunToTheNext) {
  SignInTeacher();
  Call("/Profile/SavePicturePassword/", {{"picture_id", "7"}, {"profile_id", "leo"}});
  Call("/Teacher/SetDefaultClassroom/", {{"teacher_id", "teacher-1"}, {"classroom_id", "owls"}});
  _platform->Stop();
  EXPECT_EQ(Status("/Resource/Enumerate/"), 0);
  _platform->Start();
  End("mia", "3101", Summary(1, 0));

  Launch();
  const Json user = Call("/User/ValidateLogin/").at("user_info");
  EXPECT_EQ(user.at("attributes").at("default_classroom_id"), "owls");
  EXPECT_EQ(user.at("/classroom_info/0/profile_info/1/attributes/picture_password"_json_pointer), 7);
  EXPECT_EQ(Hub("mia").at("daily_meter").at("current_percentage"), 25);
}

TEST_F(PlatformTest, ServesTheContentThatItNamesAndNothingElse) {
  WriteJsonFile(_folder / "over/activities/catalog.json", 1);
  WriteJsonFile(_folder / "under/activities/catalog.json", 2);
  WriteJsonFile(_folder / "under/a video", 123456);
  SignInTeacher();

  const std::string root = Json::parse(Get("/root.json")->body).at("payload").at("api_domains").at("site_root_url");
  EXPECT_EQ(root, _platform->ServerUrl() + "/content");
  EXPECT_EQ(Hub("mia").at("/activities/0/hub_data/catalog_urls/0"_json_pointer),
            root + "/catalogues/hear-the-start.box.json");
  // "over" is listed before "under", so its catalog, with the content 1, hides the other.
  EXPECT_EQ(Get("/content/activities/catalog.json")->body, "1\n");
  const auto part = Get("/content/a%20video", {{"Range", "bytes=2-3"}});
  EXPECT_EQ(part->status, 206);
  EXPECT_EQ(part->body, "34");
  EXPECT_EQ(Get("/content/activities")->status, 404);
  EXPECT_EQ(Get("/content/%2e%2e/memory.json")->status, 403);
  // After the prefix /content/ an absolute path remains, which would replace the folder it is
  // joined to.
  EXPECT_EQ(Get("/content/" + (_folder / "memory.json").string())->status, 403);
}

TEST_F(PlatformTest, RecordsFormsInTheOrderSent) {
  // The body is written by hand to fix its encoding: a plus is a space, %2B a plus, %c3%a9 the two
  // bytes of é, and the lone percent sign at the end stays.
  httplib::Client(_platform->ServerUrl())
      .Post("/Resource/Enumerate/", "token=a+b%2B%c3%a9&arguments=%7B%22x%22%3A1%7D&client_info=100%",
            "application/x-www-form-urlencoded");
  const Request request = _platform->Requests("/Resource/").at(0);
  EXPECT_THAT(request.Fields, ElementsAre(Key("token"), Key("arguments"), Key("client_info")));
  EXPECT_EQ(request.Field("token"), "a b+é");
  EXPECT_EQ(request.Field("client_info"), "100%");
  EXPECT_EQ(request.Arguments, (Json{{"x", 1}}));
  EXPECT_EQ(request.Status, 200);
}

TEST_F(PlatformTest, MishapsStrikeOnlyTheChosenRequests) {
  const std::string path = "/Resource/Enumerate/";
  // One request passes, the next two are refused, and then the mishap is spent. The root document
  // is not counted, as its path does not match.
  _platform->Suffer(Mishap::Refuse().On(path).After(1).Times(2));
  EXPECT_EQ(Get("/root.json")->status, 200);
  for (int status : {200, 503, 503, 200}) EXPECT_EQ(Status(path), status);

  _platform->Suffer(Mishap::Nonsense());
  _platform->Suffer(Mishap::Answer(Reply::Success(42)).On(path));
  EXPECT_FALSE(Json::accept(Get("/root.json")->body));
  EXPECT_EQ(Call(path), 42);

  _platform->Recover();
  _platform->Suffer(Mishap::CutOff().On(path).Times(1));
  EXPECT_EQ(Status(path), 0);
  _platform->SetKillSwitch("hard");
  EXPECT_EQ(Call(path).at("kill_switch_mode"), "hard");
}

TEST_F(PlatformTest, ASlowReplyHoldsUpNeitherOtherRequestsNorTheEnd) {
  // Stop comes last, since nothing answers after it.
  for (auto end : {&Platform::Recover, &Platform::Stop}) {
    // Otherwise the loop below would see the last round's requests and not wait for the slow one.
    _platform->ForgetRequests();
    _platform->Suffer(Mishap::Slow(1h).On("/Resource/"));
    // Recording comes before the delay, so the loop below ends while this reply is still held
    // back.
    auto slow = std::async(std::launch::async, [this] { return Status("/Resource/Enumerate/"); });
    while (_platform->Requests().empty()) std::this_thread::yield();
    EXPECT_EQ(Get("/root.json")->status, 200);
    EXPECT_EQ(slow.wait_for(20ms), std::future_status::timeout);
    ((*_platform).*end)();
    EXPECT_NE(slow.wait_for(3s), std::future_status::timeout);
  }
}

}  // namespace
}  // namespace Sample
