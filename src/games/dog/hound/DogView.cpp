#include "games/dog/hound/DogView.h"

#include "host/tweens/Tweens.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/TweenCompletion.h"
#include "legacy/util/math/MathUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog {

constexpr Duration JawTime{0.75}, SeekTime{2};
constexpr int GlowPasses = 6;

void DogView::Describe(Description<DogView>& d) {
  d.Bases<View>()
      .Mark(Injects<&DogView::_gameRoutineService, &DogView::_waitPromiseService, &DogView::_gameDataService>())
      .Mark(InjectReference(&DogView::Transform))
      .Mark(InjectReference(&DogView::_animator));
}

void DogView::OnReady() {
  auto part = [&](const std::string& path) { return TransformUtilities::GetChild(Transform, path); };
  for (auto& path : Data().VoxlingGoalPositionPaths) VoxlingGoalSceneObjects.push_back(part(path));
  for (auto& path : Data().BoneEatWayPointPaths) _eatWayPoints.push_back(part(path));
  BoneGoalTransform = part(Data().BoneGoalHitboxPath);
  CardContainerTransform = part(Data().CardContainerPath);
  SubmitButtonGo = part(Data().SubmitButtonPath);
  _buttonMaterial = SubmitButtonGo->Get<Renderer>()->SharedMaterial();
  _glowMaterial = part(Data().SubmitButtonGlowPath)->Get<Renderer>()->SharedMaterial();
}

// The animator. A parameter that the data leaves without a name is never set.

void DogView::Fire(const std::string& trigger) {
  if (!trigger.empty()) _animator->SetTrigger(trigger);
}

void DogView::SetFlag(bool& kept, const std::string& flag, bool value) {
  kept = value;
  if (!flag.empty()) _animator->SetBool(flag, value);
}

IPromise<> DogView::Play(const std::string& trigger, Duration time) {
  Fire(trigger);
  return _waitPromiseService->Run(time, GameResources::RoutineTag);
}

// The dog itself

IPromise<> DogView::Move(Vector3 from, Vector3 to, Duration duration) {
  Transform->SetPosition(from);
  return CompletionOf(Tweens::Move(Transform, to, duration));
}

void DogView::SetIsBlinking(bool value) {
  _isBlinking = value;
  if (!value) return;
  _gameRoutineService->KillRoutine(_blinkRoutine);
  _blinkRoutine = _gameRoutineService->Run(Blink());
}

Routine DogView::Blink() {
  while (_isBlinking) {
    co_yield Duration(MathUtilities::GetRandom(Data().BlinkDelayRange.Key, Data().BlinkDelayRange.Value));
    if (!_animator) co_return;
    Fire(Data().BlinkTrigger);
  }
}

IPromise<> DogView::PlayExpression(DogExpression expression) {
  using enum DogExpression;
  auto& data = Data();
  // clang-format off
  switch (expression) {
    case Bark: return Play(data.BarkTrigger, 1s);
    case ReleaseJaw: return OpenJaw();
    case Chomp: return _animator->Bool(data.ShouldKeepJawOpenFlag) ? CloseJaw() : OpenJaw()->Chain(this, &DogView::CloseJaw);
    case RaiseEars: return Play(data.RaiseEarsTrigger, 1s);
    case SpinEars: return Play(data.SpinEarsTrigger, 1s);
    case DropEars: return Play(data.DropEarsTrigger, 1s);
    case WhimperSad: return Play(data.WhimperSadTrigger, 1s);
    case Celebration: return Play(data.CelebrationTrigger, 0.5s);
    case VoxlingsExit: return Play(data.VoxlingsExitTrigger, 1s);
    default: return Promise<>::Resolved();
  }
  // clang-format on
}

IPromise<> DogView::OpenJaw() {
  _animator->SetBool(Data().ShouldKeepJawOpenFlag, true);
  return Play(Data().ChompTrigger, JawTime);
}

IPromise<> DogView::CloseJaw() {
  _animator->SetBool(Data().ShouldKeepJawOpenFlag, false);
  return _waitPromiseService->Run(JawTime, GameResources::RoutineTag);
}

IPromise<> DogView::MakeVoxlingsLeave(int version) {
  _animator->SetFloat(Data().VersionParam, version);
  Fire(Data().VoxlingsExitTrigger);
  return Promise<>::Resolved();
}

std::vector<Vector3> DogView::GetEatWayPoints() const {
  std::vector<Vector3> points;
  for (auto& point : _eatWayPoints) points.push_back(point->Position());
  return points;
}

// What it carries

IPromise<> DogView::PlaySeekBar(const std::string& word, bool isDirectionForward) {
  _animator->SetFloat(Data().VersionParam, _gameDataService->GetElongatedSequenceBlendValue(word));
  return Play(isDirectionForward ? Data().SeekBarPlayTrigger : Data().SeekBarReturnTrigger, SeekTime);
}

void DogView::SetIsButtonEnabled(bool value) {
  SetFlag(_isButtonEnabled, Data().IsButtonEnabledFlag, value);
  _buttonMaterial->SetNumber("_Blend", value ? 0 : 1);
}

void DogView::PlayButtonAttractVfx(bool toPlay, bool stayLooping) {
  _glowTween.Kill();
  auto setGlow = [glow = _glowMaterial](float alpha) {
    glow->SetColor("_Color", glow->ColorOf("_Color").WithAlpha(alpha));
  };
  setGlow(0);
  if (!toPlay) return;
  _glowTween = Tweens::Between(0.f, 1, 1s, setGlow).With(Ease::InOutSine).For(SubmitButtonGo);
  _glowTween.BackAndForth(stayLooping ? Tween::Endless : GlowPasses);
}

void DogView::UpdateCardState(CardState newState) {
  Fire(CardTransition(std::exchange(_cardState, newState), newState));
}

std::string DogView::CardTransition(CardState from, CardState to) const {
  using enum CardState;
  const std::map<std::pair<CardState, CardState>, std::string> triggers{
      {{Hidden, SpriteVisible}, Data().CardPopOutTrigger},
      {{SpriteVisible, Hidden}, Data().CardPopInTrigger},
      {{SpriteVisible, FullyVisible}, Data().CardRevealWordTrigger},
      {{FullyVisible, SpriteVisible}, Data().CardHideWordTrigger},
      {{FullyVisible, Hidden}, Data().CardPopInTrigger},
      {{FullyVisible, Completed}, Data().CardExitTrigger},
      {{Completed, Hidden}, Data().SpawnCardTrigger}};
  auto found = triggers.find({from, to});
  return found == triggers.end() ? "" : found->second;
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Dog
