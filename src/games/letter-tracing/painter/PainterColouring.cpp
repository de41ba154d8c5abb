#include "games/letter-tracing/painter/PointerPainter.h"

#include "games/letter-tracing/canvas/PaintCanvas.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"
#include "host/physics/Physics.h"
#include "host/pointers/Pointers.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration LongestColouring = 10s;
constexpr float BrushFollowingRate = 80;  // times the frame's seconds: the part of the way to the finger

// The more the child has coloured, the sooner the rest is filled.
Duration PointerPainter::Colouring::AutoFillSpeed() const {
  if (DistanceDragged > 400) return 0.4s;
  if (DistanceDragged > 250) return 0.8s;
  if (DistanceDragged > 100) return 1s;
  return 1.5s;
}

Vector3 PointerPainter::PointerInWorld() const { return _camera->ScreenToWorld({The<Pointers>().Position(), 0}); }

void PointerPainter::RubOverAnimal() {
  if (_paintCanvas->AnimalHelpingHandTracer->IsTracing) EndColouringPrompt();
  if (_paintCanvas->CanCompleteAnimalTrace) return GoOnColouring();

  auto hit = The<Physics>().Cast(_camera->RayThrough(The<Pointers>().Position()));
  if (hit && hit->Collider == AnimalCollider) BeginColouring();
}

void PointerPainter::EndColouringPrompt() {
  _paintCanvas->AnimalHelpingHandTracer->EndTrace();
  _gameAudioService->Stop("narr_color_here_to_find_out", /*warnIfNotPlaying=*/false);
}

void PointerPainter::BeginColouring() {
  _colouring = {.PreviousPos = PointerInWorld()};
  _paintCanvas->CanCompleteAnimalTrace = true;
  EndColouringPrompt();
  InitializeNewTrail();
}

void PointerPainter::GoOnColouring() {
  auto finger = PointerInWorld();
  _colouring.TimeElapsed += The<Frames>().Delta();
  _colouring.DistanceDragged += glm::distance(std::exchange(_colouring.PreviousPos, finger), finger);
  _trails.MoveNewestToward(finger, std::min(DeltaSeconds() * BrushFollowingRate, 1.f));
  if (_colouring.TimeElapsed <= LongestColouring) return;

  Log::Info("Distance traveled: {0}", _colouring.DistanceDragged);
  _pointerUpSwitch = true;
}

// From here on the finger counts for nothing, or the area would be closed twice.
void PointerPainter::CloseColouring() {
  if (!std::exchange(_paintCanvas->CanCompleteAnimalTrace, false)) return;
  _isFilling = true;
  _routineService->Run(AutoFillAnimal(_colouring.AutoFillSpeed()));
}

Routine PointerPainter::AutoFillAnimal(Duration dragSpeed) {
  auto autofiller = _paintCanvas->AnimalAutofiller;
  autofiller->SetActive(true);
  Tweens::Move(autofiller, Owner().Position(), dragSpeed).OnComplete([self = Ref(this), home = autofiller->Position()] {
    if (self) self->AutoFillAnimalTwo(home);
  });
  co_yield 0s;
}

void PointerPainter::AutoFillAnimalTwo(Vector3 autofillerHome) {
  SetPaintingEnabled(false);
  _isFilling = false;
  _paintCanvas->PlayHeroAnimalParticles();
  PopOffHeroAnimalOutline();
  LockNumeral(SolidMaterial);
  _paintCanvas->AnimalAutofiller->SetActive(false);
  _paintCanvas->AnimalAutofiller->SetPosition(autofillerHome);
  _trails.BakeNewest();
  TraceComplete.Raise(true);
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
