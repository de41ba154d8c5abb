#pragma once
#include <string>
#include "host/animators/Animator.h"
#include "host/animators/StateBehaviour.h"
#include "host/tweens/Ease.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// Put on a state of a creature's chart, it carries the rig from wherever that is to a place of the machine, while the
// state plays. So one state serves every slot. The creature's root stays behind until the game moves it.
class Travel final : public Host::StateBehaviour {
 public:
  static void Describe(Host::Description<Travel>& d);

  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnPosed(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnExit(Host::Animator& animator, const Host::StateInfo& state) override { OnPosed(animator, state); }

 private:
  // The name of an object, in which {0} is the creature's position in its group; none is its own root.
  std::string _to;
  // In the units of that object.
  Host::Vector3 _spacing{0};  // from one position to the next
  float _height = 0;          // of each hop
  int _hops = 1;
  bool _isCentred = false;  // the middle of the group gets there, and not its first
  Host::Ease _ease = Host::Ease::Linear;

  Host::Vector3 _start{0}, _goal{0};
  float _lift = 0;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
