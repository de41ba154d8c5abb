/*
 * Supplies what a hand-led round and a normal round of the single-sound level do differently: how
 * the creatures appear and walk in, what is said while the submit button waits, and how a perfect
 * answer and the round's end are played. The resolver builds a strategy the first time its type is
 * asked for, has the injector fill it, and hands out the same object from then on. Settings is not
 * among the injected members, so it must be set before a method that speaks is called.
 */
#include "games/dog/single-guided/TutorialStrategies.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

void ISingleGuidedTutorialStrategy::Describe(Description<ISingleGuidedTutorialStrategy>& d) {
  using Self = ISingleGuidedTutorialStrategy;
  d.Mark(Injects<&Self::_world, &Self::_playerData, &Self::_narrator>());
}

// The one flag decides both the hand and the looping: with it the hand hovers and the effect keeps
// going, without it the effect is asked for once.
void ISingleGuidedTutorialStrategy::PointAtButton(bool withHand) {
  if (withHand) _world->HoverHelpingHandOnSubmitButton();
  _world->Dog().PlayButtonAttractVfx(/*toPlay=*/true, /*stayLooping=*/withHand);
}

// A tutorial round

void BasicSingleGuidedTutorialStrategy::GenerateVoxlings(const Sounds& soundIds) {
  _world->GenerateVoxlings(soundIds, /*closeToEachOther=*/true);
}

IPromise<> BasicSingleGuidedTutorialStrategy::WalkVoxlingsToRestPositions() {
  return _world->WalkVoxlingsToRestPositions(/*shouldLineUp=*/true);
}

IPromise<> BasicSingleGuidedTutorialStrategy::OnSubmitButtonNotClickedInactivity(bool) {
  return _narrator->Say(Settings->TutorialVoKeys.ThatsRight)->Then(this, [this] { PointAtButton(/*withHand=*/true); });
}

IPromise<> BasicSingleGuidedTutorialStrategy::PlayPerfectCaSequence(bool) {
  // Both calls are made while the list is built, so the card is earned as the line is spoken, and
  // the result waits for the two of them.
  return PromiseUtilities::All({_narrator->Say(Settings->TutorialVoKeys.EarnedFirstCard), _world->EarnCard()});
}

IPromise<> BasicSingleGuidedTutorialStrategy::PlayRoundOutroSequence() {
  _world->ShowLevelEndArea();
  // The slot's animation is not part of the returned promise, which covers the spoken line alone.
  if (_world->ScoreBoard().IsTutorial()) _world->ScoreBoard().AnimateFirstSlot();
  return _narrator->Say(Settings->TutorialVoKeys.FillAllSlots);
}

// A normal one

void NormalGameplayStrategy::GenerateVoxlings(const Sounds& soundIds) {
  _world->GenerateVoxlings(soundIds, /*closeToEachOther=*/false);
}

IPromise<> NormalGameplayStrategy::WalkVoxlingsToRestPositions() {
  return _world->WalkVoxlingsToRestPositions(/*shouldLineUp=*/false);
}

IPromise<> NormalGameplayStrategy::OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) {
  auto& lines = Settings->InstructionVoKeys;
  Promise<>::Factories steps;
  // With false, three lines are said and the button lights up without the hand. With true, the
  // first two are dropped, so one line is said and the hand comes with it.
  if (!isTooManyWrongsMode) {
    steps.push_back(Line(KeyAt(lines.SubmitButtonInactivityStartIndex, _playerData->Position())));
    steps.push_back(Line(Format(Settings->NarratorVoKeys.WordFormat, _playerData->CurrentWord())));
  }
  steps.push_back(Line(lines.SubmitButtonInactivityEnd));
  return PromiseUtilities::Sequence(steps)->Then(this, &NormalGameplayStrategy::PointAtButton, isTooManyWrongsMode);
}

IPromise<> NormalGameplayStrategy::PlayPerfectCaSequence(bool shouldContinue) {
  auto& lines = Settings->FeedbackVoKeys;
  // The praise runs while the card is earned; the keep-going line waits for both to end.
  auto praise = PromiseUtilities::Sequence({Line(lines.EarnedCard), Line(lines.GreatJob)});
  auto earned = PromiseUtilities::All({praise, _world->EarnCard()});
  return shouldContinue ? earned->Chain(_narrator, &Narrator::Say, lines.KeepGoing) : earned;
}

// Which of them

void TutorialStrategyResolver::Describe(Description<TutorialStrategyResolver>& d) {
  d.Mark(Injects<&TutorialStrategyResolver::_injector>());
}

auto TutorialStrategyResolver::GetStrategy(TutorialStrategyType type) -> Strategy {
  // The subscript adds an empty entry for a type not seen before, and the reference lets the
  // assignments below fill the map itself.
  auto& strategy = _tutorialStrategiesMap[type];
  if (strategy) return strategy;
  if (IsTutorial(type))
    strategy = Make<BasicSingleGuidedTutorialStrategy>(type);
  else
    strategy = Make<NormalGameplayStrategy>();
  // Reached once for a type, since a filled entry returns above. Until this call the strategy's
  // collaborators are not set.
  _injector->Inject(strategy);
  return strategy;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
