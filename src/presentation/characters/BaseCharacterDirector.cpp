/*
 * Ties a character's director to the pause events of the app and of the activity, from the
 * injection of its dependencies until it is destroyed. Both events lead to the same OnPaused of
 * the subclass.
 */
#include "presentation/characters/BaseCharacterDirector.h"

namespace Ombrel::AnimatedCharacters::Directors {

using namespace Host;

void BaseCharacterDirector::Describe(Description<BaseCharacterDirector>& d) {
  d.Bases<ICharacterDirector>().Inject(&BaseCharacterDirector::SetDependencies);
}

void BaseCharacterDirector::SetDependencies(Injected<ApplicationEvents::ApplicationEvents> applicationEvents,
                                            Injected<ActivityFramework::ActivityEvents> activityEvents) {
  _applicationEvents = std::move(applicationEvents);
  _activityEvents = std::move(activityEvents);
  _applicationEvents->PauseEvent->Register({this, &BaseCharacterDirector::OnPaused});
  _activityEvents->PauseEvent->Register({this, &BaseCharacterDirector::OnPaused});
}

void BaseCharacterDirector::OnDestroyed() {
  // Either may still be null if the component goes before its injection. The exchange also empties
  // the member, so a second call finds nothing to leave.
  auto leave = [this](auto events) {
    if (events && events->PauseEvent) events->PauseEvent->DeRegister({this, &BaseCharacterDirector::OnPaused});
  };
  leave(std::exchange(_applicationEvents, nullptr));
  leave(std::exchange(_activityEvents, nullptr));
}

}  // namespace Ombrel::AnimatedCharacters::Directors
