/*
 * Gives the spoken and the moving hints for tracing. Both prompt methods hand a key and a
 * condition to PromptFirstStroke, and EndTracingPrompts silences the lines again. BeginArrowTrace
 * sends an arrow from the Voxling along the current stroke, and ResetArrowTrace ends that run,
 * either on completion of the tween or when called earlier.
 */
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration ArrowTime = 2.3s;
constexpr int ArrowRounds = 2;

Routine PaintCanvas::PlayDragVoxlingToStar() { return PromptFirstStroke("narr_drag_the_voxling_to_the_star", true); }

Routine PaintCanvas::PlayTraceOverTheTracks() {
  return PromptFirstStroke("narr_trace_over_the_tracks", CurrentTraceState == TraceStates::TraceTexture);
}

// Only the capital's gets a spoken hint.
Routine PaintCanvas::PromptFirstStroke(std::string key, bool isDue) {
  RestartTimer();
  if (!isDue || StrokeCounter != 0 || _uppercaseTraced) co_return;
  co_yield 0.3s;
  // Checked after the pause, since dragging may have been switched off in the meantime.
  if (VoxlingMover->AllowDragging()) PlaySound(key);
  RestartTimer();
}

// The Voxling stands on the star.
void PaintCanvas::EndTracingPrompts() {
  for (auto key : {"narr_drag_the_voxling_to_the_star", "narr_trace_over_the_tracks", "narr_trace_the_letter"})
    _gameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
}

Routine PaintCanvas::PlayLetterName() {
  PlaySound("narr_animal_" + CurrentPointerPainter->LetterAnimal);
  co_yield 1s;
}

std::string PaintCanvas::AnimalQuestion(const PointerPainter& painter) {
  return painter.Letter == "x" ? "narr_what_animal_ends_with_this_letter" : "narr_what_animal_starts_with_this_letter";
}

void PaintCanvas::BeginArrowTrace() {
  Log::Info("Beginning arrow trace");
  ArrowIsTracing = true;

  // The path starts at the Voxling, one unit further in z, and the other points take over that z.
  // With the Voxling at z 2, the whole path lies at z 3.
  std::vector points{VoxlingMover->Owner().Position() + Vector3(0, 0, 1)};
  for (auto& tracker : CurrentPointerPainter->CurrentPathPoints())
    points.emplace_back(FlatPosition(tracker->Owner()), float(points.front().z));
  bool endsWhereItBegins = UppercasePainter->Letter == "q" || UppercasePainter->Letter == "o";
  // For these letters the last point is dropped, so 5 points become 4. The size check keeps the
  // starting point, which is read below.
  if (endsWhereItBegins && points.size() > 1) points.pop_back();

  ArrowGO->SetPosition(points.front());
  ArrowGO->SetActive(true);
  // Two points make a straight run; three or more are joined by a curve.
  _arrowTween = Tweens::Follow(ArrowGO, points, ArrowTime, {.IsCurved = points.size() > 2, .TurnsAlong = true})
                    .Repeated(ArrowRounds)
                    .OnComplete({this, &PaintCanvas::ResetArrowTrace});
}

void PaintCanvas::ResetArrowTrace() {
  if (_arrowTween.IsActive()) {
    _arrowTween.Kill();
    ArrowGO->SetActive(false);
  }
  ArrowIsTracing = false;
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
