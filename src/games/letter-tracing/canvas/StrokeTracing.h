#pragma once
#include "games/common/sound/GameSounds.h"
#include "games/letter-tracing/canvas/CanvasParts.h"
#include "games/letter-tracing/canvas/TracingReporter.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/activity/InactivityService.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Leads the child from stroke to stroke of a letter: the Voxling comes to where one begins, signs and a star show the
// way, and when the Voxling stands on the star, the next is due. A dot is only tapped. The areas of the animal's
// picture follow each other in the same way, but without the Voxling.
class StrokeTracing final : public Host::Object {
 public:
  static void Describe(Host::Description<StrokeTracing>& d);
  void Setup(Host::Ref<CanvasParts> world);

  const Host::Ref<PointerPainter>& Painter() const { return _painter; }  // of the letter or picture whose turn it is
  void TurnTo(Host::Ref<PointerPainter> painter) { _painter = std::move(painter); }
  void SetupStroke();  // the one that is due
  Host::Event<> LastStrokeTraced;

 private:
  VoxlingMover& Mover() const { return *_world->VoxlingMover; }

  void PlaceStar();
  void OfferDot();
  Host::Routine ShowTheWay();

  void OnTraceComplete() { _routines->Run(EndStroke()); }
  void OnDotTapped();
  Host::Routine EndStroke();
  void CheerStroke();

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<IGameAudioService> _audio;
  Host::Injected<IInactivityService> _inactivity;
  Host::Injected<IGameRoutineService> _routines;
  Host::Injected<TracingReporter> _reporter;
  Host::Ref<CanvasParts> _world;
  Host::Ref<PointerPainter> _painter;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
