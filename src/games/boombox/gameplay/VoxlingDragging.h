#pragma once
#include "games/boombox/gameplay/IdlePromptEngine.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The creature in the child's hand: it says its sound, leaves its slot, follows the finger, and drops into the nearest
// free slot or onto the ground. Each step is reported.
class VoxlingDragging final : public Host::Object {
 public:
  static void Describe(Host::Description<VoxlingDragging>& d);

  Host::Event<> Dropped;
  void OnDragged(Sender sender, DragArgs args);

  // The hand shows the way, and only that creature can be moved. Any place on the shelf will do.
  Host::Routine Lead(Creature voxling, int slot);

 private:
  IBoomboxController& Machine() const { return _world->BoomBox(); }
  void Touch(const Creature& voxling, const DraggableEventArgs& args);
  void PickUp(const Creature& voxling, const DraggableEventArgs& args);
  void Carry(const Creature& voxling);
  void Drop(const Creature& voxling, const DraggableEventArgs& args);
  void Free(const Creature& voxling);

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IHelpingHandService> _hand;
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<IdlePromptEngine> _prompts;
  Host::Injected<BoomboxReporter> _reporter;
  Creature _heldVoxling;
  int _originSlot = 0;  // of that creature
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
