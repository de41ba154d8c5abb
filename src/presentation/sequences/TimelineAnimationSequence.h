/*
 * Declares the component that joins a timeline player, its signal handlers and the listeners of
 * one sequence. The play and pause calls only change flags, and each real change makes SteerPlayer
 * set the player anew. Signals and a forced Stop reach the listeners through the same Invoke
 * methods, of which the one for completion also destroys the owner.
 */
#pragma once
#include "host/timelines/TimelinePlayer.h"
#include "presentation/sequences/AnimationListener.h"
#include "presentation/sequences/IAnimationSequence.h"
#include "presentation/sequences/PlayStateManager.h"

namespace Ombrel::AnimationSequencing::Components {

// A sequence whose callbacks are the signals of the timeline beside it. Completing or stopping it
// destroys its object. The timeline plays while it is started and neither pause is on.
class TimelineAnimationSequence final : public Host::Component, public virtual Interfaces::IAnimationSequence {
 public:
  static void Describe(Host::Description<TimelineAnimationSequence>& d);

  std::string Name() const override { return Owner().Name(); }
  bool PlayOnAwake() const override { return _playOnAwake; }
  Host::Ref<Host::SceneObject> SceneObject() const override;

  IAnimationSequence& AddAnimationBeginCallback(Interfaces::AnimationCallback callback) override;
  IAnimationSequence& AddAnimationCompleteCallback(Interfaces::AnimationCallback callback) override;
  IAnimationSequence& AddAnimationLinkCallback(Interfaces::AnimationCallback callback) override;
  IAnimationSequence& AddLoadNextScreenCallback(Interfaces::AnimationCallback callback) override;
  IAnimationSequence& AddOnDestroyedCallback(Interfaces::AnimationCallback callback) override;

  // Doesn't lift a pause: the timeline waits until both pause flags are off.
  void Play() override { SetFlag(State::Started, true); }
  void Pause() override { SetFlag(State::LocalPause, true); }
  void Unpause() override { SetFlag(State::LocalPause, false); }
  void GlobalPause() override { SetFlag(State::GlobalPause, true); }
  void GlobalUnpause() override { SetFlag(State::GlobalPause, false); }
  void Stop(bool forceCallbacks) override;

  void InvokeAnimationBeginListener() { _onAnimationBegin.Invoke(this); }
  void InvokeAnimationLinkListener() { _onAnimationLink.Invoke(this); }
  void InvokeLoadNextScreenListener() { _onLoadNextScreen.Invoke(this); }
  // Unlike the other three, this one ends the sequence by destroying its object.
  void InvokeAnimationCompleteListener();
  void ClearListenerCallbacks();

 private:
  using State = Managers::AnimationPlayState;

  void OnStart() override;
  void OnDestroyed() override;
  template <class Handler>
  void Hear(void (TimelineAnimationSequence::*method)());
  IAnimationSequence& Add(Utilities::AnimationListener& listener, Interfaces::AnimationCallback callback);
  void SetFlag(State flag, bool isSet);
  void SteerPlayer();
  // Checks the owner too, as Stop destroys that and not the component itself.
  bool IsOver() const { return IsDestroyed() || Owner().IsDestroyed(); }

  Managers::PlayStateManager _playStateManager;
  // Emptied by OnDestroyed, so a callback added for one sequence is not held past its end.
  Utilities::AnimationListener _onAnimationBegin, _onAnimationComplete, _onAnimationLink, _onLoadNextScreen,
      _onDestroyed;
  // Filled from the template's data under the same name; OnStart reads it to decide whether to set
  // Started.
  bool _playOnAwake = true;
  bool _isEnding = false;  // its callbacks may stop it once more
};

}  // namespace Ombrel::AnimationSequencing::Components
