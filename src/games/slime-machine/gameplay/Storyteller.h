#pragma once
#include "games/slime-machine/gameplay/GameplayController.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The words in which the levels' scripts are written: lines, effects, lights and the hand. Where a line comes in two
// forms, the first is for rhymes and the second for first sounds; a round of neither kind has none.
class Storyteller : public GameplayController {
 public:
  static void Describe(Host::Description<Storyteller>& d);

  void PlayDelayedSound(const std::string& key, Host::Duration timeToWait);

 protected:
  using enum PinballMachineAnimationNames;
  using enum VoxlingAnimationNames;
  using enum LightAttracts;
  using enum LightAttractTypes;
  using ColliderTypes = VoxlingDropTarget::ColliderTypes;

  const NarratorVoKeys& Lines() const { return Settings->NarratorVoKeys; }
  const SfxKeys& Sfx() const { return Settings->SfxKeys; }
  const IPlayerDataService& Round() const { return *PlayerDataService; }
  std::string ByKind(const std::string& ifRhyming, const std::string& ifAlliteration) const;
  Host::RoutineHandle Run(Host::Routine routine) { return Run(std::move(routine), Settings->CoreGameRoutineTag); }
  Host::RoutineHandle Run(Host::Routine routine, const std::string& tag) {
    return GameRoutineService->Run(std::move(routine), tag);
  }
  void Expect(InactivityState state) { GameInactivityService->SetState(state); }

  // Sounds. None of these throws, and the empty key is silent.
  IPromise<> PlaySound(const std::string& key, bool fromInactivity = false, bool useStoredTime = false);
  void StopSounds(const Words& keys);
  Host::RoutineHandle WaitUntilSoundDone(const std::string& key, Host::Duration pause);
  Host::RoutineHandle Say(const std::string& line) { return WaitUntilSoundDone(line, 0.25s); }
  Host::RoutineHandle Say(const std::string& ifRhyming, const std::string& ifAlliteration) {
    return Say(ByKind(ifRhyming, ifAlliteration));
  }
  std::string GetNarratorCongratsAudio();  // the first is always the same; then each in turn, in any order
  void PlayHops(Host::Duration waitDelay, int loops, int numOfVoxlings, Host::Duration timeBetweenhops);
  Host::Routine VoxlingsStackIdleBreakSFX(Creature voxling);  // until it is killed

  // For prompts.
  IPromise<> Prompt(const Words& lines);                     // says them in turn, and reports each
  IPromise<> WaitForSecondsPromise(Host::Duration seconds);  // a cancel request leaves it pending
  void KillSecondsPromise() { GameRoutineService->KillAll(Tags::PromptWait); }
  IPromise<> ShelfVoxlingWigglePromise(Host::Duration delay) { return Wiggle(Machine().Shelves(), delay); }
  IPromise<> SlimeVoxlingWigglePromise(Host::Duration delay) { return Wiggle({Machine().Seat()}, delay); }
  IPromise<> FlipperVoxlingsWigglePromise(Host::Duration delay) { return Wiggle(Machine().Triggers(), delay); }

  // The machine.
  void Move(PinballMachineAnimationNames trigger, const std::string& sound);
  void LightUp(LightAttracts light) { Machine().TurnAttractOn(light, {.LeaveOn = true}); }
  void LightOff(LightAttracts light) { Machine().TurnAttractOff(light); }
  void Flash(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter = {});
  void Ring(LightAttracts light, OptionalDelay delay = {}, OptionalDelay turnOffAfter = {});
  Host::Routine DelayedFlipperAttract(LightAttracts attract, Host::Duration timeToWait);

  // The hand.
  IPromise<> HideHelpingHand();
  IPromise<> ShowHelpingHand();
  IPromise<> HoverHelpingHand(Host::Vector3 pos);
  IPromise<> DragHelpingHand(Host::Vector3 from, Host::Vector3 to);

  Host::Injected<BlobtimeReporter> Reporter;
  Host::Injected<Games::Common::GameSounds> Sounds;

 private:
  Host::Routine PlayDelayedSoundRoutine(std::string key, Host::Duration timeToWait);
  Host::Routine VoxlingMovementSFX(Host::Duration waitDelay, int loops, int numOfVoxlings,
                                   Host::Duration timeBetweenhops);
  Host::Routine ResolveAfter(Host::Duration seconds, IPromise<> promise);
  IPromise<> Wiggle(Slots slots, Host::Duration delay);

  std::int64_t _storedInactivityTime = 0;  // in milliseconds: the idle time at the end of a prompt's wait
  bool _congratsUsedOnce = false;
  Words _narratorCongratsAudio;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
