/*
 * Builds tweens for the standard moves and ties each to a promise. The moves differ in their tween
 * and in how a cancel stops it; PromiseOf joins completion, callback and cancellation for all of
 * them. Lengths are shares of the total time, and a delay comes on top of it.
 */
#include "legacy/util/scene/TransformExtensions.h"

#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::TransformExtensions {

using Promises::V1::Core::PromiseState;

static IPromise<> PromiseOf(Tween tween, void (Tween::*stop)() const, Callback<> onComplete = {}) {
  auto promise = Make<Promise<>>();
  tween.OnComplete([promise, onComplete] {
    // The callback runs before the promise resolves, so it is heard ahead of what waits on the
    // promise. The state is checked afterwards because a cancel may already have failed it.
    onComplete();
    if (promise->State() == PromiseState::Pending) promise->Resolve();
  });
  promise->CancelRequested.Add([tween, stop](IPromise<> cancelled, auto) {
    // Failing comes before stopping: when `stop` is Complete, the completion handler may run, and
    // it must find the promise no longer pending.
    cancelled->Fail(Exception());
    (tween.*stop)();
  });
  return promise->Then([tween] { tween.Kill(); });
}

static Tween ScaleTo(const TransformTarget& target, Vector3 scale, Duration length) {
  return Tweens::Scale(target.Object(), scale, length).With(Ease::OutQuad);
}

IPromise<> PopOpen(TransformTarget target, Vector3 endingScale, float bulgeAmount, Duration totalTime, Duration delay,
                   Callback<> onCompleteCallback) {
  auto pop = TweenSequence()
                 .Wait(delay)
                 .Then(ScaleTo(target, endingScale * bulgeAmount, 0.5 * totalTime))
                 .Then(ScaleTo(target, endingScale * 0.9f, 0.25 * totalTime))
                 .Then(ScaleTo(target, endingScale, 0.25 * totalTime));
  return PromiseOf(pop, &Tween::Kill, std::move(onCompleteCallback));
}

IPromise<> PopClose(TransformTarget target, float bulgeAmount, Duration totalTime, Duration delay,
                    Callback<> onCompleteCallback) {
  // Taken from the scale at the time of the call, so a change during the delay does not alter the
  // bulge.
  Vector3 swollen = target.Object()->LocalScale() * bulgeAmount;
  auto pop = TweenSequence()
                 .Wait(delay)
                 .Then(ScaleTo(target, swollen, 0.4 * totalTime))
                 .Then(ScaleTo(target, Vector3(0), 0.6 * totalTime));
  return PromiseOf(pop, &Tween::Kill, std::move(onCompleteCallback));
}

IPromise<> Wiggle(TransformTarget target, Duration totalTime) {
  // With a strength on x alone and no randomness, the shake stays on one axis.
  constexpr int vibrato = 5;
  constexpr float randomness = 0;
  return PromiseOf(Tweens::ShakeRotation(target.Object(), {30, 0, 0}, totalTime, vibrato, randomness), &Tween::Kill);
}

// Here `transform` is the object to move and `target` the x coordinate to reach, in the parent's
// space or the world's.
IPromise<> Slide(TransformTarget transform, float target, Duration totalTime, bool localSpace) {
  auto slide = localSpace ? Tweens::MoveLocal(transform.Object(), Tweens::Along::X, target, totalTime)
                          : Tweens::Move(transform.Object(), Tweens::Along::X, target, totalTime);
  return PromiseOf(slide, &Tween::Complete);
}

}  // namespace Ombrel::Keldra::Reading::Utilities::TransformExtensions
