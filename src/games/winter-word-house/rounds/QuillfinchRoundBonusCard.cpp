/*
 * Gives the child a tile for a single tap on the check mark. Setup makes the tile, gameplay offers
 * the button, and the tap submits the bonus word against itself, so the first answer is right and
 * leads to the outro.
 */
#include "games/winter-word-house/rounds/QuillfinchRoundBonusCard.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void QuillfinchRoundBonusCard::Describe(Description<QuillfinchRoundBonusCard>& d) {
  d.Bases<QuillfinchRoundBase>().Mark(Injects<&QuillfinchRoundBonusCard::_tileFactory>());
}

void QuillfinchRoundBonusCard::Setup() {
  QuillfinchRoundBase::Setup();
  _tileForScoreTree =
      _tileFactory->Create(Vector3(0), static_cast<int>(TileSize::Bonus), Make<TileModel>(),
                           _elkoninBoxController->View()->DiscardedTileParent, /*assignMaterial=*/false, "");
}

void QuillfinchRoundBonusCard::RoundGameplay() {
  _chickadeeController->ToggleChickadeeInteractivity(true);
  ListenForInactivity();
  OfferCheckMark();
  StartIdleBreaks({_tileForScoreTree});
}

void QuillfinchRoundBonusCard::OnChickadeePressed() {
  InterruptInactivity();
  _audioManager->Play(ChickadeeSoundKeys::Bonus);
}

// Hides the hand as well, so a tap on the chickadee also removes the pointer to the check mark.
void QuillfinchRoundBonusCard::InterruptInactivity() {
  _helpingHandService->Hide();
  QuillfinchRoundBase::InterruptInactivity();
}

IPromise<> QuillfinchRoundBonusCard::RoundOutro() {
  StopIdleBreaks();
  _inactivityService->PauseTimer(true);
  _chickadeeController->ToggleChickadeeInteractivity(false);

  Switch(_tileForScoreTree->View()->TileAnimator, TileBool::Celebrate, true);
  _audioManager->Play(SoundEffects::CafbTileDance);
  _audioManager->Play(SoundEffects::TileSingleYay);
  // ForceEnd may come while the outro is playing, after Play has made its own test, so the later
  // steps test again. Without this, PutTileOnScoreTree could add the tile and ResetScene would
  // then add it a second time.
  return Run({
      Wait(1s),
      UnlessSkipped(Await([this] { return PlaySkippable(TimelineKeys::BonusTilePresentedToScreen); })),
      UnlessSkipped(Do([this] { _worldController->ToggleScoreTree(true); })),
      UnlessSkipped(Await([this] { return PlaySkippable(TimelineKeys::BonusTileDeliveryToScoreScreen); })),
      UnlessSkipped(Do([this] { PutTileOnScoreTree(); })),
  });
}

// The flag is read when the step's turn comes, not when the script is built.
auto QuillfinchRoundBonusCard::UnlessSkipped(Step step) -> Step {
  return Await([this, step] { return IsSkipped() ? Promise<>::Resolved() : step(); });
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
