#include "games/boombox/gameplay/Rewards.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay {

constexpr std::size_t FirstCardPraise = 3;

void Rewards::Describe(Description<Rewards>& d) {
  d.Mark(Injects<&Rewards::_world, &Rewards::_round, &Rewards::_stage>());
}

void Rewards::PlayMusic() {
  _stage->Run(_world->BoomBox().PlaySpeakers(Sfx().BoomboxMusic));
  _stage->PlaySound(_stage->Settings->CardSfxKeys.CardSfxFormat + _stage->Word());
}

Routine Rewards::EarnCard() {
  bool isFirst = _round->IsFirstRound();
  int variation = MathUtilities::GetRandom(0, 2);
  _world->SoundSheet().EarnWordCard(_stage->Word());
  for (auto& voxling : Slots().InBoxes()) {
    voxling->TransitionVariation = variation;
    voxling->Transition();
  }
  co_yield 1.6s;

  Card().CardTransition(variation);
  co_yield _stage->Say(isFirst ? Lines().YouveEarnedYourFirstWordCard : Lines().YouveEarnedThisWordCard, 2s);
  if (auto& praise = Lines().Congrats; !praise.empty())
    _stage->PlaySound(isFirst ? praise[std::min(FirstCardPraise, praise.size() - 1)]
                              : CollectionUtilities::RandomElement(praise));
  MachineView().OpenMainDoor(false);
  MachineView().OpenTray(false);
  _stage->PlaySound(Sfx().ExitCorrect);
  co_yield 2.5s;
}

Routine Rewards::EarnBonusCard() {
  const std::string bonus(BonusWord);
  Card().SetCardText(bonus);
  co_yield _stage->Say(Lines().WelcomeBack, 1.5s);
  co_yield _stage->Say(Lines().YouveEarnedABonusWordCard, 2s);
  Card().CardUp(/*isBonus=*/true);
  co_yield 2s;
  Card().BonusTransition();
  co_yield 1.75s;
  _world->SoundSheet().EarnWordCard(bonus);
}

// They all hop off, from the right of the shelf to the left box.
Routine Rewards::LeaveWithoutCard() {
  _world->PlayVoxlingsLinking(false);
  Card().CardDown();
  co_yield _stage->Say(Lines().LetsTryAnotherOne, 2s);

  _stage->PlaySound(Sfx().ExitAww);
  for (int slot = CubbySlot - 1; slot >= 0; --slot) {
    if (auto voxling = Slots().At(slot)) voxling->PlayWAHopOff(IsAnswerSlot(slot), /*correctAnswer=*/false);
    if (slot == FirstShelfSlot) MachineView().OpenTray(false);
    if (slot <= FirstShelfSlot) co_yield 0.2s;
  }
  co_yield 1s;

  _stage->PlaySound(Sfx().VoxlingsMoving);
  MachineView().OpenMainDoor(false);
  _stage->PlaySound(Sfx().DoorOpen);
  co_yield 2.5s;
  _stage->StopSounds({Sfx().VoxlingsMoving, Sfx().VoxlingStep});
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Gameplay
