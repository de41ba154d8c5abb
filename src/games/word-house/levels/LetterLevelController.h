#pragma once
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// What the two levels share in which a word is made of letters.
class LetterLevelController : public QuillfinchGameplayControllerBase {
 protected:
  // The lines that a box has; those of the first and the last box have a second form for a team of letters.
  struct ByBox {
    std::string First, Middle, Last;
    const std::string& At(int box) const { return box == 0 ? First : box == 1 ? Middle : Last; }
  };

  std::string DragLetterAudio(int box) const;
  Host::Ref<QuillfinchTile> MakeWordTile(TileSize size);  // hidden, in the middle box
  IPromise<> SubmitButtonSequence() override;

  Host::Routine ListenToTheSounds();  // the beginning of the first help
  Host::Routine AskTweebleForTheWord();
  Host::Routine TeachTheSlider();  // until its demonstration has ended
  Host::Routine FinishTutorial();
  void AllowOnlyTapping(bool isOnly);
};

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
