#pragma once

#include "tests/child/PaceMeter.h"
#include "tests/child/Visit.h"

namespace Journeys {

// How long a lesson lets a child wait. It takes two visits: of a child that touches nothing, and of one that follows
// the journey.
class Pace {
 public:
  void WatchIdleChild(Playground& playground, Visit& visit);
  void WatchJourney(Playground& playground, Visit& visit);

  bool IsFilm() const { return _isFilm; }          // it has no journey to watch
  void Tell(std::ostream& diary) const;            // each wait
  std::string Row(const std::string& name) const;  // of the table that `tools/pace` makes

 private:
  bool _isFilm = false;
  Host::Duration _firstWait{}, _silence{};
  std::vector<PaceMeter::Wait> _waits;
};

}  // namespace Journeys
