#include "app/activity-events/ActivityState.h"

namespace Ombrel::ActivityFramework {

using namespace Host;

void ActivityState::Describe(Description<ActivityState>& d) {
  d.Bases<IStateInitialization>().Inject(&ActivityState::SetContainer);
}

void ActivityState::SetContainer(Injected<ApplicationFramework::IStateContainer> container,
                                 Injected<ApplicationStateLoader::Loading::LoadingScreenActions> loadingScreenActions,
                                 Injected<ActivityFramework::ActivityEvents> activityEvents) {
  _stateContainer = std::move(container);
  _loadingScreenActions = std::move(loadingScreenActions);
  _activityEvents = std::move(activityEvents);
  _activityEvents->PauseEvent->Register({this, &ActivityState::OnPause});
  _activityEvents->ActivityCancelEvent->Register({this, &ActivityState::OnOver});
  _activityEvents->ActivityEndEvent->Register({this, &ActivityState::OnOver});
}

// A popup may still lie over the activity. The way back must not wait until somebody answers it.
void ActivityState::OnOver() {
  _isOver = true;
  _hold.Set(false);
}

void ActivityState::StartState() {
  if (_activityEvents) _activityEvents->ActivityStartEvent->RaiseEvent();
}

void ActivityState::CancelState() {
  if (_activityEvents) _activityEvents->ActivityCancelEvent->RaiseEvent();
}

void ActivityState::EndState() {
  if (_activityEvents) _activityEvents->ActivityEndEvent->RaiseEvent();
}

void ActivityState::OnApplicationPause(bool isPaused) {
  if (_activityEvents && !_activityEvents->PauseEvent->IsHeld) _activityEvents->PauseEvent->RaiseEvent(isPaused);
}

}  // namespace Ombrel::ActivityFramework
