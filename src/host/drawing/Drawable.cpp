/*
 * Tells the stage to forget its cast whenever a drawable comes or goes.
 */
#include "host/drawing/Drawable.h"

#include "host/drawing/Stage.h"

namespace Host {

void Drawable::OnEnabled() { The<Stage>().ForgetCast(); }

void Drawable::OnDisabled() { The<Stage>().ForgetCast(); }

}  // namespace Host
