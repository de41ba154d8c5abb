/*
 * Has the child drag one whole word into the tray and then submit it. The word sits in slot 0,
 * where the feedback and the outro look for it. A first wrong answer brings a fuller prompt; the
 * guided sequence shows the right tile, waits for it to be placed, splits it into sounds, merges
 * it again and offers the check mark. As in the practice rounds, a stored idle state picks the
 * reminder.
 */
#include "games/winter-word-house/rounds/QuillfinchRoundBoss.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

bool QuillfinchRoundBoss::ShowsHowToStart() const { return _roundManager->CurrentRoundIndex == 0; }

IPromise<> QuillfinchRoundBoss::RoundIntro() {
  using enum CutScenes::RoundIntroType;
  // The tiles must exist before the timelines that bring them in. Narration and entrance then play
  // together, and the intro lasts until both are done.
  SetupTiles(ElkoninBoxTrayMode::Locked, _birdHouseController->View()->DraggableBossTileParentTransforms);
  auto narration = CutScenes::RoundIntro(ShowsHowToStart() ? BossRound1 : BossOther);
  return PromiseUtilities::All({PlayCommonIntro(TimelineKeys::RoundIntroBase, narration, {ChickadeeSoundKeys::Word}),
                                PlaySkippable(TimelineKeys::RoundIntroBossTilesEnter)});
}

void QuillfinchRoundBoss::RoundGameplay() {
  AllowFreePlay();
  _inactivityService->PauseTimer(false);
  StartIdleBreaks(_draggableTiles);
}

// An idle child

void QuillfinchRoundBoss::CheckAndSetInactivityState() {
  using enum InactivityState;
  // Guidance comes before the state of the tray. With one attempt made, an empty tray gives the
  // longer reminder; with none it gives the short one. A full tray without an active submit button
  // leaves the old state as it was.
  if (IsGuided())
    _inactivityState = Wafb2Sequence;
  else if (!_elkoninBoxController->IsTrayFull())
    _inactivityState = NumAnswerAttempts() == 1 ? DragWordWafb1 : DragWord;
  else if (_birdHouseController->IsSubmitButtonActive())
    _inactivityState = SubmitReady;
}

IPromise<> QuillfinchRoundBoss::Remind() {
  using enum NarratorVo;
  switch (_inactivityState) {
    case InactivityState::DragWord:
      return RemindWith(FindTheWord, {ChickadeeSays(ChickadeeSoundKeys::Word)});
    case InactivityState::DragWordWafb1:
      return RemindWith(FindTheWord, {ChickadeeSays(ChickadeeSoundKeys::Word), Say(DragItToTheBox)});
    case InactivityState::SubmitReady:
      return RemindToSubmit(IfYouThinkThisIsTheWord);
    case InactivityState::Wafb2Sequence:
      return RemindWith(TheBirdWantsTheWord, {ChickadeeSays(WordSoundKeys::Exclamatory), Say(DragThisWordToTheBox)});
    // Leaves the switch for the check mark line below, which also serves as the return for a value
    // outside the enum.
    case InactivityState::Wafb2TapSubmit:
      break;
  }
  return RemindWith(TapTheCheckmark);
}

// Wrong answers

IPromise<> QuillfinchRoundBoss::ReadWrongAnswer() {
  // The animation is started and not waited for; the returned promise is that of the voice, so the
  // feedback goes on when the word has been spoken.
  auto tile = ChosenTile();
  tile->PlayWordAnimation(ValueOf(tile));
  return _audioManager->Play(WordSoundKeys::Exclamatory, ValueOf(tile));
}

IPromise<> QuillfinchRoundBoss::ResumeGameplayWafb1() {
  // Comes before the prompt, so that the child can drag a tile while it speaks and thereby cut it
  // short.
  AllowFreePlay();
  return Prompt(
      {Say(NarratorVo::FindTheWord), ChickadeeSays(ChickadeeSoundKeys::Word), Say(NarratorVo::DragItToTheBox)});
}

IPromise<> QuillfinchRoundBoss::ResumeGameplayWafb2() {
  // Fetched once, so that Celebrate is switched off on the same animator that it was switched on
  // for.
  auto animator = AnswerTile(0)->View()->TileAnimator;
  ReportFeedback(NarratorVo::TheBirdWantsTheWord);
  return Run({
      Say(NarratorVo::TheBirdWantsTheWord),
      Do([animator] { Switch(animator, TileBool::Celebrate, true); }),
      Do([this] { _audioManager->Play(SoundEffects::CafbTileDance); }),
      Say(WordSoundKeys::Exclamatory, Word()),
      Do([animator] { Switch(animator, TileBool::Celebrate, false); }),
      LeadToBox(0),
      Do([this] { Prompt({Say(NarratorVo::DragThisWordToTheBox)}); }),
      UntilPlaced(),
      Await([this] { return Wafb2BlendingSequence(); }),
  });
}

IPromise<> QuillfinchRoundBoss::Wafb2BlendingSequence() {
  // Splitting, sounding and merging must stay in this order, because the outro takes the word from
  // slot 0 as one tile. The idle state changes just before the button is offered, so that a later
  // reminder asks for the check mark and not for a drag.
  return Run({
      Say(NarratorVo::LetsSoundItOut, "", 1s, 0.25s),
      Await([this] { return _elkoninBoxController->SplitWordTile(); }),
      Await([this] { return SoundBlendingSequence(); }),
      Await([this] { return _elkoninBoxController->CreateMergedTile(); }),
      Do([this] { SetChickadee(ChickadeeAnimationBools::Open, true); }),
      Wait(1s),
      Do([this] { _birdHouseController->ResetSliderPosition(); }),
      ChickadeeStretchesWord(),
      Do([this] { Fire(_chickadeeController->View()->ChickadeeAnimator, ChickadeeAnimationTriggers::TapLarge); }),
      Say(ChickadeeSoundKeys::Word, Word()),
      Do([this] { SetTilesLookAt(nullptr); }),
      Do([this] { SetChickadee(ChickadeeAnimationBools::Open, false); }),
      Do([this] { _inactivityState = InactivityState::Wafb2TapSubmit; }),
      Do([this] { OfferCheckMark(); }),
      Do([this] { Prompt({Say(NarratorVo::TapTheCheckmark)}); }),
  });
}

// The outro

IPromise<> QuillfinchRoundBoss::CelebrateWord() {
  Switch(ChosenTile()->View()->TileAnimator, TileBool::Celebrate, true);
  _audioManager->Play(SoundEffects::CafbTileDance);
  _audioManager->Play(WordSoundKeys::Exclamatory, Word());
  // Resolved at once, so the caller goes on while the tile dances and the word is still being
  // spoken.
  return Promise<>::Resolved();
}

LetterTile QuillfinchRoundBoss::TakeWordTile() {
  auto tile = _elkoninBoxController->GetTrayTileForCafb(0, /*removeFromList=*/true);
  // The entry becomes a gap instead of being erased, which keeps the other tiles at their
  // positions. If the tile stayed listed, RoundCleanup would destroy it, since it is no longer in
  // the tray.
  std::ranges::replace(_draggableTiles, tile, LetterTile());
  return tile;
}

IPromise<> QuillfinchRoundBoss::WafbRoundOutro() {
  // The chosen tile is looked up inside the last step, when the word is about to be cleared away,
  // and not when the script is built.
  return Run({
      Wait(0.5s),
      Do([this] { UnusedTilesHopAway(); }),
      Say(NarratorVo::ThatsItAlt),
      Wait(0.5s),
      Await([this] { return ClearAwayWord(ChosenTile(), NarratorVo::LetsTryThisWordAgainLater); }),
  });
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
