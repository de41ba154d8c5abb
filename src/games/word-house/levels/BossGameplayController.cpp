/*
 * Runs the spoken intro, two stages of help and the idle prompts for a level in which one box
 * takes a whole word. The routines wait for each line in turn and name the state they expect once
 * the child may act. The second help goes furthest: it waits until the right word is boxed, swaps
 * it for its letters, blends them, puts the word back and only then offers the check mark.
 */
#include "games/word-house/levels/BossGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

Routine BossGameplayController::CommonIntro() {
  if (Round().CurrentRoundIndex() == 0) {
    co_yield _stage->Say(Narrator().ThisTimeReadAllTheWords);
    co_yield _stage->Say(Narrator().FindTheWordsTheBirdWants);
  } else {
    co_yield _stage->Say(Narrator().FindTheWord);
  }
  co_yield _stage->TweebleSaysWord();
  co_yield StartRoundIntro();
}

// Nothing is created, since the answer is already a whole word. The tile in the middle box is
// returned, so that box must be filled when this is called.
Ref<QuillfinchTile> BossGameplayController::CreateBlendedWordTile() {
  return House().GetSingleTargetTileDropTarget(MiddleBox)->GetTileInUse();
}

// Help

Routine BossGameplayController::WA1Sequence() {
  co_yield _stage->SayFeedback(Narrator().ThatDoesntSoundRight);
  co_yield _stage->Say(Narrator().FindTheWord);
  co_yield _stage->TweebleSaysWord();
  co_yield _stage->Say(Narrator().DragItToTheBox);
  Expect(State::WA1Idle);
}

// Cuts WA1Sequence short and ends in the same state. A line added to that sequence belongs in this
// list too, or it would go on playing.
void BossGameplayController::WA1Reset() {
  _stage->StopSounds({Narrator().ThatDoesntSoundRight, Narrator().FindTheWord, _stage->TweebleSlowWord(),
                      _stage->TweebleWord(), Narrator().DragItToTheBox});
  Expect(State::WA1Idle);
}

// The argument is unnamed because the help is the same for either value.
Routine BossGameplayController::WA2Sequence(bool) {
  co_yield _stage->SayFeedback(Narrator().TheBirdWantsTheWord);
  auto correctTile = _tiles->GetQuillfinchTileByLetter(Round().CurrentCorrectWord());
  correctTile->SetBool(TileBool::Celebrate, true);
  // Not waited for, so the dance sounds while Tweeble says the word.
  _stage->PlayDelayedSound(Sfx().TileDance, 0.35s);
  co_yield _stage->TweebleSaysWord();
  co_yield _stage->Say(Narrator().DragThisWordToTheBox);

  _stage->ShowDragToBox(*correctTile, MiddleBox);
  correctTile->SetBool(TileBool::Celebrate, false);
  correctTile->InputBlocked = false;
  // Set before the wait, which lasts as long as the child needs to put the tile into a box.
  Expect(State::WA2Idle);
  while (!correctTile->CurrentTarget) co_yield 0s;

  _stage->HideHelpingHand();
  // Tiles and check mark are shut off together, so that the answer can't be changed or submitted
  // during the blending. The check mark comes back after the last line.
  _tiles->LockAllTileInput();
  House().SetButtonEnabled(false);
  Expect(State::None);
  co_yield 1s;
  co_yield _stage->Say(Narrator().LetsSoundItOut);
  co_yield 1s;
  co_yield WASoundBlending();
  co_yield _stage->Say(Narrator().TapTheCheckmark);
  House().SetButtonEnabled(true);
  _touches->OfferCheckMark(State::TapTheCheckMark);
}

// The word leaves its box meanwhile, so that it is not cleared away with its letters.
Routine BossGameplayController::WASoundBlending() {
  auto mergedTile = CreateBlendedWordTile();
  // Remembered before the tile is taken out, because the same box gets it back at the end.
  auto middleBox = mergedTile->CurrentTarget;
  middleBox->Reset();
  mergedTile->Owner().SetActive(false);
  House().TweenTilesToSpecialLocators(MakeBirdHouseTiles(Round().BoxLetters()));
  co_yield _stage->Say(Sfx().TilesSeparate);
  co_yield 1s;
  co_yield House().BlendAloud();

  mergedTile->Owner().SetActive(true);
  _tiles->HideElkoninBoxTiles();
  // Putting the word back is no answer by the child, so it reports no change and leaves the check
  // mark alone; WA2Sequence enables that itself.
  middleBox->AddTile(mergedTile, /*updateDoneButton=*/false, AnswerChange::None);
  Expect(State::None);
  HouseView().PlayTileMorphVFX();
  co_yield _stage->Say(Sfx().Poof);

  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  co_yield 1s;
  co_yield _stage->TweebleSaysWordSlowly();
  co_yield _stage->TweebleSaysWord(TweebleMove::TapLargeTrigger);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  _slider->GoHome();
}

// Empty entries make no tile but keep their box: "c", "", "t" fills boxes 0 and 2 and returns two
// tiles, so a position in the result is not a box number. Entries beyond the third must be empty,
// as there is no locator for them.
TileList BossGameplayController::MakeBirdHouseTiles(const Texts& tileContents) {
  TileList tiles;
  for (int box = 0; box < std::ssize(tileContents); ++box) {
    if (tileContents[box].empty()) continue;
    auto position = HouseView().GetWordTileLocator(box)->Position();
    tiles.push_back(_tiles->MakeBoxedTile(tileContents[box], box, position, /*updateDoneButton=*/false));
    tiles.back()->SetIsDraggableEnabled(false);
  }
  return tiles;
}

// Idle prompts

IPromise<> BossGameplayController::WA0InactivitySequence() {
  return PromiseUtilities::Sequence({_stage->Prompt(Narrator().FindTheWord), _stage->WordFromTweeble()});
}

IPromise<> BossGameplayController::WA1InactivitySequence() {
  return PromiseUtilities::Sequence(
      {_stage->Prompt(Narrator().FindTheWord), _stage->WordFromTweeble(), _stage->Line(Narrator().DragItToTheBox)});
}

// Repeats the request of the second help in words only, without the dancing tile or the helping
// hand.
IPromise<> BossGameplayController::WA2InactivitySequence() {
  return PromiseUtilities::Sequence({_stage->Prompt(Narrator().TheBirdWantsTheWord), _stage->WordFromTweeble(),
                                     _stage->Line(Narrator().DragThisWordToTheBox)});
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
