/*
 * Answers a raised event by going through a list of calls in order, looking up each method by name
 * on its target's described type just before calling it.
 */
#include "legacy/game-kit/timeline-events/EventListener.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Timeline {

void EventListener::Call::Describe(Description<Call>& d) {
  d.Field("target", &Call::Target).Required().Field("method", &Call::Method).Field("argument", &Call::Argument);
}

void EventListener::Describe(Description<EventListener>& d) {
  d.Field("Event", &EventListener::Event)
      .Field("Response", &EventListener::_response)
      .Method("OnEventRaised", &EventListener::OnEventRaised);
}

void EventListener::OnEventRaised() {
  for (auto& call : _response) {
    auto method = TypeRegistry::Of(*call.Target).FindMethod(call.Method);
    // Ends the whole answer: calls before this one have taken effect, later ones are not made.
    if (!method) throw InvalidOperationException(Format("{0} has no method {1}", call.Target->Name(), call.Method));
    method->Call(*call.Target, call.Argument);
  }
}

}  // namespace Ombrel::Keldra::Reading::Timeline
