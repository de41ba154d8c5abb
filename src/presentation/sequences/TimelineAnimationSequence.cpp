/*
 * Turns the signals of a timeline into callbacks and steers its player by the play state flags.
 * OnStart attaches the invoking methods to the signal handlers. A completion signal or a forced
 * Stop runs the complete callbacks and then destroys the owner, while an unforced Stop destroys it
 * without them; OnDestroyed fires the last listener and empties them all.
 */
#include "presentation/sequences/TimelineAnimationSequence.h"

#include "presentation/sequences/SequenceSignals.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"

using namespace Host;

namespace Ombrel::AnimationSequencing::Components {

using Interfaces::AnimationCallback;
using Interfaces::IAnimationSequence;
using TimelineSignals::OnCompleteSignalHandler;

void TimelineAnimationSequence::Describe(Description<TimelineAnimationSequence>& d) {
  d.Bases<IAnimationSequence>()
      .Requires<TimelinePlayer, BeginAnimationSignalHandler, OnCompleteSignalHandler, LoadNextScreenSignalHandler,
                AnimationLinkSignalHandler>()
      .Field("_playOnAwake", &TimelineAnimationSequence::_playOnAwake);
}

Ref<SceneObject> TimelineAnimationSequence::SceneObject() const { return IsDestroyed() ? nullptr : &Owner(); }

IAnimationSequence& TimelineAnimationSequence::Add(Utilities::AnimationListener& listener, AnimationCallback callback) {
  listener.AddCallback(std::move(callback));
  return *this;
}

IAnimationSequence& TimelineAnimationSequence::AddAnimationBeginCallback(AnimationCallback callback) {
  return Add(_onAnimationBegin, std::move(callback));
}

IAnimationSequence& TimelineAnimationSequence::AddAnimationCompleteCallback(AnimationCallback callback) {
  return Add(_onAnimationComplete, std::move(callback));
}

IAnimationSequence& TimelineAnimationSequence::AddAnimationLinkCallback(AnimationCallback callback) {
  return Add(_onAnimationLink, std::move(callback));
}

IAnimationSequence& TimelineAnimationSequence::AddLoadNextScreenCallback(AnimationCallback callback) {
  return Add(_onLoadNextScreen, std::move(callback));
}

IAnimationSequence& TimelineAnimationSequence::AddOnDestroyedCallback(AnimationCallback callback) {
  return Add(_onDestroyed, std::move(callback));
}

void TimelineAnimationSequence::Stop(bool forceCallbacks) {
  // The exchange marks the ending before any callback runs, so a callback that calls Stop again
  // returns here.
  if (IsOver() || std::exchange(_isEnding, true)) return;
  Owner().Get<TimelinePlayer>()->Stop();
  if (!forceCallbacks) return Owner().Destroy();
  InvokeAnimationBeginListener();
  InvokeAnimationLinkListener();
  InvokeLoadNextScreenListener();
  InvokeAnimationCompleteListener();
}

void TimelineAnimationSequence::InvokeAnimationCompleteListener() {
  // Set here as well, since a completion signal arrives without passing through Stop.
  _isEnding = true;
  _onAnimationComplete.Invoke(this);
  Owner().Destroy();
}

void TimelineAnimationSequence::ClearListenerCallbacks() {
  for (auto listener :
       {&_onAnimationBegin, &_onAnimationComplete, &_onAnimationLink, &_onLoadNextScreen, &_onDestroyed})
    listener->ClearCallbacks();
}

template <class Handler>
void TimelineAnimationSequence::Hear(void (TimelineAnimationSequence::*method)()) {
  Owner().Get<Handler>()->SignalListener.Add({this, method});
}

void TimelineAnimationSequence::OnStart() {
  // The object may be stopped before its first frame, and then nothing is attached.
  if (IsOver()) return;
  Hear<BeginAnimationSignalHandler>(&TimelineAnimationSequence::InvokeAnimationBeginListener);
  Hear<OnCompleteSignalHandler>(&TimelineAnimationSequence::InvokeAnimationCompleteListener);
  Hear<LoadNextScreenSignalHandler>(&TimelineAnimationSequence::InvokeLoadNextScreenListener);
  Hear<AnimationLinkSignalHandler>(&TimelineAnimationSequence::InvokeAnimationLinkListener);
  if (_playOnAwake) _playStateManager.ToggleStateOn(State::Started);
  // Steers even if no flag changed, because the player's own autoPlay may have set it going. A
  // Play or GlobalPause from before the start is already in the flags and counts here.
  SteerPlayer();
}

void TimelineAnimationSequence::OnDestroyed() {
  Guarded([&] { _onDestroyed.Invoke(this); });
  // Comes last, as it empties the destroyed listener too.
  ClearListenerCallbacks();
}

void TimelineAnimationSequence::SetFlag(State flag, bool isSet) {
  // Past this check the flag differs from the wanted value, so one toggle sets it right; repeated
  // calls never reach the player.
  if (_playStateManager.CheckState(flag) == isSet) return;
  _playStateManager.ToggleState(flag);
  SteerPlayer();
}

void TimelineAnimationSequence::SteerPlayer() {
  if (IsOver()) return;
  auto player = Owner().Get<TimelinePlayer>();
  // Started with both pauses is 7; lifting the global pause leaves 3, which still pauses, and only
  // 1 plays.
  bool isPaused = _playStateManager.CheckState(State::LocalPause) || _playStateManager.CheckState(State::GlobalPause);
  _playStateManager.CheckState(State::Started) && !isPaused ? player->Play() : player->Pause();
}

}  // namespace Ombrel::AnimationSequencing::Components
