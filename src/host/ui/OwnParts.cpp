#include "host/ui/OwnParts.h"

#include "host/assets/Resources.h"
#include "host/scene/Template.h"

namespace Host {

Ref<SceneObject> OwnPart(SceneObject& owner, const std::string& name, std::string_view json) {
  auto part = owner.Find(name);
  return part ? part : AddPart(owner, name, json);
}

Ref<SceneObject> AddPart(SceneObject& owner, const std::string& name, std::string_view json) {
  auto part = Template::Read(ParseJson(json), JsonReader(AuthoredRules(), name, &The<Resources>()), name)->Copy(owner);
  part->SetName(name);
  part->SetLayerOfTree(owner.Layer());
  return part;
}

}  // namespace Host
