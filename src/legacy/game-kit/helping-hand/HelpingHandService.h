#pragma once
#include <vector>

#include "legacy/framework/logging/ILogService.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/helping-hand/HelpingHandController.h"

namespace Ombrel {
namespace Keldra::Reading::HelpingHand {

// The hand that shows the child what to tap or drag. Points are in the world. The promise of a pulse or a
// demonstration fails with a `PromiseCanceledException` when that is stopped, or replaced by another.
class HelpingHandService final : public ControllerFactory {
 public:
  static void Describe(Host::Description<HelpingHandService>& d);

  IPromise<> Initialize();  // builds the hand, hidden, unless there is one. It survives scene loads
  void Dispose() override;  // destroys it; what it was doing stays pending

  // From a show or a demonstration until `Hide` or `Reset`, even if a demonstration has hidden it.
  bool IsVisible() const { return _isVisible; }

  void SetPointOffset(Host::Vector3 offset) { Hand().SetPointOffset(offset); }  // of the picture from the point
  void ResetPointOffset() { Hand().ResetPointOffset(); }
  void OverrideRotation(float degreesAroundZ) { Hand().OverrideRotation(degreesAroundZ); }
  void ResetRotation() { Hand().ResetRotation(); }
  void SetScaleOffset(Host::Vector3 scale) { Hand().SetScaleOffset(scale); }  // both hide it at once
  void ResetScaleOffset() { Hand().ResetScaleOffset(); }

  // It appears with a pulse of 0.32 s, and then points, or keeps tapping.
  IPromise<> Show(bool continuePulsing = false);
  IPromise<> Show(Host::Vector3 worldPoint, bool continuePulsing = false);

  // It takes hold for 1.42 s, drags for the duration, and hides or begins again.
  IPromise<> TweenTo(Host::Vector3 toWorldPoint, Host::Duration duration, bool isLooping = false);
  IPromise<> TweenFromTo(Host::Vector3 fromWorldPoint, Host::Vector3 toWorldPoint, Host::Duration duration,
                         bool isLooping = false, bool continuePulsing = true);
  IPromise<> TweenMultiplePoints(const std::vector<Host::Vector3>& pointList, Host::Duration duration,
                                 bool isLooping = false);

  // These four do nothing while there is no hand.
  IPromise<> Hide();  // resolves at once, while the hand still shrinks
  void Reset();
  void Pause();  // the gesture only: the hand's tweens pause with the game's
  void Resume();

 private:
  HelpingHandView& Hand() const { return *_controller->View(); }
  HelpingHandView& ShownHand();

  Host::Injected<LogServices::Interfaces::V1::Interfaces::ILogService> _logService;
  Host::Shared<IHelpingHandController> _controller;
  bool _isVisible = false;
};

using IHelpingHandService = HelpingHandService;

}  // namespace Keldra::Reading::HelpingHand

using Keldra::Reading::HelpingHand::IHelpingHandController;
using Keldra::Reading::HelpingHand::IHelpingHandService;
using Keldra::Reading::HelpingHand::IHelpingHandView;

}  // namespace Ombrel
