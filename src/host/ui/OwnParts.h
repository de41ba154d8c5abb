#pragma once
#include <string>
#include <string_view>

#include "host/scene/SceneObject.h"

namespace Host {

// For controls that bring their inner objects along: the child of that name, made from the text of a
// template unless it is there already, as in the copy of a live control.
Ref<SceneObject> OwnPart(SceneObject& owner, const std::string& name, std::string_view json);
Ref<SceneObject> AddPart(SceneObject& owner, const std::string& name, std::string_view json);  // always a new one

}  // namespace Host
