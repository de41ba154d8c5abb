/*
 * Guides the child through filling the word's boxes, one after another. The tutorial and the
 * second help share GuideThroughWord, which takes the letters in the order of their boxes and has
 * GuideLetter hold the script until the tile is in its place. A single box light shines while a
 * letter is guided or prompted for, and the full set comes back once that is over. The letter
 * being guided is kept in a field that LetterToDrag hands out.
 */
#include "games/word-house/levels/PracticeTwoGameplayController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

Routine PracticeTwoGameplayController::CommonIntro() {
  // A tutorial in round 0 takes neither branch, since StartTutorial does the talking there; the
  // base intro runs in each case.
  if (Round().CurrentRoundIndex() != 0) {
    ShineAllSpotlights();
    co_yield _stage->Say(Narrator().BuildTheWord);
    co_yield _stage->TweebleSaysWord();
  } else if (!Round().IsTutorialRound()) {
    co_yield _stage->Say(Narrator().TimeToBuildTheWholeWord);
    ShineAllSpotlights();
    co_yield _stage->Say(Narrator().DragTheLettersInOrderToBuildTheWord);
    co_yield _stage->TweebleSaysWord();
  }
  co_yield LetterLevelController::CommonIntro();
}

Routine PracticeTwoGameplayController::StartTutorial() {
  co_yield _stage->Say(Narrator().YouCanBuildTheWholeWord);
  co_yield AskTweebleForTheWord();
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  HouseView().DisableAllBoxLights();
  co_yield GuideThroughWord(/*waitsForInstruction=*/true);

  co_yield _stage->Say(Narrator().NowYouHave);
  ShineAllSpotlights();
  co_yield House().RecitePhonemes(/*elongated=*/false);
  _slider->GoHome();
  co_yield TeachTheSlider();
  AllowOnlyTapping(false);
  co_yield 0.5s;
  co_yield FinishTutorial();
}

// Help

Routine PracticeTwoGameplayController::WA1Sequence() {
  co_yield ListenToTheSounds();
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  ShineAllSpotlights();
  co_yield _stage->Say(Narrator().DragTheLettersThatStand);
  Expect(State::WA1Idle);
}

void PracticeTwoGameplayController::WA1Reset() {
  _stage->StopSounds({Narrator().ThatDoesntSoundRight, Narrator().ListenToTheSoundsInThisWord,
                      _stage->TweebleSlowWord(), _stage->TweebleWord(), Narrator().DragTheLettersThatStand,
                      Narrator().ToTheBox});
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);
  ShineAllSpotlights();
  Expect(State::WA1Idle);
}

Routine PracticeTwoGameplayController::WA2Sequence(bool playThatsAlmostRight) {
  // The feedback is reported even when the caller doesn't want it spoken.
  _stage->ReportFeedback(Narrator().ThatsAlmostRight);
  if (playThatsAlmostRight) co_yield _stage->Say(Narrator().ThatsAlmostRight);
  HouseView().DisableAllBoxLights();
  co_yield GuideThroughWord(/*waitsForInstruction=*/false);
  ShineAllSpotlights();
  co_yield _stage->Say(Narrator().TapTheCheckmark);
  _touches->OfferCheckMark(State::TapTheCheckMark);
}

Routine PracticeTwoGameplayController::GuideThroughWord(bool waitsForInstruction) {
  auto letters = Round().BoxLetters();
  // The index is both the letter's place and the number of its box. A letter without a tile to
  // drag is passed over, and the next one begins only when the one before is in its box.
  for (int x = 0; x < std::ssize(letters); ++x)
    if (auto tile = _tiles->GetQuillfinchTileByLetter(letters[x], /*isForDragging=*/true))
      co_yield GuideLetter(tile, x, waitsForInstruction);
  _tiles->LockAllTileInput();
}

Routine PracticeTwoGameplayController::GuideLetter(Ref<QuillfinchTile> tile, int x, bool waitsForInstruction) {
  auto& line = Narrator();
  bool isTeam = tile->SoundId.size() >= 2;
  ByBox isThere{isTeam ? line.AreTheFirstLettersInTheWord : line.IsTheFirstLetterInTheWord,
                line.IsTheMiddleLetterInTheWord,
                isTeam ? line.AreTheLastLettersInTheWord : line.IsTheLastLetterInTheWord};
  ByBox dragThere{isTeam ? line.Dragthemtothefirstspot : line.DragItToTheFirstSpot, line.DragItToTheMiddleSpot,
                  isTeam ? line.Dragthemtothelastspot : line.DragItToTheLastSpot};

  auto box = House().GetSingleTargetTileDropTarget(x);
  // With this box as its sole target the tile can't settle in another one. The big collider lasts
  // just for the drag and is set back below.
  tile->SetTargets({box});
  box->SetColliderType(TileDropTarget::ColliderTypes::Big);
  tile->SetBool(TileBool::Celebrate, true);
  _stage->PlayDelayedSound(Sfx().TileDance, 0.35s);
  _inactivityLetter = tile->SoundId;
  co_yield _stage->Say(_stage->LetterName(tile->SoundId));
  co_yield _stage->Say(isThere.At(x));
  co_yield _stage->TweebleSaysWord();

  HouseView().EnableBoxLight(x);
  // In the tutorial the line is heard out before input opens. In the help it plays on while the
  // child may already drag, which is why it is stopped after the drop.
  if (waitsForInstruction)
    co_yield _stage->Say(dragThere.At(x));
  else
    _stage->PlaySound(dragThere.At(x));
  tile->InputBlocked = false;
  tile->SetBool(TileBool::Celebrate, false);
  _stage->ShowDragToBox(*tile, x);
  Expect(State::DragItToTheXSpot);
  while (tile->CurrentTarget != box) co_yield 0s;

  Expect(State::None);
  box->SetColliderType(TileDropTarget::ColliderTypes::Small);
  _stage->StopSounds({dragThere.At(x)});
  HouseView().DisableBoxLight(x);
  tile->InputBlocked = true;
  _stage->HideHelpingHand();
  co_yield 0.75s;
}

// Idle prompts

IPromise<> PracticeTwoGameplayController::WA0InactivitySequence() {
  // The light narrows to one box at once, before the first prompt; the last step of the sequence
  // brings the others back.
  ShineSpecificSpotlight();
  return PromiseUtilities::Sequence({_stage->Prompt(GetDragLetterAudio()),
                                     _stage->WordFromTweeble(),
                                     _stage->Line(Narrator().Here),
                                     {this, &PracticeTwoGameplayController::ShineAllSpotlights}});
}

std::string PracticeTwoGameplayController::GetDragLetterAudio() const {
  // Looked up afresh on each call, so the prompt moves on as boxes fill. The number is the box's
  // own, not its place in this list.
  auto emptyBoxes = House().GetCurrentRoundTileTargets();
  return emptyBoxes.empty() ? "" : DragLetterAudio(emptyBoxes.front()->DropTargetNumber());
}

void PracticeTwoGameplayController::ShineSpecificSpotlight() {
  auto emptyBoxes = House().GetCurrentRoundTileTargets();
  // Returning before the lights are touched leaves them as they are when no box is open.
  if (emptyBoxes.empty()) return;
  HouseView().DisableAllBoxLights();
  HouseView().EnableBoxLight(emptyBoxes.front()->DropTargetNumber());
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
