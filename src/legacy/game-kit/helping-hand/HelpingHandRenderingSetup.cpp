/*
 * Adds a second camera that copies the main one's lens and target but draws a single layer after
 * it. Each successful call adds another.
 */
#include "legacy/game-kit/helping-hand/HelpingHandRenderingSetup.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {

void HelpingHandRenderingSetup::RenderingSetup(const Camera& mainCamera, const std::string& layerName) {
  auto layer = Layer::Named(layerName);
  if (!layer) return Log::Error("Specified layer '{0}' does not exist.", layerName);

  auto overlay = SceneObject::Create("HelpingHandCamera", mainCamera.Owner())->Add<Camera>();
  overlay->Lens = mainCamera.Lens;
  overlay->Target = mainCamera.Target;
  // Fully transparent, so that the main camera's picture stays visible around the hand.
  overlay->Background = {0, 0, 0, 0};
  overlay->Layers = LayerMask::Of(*layer);
  overlay->Order = mainCamera.Order + 1;
}

}  // namespace Ombrel::Keldra::Reading::HelpingHand
