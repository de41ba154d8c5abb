#include "games/slime-machine/gameplay/RoundVoxlings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using enum VoxlingAnimationNames;

void RoundVoxlings::Describe(Description<RoundVoxlings>& d) {
  d.Mark(Injects<&RoundVoxlings::_world, &RoundVoxlings::_stage, &RoundVoxlings::_routines>());
}

void RoundVoxlings::BringToDoor(const Creature& voxling, int position, int count, const Slot& home) {
  _all.push_back(voxling);
  voxling->SetVoxlingHidden(false);
  voxling->StandOn(_world->PinballMachine().View()->GetVoxlingDoorLocator(position + 1));
  voxling->SetInt(VoxlingPositionInt, position);
  voxling->SetInt(VoxlingCountInt, count);
  voxling->HomeLocator = home->Owner().Parent();
  voxling->HomeDropZone = home;
}

void RoundVoxlings::SendAway() {
  for (auto& voxling : std::exchange(_all, {})) {
    voxling->LeaveSlot();
    voxling->Destroy();
  }
}

// Speaking and looking. Two with the same word have the same sounds.

Duration RoundVoxlings::PlayWord(const Creature& speaker, const std::string& key, bool onset) {
  _routines->KillAll(Tags::LookAtKill);
  auto length = _stage->PlayImmediately(key).Length;
  for (auto& other : _all)
    if (other->SoundId != speaker->SoundId) other->StopSpeaking();
  if (onset)
    speaker->PlayOnset();
  else
    speaker->PlayExpression(VoxlingExpression::PhonemeJump);
  speaker->ResetFace();

  for (auto& listener : _all) {
    if (listener == speaker || !listener->IsCurrentTag(IdleTag)) continue;
    listener->KillOnset();
    listener->LookAt(speaker->Transform());
  }
  _stage->Run(ResetLookAtAfter(onset ? length : IPinballMachineController::WordTime), Tags::LookAtKill);
  return length;
}

void RoundVoxlings::LookAt(Place place, OptionalDelay delay, OptionalDelay time) {
  _stage->Run(LookForAWhile(std::move(place), delay, time), Tags::GroupLookAt);
}

Routine RoundVoxlings::LookForAWhile(Place place, OptionalDelay delay, OptionalDelay time) {
  if (delay) co_yield *delay;
  for (auto& voxling : _all) voxling->LookAt(place);
  if (!time) co_return;
  co_yield *time;
  ResetLookAt();
}

void RoundVoxlings::Watch(const Creature& voxling) {
  for (auto& other : _all)
    if (other != voxling) other->LookAt(voxling->FaceTransform());
}

void RoundVoxlings::ResetLookAt() {
  for (auto& voxling : _all) voxling->ResetFace();
}

Routine RoundVoxlings::ResetLookAtAfter(Duration delay) {
  co_yield delay;
  ResetLookAt();
}

void RoundVoxlings::LinkChain() {
  int length = static_cast<int>(Chain.size());
  if (length < 2) return;
  for (int i = 0; i < length; ++i) {
    if (i > 0 && i < length - 1) Chain[i]->SetBool(BothArmsFlag, true);
    Chain[i]->SetInt(VoxlingCountInt, length);
    Chain[i]->PlayLinkAnimation(true);
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
