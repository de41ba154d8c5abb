#pragma once
#include "app/activity-events/ActivityEvents.h"
#include "app/states/IStateContainer.h"
#include "app/states/LoadingScreenActions.h"
#include "host/frame/Standstill.h"
#include "host/scene/Component.h"

namespace Ombrel::ActivityFramework {

// The root of an activity's scene. It tells the rest of the app that the activity has started, was paused,
// cancelled or ended; one that was never injected tells nobody. While the activity is paused, its scene stands still.
class ActivityState : public Host::Component, public virtual ApplicationFramework::IStateInitialization {
 public:
  static void Describe(Host::Description<ActivityState>& d);

  void SetContainer(Host::Injected<ApplicationFramework::IStateContainer> container,
                    Host::Injected<ApplicationStateLoader::Loading::LoadingScreenActions> loadingScreenActions,
                    Host::Injected<ActivityFramework::ActivityEvents> activityEvents);

  virtual void StartState();
  virtual void CancelState();
  virtual void EndState();

 protected:
  void OnDestroyed() override { _hold.Set(false); }
  void OnApplicationPause(bool isPaused) override;

  Host::Injected<ApplicationFramework::IStateContainer> _stateContainer;
  Host::Injected<ApplicationStateLoader::Loading::LoadingScreenActions> _loadingScreenActions;
  Host::Injected<ActivityFramework::ActivityEvents> _activityEvents;

 private:
  void OnPause(bool isPaused) { _hold.Set(isPaused && !_isOver); }
  void OnOver();

  Host::SceneHold _hold;
  bool _isOver = false;
};

}  // namespace Ombrel::ActivityFramework
