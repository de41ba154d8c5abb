#pragma once
#include "presentation/characters/AnimatorStateProcessor.h"
#include "presentation/characters/BaseCharacterDirector.h"

namespace Ombrel::AnimatedCharacters::Directors {

// Plays a sequence by setting the animator's trigger of that name. The state that the base layer enters next is taken
// for the sequence, which ends when that state is left. It follows one sequence at a time: a second takes over, and
// replaces the callback. A name that the animator lacks warns; its task is done at once, its callback never called.
class CharacterAnimatorDirector final : public BaseCharacterDirector {
 public:
  static void Describe(Host::Description<CharacterAnimatorDirector>& d);

  Host::Task<> ActivateSequence(std::string sequenceIdentifier, Host::CancelToken token = {}) override;
  void ActivateSequence(std::string sequenceIdentifier, Host::Callback<> sequenceCompleteCallback) override;
  bool SequenceAvailable(const std::string& sequenceIdentifier) const override;

 private:
  void OnPaused(bool isPaused) override;
  void OnDestroyed() override;

  Host::Shared<AnimatorSupport::AnimatorStateProcessor> ConfigureStateProcessor() const;
  bool ContainsParameter(const std::string& parameterName) const;
  bool Trigger(const std::string& sequenceIdentifier);
  void StopFollowing();
  void OnAnimatorStateEnterEvent(Host::Ref<Host::Animator> animator, Host::StateInfo state);
  void OnAnimatorStateExitEvent(Host::Ref<Host::Animator> animator, Host::StateInfo state);

  Host::Ref<Host::Animator> _animatorComponent;
  Host::Shared<AnimatorSupport::AnimatorStateProcessor> _animatorStateProcessor;
  Host::Callback<> _cachedCallback;
  bool _isPlayingAnimation = false;
  bool _isOtherEntryDue = false;  // the next state was chosen before the trigger, so it isn't the sequence
  int _currentStateHash = 0;
};

}  // namespace Ombrel::AnimatedCharacters::Directors
