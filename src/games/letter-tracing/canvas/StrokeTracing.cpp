/*
 * Takes the current painter through its strokes. `SetupStroke` opens the one that is due; a
 * painter's `TraceComplete` or a tap on a dot runs `EndStroke`, which moves on and calls
 * `SetupStroke` again, or raises `LastStrokeTraced` after the last one. `Setup` must have supplied
 * the world and `TurnTo` a painter before the first stroke is set up, since nearly everything here
 * goes through these two.
 */
#include "games/letter-tracing/canvas/StrokeTracing.h"

#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float InFrontOfPaint = -10;
constexpr Duration TimeBetweenSigns = 0.1s;
constexpr auto DragPrompt = "narr_drag_the_voxling_to_the_star", TracksPrompt = "narr_trace_over_the_tracks";

void StrokeTracing::Describe(Description<StrokeTracing>& d) {
  using Self = StrokeTracing;
  d.Mark(Injects<&Self::_sounds, &Self::_audio, &Self::_inactivity, &Self::_routines, &Self::_reporter>());
}

void StrokeTracing::Setup(Ref<CanvasParts> world) {
  _world = world;
  // All three painters are listened to from the start, so `TurnTo` has nothing to subscribe.
  // Whichever of them reports, `EndStroke` acts on the current `_painter`.
  for (auto& painter : {world->UppercasePainter, world->LowercasePainter, world->AnimalPainter})
    painter->TraceComplete.Add({this, &StrokeTracing::OnTraceComplete});
  Mover().DotTapped.Add({this, &StrokeTracing::OnDotTapped});
}

// Offering a stroke

void StrokeTracing::SetupStroke() {
  _inactivity->RestartTimer();
  _reporter->StartStroke(_painter->Stroke());
  Mover().ResetForStroke();
  _painter->SetupStroke();
  // An area of the animal ends here, before painting is enabled. `EndStroke` does that for the
  // second area onward; for the first it is left to whoever called.
  if (_painter->IsAnimal) return;

  Mover().Appear(_painter);
  if (_painter->IsAtDot()) return OfferDot();
  _painter->SetPaintingEnabled(true);
  _routines->Run(ShowTheWay());
}

void StrokeTracing::PlaceStar() { _world->StarEndpoint->SetPosition({_painter->StarPosition(), InFrontOfPaint}); }

void StrokeTracing::OfferDot() {
  PlaceStar();
  Mover().AllowTapping = true;
  _world->HelpingHandRef->SetPosition(Mover().Owner().Position() - Vector3(0, 0, 1));
  _world->HelpingHandRef->SetActive(true);
}

// Only the capital's first stroke gets a spoken hint.
Routine StrokeTracing::ShowTheWay() {
  // Each sign costs its pause, the last one too: after five signs the star appears, and dragging
  // is allowed, 0.5 s after the start.
  for (auto& sign : _painter->WaySigns()) {
    sign->SetActive(true);
    co_yield TimeBetweenSigns;
  }
  PlaceStar();
  _world->StarMesh->SetActive(true);
  _world->StarAnimator->SetTrigger("On");
  _world->StarIdleParticle->Play();
  Mover().SetAllowDragging(true);
  _inactivity->RestartTimer();
  if (_painter->Stroke() > 0 || _painter != _world->UppercasePainter) co_return;

  co_yield 0.3s;
  // Dragging was allowed before the pause. If it has been withdrawn in those 0.3 s, the hint would
  // come too late and is left out.
  if (Mover().AllowDragging()) _sounds->PlaySound(_painter->PawprintsEnabled ? TracksPrompt : DragPrompt);
  _inactivity->RestartTimer();
}

// Ending it

void StrokeTracing::OnDotTapped() {
  _world->HelpingHandRef->SetActive(false);
  OnTraceComplete();
}

Routine StrokeTracing::EndStroke() {
  if (!_painter->IsAnimal) {
    for (auto prompt : {DragPrompt, TracksPrompt, "narr_trace_the_letter"})
      _audio->Stop(prompt, /*warnIfNotPlaying=*/false);
    // The routine waits for the glide, so the time reported for the stroke includes it. A dot has
    // no way to glide along.
    if (!_painter->IsAtDot()) co_yield Mover().GlideTo(FlatPosition(*_world->StarEndpoint));
    _reporter->EndStroke(_painter->Stroke(), Mover().AutofillingStroke, Mover().InvalidAttempts);
  }

  Log::Info("Trace was completed. Transition to next trace.");
  _painter->LockStroke();
  bool wasLast = _painter->IsAtLastStroke();
  if (!wasLast || !_painter->IsAnimal) CheerStroke();  // the finished animal is cheered by itself
  if (wasLast) {
    LastStrokeTraced.Raise();
    co_return;
  }

  // Leaves time for the cheer before the Voxling goes. The painter must step on before
  // `SetupStroke`, which reports and prepares whatever stroke the painter then stands at.
  co_yield 1.3s;
  Mover().Disappear();
  _painter->GoToNextStroke();
  SetupStroke();
  if (_painter->IsAnimal) _painter->SetPaintingEnabled(true);
}

void StrokeTracing::CheerStroke() {
  // `ShowTheWay` lights the star, and a dot never runs it, so there is nothing to put out.
  if (!_painter->IsAtDot()) {
    _world->StarAnimator->SetTrigger("Off");
    _world->StarIdleParticle->Stop();
  }
  _sounds->PlaySound("sfx_stroke_complete");
  Mover().VoxlingBrushAnimator->SetTrigger("CelebrateSmall");
  _world->TraceCompleteParticle->Play();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
