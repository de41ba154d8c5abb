/*
 * Runs the creatures' performances as routines that combine sounds, animations and box lights with
 * timed waits. Both songs go through MouthWord, which overwrites the phonemes in the boxes:
 * SingNonsenseWord sets them again, SingWord does not, so whoever needs the sounds must read them
 * before SingWord.
 */
#include "games/boombox/gameplay/Chorus.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

void Chorus::Describe(Description<Chorus>& d) {
  d.Mark(Injects<&Chorus::_world, &Chorus::_round, &Chorus::_score, &Chorus::_stage>());
}

Routine Chorus::SoundOut(int slot, Duration time) {
  Machine().PlayVoxlingPhoneme(slot);
  // The light goes out only after the wait. A routine killed before that leaves it on, and
  // IdlePromptEngine::Interrupt then puts all lights out.
  Machine().View()->EnableBoxLight(slot);
  co_yield time;
  Machine().View()->DisableBoxLight(slot);
}

Routine Chorus::SoundOutBoxes(Duration each) {
  for (auto& voxling : Slots().InBoxes()) co_yield SoundOut(voxling->SlotOccupied(), each);
}

Routine Chorus::SoundOutUpTo(int lastSlot) {
  // A lastSlot of 1 takes 2.5 s: two sounds of 1 s each and the pause.
  for (int slot = 0; slot <= lastSlot; ++slot) co_yield SoundOut(slot);
  co_yield 0.5s;
}

Routine Chorus::SingNonsenseWord() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(true);
  co_yield 1.25s;
  MouthWord();
  co_yield _stage->Say(_stage->Settings->VoxlingChorusKeys.NonsenseFormat + _round->CurrentNonsenseWord(), 1.75s);
  // MouthWord left "a" in each phoneme; without this step a later answer would be read from that.
  _world->SetVoxlingPhonemes();
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(false);
  Machine().View()->DisableAllBoxLights();
}

Routine Chorus::SingWord() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayLinkAnimation(true);
  if (_score->IsPerfectAnswer())
    for (auto& voxling : Slots().OnShelf()) voxling->PlayWAHopOff(/*fromBox=*/false, /*correctAnswer=*/true);
  co_yield 1.25s;
  _stage->PlaySound(_stage->Settings->VoxlingChorusKeys.WordFormat + _stage->Word());
  MouthWord();
  co_yield 1.75s;
  Machine().View()->DisableAllBoxLights();
  co_yield 1s;
}

// It costs them their phonemes.
void Chorus::MouthWord() {
  for (auto& voxling : Slots().InBoxes()) {
    voxling->Phoneme = "a";
    voxling->PlayExpression(VoxlingExpression::PhonemeJump);
    Machine().View()->EnableBoxLight(voxling->SlotOccupied());
  }
}

void Chorus::Celebrate() {
  for (auto& voxling : Slots().InBoxes()) voxling->PlayExpression(VoxlingExpression::Celebration);
}

Routine Chorus::Express(VoxlingExpression expression) {
  // A copy is shuffled, so the seating stays as it is.
  auto voxlings = Slots().All();
  CollectionUtilities::Shuffle(voxlings);
  for (auto& voxling : voxlings) {
    voxling->PlayExpression(expression);
    co_yield 0.15s;
  }
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
