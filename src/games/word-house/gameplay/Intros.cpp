/*
 * Plays the opening of a round as routines that pause on times, speech and animation tags.
 * RoundIntroSequence closes the controls, deals the tiles and then either starts the bonus card or
 * unlocks the pendulum and ends there. CommonIntro is a sequence of its own: it waits for the
 * swings to bring the tiles in and then goes on to the tutorial or the plain start.
 */
#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

Routine Base::RoundIntroSequence() {
  bool isFirstRound = Round().CurrentRoundIndex() == 0;
  _worldController->SetScoreCardSceneActive(false);
  // The slider and the button are shut off before the first pause, so the child can't use them
  // during the greeting.
  SetSliderLocked(true);
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  House().ResetSpotLightPositions();
  House().SetButtonEnabled(false);
  if (isFirstRound)
    co_yield _stage->GreetTweeble();
  else
    co_yield 1s;

  // The tiles are dealt before the reporter asks for the choices and the boxes. A bonus round
  // deals none, as its single card is made in StartBonusSequence.
  if (!Round().IsBonusRound()) _tiles->SetupCurrentRoundTiles(RoundTileTargets());
  _reporter->RoundStarted(_tiles->GetPossibleChoices(), House().GetCombinedTileStringArray());
  co_yield 0.25s;
  if (Round().IsBonusRound()) {
    _stage->Run(StartBonusSequence());
    // The bonus sequence runs on by itself, and leaving here means that the pendulum is neither
    // unlocked nor pointed at.
    co_return;
  }

  if (isFirstRound) {
    co_yield _stage->Say(Narrator().TimeToPlayQuillfinch);
    co_yield _stage->Say(Narrator().TapHereToGetStarted);
  }
  // Unlocked only after the narrator has finished, so a pull can't cut into the first round's
  // instructions.
  _pendulumLocked = false;
  Expect(isFirstRound ? State::PendulumInitial : State::PendulumSubsequent);
  _stage->DragHelpingHand(HouseView().PendulumLocator->Position(), HouseView().PendulumUpperRightLocator->Position());
}

Routine Base::CommonIntro() {
  co_yield TilesSlideIn();
  co_yield Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro();
}

Routine Base::StartRoundIntro() {
  UnlockJustGameplayInput();
  Expect(State::WA0Idle);
  co_yield 0s;
}

Routine Base::StartTutorial() { co_yield 0s; }

// Each swing of the pendulum knocks a tile to its home. Those that belong into boxes come out of the hatch.
Routine Base::TilesSlideIn() {
  using enum BirdHouseAnimationNames;
  // Swings to the right fill slots 0 and 1, swings to the left 2 and 3. With three tiles, swing 0
  // brings tile 0, swing 1 tile 2, swing 2 tile 1, and swing 3 only makes its sound.
  constexpr int SlotOfSwing[] = {0, 2, 1, 3};
  auto groundTiles = _tiles->UnusedTiles();
  for (int swing = 0; swing < std::ssize(SlotOfSwing); ++swing) {
    bool isTick = swing % 2 == 0;
    int slot = SlotOfSwing[swing];
    bool hasTile = slot < std::ssize(groundTiles);
    // Waiting for the animation's tag, not for a fixed time, keeps the tiles in step with the
    // pendulum.
    co_yield HouseView().UntilPendulumTag(isTick ? PendulumRightTag : PendulumLeftTag);
    if (swing == 0) _stage->PlayDelayedSound(Sfx().TileEntrance, 0.5s);
    if (swing == 1 || (swing == 3 && hasTile)) _stage->PlaySound(Sfx().TileSlide);
    if (hasTile) {
      // The tile is put at its slot before the trigger, so the move starts from the right place.
      groundTiles[slot]->SetRootPosition(HouseView().GetTileDefaultPositionTransform(slot)->Position());
      groundTiles[slot]->SetTrigger(GetTileTriggerPositionFromInt(slot));
    }
    _stage->PlaySound(isTick ? Sfx().TickAlt : Sfx().TockAlt);
  }
  co_yield HouseView().UntilPendulumTag(PendulumIdleTag);
  _stage->PlaySound(Sfx().DongLight);

  if (Round().IsIsolateGame()) {
    HouseView().SetBool(HatchOpenFlag, true);
    co_yield 0.5s;
    for (auto& tile : House().BoxedTiles()) {
      tile->SetRootPosition(House().GetWordTileSnapTransform(tile->Practice1SlotNum)->Position());
      tile->SetTrigger(GetHopOutDoorTriggerFromInt(tile->Practice1SlotNum));
    }
  }
  // This pause leaves the hatch open while the tiles hop out.
  co_yield 1s;
  HouseView().SetBool(HatchOpenFlag, false);
  co_yield 1s;
  _worldController->CameraIn();
}

Routine Base::StartBonusSequence() {
  co_yield 0.5s;
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  co_yield 0.5s;
  auto seat = House().GetWordTileSnapTransform(1);
  auto card = _tiles->MakeTile("", TileSize::Bonus, seat, seat->Position(), {.IsBonusCard = true});
  card->SetTargets(RoundTileTargets());
  card->SetIsDraggableEnabled(false);
  // The card is shown but can't be moved or touched; the round is answered with the check mark
  // alone.
  card->InputBlocked = true;
  card->SetTrigger(TileTrigger::HopOutBonus);
  // Entered by hand, because a bonus round skips SetupCurrentRoundTiles.
  _tiles->ActiveTiles.push_back(card);
  co_yield 0.25s;

  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  co_yield _stage->Say(Narrator().YouveEarnedABonusWord);
  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
  co_yield _stage->Say(Settings->TweebleKeys.Bonus);
  co_yield 0.5s;
  co_yield _stage->Say(Narrator().TapTheCheckmark);
  House().SetButtonEnabled(true);
  OfferCheckMark(State::TapTheCheckMark);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
