/*
 * Plays the sounds, the scenes and the emptying of boxes that a level's controller puts into its
 * scripts. Methods that return a promise start at once, while those that return a Step wait for
 * their turn in a script. Playback goes through GoOnAfter where a sound that fails shouldn't end
 * the scene. CompleteCaSequence closes a round with a right answer: it settles the fate of the
 * card, then frees the boxes, then marks the creatures as finished.
 */
#include "games/dog/gameplay/GameplayController.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

constexpr float JumpBackHeight = 0.025f;
constexpr Duration JumpBackTime{0.5}, CardFlightTime{0.2};

// Sounds and words

std::string GameplayController<>::PhonemeKeyOf(const Creature& voxling) const {
  return Format(Settings->VoxlingVoKeys.PhonemeFormat, voxling->SoundId);
}

IPromise<> GameplayController<>::PlayIndividualPhoneme(const Creature& voxling, VoxlingExpression expression) {
  // A failed promise instead of a throw, so that Says can pass it to GoOnAfter, which logs it and
  // lets the script go on.
  if (!voxling) return Promise<>::Failed(Exception("Cannot play phoneme animation on a voxling that does not exist."));
  auto key = PhonemeKeyOf(voxling);
  auto playback = PromiseUtilities::All(
      {voxling->PlayPhonemeAnimation(), voxling->PlayExpression(expression), _narrator->PlaySound(key)});
  return _narrator->Cancellable(playback, key, /*warnIfNotPlaying=*/true);
}

IPromise<> GameplayController<>::PlayIndividualPhonemesSequence(bool usePlaced) {
  // Tolerance for failures isn't added for each creature here; EachSaysItsSound puts it around the
  // whole sequence.
  Steps steps;
  for (auto& voxling : usePlaced ? World().Goals().GetVoxlingPlacedStates() : World().Voxlings().GetUnplacedVoxlings())
    steps.push_back({this, &GameplayController::PlayIndividualPhoneme, voxling, VoxlingExpression::PhonemeJump});
  return Script(steps);
}

// All creatures stretch at once, while their mouths follow the voice from box to box.
IPromise<> GameplayController<>::PlayElongatedWordSequence() {
  int profile = _gameDataService->GetElongatedSequenceBlendValue(Word());
  auto intervals = _gameDataService->GetElongatedSequencePhonemeIntervals(profile);
  if (!intervals) intervals = _gameDataService->GetElongatedSequencePhonemeIntervals(0);

  std::vector<IPromise<>> parts{_narrator->PlaySound(Format(Settings->VoxlingVoKeys.ElongatedWordFormat, Word()))};
  Steps mouths;
  auto placed = World().Goals().GetVoxlingPlacedStates();
  // Makes the lists equally long, so that the loop can read an interval for each box; added ones
  // are 0.
  intervals->resize(placed.size());
  for (std::size_t box = 0; box < placed.size(); ++box) {
    auto& voxling = placed[box];
    if (voxling) parts.push_back(voxling->PlayElongatedSequence(Word()));
    mouths.push_back({this, [this, voxling, interval = Duration((*intervals)[box])] {
                        // Not waited for: the mouth moves while the interval runs, and the next
                        // box follows when that is over.
                        if (voxling) voxling->PlayPhonemeAnimation();
                        return _waitPromiseService->Run(interval);
                      }});
  }
  parts.push_back(Script(mouths));
  parts.push_back(World().Dog().PlaySeekBar(Word(), /*isDirectionForward=*/true));
  return PromiseUtilities::All(parts);
}

IPromise<> GameplayController<>::PlayCombinedWord() {
  return PromiseUtilities::All({_narrator->PlaySound(Format(Settings->VoxlingVoKeys.WordFormat, Word())),
                                World().Voxlings().PlayUnison(Word())});
}

IPromise<> GameplayController<>::PlayBaseAnswerSequence() {
  // The promise of the dog's expression is dropped, so this ends after half a second however long
  // the ears take.
  World().MakeDogPlayExpression(DogExpression::RaiseEars);
  return Wait(0.5s)();
}

// Emptying boxes

IPromise<> GameplayController<>::ResetPlacedVoxlings(bool returnToDefaultPlane) {
  // The list of placed states has an entry for each box, filled or not, so three boxes give 0, 1
  // and 2. ResetBoxes skips the empty ones.
  Boxes all(World().Goals().GetVoxlingPlacedStates().size());
  std::iota(all.begin(), all.end(), 0);
  return ResetBoxes(all, returnToDefaultPlane, /*isReported=*/true);
}

IPromise<> GameplayController<>::ResetPlacedVoxlingsAtIndices(const Boxes& indices, bool returnToDefaultPlane) {
  // The same emptying, but without reports of a changed answer. An index outside the boxes throws
  // in ResetBoxes.
  return ResetBoxes(indices, returnToDefaultPlane, /*isReported=*/false);
}

IPromise<> GameplayController<>::ResetBoxes(const Boxes& boxes, bool returnToDefaultPlane, bool isReported) {
  // Nothing here makes them draggable again; that is left to the script.
  World().Voxlings().SetAllDraggablesEnabled(false);
  auto placed = World().Goals().GetVoxlingPlacedStates();
  std::vector<IPromise<>> jumps;
  for (int box : boxes) {
    auto& voxling = placed.at(box);
    if (!voxling) continue;
    // Comes before the report, which tells what is left: with three boxes filled, the first goes
    // out with two creatures still placed.
    TakeOutOfItsBox(voxling);
    // Without a return, the box is freed but the creature stays where it is, keeps its state and
    // isn't reported, even if isReported is set. The list of jumps then stays empty.
    if (!returnToDefaultPlane) continue;
    if (isReported)
      _reporter->ChangeAnswer(Change::AutoRemove, voxling->SoundId, World().GetVoxlingPlacedPhonemes(),
                              _reporter->BoxName(box));
    voxling->SetState(VoxlingState::Idle);
    jumps.push_back(World().JumpVoxlingToDefaultPlane(voxling, JumpBackHeight, JumpBackTime,
                                                      /*alsoTranslateToDefaultRegion=*/true));
  }
  return PromiseUtilities::All(jumps);
}

// The steps of scripts

IPromise<> GameplayController<>::Script(Steps steps) { return Games::Common::GuardedSequence(std::move(steps)); }

auto GameplayController<>::Wait(Duration time) -> Step {
  return {this, [this, time] { return _waitPromiseService->Run(time, GameResources::RoutineTag); }};
}

auto GameplayController<>::Together(Steps steps) -> Step {
  // The list is copied into the closure, as the caller's is gone by the time the script gets here.
  return {this, [steps] {
            std::vector<IPromise<>> parts;
            for (auto& step : steps) parts.push_back(step());
            return PromiseUtilities::All(parts);
          }};
}

auto GameplayController<>::DogPlays(DogExpression expression) -> Step {
  return {this, [this, expression] { return World().MakeDogPlayExpression(expression); }};
}

auto GameplayController<>::Says(const Creature& voxling, VoxlingExpression expression) -> Step {
  // PlayIndividualPhoneme is called only when the step runs, so the sound starts then and not
  // while the script is put together.
  return {this, [=, this] { return _narrator->GoOnAfter(PlayIndividualPhoneme(voxling, expression)); }};
}

auto GameplayController<>::EachSaysItsSound(bool usePlaced) -> Step {
  return {this, [this, usePlaced] { return _narrator->GoOnAfter(PlayIndividualPhonemesSequence(usePlaced)); }};
}

auto GameplayController<>::Beckon(bool onlyUnplaced) -> Step {
  return {this, [this, onlyUnplaced] {
            return World().Voxlings().MakeVoxlingsPlayExpression(VoxlingExpression::Attraction, onlyUnplaced,
                                                                 /*randomizeTime=*/true);
          }};
}

auto GameplayController<>::Gasp() -> Step {
  auto faces = [this] {
    return World().Voxlings().MakeVoxlingsPlayExpression(VoxlingExpression::Aghast, /*onlyUnplacedVoxlings=*/false,
                                                         /*randomizeTime=*/false);
  };
  return Together({Line(Settings->VoxlingVoKeys.ChorusHuh), {this, faces}});
}

auto GameplayController<>::Effect(const Boxes& boxes, GoalBoxVfxType type) -> Step {
  return {this, [this, boxes, type] { return World().Goals().PlayVfx(boxes, type); }};
}

auto GameplayController<>::LetDrag(bool areDraggable) -> Step {
  return {this, [this, areDraggable] { World().Voxlings().SetAllDraggablesEnabled(areDraggable); }};
}

auto GameplayController<>::EmptyBoxes(bool returnToDefaultPlane) -> Step {
  return {this, &GameplayController::ResetPlacedVoxlings, returnToDefaultPlane};
}

// The right answer

auto GameplayController<>::BlendTheWord() -> Step {
  return InTurn({
      {this, [this] { World().Dog().SetIsSeekBarRevealed(true); }},
      Together({DogPlays(DogExpression::SpinEars), {this, [this] { return World().PlayVoxlingsLinking(true); }}}),
      {this, [this] { return _narrator->GoOnAfter(PlayElongatedWordSequence()); }},
      {this, [this] { World().SetCardState(CardState::FullyVisible); }},
      {this, [this] { return World().Voxlings().MoveVoxlingsToDogsBack(); }},
      {this, [this] { return _narrator->GoOnAfter(PlayCombinedWord()); }},
      DogPlays(DogExpression::Celebration),
  });
}

IPromise<> GameplayController<>::CompleteCaSequence(Step earnCard, Step afterLosingIt) {
  // Read once, as the script is built, so later changes of the score don't switch the branch.
  bool isPerfect = ScoreService->IsPerfectAnswer();
  // The card disappears at once, before the half second of waiting, and is destroyed when loseCard
  // runs.
  if (!isPerfect) World().SetCardState(CardState::Hidden);
  auto loseCard = InTurn({
      {this, [this] { World().DestroyCard(); }},
      {this, [this] { return World().LeaveDogsBack(/*isSuccess=*/false); }},
      afterLosingIt,
  });
  return Script({
      Wait(0.5s),
      isPerfect ? earnCard : loseCard,
      EmptyBoxes(/*returnToDefaultPlane=*/false),
      {this, [this] { World().Voxlings().SetStatesAll(VoxlingState::Finished); }},
  });
}

// The Completed state is set before the creatures leave the dog's back, and the card flies only
// after they have left.
IPromise<> EarnCard(IGameWorldController& world, Narrator& narrator) {
  world.SetCardState(CardState::Completed);
  return world.LeaveDogsBack(/*isSuccess=*/true)->Chain(&world, [world = &world, narrator = Ref(&narrator)] {
    auto flight = world->MoveCardToRoundEndPosition(CardFlightTime);
    // A flight that has already failed when the call returns takes the card away at once.
    // GoOnAfter then logs the failure and lets the script continue, unless the level has been
    // left.
    if (flight->State() == PromiseState::Failed) world->DestroyCard();
    return narrator->GoOnAfter(flight);
  });
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
