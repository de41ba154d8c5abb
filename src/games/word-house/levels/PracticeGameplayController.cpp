/*
 * Speaks and acts out a round in which the word lacks one letter. The routines are coroutines:
 * they yield a line, a pause or another routine, and go on once that has ended. The round's
 * position chooses the box, its light and the wording, and the round's letter chooses the tile.
 * The tutorial and the second help both open the tile's input, show the way to the box and wait
 * until the tile has a target.
 */
#include "games/word-house/levels/PracticeGameplayController.h"
#include "games/common/hand/Belly.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

Routine PracticeGameplayController::StartRoundIntro() {
  if (Round().CurrentRoundIndex() == 0) {
    co_yield _stage->Say(Narrator().BuildTheWord);
  } else {
    co_yield _stage->Say(Narrator().HeyBird);
    co_yield _stage->Say(Narrator().WhatsTheWord);
    co_yield 0.5s;
  }
  co_yield _stage->TweebleSaysWord();
  co_yield LetterLevelController::StartRoundIntro();
}

Ref<QuillfinchTile> PracticeGameplayController::CreateBlendedWordTile() {
  // The size goes by the count of characters: "at" gives Medium, "cat" gives Large.
  return MakeWordTile(Round().CurrentCorrectWord().size() < 3 ? TileSize::Medium : TileSize::Large);
}

IPromise<> PracticeGameplayController::WA0InactivitySequence() {
  return PromiseUtilities::Sequence(
      {_stage->Prompt(GetDragLetterAudio()), _stage->WordFromTweeble(), _stage->Line(Narrator().ToTheBox)});
}

Routine PracticeGameplayController::SayDragTheLetter() {
  auto letter = Round().Letter();
  // One letter such as "s" is spoken within a single line. A team such as "sh" takes the plural
  // line and then its name as a second one, so WA2Sequence has to stop both.
  co_yield _stage->Say(Format(letter.size() < 2 ? Narrator().DragLetterXFormat : Narrator().DragTheLetters, letter));
  if (letter.size() >= 2) co_yield _stage->Say(_stage->LetterName(letter));
}

// The tutorial

Routine PracticeGameplayController::StartTutorial() {
  auto& line = Narrator();
  House().UpdateSpotlightsToCurrentTilePositions();
  co_yield AskTweebleForTheWord();
  co_yield AskForTheMissingLetter();

  auto targetTile = _tiles->GetQuillfinchTileByLetter(Round().Letter(), /*isForDragging=*/true);
  _stage->HoverHelpingHand(Games::Common::BellyOf(*targetTile));
  co_yield 0.5s;
  targetTile->PlayPhoneme();
  co_yield 0.5s;
  _stage->HideHelpingHand();
  co_yield 0.5s;
  ByBox thatsTheSound{line.ThatsTheFirstSoundInTheWord, line.ThatsTheMiddleSoundInTheWord,
                      line.ThatsTheLastSoundInTheWord};
  co_yield _stage->Say(thatsTheSound.At(Round().Position()));
  co_yield _stage->TweebleSaysWord();

  co_yield SayDragTheLetter();
  co_yield _stage->Say(line.ToTheBox);
  _stage->ShowDragToBox(*targetTile, Round().Position());
  // Input opens after the instruction and closes again once the tile has a target, so that the
  // tile stays put while the sounds are recited.
  targetTile->InputBlocked = false;
  Expect(State::DragLetterXHere);
  while (!targetTile->CurrentTarget) co_yield 0s;

  Expect(State::None);
  targetTile->InputBlocked = true;
  _stage->HideHelpingHand();
  co_yield 0.5s;
  co_yield _stage->Say(line.NowYouHave);
  co_yield House().RecitePhonemes(/*elongated=*/false);
  co_yield TeachTheSlider();
  co_yield FinishTutorial();
}

// The later modules have teams of letters, and speak of tiles.
Routine PracticeGameplayController::AskForTheMissingLetter() {
  auto& line = Narrator();
  bool isEarly = Settings->ShowsAnimalLetters();
  HouseView().EnableBoxLight(Round().Position());
  co_yield _stage->Say(isEarly ? line.ALetterIsMissingShocked : line.Alettertileismissing);
  HouseView().DisableBoxLight(Round().Position());

  ByBox question{isEarly ? line.WhatsTheFirstLetterInTheWord : line.Whatisthefirstletterorlettersintheword,
                 line.WhatsTheMiddleLetterInTheWord, line.WhatsTheLastLetterInTheWord};
  co_yield _stage->Say(question.At(Round().Position()));
  co_yield _stage->TweebleSaysWord(TweebleMove::TapLargeTrigger);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
}

// The first help

Routine PracticeGameplayController::WA1Sequence() {
  co_yield ListenToTheSounds();
  HouseView().EnableBoxLight(Round().Position());
  co_yield _stage->Say(GetDragLetterAudio());
  co_yield _stage->TweebleSaysWord(TweebleMove::TapLargeTrigger);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  co_yield _stage->Say(Narrator().ToTheBox);
  HouseView().DisableBoxLight(Round().Position());
  Expect(State::WA1Idle);
}

void PracticeGameplayController::WA1Reset() {
  // The help may be cut short at any step, so this undoes what it could have begun and ends in the
  // same state as a full run. The keys and the light follow the round's position, so it has to run
  // before the round changes. A line added to WA1Sequence belongs in this list too.
  _stage->StopSounds({Narrator().ThatDoesntSoundRight, Narrator().ListenToTheSoundsInThisWord,
                      _stage->TweebleSlowWord(), _stage->TweebleWord(), GetDragLetterAudio(), Narrator().ToTheBox});
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  HouseView().DisableBoxLight(Round().Position());
  Expect(State::WA1Idle);
}

// The second help

Routine PracticeGameplayController::WA2Sequence(bool) {
  auto letter = Round().Letter();
  co_yield _stage->SayFeedback(Narrator().Listen);
  for (auto& unit : Round().BoxLetters())
    if (!unit.empty()) co_yield SoundOut(_tiles->GetQuillfinchTileByLetter(unit));

  auto targetTile = _tiles->GetQuillfinchTileByLetter(letter, /*isForDragging=*/true);
  co_yield NameTheMissingLetter(targetTile);
  // The instruction runs on its own under a tag, so that the child can drag the tile before it has
  // been spoken to the end.
  _gameRoutineService->Run(WA2Interruptable(targetTile), RoutineTags::WA2Tutorial);
  while (!targetTile->CurrentTarget) co_yield 0s;

  // The routine is killed before its sounds are stopped; the other way round it could go on to its
  // next line. Both drag formats are listed, whichever was used.
  _gameRoutineService->KillAll(RoutineTags::WA2Tutorial);
  _stage->StopSounds({Format(Narrator().DragTheLetters, letter), _stage->LetterName(letter),
                      Format(Narrator().DragLetterXFormat, letter), Narrator().Here});
  _stage->HideHelpingHand();
  _tiles->LockAllTileInput();
  HouseView().DisableBoxLight(Round().Position());
  co_yield 0.3s;
  _stage->PlaySound(Narrator().TapTheCheckmark);
  _touches->OfferCheckMark(State::TapTheCheckMark);
}

Routine PracticeGameplayController::SoundOut(Ref<QuillfinchTile> tile) {
  // PlayPhoneme doesn't wait, so the pause makes room for the sound: "m" can be held and gets 1.35
  // s, "t" can't and gets 1 s. No tile means no pause.
  if (tile) co_yield tile->PlayPhoneme({.PlayElongated = true}) ? 1.35s : 1.0s;
}

Routine PracticeGameplayController::NameTheMissingLetter(Ref<QuillfinchTile> targetTile) {
  auto& line = Narrator();
  auto letter = Round().Letter();
  ByBox one{line.TheFirstLetterIs, line.TheMiddleLetterIs, line.TheLastLetterIs};
  ByBox team{line.TheFirstLettersAre, line.TheMiddleLetterIs, line.TheLastLettersAre};
  co_yield _stage->Say((letter.size() == 1 ? one : team).At(Round().Position()));
  co_yield _stage->Say(_stage->LetterName(letter));
  co_yield SoundOut(targetTile);

  targetTile->SetTrigger(TileTrigger::Flip);
  // The teams ch, sh and th are chanted whole, and others by their first letter, so "ll" is
  // chanted as "l".
  auto chanted = AnimalSprites::IsAnimalTeam(letter) ? letter : letter.substr(0, 1);
  co_yield _stage->Say(Format(Settings->NarratorChantKeys.ChantFormat, chanted));
  targetTile->SetTrigger(TileTrigger::FlipReturn);
}

Routine PracticeGameplayController::WA2Interruptable(Ref<QuillfinchTile> targetTile) {
  // WA2Sequence may kill this at any yield, so it is WA2Sequence that turns off the light and
  // hides the hand. Input opens before the first line, unlike in the tutorial.
  HouseView().EnableBoxLight(Round().Position());
  targetTile->InputBlocked = false;
  co_yield SayDragTheLetter();
  co_yield _stage->Say(Narrator().Here);
  _stage->ShowDragToBox(*targetTile, Round().Position());
  Expect(State::DragLetterXHere);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
