#include "games/letter-tracing/painter/ArrowHint.h"

#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration Patience = 4s, FlightTime = 2.3s;
constexpr int Flights = 2;

void ArrowHint::OnIdleFrame(const VoxlingMover& voxling) {
  if (_flight.IsActive()) return;
  _idleTime += The<Frames>().Delta();
  if (_idleTime > Patience) Fly(voxling);
}

void ArrowHint::Fly(const VoxlingMover& voxling) {
  Log::Info("Beginning arrow trace");
  _idleTime = 0s;

  auto& letter = *voxling.CurrentPointerPainter;
  std::vector points{voxling.Owner().Position() + Vector3(0, 0, 1)};
  for (auto& tracker : letter.CurrentPathPoints())
    points.emplace_back(FlatPosition(tracker->Owner()), float(points.front().z));
  bool endsWhereItBegins = letter.Letter == "q" || letter.Letter == "o";
  if (endsWhereItBegins && points.size() > 1) points.pop_back();

  Arrow->SetPosition(points.front());
  Arrow->SetActive(true);
  _flight = Tweens::Follow(Arrow, points, FlightTime, {.IsCurved = points.size() > 2, .TurnsAlong = true})
                .Repeated(Flights)
                .OnComplete([arrow = Arrow] { arrow->SetActive(false); });
}

void ArrowHint::OnDragged() {
  _idleTime = 0s;
  if (!_flight.IsActive()) return;
  _flight.Kill();
  Arrow->SetActive(false);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
