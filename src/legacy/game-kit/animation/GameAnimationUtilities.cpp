/*
 * Rolls a piece to and fro for as long as a promise is pending. Both Wiggle functions start a
 * routine that turns the piece and return the promise that stops it; the timed one adds a second
 * routine that resolves it.
 */
#include "legacy/game-kit/animation/GameAnimationUtilities.h"

#include "host/frame/Frames.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Utilities::GameAnimationUtilities {
namespace {

using Promises::V1::Core::PromiseState;

constexpr float DefaultIntensity = 3;

// A triangle wave that leaves 0 toward -5.
float RollAfter(float swings) { return 10 * (std::abs(std::fmod(swings + 0.5f, 2.f) - 1) - 0.5f); }

// One wiggle, which its routines keep alive.
struct Wiggling final : Object {
  Routine WiggleTransform(Ref<SceneObject> transform, float intensity) {
    auto start = transform->LocalAngles();
    for (Duration timer{}; IsOn();) {
      timer += The<Frames>().Delta();
      // The roll swings around 0, not around the starting roll. At intensity 3, a sixth of a
      // second gives 0.5 swings and -5 degrees, half a second 1.5 swings and 5 degrees. The piece
      // may be gone by now, but the loop goes on until the promise settles.
      if (transform) transform->SetLocalAngles({start.x, start.y, RollAfter(timer.count() * intensity)});
      co_yield 0s;
    }
    if (transform) Tweens::TurnLocal(transform, FromEuler(start), 0.25s);
  }

  Routine EndAfterTime(Duration animTime) {
    co_yield animTime;
    // The caller holds the same promise and may have settled it earlier.
    if (IsOn()) Ended->Resolve();
  }

  bool IsOn() const { return Ended->State() == PromiseState::Pending; }

  IPromise<> Ended = Make<Promise<>>();
};

}  // namespace

IPromise<> Wiggle(TransformTarget transform, IGameRoutineService& routineService) {
  auto wiggling = Make<Wiggling>();
  routineService.Run(wiggling->WiggleTransform(transform.Object(), DefaultIntensity));
  return wiggling->Ended;
}

IPromise<> Wiggle(TransformTarget transform, IGameRoutineService& routineService, Duration animTime, float intensity) {
  auto wiggling = Make<Wiggling>();
  routineService.Run(wiggling->WiggleTransform(transform.Object(), intensity));
  routineService.Run(wiggling->EndAfterTime(animTime));
  return wiggling->Ended;
}

}  // namespace Ombrel::Keldra::Reading::Utilities::GameAnimationUtilities
