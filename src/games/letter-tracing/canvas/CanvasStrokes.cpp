#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/painter/VoxlingMover.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration GlideToStar = 0.2s;

void PaintCanvas::OnTraceComplete(bool) { _routineService->Run(TraceCompleteSequence()); }

Routine PaintCanvas::TraceCompleteSequence() {
  if (CurrentTraceState != TraceStates::PaintAnimal) {
    auto& mover = *_voxlingMover;
    mover.StopAutofill();
    if (!_currentPointerPainter->IsAtDot()) {
      mover.SetAllowDragging(false);
      TweenOverride = _currentPointerPainter->ShouldFollow = true;
      Tweens::Move(mover.Owner(), {FlatPosition(*_starEndpoint), mover.Owner().Position().z}, GlideToStar);
      co_yield GlideToStar;
    }
    _reporter->EndStroke(StrokeCounter, _voxlingMover->AutofillingStroke, _voxlingMover->InvalidAttempts);
  }
  HandleNextStep();
}

void PaintCanvas::HandleNextStep() {
  Log::Info("Trace was completed. Transition to next trace.");
  auto& painter = *_currentPointerPainter;
  for (auto& listener : painter.Owner().GetAll<IPointerUpHandler>()) listener->OnPointerUp(*Make<Pointer>());
  TweenOverride = painter.ShouldFollow = false;
  _voxlingMover->CancelDrag();
  _voxlingMover->SetAllowDragging(false);
  painter.ResetPathGuides();
  painter.LockUppercaseTrace();
  painter.CleanupTrailMesh();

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
  _currentPointerPainter->GoToNextStroke(/*transitionStroke=*/false);
  if (CurrentTraceState == TraceStates::PaintAnimal) _currentPointerPainter->SetPaintingEnabled(true);
}

Routine PaintCanvas::FinishSolidPass() {
  CheerStroke(/*hidesStar=*/!_currentPointerPainter->IsAtDot());
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.7s);
  co_yield CheerLetter();

  _currentPointerPainter->SwapToAnimalTextures();
  StrokeCounter = 0;
  CurrentTraceState = TraceStates::TraceTexture;
  RestartTimer();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 1.3s);
  _currentPointerPainter->SetupStroke();
}

Routine PaintCanvas::FinishUppercase() {
  int attempts = _voxlingMover->TotalAttempts;
  _reporter->EndRound({LetterRound, RoundCounter, ToUpper(Letter())},
                      {_voxlingMover->InvalidAttempts, attempts, /*UsedScaffolding=*/attempts > 3});
  CheerStroke(/*hidesStar=*/true);
  co_yield 1.3s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield CheerLetter();
  co_yield 1s;
  co_yield Say("narr_letter_" + Letter(), 2.5s);

  CurrentTraceState = TraceStates::PaintAnimal;
  _uppercaseTraced = true;
  RoundCounter = 1;
  _reporter->StartRound({AnimalRound, 0, _currentPointerPainter->LetterAnimal}, /*targetValue=*/1);
  _routineService->Run(SwapToUpperCaseAnimalReveal());
}

Routine PaintCanvas::FinishLowercase() {
  CheerStroke(/*hidesStar=*/!_currentPointerPainter->IsAtDot());
  co_yield 1.4s;
  co_yield Say("voxling_letter_" + Letter(), 0.4s);
  co_yield Say("narr_letter_" + Letter(), 0.3s);
  co_yield CheerLetter();
  RestartTimer();
  co_yield 2.5s;

  PlaySound("sfx_letteranimal_reveal");
  co_yield _currentPointerPainter->RevealLowercaseAnimalTransform(true);
  RestartTimer();
  co_yield _currentPointerPainter->RevealLowercaseAnimalTransform(false);
  RestartTimer();
  co_yield Say("narr_letter_" + Letter(), 1.5s);

  RestartTimer();
  _currentPointerPainter->LockUppercaseTrace();
  _routineService->Run(ActivityCompleteSequence());
}

void PaintCanvas::CheerStroke(bool hidesStar) {
  if (hidesStar) {
    _starAnimator->SetTrigger("Off");
    _starIdleParticle->Stop();
  }
  PlaySound("sfx_stroke_complete");
  _voxlingMover->VoxlingBrushAnimator->SetTrigger("CelebrateSmall");
  _traceCompleteParticle->Play();
}

Routine PaintCanvas::CheerLetter() {
  PlayTraceCompleteParticles();
  _voxlingMover->VoxlingBrushAnimator->SetTrigger("CelebrateBig");
  PlaySound("sfx_trace_complete");
  co_yield 1.3s;
  _traceCompleteParticle->Stop();
  VoxlingOff();
}

void PaintCanvas::VoxlingOff() {
  _voxlingMover->SetAllowDragging(false);
  _voxlingMover->VoxlingBrushAnimator->SetTrigger("Off");
  PlaySound("sfx_voxling_disappears");
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
