/*
 * Plays a sequence by setting the animator trigger of the same name, and follows it through the
 * events of an AnimatorStateProcessor. Both forms of ActivateSequence go through Trigger, which
 * listens for the next state entered; when that state is left, the sequence is over. One form then
 * ends its wait, the other calls its callback. They share the same fields, so a director follows
 * one sequence at a time.
 */
#include "presentation/characters/CharacterAnimatorDirector.h"

#include "host/tasks/Waits.h"

namespace Ombrel::AnimatedCharacters::Directors {

using namespace Host;
using AnimatorSupport::AnimatorStateProcessor;

void CharacterAnimatorDirector::Describe(Description<CharacterAnimatorDirector>& d) {
  d.Bases<BaseCharacterDirector>().Field("_animatorComponent", &CharacterAnimatorDirector::_animatorComponent);
}

Task<> CharacterAnimatorDirector::ActivateSequence(std::string sequenceIdentifier, CancelToken token) {
  if (!Trigger(sequenceIdentifier)) co_return;

  // Until the animator has answered the trigger, nothing is playing yet, which would look like the
  // end. With 7 passes done, pass 8 answers; if another entry is due, that one takes pass 8 and
  // the answer comes in pass 9.
  auto answeringPass = _animatorComponent->Passes() + (_isOtherEntryDue ? 2 : 1);
  // Holding itself keeps the object's memory valid while the wait goes on, even after the
  // component is destroyed.
  auto hasEnded = [self = Shared(this), answeringPass] {
    auto& animator = self->_animatorComponent;
    // No exit can be counted on in these cases, so they end the wait.
    if (self->IsDestroyed() || !animator || !animator->Owner().IsActiveInHierarchy()) return true;
    bool hasAnswered = !animator->IsRunning() || animator->Passes() >= answeringPass;
    return hasAnswered && !self->_isPlayingAnimation;
  };
  co_await Until(hasEnded, token);
}

void CharacterAnimatorDirector::ActivateSequence(std::string sequenceIdentifier, Callback<> sequenceCompleteCallback) {
  // For an unknown name the callback is neither kept nor called; SequenceAvailable tells
  // beforehand.
  if (!Trigger(sequenceIdentifier)) return;
  if (_animatorStateProcessor)
    _cachedCallback = std::move(sequenceCompleteCallback);
  else if (sequenceCompleteCallback)
    sequenceCompleteCallback();  // nobody can tell when it ends, and the story must go on
}

bool CharacterAnimatorDirector::SequenceAvailable(const std::string& sequenceIdentifier) const {
  return ContainsParameter(sequenceIdentifier);
}

bool CharacterAnimatorDirector::ContainsParameter(const std::string& parameterName) const {
  return _animatorComponent->HasParameter(parameterName);
}

Shared<AnimatorStateProcessor> CharacterAnimatorDirector::ConfigureStateProcessor() const {
  auto processor = AnimatorStateProcessor::FirstOf(*_animatorComponent);
  if (!processor) Log::Error("Failed to Load State Processor: {0}", Owner().Name());
  return processor;
}

bool CharacterAnimatorDirector::Trigger(const std::string& sequenceIdentifier) {
  // Looked up at the first trigger and then kept. While there is none, each trigger looks again.
  if (!_animatorStateProcessor) _animatorStateProcessor = ConfigureStateProcessor();
  if (!ContainsParameter(sequenceIdentifier)) {
    Log::Warning("Character Does Not Contain Parameter: {0}", sequenceIdentifier);
    return false;
  }
  _animatorComponent->SetTrigger(sequenceIdentifier);
  if (!_animatorStateProcessor) return true;

  // Removing both handlers first keeps them from being added twice, and the exit of the sequence
  // before no longer counts.
  StopFollowing();
  // If the animator is just entering a state, the next enter event belongs to that state.
  // OnAnimatorStateEnterEvent skips it once and follows the one after.
  _isOtherEntryDue = _animatorComponent->IsEntering();
  _animatorStateProcessor->AnimatorStateEnterEvent.Add({this, &CharacterAnimatorDirector::OnAnimatorStateEnterEvent});
  return true;
}

void CharacterAnimatorDirector::StopFollowing() {
  auto& processor = *_animatorStateProcessor;
  processor.AnimatorStateEnterEvent.Remove({this, &CharacterAnimatorDirector::OnAnimatorStateEnterEvent});
  processor.AnimatorStateExitEvent.Remove({this, &CharacterAnimatorDirector::OnAnimatorStateExitEvent});
}

void CharacterAnimatorDirector::OnAnimatorStateEnterEvent(Ref<Animator>, StateInfo state) {
  if (std::exchange(_isOtherEntryDue, false)) return;
  StopFollowing();
  _currentStateHash = state.NameHash();
  _isPlayingAnimation = true;
  _animatorStateProcessor->AnimatorStateExitEvent.Add({this, &CharacterAnimatorDirector::OnAnimatorStateExitEvent});
}

// All is cleared before the callback, which may begin the next sequence.
void CharacterAnimatorDirector::OnAnimatorStateExitEvent(Ref<Animator>, StateInfo state) {
  // The state that was left for this one may report its exit after the new entry; that must not
  // end the sequence.
  if (state.NameHash() != _currentStateHash) return;
  StopFollowing();
  _isPlayingAnimation = false;
  if (auto callback = std::exchange(_cachedCallback, nullptr)) callback();
}

void CharacterAnimatorDirector::OnPaused(bool isPaused) {
  if (_animatorComponent) _animatorComponent->Speed = isPaused ? 0 : 1;
}

void CharacterAnimatorDirector::OnDestroyed() {
  BaseCharacterDirector::OnDestroyed();
  // The handlers point to this object, so they go before the processor is let go. A kept callback
  // is dropped uncalled, while a waiting task ends through IsDestroyed.
  if (_animatorStateProcessor) StopFollowing();
  _animatorStateProcessor = nullptr;
  _cachedCallback = nullptr;
}

}  // namespace Ombrel::AnimatedCharacters::Directors
