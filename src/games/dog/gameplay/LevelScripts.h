/*
 * Gives a level's controller a small vocabulary for writing scripts as lists of steps. Calling one
 * of its makers plays nothing; it returns a Step, which Script or an enclosing step runs later.
 * Steps nest, so InTurn and Together can be put inside each other. What they act on comes from the
 * injected narrator, the world and the current word and answer of the player data.
 */
#pragma once
#include "games/common/gameplay/LevelController.h"
#include "games/dog/gameplay/Narrator.h"
#include "games/dog/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// The words in which a level writes its scripts. Each makes a step, which runs later.
class LevelScripts : public Games::Common::LevelController<IGameplaySettings, GameWorld::GameWorldData,
                                                           IGameWorldController, IPlayerDataService> {
 public:
  static void Describe(Host::Description<LevelScripts>& d);

  IGameWorldController& World() const { return *_worldController; }

 protected:
  using Step = Promises::V1::Core::SequenceStep;
  using Boxes = std::vector<int>;

  using LevelController::LevelController;

  static IPromise<> Script(Steps steps);
  Step Wait(Host::Duration time);
  Step Together(Steps steps);
  Step InTurn(Steps steps) {
    return {this, [steps] { return Script(steps); }};
  }
  Step Meanwhile(Step step) {  // nobody waits for it
    return {this, [step] { step(); }};
  }
  // The condition is judged while the script is being written, not when the step's turn comes. If
  // false, an empty list takes the step's place.
  Step OnlyIf(bool condition, Step step) { return condition ? step : InTurn({}); }

  Step Line(const std::string& key) {
    return {this, [this, key] { return _narrator->Say(key); }};
  }
  // The key is made here, so the step says the word that was current when it was made, even if the
  // word has changed since.
  Step TheWord() { return Line(WordKey()); }
  Step Says(const Creature& voxling, VoxlingExpression expression);
  Step EachSaysItsSound(bool usePlaced);
  Step BlendTheWord();  // from the linking of hands to the dog's joy

  Step DogPlays(DogExpression expression);
  Step Beckon(bool onlyUnplaced = true);
  Step Gasp();
  Step Effect(const Boxes& boxes, GoalBoxVfxType type);
  Step LetDragAll();
  Step LetDragOnly(const Creature& voxling);
  Step AllowIdleInteractions(bool areAllowed);

  const std::string& Word() const { return _playerDataService->CurrentWord(); }
  // Boxes count from 0, and at() throws for one beyond the answer.
  const std::string& SoundOfBox(int box) const { return _playerDataService->CurrentAnswer().at(box); }
  std::string WordKey() const { return Host::Format(Settings->NarratorVoKeys.WordFormat, Word()); }
  std::string EmphasizedWordKey() const { return Host::Format(Settings->NarratorVoKeys.WordEmphasizedFormat, Word()); }
  std::string SoundKey(int box) const { return Host::Format(Settings->NarratorVoKeys.PhonemeFormat, SoundOfBox(box)); }

  Host::Injected<Narrator> _narrator;

 private:
  IPromise<> PlayElongatedWordSequence();
  IPromise<> PlayCombinedWord();
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
