/*
 * Lets the child fill a row of boxes with letter tiles, reminds an idle child of the next move and
 * leads the child on after wrong answers. The idle state ties this together:
 * CheckAndSetInactivityState works it out from the tray and the submit button, Remind turns it
 * into speech, and AskForCheckMark sets it directly at the end of a guided sequence. The guided
 * scripts start a prompt without waiting for it, then wait until the tile is placed, so a drag can
 * cut the speech short without stopping the script.
 */
#include "games/winter-word-house/rounds/PracticeRounds.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void PracticeRound::RoundGameplay() {
  AllowFreePlay();
  _elkoninBoxController->ToggleSliderTrayResponse(true);
  _inactivityService->PauseTimer(false);
  StartIdleBreaks(AllTiles());
}

// The order of the tests matters: a guided child gets Wafb2Sequence even when the tray is full.
// Wafb2TapSubmit is not chosen here, so a call made after AskForCheckMark replaces that state.
void PracticeRound::CheckAndSetInactivityState() {
  using enum InactivityState;
  if (IsGuided())
    _inactivityState = Wafb2Sequence;
  else if (!_elkoninBoxController->IsTrayFull())
    _inactivityState = DragLetter;
  else
    _inactivityState = _birdHouseController->IsSubmitButtonActive() ? SubmitReady : PullSlider;
}

IPromise<> PracticeRound::Remind() {
  switch (_inactivityState) {
    case InactivityState::DragLetter:
      // A negative slot means that no box is left to fill, so the reminder resolves at once and
      // the number is not passed on.
      return EmptySlot() < 0 ? Promise<>::Resolved() : DragLetterTilePrompt(EmptySlot());
    case InactivityState::PullSlider:
      return RemindWith(NarratorVo::DragSliderAndBlendOutLoudToCheckAnswer);
    case InactivityState::SubmitReady:
      return RemindToSubmit(NarratorVo::IfYouThinkTheseLettersMakeTheWord);
    case InactivityState::Wafb2Sequence:
      return RemindOfGuidedTile();
    case InactivityState::Wafb2TapSubmit:
      break;
  }
  return RemindWith(NarratorVo::TapTheCheckmark);
}

NarratorVo PracticeRound::DragLine(int slot) const {
  // Looks at all the choices, not just the answer for this slot: one tile above Small makes the
  // last argument false, even if the answer itself is small.
  bool hasMediumTiles = std::ranges::any_of(_draggableTiles, [](auto& tile) { return SizeOf(tile) > TileSize::Small; });
  return SentenceAbout(slot, Sentence::DragTheXLetter, !hasMediumTiles);
}

// The chickadee closes in the last step, which a prompt that is cut off does not reach. Callers
// therefore close it in their tidy-up as well.
auto PracticeRound::ListenToTheSounds() -> Step {
  return InTurn({
      Do([this] { _elkoninBoxController->ToggleSliderTrayResponse(true); }),
      Do([this] { AllowFreePlay(); }),
      Do([this] { SetChickadee(ChickadeeAnimationBools::Open, true); }),
      Say(NarratorVo::ListenToTheSoundsInThisWord),
      ChickadeeStretchesWord(),
      Do([this] { SetTilesLookAt(nullptr); }),
      Do([this] { CloseChickadee(); }),
  });
}

void PracticeRound::CloseChickadee() {
  SetChickadee(ChickadeeAnimationBools::Open, false);
  SetChickadee(ChickadeeAnimationBools::Speaking, false);
}

auto PracticeRound::AskForCheckMark() -> Step {
  // The state changes before the button is offered, so that a reminder from then on speaks of the
  // check mark. The prompt's promise is dropped, so this step ends while the line is still being
  // spoken.
  return InTurn({
      Wait(0.5s),
      Do([this] { _inactivityState = InactivityState::Wafb2TapSubmit; }),
      Do([this] { OfferCheckMark(); }),
      Do([this] { Prompt({Say(NarratorVo::TapTheCheckmark)}); }),
  });
}

// Isolating

IPromise<> QuillfinchRoundIsolate::DragLetterTilePrompt(int slot) {
  return RemindWith(DragLine(slot), {ChickadeeSays(ChickadeeSoundKeys::Word), Say(NarratorVo::ToTheBox)});
}

IPromise<> QuillfinchRoundIsolate::ResumeGameplayWafb1() {
  // Read once and kept, because EmptySlot() can change when a tile lands, and the tidy-up must put
  // out the same light that the script lit.
  int slot = EmptySlot();
  auto tidyUp = [this, slot] {
    CloseChickadee();
    _elkoninBoxController->ToggleTrayLightVfx(slot, false);
  };
  return Prompt({ListenToTheSounds(), Light(slot, true), Say(DragLine(slot)), ChickadeeSays(ChickadeeSoundKeys::Word),
                 Say(NarratorVo::ToTheBox)},
                tidyUp);
}

IPromise<> QuillfinchRoundIsolate::ResumeGameplayWafb2() {
  int slot = EmptySlot();
  auto tile = AnswerTile(slot);
  ReportFeedback(NarratorVo::Listen);
  // Done before the script starts, so that the animal is in place when Flip turns the tile over.
  PutAnimalsOnBack(tile);
  return Run({
      Say(NarratorVo::Listen),
      SoundAllTiles(/*mayBeElongated=*/true),
      Say(SentenceAbout(slot, Sentence::TheXLetterIs)),
      SayLetter(slot),
      SoundTile(slot, /*mayBeElongated=*/true),
      Do([tile] { Fire(tile->View()->TileAnimator, TileTrigger::Flip); }),
      Say(NarratorVo::AnimalChantFormat, ValueOf(tile)),
      Do([tile] { Fire(tile->View()->TileAnimator, TileTrigger::FlipReturn); }),
      LeadToBox(slot),
      Light(slot, true),
      Do([this, slot] { Prompt({SayDragTheLetter(slot), Say(NarratorVo::Here)}); }),
      UntilPlaced(),
      AskForCheckMark(),
  });
}

// The animal of a team of letters, or else one for each of them.
void QuillfinchRoundIsolate::PutAnimalsOnBack(const LetterTile& tile) {
  std::vector letters{ValueOf(tile)};
  // For a tile "sh" the list starts as {"sh"}; if there is no such animal it becomes {"s", "h"}.
  if (!_tileAssetManager->AnimalLetterExists(ValueOf(tile))) letters = CharactersOf(ValueOf(tile));
  _tileAssetManager->CreateAnimalLetters(tile->View()->BackSideParent, letters, /*overrideScale=*/1);
}

// Building

void QuillfinchRoundBuildAWord::RoundGameplay() {
  PracticeRound::RoundGameplay();
  _elkoninBoxController->ToggleAllTrayLights(true);
}

IPromise<> QuillfinchRoundBuildAWord::DragLetterTilePrompt(int slot) {
  // All lights go out first and then this one comes on, which leaves a single box lit. The other
  // order would darken it too. The callback lights the whole row again.
  _elkoninBoxController->ToggleAllTrayLights(false);
  _elkoninBoxController->ToggleTrayLightVfx(slot, true);
  return RemindWith(DragLine(slot), {ChickadeeSays(ChickadeeSoundKeys::Word), Say(NarratorVo::Here)},
                    [this] { _elkoninBoxController->ToggleAllTrayLights(true); });
}

IPromise<> QuillfinchRoundBuildAWord::ResumeGameplayWafb1() {
  _elkoninBoxController->ToggleAllTrayLights(true);
  return Prompt({ListenToTheSounds(), Say(NarratorVo::DragTheLettersThatStandForThoseSoundsToTheBox)},
                [this] { CloseChickadee(); });
}

IPromise<> QuillfinchRoundBuildAWord::ResumeGameplayWafb2() {
  // The verdict is worked out while the script is being built, so the line spoken is settled
  // before any tile moves.
  ReportFeedback(Verdict());
  Script script{Say(Verdict())};
  // Each box gets its own nested sequence that ends when its tile is placed, so the boxes are
  // filled one after another.
  for (int slot : _elkoninBoxController->Row().FillableSlots()) script.push_back(WafbTwoSequence(slot));
  script.push_back(AskForCheckMark());
  script.push_back(Do([this] { _elkoninBoxController->ToggleAllTrayLights(true); }));
  return Run(script);
}

// Almost right is an answer of the word's own letters, of which at most two are misplaced.
NarratorVo QuillfinchRoundBuildAWord::Verdict() const {
  auto& right = _elkoninBoxController->GetCorrectAnswerTiles();
  int misplaced = 0;
  // For "cat", the attempt "tac" has two misplaced letters and is almost right, "atc" has three
  // and is not, and "cap" fails at once because "p" is not in the word. The attempt needs an entry
  // for each slot of the right answer.
  for (std::size_t slot = 0; slot < right.size(); ++slot) {
    auto& letter = AttemptedWord().at(slot);
    if (std::ranges::count(right, letter, ValueOf) == 0) return NarratorVo::ThatDoesntSoundRight;
    misplaced += letter != ValueOf(right[slot]);
  }
  return misplaced <= 2 ? NarratorVo::ThatsAlmostRight : NarratorVo::ThatDoesntSoundRight;
}

auto QuillfinchRoundBuildAWord::WafbTwoSequence(int slot) -> Step {
  return InTurn({
      IntroduceTile(slot),
      LeadToBox(slot),
      Do([this, slot] { Prompt({Say(SentenceAbout(slot, Sentence::DragItToTheXSlot))}); }),
      UntilPlaced(),
  });
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
