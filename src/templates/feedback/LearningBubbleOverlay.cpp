/*
 * Brings the bubble in and out with animation clips and fits a timeline into it. Two flags guard
 * the order: showing works only from hidden, hiding only from shown, and neither while a clip of
 * the other runs.
 */
#include "templates/feedback/LearningBubbleOverlay.h"

#include "host/ui/RectTransform.h"

namespace Ombrel::Templates {
using namespace Host;

constexpr auto ShowAnimationClipName = "WAFeedback_Intro";
constexpr auto HideAnimationClipName = "WAFeedback_Outro";
constexpr auto IdleAnimationClipName = "WAFeedback_Idle";

void LearningBubbleOverlay::Describe(Description<LearningBubbleOverlay>& d) {
  d.Field("_timelineParent", &LearningBubbleOverlay::_timelineParent);
}

Task<> LearningBubbleOverlay::ShowOverlay() {
  if (_showing || _animating) co_return;
  _animating = true;
  co_await PlayAnimationClip(ShowAnimationClipName);
  // The timeline's place is switched on only after the intro, so its content isn't seen while the
  // bubble is growing.
  _timelineParent->SetActive(true);
  // Not awaited, or the bubble would count as shown only after a whole idle clip.
  PlayAnimationClip(IdleAnimationClipName).Forget();
  _showing = true;
  _animating = false;
}

Task<> LearningBubbleOverlay::HideOverlay() {
  if (!_showing || _animating) co_return;
  _animating = true;
  co_await PlayAnimationClip(HideAnimationClipName);
  _timelineParent->SetActive(false);
  _showing = _animating = false;
}

Task<> LearningBubbleOverlay::PlayAnimationClip(std::string animationClipName) {
  // Cut to whole milliseconds, so 1.2345 seconds become 1234.
  auto length = std::chrono::floor<std::chrono::milliseconds>(_animation->Clip(animationClipName)->Length());
  _animation->Play(animationClipName);
  co_await Delay(length, _lifetime);
}

void LearningBubbleOverlay::SetAndFitParent(Ref<SceneObject> parentTransform, SceneObject& childTransform) {
  auto rectangle = childTransform.Get<RectTransform>();
  // Checked before anything is moved, so an unfit child stays where it was.
  if (!rectangle) throw InvalidCastException(Format("\"{0}\" has no rectangle to fit", childTransform.Name()));
  childTransform.SetParent(parentTransform, Keep::LocalPose);
  childTransform.SetLocalPosition(Vector3(0));
  childTransform.SetLocalRotation(NoRotation);
  childTransform.SetLocalScale(Vector3(1));
  rectangle->FillParent();
}

}  // namespace Ombrel::Templates
