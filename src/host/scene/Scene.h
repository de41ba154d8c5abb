#pragma once
#include <string>

#include "host/container/Container.h"
#include "host/scene/SceneObject.h"

namespace Host {

// Objects that came together and go together, and the container that injects them.
class Scene final : public Object {
 public:
  Scene(std::string name, Shared<SceneObject> root, Shared<Container> services);

  const std::string& Name() const { return _name; }
  Container& Services() const { return *_services; }
  SceneObject& Root() const { return *_root; }  // unseen: its children are the objects at the top

 private:
  friend class Scenes;
  std::string _name;
  Shared<SceneObject> _root;
  Shared<Container> _services;
};

}  // namespace Host
