/*
 * Plays a drop on the animator and follows it by the tags of its states, looked at once a frame.
 */
#include "presentation/themes/toy-vehicle/Dropper.h"

#include "host/tasks/Waits.h"

namespace Ombrel::ReadingZoomcartTheme {

using namespace Host;

void Dropper::Describe(Description<Dropper>& d) {
  d.Field("_animator", &Dropper::_animator)
      .Field("_dropperTransform", &Dropper::_dropperTransform)
      .Field("_triggerName", &Dropper::_triggerName);
}

Task<> Dropper::DropAtPosition(CancelToken token) {
  _animator->SetTrigger(_triggerName);
  // An animator still in "End" from an earlier drop would pass the second wait at once, so
  // "Traverse" has to be seen first.
  co_await WaitUntilTag("Traverse", token);
  co_await WaitUntilTag("End", token);
}

Task<> Dropper::Reset(CancelToken token) {
  _animator->SetTrigger(ResetTriggerHash);
  co_await EndOfFrame(token);
}

Task<> Dropper::WaitUntilTag(std::string tag, CancelToken token) {
  while (!IsDestroyed() && !_animator->State().HasTag(tag)) co_await EndOfFrame(token);
}

}  // namespace Ombrel::ReadingZoomcartTheme
