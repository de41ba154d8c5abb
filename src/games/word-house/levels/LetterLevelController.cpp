#include "games/word-house/levels/LetterLevelController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

std::string LetterLevelController::DragLetterAudio(int box) const {
  auto& line = Narrator();
  ByBox letter{line.DragTheFirstLetterOfTheWord, line.DragTheMiddleLetterOfTheWord, line.DragTheLastLetterOfTheWord};
  ByBox either{line.DragTheFirstLetterOrLettersOfTheWord, letter.Middle, line.DragTheLastLetterOrLettersOfTheWord};
  return (Round().AreThereAnyDoubleLetters() ? either : letter).At(box);
}

Ref<QuillfinchTile> LetterLevelController::MakeWordTile(TileSize size) {
  auto seat = HouseView().GetWordTileLocator(1);
  bool willBeFlipped = GetWALevel() == 0 && Settings->ShowsAnimalLetters();
  auto tile =
      MakeTile(Round().CurrentCorrectWord(), size, seat, seat->Position(), {.GenerateAnimalLetters = willBeFlipped});
  tile->SetIsDraggableEnabled(false);
  LockSpecificTileInput(*tile);
  tile->Owner().SetActive(false);
  tile->SetBool(TileBool::IsLarge, true);
  ActiveTiles.push_back(tile);
  return tile;
}

IPromise<> LetterLevelController::SubmitButtonSequence() {
  using Self = LetterLevelController;
  return PromiseUtilities::Sequence({{this, &Self::WaitForSecondsPromise, Duration(2s)},
                                     {this, &Self::PlayPrompt, GetSubmitButtonVO(), /*useStoredTime=*/true},
                                     WordFromTweeble(),
                                     Line(Narrator().TapTheCheckmark)});
}

Routine LetterLevelController::ListenToTheSounds() {
  co_yield SayFeedback(Narrator().ThatDoesntSoundRight, GetWALevel());
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  co_yield Say(Narrator().ListenToTheSoundsInThisWord);
  co_yield TweebleSaysWordSlowly();
}

// The tutorials

Routine LetterLevelController::AskTweebleForTheWord() {
  co_yield Say(Narrator().HeyBird);
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  co_yield Say(Narrator().WhatsTheWord);
  co_yield TweebleSaysWordSlowly();
  co_yield TweebleSaysWord(TweebleMove::TapLargeTrigger);
}

void LetterLevelController::AllowOnlyTapping(bool isOnly) {
  for (auto& tile : House().BoxedTiles()) tile->OnlyAllowTapping = isOnly;
}

Routine LetterLevelController::TeachTheSlider() {
  co_yield Say(Narrator().Letscheckouranswer);
  co_yield Say(Narrator().Dragthesliderandblendthelettersoutloud);
  WorldController->ShowReadOutLoudIcon(true);
  for (auto& tile : House().BoxedTiles()) UnlockSpecificTileInput(*tile);
  AllowOnlyTapping(true);
  SetSliderLocked(false);
  HouseView().SetTileAttractVFXEnabled(true);
  DragHelpingHand(HouseView().SliderLeftExtreme->Position(), HouseView().SliderRightExtreme->Position());
  Expect(State::DragTheSlider);

  PracticeGamesTutorialSliderFinished = false;
  PracticeGamesTutorialSliderAction = true;
  while (!PracticeGamesTutorialSliderFinished) co_yield 0s;

  Expect(State::None);
  HideHelpingHand();
  LockAllTileInput();
  SetSliderLocked(true);
  co_yield 0.5s;
  House().SetButtonEnabled(true);
  WorldController->ShowReadOutLoudIcon(false);
}

Routine LetterLevelController::FinishTutorial() {
  co_yield Say(Narrator().Wegotit);
  SendSliderHome();
  House().TweenElkoninTilesBackToSlots();
  HouseView().SetSliderTrigger(SliderAnimationNames::LightOffTrigger);
  OfferCheckMark(State::TutorialTapCheckMark);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
