#pragma once
#include <deque>
#include <vector>

#include "host/animators/AnimatedProperty.h"
#include "host/animators/AnimationClip.h"

namespace Host {

// An object with the properties that clips move in it and below. Mix any number of clips, the uppermost
// last, then write the result. What no clip moves stays as it is; what can't be found warns once.
class Puppet final : public Object {
 public:
  explicit Puppet(Ref<SceneObject> root) : _root(std::move(root)) {}

  const Ref<SceneObject>& Root() const { return _root; }

  void BeginFade(const Shared<AnimationClip>& clip);  // notes how the clip's properties stand now
  // `fade` leads from what was noted to the clip, `weight` from the clips below, or the pose at rest, to that.
  void Mix(const Playhead& playhead, float weight = 1, float fade = 1);
  void Write();

 private:
  struct Slot {
    PropertyPath Path;
    AnimatedProperty Property;
    Vector4 AtRest{0}, FadeFrom{0}, Mixed{0};
    const Channel::Step* Step = nullptr;
    bool IsMixed = false;
  };
  struct KnownClip {
    Shared<AnimationClip> Clip;
    std::vector<Slot*> Slots;  // for each channel, if it was found
  };

  const std::vector<Slot*>& SlotsOf(const Shared<AnimationClip>& clip);
  Slot* SlotFor(const PropertyPath& path);

  Ref<SceneObject> _root;
  std::deque<Slot> _slots;
  std::vector<KnownClip> _clips;
};

}  // namespace Host
