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
  std::string LetterToDrag() const override { return _inactivityLetter; }

  std::string GetDragLetterAudio() const;  // for the first empty box; none if all are full
  void ShineSpecificSpotlight();           // on that one alone
  void ShineAllSpotlights() { HouseView().EnableAllBoxLights(); }

  // Letter by letter. Only the tutorial has the child listen to the end first.
  Host::Routine GuideThroughWord(bool waitsForInstruction);
  Host::Routine GuideLetter(Host::Ref<QuillfinchTile> tile, int x, bool waitsForInstruction);

  std::string _inactivityLetter;  // that is being guided
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
