#include "tests/child/Reports.h"

#include "legacy/framework/ioc/Context.h"
#include "legacy/game-kit/session/GameSessionService.h"
#include "legacy/sdk/lifecycle/GameSdkSettings.h"

namespace Journeys {

using namespace Host;

constexpr int Accepted = 200;

static bool Fits(const Json& wanted, const Json& sent) {
  if (wanted.is_null()) return true;
  if (wanted.is_array())
    return sent.is_array() && std::equal(wanted.begin(), wanted.end(), sent.begin(), sent.end(), Fits);
  if (!wanted.is_object()) return wanted == sent;
  for (auto member = wanted.begin(); member != wanted.end(); ++member)
    if (!sent.contains(member.key()) || !Fits(*member, sent[member.key()])) return false;
  return true;
}

// The legacy side sends its arguments as a list of one.
static bool FitsRequest(const Json& wanted, const Sample::Request& request) {
  auto sent = request.Arguments;
  if (wanted.is_object() && sent.is_array() && sent.size() == 1) sent = Json(sent.front());
  if (wanted.is_object() && (sent.is_object() || sent.is_null()))
    for (auto& [name, value] : request.Fields) sent["&" + name] = value;
  return Fits(wanted, sent);
}

bool Reports::TickRequest(const std::string& path, const Json& wanted) {
  auto requests = _platform.Requests();
  for (auto i = _nextRequest; i < requests.size(); ++i) {
    if (requests[i].Path != path || requests[i].Status != Accepted || !FitsRequest(wanted, requests[i])) continue;
    _nextRequest = i + 1;
    return true;
  }
  return false;
}

bool Reports::TickEvent(const std::string& type, const Json& wanted) {
  auto events = Events(type);
  for (std::size_t i = 0; i < events.size(); ++i)
    if (Fits(wanted, events[i]) && _tickedEvents.emplace(type, i).second) return true;
  return false;
}

bool Reports::HasScored(const Json& wanted) {
  using namespace Ombrel;
  auto app = Ioc::Context::GetContext<Ioc::Context>();
  if (!app) return false;
  auto& game = app->Container().Resolve<Sdk::IGameSdkSettings>()->Container();
  if (!game.HasBindingFor<IGameSessionService>()) return false;
  auto outcome = game.Resolve<IGameSessionService>()->Outcome();
  if (!outcome) return false;

  auto sent = ParseJson(game.Resolve<JsonServices::V1::Interfaces::IJsonService>()->Serialize(outcome->Scoring));
  sent["&final_score"] = Write(outcome->FinalScore);
  if (!Fits(wanted, sent)) throw InvalidOperationException("The game's scoring is " + JsonText(sent));
  return true;
}

std::vector<Json> Reports::Events(const std::string& type) const {
  std::vector<Json> found;
  for (auto& request : _platform.Requests("/Event/Log/"))
    for (auto& event : request.Arguments["events"])
      if (request.Status == Accepted && event["type"] == type) found.push_back(event["data"]);
  return found;
}

}  // namespace Journeys
