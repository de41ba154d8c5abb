#include "host/timelines/ActivationTrack.h"

#include <algorithm>

#include "host/frame/Frames.h"

namespace Host {

void ActivationTrack::Show(Object& bound, Duration time, Duration timelineLength) const {
  bool isOn = std::any_of(Clips().begin(), Clips().end(), [&](auto& clip) {
    bool lastsToTheEnd = clip->Length <= 0s || clip->End() >= timelineLength - Frames::Slack;
    return time + Frames::Slack >= clip->Start && (lastsToTheEnd || time + Frames::Slack < clip->End());
  });
  static_cast<SceneObject&>(bound).SetActive(isOn);
}

}  // namespace Host
