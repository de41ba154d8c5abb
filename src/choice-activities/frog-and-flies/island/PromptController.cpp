/*
 * Shows, enlarges and hides a prompt's picture. Whether it is displayed and whether it is in view
 * are kept apart, so the frog's clips can move it out of view and back without losing that it was
 * displayed.
 */
#include "choice-activities/frog-and-flies/island/PromptController.h"

namespace Ombrel::Toadsnack {
using namespace Host;

void PromptController::Describe(Description<PromptController>& d) {
  d.Field("_spriteRenderer", &PromptController::_spriteRenderer)
      .Field("_animator", &PromptController::_animator)
      .Method("HideImage", &PromptController::HideImage);
}

void PromptController::DisplayImage() {
  _animator->ResetTrigger("Reduce");
  _animator->Play(_isDisplayed ? "Enlarge" : "Appear");
  if (std::exchange(_isDisplayed, true)) ++_unresolvedEnlargements;
}

void PromptController::ResetSize() {
  // Two overlapping enlargements count 2: the first reset leaves 1 and does nothing, the second
  // reaches 0 and reduces. A first appearance is not counted, so its reset stays at 0 and reduces
  // too.
  _unresolvedEnlargements = std::max(0, _unresolvedEnlargements - 1);
  if (_unresolvedEnlargements == 0) _animator->SetTrigger("Reduce");
}

void PromptController::SetImageInView(bool isInView) {
  if (std::exchange(_isInView, isInView) == isInView) return;
  _animator->Play(isInView && _isDisplayed ? "DisplayIdle" : "OutOfView");
}

void PromptController::HideImage() {
  _isDisplayed = false;
  _animator->Play("OutOfView");
}

}  // namespace Ombrel::Toadsnack
