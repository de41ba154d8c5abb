#include "app/activity-events/ActivityState.h"

namespace Ombrel::ActivityFramework {

using namespace Host;

void ActivityState::Describe(Description<ActivityState>& d) {
  d.Bases<IStateInitialization>().Inject(&ActivityState::SetContainer);
}

void ActivityState::SetContainer(Injected<ApplicationFramework::IStateContainer> container,
                                 Injected<ApplicationStateLoader::Loading::LoadingScreenActions> loadingScreenActions,
                                 Injected<ActivityFramework::ActivityEvents> activityEvents) {
  Container = std::move(container);
  LoadingScreenActions = std::move(loadingScreenActions);
  ActivityEvents = std::move(activityEvents);
  ActivityEvents->PauseEvent->Register({this, &ActivityState::OnPause});
  ActivityEvents->ActivityCancelEvent->Register({this, &ActivityState::OnOver});
  ActivityEvents->ActivityEndEvent->Register({this, &ActivityState::OnOver});
}

// The way back must not wait for an answer.
void ActivityState::OnOver() {
  _isOver = true;
  _hold.Set(false);
}

void ActivityState::StartState() {
  if (ActivityEvents) ActivityEvents->ActivityStartEvent->RaiseEvent();
}

void ActivityState::CancelState() {
  if (ActivityEvents) ActivityEvents->ActivityCancelEvent->RaiseEvent();
}

void ActivityState::EndState() {
  if (ActivityEvents) ActivityEvents->ActivityEndEvent->RaiseEvent();
}

void ActivityState::OnApplicationPause(bool isPaused) {
  if (ActivityEvents && !ActivityEvents->PauseEvent->IsHeld) ActivityEvents->PauseEvent->RaiseEvent(isPaused);
}

}  // namespace Ombrel::ActivityFramework
