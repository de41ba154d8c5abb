/*
 * Plays what follows a submission. A wrong one is counted and recorded, sounded out and answered
 * with a reaction, and then the score's level chooses the help. A right one is recorded, blended
 * into one word tile unless the round is a read or bonus round, and followed by an ending that
 * depends on whether it was perfect; then the round is reported and the next one is tried. The
 * coroutines wait for speech and fixed times, so the order of their steps is the order the child
 * sees.
 */
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

// Wrong

Routine Base::CommonWASequence() {
  co_yield 0.5s;
  // Comes before IsChildLed is asked below: the first wrong answer makes the level 1 and leads to
  // WA1Sequence, the second makes it 2 and leads to WA2Sequence.
  _score->AddWrongAttempt();
  _score->AddAnswered({House().GetCombinedTileString()});
  if (!Round().IsReadGame()) _worldController->SliderUsedAtLeastOnce = false;
  // Read before ExitWATiles is called, though WA2Sequence needs it only afterwards.
  bool almostRight = Round().IsAlmostRight(House().GetCombinedTileStringArray());

  co_yield House().RecitePhonemes(/*elongated=*/true);
  co_yield 0.5s;
  Tweeble().SetTrigger(TweebleMove::NuhUhTrigger);
  _tiles->LookAtTweeble(1s);
  co_yield _stage->Say(Settings->TweebleKeys.Uhhunh);
  _stage->PlaySound(Sfx().Wrong);
  co_yield 1.2s;
  _stage->PlaySound(Sfx().GroupAww);
  _stage->Run(_tiles->MakeTilesGasp());
  co_yield 1s;

  if (House().ExitWATiles()) _stage->Run(House().OpenAndCloseHatch());
  _stage->PlayDelayedSound(Sfx().BinHop, 0.5s);
  _stage->PlayDelayedSound(Sfx().BinLand, 1.25s);
  Expect(State::None);

  if (_score->IsChildLed()) {
    co_yield _gameRoutineService->Run(WA2Sequence(almostRight), RoutineTags::WA2);
  } else {
    // Input opens before this help starts, so the child can already act while it plays.
    UnlockJustGameplayInput();
    co_yield _gameRoutineService->Run(WA1Sequence(), RoutineTags::WA1);
  }
}

// Right

Routine Base::CorrectAnswerSequence() {
  if (!_score->IsPerfectAnswer()) _tiles->AddFailedMaterial();
  _score->AddAnswered({House().GetCombinedTileString()});
  co_yield 0.5s;

  if (Round().IsBonusRound()) {
    co_yield CorrectAnswerBonusSequence();
  } else {
    // Made before it is shown, so that the unused tiles have a place to look at; BlendingSequence
    // activates it after the sounds.
    auto wordTile = CreateBlendedWordTile();
    for (auto& tile : _tiles->UnusedTiles()) {
      tile->KillIdleBreaks();
      tile->LookAtTarget(wordTile->CenterTransform());
    }
    if (!Round().IsReadGame()) co_yield BlendingSequence(wordTile);
    for (auto& tile : _tiles->UnusedTiles()) tile->SetTrigger(GetHopAwayTriggerFromInt(*tile->HomeSlot));
    co_yield _score->IsPerfectAnswer() ? RoundEndCardEarned(wordTile) : RoundEndCardNotEarned(wordTile);
  }

  // Reads the level and index of the round that ends, so it has to come before TryStartNextRound.
  _reporter->RoundEnded(_score->WALevel());
  _score->PopulateEndActivityRoundData();
  TryStartNextRound();
}

Routine Base::BlendingSequence(Ref<QuillfinchTile> correctTile) {
  co_yield House().BlendAloud();
  // No yield lies between showing the word tile and hiding the tiles in the boxes, so the swap
  // happens at once, along with the effect.
  correctTile->Owner().SetActive(true);
  _tiles->HideElkoninBoxTiles();
  HouseView().PlayTileMorphVFX();
  _stage->PlaySound(Sfx().Poof);
  co_yield 1.1s;

  correctTile->SetBool(TileBool::Celebrate, true);
  _stage->PlayDelayedSound(Sfx().TileDance, 0.35s);
  co_yield _stage->Say(_stage->ForWord(Settings->TileKeys.WordFormat));
  co_yield 0.75s;
  correctTile->SetBool(TileBool::Celebrate, false);
  SendSliderHome();
}

Routine Base::RoundEndCardNotEarned(Ref<QuillfinchTile> targetTile) {
  co_yield _stage->Say(Narrator().ThatsItAlt);
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  targetTile->SetTrigger(TileTrigger::LargeWA);
  _tiles->ResetTilesLookAt();
  if (!Round().IsReadGame()) co_yield 0.75s;

  for (auto& tile : _tiles->UnusedTiles()) tile->SetTrigger(GetUnusedHopTriggerFromInt(*tile->HomeSlot));
  // These sounds are not awaited; they run beside the speech that follows, timed from the hop.
  _stage->PlayDelayedSound(Sfx().BinHop, 0.5s);
  _stage->PlayDelayedSound(Sfx().BinLand, 1.25s);
  co_yield _stage->Say(Round().IsReadGame() ? Narrator().LetsTryThisWordAgainLater
                                            : Narrator().LetsPracticeThatWordAgainLater);

  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
  _tiles->LookAtTweeble(1.5s);
  co_yield _stage->Say(_stage->GetTweebleEncouragementAudio());
  co_yield 0.25s;
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  _tiles->DiscardTilesInUse();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
