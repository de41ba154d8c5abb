/*
 * Supplies the pieces from which the levels that spell a word with letters build their prompts,
 * help and tutorials. In a tutorial Tweeble gives the word, the slider is taught on the boxed
 * tiles, and the finish brings tiles and slider back before offering the check mark. The steps
 * share the tiles' input locks and Tweeble's open flag, and some leave these changed for whatever
 * follows.
 */
#include "games/word-house/levels/LetterLevelController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

// The choice depends on the whole word, not on this box: one double letter anywhere gives both the
// first and the last box the "letter or letters" line. The middle line is the same either way.
std::string LetterLevelController::DragLetterAudio(int box) const {
  auto& line = Narrator();
  ByBox letter{line.DragTheFirstLetterOfTheWord, line.DragTheMiddleLetterOfTheWord, line.DragTheLastLetterOfTheWord};
  ByBox either{line.DragTheFirstLetterOrLettersOfTheWord, letter.Middle, line.DragTheLastLetterOrLettersOfTheWord};
  return (Round().AreThereAnyDoubleLetters() ? either : letter).At(box);
}

Ref<QuillfinchTile> LetterLevelController::MakeWordTile(TileSize size) {
  auto seat = HouseView().GetWordTileLocator(1);
  // Animal letters are made only if the answer was perfect and the settings show them.
  bool willBeFlipped = _score->IsPerfectAnswer() && Settings->ShowsAnimalLetters();
  auto tile = _tiles->MakeTile(Round().CurrentCorrectWord(), size, seat, seat->Position(),
                               {.GenerateAnimalLetters = willBeFlipped});
  tile->SetIsDraggableEnabled(false);
  tile->InputBlocked = true;
  // The caller must switch the tile on when the word is to appear.
  tile->Owner().SetActive(false);
  tile->SetBool(TileBool::IsLarge, true);
  // Listed with the active tiles although it is still hidden, so code that goes through that list
  // meets it too.
  _tiles->ActiveTiles.push_back(tile);
  return tile;
}

IPromise<> LetterLevelController::SubmitButtonSequence() {
  return PromiseUtilities::Sequence(
      {{_stage.Get(), &Storyteller::WaitForSecondsPromise, Duration(2s)},
       {_stage.Get(), &Storyteller::PlayPrompt, GetSubmitButtonVO(), /*useStoredTime=*/true},
       _stage->WordFromTweeble(),
       _stage->Line(Narrator().TapTheCheckmark)});
}

// Tweeble's open flag is still set at the end; what follows has to clear it. The same holds for
// AskTweebleForTheWord.
Routine LetterLevelController::ListenToTheSounds() {
  co_yield _stage->SayFeedback(Narrator().ThatDoesntSoundRight);
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  co_yield _stage->Say(Narrator().ListenToTheSoundsInThisWord);
  co_yield _stage->TweebleSaysWordSlowly();
}

// The tutorials

Routine LetterLevelController::AskTweebleForTheWord() {
  co_yield _stage->Say(Narrator().HeyBird);
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  co_yield _stage->Say(Narrator().WhatsTheWord);
  co_yield _stage->TweebleSaysWordSlowly();
  co_yield _stage->TweebleSaysWord(TweebleMove::TapLargeTrigger);
}

// Reaches only the tiles boxed at this moment; one that is boxed later keeps its own setting.
void LetterLevelController::AllowOnlyTapping(bool isOnly) {
  for (auto& tile : House().BoxedTiles()) tile->OnlyAllowTapping = isOnly;
}

Routine LetterLevelController::TeachTheSlider() {
  co_yield _stage->Say(Narrator().Letscheckouranswer);
  co_yield _stage->Say(Narrator().Dragthesliderandblendthelettersoutloud);
  _worldController->ShowReadOutLoudIcon(true);
  // Input is opened for the demonstration but limited to tapping, so that the tiles stay in their
  // boxes. The lock below ends this, while the limit to tapping remains set.
  for (auto& tile : House().BoxedTiles()) tile->InputBlocked = false;
  AllowOnlyTapping(true);
  co_yield _slider->Demonstrate();

  _tiles->LockAllTileInput();
  co_yield 0.5s;
  House().SetButtonEnabled(true);
  _worldController->ShowReadOutLoudIcon(false);
}

Routine LetterLevelController::FinishTutorial() {
  co_yield _stage->Say(Narrator().Wegotit);
  _slider->GoHome();
  // Blending draws the tiles together, so they return to their boxes before the check mark is
  // offered.
  House().TweenElkoninTilesBackToSlots();
  HouseView().SetSliderTrigger(SliderAnimationNames::LightOffTrigger);
  _touches->OfferCheckMark(State::TutorialTapCheckMark);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
