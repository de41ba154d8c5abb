/*
 * Moves the game on after each traced stroke. OnTraceComplete starts TraceCompleteSequence, which
 * brings the Voxling to the star, and HandleNextStep then tidies up and chooses the next routine
 * from StrokeCounter, CurrentTraceState and _uppercaseTraced. A letter goes through a solid and a
 * textured pass, and the animal comes between the capital and the small letter. The cheering
 * helpers are shared by these routines.
 */
#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration GlideToStar = 0.2s;

void PaintCanvas::OnTraceComplete(bool) { _routineService->Run(TraceCompleteSequence()); }

Routine PaintCanvas::TraceCompleteSequence() {
  // Colouring the animal skips the glide and the stroke report and goes straight to the next step.
  if (CurrentTraceState != TraceStates::PaintAnimal) {
    auto& mover = *VoxlingMover;
    EndTracingPrompts();
    mover.StopAutofill();
    if (!CurrentPointerPainter->IsAtDot()) {
      mover.SetAllowDragging(false);
      // Both flags hold for the length of the glide, and HandleNextStep clears them.
      TweenOverride = CurrentPointerPainter->ShouldFollow = true;
      Tweens::Move(mover.Owner(), {FlatPosition(*StarEndpoint), mover.Owner().Position().z}, GlideToStar);
      co_yield GlideToStar;
    }
    _reporter->EndStroke(StrokeCounter, VoxlingMover->AutofillingStroke, VoxlingMover->InvalidAttempts);
  }
  HandleNextStep();
}

void PaintCanvas::HandleNextStep() {
  Log::Info("Trace was completed. Transition to next trace.");
  auto& painter = *CurrentPointerPainter;
  // A finger may still be down, so the painter's handlers are told of a release before the drag is
  // cancelled.
  for (auto& listener : painter.Owner().GetAll<IPointerUpHandler>()) listener->OnPointerUp(*Make<Pointer>());
  TweenOverride = painter.ShouldFollow = false;
  VoxlingMover->CancelDrag();
  VoxlingMover->SetAllowDragging(false);
  painter.ResetPathGuides();
  painter.LockUppercaseTrace();
  painter.CleanupTrailMesh();

  // StrokeCounter starts at 0. With 3 strokes required, 0 and 1 lead to another stroke and 2 ends
  // the pass.
  if (StrokeCounter < painter.StrokesRequired - 1)
    _routineService->Run(GoOnToNextStroke());
  else if (CurrentTraceState == TraceStates::TraceSolid)
    _routineService->Run(FinishSolidPass());
  else if (CurrentTraceState == TraceStates::TraceTexture)
    _routineService->Run(_uppercaseTraced ? FinishLowercase() : FinishUppercase());
  else
    _routineService->Run(FinishAnimalTrace());
}

Routine PaintCanvas::GoOnToNextStroke() {
  CheerStroke(/*hidesStar=*/true);
  co_yield 1.3s;

  VoxlingOff();
  ++StrokeCounter;
  CurrentPointerPainter->GoToNextStroke(/*transitionStroke=*/false);
  if (CurrentTraceState == TraceStates::PaintAnimal) CurrentPointerPainter->SetPaintingEnabled(true);
}

Routine PaintCanvas::FinishSolidPass() {
  CheerStroke(/*hidesStar=*/!CurrentPointerPainter->IsAtDot());
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.7s);
  co_yield CheerLetter();

  CurrentPointerPainter->SwapToAnimalTextures();
  // The textured pass counts its strokes afresh. Left at 2 of 3 strokes, the counter would end
  // that pass after a single one.
  StrokeCounter = 0;
  CurrentTraceState = TraceStates::TraceTexture;
  RestartTimer();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 1.3s);
  CurrentPointerPainter->SetupStroke();
}

Routine PaintCanvas::FinishUppercase() {
  int attempts = VoxlingMover->TotalAttempts;
  // Reported before the cheering, with help counted as used from the fourth attempt on.
  _reporter->EndRound({LetterRound, RoundCounter, ToUpper(Letter())},
                      {VoxlingMover->InvalidAttempts, attempts, /*UsedScaffolding=*/attempts > 3});
  CheerStroke(/*hidesStar=*/true);
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield CheerLetter();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 2.5s);

  CurrentTraceState = TraceStates::PaintAnimal;
  // From now on a finished textured pass leads to FinishLowercase, and PromptFirstStroke stays
  // silent.
  _uppercaseTraced = true;
  RoundCounter = 1;
  // This opens the animal's round, and FinishAnimalTrace closes it.
  _reporter->StartRound({AnimalRound, 0, CurrentPointerPainter->LetterAnimal}, /*targetValue=*/1);
  _routineService->Run(SwapToUpperCaseAnimalReveal());
}

Routine PaintCanvas::FinishLowercase() {
  CheerStroke(/*hidesStar=*/!CurrentPointerPainter->IsAtDot());
  co_yield 1.4s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield Say("narr_letter_" + Letter(), 0.3s);
  co_yield CheerLetter();
  RestartTimer();
  co_yield 2.5s;

  PlaySound("sfx_letteranimal_reveal");
  co_yield CurrentPointerPainter->RevealLowercaseAnimalTransform(true);
  // The timer is restarted between these steps because there is nothing to trace while they play.
  RestartTimer();
  co_yield CurrentPointerPainter->RevealLowercaseAnimalTransform(false);
  RestartTimer();
  co_yield Say("narr_letter_" + Letter(), 1.5s);

  RestartTimer();
  CurrentPointerPainter->LockUppercaseTrace();
  _routineService->Run(ActivityCompleteSequence());
}

// The star stays on when hidesStar is false, which the callers choose for a stroke that ends at a
// dot.
void PaintCanvas::CheerStroke(bool hidesStar) {
  if (hidesStar) {
    StarAnimator->SetTrigger("Off");
    StarIdleParticle->Stop();
  }
  PlaySound("sfx_stroke_complete");
  VoxlingMover->VoxlingBrushAnimator->SetTrigger("CelebrateSmall");
  TraceCompleteParticle->Play();
}

Routine PaintCanvas::CheerLetter() {
  PlayTraceCompleteParticles();
  VoxlingMover->VoxlingBrushAnimator->SetTrigger("CelebrateBig");
  PlaySound("sfx_trace_complete");
  co_yield 1.3s;
  // Stops the sparkles that CheerStroke started, so they last through the big cheer.
  TraceCompleteParticle->Stop();
  VoxlingOff();
}

void PaintCanvas::VoxlingOff() {
  VoxlingMover->SetAllowDragging(false);
  VoxlingMover->VoxlingBrushAnimator->SetTrigger("Off");
  PlaySound("sfx_voxling_disappears");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
