#pragma once
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The scenes that all three levels play: through the door and into the tube, speaking and listening, the chime, the
// dunk, and the guided drag.
class LevelScript : public BlobtimeGameplayControllerBase {
 public:
  static void Describe(Host::Description<LevelScript>& d) { d.Bases<BlobtimeGameplayControllerBase>(); }

  Host::Duration PlayVoxlingWord(const Creature& voxling, const std::string& word, bool onset) final;

 protected:
  struct DunkOptions {
    bool Gasps = true;
    bool RaisesSeat = true;  // at the splash
    Host::Callback<> OnExiting;
  };

  Creature OnTrigger(int number) const { return Machine().GetDropTargetByTriggerNumber(number)->GetVoxlingInUse(); }
  Creature OnSeat() const { return Machine().Seat()->GetVoxlingInUse(); }
  static void TriggerAll(const Creatures& voxlings, VoxlingAnimationNames trigger);
  static void LineUp(const Creatures& voxlings, int firstPosition = 0);

  // The start of a round.
  void DestroyRoundVoxlings();
  void BringToDoor(const Creature& voxling, int position, int count, const Slot& home);
  Host::Routine OpenDoor();
  void SendToTube(const Creatures& voxlings);
  void OfferKnob();
  void ReportRoundStart(int index, BlobtimeReporter::Fields fields = {});
  std::string UnitName() const { return Round().IsTutorialRound() ? "tutorial_round" : "gameplay_round"; }

  // Looking.
  void MakeAllVoxlingsLookAt(Place toLookAt, OptionalDelay waitDelay = {}, OptionalDelay killLookAfterSeconds = {},
                             Creature notThisvoxling = nullptr);
  void MakeOthersWatch(const Creature& voxling) { MakeAllVoxlingsLookAt(voxling->FaceTransform(), {}, {}, voxling); }
  void ResetVoxlingsLookAt(OptionalDelay waitDelay = {}) {
    Run(ResetVoxlingsLookAtRoutine(waitDelay), Tags::GroupLookAt);
  }

  // Right answers.
  void Cheer(const Creatures& voxlings);
  void LaunchChain();  // all of it in the same one of two ways
  Host::Routine WaitForVoxlingToFinishChiming(Creature voxling, bool changesSidesBack);
  Host::Routine AwaitChime(Creature voxling, PinballMachineAnimationNames sunHit, bool lightsTwoRays = false);
  Host::Routine DunkInSlime(Creature voxling, DunkOptions options);
  Host::Routine FlyOff(Creature voxling, std::string cry);
  void GoOn();  // with the next round, or the outro as soon as the level is won

  // Wrong answers.
  void ReportFeedback(const std::string& line) { Reporter->Feedback(Host::Format("WAF_{0}", line), GetWALevel()); }
  static void Shift(const Creature& voxling, int direction);  // a little way: -1 is to the left
  void Separate(const Creatures& left, const Creature& right);
  void ShowTheWay(const Creature& voxling, const Slot& slot);
  static std::function<bool()> UntilIn(const Creature& voxling, const Slot& slot);
  void EndGuidance();
  void OfferCheckMark();

  Creatures roundVoxlings;  // that are on the machine

 private:
  Host::Routine CommonIntro() final;
  Host::Routine WrongAnswerSequence() final;
  void WA1Reset() final;
  void MakeOtherVoxlingsStopSpeaking(const Creature& exceptThisVoxling) final;
  Host::Routine MakeAllVoxlingsLookAtRoutine(Place toLookAt, OptionalDelay waitDelay,
                                             OptionalDelay killLookAfterSeconds, Creature notThisVoxling) final;
  Host::Routine ResetVoxlingsLookAtRoutine(OptionalDelay waitDelay) final;
  Host::Routine KillLookAtAfterDelay(Host::Duration delay) { return ResetVoxlingsLookAtRoutine(delay); }
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
