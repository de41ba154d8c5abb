#pragma once

#include "host/Host.h"
#include "sample/platform/Platform.h"

namespace Journeys {

// Ticks off what the app has told the platform, each thing once. `wanted` need only be a part of what was
// sent: members that it leaves out don't count, and null fits all.
class Reports {
 public:
  explicit Reports(const Sample::Platform& platform) : _platform(platform) {}

  bool TickRequest(const std::string& path, const Host::Json& wanted);  // one that came after the last ticked
  bool TickEvent(const std::string& type, const Host::Json& wanted);    // in any order: those of a frame may swap

  // A legacy game tells only its session, which lasts two seconds longer.
  static bool HasScored(const Host::Json& wanted);

  std::vector<Host::Json> Events(const std::string& type) const;  // the data of all that the platform accepted

 private:
  const Sample::Platform& _platform;
  std::size_t _nextRequest = 0;
  std::set<std::pair<std::string, std::size_t>> _tickedEvents;
};

}  // namespace Journeys
