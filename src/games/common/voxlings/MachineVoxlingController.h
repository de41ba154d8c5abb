#pragma once
#include "games/common/voxlings/VoxlingControllerBase.h"

namespace Ombrel::Games::Common {

// Base of the creatures that sit in the slots of a machine with a shelf. They fall without leaving their depth.
class MachineVoxlingController : public VoxlingControllerBase {
 public:
  std::string Phoneme;  // which its mouth makes in a `PhonemeJump`
  std::string ElongatedSoundId;
  std::string ObjectName;       // in analytics
  bool AcceptingInput = false;  // for the game to heed
  int HomeSlot = 0, TransitionVariation = 0;

  void OnReady() override;
  virtual void Destroy();  // its object and its shadow
  bool IsActive() const { return View()->IsActive(); }
  void SetAsIntroVoxling() override;  // nor does it hear pointers any more

  void SetToAcceptInput(bool acceptingInput) { AcceptingInput = acceptingInput; }
  void SetColliderEnabled(bool enabled) { View()->Collider->SetEnabled(enabled); }

  int SlotOccupied() const { return _slotOccupied; }
  void SetSlotOccupied(int slot);  // and tells the animator, as its link position
  void SetTempFloat(float value) { View()->Animator->SetFloat(View()->Data().LinkPositionKey, value); }

  IPromise<> PlayExpression(VoxlingExpression expression) override;
  void SetAnimatorBool(const std::string& flag, bool isOn) { View()->Animator->SetBool(flag, isOn); }
  void PlayReset() { View()->PlayReset(); }
  void NormalJump(bool isJumping) { View()->NormalJump(isJumping); }

  // Once it has come to rest, or after 4 s, it takes off for the first free place, unless its physics are switched off
  // before.
  Host::Routine JumpToShelf();

 protected:
  virtual bool IsLost() const { return false; }  // it has fallen past the floor
  virtual bool TryJumpToShelf() = 0;             // false while the shelf is full

 private:
  int _slotOccupied = 0;
};

}  // namespace Ombrel::Games::Common
