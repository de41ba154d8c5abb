#pragma once
#include "games/word-house/levels/LetterLevelController.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The level that builds a word: the boxes are empty, and the child fills them all.
class PracticeTwoGameplayController final : public LetterLevelController {
  Host::Routine CommonIntro() override;
  Host::Routine StartTutorial() override;
  Host::Routine WA1Sequence() override;
  void WA1Reset() override;
  Host::Routine WA2Sequence(bool playThatsAlmostRight) override;
  Host::Ref<QuillfinchTile> CreateBlendedWordTile() override { return MakeWordTile(TileSize::Large); }
  IPromise<> WA0InactivitySequence() override;
  IPromise<> DragItToTheXSpot() override { return AskToDrag(_inactivityLetter, Narrator().Here); }

  std::string GetDragLetterAudio() const;  // for the first empty box; none if all are full
  void ShineSpecificSpotlight();           // on that one alone
  void ShineAllSpotlights() { HouseView().EnableAllBoxLights(); }

  // Both lead the child through the word, letter by letter. Only the tutorial has it listen to the end first.
  Host::Routine TutorialDragSequence() { return GuideThroughWord(/*waitsForInstruction=*/true); }
  Host::Routine WA2DragSequence() { return GuideThroughWord(/*waitsForInstruction=*/false); }
  Host::Routine GuideThroughWord(bool waitsForInstruction);
  Host::Routine GuideLetter(Host::Ref<QuillfinchTile> tile, int x, bool waitsForInstruction);

  std::string _inactivityLetter;  // that is being guided
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
