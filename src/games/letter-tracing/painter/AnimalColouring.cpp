/*
 * Runs the colouring of the animal's picture from the first touch to the finished picture. Setup
 * has to come before Begin, which enables painting; from then on each update reads the pointer. A
 * touch on the picture starts a rubbing, later updates extend it, and its end sends a filler
 * across the picture. When that arrives, the completion is raised. Whether a rubbing exists
 * decides between touching and rubbing.
 */
#include "games/letter-tracing/painter/AnimalColouring.h"

#include "games/letter-tracing/painter/PointerPainter.h"
#include "games/letter-tracing/world/HelpingHandTracer.h"
#include "host/frame/Standstill.h"
#include "host/physics/Physics.h"
#include "host/pointers/Pointers.h"
#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr Duration LongestRubbing = 10s;
constexpr float BrushFollowingRate = 80;  // times the frame's seconds: the part of the way to the finger
constexpr float TrailWidth = 126;
constexpr int TrailCorners = 4;

void AnimalColouring::Describe(Description<AnimalColouring>& d) {
  d.Mark(Injects<&AnimalColouring::_inactivity, &AnimalColouring::_audio>());
}

// A pause takes the finger away, and it is not seen to go up.
bool AnimalColouring::Rubbing::IsOver() const {
  // The number noted at the first touch no longer matches once there has been a pause.
  return Time > LongestRubbing || LastPause != The<Standstill>().Number();
}

// The more the child has coloured, the sooner the rest is filled.
Duration AnimalColouring::Rubbing::TimeForTheRest() const {
  // The limits themselves belong to the slower step: a distance of 400 still takes 0.8 seconds.
  if (Distance > 400) return 0.4s;
  if (Distance > 250) return 0.8s;
  if (Distance > 100) return 1s;
  return 1.5s;
}

Vector2 AnimalColouring::Finger() const { return _world->MainCamera->ScreenToWorld({The<Pointers>().Position(), 0}); }

void AnimalColouring::Setup(Ref<CanvasParts> world) {
  _world = world;
  _hand = Owner().Get<HelpingHandTracer>();
  _hand->Initialize();
}

void AnimalColouring::Begin() {
  _hand->BeginTrace();
  Picture().SetPaintingEnabled(true);
}

void AnimalColouring::OnUpdate() {
  if (!Picture().IsPaintingEnabled()) return;
  auto& pointers = The<Pointers>();
  // The end is looked for before the holding, because a finger that has just gone up need not
  // count as held.
  bool isOver = pointers.WentUp() || (_rubbing && _rubbing->IsOver());
  if (!isOver && !pointers.IsHeld()) return;

  // Any held finger counts as activity, even beside the picture.
  _inactivity->RestartTimer();
  if (isOver)
    FillTheRest();
  else
    _rubbing ? Rub() : TouchPicture();
}

void AnimalColouring::TouchPicture() {
  auto hit = The<Physics>().Cast(_world->MainCamera->RayThrough(The<Pointers>().Position()));
  // Nothing is remembered of a miss, so a finger that slides onto the picture is still taken up in
  // a later update.
  if (!hit || hit->Collider != Picture().AnimalCollider) return;

  _hand->EndTrace();
  _audio->Stop("narr_color_here_to_find_out", /*warnIfNotPlaying=*/false);
  _rubbing = Rubbing{.Finger = Finger(), .LastPause = The<Standstill>().Number()};
  Picture().StartTrail(Finger(), TrailWidth).RoundCorners = TrailCorners;
}

void AnimalColouring::Rub() {
  _rubbing->Time += The<Frames>().Delta();
  // The exchange stores the new place and hands out the old one, which gives the way since the
  // last update.
  _rubbing->Distance += glm::distance(std::exchange(_rubbing->Finger, Finger()), Finger());
  // At 60 frames a second the part would be 1.33 and is held at 1, so the trail reaches the
  // finger; at 120 it goes two thirds of the way.
  Picture().MoveTrailToward(Finger(), std::min(DeltaSeconds() * BrushFollowingRate, 1.f));
}

// The finger counts for nothing meanwhile, or the area would be filled twice.
void AnimalColouring::FillTheRest() {
  // A finger can go up without ever having touched the picture, and then there is nothing to fill.
  if (!_rubbing) return;
  Picture().SetPaintingEnabled(false);
  auto filler = _world->AnimalAutofiller;
  filler->SetActive(true);
  Tweens::Move(filler, Owner().Position(), _rubbing->TimeForTheRest())
      .OnComplete([self = Ref(this), home = filler->Position()] {
        // The component may be gone by the time the filler arrives.
        if (self) self->OnFilled(home);
      });
  // Only now, as the duration above was still worked out from it.
  _rubbing.reset();
}

void AnimalColouring::OnFilled(Vector3 fillerHome) {
  _world->AnimalAutofiller->SetActive(false);
  _world->AnimalAutofiller->SetPosition(fillerHome);
  _world->PlayHeroAnimalParticles();
  Picture().BaseOutlinedLetter->SetActive(false);
  // Raised last, so that listeners find the filler hidden and back at its place.
  Picture().TraceComplete.Raise();
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
