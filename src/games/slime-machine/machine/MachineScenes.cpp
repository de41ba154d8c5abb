/*
 * Plays the machine's scenes: from the door through the tube to a landing, up to the chime, and
 * off the slime seat. Each routine sets triggers and then waits for animation tags, which keeps
 * sounds and effects in step with the movement. OpenDoor, SendToTube and Launch go in that order,
 * and they share the list of creatures in the tube and the count of those that have landed.
 */
#include "games/slime-machine/gameplay/RoundVoxlings.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

using enum PinballMachineAnimationNames;
using enum VoxlingAnimationNames;

void PinballMachineController::Move(Name trigger, const std::string& sound) {
  Moves().SetTrigger(trigger);
  _stage->PlaySound(sound);
}

// Through the door and the tube

Routine PinballMachineController::OpenDoor() {
  Move(Door_FullOpen, _stage->Sfx().Swiveldoor);
  co_yield Moves().UntilTag(DoorFullOpenTag, DoorLayerName);
}

void PinballMachineController::SendToTube(const Creatures& voxlings) {
  for (auto& voxling : voxlings) {
    voxling->SetParent(_world->WorldControllerTransform());
    voxling->SetTrigger(ToLaunchTubeTrigger);
    // The order of this list matters: Launch treats the front creature as the first, and that one
    // sets off the slime.
    _voxlingsInTube.push_back(voxling);
  }
  _world->CameraToLaunch();
}

Routine PinballMachineController::Launch() {
  auto& sfx = _stage->Sfx();
  Move(Spring_Release);
  co_yield Moves().UntilTag(ReleaseTag, SpringLayerName);

  // Not waited for: the door closes 0.25 s later while the launch goes on.
  _stage->Run(CloseDoor(0.25s));
  _world->CameraLaunch();
  _stage->PlaySound(sfx.Blobtimetubelaunch);
  for (auto& voxling : _voxlingsInTube) {
    voxling->SetTrigger(LaunchTrigger);
    // Each landing is a routine of its own, so the creatures fly at the same time and report
    // through the shared count.
    _stage->Run(WaitForVoxlingToLand(voxling, /*isFirst=*/voxling == _voxlingsInTube.front()));
  }
  Words cries{sfx.Voxlingwee1, sfx.Voxlingwee2, sfx.Voxlingwee3};
  _stage->PlaySound(_voxlingsInTube.size() > 1 ? sfx.Voxlingchoruswee : CollectionUtilities::RandomElement(cries));

  // With three creatures in the tube this goes on when the count reaches 3. With an empty tube it
  // goes on at once, as 0 equals 0.
  co_yield [this] { return _voxlingsThatLanded == std::ssize(_voxlingsInTube); };
  // List and count are reset together, or the next launch would compare its creatures with old
  // landings.
  _voxlingsInTube.clear();
  _voxlingsThatLanded = 0;
}

Routine PinballMachineController::CloseDoor(Duration delay) {
  co_yield delay;
  Move(Door_Close);
}

Routine PinballMachineController::WaitForVoxlingToLand(Creature voxling, bool isFirst) {
  if (isFirst) {
    co_yield voxling->Until(TargetHitTag);
    // Runs beside the landing, so the slime's long show does not hold back the count that Launch
    // waits for.
    _stage->Run(PlaySlimeEffects(), Tags::SlimeEffects);
    _stage->PlayDelayedSound(_stage->Sfx().Slimeoutoftube, 0.5s);
  }
  _stage->PlaySound(_stage->Sfx().Launchbullseyeimpact);

  co_yield voxling->Until(EndEntranceTag);
  voxling->StandOn(voxling->HomeLocator);
  voxling->SetTrigger(ResetToIdleTrigger);
  // Counted last, so Launch goes on after the creatures have been stood at their homes and sent to
  // idle.
  ++_voxlingsThatLanded;
}

Routine PinballMachineController::PlaySlimeEffects() {
  using Flow = SlimeAnimationNames;
  auto& slime = View()->Slime;
  for (auto trigger : {Flow::TargetHitTrigger, Flow::SlimeDrainTrigger, Flow::SlimeScrollTrigger})
    slime.SetTrigger(trigger);
  co_yield slime.UntilTag(Flow::StartTag, Flow::SlimeLayerName);
  View()->PlaySlimeGushFX();
  co_yield slime.UntilTag(Flow::SplashTag, Flow::SlimeLayerName);
  Move(PoolFillTrigger);
  View()->PlaySlimeSplashFX();
  co_yield slime.UntilTag(Flow::DetachTag, Flow::SlimeLayerName);
  View()->PlaySlimeDetachFX();
}

// To the chime

// A pair changes sides in the air.
void PinballMachineController::LaunchChain() {
  auto& chain = _voxlings->Chain;
  bool isPair = chain.size() == 2;
  if (isPair) LineUp({_board.OnTrigger(2), _board.OnTrigger(1)});
  // Drawn once for the whole chain, so both creatures of a pair get the same value.
  int way = MathUtilities::GetRandom(0, 2);
  for (auto& voxling : chain) {
    voxling->SetInt(ChimeLaunchInt, way);
    LaunchToChime(voxling, isPair);
  }
}

void PinballMachineController::LaunchToChime(const Creature& voxling, bool changesSidesBack) {
  voxling->SetTrigger(ChimeLaunchTrigger);
  _stage->Run(WaitForVoxlingToFinishChiming(voxling, changesSidesBack));
}

Routine PinballMachineController::WaitForVoxlingToFinishChiming(Creature voxling, bool changesSidesBack) {
  co_yield voxling->Until(EndChimeTag);
  // Puts the sides right after the swap: 0 for the creature on trigger 1, 1 for the other. It is
  // set before the reset, so the animator has the new side when it goes to idle.
  if (changesSidesBack) voxling->SetInt(VoxlingPositionInt, voxling == _board.OnTrigger(1) ? 0 : 1);
  voxling->SetTrigger(ResetToIdleTrigger);
}

Routine PinballMachineController::AwaitChime(Creature voxling, Name sunHit, bool lightsTwoRays) {
  co_yield voxling->Until(ChimeTag);
  Move(sunHit, _stage->Sfx().Blobtimechimehitding);
  // The sound is numbered from the rays before this hit adds its own: 0 or 1 ray gives 1, 2 or 3
  // give 2.
  _stage->PlaySound(Format(_stage->Sfx().Sunbeamformat, Meter().GetTotalSunrays() / 2 + 1));
  // The creature's idle tag is awaited after the rays are done, so the shelf does not come out
  // before both are over.
  co_yield lightsTwoRays ? Meter().AddSunRayBoss() : Meter().AddSunRay();
  co_yield voxling->Until(IdleTag);
  Move(Shelf_Out);
  Move(ShadowOutTrigger);
}

// Off the slime seat

Routine PinballMachineController::DunkInSlime(Creature voxling, DunkOptions options) {
  // A null creature ends the scene before anything moves.
  if (!voxling) co_return;
  auto& sfx = _stage->Sfx();
  voxling->LeaveSlot();
  voxling->SetTrigger(DunkTrigger);

  co_yield voxling->Until(StartFallingTag);
  Move(DunkShelf_Down, sfx.Blobtimeflipperlift);
  if (options.Gasps) _stage->PlaySound(sfx.Voxlinggasp);

  co_yield voxling->Until(HitPoolTag);
  voxling->EnableSlimeBits(true);
  if (options.RaisesSeat) Move(DunkShelf_Up);
  Move(Pool_Shake, sfx.Slimedrop);
  View()->PlayDunkSplashFX();
  // These delays count from the splash and are not waited for, so the sounds run on while the
  // routine follows the tags below. Moving a tag does not move them.
  _stage->PlayDelayedSound(sfx.Voxlingreaction, 1s);
  _stage->PlayDelayedSound(sfx.Voxlingmovement, 2.35s);
  _stage->PlayDelayedSound(sfx.Voxlingmovement, 2.75s);
  _stage->PlayDelayedSound(sfx.Voxlingshake, 3.15s);
  _stage->PlayHops(4s, 5, 1, 0.25s);

  co_yield voxling->Until(SlimeExitingTag);
  // The hook is optional. It is called while the scene still has its puddle and shaking to play,
  // so the caller can start its next step before the creature is hidden.
  if (options.OnExiting) options.OnExiting();
  co_yield voxling->Until(SlimePuddle1Tag);
  View()->Puddle(1).SetTrigger(PuddleAnimationNames::OnTrigger);
  co_yield voxling->Until(SlimeParticlesTag);
  voxling->EnableShakeParticles(true);
  voxling->EnableSlimeBits(false);
  co_yield voxling->Until(PuddlePlayTag);
  View()->Puddle(1).SetTrigger(PuddleAnimationNames::PlayTrigger);
  co_yield voxling->Until(SlimeFinishedTag);
  voxling->SetVoxlingHidden(true);
}

// The seat flips it away, unslimed.
Routine PinballMachineController::FlyOff(Creature voxling, std::string cry) {
  if (!voxling) co_return;
  voxling->LeaveSlot();
  Move(Dunk_Flip_Up, _stage->Sfx().Blobtimeflipperlift);
  voxling->SetTrigger(WA_Exit_Trigger);
  _stage->PlaySound(cry);
  // A fixed time and not a tag ends this flight, so a change to the exit animation's length has to
  // be matched here.
  co_yield 0.45s;
  voxling->SetVoxlingHidden(true);
  _world->SetMainCameraZoomedIn(false);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
