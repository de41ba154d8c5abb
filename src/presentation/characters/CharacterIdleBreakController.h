#pragma once
#include <string>
#include <vector>

#include "host/tasks/Task.h"
#include "presentation/characters/AnimatorStateProcessor.h"

namespace Ombrel::AnimatedCharacters::AnimatorSupport {

// Lets a character that has stood idle for a while do something small. Its breaks take turns, in an order that is
// shuffled once.
class CharacterIdleBreakController final : public Host::Component {
 public:
  static void Describe(Host::Description<CharacterIdleBreakController>& d);

 private:
  void OnCreated() override;
  void OnDisabled() override { _routine.Cancel(); }
  void GiveUp(const std::string& reason);

  void OnStateEnter(Host::Ref<Host::Animator> animator, Host::StateInfo state);
  void OnStateExit(Host::Ref<Host::Animator> animator, Host::StateInfo state);
  Host::Task<> IdleBreakTimer(Host::Duration secondsUntilIdleBreak, Host::Ref<Host::Animator> animator);

  Host::Ref<Host::Animator> _animator;
  std::string _idleStateName = "Idle";
  Host::Duration _secondsUntilIdleBreak{15};
  std::vector<std::string> _idleBreakAnimations{"IdleBreak1", "IdleBreak2", "IdleBreak3"};

  Host::Shared<AnimatorStateProcessor> _animatorStateProcessor;
  std::vector<std::string> _randomizedIdleAnimation;
  std::size_t _idleBreakIterator = 0;
  Host::CancelSource _routine;
};

}  // namespace Ombrel::AnimatedCharacters::AnimatorSupport
