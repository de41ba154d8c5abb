/*
 * Hands out the submit and replay buttons once they have been registered. Until then each getter
 * logs an error and returns null, so callers must register first and be ready for null.
 */
#include "templates/hierarchy/BaseTemplateObjectsProvider.h"

namespace Ombrel::Templates {
using namespace Host;

Ref<SceneObject> BaseTemplateObjectsProvider::SubmitButton() const {
  if (_submitButton) return _submitButton;
  Log::Error("No Submit button registered with BaseTemplateObjectsProvider. Make sure you call InitializeSubmitButton");
  return nullptr;
}

Ref<SceneObject> BaseTemplateObjectsProvider::GlobalReplayButton() const {
  if (_globalReplayButton) return _globalReplayButton;
  Log::Error(
      "No global replay button registered with BaseTemplateObjectsProvider. Make sure you call "
      "InitializeGlobalReplayButton");
  return nullptr;
}

}  // namespace Ombrel::Templates
