/*
 * Reparents the bound object while a clip runs. The clip resolves its parent name through the
 * player once, when it makes the behaviour, and the behaviour then enforces parent and position
 * whenever it processes a frame.
 */
#include "presentation/timeline/SetParentTransformTrack.h"

#include "host/timelines/TimelinePlayer.h"
#include "presentation/timeline/BoundBehaviour.h"

using namespace Host;

namespace Ombrel::TimelineTracks {
namespace {

class SetParentTransformBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  explicit SetParentTransformBehaviour(Ref<SceneObject> parent)
      : BoundBehaviour("No Transform assigned!"), _parentTransform(std::move(parent)) {}

 private:
  void Process(SceneObject& object, const ClipFrame&) override {
    auto parent = _parentTransform ? _parentTransform : nullptr;
    // The check avoids reparenting on later frames. World rotation and scale survive the change,
    // but the world position is overwritten by the next line.
    if (object.Parent() != parent) object.SetParent(parent, Keep::WorldPose);
    // Runs even if the parent was right already, so an object moved by other code comes back.
    object.SetLocalPosition(Vector3(0));
  }

  Ref<SceneObject> _parentTransform;
};

}  // namespace

void SetParentTransformClip::Describe(Description<SetParentTransformClip>& d) {
  d.Bases<ClipContent>().Field("ParentTransform", &SetParentTransformClip::ParentTransform);
}

Shared<ClipBehaviour> SetParentTransformClip::MakeBehaviour(TimelinePlayer& player) {
  return Make<SetParentTransformBehaviour>(player.Reference(ParentTransform));
}

}  // namespace Ombrel::TimelineTracks
