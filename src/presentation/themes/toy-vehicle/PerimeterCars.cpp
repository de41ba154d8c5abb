/*
 * Lets cars out of a pool on the scene clock and puts each away after the length of the reference
 * clip. `Initialize` has to run first, for without it the lap has no length. An update starts one
 * car at most, and its task then counts down its own lap. The pause flag holds back both new cars
 * and the countdowns.
 */
#include "presentation/themes/toy-vehicle/PerimeterCars.h"

#include "host/animators/Animator.h"
#include "host/frame/Chance.h"
#include "host/frame/Standstill.h"
#include "host/tasks/Waits.h"

namespace Ombrel::ReadingZoomcartTheme {

using namespace Host;

void PerimeterCars::Describe(Description<PerimeterCars>& d) {
  d.Field("_perimeterCarPool", &PerimeterCars::_perimeterCarPool)
      .Field("_referenceAnimClip", &PerimeterCars::_referenceAnimClip)
      .Field("_minSpawnTime", &PerimeterCars::_minSpawnTime)
      .Field("_maxSpawnTime", &PerimeterCars::_maxSpawnTime)
      .Method("Initialize", &PerimeterCars::Initialize)
      .Method("Deinitialize", &PerimeterCars::Deinitialize)
      .Method("OnPause", &PerimeterCars::OnPause);
}

// The first gap counts from the start of the run, so in an activity the first car comes at once.
void PerimeterCars::Initialize() {
  _triggerTime = RandomGap();
  _animLength = _referenceAnimClip->Length();
}

void PerimeterCars::OnPause(bool isPaused) {
  _isPaused = isPaused;
  for (auto& car : _perimeterCarPool) car->Get<Animator>()->Speed = isPaused ? 0 : 1;
}

void PerimeterCars::OnUpdate() {
  auto now = The<Standstill>().SceneTime();
  // The trigger time stands during a pause, so a car that fell due comes at the first update after
  // it.
  if (now < _triggerTime || _isPaused) return;
  SpawnCar().Forget();
  _triggerTime = now + RandomGap();
}

Task<> PerimeterCars::SpawnCar() {
  if (_perimeterCarPool.empty()) co_return;
  // Goes around the pool: with three cars the picks are 0, 1, 2 and 0 again.
  auto car = _perimeterCarPool[_carPoolIndex++ % _perimeterCarPool.size()];
  car->SetPosition(Vector3(0));
  car->SetActive(true);
  car->Get<Animator>()->Play("PerimeterLoop");

  for (auto left = _animLength; left > 0s;) {
    // Paused frames do not count, which keeps the lap in step with the halted animator.
    if (!_isPaused) left -= The<Frames>().Delta();
    co_await Delay(1ms, _lifetime);
  }
  car->SetLocalPosition({0, -5, 0});
  car->SetActive(false);
}

Duration PerimeterCars::RandomGap() const { return Duration(The<Chance>().Float(_minSpawnTime, _maxSpawnTime)); }

}  // namespace Ombrel::ReadingZoomcartTheme
