#pragma once

#include <ostream>

#include "host/Host.h"
#include "tests/child/Hand.h"
#include "tests/child/Playground.h"
#include "tests/child/Reports.h"
#include "tests/child/Script.h"

namespace Journeys {

// The child that plays by itself. It waits until a step can be done, does it with a finger through the real
// pointers, and throws if its patience ends first.
class Child {
 public:
  static constexpr Host::Duration Patience{60};
  static constexpr Host::Duration BetweenLooks{0.2};

  explicit Child(Playground& playground) : Reported(playground.Platform), _playground(playground), _hand(playground) {}

  void Play(const Script& script);
  void Play(std::string_view lines) { Play(ParseScript(lines)); }

  bool Try(const Step& step);  // does it if that can be done now
  void WaitUntil(const std::function<bool()>& condition, const std::string& purpose,
                 Host::Duration patience = Patience);
  void TakePicture(const std::string& name);

  Reports Reported;
  std::ostream* Diary = nullptr;    // gets a line for each step
  Host::Files::Path PictureFolder;  // without one no pictures are taken
  std::vector<Host::Files::Path> Pictures;

 private:
  void BeginAtTheHub(const std::vector<std::string>& lessons);
  bool TryReachingTheHub();
  bool TryWay(const Script& way);
  bool TryPicture(const std::string& name);
  bool HasHeard(const std::string& clip);
  bool HasReported(const Step& step);

  Playground& _playground;
  Hand _hand;
};

}  // namespace Journeys
