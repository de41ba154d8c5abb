/*
 * Prepares a theme's effects under an anchor and later fires a random one. CreateVFX finds them by
 * label and has them built switched off; Activate then draws from that list, so it has something
 * to fire only once CreateVFX has finished.
 */
#include "templates/feedback/ThemedVfxProcessor.h"

#include "host/frame/Chance.h"

namespace Ombrel::Templates {
using namespace Host;

Task<> ThemedVfxProcessor::CreateVFX(Labels labels, Ref<SceneObject> anchor) {
  AssetLocations availableVFX = co_await _themeService->GetResourceLocations<Template>(labels);
  if (!availableVFX.empty()) co_return co_await CreateVFXInstances(availableVFX, anchor);

  Log::Warning("ThemedVFXProcessor: VFX resources not found for the following labels.");
  for (auto& label : labels) Log::Warning("ThemedVFXProcessor: {0}", label);
}

Task<> ThemedVfxProcessor::CreateVFXInstances(AssetLocations availableVFX, Ref<SceneObject> anchor) {
  std::vector<Ref<SceneObject>> effects;
  for (auto& location : availableVFX) {
    auto objectTemplate = co_await _themeService->LoadAssetAsync<Template>(location);
    if (!objectTemplate) {
      // One effect that won't load doesn't cost the others.
      Log::Warning("Failed to load Resource: {0}", location.PrimaryKey());
      continue;
    }
    auto effect = effects.emplace_back(_sceneObjectFactory->Create(objectTemplate, anchor));
    effect->SetActive(false);
    // The template's own scale, turn and position are dropped, so the effect sits exactly on its
    // anchor.
    effect->SetLocalScale(Vector3(1));
    effect->SetLocalRotation(NoRotation);
    effect->SetLocalPosition(Vector3(0));
  }
  // Set in one go at the end, so Activate never draws from a half-built list.
  _instancedSceneObjects = effects;
}

void ThemedVfxProcessor::Activate() {
  std::erase_if(_instancedSceneObjects, [](auto& effect) { return !effect; });  // they go with their anchor
  if (_instancedSceneObjects.empty())
    return Log::Warning("Feedback: VFX Unavailable, no instanced VFX gameObjects available");

  auto effect = _instancedSceneObjects[The<Chance>().Int(0, std::ssize(_instancedSceneObjects))];
  // Switching it off first restarts an effect that is still on from the last time.
  effect->SetActive(false);
  effect->SetActive(true);
}

void ThemedVfxProcessor::Dispose() {
  _themeService = nullptr;
  _sceneObjectFactory = nullptr;
  _instancedSceneObjects.clear();
}

}  // namespace Ombrel::Templates
