/*
 * Starts a countdown when the animator enters the idle state and cancels it when that state is
 * left, so a break comes only after a wait without interruption. The state processor's events
 * drive both ends, and _routine links them. When the countdown runs out, a trigger from the
 * shuffled list is set; the next entry into idle starts the wait again.
 */
#include "presentation/characters/CharacterIdleBreakController.h"

#include <map>
#include <random>

#include "host/frame/WallClock.h"
#include "host/tasks/Waits.h"

namespace Ombrel::AnimatedCharacters::AnimatorSupport {

using namespace Host;

// With a generator of its own, so that a character's arrival takes no draws from the game.
static std::vector<std::string> RandomizeAnimations(const std::vector<std::string>& names) {
  std::minstd_rand generator(The<WallClock>().Now().time_since_epoch().count());
  // Sorting by draw is the shuffle. Two names may get the same draw, and a multimap keeps both
  // where a map would drop one.
  std::multimap<std::minstd_rand::result_type, std::string> byDraw;
  for (auto& name : names) byDraw.emplace(generator(), name);

  std::vector<std::string> shuffled;
  for (auto& [draw, name] : byDraw) shuffled.push_back(name);
  return shuffled;
}

void CharacterIdleBreakController::Describe(Description<CharacterIdleBreakController>& d) {
  d.Field("_animator", &CharacterIdleBreakController::_animator)
      .Field("_idleStateName", &CharacterIdleBreakController::_idleStateName)
      .Field("_secondsUntilIdleBreak", &CharacterIdleBreakController::_secondsUntilIdleBreak)
      .Field("_idleBreakAnimations", &CharacterIdleBreakController::_idleBreakAnimations);
}

void CharacterIdleBreakController::OnCreated() {
  if (!_animator) return GiveUp("Animator is missing Please add animator reference to this script.");
  _animatorStateProcessor = AnimatorStateProcessor::FirstOf(*_animator);
  if (!_animatorStateProcessor) return GiveUp("AnimatorStateProcessor is missing from the base layer on the Animator.");

  _animatorStateProcessor->AnimatorStateEnterEvent.Add({this, &CharacterIdleBreakController::OnStateEnter});
  _animatorStateProcessor->AnimatorStateExitEvent.Add({this, &CharacterIdleBreakController::OnStateExit});
  _randomizedIdleAnimation = RandomizeAnimations(_idleBreakAnimations);
}

void CharacterIdleBreakController::GiveUp(const std::string& reason) {
  Log::Exception(Exception(reason));
  SetEnabled(false);
}

void CharacterIdleBreakController::OnStateEnter(Ref<Animator> animator, StateInfo state) {
  // Disabling cancels the running wait; without the IsRunning check, an idle entry after that
  // could start another.
  if (IsRunning() && state.Is(_idleStateName)) IdleBreakTimer(_secondsUntilIdleBreak, animator).Forget();
}

void CharacterIdleBreakController::OnStateExit(Ref<Animator>, StateInfo state) {
  if (state.Is(_idleStateName)) _routine.Cancel();
}

Task<> CharacterIdleBreakController::IdleBreakTimer(Duration secondsUntilIdleBreak, Ref<Animator> animator) {
  co_await Delay(secondsUntilIdleBreak, _routine.Renew());
  // The animator may be gone after the wait, and an empty list would make the remainder below
  // divide by zero.
  if (!animator || _randomizedIdleAnimation.empty()) co_return;
  // With three names the counter runs 0, 1, 2, 3 and picks places 0, 1, 2, 0.
  animator->SetTrigger(_randomizedIdleAnimation[_idleBreakIterator++ % _randomizedIdleAnimation.size()]);
}

}  // namespace Ombrel::AnimatedCharacters::AnimatorSupport
