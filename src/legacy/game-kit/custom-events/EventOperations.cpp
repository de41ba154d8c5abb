/*
 * Runs the operations that pass a trigger on to other events or calls. GCEORandomize does so
 * directly, GCEOTimed and GCEOEngineEvent through a routine that they hand to the injected
 * service, so those two must be injected before their event reaches them. GCEOTesting subscribes
 * to nothing and watches a key instead.
 */
#include "legacy/game-kit/custom-events/EventOperations.h"

#include "host/frame/Chance.h"
#include "host/pointers/Keyboard.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CustomEventSystem {

void GCEORandomize::Describe(Description<GCEORandomize>& d) {
  d.Name(ContentName("GCEORandomize"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEORandomize::_useSelf)
      .Field("_targetEventObject", &GCEORandomize::_targetEventObject)
      .Field("_myEvents", &GCEORandomize::_myEvents)
      .Field("_triggerOnSet", &GCEORandomize::_triggerOnSet)
      .Field("_choice", &GCEORandomize::_choice)
      .Method("SetChoicevalue", &GCEORandomize::SetChoicevalue);
}

void GCEORandomize::TriggerMyLocalEvent() {
  int count = static_cast<int>(_myEvents.size());
  // The draw excludes its upper bound: with two events `Int(0, 2)` gives 0 or 1. The setter takes
  // a fixed choice as it is, so the check below has to catch one that is out of range.
  int index = _choice == ByChance ? The<Chance>().Int(0, count) : _choice;
  if (index < 0 || index >= count) throw OutOfRangeException(Format("{0} has no event {1}", Text(), index));
  _localRefEvent = _myEvents[index];
  if (!_useSelf) _targetEventObject->ChangeAction(_localRefEvent);
  if (_triggerOnSet) _localRefEvent->TriggerCustomEvent();
}

void GCEORandomize::OnDisabled() {
  // Empties the last picked event for its other subscribers too, and lets it be triggered again.
  if (_localRefEvent) _localRefEvent->ClearCustomEvent();
  GameCustomEventObject::OnDisabled();
}

void GCEOTimed::Describe(Description<GCEOTimed>& d) {
  d.Name(ContentName("GCEOTimed")).Bases<GameCustomEventObject>().Field("timedEvents", &GCEOTimed::_timedEvents);
}

Routine GCEOTimed::PlaySequence() {
  // No yield stands between the triggers, so the events are set off in the same step. The yield at
  // the end makes this function a coroutine.
  for (auto& event : _timedEvents) event->TriggerCustomEvent();
  co_yield 0s;
}

void GCEOEngineEvent::Describe(Description<GCEOEngineEvent>& d) {
  d.Name(ContentName("GCEOEngineEvent"))
      .Bases<GameCustomEventObject>()
      .Field("_myEngineEvent", &GCEOEngineEvent::_myEngineEvent);
}

Routine GCEOEngineEvent::PlaySequence() {
  _myEngineEvent.Invoke();
  co_yield 0s;
}

void GCEOTesting::Describe(Description<GCEOTesting>& d) {
  d.Name(ContentName("GCEOTesting"))
      .Field("_event1", &GCEOTesting::_event1)
      .Field("_keyBinding", &GCEOTesting::_keyBinding);
}

void GCEOTesting::OnUpdate() {
  if (The<Keyboard>().WentDown(_keyBinding)) _event1->TriggerCustomEvent();
}

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
