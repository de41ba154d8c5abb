#pragma once
#include "games/boombox/Names.h"
#include "games/boombox/gameplay/Storyteller.h"
#include "games/boombox/voxlings/VoxlingView.h"
#include "games/common/voxlings/MachineVoxlingController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings {

// A creature of the boombox: it sleeps in the dome, stands for a sound for one round, or dances at the sound sheet.
class VoxlingController final : public Games::Common::MachineVoxlingController {
 public:
  static void Describe(Host::Description<VoxlingController>& d);

  Host::Vector3 DomeCenter{0};

  bool IsDisplaced() const { return SlotOccupied() != HomeSlot; }

  void RoundEntry();  // with a cry, which comes later from box to box
  void Transition() { Rig().Transition(TransitionVariation); }
  void PlayWAHopOff(bool fromBox, bool correctAnswer) { Rig().PlayWAHopOff(fromBox, correctAnswer); }
  void SetAsCubbyVoxling(bool isCubbyVoxling) { Rig().SetAsCubbyVoxling(isCubbyVoxling); }
  void OutOfHatch() { Rig().OutOfHatch(); }
  void SetSoundRoundTrigger(SoundRoundTriggers trigger) { Rig().SetSoundRoundTrigger(trigger); }
  void AttachTo(Host::Ref<Host::SceneObject> place, Host::Keep keep = Host::Keep::WorldPose);  // and stands on it

 private:
  VoxlingView& Rig() const { return ViewAs<VoxlingView>(); }
  bool TryJumpToShelf() override;
  void OnWalk(WalkMoment moment) override;

  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Voxlings
