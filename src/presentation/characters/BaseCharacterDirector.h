#pragma once
#include "app/activity-events/ActivityEvents.h"
#include "app/events/ApplicationEvents.h"
#include "host/scene/Component.h"
#include "presentation/characters/ICharacterDirector.h"

namespace Ombrel::AnimatedCharacters::Directors {

// The component on a character's root through which activities play it. It hears when the app or the activity pauses.
class BaseCharacterDirector : public Host::Component, public virtual ICharacterDirector {
 public:
  static void Describe(Host::Description<BaseCharacterDirector>& d);

 protected:
  virtual void OnPaused(bool isPaused) = 0;
  void OnDestroyed() override;  // overrides call it first

 private:
  void SetDependencies(Host::Injected<ApplicationEvents::ApplicationEvents> applicationEvents,
                       Host::Injected<ActivityFramework::ActivityEvents> activityEvents);

  Host::Injected<ApplicationEvents::ApplicationEvents> _applicationEvents;
  Host::Injected<ActivityFramework::ActivityEvents> _activityEvents;
};

}  // namespace Ombrel::AnimatedCharacters::Directors
