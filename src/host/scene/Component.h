#pragma once
#include <string>

#include "host/core/Roster.h"
#include "host/tasks/Cancel.h"
#include "host/types/Description.h"

namespace Host {

class SceneObject;

// What stays as it is when an object gets another parent.
enum class Keep { WorldPose, LocalPose };

// A piece of behaviour on a scene object. Its fields are set and its services injected before its first
// callback. What a callback throws is logged, and the frame goes on.
class Component : public Object {
 public:
  SceneObject& Owner() const { return *_owner; }
  const TypeInfo& Type() const { return *_type; }
  std::string Text() const;  // for log lines: "Submit (Host.Button)"

  bool IsEnabled() const { return _isEnabled; }
  void SetEnabled(bool isEnabled);
  bool IsRunning() const { return bool(_runningPlace); }  // enabled, and its object active in the hierarchy

  CancelToken Lifetime() const { return _lifetime; }
  void Inject(Container& container);    // once; asking again does nothing
  void SetFields(const Json& members);  // by name, as a template would; paths start at its object

  void Destroy();     // its object stays; gone for everybody at once, taken down at the end of the frame
  void DestroyNow();  // taken down in this call

  // Its described fields have been written from outside: by a template, a copy, `SetFields` or an animation.
  virtual void OnFieldsSet() {}

 protected:
  // Its life, in this order. Created and enabled wait until its object is active for the first time.
  virtual void OnCreated() {}  // if it throws, nothing more is called until OnDestroyed
  virtual void OnEnabled() {}
  virtual void OnStart() {}
  virtual void OnUpdate();      // these two only note that nobody replaced them:
  virtual void OnLateUpdate();  // don't call them from an override
  virtual void OnDisabled() {}
  virtual void OnDestroyed() {}  // if it was created, or has been given services

  // While it is running.
  virtual void OnApplicationPause(bool isPaused) {}
  virtual void OnApplicationFocus(bool hasFocus) {}
  virtual void OnApplicationQuit() {}
  virtual void OnChildrenChanged() {}  // one came, left or changed its place

  // For those that keep something of their object's pose. Like OnFieldsSet, these come asleep or awake.
  virtual void OnMoved() {}  // its own local position was set
  virtual void OnParentChanged(Keep kept) {}

  CancelSource _lifetime;  // cancelled just before OnDestroyed

 private:
  friend class SceneObject;
  friend class ComponentLoop;
  friend class Application;
  friend class Scenes;
  friend class TemplateReader;
  bool ShouldRun() const;
  void Refresh();  // the created, enabled or disabled callbacks that are due
  void Sleep();
  void End();

  Ref<SceneObject> _owner;
  const TypeInfo* _type = nullptr;
  bool _isEnabled = true, _isInjected = false, _isCreated = false, _isBroken = false, _isStarted = false,
       _hasEnded = false;
  bool _wantsUpdates = true, _wantsLateUpdates = true;
  RosterPlace _runningPlace, _startPlace, _updatePlace, _lateUpdatePlace;
};

}  // namespace Host
