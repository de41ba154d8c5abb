#include "host/timelines/AnimationTrack.h"

#include "host/animators/Puppet.h"

namespace Host {
namespace {

// Poses the bound object. Easing in blends from the pose that it found, easing out back to that.
class AnimationBehaviour final : public ClipBehaviour {
 public:
  explicit AnimationBehaviour(Shared<AnimationClip> clip) : _playhead(std::move(clip)) {}

  void OnEnter(const ClipFrame& frame) override { _playhead.JumpTo(frame.Time - frame.Delta * frame.Clip.Speed); }

  void OnFrame(const ClipFrame& frame) override {
    auto object = frame.BoundAs<SceneObject>();
    if (!object) return;
    if (!_puppet || _puppet->Root() != object) _puppet = Make<Puppet>(object);
    if (frame.HasJumped) OnEnter(frame);
    _playhead.Time = frame.Time;
    _puppet->Mix(_playhead, frame.Weight);
    _puppet->Write();
    if (frame.Delta > 0s) _playhead.SendEvents(*object);
  }

 private:
  Playhead _playhead;
  Shared<Puppet> _puppet;
};

}  // namespace

void Animation::Describe(Description<Animation>& d) {
  d.Bases<ClipContent>()
      .Field("clip", &Animation::Clip)
      .Field("keys", &Animation::_keys)
      .Field("loop", &Animation::_loops);
}

Shared<AnimationClip> Animation::Played() const {
  if (Clip) return Clip;
  if (!_ofKeys) _ofKeys = Make<AnimationClip>(_keys, _loops);
  return _ofKeys;
}

Duration Animation::NaturalLength() const { return Played()->Length(); }

Shared<ClipBehaviour> Animation::MakeBehaviour(TimelinePlayer&) { return Make<AnimationBehaviour>(Played()); }

}  // namespace Host
