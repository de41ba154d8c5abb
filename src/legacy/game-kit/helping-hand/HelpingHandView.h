/*
 * Declares the view that keeps the hand's scene object and the promises of what the hand is doing.
 * Showing or moving the hand returns a promise, which fails if a later call cancels the pop or
 * movement behind it. The animation and shadow managers are used without a null check, so they
 * must be set before the hand is first shown, moved or stopped.
 */
#pragma once
#include <vector>

#include "host/cameras/Camera.h"
#include "host/tweens/TweenSequence.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::Keldra::Reading::HelpingHand {

class HelpingHandAnimationManager;
class HelpingHandShadow;
class HelpingHandFit;

// Places, pulses and moves the hand. `HelpingHandService` tells what the operations do.
class HelpingHandView final : public BrambletMVC::Core::View<> {
 public:
  static void Describe(Host::Description<HelpingHandView>& d);

  Host::Ref<Host::Camera> Camera;
  Host::Ref<HelpingHandAnimationManager> AnimationManager;
  Host::Ref<HelpingHandShadow> ShadowManager;

  void OnReady() override;
  void Dispose() override;

  void SetPointOffset(Host::Vector3 offset);
  void ResetPointOffset();
  void OverrideRotation(float degreesAroundZ);
  void ResetRotation() { OverrideRotation(0); }
  void SetScaleOffset(Host::Vector3 scale);
  void ResetScaleOffset() { SetScaleOffset(Host::Vector3(1)); }

  IPromise<> Show(bool continuePulsing);
  IPromise<> Show(Host::Vector3 worldPoint, bool continuePulsing);
  IPromise<> Hide();
  IPromise<> TweenTo(Host::Vector3 to, Host::Duration duration, bool isLooping);
  IPromise<> TweenFromTo(Host::Vector3 from, Host::Vector3 to, Host::Duration duration, bool isLooping,
                         bool continuePulsing);
  IPromise<> TweenMultiplePoints(const std::vector<Host::Vector3>& points, Host::Duration duration, bool isLooping);
  void StopAllMovement();
  void Pause();
  void Resume();

 private:
  Host::TweenSequence Pulse();
  void Rest();
  IPromise<> Demonstrate(const Host::TweenSequence& steps, bool isLooping);
  IPromise<> PromiseOf(const Host::Tween& movement);
  void OnShrunk();

  Host::Ref<Host::SceneObject> _sceneObject, _offsetTransform;
  Host::Ref<HelpingHandFit> _fit;
  // The hand's size at rest, which pulses are relative to.
  Host::Vector3 _scaleOffset{1};
  // The first is emptied when its movement completes; the second stays until it is cancelled or
  // replaced.
  IPromise<> _movementPromise, _popPromise;
  bool _showHideFlag = false;  // it is to stay visible
};

using IHelpingHandView = HelpingHandView;

}  // namespace Ombrel::Keldra::Reading::HelpingHand
