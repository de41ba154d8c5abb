#include "tests/child/Pace.h"

namespace Journeys {

using namespace Host;

constexpr Duration IdleVisit = 180s;
constexpr Duration Blink = 1s;  // no wait

static PaceMeter MeterFor(Playground& playground, const Visit& visit) {
  return {playground, [&visit] { return visit.EndsReported() > 0; }};
}

void Pace::WatchIdleChild(Playground& playground, Visit& visit) {
  auto meter = MeterFor(playground, visit);
  visit.Open();
  playground.Pass(IdleVisit);
  _isFilm = meter.Waits().empty();
  if (!_isFilm) _firstWait = meter.Waits().front().Length;
  _silence = meter.LongestSilence();
}

void Pace::WatchJourney(Playground& playground, Visit& visit) {
  auto meter = MeterFor(playground, visit);
  visit.PlayJourney();
  _waits = meter.Waits();
  // The journey may know a way in that copies of the process don't find.
  _firstWait = std::min(_firstWait, _waits.front().Length);
  for (auto& wait : _waits) _silence = std::max(_silence, wait.Silence);
}

void Pace::Tell(std::ostream& diary) const {
  for (auto& wait : _waits)
    diary << Format("{0:5} {1:4.1f} s after \"{2}\", then {3:.0f} s of silence for an idle child: {4}\n", wait.Verdict,
                    wait.Length.count(), wait.Touched, wait.Silence.count(), fmt::join(wait.Heard, ", "));
}

std::string Pace::Row(const std::string& name) const {
  std::map<std::string, std::vector<double>> waits;  // by their verdict
  double worst = 0;
  for (auto& wait : _waits | std::views::drop(1)) {
    if (wait.Length < Blink) continue;
    waits[wait.Verdict].push_back(wait.Length.count());
    worst = std::max(worst, wait.Length.count());
  }
  auto median = [&](const std::string& verdict) {
    auto& those = waits[verdict];
    std::ranges::sort(those);
    return those.empty() ? "-" : Format("{0:.0f}", (those[(those.size() - 1) / 2] + those[those.size() / 2]) / 2);
  };
  return Format("{0:26}{1:7.0f}{2:9.0f}{3:>7}{4:>7}{5:7.0f}", name, _firstWait.count(), _silence.count(),
                median("right"), median("wrong"), worst);
}

}  // namespace Journeys
