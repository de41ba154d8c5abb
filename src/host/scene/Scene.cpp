/*
 * Ties a scene to its root, which has no parent to take activity from and so starts active.
 */
#include "host/scene/Scene.h"

namespace Host {

Scene::Scene(std::string name, Shared<SceneObject> root, Shared<Container> services)
    : _name(std::move(name)), _root(std::move(root)), _services(std::move(services)) {
  _root->_isSceneRoot = _root->_isActiveInHierarchy = true;
  _root->_sceneOfRoot = this;
}

}  // namespace Host
