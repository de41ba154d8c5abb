#include "tests/child/UnluckyChild.h"

#include <regex>
#include <set>

#include "tests/child/QuitMenu.h"
#include "tests/child/Sight.h"

namespace Journeys {

using namespace Host;
using Sample::Mishap;

constexpr auto HubPath = "/Hub/Get/";
constexpr auto WordBundle = "/shared.words.";
constexpr auto TryAgain = "PopupButton Try Again";                                              // of the hub
constexpr const char* BackToTheHub[] = {"PopupButton OK", "PopupButton Return", "BackButton"};  // of an apology
constexpr Duration PatienceWithSilence = 30s, PatienceWithAll = 300s;

// What the app says when something could not be had. Anything else is a fault of its own.
static const std::regex Consequence(
    "can't be fetched|Api error|parse error|[Cc]atalog|Activity Preloader Failed|canceling activity|"
    "could not be (reported|entered)|[Ff]ailed to [Ll]oad|Failed to download|catch: (Video|Intro|Song)|Failed to Open|"
    "There is no template|Background Music not found|WebRequestFailed|Web request to|Fetching asset|preload asset "
    "bundle|"
    "Deserialization|Connection Failed|Enumerate failed|LoadingActivityStateConfiguration|(Load|Decode)Failed|"
    "Video Start event was never sent|issue with the video url");

const std::map<std::string, Mishap> UnluckyChild::Mishaps{
    {"refused", Mishap::Refuse()}, {"cut-off", Mishap::CutOff()}, {"nonsense", Mishap::Nonsense()}};

std::vector<std::string> UnluckyChild::RequestsOf(const Sample::Lesson& lesson) {
  Playground playground({.Frame = Visit::TestFrameOf(lesson)});
  Child child(playground);
  Visit(playground, child, lesson).PlayJourney();
  auto requests = playground.Platform.Requests();
  requests.erase(requests.begin(), std::ranges::find(requests, HubPath, &Sample::Request::Path) + 1);

  std::vector<std::string> paths;
  for (auto& request : requests) {
    auto& path = request.Path;
    auto word = path.find(WordBundle);
    auto kind = word == path.npos ? path : path.substr(0, word) + WordBundle;
    if (std::ranges::none_of(paths, [&](auto& known) { return known.starts_with(kind); })) paths.push_back(path);
  }
  return paths;
}

void UnluckyChild::Play(const std::string& mishap, const std::string& path) {
  try {
    _playground.Platform.Suffer(Mishaps.at(mishap).On(path).After(path == HubPath));
    PlayOnce(path);
    PlayAgain();
  } catch (const std::exception& error) {
    throw Exception(Format("With {0} {1}: {2}\nTo repeat it: tools/journey --unlucky {1}:{0} {3}", path, mishap,
                           error.what(), _lesson.Name));
  }
}

void UnluckyChild::PlayOnce(const std::string& path) {
  _child.Play("lesson " + _lesson.Name);
  Leftovers leftovers;
  _child.Play("tap Box1");
  _child.WaitUntil(Sight::IsLoading, "the loading screen");
  Follow(Visit::JourneyOf(_lesson));
  bool wasInterrupted = GoHome();
  leftovers.ThrowUnlessGoneSoon(_playground);
  ExpectOnlyConsequences(path, wasInterrupted);
}

// To the script's end, unless a message or the hub has taken the lesson's place.
bool UnluckyChild::Follow(const Script& script) {
  return std::ranges::all_of(script, [this](auto& step) { return GoOn(step); });
}

static bool CanTap(const std::string& button) { return bool(Sight::Touchable(button)); }

// What it waits for may be what is lost. If it would have told the child what to do, the child wants to leave. When
// there is nothing to do, it repeats its last tap: a book that could not turn its page is still at the one before. Then
// it leaves this step out, for it may be an extra; but it must get on with the next.
bool UnluckyChild::GoOn(const Step& step) {
  if (step.Verb == Verb::Score) return true;
  auto ways = step.Verb == Verb::Which ? step.Ways : std::vector<Script>{{step}};
  auto way = ways.end();
  bool isHeldUp = false;
  auto silence = _playground.Time() + PatienceWithSilence;
  std::set<std::string> known;
  auto hearsNews = [&] {
    auto isNew = [&](auto& clip) { return known.insert(clip).second; };
    return std::ranges::count_if(_playground.Heard, isNew) > 0;
  };
  auto goesOn = [&] {
    if (hearsNews()) silence = _playground.Time() + PatienceWithSilence;
    isHeldUp = Sight::IsAtTheHub() || CanTap(TryAgain) || std::ranges::any_of(BackToTheHub, CanTap);
    if (isHeldUp) return true;
    way = std::ranges::find_if(ways, [this](auto& each) { return !each.empty() && _child.Try(each.front()); });
    if (way != ways.end() || _playground.Time() < silence) return way != ways.end();
    if (step.Verb == Verb::Hear || step.Verb == Verb::Report || step.Verb == Verb::Which) return true;
    silence = _playground.Time() + PatienceWithSilence;
    if (!_lastTap) return !std::exchange(_hasLeftOut, true);
    _child.Try(*std::exchange(_lastTap, std::nullopt));
    return false;
  };
  _child.WaitUntil(goesOn, step.Line(), PatienceWithAll);
  if (isHeldUp) return false;
  if (way != ways.end()) {
    if (step.Verb == Verb::Tap) _lastTap = step;
    if (step.IsAction()) _hasLeftOut = false;
    return Follow(Script(way->begin() + 1, way->end()));
  }
  _wantsToLeave = step.Verb == Verb::Which;
  return !_wantsToLeave;
}

// Tells whether an apology stood in the way.
bool UnluckyChild::GoHome() {
  bool wasInterrupted = false;
  auto isHome = [&] {
    if (_wantsToLeave) Leave();
    for (auto button : BackToTheHub) wasInterrupted |= _child.Try({Verb::Tap, button});
    if (CanTap(TryAgain)) _playground.Platform.Recover();
    return _child.Try({Verb::Tap, TryAgain}) || _child.Try({Verb::Hub});
  };
  _child.WaitUntil(isHome, "the way to the hub");
  _child.Play("hub");
  return wasInterrupted;
}

void UnluckyChild::Leave() {
  QuitMenu menu(_lesson);
  if (!_child.Try({Verb::Tap, menu.Yes}))
    std::ranges::any_of(menu.Open, [this](auto& button) { return _child.Try({Verb::Tap, button}); });
}

void UnluckyChild::ExpectOnlyConsequences(const std::string& path, bool wasInterrupted) {
  if (_playground.Platform.Requests(path).empty()) throw Exception("Nobody has asked for it");
  if (int ends = Visit::EndsReported(_playground, _lesson); ends > 1)
    throw Exception(Format("The platform has heard {0} ends", ends));
  auto isForStars = [](auto& clip) { return clip.find("_star") != clip.npos; };
  if (wasInterrupted && std::ranges::any_of(_playground.Heard, isForStars)) throw Exception("It has earned stars");
  if (_playground.Errors.empty() && _playground.Warnings.empty()) throw Exception("The app has logged nothing of it");
  for (auto& error : _playground.Errors)
    if (!std::regex_search(error, Consequence)) throw Exception("The app has logged: " + error);
}

void UnluckyChild::PlayAgain() {
  _playground.Platform.Recover();
  _playground.Platform.ForgetRequests();
  _playground.Errors = _playground.Warnings = _playground.Heard = {};
  Child(_playground).Play("tap Box1");
  Child(_playground).Play({Visit::JourneyOf(_lesson).front()});
}

}  // namespace Journeys
