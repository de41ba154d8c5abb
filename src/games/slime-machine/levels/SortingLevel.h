#pragma once
#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// What level two and the boss share: each round has creatures of its own, whom the child sorts into pairs and one odd
// word.
class SortingLevel : public BlobtimeGameplayControllerBase {
 public:
  static void Describe(Host::Description<SortingLevel>& d) { d.Bases<BlobtimeGameplayControllerBase>(); }

 protected:
  // The last round's creatures go, and one for each home comes to the door.
  Host::Routine FetchCreatures(Slots homes);
  Host::Routine AwaitStack();

  void SeatCreatures();                                    // each at its home
  void DealWords(Creatures voxlings, const Words& words);  // in any order
  void AllowDropsOn(Slots triggers);                       // and on the shelf and the seat

  Host::Routine GuideOnto(Creature voxling, Slot trigger, LightAttracts light, bool leaveOn);
  void Cheer(const Creatures& voxlings);
  Host::Routine CloseAndCongratulate();
  void FinishRound(int score, bool usedScaffolding);

  bool HasKind() const { return Round().IsRhymingRound() || Round().IsAlliterationRound(); }
  IPromise<> SubmitButtonSequence() override;
  IPromise<> PromptForTheOddWord(Host::Duration lightDelayForFirstSounds);

 private:
  Host::Routine VoxlingsStackIdleBreakSFX(Creature voxling);  // until it is killed
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
