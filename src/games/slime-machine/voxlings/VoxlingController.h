#pragma once
#include "games/common/voxlings/MachineVoxlingController.h"
#include "games/slime-machine/gameplay/Storyteller.h"
#include "games/slime-machine/voxlings/VoxlingView.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// The creature of one word. It sits in at most one slot of the machine, and can be tapped and dragged to another.
class VoxlingController final : public Games::Common::MachineVoxlingController {
 public:
  using Name = VoxlingAnimationNames;
  static constexpr int TripLayer = 1;  // of its animator: the states that carry it through the machine

  static void Describe(Host::Description<VoxlingController>& d);

  Slots Targets;  // on which it may be dropped, in the order in which they are tried
  Slot HomeDropZone;
  Place HomeLocator;
  bool OnlyAllowTapping = false, TappedAtLeastOnce = false;
  bool VoxlingHasExited = false;  // it has chimed and left, but still holds its slot

  void Destroy() override;
  void SetVoxlingHidden(bool toHide);
  void SetTargets(Slots targets) { Targets = std::move(targets); }
  void StandOn(Place locator);  // upright, and as its child

  // Its word.
  void SetVoxlingWord(const std::string& word);
  Host::Duration PlayWord(bool onset);  // through the level, which lets the others listen; gives the sound's length
  void StopSpeaking();
  void PlayOnset() { Rig().PlayOnset(SoundId); }
  void KillOnset() { Rig().KillOnset(); }

  // Its slot.
  const Slot& CurrentTarget() const { return _currentTarget; }
  const Slot& PreviousTarget() const { return _previousTarget; }  // the last that it was in before
  void SetCurrentTarget(Slot target);
  void LeaveSlot();                          // if it is in one, without a report
  void HandleVoxlingDrop(Slot foundTarget);  // whoever sits there makes way

  // Its jumps. One that is replaced or killed leaves its promise pending.
  IPromise<> JumpToPosition(Host::Vector3 position, float jumpPower, Host::Duration jumpDuration);
  void KillJumpTween() { _jumpTween.Kill(); }
  bool JumpTweenActive() const { return _jumpTween.IsPlaying(); }
  IPromise<> ReturnToStart();  // to the first free shelf
  void JumpToHomeLocator();
  void JumpToSlimeSpot();
  void StepAside(int direction);  // a little way: -1 is to the left
  void Fall();                    // to the desk, and from there it jumps to the shelf
  IPromise<> FallToGround();      // the same out of any move; the promise never settles

  // Its looks.
  IPromise<> PlayExpression(VoxlingExpression expression) override;
  const Place& FaceTransform() const { return Rig().FaceTransform; }
  void UpdateFace(float elapsedTime) { Rig().UpdateFace(elapsedTime); }
  void ResetFace();
  void EnableSlimeBits(bool toEnable) { Rig().EnableSlimeBits(toEnable); }
  void EnableShakeParticles(bool toEnable) { Rig().EnableShakeParticles(toEnable); }
  void SetupSlimeTexture(Host::Shared<Host::Texture> slimeBitsTexture, Host::Shared<Host::Texture> slimeTexture) {
    Rig().SetupSlimeTexture(std::move(slimeBitsTexture), std::move(slimeTexture));
  }
  void RoundEntry() {}  // these two are moves of other games' creatures
  void Transition() {}

  // Its animator.
  Host::Ref<Host::Animator> GetAnimator() const { return Rig().Animator; }
  void SetTrigger(Name name) { Rig().Moves.SetTrigger(name); }
  void SetFloat(Name name, float value) { Rig().Moves.SetFloat(name, value); }
  void SetBool(Name name, bool isOn) { Rig().Moves.SetBool(name, isOn); }
  void SetInt(Name name, int value) { Rig().Moves.SetInt(name, value); }
  std::string GetVoxlingAnimString(Name animName) const { return Rig().Moves.TextOf(animName); }
  bool IsCurrentTag(Name tag, int layer = TripLayer) const { return Rig().Moves.IsCurrentTag(tag, layer); }
  std::function<bool()> Until(Name tag) const { return Rig().Moves.UntilTag(tag, TripLayer); }
  bool IsLinked() const { return Rig().IsLinked(); }

 private:
  VoxlingView& Rig() const { return ViewAs<VoxlingView>(); }
  IPinballMachineController& Machine() const;
  std::string WordKey(bool onset) const;

  bool IsLost() const override;
  bool TryJumpToShelf() override;
  void MakeWayOn(const Slot& slot);
  Host::Tween HopTo(const Slot& slot, float jumpPower);
  Host::Routine FinishJump(Host::Duration timeToWait);
  void PlayMovementSound();

  Host::Injected<IGameWorldController> _world;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IPlayerDataService> _playerDataService;
  Host::Injected<Storyteller> _stage;
  Host::Injected<RoundVoxlings> _company;
  Host::Tween _jumpTween;
  Slot _currentTarget, _previousTarget;
};

void TriggerAll(const Creatures& voxlings, VoxlingAnimationNames trigger);
void LineUp(const Creatures& voxlings, int firstPosition = 0);

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
