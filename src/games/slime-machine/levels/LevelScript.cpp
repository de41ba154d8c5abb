/*
 * Stages the scenes from which a level builds its rounds: arrival, speech, rewards and help after
 * a mistake. BringToDoor fills roundVoxlings and DestroyRoundVoxlings empties it; speaking and
 * looking go through that list, so a creature that isn't in it neither listens nor turns its head.
 * The longer routines move on when an animation reaches a tag, so their steps depend on the order
 * of those tags. Looks run under tags of their own, which lets a new word cancel what the last one
 * left pending.
 */
#include "games/slime-machine/levels/LevelScript.h"

#include "host/tweens/Tweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

void LevelScript::TriggerAll(const Creatures& voxlings, VoxlingAnimationNames trigger) {
  for (auto& voxling : voxlings) voxling->SetTrigger(trigger);
}

// Numbers them in list order: three creatures from 0 get 0, 1 and 2.
void LevelScript::LineUp(const Creatures& voxlings, int firstPosition) {
  for (auto& voxling : voxlings) voxling->SetInt(VoxlingPositionInt, firstPosition++);
}

// The start of a round

void LevelScript::DestroyRoundVoxlings() {
  // The list is emptied before the first creature goes, so whatever LeaveSlot or Destroy sets off
  // finds no dying creature in it.
  for (auto& voxling : std::exchange(roundVoxlings, {})) {
    voxling->LeaveSlot();
    voxling->Destroy();
  }
}

void LevelScript::BringToDoor(const Creature& voxling, int position, int count, const Slot& home) {
  roundVoxlings.push_back(voxling);
  voxling->SetVoxlingHidden(false);
  // Positions count from 0 but the door locators from 1, so position 0 stands on locator 1.
  voxling->StandOn(Machine().GetVoxlingDoorLocator(position + 1));
  voxling->SetInt(VoxlingPositionInt, position);
  voxling->SetInt(VoxlingCountInt, count);
  voxling->HomeLocator = home->Owner().Parent();
  voxling->HomeDropZone = home;
}

Routine LevelScript::OpenDoor() {
  Move(Door_FullOpen, Sfx().Swiveldoor);
  co_yield Machine().Until(DoorFullOpenTag, DoorLayerName);
}

void LevelScript::SendToTube(const Creatures& voxlings) {
  for (auto& voxling : voxlings) {
    voxling->SetParent(World().WorldControllerTransform());
    voxling->SetTrigger(ToLaunchTubeTrigger);
    _voxlingsInTube.push_back(voxling);
  }
  World().CameraToLaunch();
}

void LevelScript::OfferKnob() {
  Expect(InactivityState::Knob);
  Machine().SetTrigger(TubeLightsPlayTrigger);
  HoverHelpingHand(Machine().LeverTransform()->Position());
  LeverLocked = false;
  Machine().SetTrigger(Spring_Pull);
  // Tied to the first round, so that later rounds don't start the music over.
  if (Round().CurrentRoundIndex() == 0) PlaySound(Sfx().Bgmusic);
}

Routine LevelScript::CommonIntro() {
  ResetVoxlingsLookAt();
  Machine().SetBool(Sun_Out_Flag, true);
  // The round's script runs on its own; CommonIntro ends without waiting for it.
  Run(Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro());
  Expect(InactivityState::None);
  // Nothing above waits, so it is this co_return that makes the function a coroutine.
  co_return;
}

void LevelScript::ReportRoundStart(int index, BlobtimeReporter::Fields fields) {
  BlobtimeReporter::Fields all{{"target_value", CorrectAnswer()},
                               {"possible_choices", Machine().GetShelfConfiguration()}};
  // The level's own fields go after the common two; a name given twice is not merged here.
  all.insert(all.end(), fields.begin(), fields.end());
  Reporter->StartRound(UnitName(), index, all);
}

// Speaking and looking

Duration LevelScript::PlayVoxlingWord(const Creature& voxling, const std::string& word, bool onset) {
  // A turn back still pending from the previous word would cut short the looks that this one
  // starts.
  GameRoutineService->KillAll(Tags::LookAtKill);
  auto length = Sounds->PlayImmediately(word).Length;
  MakeOtherVoxlingsStopSpeaking(voxling);
  if (onset)
    voxling->PlayOnset();
  else
    voxling->PlayExpression(VoxlingExpression::PhonemeJump);
  voxling->ResetFace();

  for (auto& listener : roundVoxlings) {
    // A listener that is busy with another animation is left alone.
    if (listener == voxling || !listener->IsCurrentTag(IdleTag)) continue;
    listener->KillOnset();
    listener->LookAt(voxling->Transform());
  }
  // After an onset the listeners turn back when its sound is over, after a whole word when the
  // fixed WordTime is. The caller gets the sound's real length either way.
  Run(KillLookAtAfterDelay(onset ? length : IPinballMachineController::WordTime), Tags::LookAtKill);
  return length;
}

// Two with the same word have the same sounds.
void LevelScript::MakeOtherVoxlingsStopSpeaking(const Creature& exceptThisVoxling) {
  for (auto& voxling : roundVoxlings)
    if (voxling->SoundId != exceptThisVoxling->SoundId) voxling->StopSpeaking();
}

void LevelScript::MakeAllVoxlingsLookAt(Place toLookAt, OptionalDelay waitDelay, OptionalDelay killLookAfterSeconds,
                                        Creature notThisvoxling) {
  Run(MakeAllVoxlingsLookAtRoutine(toLookAt, waitDelay, killLookAfterSeconds, notThisvoxling), Tags::GroupLookAt);
}

Routine LevelScript::MakeAllVoxlingsLookAtRoutine(Place toLookAt, OptionalDelay waitDelay,
                                                  OptionalDelay killLookAfterSeconds, Creature notThisVoxling) {
  // Without waitDelay they look at once; without killLookAfterSeconds they keep looking until
  // something else resets them. The creature is taken by value because a coroutine can outlive the
  // call that made it.
  if (waitDelay) co_yield *waitDelay;
  for (auto& voxling : roundVoxlings)
    if (voxling != notThisVoxling) voxling->LookAt(toLookAt);
  if (!killLookAfterSeconds) co_return;
  co_yield *killLookAfterSeconds;
  for (auto& voxling : roundVoxlings)
    if (voxling != notThisVoxling) voxling->ResetFace();
}

Routine LevelScript::ResetVoxlingsLookAtRoutine(OptionalDelay waitDelay) {
  if (waitDelay) co_yield *waitDelay;
  for (auto& voxling : roundVoxlings) voxling->ResetFace();
}

// Right answers

void LevelScript::Cheer(const Creatures& voxlings) {
  TriggerAll(voxlings, CATrigger);
  PlaySound(Sfx().Voxlingscheerinair);
}

// A pair changes sides in the air.
void LevelScript::LaunchChain() {
  auto& chain = World().ChainedVoxlings;
  bool isPair = chain.size() == 2;
  // Trigger 2 gets position 0 and trigger 1 position 1 for the flight;
  // WaitForVoxlingToFinishChiming sets them the other way round after the chime.
  if (isPair) LineUp({OnTrigger(2), OnTrigger(1)});
  int way = MathUtilities::GetRandom(0, 2);
  for (auto& voxling : chain) {
    voxling->SetInt(ChimeLaunchInt, way);
    Run(WaitForVoxlingToFinishChiming(voxling, isPair));
  }
}

Routine LevelScript::WaitForVoxlingToFinishChiming(Creature voxling, bool changesSidesBack) {
  voxling->SetTrigger(ChimeLaunchTrigger);
  co_yield voxling->Until(EndChimeTag);
  if (changesSidesBack) voxling->SetInt(VoxlingPositionInt, voxling == OnTrigger(1) ? 0 : 1);
  voxling->SetTrigger(ResetToIdleTrigger);
}

Routine LevelScript::AwaitChime(Creature voxling, PinballMachineAnimationNames sunHit, bool lightsTwoRays) {
  co_yield voxling->Until(ChimeTag);
  Move(sunHit, Sfx().Blobtimechimehitding);
  // The rays are counted before the new one is added, and two counts share a sound: 0 and 1 give
  // number 1, 2 and 3 give number 2, 4 gives number 3.
  PlaySound(Format(Sfx().Sunbeamformat, Machine().GetTotalSunrays() / 2 + 1));
  co_yield lightsTwoRays ? Machine().AddSunRayBoss() : Machine().AddSunRay();
  co_yield voxling->Until(IdleTag);
  Machine().SetTrigger(Shelf_Out);
  Machine().SetTrigger(ShadowOutTrigger);
}

Routine LevelScript::DunkInSlime(Creature voxling, DunkOptions options) {
  if (!voxling) co_return;
  voxling->LeaveSlot();
  voxling->SetTrigger(DunkTrigger);

  co_yield voxling->Until(StartFallingTag);
  Move(DunkShelf_Down, Sfx().Blobtimeflipperlift);
  if (options.Gasps) PlaySound(Sfx().Voxlinggasp);

  // The delays of the sounds below count from this splash and don't hold up the routine, so a
  // change in the animation's timing means new values for them.
  co_yield voxling->Until(HitPoolTag);
  voxling->EnableSlimeBits(true);
  if (options.RaisesSeat) Machine().SetTrigger(DunkShelf_Up);
  Move(Pool_Shake, Sfx().Slimedrop);
  Machine().PlayDunkSplashFX();
  PlayDelayedSound(Sfx().Voxlingreaction, 1s);
  PlayDelayedSound(Sfx().Voxlingmovement, 2.35s);
  PlayDelayedSound(Sfx().Voxlingmovement, 2.75s);
  PlayDelayedSound(Sfx().Voxlingshake, 3.15s);
  PlayHops(4s, 5, 1, 0.25s);

  co_yield voxling->Until(SlimeExitingTag);
  if (options.OnExiting) options.OnExiting();
  co_yield voxling->Until(SlimePuddle1Tag);
  Machine().SetPuddleTrigger(PuddleAnimationNames::OnTrigger, 1);
  co_yield voxling->Until(SlimeParticlesTag);
  voxling->EnableShakeParticles(true);
  voxling->EnableSlimeBits(false);
  co_yield voxling->Until(PuddlePlayTag);
  Machine().SetPuddleTrigger(PuddleAnimationNames::PlayTrigger, 1);
  co_yield voxling->Until(SlimeFinishedTag);
  voxling->SetVoxlingHidden(true);
}

// The seat flips it away, unslimed.
Routine LevelScript::FlyOff(Creature voxling, std::string cry) {
  if (!voxling) co_return;
  voxling->LeaveSlot();
  Move(Dunk_Flip_Up, Sfx().Blobtimeflipperlift);
  voxling->SetTrigger(WA_Exit_Trigger);
  PlaySound(cry);
  // A fixed time decides here, not a tag as in DunkInSlime, so a longer exit animation would be
  // cut off by the hiding.
  co_yield 0.45s;
  voxling->SetVoxlingHidden(true);
  World().SetMainCameraZoomedIn(false);
}

void LevelScript::GoOn() {
  if (Machine().SunRaysAtMax()) return StartOutro();
  TryStartNextRound();
}

// Wrong answers

Routine LevelScript::WrongAnswerSequence() {
  // There is no co_yield or co_return in here, so it throws on the call itself and not when a
  // routine is first resumed.
  throw NotImplementedException("Wrong answers go through CommonWASequence.");
}

void LevelScript::WA1Reset() {
  StopSounds({Lines().Tapthecheckmark});
  Expect(InactivityState::WA1Idle);
}

void LevelScript::Shift(const Creature& voxling, int direction) {
  Tweens::Move(voxling->Transform(), voxling->RootPosition() + Vector3(direction * VoxlingSeparateAmount, 0, 0), 0.25s);
}

void LevelScript::Separate(const Creatures& left, const Creature& right) {
  TriggerAll(left, WATrigger);
  right->SetTrigger(WATrigger);
  // Those on the left move by the same step and keep their spacing, while the gap to the right one
  // grows by twice VoxlingSeparateAmount.
  for (auto& voxling : left) Shift(voxling, -1);
  Shift(right, +1);
  PlaySound(Sfx().Voxlingchorusemotegasp);
}

// From now on the creature can be dropped nowhere else.
void LevelScript::ShowTheWay(const Creature& voxling, const Slot& slot) {
  voxling->SetTargets({slot});
  voxling->SetToAcceptInput(true);
  // Lifts a limit that may be left from earlier and would forbid the drag asked for here.
  voxling->OnlyAllowTapping = false;
  DragHelpingHand(voxling->CenterPosition(), slot->Spot());
}

std::function<bool()> LevelScript::UntilIn(const Creature& voxling, const Slot& slot) {
  // Copies both handles, because the check is called later, when the references passed in may be
  // gone.
  return [=] { return voxling->CurrentTarget() == slot; };
}

void LevelScript::EndGuidance() {
  Expect(InactivityState::None);
  Machine().TurnAllAttractsOff();
  HideHelpingHand();
  // Takes input away from the gameplay creatures, so the next drag has to be allowed anew, as
  // ShowTheWay does.
  World().SetGameplayVoxlingsToAcceptInput(false);
}

void LevelScript::OfferCheckMark() {
  PlaySound(Lines().Tapthecheckmark);
  HoverHelpingHand(Machine().DoneButtonLocator()->Position());
  Expect(InactivityState::TapTheCheckMark);
  Machine().SetButtonEnabled(true);
  DoneButtonLocked = false;
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
