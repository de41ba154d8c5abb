/*
 * Turns touches on a pretest's button into taps. Init has to run after injection, since it asks
 * the injected factory for the touch detector that the other methods read. A touch is logged
 * first; only when the button is interactable does it go on to hide the helping hand, run the
 * callback and resolve the newest wait.
 */
#include "legacy/screens/pretest/PretestButton.h"

#include "host/tweens/LookTweens.h"
#include "host/ui/Image.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Pretest {

void PretestButton::Describe(Description<PretestButton>& d) {
  using Self = PretestButton;
  d.Field("_anchor", &Self::_anchor)
      .Field("_analyticsName", &Self::AnalyticsName)
      .Mark(Injects<&Self::_interactableFactory, &Self::_helpingHand, &Self::_learningAnalyticsService>());
}

void PretestButton::Init(bool fadeOnInteractChange) {
  FadeOnInteractChange = fadeOnInteractChange;
  _interactable = _interactableFactory->CreateDefault(Owner());
  _interactable->OnTouchDownEvent.Add({this, &PretestButton::OnTouchDown});
  SetInteractable(false);
  Owner().SetLocalScale(Vector3(0));
}

void PretestButton::SetInteractable(bool isInteractable) {
  // The exchange stores the new value and gives the old one, so setting the same value again
  // starts no second fade.
  if (std::exchange(_interactable->IsInteractable, isInteractable) == isInteractable) return;
  if (FadeOnInteractChange) Tweens::Fade(Owner().Get<Image>(), isInteractable ? 1 : 0.35f, 0.5s);
}

IPromise<> PretestButton::WaitForTap() { return _waitForTapPromise = Make<Promise<>>(); }

void PretestButton::OnTouchDown(Ref<Interactable>, Interactable::Args args) {
  _learningAnalyticsService->LogTap(args->PointerData->Position, IsInteractable(), AnalyticsName);
  if (!IsInteractable()) return;

  _helpingHand->Hide();
  TransformExtensions::PopOpen(this);
  auto onTap = OnTap;  // a copy, since it may set the next one
  onTap();
  // Taken after the callback has run, so a wait that the callback begins is resolved by this same
  // tap.
  if (auto wait = std::exchange(_waitForTapPromise, nullptr); wait && wait->State() == PromiseState::Pending)
    wait->Resolve();
}

void PretestButton::OnDestroyed() {
  if (_interactable) _interactable->Dispose();
}

}  // namespace Ombrel::Keldra::Reading::Pretest
