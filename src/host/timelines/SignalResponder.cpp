#include "host/timelines/SignalResponder.h"

namespace Host {

void SignalResponder::Describe(Description<SignalResponder>& d) {
  d.Bases<IMarkerListener>().Field("responses", &SignalResponder::_responses);
}

void SignalResponder::OnMarker(Marker& marker) {
  auto signalMarker = dynamic_cast<SignalMarker*>(&marker);
  if (!IsEnabled() || !signalMarker || !signalMarker->Signal) return;
  if (auto found = _responses.find(signalMarker->Signal->Name()); found != _responses.end()) found->second.Invoke();
}

}  // namespace Host
