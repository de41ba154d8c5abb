/*
 * Ties an operation to its event for as long as it is enabled. Enabling finds the scene's
 * reference component, takes an event from it by group and index, and subscribes either to the
 * trigger or to completion; disabling and destroying take that subscription back.
 */
#include "legacy/game-kit/custom-events/GameCustomEventObject.h"

#include "host/scene/Scenes.h"
#include "legacy/framework/ioc/Attributes.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CustomEventSystem {

void GameCustomEventObject::Describe(Description<GameCustomEventObject>& d) {
  d.Name(ContentName("GameCustomEventObject"))
      .Field("_eventType", &GameCustomEventObject::_eventType)
      .Field("_event", &GameCustomEventObject::_event)
      .Field("_eventAssetReferencer", &GameCustomEventObject::_eventAssetReferencer)
      .Field("_useOnCompleteInstead", &GameCustomEventObject::_useOnCompleteInstead)
      .Mark(Injects<&GameCustomEventObject::_routineService>());
}

void GameCustomEventObject::OnEnabled() {
  if (!_eventAssetReferencer) _eventAssetReferencer = The<Scenes>().Find<GameCustomEventAssetReference>();
  // Throws if the index does not exist; an empty entry leaves the operation without a
  // subscription.
  _eventReference = _eventAssetReferencer->EventAt(_eventType, _event);
  if (_eventReference && _useOnCompleteInstead) _eventReference->AddToOnCompleteEvent(Handler(), this);
  if (_eventReference && !_useOnCompleteInstead) _eventReference->AddToCustomEvent(Handler(), this);
  Prepare();
}

void GameCustomEventObject::OnDisabled() { Leave(); }

void GameCustomEventObject::OnDestroyed() {
  Leave();
  // Clears the trigger's subscribers; those of completion stay.
  if (_eventReference) _eventReference->ClearCustomEvent();
}

void GameCustomEventObject::Leave() {
  // An operation that was never enabled has no event to leave.
  if (!_eventReference) return;
  // `Handler` builds a new callback at each call, so removal relies on two with the same object
  // and method being equal.
  if (_useOnCompleteInstead)
    _eventReference->RemoveFromOnCompleteEvent(Handler());
  else
    _eventReference->RemoveFromCustomEvent(Handler());
}

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
