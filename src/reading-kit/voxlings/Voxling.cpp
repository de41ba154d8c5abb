/*
 * Drives a creature's animator, scale and shader effects, and makes each animation a task that can
 * be awaited. PlayAnimation ends the wait of the call before, fires the action's trigger, adds a
 * phoneme for spoken actions and then waits. What ended the wait decides how the task ends.
 * Successive calls are tied together by _animationCts and _lastTrigger.
 */
#include "reading-kit/voxlings/Voxling.h"

#include "reading-kit/phonemes/PhonemeSettings.h"
#include "reading-kit/pieces/Measures.h"

namespace Ombrel::Reading::VoxlingService {

using namespace Host;
using Phonemes::PhonemeType;

static constexpr auto IsSelectedStateParamId = "IsSelected", PhonemeUsedParamId = "PhonemeUsed",
                      SayPhonemeParamId = "SayPhoneme", ResetParamId = "Reset",
                      LinkPositionAnimationParamId = "LinkPosition", IsLinkedAnimationParamId = "IsLinked";

static bool IsSpoken(VoxlingAction action) {
  using enum VoxlingAction;
  return action == Tap || action == Drag || action == SayWordLinkedSequential || action == SayWordLinkedUnison;
}

static Task<> WaitOut(float seconds, CancelToken token) {
  if (seconds > 0)
    co_await Delay(Pieces::WholeMilliseconds(seconds), token);
  else
    co_await Until([] { return false; }, token);
}

void Voxling::Describe(Description<Voxling>& d) {
  d.Field("_scaleRoot", &Voxling::_scaleRoot)
      .Field("_voxlingShaderEffects", &Voxling::_voxlingShaderEffects)
      .Field("_animator", &Voxling::_animator);
}

void Voxling::Init(const VoxlingData& data) {
  _color = data.Color;
  _phoneme = data.PhonemeType;
  _voxlingShaderEffects->SetupMaterial(_color);
  SetScale(data.Scale, 0s);
}

void Voxling::SetColor(VoxlingColor color) {
  if (color == VoxlingColor::Random) Log::Warning("Random cannot be used to assign a color here, only in the factory.");
  if (std::exchange(_color, color) != color) _voxlingShaderEffects->SetupMaterial(color);
}

void Voxling::SetScale(Vector3 scale, Duration duration) {
  Pieces::ScaleOver(_scaleRoot, scale, duration);
  _voxlingShaderEffects->SetScaleForEffect(scale);
}

void Voxling::SetState(VoxlingState state) {
  // Each call sets or clears all three flags, so going from Selected to Correct also removes the
  // outline.
  _animator->SetBool(IsSelectedStateParamId, state == VoxlingState::Selected);
  _voxlingShaderEffects->SetOutlined(state == VoxlingState::Selected);
  _voxlingShaderEffects->SetGleamingState(state == VoxlingState::Correct);
}

Task<> Voxling::PlayAnimation(VoxlingAction action, PhonemeType phonemeOverride, CancelToken token) {
  // The wait has three ways to be cut short: a newer call, the caller's token and the end of the
  // creature.
  auto linked = CancelSource::LinkedTo({_animationCts.Renew(), token, Lifetime()});
  // An action without an entry makes at() throw, when the earlier wait has already been cancelled.
  auto info = VoxlingAnimationSettings::VoxlingAnimationData.at(action);
  Fire(info.AnimatorKey);
  // The override holds for this call alone and leaves _phoneme as it was.
  if (IsSpoken(action)) Say(phonemeOverride != PhonemeType::None ? phonemeOverride : _phoneme);

  // Takes the cancellation as a value, so the lines below can ask who caused it before deciding
  // whether to throw.
  Error cancellation = co_await WaitOut(info.Duration, linked).Outcome();
  if (!cancellation) co_return;
  if (!token.IsCancelled()) co_return co_await NextFrame();  // the caller must not go on inside the newer call
  // The creature may have gone by the time the caller cancels, so the animator is checked before
  // the reset.
  if (_animator) Fire(ResetParamId);
  cancellation.Throw();
}

// A trigger that the animator has not seen yet would go off after the newer one.
void Voxling::Fire(const std::string& trigger) {
  if (!_lastTrigger.empty()) _animator->ResetTrigger(_lastTrigger);
  _animator->SetTrigger(trigger);
  _lastTrigger = trigger;
}

void Voxling::Say(PhonemeType phoneme) {
  if (phoneme == PhonemeType::None) return;
  _animator->SetFloat(PhonemeUsedParamId, Phonemes::PhonemeSettings::GetAnimationBlendValue(phoneme));
  // Set without Fire, so it is not kept in _lastTrigger: the action's own trigger stays set beside
  // it.
  _animator->SetTrigger(SayPhonemeParamId);
}

void Voxling::LinkHandsAt(float position) {
  _animator->SetBool(IsLinkedAnimationParamId, true);
  _animator->SetFloat(LinkPositionAnimationParamId, position);
}

void Voxling::ClearHandLinking() {
  // Position 0 is also the left place in a row, so IsLinked is what tells a free creature from a
  // left one.
  _animator->SetFloat(LinkPositionAnimationParamId, 0);
  _animator->SetBool(IsLinkedAnimationParamId, false);
}

}  // namespace Ombrel::Reading::VoxlingService
