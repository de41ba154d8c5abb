/*
 * Runs the clips that blend, match, set or reparent scene objects. Each clip's MakeBehaviour makes
 * a behaviour that holds the clip and reads its settings from there as it runs, while references
 * to further objects are resolved once, in the behaviour's constructor. Three of the behaviours
 * act on a bound target through Execute, and the blend goes on in Process. SetParentBehaviour has
 * no bound target and finds both its objects by reference.
 */
#include "legacy/game-kit/timelines/TransformTrack.h"

#include "presentation/timeline/BoundBehaviour.h"

using namespace Host;
using Ombrel::TimelineTracks::BoundBehaviour;

namespace Ombrel::Keldra::Timeline {
namespace {

// A copy of an object's pose, which stays put while the object moves on. Position and rotation are
// in world space but the scale is local: local scale 1 under a parent of scale 2 counts as 1.
struct Pose {
  explicit Pose(const SceneObject& object)
      : Position(object.Position()), Rotation(object.Rotation()), LocalScale(object.LocalScale()) {}

  Vector3 Position;
  Quaternion Rotation;
  Vector3 LocalScale;
};

}  // namespace

// Process sets the target anew from start, end and blend factor, never from its own last result.
class TransformBlendClip::TransformBlendBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  explicit TransformBlendBehaviour(TransformBlendClip& clip)
      : BoundBehaviour("No SceneObject assigned!"),
        _clip(&clip),
        _startTransform(clip._currentTransformIsStart ? nullptr : clip._startTransform.Transform(true)),
        _endTransform(clip._endTransform.Transform()) {}

 private:
  void Execute(SceneObject& target) override {
    // The target moves from here on, so its first pose must be kept. From 0 to 10, part 0.5 gives
    // 5 and part 0.6 gives 6; starting from the current 5 instead, part 0.6 would give 8.
    if (_clip->_currentTransformIsStart) _firstPose.emplace(target);
  }

  void Process(SceneObject& target, const ClipFrame& frame) override {
    // The start may come from either source. If it is the target's own pose, nothing moves until
    // Execute has stored it.
    if (!_endTransform || (!_firstPose && !_startTransform)) return;
    // The end, and a start given by reference, are read at each call, so the blend follows them if
    // they move.
    Pose start = _firstPose ? *_firstPose : Pose(*_startTransform), end(*_endTransform);
    float part = BlendFactor(frame);
    if (_clip->_blendPosition) target.SetPosition(Lerp(start.Position, end.Position, part));
    if (_clip->_blendRotation) target.SetRotation(glm::slerp(start.Rotation, end.Rotation, part));
    if (_clip->_blendScale) target.SetLocalScale(Lerp(start.LocalScale, end.LocalScale, part));
  }

  // Progress through the clip. A length of 2 s at speed 1.5 makes 3 s, so a Time of 1.5 s gives
  // 0.5.
  float BlendFactor(const ClipFrame& frame) const {
    auto length = frame.Clip.Length * frame.Clip.Speed;
    // A clip without length counts as finished, which puts the target at the end pose and avoids
    // dividing by zero.
    float time = length > 0s ? frame.Time / length : 1;
    bool isLinear = _clip->_blendingMethod == BlendingMethod::Linear;
    // A curve may overshoot: 1.2 is cut to 1, so the target never passes the end pose.
    return std::clamp(isLinear ? time : _clip->_userDefinedAnimationCurve.At(time), 0.f, 1.f);
  }

  Shared<TransformBlendClip> _clip;
  Ref<SceneObject> _startTransform, _endTransform;
  // Stays empty when the start comes from `_startTransform`.
  std::optional<Pose> _firstPose;
};

void TransformBlendClip::Describe(Description<TransformBlendClip>& d) {
  d.Bases<TimelineClipBase>()
      .Field("_blendingMethod", &TransformBlendClip::_blendingMethod)
      .Field("_userDefinedAnimationCurve", &TransformBlendClip::_userDefinedAnimationCurve)
      .Field("_blendPosition", &TransformBlendClip::_blendPosition)
      .Field("_blendRotation", &TransformBlendClip::_blendRotation)
      .Field("_blendScale", &TransformBlendClip::_blendScale)
      .Field("_currentTransformIsStart", &TransformBlendClip::_currentTransformIsStart)
      .Field("_startTransform", &TransformBlendClip::_startTransform)
      .Field("_endTransform", &TransformBlendClip::_endTransform);
}

Shared<ClipBehaviour> TransformBlendClip::MakeBehaviour(TimelinePlayer&) {
  return Make<TransformBlendBehaviour>(*this);
}

// Copies the chosen parts in Execute alone; it has no Process with which to follow the other
// object.
class TransformMatchClip::TransformMatchBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  explicit TransformMatchBehaviour(TransformMatchClip& clip)
      : BoundBehaviour("No Transform assigned!"),
        _clip(&clip),
        _matchingTransform(clip._matchingTransform.Transform()) {}

 private:
  void Execute(SceneObject& target) override {
    if (!_matchingTransform) return;
    if (_clip->_matchPosition) target.SetPosition(_matchingTransform->Position());
    if (_clip->_matchRotation) target.SetRotation(_matchingTransform->Rotation());
    if (_clip->_matchScale) target.SetLocalScale(_matchingTransform->LocalScale());
  }

  Shared<TransformMatchClip> _clip;
  Ref<SceneObject> _matchingTransform;
};

void TransformMatchClip::Describe(Description<TransformMatchClip>& d) {
  d.Bases<TimelineClipBase>()
      .Field("_matchingTransform", &TransformMatchClip::_matchingTransform)
      .Field("_matchPosition", &TransformMatchClip::_matchPosition)
      .Field("_matchRotation", &TransformMatchClip::_matchRotation)
      .Field("_matchScale", &TransformMatchClip::_matchScale);
}

Shared<ClipBehaviour> TransformMatchClip::MakeBehaviour(TimelinePlayer&) {
  return Make<TransformMatchBehaviour>(*this);
}

// Needs no further object, as the pose is stored in the clip itself.
class TransformControlClip::TransformControlBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  explicit TransformControlBehaviour(TransformControlClip& clip)
      : BoundBehaviour("No Transform assigned!"), _clip(&clip) {}

 private:
  void Execute(SceneObject& target) override {
    auto& clip = *_clip;
    if (clip._applyAsWorldSpace) {
      if (clip._applyPosition) target.SetPosition(clip._position);
      // The clip holds Euler angles. The world setter is given a quaternion made from them, the
      // local one the angles as they are.
      if (clip._applyRotation) target.SetRotation(FromEuler(clip._rotation));
    } else {
      if (clip._applyPosition) target.SetLocalPosition(clip._position);
      if (clip._applyRotation) target.SetLocalAngles(clip._rotation);
    }
    // The clip's scale starts as 0 on all axes, so set it before turning `_applyScale` on, or the
    // target shrinks to nothing.
    if (clip._applyScale) target.SetLocalScale(clip._scale);
  }

  Shared<TransformControlClip> _clip;
};

void TransformControlClip::Describe(Description<TransformControlClip>& d) {
  // The base is ClipContent, not TimelineClipBase as for the others, since this clip has no setup
  // references.
  d.Bases<ClipContent>()
      .Field("_position", &TransformControlClip::_position)
      .Field("_applyPosition", &TransformControlClip::_applyPosition)
      .Field("_rotation", &TransformControlClip::_rotation)
      .Field("_applyRotation", &TransformControlClip::_applyRotation)
      .Field("_scale", &TransformControlClip::_scale)
      .Field("_applyScale", &TransformControlClip::_applyScale)
      .Field("_applyAsWorldSpace", &TransformControlClip::_applyAsWorldSpace);
}

Shared<ClipBehaviour> TransformControlClip::MakeBehaviour(TimelinePlayer&) {
  return Make<TransformControlBehaviour>(*this);
}

class SetParentClip::SetParentBehaviour final : public ClipBehaviour {
 public:
  explicit SetParentBehaviour(SetParentClip& clip)
      : _clip(&clip),
        _parent(clip._parentReference.Transform(clip._noParent)),
        _child(clip._childReference.Transform()) {}

 private:
  void OnFrame(const ClipFrame&) override {
    // The exchange comes first in the test, so the first frame uses up the one try even if the
    // child is missing. Later frames do nothing and don't undo what has since moved the child.
    if (std::exchange(_hasPlayed, true) || !_child) return;
    // Leaves before the resets below, so they don't apply to a child that is given to the scene.
    if (_clip->_noParent) return _child->SetParent(nullptr);
    if (!_parent) return;
    _child->SetParent(_parent);
    // Local values are measured from the parent, so the resets must follow SetParent.
    if (_clip->_zeroPosition) _child->SetLocalPosition(Vector3(0));
    if (_clip->_zeroRotation) _child->SetLocalAngles(Vector3(0));
    if (_clip->_oneScale) _child->SetLocalScale(Vector3(1));
  }

  Shared<SetParentClip> _clip;
  Ref<SceneObject> _parent, _child;
  bool _hasPlayed = false;
};

void SetParentClip::Describe(Description<SetParentClip>& d) {
  d.Bases<TimelineClipBase>()
      .Field("_parentReference", &SetParentClip::_parentReference)
      .Field("_childReference", &SetParentClip::_childReference)
      .Field("_zeroPosition", &SetParentClip::_zeroPosition)
      .Field("_zeroRotation", &SetParentClip::_zeroRotation)
      .Field("_oneScale", &SetParentClip::_oneScale)
      .Field("_noParent", &SetParentClip::_noParent);
}

Shared<ClipBehaviour> SetParentClip::MakeBehaviour(TimelinePlayer&) { return Make<SetParentBehaviour>(*this); }

}  // namespace Ombrel::Keldra::Timeline
