#pragma once
#include <vector>

#include "host/animators/Animator.h"
#include "host/particles/ParticleEffect.h"
#include "host/scene/Template.h"
#include "legacy/game-kit/custom-events/GameCustomEventObject.h"

// The operations that change objects of the scene. With `_useSelf` one acts on its own object.
namespace Ombrel::Keldra::Reading::CustomEventSystem {

using SceneObjects = std::vector<Host::Ref<Host::SceneObject>>;

// Sets those parameters of an animator that it has names for.
class GCEOAnim final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOAnim>& d);
  void TriggerMyLocalEvent() override;

 private:
  void Prepare() override;

  bool _useSelf = false, _turnOnAnimator = false;
  Host::Ref<Host::Animator> _anim;
  std::string _floatName, _intName, _boolName, _triggerName;
  float _fValue = 0;
  bool _randomize = false;  // the float becomes a whole number below its value
  int _iValue = 0;
  bool _bValue = true;
};

// Destroys objects.
class GCEODestroy final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEODestroy>& d);
  void TriggerMyLocalEvent() override;

 private:
  void Prepare() override;

  bool _useSelf = false;
  SceneObjects _targets;
};

// Puts a copy of a template under a parent.
class GCEOInstantiate final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOInstantiate>& d);
  void TriggerMyLocalEvent() override;

 private:
  void OnDisabled() override;

  Host::Shared<Host::Template> _targetObj;
  Host::Ref<Host::SceneObject> _targetPos, _spawnedObj;
  bool _useWorldSpace = false, _removeOnDisable = false;
};

// Switches objects on, or off. Its own object takes the place of the first.
class GCEOIsActive final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOIsActive>& d);
  void TriggerMyLocalEvent() override;

 private:
  void Prepare() override;

  bool _useSelf = false, _isActive = false;
  SceneObjects _targets;
};

// Switches some objects on, and then others off.
class GCEOIsActiveSwitch final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOIsActiveSwitch>& d);
  void TriggerMyLocalEvent() override;

 private:
  SceneObjects _onTargets, _offTargets;
};

// Changes particle effects, and plays, stops or restarts them.
class GCEOParticle final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOParticle>& d);
  void TriggerMyLocalEvent() override;

 private:
  static constexpr int Unchanged = -1;

  void Prepare() override;
  void Adjust(Host::ParticleEffect& effect) const;

  bool _useSelf = false, _play = false, _stop = false, _reStart = false;
  std::vector<Host::Ref<Host::ParticleEffect>> _particles;
  bool _setIsLooping = false, _isLoopingValue = false;
  int _setMaxParticleCount = Unchanged;
  float _setDuration = Unchanged, _setRateOverTime = Unchanged, _setFixedStartSize = Unchanged;
};

// Gives an object another parent, or none.
class GCEOReparent final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOReparent>& d);
  void TriggerMyLocalEvent() override;

 private:
  void Prepare() override;

  bool _useSelf = false, _keepWorldPos = false, _parentToWorld = false, _resetPosition = false;
  Host::Ref<Host::SceneObject> _trans, _newParent;
};

// Sets an object's local position, angles or scale, or adds to them.
class GCEOTransform final : public GameCustomEventObject {
 public:
  static void Describe(Host::Description<GCEOTransform>& d);
  static Host::Vector3 AddValues(bool add, Host::Vector3 start, Host::Vector3 goal) {
    return add ? start + goal : goal;
  }
  void TriggerMyLocalEvent() override;

 private:
  void Prepare() override;

  bool _useSelf = false;
  Host::Ref<Host::SceneObject> _trans;
  bool _setPos = false, _setRot = false, _setScale = false;
  bool _moveLocal = false, _rotateLocal = false, _scaleLocal = false;  // adds the value
  Host::Vector3 _posValue{0}, _rotValue{0}, _scaleValue{1};
};

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
