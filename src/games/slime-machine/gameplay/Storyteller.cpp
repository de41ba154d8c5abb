#include "games/slime-machine/gameplay/Storyteller.h"

#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

constexpr std::size_t CongratsInPool = 4;

void Storyteller::Describe(Description<Storyteller>& d) {
  d.Bases<GameplayController>().Mark(Injects<&Storyteller::Reporter, &Storyteller::Sounds>());
}

std::string Storyteller::ByKind(const std::string& ifRhyming, const std::string& ifAlliteration) const {
  if (Round().IsRhymingRound()) return ifRhyming;
  return Round().IsAlliterationRound() ? ifAlliteration : "";
}

// Sounds

IPromise<> Storyteller::PlaySound(const std::string& key, bool fromInactivity, bool useStoredTime) {
  if (key.empty()) return Promise<>::Resolved();
  if (auto idleTime = GameInactivityService->IdleTime(); fromInactivity && idleTime > 0)
    Reporter->InactivityPrompt(key, useStoredTime ? _storedInactivityTime : idleTime);
  return Sounds->PlaySound(key);
}

void Storyteller::StopSounds(const Words& keys) {
  for (auto& key : keys) GameAudioService->Stop(key, /*warnIfNotPlaying=*/false);
}

RoutineHandle Storyteller::WaitUntilSoundDone(const std::string& key, Duration pause) {
  return key.empty() ? nullptr : Run(Sounds->Say(key, 0s, pause));
}

void Storyteller::PlayDelayedSound(const std::string& key, Duration timeToWait) {
  Run(PlayDelayedSoundRoutine(key, timeToWait), Tags::DelayedSound);
}

Routine Storyteller::PlayDelayedSoundRoutine(std::string key, Duration timeToWait) {
  co_yield timeToWait;
  PlaySound(key);
}

std::string Storyteller::GetNarratorCongratsAudio() {
  auto& all = Lines().Congrats;
  if (!std::exchange(_congratsUsedOnce, true) || all.empty()) return Lines().Greatjob;
  if (_narratorCongratsAudio.empty())
    _narratorCongratsAudio.assign(all.begin(), all.begin() + std::min(all.size(), CongratsInPool));
  return CollectionUtilities::PopRandomElement(_narratorCongratsAudio);
}

void Storyteller::PlayHops(Duration waitDelay, int loops, int numOfVoxlings, Duration timeBetweenhops) {
  Run(VoxlingMovementSFX(waitDelay, loops, numOfVoxlings, timeBetweenhops), Tags::MovementSfx);
}

Routine Storyteller::VoxlingMovementSFX(Duration waitDelay, int loops, int numOfVoxlings, Duration timeBetweenhops) {
  co_yield waitDelay;
  for (int hop = 0; hop < loops; ++hop) {
    PlaySound(Sfx().Voxlingmovement);
    co_yield (timeBetweenhops - Duration(MathUtilities::GetRandom(0.f, 0.025f))) / std::max(numOfVoxlings, 1);
  }
}

Routine Storyteller::VoxlingsStackIdleBreakSFX(Creature voxling) {
  while (voxling->IsActive()) {
    co_yield voxling->Until(IdleBreakTag);
    PlaySound(Sfx().Voxlingswoahh);
    co_yield voxling->Until(ReadyToLaunchTag);
  }
}

// Prompts

IPromise<> Storyteller::Prompt(const Words& lines) {
  Steps steps;
  for (auto& line : lines)
    steps.push_back({this, &Storyteller::PlaySound, line, /*fromInactivity=*/true, /*useStoredTime=*/false});
  return PromiseUtilities::Sequence(steps);
}

IPromise<> Storyteller::WaitForSecondsPromise(Duration seconds) {
  _storedInactivityTime =
      GameInactivityService->IdleTime() + std::chrono::ceil<std::chrono::milliseconds>(seconds).count();
  auto promise = Make<Promise<>>();
  promise->CancelRequested.Add([self = Ref(this)](auto&&...) {
    if (self) self->KillSecondsPromise();
  });
  Run(ResolveAfter(seconds, promise), Tags::PromptWait);
  return promise;
}

Routine Storyteller::ResolveAfter(Duration seconds, IPromise<> promise) {
  co_yield seconds;
  promise->Resolve();
}

IPromise<> Storyteller::Wiggle(Slots slots, Duration delay) {
  Run(Machine().MakeVoxlingsAttract(std::move(slots), delay), Tags::AttractWiggle);
  return Promise<>::Resolved();
}

// The machine

void Storyteller::Move(PinballMachineAnimationNames trigger, const std::string& sound) {
  Machine().SetTrigger(trigger);
  PlaySound(sound);
}

void Storyteller::Flash(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter) {
  bool hasEnd = turnOffAfter.has_value();  // else it would go out after a second
  Machine().TurnAttractOn(light, {.Type = TurnOn, .Delay = delay, .TurnOffAfter = turnOffAfter, .LeaveOn = hasEnd});
}

void Storyteller::Ring(LightAttracts light, OptionalDelay delay, OptionalDelay turnOffAfter) {
  Machine().TurnAttractOn(light, {.Type = Telephone, .Delay = delay, .TurnOffAfter = turnOffAfter});
}

Routine Storyteller::DelayedFlipperAttract(LightAttracts attract, Duration timeToWait) {
  co_yield timeToWait;
  Ring(attract);
}

// The hand. Nobody waits for its gestures.

IPromise<> Storyteller::HideHelpingHand() { return World().HelpingHand->Hide(); }

IPromise<> Storyteller::ShowHelpingHand() {
  World().HelpingHand->Show(/*continuePulsing=*/false);
  return Promise<>::Resolved();
}

IPromise<> Storyteller::HoverHelpingHand(Vector3 pos) {
  World().HelpingHand->Show(pos, /*continuePulsing=*/true);
  return Promise<>::Resolved();
}

IPromise<> Storyteller::DragHelpingHand(Vector3 from, Vector3 to) {
  World().HelpingHand->TweenFromTo(from, to, 2s, /*isLooping=*/false, /*continuePulsing=*/true);
  return Promise<>::Resolved();
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
