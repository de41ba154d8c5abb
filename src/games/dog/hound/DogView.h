#pragma once
#include "games/dog/data/GameDataService.h"
#include "games/dog/hound/DogModel.h"
#include "games/dog/props/Card.h"
#include "host/animators/Animator.h"
#include "legacy/game-kit/routines/WaitPromiseService.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

// The dog's animator, its button's materials and its parts. It answers each expression with a promise of a fixed time.
class DogView final : public BrambletMVC::Core::View<DogModel> {
 public:
  static void Describe(Host::Description<DogView>& d);

  Place Transform, BoneGoalTransform, CardContainerTransform, SubmitButtonGo;
  std::vector<Place> VoxlingGoalSceneObjects;

  void OnReady() override;

  bool IsWalking() const { return _isWalking; }
  void SetIsWalking(bool value) { SetFlag(_isWalking, Data().IsWalkingFlag, value); }
  bool IsBlinking() const { return _isBlinking; }
  void SetIsBlinking(bool value);
  IPromise<> Move(Host::Vector3 from, Host::Vector3 to, Host::Duration duration);

  IPromise<> PlayExpression(DogExpression expression);  // `ReleaseJaw` holds the mouth open until a `Chomp`
  void PlayAnswerReaction(bool isCorrect) { Fire(isCorrect ? Data().CorrectAnswerTrigger : Data().WrongAnswerTrigger); }
  IPromise<> MakeVoxlingsLeave(int version);
  std::vector<Host::Vector3> GetEatWayPoints() const;

  bool AreElkoninBoxDividersIn() const { return _areDividersIn; }
  void SetAreElkoninBoxDividersIn(bool value) { SetFlag(_areDividersIn, Data().IsDividerInFlag, value); }
  bool IsSeekBarRevealed() const { return _isSeekBarRevealed; }
  void SetIsSeekBarRevealed(bool value) { SetFlag(_isSeekBarRevealed, Data().IsSeekBarOpenFlag, value); }
  IPromise<> PlaySeekBar(const std::string& word, bool isDirectionForward);

  bool IsButtonEnabled() const { return _isButtonEnabled; }
  void SetIsButtonEnabled(bool value);
  void PlayButtonPush() { Fire(Data().ButtonPushTrigger); }
  void PlayButtonAttractVfx(bool toPlay, bool stayLooping);  // three glows, unless it loops

  void SpawnCard() { Fire(Data().SpawnCardTrigger); }
  void PlayCardAnimation() { Fire(Data().CardTapTrigger); }
  void UpdateCardState(CardState newState);  // not every change has an animation

 private:
  const DogViewData& Data() const { return Model()->ViewData; }
  std::string CardTransition(CardState from, CardState to) const;
  void Fire(const std::string& trigger);
  void SetFlag(bool& kept, const std::string& flag, bool value);
  IPromise<> Play(const std::string& trigger, Host::Duration time);
  IPromise<> OpenJaw();
  IPromise<> CloseJaw();
  Host::Routine Blink();

  Host::Injected<IGameRoutineService> _gameRoutineService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<IGameDataService> _gameDataService;
  Host::Ref<Host::Animator> _animator;
  Host::Shared<Host::Material> _buttonMaterial, _glowMaterial;
  std::vector<Place> _eatWayPoints;
  Host::Tween _glowTween;
  Host::RoutineHandle _blinkRoutine;
  CardState _cardState = CardState::Hidden;
  bool _isWalking = false, _isBlinking = false, _areDividersIn = false, _isSeekBarRevealed = false;
  bool _isButtonEnabled = false;
};

using IDogView = DogView;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
