/*
 * Splits a creature into a controller, which the game code talks to, and a view, which drives the
 * rig. The controller passes the ride on the dog and the elongated jump straight to the view, and
 * adds sound and word lookups of its own. The two must be made as a pair, as the factory does,
 * because the controller treats its view as a VoxlingView. A Creature is a shared pointer, so
 * several owners can hold the same one.
 */
#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/common/voxlings/VoxlingControllerBase.h"
#include "games/dog/data/GameDataService.h"
#include "games/dog/data/GameplaySettings.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings {

using Games::Common::VoxlingExpression;
using Games::Common::VoxlingJumpCurve;
using Games::Common::VoxlingState;
using Games::Common::VoxlingStateChangedArgs;
using VoxlingViewData = Games::Common::VoxlingViewDataBase;

// The rig of a creature, with its ride on the dog's back.
class VoxlingView final : public Games::Common::VoxlingViewBase {
 public:
  static void Describe(Host::Description<VoxlingView>& d);

  // The phoneme is ignored in this override; PlayPhonemeAnimation is the call that uses one.
  IPromise<> PlayExpression(VoxlingExpression expression, const std::string& phonemeToPlay = "") override;
  IPromise<> PlayPhonemeAnimation(const std::string& phoneme) override;  // only the mouth
  IPromise<> PlayElongatedSequence(const std::string& currentWord);
  IPromise<> MoveToDogsBack();
  // The version picks the variant of the animation, and isSuccess tells the animator whether a
  // card was earned.
  IPromise<> LeaveDogsBack(bool isSuccess, int version);
  void SetAsIntroVoxling() override;  // takes its collider away too

 private:
  int GetPhonemeBlendValue(const std::string& phoneme) const override;
  std::string WaitTag() const override { return GameResources::RoutineTag; }

  Host::Injected<IGameDataService> _gameDataService;
};

// The creature that stands for one sound of the round's word.
class VoxlingController final : public Games::Common::VoxlingControllerBase {
 public:
  static void Describe(Host::Description<VoxlingController>& d);

  // Not injected: whoever makes the controller has to fill it before the creature walks, as each
  // hop builds its sound's name from it.
  Gameplay::SFXKeys SFXKeys;

  // Don't count on a collider here after SetAsIntroVoxling, which destroys it.
  Host::Ref<Host::Collider> Collider() const { return View()->Collider; }
  bool IsWalking() const { return View()->Walker->IsWalking(); }
  void StopWalking() { View()->Walker->Stop(); }

  IPromise<> PlayElongatedSequence(const std::string& currentWord) { return Rig().PlayElongatedSequence(currentWord); }
  IPromise<> PlayUnison(const std::string& word);
  IPromise<> MoveToDogsBack() { return Rig().MoveToDogsBack(); }
  IPromise<> LeaveDogsBack(bool isSuccess, int version) { return Rig().LeaveDogsBack(isSuccess, version); }

 private:
  // Narrows the base's view to this game's type, which is where the calls for the dog's back are
  // declared.
  VoxlingView& Rig() const { return ViewAs<VoxlingView>(); }
  void OnWalk(WalkMoment moment) override;

  Host::Injected<Games::Common::GameSounds> _sounds;
  Host::Injected<IGameDataService> _gameDataService;
};

using IVoxlingView = VoxlingView;
using IVoxlingController = VoxlingController;
using Creature = Host::Shared<IVoxlingController>;
using Creatures = std::vector<Creature>;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Voxlings
