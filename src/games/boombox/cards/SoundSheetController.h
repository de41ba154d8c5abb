#pragma once
#include "games/boombox/cards/SoundSheetView.h"
#include "games/boombox/gameplay/Storyteller.h"
#include "legacy/framework/mvc/Controller.h"

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

// The level's score card, in a place of its own. A creature hops over the earned cards, and each plays its sound.
class SoundSheetController final : public BrambletMVC::Core::Controller<SoundSheetModel, SoundSheetView> {
 public:
  static constexpr auto DancersTag = "SoundRoundActions";

  static void Describe(Host::Description<SoundSheetController>& d);

  void ResetTransform();  // and hides it

  void LocateSoundCardTransforms() { View()->LocateSoundCardTransforms(); }
  int EarnWordCard(const std::string& word);
  bool WordsEarnedAtMax() const { return View()->WordsEarnedAtMax(); }
  void ClearAllWordCards() { View()->ClearAllWordCards(); }

  Host::Routine SoundRoundSequence();  // the level's end, which leaves the sheet in view
  Host::Routine PracticeTutorialSequence();
  Host::Routine BonusTutorialSequence();

 private:
  const NarratorVoKeys& Lines() const { return _stage->Lines(); }
  Creature Hopper() const;
  bool HasCard(int index) const;
  std::string SoundOfCard(int index) const;

  void SetShown(bool isShown);
  void PlaceVoxling(int index, bool isShown);
  void ShowDancers();
  Host::Routine SoundRoundVoxlingActions();
  Host::Routine Win();
  Host::Routine Console();
  Host::Routine PlayAllCards();
  Host::Routine VisitFirstCard();
  Host::Routine JumpOnCard(int index);
  void PushCard(int index);
  Host::Routine DisableSpeakers(Host::Duration delay);

  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IGameWorldController> _world;
  Host::Injected<Storyteller> _stage;
};

using ISoundSheetController = SoundSheetController;

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
