/*
 * Makes the steps of a level's scripts out of calls to the narrator, the world and the wait
 * service. Each maker returns a closure that holds copies of its arguments and does its work when
 * the script reaches it, so creatures and boxes are looked up at that moment. Script runs a list
 * in order, while Together starts its parts side by side. BlendTheWord joins most of these into
 * the scene that follows a right answer.
 */
#include "games/dog/gameplay/LevelScripts.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

void LevelScripts::Describe(Description<LevelScripts>& d) {
  d.Bases<LevelController>().Mark(Injects<&LevelScripts::_narrator>());
}

IPromise<> LevelScripts::Script(Steps steps) { return Games::Common::GuardedSequence(std::move(steps)); }

auto LevelScripts::Wait(Duration time) -> Step {
  return {this, [this, time] { return _waitPromiseService->Run(time, GameResources::RoutineTag); }};
}

auto LevelScripts::Together(Steps steps) -> Step {
  return {this, [steps] {
            // Each part is started in list order within this one call, and none waits for the one
            // before it.
            std::vector<IPromise<>> parts;
            for (auto& step : steps) parts.push_back(step());
            return PromiseUtilities::All(parts);
          }};
}

// Sounds and words

auto LevelScripts::Says(const Creature& voxling, VoxlingExpression expression) -> Step {
  return {this, [=, this] { return _narrator->LetSay(voxling, expression); }};
}

auto LevelScripts::EachSaysItsSound(bool usePlaced) -> Step {
  return {this, [this, usePlaced] {
            // The list is built when the step runs, so it holds the creatures as they stand then,
            // not as they stood when the script was written.
            Steps steps;
            for (auto& voxling :
                 usePlaced ? World().Goals().GetVoxlingPlacedStates() : World().Voxlings().GetUnplacedVoxlings())
              steps.push_back(Says(voxling, VoxlingExpression::PhonemeJump));
            return Script(steps);
          }};
}

auto LevelScripts::BlendTheWord() -> Step {
  // The order matters: the stretched word reads the creatures from their boxes, so they may move
  // to the dog's back only after it. The card is shown in full between the stretched and the
  // combined word.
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

// All creatures stretch at once, while their mouths follow the voice from box to box.
IPromise<> LevelScripts::PlayElongatedWordSequence() {
  int profile = _gameDataService->GetElongatedSequenceBlendValue(Word());
  auto intervals = _gameDataService->GetElongatedSequencePhonemeIntervals(profile);
  // A word whose profile has no intervals takes those of profile 0.
  if (!intervals) intervals = _gameDataService->GetElongatedSequencePhonemeIntervals(0);

  std::vector<IPromise<>> parts{_narrator->PlaySound(Format(Settings->VoxlingVoKeys.ElongatedWordFormat, Word()))};
  Steps mouths;
  auto placed = World().Goals().GetVoxlingPlacedStates();
  // One interval for each box: with three boxes, 0.4 and 0.3 become 0.4, 0.3 and 0, and a fourth
  // value would be dropped.
  intervals->resize(placed.size());
  for (std::size_t box = 0; box < placed.size(); ++box) {
    auto& voxling = placed[box];
    if (voxling) parts.push_back(voxling->PlayElongatedSequence(Word()));
    // The interval, not the animation, decides when the next mouth moves. An empty box waits as
    // well, which keeps the later ones in time: with 0.3, 0.5 and 0.2, the third starts at 0.8
    // even if the second box is empty. The creature is captured by copy, as the list it comes from
    // is gone by then.
    mouths.push_back({this, [this, voxling, interval = Duration((*intervals)[box])] {
                        if (voxling) voxling->PlayPhonemeAnimation();
                        return _waitPromiseService->Run(interval);
                      }});
  }
  parts.push_back(Script(mouths));
  parts.push_back(World().Dog().PlaySeekBar(Word(), /*isDirectionForward=*/true));
  return PromiseUtilities::All(parts);
}

IPromise<> LevelScripts::PlayCombinedWord() {
  return PromiseUtilities::All({_narrator->PlaySound(Format(Settings->VoxlingVoKeys.WordFormat, Word())),
                                World().Voxlings().PlayUnison(Word())});
}

// The dog, the creatures and the boxes

auto LevelScripts::DogPlays(DogExpression expression) -> Step {
  return {this, [this, expression] { return World().MakeDogPlayExpression(expression); }};
}

auto LevelScripts::Beckon(bool onlyUnplaced) -> Step {
  return {this, [this, onlyUnplaced] {
            return World().Voxlings().MakeVoxlingsPlayExpression(VoxlingExpression::Attraction, onlyUnplaced,
                                                                 /*randomizeTime=*/true);
          }};
}

auto LevelScripts::Gasp() -> Step {
  auto faces = [this] {
    return World().Voxlings().MakeVoxlingsPlayExpression(VoxlingExpression::Aghast, /*onlyUnplacedVoxlings=*/false,
                                                         /*randomizeTime=*/false);
  };
  // The chorus line and the faces start together, and the faces aren't spread over random times as
  // in Beckon.
  return Together({Line(Settings->VoxlingVoKeys.ChorusHuh), {this, faces}});
}

auto LevelScripts::Effect(const Boxes& boxes, GoalBoxVfxType type) -> Step {
  return {this, [this, boxes, type] { return World().Goals().PlayVfx(boxes, type); }};
}

auto LevelScripts::LetDragAll() -> Step {
  return {this, [this] { World().Voxlings().SetAllDraggablesEnabled(true); }};
}

auto LevelScripts::LetDragOnly(const Creature& voxling) -> Step {
  return {this, [this, voxling] { World().Voxlings().LetDragOnly(voxling); }};
}

auto LevelScripts::AllowIdleInteractions(bool areAllowed) -> Step {
  return {this, [this, areAllowed] { World().SetIdleInteractionsAllowed(areAllowed); }};
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
