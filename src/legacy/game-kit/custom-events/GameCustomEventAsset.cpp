/*
 * Keeps the subscribers of an event and passes triggers on to them. Operations subscribe and are
 * queued for injection; a trigger first injects the queue, then raises the event, then starts a
 * routine that raises completion after the event's duration. `Setup` has to come before the first
 * trigger, since it supplies the injector and the routine service. The reference component
 * collects a scene's events in three groups and looks them up by index.
 */
#include "legacy/game-kit/custom-events/GameCustomEventAsset.h"

#include "legacy/framework/ioc/Injector.h"
#include "legacy/game-kit/custom-events/GameCustomEventObject.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CustomEventSystem {

void GameCustomEventAsset::Describe(Description<GameCustomEventAsset>& d) {
  d.Name(ContentName("GameCustomEventAsset"))
      .Field("_eventDuration", &GameCustomEventAsset::_eventDuration)
      .Method("TriggerCustomEvent", &GameCustomEventAsset::TriggerCustomEvent)
      .Mark(Injects<&GameCustomEventAsset::_injector, &GameCustomEventAsset::_routineService>());
}

void GameCustomEventAsset::Setup(IInjector& injector) {
  // The asset comes first, because `SetupObjects` works with the injector that this call fills in.
  injector.InjectObject(*this);
  SetupObjects();
}

void GameCustomEventAsset::SetupObjects() {
  // The reference is empty if the operation has been destroyed since, or if a completion handler
  // came without one.
  for (auto& operation : _stuffToInject)
    if (operation) _injector->InjectObject(*operation);
  _stuffToInject.clear();
}

void GameCustomEventAsset::TriggerCustomEvent() {
  SetupObjects();
  // Spent before it is raised, so a handler that triggers this same event comes back here and
  // returns.
  if (std::exchange(_isSpent, true) || _customEvent.IsEmpty()) return;
  _customEvent.Raise();
  if (!_onComplete.IsEmpty()) _routineService->Run(CompleteCallBackDelayed());
}

Routine GameCustomEventAsset::CompleteCallBackDelayed() {
  if (_eventDuration > 0s) co_yield _eventDuration;
  // Injects those that subscribed while the duration ran.
  SetupObjects();
  _onComplete.Raise();
}

void GameCustomEventAsset::AddToCustomEvent(CustomAction handler, Ref<GameCustomEventObject> source) {
  _stuffToInject.push_back(std::move(source));
  _customEvent.Add(std::move(handler));
}

void GameCustomEventAsset::RemoveFromCustomEvent(const CustomAction& handler) {
  _isSpent = false;
  _customEvent.Remove(handler);
}

void GameCustomEventAsset::ClearCustomEvent() {
  _isSpent = false;
  _customEvent.Clear();
}

void GameCustomEventAsset::AddToOnCompleteEvent(CustomAction handler, Ref<GameCustomEventObject> source) {
  _stuffToInject.push_back(std::move(source));
  _onComplete.Add(std::move(handler));
}

void GameCustomEventAsset::RemoveFromOnCompleteEvent(const CustomAction& handler) {
  // Leaving the completion readies the main event too.
  _isSpent = false;
  _onComplete.Remove(handler);
}

void GameCustomEventAssetTimed::Describe(Description<GameCustomEventAssetTimed>& d) {
  d.Name(ContentName("GameCustomEventAssetTimed"))
      .Bases<GameCustomEventAsset>()
      .Field("_delay", &GameCustomEventAssetTimed::_delay)
      .Field("_delayBefore", &GameCustomEventAssetTimed::_delayBefore);
}

Routine GameCustomEventAssetTimed::DelayedTrigger() {
  if (_delayBefore) co_yield _delay;
  // Called by its class name to reach the base; a plain call would land in the override and start
  // another routine. With `_delayBefore` it is thus decided after the delay whether the event is
  // spent.
  GameCustomEventAsset::TriggerCustomEvent();
  if (!_delayBefore) co_yield _delay;
}

void GameCustomEventAssetReference::Describe(Description<GameCustomEventAssetReference>& d) {
  d.Name(ContentName("GameCustomEventAssetReference"))
      .Field("_introEvent", &GameCustomEventAssetReference::_introEvent)
      .Field("_outroEvent", &GameCustomEventAssetReference::_outroEvent)
      .Field("_otherEvent", &GameCustomEventAssetReference::_otherEvent);
}

void GameCustomEventAssetReference::Setup(IInjector& injector) {
  for (auto group : {&_introEvent, &_outroEvent, &_otherEvent})
    for (auto& asset : *group) asset->Setup(injector);
}

void GameCustomEventAssetReference::Dispose() {
  // Lets go of the assets without touching their subscribers.
  for (auto group : {&_introEvent, &_outroEvent, &_otherEvent}) group->clear();
}

Shared<GameCustomEventAsset> GameCustomEventAssetReference::EventAt(EventType group, int index) const {
  auto& events = group == EventType::Intro ? _introEvent : group == EventType::Outro ? _outroEvent : _otherEvent;
  // In a group of two, 0 and 1 pass and 2 throws. The entry returned may still be empty, which
  // `OnEnabled` allows for.
  if (index < 0 || index >= std::ssize(events))
    throw OutOfRangeException(Format("{0} has no {1} event {2}", Owner().Name(), NameOf(group), index));
  return events[index];
}

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
