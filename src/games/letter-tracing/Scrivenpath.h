#pragma once
#include "host/scene/SceneObject.h"

namespace Ombrel::Games::Common {}

// Letter tracing. Its world has three units to a pixel of a screen that is 800 high, and is seen flat from -z.
namespace Ombrel::Keldra::Reading::Scrivenpath {

namespace Common = Ombrel::Games::Common;

class AnimalColouring;
class HelpingHandTracer;
class PaintCanvas;
class PointerPainter;
class StrokeTracing;
class TraceTracker;
class VoxlingMover;

using Place = Host::Ref<Host::SceneObject>;

inline Host::Vector2 FlatPosition(const Host::SceneObject& object) { return object.Position(); }
inline float FlatDistance(Host::Vector2 a, Host::Vector2 b) { return glm::distance(a, b); }

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
