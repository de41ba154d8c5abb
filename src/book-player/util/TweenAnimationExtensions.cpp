/*
 * Builds short scale and rotation animations, the scaling ones as chains of steps tied to their
 * object.
 */
#include "book-player/util/TweenAnimationExtensions.h"

namespace Ombrel::TemplatesBookPlayer::TweenAnimationExtensions {

using namespace Host;

// By default it grows to 1.2 in 0.16 s, dips to 0.9 in 0.08 s and reaches 1 in another 0.08 s. The
// delay comes on top of the total time.
Tween PopOpen(Ref<SceneObject> object, Vector3 endingScale, float bulgeAmount, Duration totalTime, Duration delay,
              Callback<> onComplete) {
  return TweenSequence()
      .Wait(delay)
      .Then(Tweens::Scale(object, endingScale * bulgeAmount, totalTime * 0.5))
      .Then(Tweens::Scale(object, endingScale * 0.9f, totalTime * 0.25))
      .Then(Tweens::Scale(object, endingScale, totalTime * 0.25))
      .OnComplete(onComplete)
      .For(object);
}

Tween PopClose(Ref<SceneObject> object, float bulgeAmount, Duration totalTime, Duration delay, Callback<> onComplete) {
  return TweenSequence()
      .Wait(delay)
      .Then(Tweens::Scale(object, object->LocalScale() * bulgeAmount, totalTime * 0.4))
      .Then(Tweens::Scale(object, 0, totalTime * 0.6))
      .OnComplete(onComplete)
      .For(object);
}

Tween Wiggle(Ref<SceneObject> object, Duration totalTime, float turbulence, Callback<> onComplete) {
  constexpr int Vibrato = 5;
  return Tweens::ShakeRotation(object, {turbulence * 30, 0, 0}, totalTime, Vibrato, 0).OnComplete(onComplete);
}

}  // namespace Ombrel::TemplatesBookPlayer::TweenAnimationExtensions
