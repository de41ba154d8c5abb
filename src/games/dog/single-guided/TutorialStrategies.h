/*
 * Lets a level play a round without knowing whether the child is being led: it asks the resolver
 * for a strategy and calls the same five methods on either kind. The base class holds the
 * collaborators and the small helpers for speaking and for pointing at the button. Strategies
 * outlive a round because the resolver keeps them, so what is set on one stays until it is
 * overwritten.
 */
#pragma once
#include "games/dog/data/PlayerDataService.h"
#include "games/dog/gameplay/Narrator.h"
#include "games/dog/single-guided/SingleGuidedGameplaySettings.h"
#include "games/dog/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// What differs between a tutorial round of the single-sound level and a normal one.
class ISingleGuidedTutorialStrategy : public Host::Object {
 public:
  static void Describe(Host::Description<ISingleGuidedTutorialStrategy>& d);

  // Dereferenced without a check by the methods that speak, so it has to be set before them.
  Host::Shared<SingleGuidedGameplaySettings> Settings;  // from the level, for each round
  const TutorialStrategyType StrategyType;

  virtual void GenerateVoxlings(const Sounds& soundIds) = 0;
  virtual IPromise<> WalkVoxlingsToRestPositions() = 0;
  // The flag matters to the normal round alone; the tutorial ignores it and brings the hand each
  // time.
  virtual IPromise<> OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) = 0;  // as soon as the box is filled
  virtual IPromise<> PlayPerfectCaSequence(bool shouldContinue) = 0;
  virtual IPromise<> PlayRoundOutroSequence() = 0;

 protected:
  using Step = Promises::V1::Core::SequenceStep;

  explicit ISingleGuidedTutorialStrategy(TutorialStrategyType type) : StrategyType(type) {}

  // Makes a step that speaks when its sequence gets there, whereas calling Say directly speaks at
  // once.
  Step Line(const std::string& key) { return {_narrator, &Narrator::Say, key}; }
  void PointAtButton(bool withHand);

  // These three are filled by injection after construction, so a constructor can't use them.
  Host::Injected<IGameWorldController> _world;
  Host::Injected<IPlayerDataService> _playerData;
  Host::Injected<Narrator> _narrator;
};

// A round in which the child is led by the hand.
class BasicSingleGuidedTutorialStrategy final : public ISingleGuidedTutorialStrategy {
 public:
  explicit BasicSingleGuidedTutorialStrategy(TutorialStrategyType type) : ISingleGuidedTutorialStrategy(type) {}

  void GenerateVoxlings(const Sounds& soundIds) override;
  IPromise<> WalkVoxlingsToRestPositions() override;
  IPromise<> OnSubmitButtonNotClickedInactivity(bool) override;
  IPromise<> PlayPerfectCaSequence(bool) override;
  IPromise<> PlayRoundOutroSequence() override;  // shows the board
};

// Every other round.
class NormalGameplayStrategy final : public ISingleGuidedTutorialStrategy {
 public:
  // The type is build_word whatever the resolver was asked for. Two different non-tutorial types
  // thus get two objects, kept under their own keys but with the same StrategyType.
  NormalGameplayStrategy() : ISingleGuidedTutorialStrategy(TutorialStrategyType::build_word) {}

  void GenerateVoxlings(const Sounds& soundIds) override;
  IPromise<> WalkVoxlingsToRestPositions() override;
  IPromise<> OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) override;
  IPromise<> PlayPerfectCaSequence(bool shouldContinue) override;
  // There is nothing to play, and a resolved promise lets the caller go on without a special case.
  IPromise<> PlayRoundOutroSequence() override { return Promise<>::Resolved(); }
};

// Keeps one strategy for each kind of round.
class TutorialStrategyResolver final : public Host::Object {
 public:
  using Strategy = Host::Shared<ISingleGuidedTutorialStrategy>;

  static void Describe(Host::Description<TutorialStrategyResolver>& d);
  Strategy GetStrategy(TutorialStrategyType type);

 private:
  Host::Injected<Ioc::Interfaces::IInjector> _injector;
  // Keyed by the type asked for, which may differ from the strategy's own StrategyType.
  std::map<TutorialStrategyType, Strategy> _tutorialStrategiesMap;
};

using ITutorialStrategyResolver = TutorialStrategyResolver;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
