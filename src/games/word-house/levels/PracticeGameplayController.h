#pragma once
#include "games/word-house/levels/LetterLevelController.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The level that isolates a sound: the word stands in the boxes but for one letter, which the child finds.
class PracticeGameplayController final : public LetterLevelController {
  BoxList RoundTileTargets() const override { return House().GetTargetTileDropTarget(Round().Position()); }
  Host::Routine StartRoundIntro() override;
  Host::Routine StartTutorial() override;
  Host::Routine WA1Sequence() override;
  void WA1Reset() override;
  Host::Routine WA2Sequence(bool playThatsAlmostRight) override;
  Host::Ref<QuillfinchTile> CreateBlendedWordTile() override;
  IPromise<> WA0InactivitySequence() override;

  std::string GetDragLetterAudio() const { return DragLetterAudio(Round().Position()); }
  Host::Routine AskForTheMissingLetter();
  Host::Routine NameTheMissingLetter(Host::Ref<QuillfinchTile> targetTile);
  Host::Routine SoundOut(Host::Ref<QuillfinchTile> tile);
  Host::Routine SayDragTheLetter();
  Host::Routine WA2Interruptable(Host::Ref<QuillfinchTile> targetTile);
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
