#pragma once
#include "games/boombox/gameplay/ModeController.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

// The child drags the sound that does not belong out of the box, and the spare from the cubby into its place.
class SubstitutionGameplayController final : public ModeController {
 public:
  SubstitutionGameplayController()
      : ModeController(GameplayActionType::tutorial_substitute, GameplayActionType::substitute) {}

 private:
  Host::Routine TutorialSequence(Creature wrongVoxling) override;
  Host::Routine CorrectAnswerSequence() override;

  Host::Routine FirstHelp() override;
  Host::Routine SecondHelp() override;
  Host::Routine Disappointment() override;
  bool BracesForHomeJump(const VoxlingController& voxling) const override;
  Host::Routine LeadToAnswer(Creature wrongVoxling) override;
  Creature Spare() const { return World().GetDefaultVoxlingsArray().at(BoxCount); }
  Host::Routine LeadSpareTo(int correctSlot);

  IdlePrompt Question() override;
  IdlePrompt SecondQuestion() override;
  IdlePrompt CheckMarkPrompt() override;
  IdlePrompt SparePrompt();
  Host::Routine Ask();
  Host::Routine AskAgain();
  Host::Routine AskForCheckMark();
  Host::Routine AskForSpare();
  Host::Routine LightBoxes(Host::Duration delay);
  void OnVoxlingDropped() override;
};

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
