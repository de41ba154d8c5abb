/*
 * Lets the child pull the pendulum once per round and brings the tiles in time with its swings.
 * BringTiles calls Offer, which clears _isLocked, and then waits until TryPull sets it again. The
 * one flag thus both blocks further pulls and tells the waiting routine that the pull has come.
 * Setup must have connected the world's events, or that wait never ends.
 */
#include "games/word-house/gameplay/Pendulum.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

void Pendulum::Describe(Description<Pendulum>& d) {
  using Self = Pendulum;
  d.Mark(Injects<&Self::_world, &Self::_round, &Self::_tiles, &Self::_stage, &Self::_idle, &Self::_reporter>());
}

void Pendulum::Setup() {
  _world->PendulumClicked.Add({this, &Pendulum::OnClicked});
  _world->PendulumDragged.Add({this, &Pendulum::OnDragged});
}

// The child's hand

void Pendulum::OnClicked(Sender, ClickArgs args) {
  if (!IsSingleTouch()) return;
  // Reported before TryPull, which sets the lock and would make each tap look like one on a locked
  // pendulum.
  _reporter->Tap(args->PointerData->Position, "pendulum", !_isLocked);
  TryPull();
}

void Pendulum::OnDragged(Sender, DragArgs args) {
  using enum DraggableEventArgs::EventType;
  if (args->DragType == End) _reporter->DragEnded(*args, "pendulum");
  // The pull counts as soon as a single finger begins to drag; the child need not finish the
  // movement.
  if (args->DragType != Begin || !IsSingleTouch()) return;
  _reporter->DragBegan(*args, "pendulum", !_isLocked);
  TryPull();
}

void Pendulum::TryPull() {
  // The exchange locks and reads the old value in one step: the first pull finds false and goes
  // on, a second finds true and returns.
  if (std::exchange(_isLocked, true)) return;
  _idle->SetState(InactivityState::None);
  _stage->HideHelpingHand();
  HouseView().SetTrigger(BirdHouseAnimationNames::PendulumUpTrigger);
}

// The tiles

void Pendulum::Offer() {
  bool isFirstRound = _round->CurrentRoundIndex() == 0;
  _isLocked = false;
  _idle->SetState(isFirstRound ? InactivityState::PendulumInitial : InactivityState::PendulumSubsequent);
  _stage->DragHelpingHand(HouseView().PendulumLocator->Position(), HouseView().PendulumUpperRightLocator->Position());
}

// Those that belong into boxes come out of the hatch.
Routine Pendulum::BringTiles() {
  using enum BirdHouseAnimationNames;
  // With two tiles, swing 0 brings tile 0 and swing 2 brings tile 1; the swings to the left bring
  // none.
  constexpr int SlotOfSwing[] = {0, 2, 1, 3};
  auto& sound = _stage->Sfx();
  Offer();
  while (!_isLocked) co_yield 0s;

  auto groundTiles = _tiles->UnusedTiles();
  for (int swing = 0; swing < std::ssize(SlotOfSwing); ++swing) {
    bool isTick = swing % 2 == 0;
    int slot = SlotOfSwing[swing];
    bool hasTile = slot < std::ssize(groundTiles);
    co_yield HouseView().UntilPendulumTag(isTick ? PendulumRightTag : PendulumLeftTag);
    if (swing == 0) _stage->PlayDelayedSound(sound.TileEntrance, 0.5s);
    if (swing == 1 || (swing == 3 && hasTile)) _stage->PlaySound(sound.TileSlide);
    if (hasTile) {
      // Placed before the trigger, so the move starts at the tile's own slot.
      groundTiles[slot]->SetRootPosition(HouseView().GetTileDefaultPositionTransform(slot)->Position());
      groundTiles[slot]->SetTrigger(GetTileTriggerPositionFromInt(slot));
    }
    _stage->PlaySound(isTick ? sound.TickAlt : sound.TockAlt);
  }
  co_yield HouseView().UntilPendulumTag(PendulumIdleTag);
  _stage->PlaySound(sound.DongLight);

  if (_round->IsIsolateGame()) {
    HouseView().SetBool(HatchOpenFlag, true);
    co_yield 0.5s;
    for (auto& tile : House().BoxedTiles()) {
      tile->SetRootPosition(House().GetWordTileSnapTransform(tile->Practice1SlotNum)->Position());
      tile->SetTrigger(GetHopOutDoorTriggerFromInt(tile->Practice1SlotNum));
    }
  }
  co_yield 1s;
  HouseView().SetBool(HatchOpenFlag, false);
  co_yield 1s;
  _world->CameraIn();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
