/*
 * Gives the controller its screen, camera and letter box. The template may set them as fields;
 * those left empty are looked for below this object, the screen by its name and the other two by
 * type. A search can find nothing, so users must check a reference first.
 */
#include "games/teaching-video/TeachingVideoReferences.h"

using namespace Host;

namespace Ombrel::Games::Keldra::Reading::TeachingVideo {

void TeachingVideoReferences::Describe(Description<TeachingVideoReferences>& d) {
  d.Field("FullScreenVideoScreen", &TeachingVideoReferences::FullScreenVideoScreen)
      .Field("Camera", &TeachingVideoReferences::Camera)
      .Field("LetterBoxHandler", &TeachingVideoReferences::LetterBoxHandler);
}

void TeachingVideoReferences::VerifyReferences() {
  if (!FullScreenVideoScreen) FullScreenVideoScreen = FindComponentByNameInChildren("FullScreenVideoScreen", Owner());
  if (!Camera) Camera = Owner().GetBelow<Host::Camera>();
  if (!LetterBoxHandler) LetterBoxHandler = Owner().GetBelow<Videos::LetterBoxHandler>();
}

// Depth first. Any component stands for its object.
Ref<Component> TeachingVideoReferences::FindComponentByNameInChildren(std::string_view name, SceneObject& parent) {
  // Everything below a child is searched before its next sibling, so a match deep under the first
  // child wins over the second child itself.
  for (auto& child : parent.Children()) {
    if (child->Name() == name) return child->Get<Component>();
    if (auto found = FindComponentByNameInChildren(name, *child)) return found;
  }
  return nullptr;
}

}  // namespace Ombrel::Games::Keldra::Reading::TeachingVideo
