#include "games/slime-machine/gameplay/Storyteller.h"

#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

constexpr std::size_t CongratsInPool = 4;

void Storyteller::Describe(Description<Storyteller>& d) {
  d.Bases<StorytellerOf>().Mark(
      Injects<&Storyteller::_playerData, &Storyteller::_inactivity, &Storyteller::_reporter>());
}

std::string Storyteller::ByKind(const std::string& ifRhyming, const std::string& ifAlliteration) const {
  if (_playerData->IsRhymingRound()) return ifRhyming;
  return _playerData->IsAlliterationRound() ? ifAlliteration : "";
}

IPromise<> Storyteller::PlaySound(const std::string& key, bool fromInactivity) {
  if (key.empty()) return Promise<>::Resolved();
  auto idleTime = _inactivity->InactivityTimer();
  if (fromInactivity && idleTime > 0) _reporter->InactivityPrompt(key, idleTime);
  return GameSounds::PlaySound(key);
}

RoutineHandle Storyteller::Say(const std::string& line) {
  return line.empty() ? nullptr : Run(GameSounds::Say(line, 0s, 0.25s));
}

IPromise<> Storyteller::Prompt(const Words& lines) {
  Promise<>::Factories steps;
  for (auto& line : lines) steps.push_back({this, &Storyteller::PlaySound, line, /*fromInactivity=*/true});
  return PromiseUtilities::Sequence(steps);
}

std::string Storyteller::GetNarratorCongratsAudio() {
  auto& all = Lines().Congrats;
  if (!std::exchange(_congratsUsedOnce, true) || all.empty()) return Lines().Greatjob;
  if (_narratorCongratsAudio.empty())
    _narratorCongratsAudio.assign(all.begin(), all.begin() + std::min(all.size(), CongratsInPool));
  return CollectionUtilities::PopRandomElement(_narratorCongratsAudio);
}

void Storyteller::PlayHops(Duration waitDelay, int loops, int numOfVoxlings, Duration timeBetweenhops) {
  Run(VoxlingMovementSFX(waitDelay, loops, numOfVoxlings, timeBetweenhops));
}

Routine Storyteller::VoxlingMovementSFX(Duration waitDelay, int loops, int numOfVoxlings, Duration timeBetweenhops) {
  co_yield waitDelay;
  for (int hop = 0; hop < loops; ++hop) {
    PlaySound(Sfx().Voxlingmovement);
    co_yield (timeBetweenhops - Duration(MathUtilities::GetRandom(0.f, 0.025f))) / std::max(numOfVoxlings, 1);
  }
}

void Storyteller::DragHelpingHand(Vector3 from, Vector3 to) {
  _hand->TweenFromTo(from, to, 2s, /*isLooping=*/false, /*continuePulsing=*/true);
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
