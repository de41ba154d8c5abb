#pragma once
#include "games/common/voxlings/VoxlingGroup.h"
#include "games/dog/voxlings/Voxling.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

// The creatures of a round, with what they do together on the dog's back and at the level's end.
class VoxlingsGroupController final : public Games::Common::VoxlingGroup<VoxlingController> {
 public:
  using TransformPairs = std::vector<std::pair<Place, Place>>;  // from where to where

  static void Describe(Host::Description<VoxlingsGroupController>& d);

  void Setup(const SFXKeys& sfxKeys) { _celebrationSound = sfxKeys.CelebrationLoop; }
  void LetDragOnly(const Creature& voxling);

  IPromise<> MoveVoxlingsToDogsBack();
  IPromise<> PlayUnison(const std::string& word);
  IPromise<> LeaveDogsBack(bool isSuccess, int version);
  void MoveFinishedVoxlingsToCelebrationSequence(const TransformPairs& transformPairs);

 private:
  std::string WaitTag() const override { return GameResources::RoutineTag; }
  IPromise<> SettleAfterShuffle(Member voxling, Host::Vector3) override;
  void OnLinedUp() override { _sounds->PlaySound(_celebrationSound); }

  Host::Injected<Games::Common::GameSounds> _sounds;
  std::string _celebrationSound;
};

using IVoxlingsGroupController = VoxlingsGroupController;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
