/*
 * Turns game steps into animator triggers and states, and clip events into sounds. A turn starts
 * with LookAtBug, which stores the selected fly; judging, confirming, eating and continuing then
 * drive that fly, mostly together with the frog, and ResetSelectedFly forgets it. Initialize has
 * to come before anything that plays a sound, because it supplies the player.
 */
#include "choice-activities/frog-and-flies/island/IslandAnimationController.h"

namespace Ombrel::Toadsnack {
using namespace Host;
using enum FrogSoundAddresses;

// Indexed by FlyPosition, so the order must match the enum: BOTTOM is 2 and gives "SelectLow".
// INVALID would be 3, past the end, which is why LookAtBug returns before it reads this.
constexpr const char* LookTriggers[] = {"SelectTop", "SelectMid", "SelectLow"};
constexpr auto IdleClosedState = "IdleClosed";

void IslandAnimationController::Describe(Description<IslandAnimationController>& d) {
  using Self = IslandAnimationController;
  d.Field("_frogAnimator", &Self::_frogAnimator)
      .Field("_frogAnimationEvents", &Self::_frogAnimationEvents)
      .Field("_flyAnimators", &Self::_flyAnimators)
      .Field("_bugAnimationEvents", &Self::_bugAnimationEvents)
      .Field("_celebrationTimeline", &Self::_celebrationTimeline);
}

// Sounds

void IslandAnimationController::Initialize(Ref<ToadsnackSfxPlayer> sfxPlayer) {
  _sfxPlayer = std::move(sfxPlayer);
  PlayOn(_frogAnimationEvents->OnTongueReach, toad_snack_grab_sfx);
  PlayOn(_frogAnimationEvents->OnMouthOpen, toad_snack_mouth_open_sfx);
  PlayOn(_frogAnimationEvents->OnMouthClose, toad_snack_mouth_close_sfx);
  PlayOn(_frogAnimationEvents->OnLickLips, toad_snack_lick_sfx);
  PlayOn(_frogAnimationEvents->OnSpit, toad_snack_spit_sfx);
  for (auto& fly : _bugAnimationEvents) {
    PlayOn(fly->OnBugUp, toad_snack_up_sfx);
    PlayOn(fly->OnBugDown, toad_snack_down_sfx);
    PlayOn(fly->OnBugWafJiggle, toad_snack_wa_sfx);
  }
}

void IslandAnimationController::PlayOn(Event<>& event, FrogSoundAddresses sound) {
  event.Add([self = Ref(this), sound] {
    if (self) self->Play(sound);
  });
}

// The frog, and the fly that it looks at

void IslandAnimationController::LookAtBug(FlyPosition position) {
  if (!FlyAt(position)) return;
  // Leaves one look trigger set at most, even if the animator has not yet used the previous one.
  ClearLooks();
  _frogAnimator->SetTrigger(LookTriggers[static_cast<int>(position)]);
  _selectedFly = FlyAt(position);
  Play(toad_snack_eye_rattle_sfx);
}

void IslandAnimationController::ClearLooks() {
  for (auto look : LookTriggers) _frogAnimator->ResetTrigger(look);
}

void IslandAnimationController::SetCorrectAnswer(bool isCorrect) {
  for (auto& each : {_frogAnimator, _selectedFly}) each->SetBool("IsCorrect", isCorrect);
}

void IslandAnimationController::ConfirmSelection() {
  // A Reset left over from the turn before could otherwise pull the frog or the fly out of the
  // confirmation.
  for (auto& each : {_frogAnimator, _selectedFly}) each->ResetTrigger("Reset");
  _frogAnimator->SetTrigger("ConfirmSel");
  _selectedFly->SetTrigger("SelConfirm");
}

void IslandAnimationController::FrogEat() {
  for (auto& each : {_frogAnimator, _selectedFly}) each->SetTrigger("Eat");
}

Task<> IslandAnimationController::WaitUntilFrogIsDoneEating() {
  // This tests the state and not that a meal took place: if the frog is still in IdleClosed when
  // the wait begins, it ends at once.
  co_await Until([frog = _frogAnimator] { return frog && frog->State().Is(IdleClosedState); }, _lifetime);
}

void IslandAnimationController::CloseFrogMouth() {
  _frogAnimator->ResetTrigger("Reset");
  _frogAnimator->Play(IdleClosedState);
}

void IslandAnimationController::ResetFrog() {
  _frogAnimator->SetTrigger("Reset");
  ClearLooks();
}

void IslandAnimationController::ResetSelectedFly() {
  // The selection is emptied before the trigger is sent, so a second call does nothing.
  if (auto fly = std::exchange(_selectedFly, nullptr)) fly->SetTrigger("Reset");
}

void IslandAnimationController::Reset() {
  ResetFrog();
  ResetSelectedFly();
}

Task<> IslandAnimationController::PlayCelebrationAnimation() {
  _celebrationTimeline->Play();
  // The wait is the timeline's length cut to whole milliseconds, so 2.5006 s becomes 2500 ms.
  co_await Delay(std::chrono::floor<std::chrono::milliseconds>(_celebrationTimeline->Length()), _lifetime);
}

// Any fly

Ref<Animator> IslandAnimationController::FlyAt(FlyPosition position) const {
  return position == FlyPosition::INVALID ? nullptr : _flyAnimators.at(static_cast<int>(position));
}

void IslandAnimationController::Send(FlyPosition position, const char* trigger, const char* opposite) {
  auto fly = FlyAt(position);
  if (!fly) return;
  // Without this, a GoUp that is still waiting could bring the fly back after a later GoDown.
  fly->ResetTrigger(opposite);
  fly->SetTrigger(trigger);
}

void IslandAnimationController::SendOthers(FlyPosition kept, const char* trigger, const char* opposite) {
  if (kept == FlyPosition::INVALID) return;
  // With MID kept, TOP and BOTTOM get the trigger. INVALID needs no test here, since Send finds no
  // fly for it.
  for (auto position : MembersOf<FlyPosition>())
    if (position != kept) Send(position, trigger, opposite);
}

void IslandAnimationController::ShowAllFlies(bool isVisible) {
  for (auto& fly : _flyAnimators) fly->SetTrigger(isVisible ? "GoUp" : "GoDown");
}

// One that is switched off would remember it, and begin its next question in view.
void IslandAnimationController::Grow(FlyPosition position, const char* grown) {
  if (auto fly = FlyAt(position); fly && fly->IsRunning()) fly->Play(grown);
}

void IslandAnimationController::Shrink(FlyPosition position, const char* grown, const char* shrinking) {
  if (auto fly = FlyAt(position); fly && fly->State().Is(grown)) fly->Play(shrinking);
}

}  // namespace Ombrel::Toadsnack
