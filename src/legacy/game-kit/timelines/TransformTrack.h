#pragma once
#include "host/tweens/Curve.h"
#include "legacy/game-kit/timelines/TimelineSetupReference.h"

// The clips that move objects. One whose further object is missing does nothing.
namespace Ombrel::Keldra::Timeline {

// Moves its track's object to the place of another, which may itself be moving.
class TransformBlendClip final : public TimelineClipBase {
 public:
  enum class BlendingMethod { Linear, UserDefinedCurve };

  static void Describe(Host::Description<TransformBlendClip>& d);
  std::vector<TimelineSetupReference*> GetSetupReferences() override { return {&_startTransform, &_endTransform}; }
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  class TransformBlendBehaviour;

  BlendingMethod _blendingMethod = BlendingMethod::Linear;
  Host::Curve _userDefinedAnimationCurve;  // from 0 to 1 on both axes
  bool _blendPosition = true, _blendRotation = false, _blendScale = false;
  bool _currentTransformIsStart = true;
  TimelineSetupReference_Transform _startTransform, _endTransform;
};

// Puts its track's object at the place of another.
class TransformMatchClip final : public TimelineClipBase {
 public:
  static void Describe(Host::Description<TransformMatchClip>& d);
  std::vector<TimelineSetupReference*> GetSetupReferences() override { return {&_matchingTransform}; }
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  class TransformMatchBehaviour;

  TimelineSetupReference_Transform _matchingTransform;
  bool _matchPosition = true, _matchRotation = false, _matchScale = false;
};

// Gives its track's object a fixed pose. The scale is always the local one.
class TransformControlClip final : public Host::ClipContent {
 public:
  static void Describe(Host::Description<TransformControlClip>& d);
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  class TransformControlBehaviour;

  Host::Vector3 _position{0}, _rotation{0}, _scale{0};
  bool _applyPosition = true, _applyRotation = true, _applyScale = false, _applyAsWorldSpace = false;
};

// Moves an object of the game.
class TransformTrack final
    : public Host::TrackOf<Host::SceneObject, TransformBlendClip, TransformMatchClip, TransformControlClip> {
 public:
  static void Describe(Host::Description<TransformTrack>& d) { d.Bases<Track>(); }
};

// Gives one object of the game to another, or to the scene. It stands on a plain `Host.Track`.
class SetParentClip final : public TimelineClipBase {
 public:
  static void Describe(Host::Description<SetParentClip>& d);
  std::vector<TimelineSetupReference*> GetSetupReferences() override { return {&_parentReference, &_childReference}; }
  Host::Shared<Host::ClipBehaviour> MakeBehaviour(Host::TimelinePlayer& player) override;

 private:
  class SetParentBehaviour;

  TimelineSetupReference_Transform _parentReference, _childReference;
  bool _zeroPosition = true, _zeroRotation = true, _oneScale = false;  // under a parent
  bool _noParent = false;
};

}  // namespace Ombrel::Keldra::Timeline
