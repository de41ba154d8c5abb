/*
 * Carries out the operations that change scene objects once their event has reached them. Where an
 * operation has a `Prepare`, it runs at each enabling and, with `_useSelf`, puts the operation's
 * own object, or what lies below it, in place of a configured target. `TriggerMyLocalEvent` then
 * applies the settings. Content fills the fields through the names given in `Describe`, and those
 * left out keep the defaults of the header.
 */
#include "legacy/game-kit/custom-events/ObjectOperations.h"

#include "host/frame/Chance.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CustomEventSystem {

static void SetAllActive(const SceneObjects& objects, bool isActive) {
  // References to destroyed objects turn empty and are passed over.
  for (auto& object : objects)
    if (object) object->SetActive(isActive);
}

// For a child at local x 1 and a parent at x 5, keeping the local pose puts it at world x 6;
// keeping the world pose leaves it where it stood.
static Keep KeptPose(bool isInWorld) { return isInWorld ? Keep::WorldPose : Keep::LocalPose; }

void GCEOAnim::Describe(Description<GCEOAnim>& d) {
  d.Name(ContentName("GCEOAnim"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEOAnim::_useSelf)
      .Field("_anim", &GCEOAnim::_anim)
      .Field("_floatName", &GCEOAnim::_floatName)
      .Field("_fValue", &GCEOAnim::_fValue)
      .Field("_randomize", &GCEOAnim::_randomize)
      .Field("_intName", &GCEOAnim::_intName)
      .Field("_iValue", &GCEOAnim::_iValue)
      .Field("_boolName", &GCEOAnim::_boolName)
      .Field("_bValue", &GCEOAnim::_bValue)
      .Field("_triggerName", &GCEOAnim::_triggerName)
      .Field("_turnOnAnimator", &GCEOAnim::_turnOnAnimator);
}

void GCEOAnim::Prepare() {
  if (_useSelf) _anim = Owner().GetBelow<Animator>();
}

void GCEOAnim::TriggerMyLocalEvent() {
  if (_turnOnAnimator) _anim->SetEnabled(true);
  // The cast drops the fraction and the draw excludes its bound: a value of 3.5 gives 0, 1 or 2.
  if (!_floatName.empty())
    _anim->SetFloat(_floatName, _randomize ? The<Chance>().Int(0, static_cast<int>(_fValue)) : _fValue);
  if (!_intName.empty()) _anim->SetInt(_intName, _iValue);
  if (!_boolName.empty()) _anim->SetBool(_boolName, _bValue);
  if (!_triggerName.empty()) _anim->SetTrigger(_triggerName);
}

void GCEODestroy::Describe(Description<GCEODestroy>& d) {
  d.Name(ContentName("GCEODestroy"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEODestroy::_useSelf)
      .Field("_targets", &GCEODestroy::_targets);
}

void GCEODestroy::Prepare() {
  // Replaces the whole list, whereas `GCEOIsActive` gives up just its first entry.
  if (_useSelf) _targets = {Owner()};
}

void GCEODestroy::TriggerMyLocalEvent() {
  for (auto& target : _targets)
    if (target) target->Destroy();
}

void GCEOInstantiate::Describe(Description<GCEOInstantiate>& d) {
  d.Name(ContentName("GCEOInstantiate"))
      .Bases<GameCustomEventObject>()
      .Field("_targetObj", &GCEOInstantiate::_targetObj)
      .Field("_targetPos", &GCEOInstantiate::_targetPos)
      .Field("_useWorldSpace", &GCEOInstantiate::_useWorldSpace)
      .Field("_removeOnDisable", &GCEOInstantiate::_removeOnDisable);
}

void GCEOInstantiate::TriggerMyLocalEvent() {
  // A further trigger overwrites `_spawnedObj`, so it stands for the latest copy.
  _spawnedObj = _targetObj->Copy(_targetPos, {.Keep = KeptPose(_useWorldSpace)});
}

void GCEOInstantiate::OnDisabled() {
  // The base call gives up the subscription and has to stay in the override.
  GameCustomEventObject::OnDisabled();
  // The exchange forgets the copy in either case, so one that was left standing is not destroyed
  // by a later disabling.
  if (auto spawned = std::exchange(_spawnedObj, nullptr); spawned && _removeOnDisable) spawned->Destroy();
}

void GCEOIsActive::Describe(Description<GCEOIsActive>& d) {
  d.Name(ContentName("GCEOIsActive"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEOIsActive::_useSelf)
      .Field("_targets", &GCEOIsActive::_targets)
      .Field("_isActive", &GCEOIsActive::_isActive);
}

void GCEOIsActive::Prepare() {
  if (!_useSelf) return;
  // `front` needs an element. With targets Lamp and Toy the list becomes the own object and Toy,
  // and enabling again changes nothing more.
  if (_targets.empty()) _targets.emplace_back();
  _targets.front() = Owner();
}

void GCEOIsActive::TriggerMyLocalEvent() { SetAllActive(_targets, _isActive); }

void GCEOIsActiveSwitch::Describe(Description<GCEOIsActiveSwitch>& d) {
  d.Name(ContentName("GCEOIsActiveSwitch"))
      .Bases<GameCustomEventObject>()
      .Field("_onTargets", &GCEOIsActiveSwitch::_onTargets)
      .Field("_offTargets", &GCEOIsActiveSwitch::_offTargets);
}

void GCEOIsActiveSwitch::TriggerMyLocalEvent() {
  // The order decides for an object in both lists: it ends up off.
  SetAllActive(_onTargets, true);
  SetAllActive(_offTargets, false);
}

void GCEOParticle::Describe(Description<GCEOParticle>& d) {
  d.Name(ContentName("GCEOParticle"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEOParticle::_useSelf)
      .Field("_particles", &GCEOParticle::_particles)
      .Field("_play", &GCEOParticle::_play)
      .Field("_stop", &GCEOParticle::_stop)
      .Field("_reStart", &GCEOParticle::_reStart)
      .Field("_setIsLooping", &GCEOParticle::_setIsLooping)
      .Field("_isLoopingValue", &GCEOParticle::_isLoopingValue)
      .Field("_setMaxParticleCount", &GCEOParticle::_setMaxParticleCount)
      .Field("_setDuration", &GCEOParticle::_setDuration)
      .Field("_setRateOverTime", &GCEOParticle::_setRateOverTime)
      .Field("_setFixedStartSize", &GCEOParticle::_setFixedStartSize);
}

void GCEOParticle::Prepare() {
  if (_useSelf) _particles = Owner().GetAllBelow<ParticleEffect>();
}

void GCEOParticle::TriggerMyLocalEvent() {
  auto effects = _particles;  // restarting its own object prepares it anew
  std::erase(effects, nullptr);
  // Settings go in before playback, since a new duration stops the effect and `_play` or a restart
  // has to start it again.
  for (auto& effect : effects) Adjust(*effect);
  for (auto& effect : effects) {
    // With `_play` and `_stop` both set the effect ends up stopped, unless a restart follows.
    if (_play) effect->Play();
    if (_stop) effect->Stop();
    if (!_reStart) continue;
    effect->Owner().SetActive(false);
    effect->Owner().SetActive(true);
    // An effect may start by itself when enabled; this starts one that does not.
    if (!effect->IsPlaying()) effect->Play();
  }
}

void GCEOParticle::Adjust(ParticleEffect& effect) const {
  // -1 means leave as is, so 0 is a real setting.
  if (_setDuration != Unchanged) {
    effect.Stop();
    effect.Length = Duration(_setDuration);
  }
  if (_setIsLooping) effect.Loops = _isLoopingValue;
  if (_setMaxParticleCount != Unchanged) effect.MostParticles = _setMaxParticleCount;
  if (_setRateOverTime != Unchanged) effect.Rate = _setRateOverTime;
  if (_setFixedStartSize != Unchanged) effect.Size = _setFixedStartSize;
}

void GCEOReparent::Describe(Description<GCEOReparent>& d) {
  d.Name(ContentName("GCEOReparent"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEOReparent::_useSelf)
      .Field("_trans", &GCEOReparent::_trans)
      .Field("_newParent", &GCEOReparent::_newParent)
      .Field("_keepWorldPos", &GCEOReparent::_keepWorldPos)
      .Field("_parentToWorld", &GCEOReparent::_parentToWorld)
      .Field("_resetPosition", &GCEOReparent::_resetPosition);
}

void GCEOReparent::Prepare() {
  if (_useSelf) _trans = Owner();
}

void GCEOReparent::TriggerMyLocalEvent() {
  if (!_trans) return;
  // Without a new parent the old one stays; it takes `_parentToWorld` to detach the object.
  if (_newParent) _trans->SetParent(_newParent, KeptPose(_keepWorldPos));
  // Comes after the new parent and so wins if both are given.
  if (_parentToWorld) _trans->SetParent(nullptr, KeptPose(_keepWorldPos));
  // Comes last, so zero is measured from the final parent and overrides the kept pose.
  if (_resetPosition) _trans->SetLocalPosition(Vector3(0));
}

void GCEOTransform::Describe(Description<GCEOTransform>& d) {
  d.Name(ContentName("GCEOTransform"))
      .Bases<GameCustomEventObject>()
      .Field("_useSelf", &GCEOTransform::_useSelf)
      .Field("_trans", &GCEOTransform::_trans)
      .Field("_setPos", &GCEOTransform::_setPos)
      .Field("_posValue", &GCEOTransform::_posValue)
      .Field("_moveLocal", &GCEOTransform::_moveLocal)
      .Field("_setRot", &GCEOTransform::_setRot)
      .Field("_rotValue", &GCEOTransform::_rotValue)
      .Field("_rotateLocal", &GCEOTransform::_rotateLocal)
      .Field("_setScale", &GCEOTransform::_setScale)
      .Field("_scaleValue", &GCEOTransform::_scaleValue)
      .Field("_scaleLocal", &GCEOTransform::_scaleLocal);
}

void GCEOTransform::Prepare() {
  if (_useSelf) _trans = Owner();
}

void GCEOTransform::TriggerMyLocalEvent() {
  // The three steps work on local values; the `Local` flags choose adding over replacing. With
  // `_rotateLocal` an angle of 90 and a value of 90 give 180.
  if (_setPos) _trans->SetLocalPosition(AddValues(_moveLocal, _trans->LocalPosition(), _posValue));
  if (_setRot) _trans->SetLocalAngles(AddValues(_rotateLocal, _trans->LocalAngles(), _rotValue));
  // Scale is added, not multiplied: 2 with a value of 1 becomes 3.
  if (_setScale) _trans->SetLocalScale(AddValues(_scaleLocal, _trans->LocalScale(), _scaleValue));
}

}  // namespace Ombrel::Keldra::Reading::CustomEventSystem
