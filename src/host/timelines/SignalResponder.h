#pragma once
#include <map>
#include <string>

#include "host/scene/Responses.h"
#include "host/timelines/Marker.h"

namespace Host {

// Answers the signals that reach its object with the calls that content wires up:
// "responses": {"StarLanded": [{"target": "Sparkles", "method": "Play"}]}.
class SignalResponder final : public Component, public virtual IMarkerListener {
 public:
  static void Describe(Description<SignalResponder>& d);

  void OnMarker(Marker& marker) override;

 private:
  std::map<std::string, Responses> _responses;
};

}  // namespace Host
