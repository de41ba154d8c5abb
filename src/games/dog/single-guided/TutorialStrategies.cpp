#include "games/dog/single-guided/TutorialStrategies.h"

#include "games/dog/gameplay/GameplayController.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

void ISingleGuidedTutorialStrategy::PointAtButton(bool withHand) {
  if (withHand) WorldController->HoverHelpingHandOnSubmitButton();
  WorldController->Dog().PlayButtonAttractVfx(/*toPlay=*/true, /*stayLooping=*/withHand);
}

// A tutorial round

void BasicSingleGuidedTutorialStrategy::GenerateVoxlings(const Sounds& soundIds) {
  WorldController->GenerateVoxlings(soundIds, /*closeToEachOther=*/true);
}

IPromise<> BasicSingleGuidedTutorialStrategy::WalkVoxlingsToRestPositions() {
  return WorldController->WalkVoxlingsToRestPositions(/*shouldLineUp=*/true);
}

IPromise<> BasicSingleGuidedTutorialStrategy::OnSubmitButtonNotClickedInactivity(bool) {
  return Narrator->Say(Settings->TutorialVoKeys.ThatsRight)->Then(this, [this] { PointAtButton(/*withHand=*/true); });
}

IPromise<> BasicSingleGuidedTutorialStrategy::PlayPerfectCaSequence(bool) {
  return PromiseUtilities::All(
      {Narrator->Say(Settings->TutorialVoKeys.EarnedFirstCard), EarnCard(*WorldController, *Narrator)});
}

IPromise<> BasicSingleGuidedTutorialStrategy::PlayRoundOutroSequence() {
  WorldController->ShowLevelEndArea();
  if (WorldController->ScoreBoard().IsTutorial()) WorldController->ScoreBoard().AnimateFirstSlot();
  return Narrator->Say(Settings->TutorialVoKeys.FillAllSlots);
}

// A normal one

void NormalGameplayStrategy::GenerateVoxlings(const Sounds& soundIds) {
  WorldController->GenerateVoxlings(soundIds, /*closeToEachOther=*/false);
}

IPromise<> NormalGameplayStrategy::WalkVoxlingsToRestPositions() {
  return WorldController->WalkVoxlingsToRestPositions(/*shouldLineUp=*/false);
}

IPromise<> NormalGameplayStrategy::OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) {
  auto& lines = Settings->InstructionVoKeys;
  Promise<>::Factories steps;
  if (!isTooManyWrongsMode) {
    steps.push_back(Line(KeyAt(lines.SubmitButtonInactivityStartIndex, PlayerDataService->Position())));
    steps.push_back(Line(Format(Settings->NarratorVoKeys.WordFormat, PlayerDataService->CurrentWord())));
  }
  steps.push_back(Line(lines.SubmitButtonInactivityEnd));
  return PromiseUtilities::Sequence(steps)->Then(this, &NormalGameplayStrategy::PointAtButton, isTooManyWrongsMode);
}

IPromise<> NormalGameplayStrategy::PlayPerfectCaSequence(bool shouldContinue) {
  auto& lines = Settings->FeedbackVoKeys;
  auto praise = PromiseUtilities::Sequence({Line(lines.EarnedCard), Line(lines.GreatJob)});
  auto earned = PromiseUtilities::All({praise, EarnCard(*WorldController, *Narrator)});
  return shouldContinue ? earned->Chain(Narrator, &Gameplay::Narrator::Say, lines.KeepGoing) : earned;
}

// Which of them

auto TutorialStrategyResolver::CreateStrategy(TutorialStrategyType type) -> Strategy {
  if (IsTutorial(type)) return Make<BasicSingleGuidedTutorialStrategy>(type);
  return Make<NormalGameplayStrategy>();
}

auto TutorialStrategyResolver::GetStrategy(TutorialStrategyType type) -> Strategy {
  auto& strategy = _tutorialStrategiesMap[type];
  if (!strategy) strategy = CreateStrategy(type);
  return strategy;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
