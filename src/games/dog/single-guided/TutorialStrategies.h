#pragma once
#include "games/dog/data/PlayerDataService.h"
#include "games/dog/gameplay/Narrator.h"
#include "games/dog/single-guided/SingleGuidedGameplaySettings.h"
#include "games/dog/world/GameWorldController.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided {

// What differs between a tutorial round of the single-sound level and a normal one.
class ISingleGuidedTutorialStrategy : public Host::Object {
 public:
  // The controller hands it these for each round.
  Host::Shared<SingleGuidedGameplaySettings> Settings;
  Host::Ref<IGameWorldController> WorldController;
  Host::Ref<IPlayerDataService> PlayerDataService;
  Host::Ref<Gameplay::Narrator> Narrator;

  const TutorialStrategyType StrategyType;
  bool AreVoxlingDragsAllowed;  // it carries over to the next round of its kind

  // The hand shows the way, and only the right creature can be dragged.
  virtual bool IsHelpingOnWA() const = 0;
  virtual void SetIsHelpingOnWA(bool value) = 0;

  virtual void GenerateVoxlings(const Sounds& soundIds) = 0;
  virtual IPromise<> WalkVoxlingsToRestPositions() = 0;
  virtual void SetVoxlingStatesAfterClick() = 0;
  virtual IPromise<> OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) = 0;  // as soon as the box is filled
  virtual IPromise<> PlayPerfectCaSequence(bool shouldContinue) = 0;
  virtual IPromise<> PlayRoundOutroSequence() = 0;

 protected:
  using Step = Promises::V1::Core::SequenceStep;

  ISingleGuidedTutorialStrategy(TutorialStrategyType type, bool areVoxlingDragsAllowed)
      : StrategyType(type), AreVoxlingDragsAllowed(areVoxlingDragsAllowed) {}

  Step Line(const std::string& key) { return {Narrator, &Gameplay::Narrator::Say, key}; }
  void PointAtButton(bool withHand);
};

// A round in which the child is led by the hand.
class BasicSingleGuidedTutorialStrategy final : public ISingleGuidedTutorialStrategy {
 public:
  explicit BasicSingleGuidedTutorialStrategy(TutorialStrategyType type)
      : ISingleGuidedTutorialStrategy(type, /*areVoxlingDragsAllowed=*/false) {}

  bool IsHelpingOnWA() const override { return true; }
  void SetIsHelpingOnWA(bool) override {}

  void GenerateVoxlings(const Sounds& soundIds) override;
  IPromise<> WalkVoxlingsToRestPositions() override;
  void SetVoxlingStatesAfterClick() override { WorldController->Voxlings().SetAllDraggablesEnabled(false); }
  IPromise<> OnSubmitButtonNotClickedInactivity(bool) override;
  IPromise<> PlayPerfectCaSequence(bool) override;
  IPromise<> PlayRoundOutroSequence() override;  // shows the board
};

// Every other round.
class NormalGameplayStrategy final : public ISingleGuidedTutorialStrategy {
 public:
  NormalGameplayStrategy()
      : ISingleGuidedTutorialStrategy(TutorialStrategyType::build_word, /*areVoxlingDragsAllowed=*/true) {}

  bool IsHelpingOnWA() const override { return _isHelpingOnWA; }
  void SetIsHelpingOnWA(bool value) override { _isHelpingOnWA = value; }

  void GenerateVoxlings(const Sounds& soundIds) override;
  IPromise<> WalkVoxlingsToRestPositions() override;
  void SetVoxlingStatesAfterClick() override {}
  IPromise<> OnSubmitButtonNotClickedInactivity(bool isTooManyWrongsMode) override;
  IPromise<> PlayPerfectCaSequence(bool shouldContinue) override;
  IPromise<> PlayRoundOutroSequence() override { return Promise<>::Resolved(); }

 private:
  bool _isHelpingOnWA = false;
};

// Keeps one strategy for each kind of round.
class TutorialStrategyResolver final : public Host::Object {
 public:
  using Strategy = Host::Shared<ISingleGuidedTutorialStrategy>;

  static Strategy CreateStrategy(TutorialStrategyType type);
  Strategy GetStrategy(TutorialStrategyType type);

 private:
  std::map<TutorialStrategyType, Strategy> _tutorialStrategiesMap;
};

using ITutorialStrategyResolver = TutorialStrategyResolver;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay::SingleGuided
