#pragma once
#include "host/scene/SceneObject.h"
#include "host/tasks/Routine.h"

// Moves that slow down as they arrive: each frame covers `rate` times its seconds of the way that is left.
namespace Ombrel::Games::Common {

// One frame's move. It answers how far away the object was before it.
float StepTowards(Host::SceneObject& object, Host::Vector3 target, float rate);

// Both end exactly on the target, in the frame that begins nearer than `nearEnough`.
Host::Routine Glide(Host::Ref<Host::SceneObject> object, Host::Vector3 target, float rate, float nearEnough);
Host::Routine GlideAlongX(Host::Ref<Host::SceneObject> object, float x, float rate, float nearEnough);

}  // namespace Ombrel::Games::Common
