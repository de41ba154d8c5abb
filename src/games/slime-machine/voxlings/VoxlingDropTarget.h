#pragma once
#include "games/slime-machine/voxlings/VoxlingController.h"
#include "legacy/sdk/analytics/SystemEvents.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

using AnswerChangeType = LearningEvents::AnswerChangeEvent::EventType;

// What follows when a creature is put into a slot.
struct Seating {
  static Seating Quietly() { return {.UpdateDoneButton = false, .IgnoreAnswerChanged = true}; }

  bool UpdateDoneButton = true;
  bool IgnoreAnswerChanged = false;  // no report, and no recital
  bool AutoRemove = false;           // the game has sent it home
};

// A slot of the machine, for one creature, who stands where its parent is. A drop must hit the box of its child "Small"
// or "Big".
class VoxlingDropTarget final : public Host::Component {
 public:
  enum class ColliderTypes { Small, Big };

  Host::Ref<IPinballMachineController> PinballMachine;

  void Init();
  void SetDropTargetNumber(int numberToSet) { _dropTargetNumber = numberToSet; }
  Host::Vector3 Spot() const { return Owner().Parent()->Position(); }

  ColliderTypes ColliderType() const { return _colliderType; }
  void SetColliderType(ColliderTypes type);
  Host::Bounds Bounds() const {
    return (_colliderType == ColliderTypes::Big ? _colliderBig : _colliderSmall)->WorldBounds();
  }

  bool HasVoxling() const { return bool(_voxling); }
  bool HasCorrectAnswer() const { return HasVoxling(); }
  Creature GetVoxlingInUse() const { return _voxling; }
  std::string Word() const { return _voxling ? _voxling->SoundId : ""; }

  void AddVoxling(Creature voxling, Seating seating = {});
  void RemoveVoxling(bool animateToStart = true);  // is never reported; animated, the creature falls
  void Reset() { _voxling = nullptr; }             // and neither the creature nor the button hears of it

 private:
  AnswerChangeType ChangeFrom(const Slot& previous);

  Creature _voxling;
  Host::Ref<Host::Collider> _colliderSmall, _colliderBig;
  int _dropTargetNumber = -1;
  ColliderTypes _colliderType = ColliderTypes::Big;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
