/*
 * Builds the hand from its template, and passes calls on to its view while keeping track of
 * whether it counts as visible. `Initialize` has to run before a show, a demonstration or an
 * offset, since these use the controller without a check. After `Dispose` the service can be
 * initialized again, with a new hand.
 */
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

#include "host/assets/Resources.h"
#include "legacy/game-kit/helping-hand/HelpingHandAnimationManager.h"
#include "legacy/game-kit/helping-hand/HelpingHandShadow.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {

void HelpingHandService::Describe(Description<HelpingHandService>& d) {
  d.Bases<ControllerFactory>().Mark(Injects<&HelpingHandService::_logService>());
}

IPromise<> HelpingHandService::Initialize() {
  if (_controller) return Promise<>::Resolved();
  _logService->Info("Creating HelpingHand...");
  auto hand = The<Resources>().Load<Template>("HelpingHand_ObjectTemplate")->Copy();
  _controller = Build<IHelpingHandController, IHelpingHandView>(hand);
  // The two components sit on the copied template, and can be handed over only once `Build` has
  // made the view that holds them.
  _controller->SetupAnimationManager(hand->Get<HelpingHandAnimationManager>());
  _controller->SetupShadowManager(hand->Get<HelpingHandShadow>());
  return Promise<>::Resolved();
}

void HelpingHandService::Dispose() {
  _isVisible = false;
  // The member is cleared before the view is disposed of, so a second `Dispose` finds nothing to
  // do.
  if (auto controller = std::exchange(_controller, nullptr)) controller->View()->Dispose();
}

// The shows and demonstrations all go through here, so the flag is set even for one that the view
// ends at once.
HelpingHandView& HelpingHandService::ShownHand() {
  _isVisible = true;
  return Hand();
}

IPromise<> HelpingHandService::Show(bool continuePulsing) { return ShownHand().Show(continuePulsing); }

IPromise<> HelpingHandService::Show(Vector3 worldPoint, bool continuePulsing) {
  return ShownHand().Show(worldPoint, continuePulsing);
}

IPromise<> HelpingHandService::TweenTo(Vector3 toWorldPoint, Duration duration, bool isLooping) {
  return ShownHand().TweenTo(toWorldPoint, duration, isLooping);
}

IPromise<> HelpingHandService::TweenFromTo(Vector3 fromWorldPoint, Vector3 toWorldPoint, Duration duration,
                                           bool isLooping, bool continuePulsing) {
  return ShownHand().TweenFromTo(fromWorldPoint, toWorldPoint, duration, isLooping, continuePulsing);
}

IPromise<> HelpingHandService::TweenMultiplePoints(const std::vector<Vector3>& pointList, Duration duration,
                                                   bool isLooping) {
  return ShownHand().TweenMultiplePoints(pointList, duration, isLooping);
}

IPromise<> HelpingHandService::Hide() {
  // Cleared even when there is no hand to hide.
  _isVisible = false;
  return _controller ? Hand().Hide() : Promise<>::Resolved();
}

void HelpingHandService::Reset() {
  // Needed up front, because the resets below use the controller unchecked.
  if (!_controller) return;
  ResetPointOffset();
  ResetRotation();
  ResetScaleOffset();
  // Still needed after `ResetScaleOffset`, which hides the hand but leaves `_isVisible` set.
  Hide();
}

void HelpingHandService::Pause() {
  if (_controller) Hand().Pause();
}

void HelpingHandService::Resume() {
  if (_controller) Hand().Resume();
}

}  // namespace Ombrel::Keldra::Reading::HelpingHand
