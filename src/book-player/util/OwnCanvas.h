#pragma once
#include "host/ui/CanvasRaycaster.h"

// Parts of a page that change by themselves stand on canvases of their own.
namespace Ombrel::TemplatesBookPlayer {

// Nothing on or below the object takes taps, unless it has a raycaster already.
inline void GiveOwnCanvas(Host::SceneObject& object) { object.GetOrAdd<Host::Canvas>(); }

inline void GiveOwnTappableCanvas(Host::SceneObject& object) {
  GiveOwnCanvas(object);
  object.GetOrAdd<Host::CanvasRaycaster>();
}

}  // namespace Ombrel::TemplatesBookPlayer
