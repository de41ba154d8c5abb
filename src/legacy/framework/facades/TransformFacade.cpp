#include "legacy/framework/facades/TransformFacade.h"

using namespace Host;

namespace Ombrel::FacadeService::Engine::V1::Core {

using Interfaces::ITransform;

TransformFacade::TransformFacade(Ref<Transform> transform)
    : Facade(transform.As<Object>()), _transform(transform.As<SceneObject>()) {}

Shared<ITransform> TransformFacade::Parent() {
  if (!_parent && _transform->Parent()) _parent = Make<TransformFacade>(_transform->Parent());
  return _parent;
}

std::vector<Shared<ITransform>> TransformFacade::Children() const {
  std::vector<Shared<ITransform>> children;
  for (auto& child : _transform->Children()) children.push_back(Make<TransformFacade>(child));
  return children;
}

std::string TransformFacade::GetHierarchy() {
  auto path = Name();
  for (auto ancestor = Parent(); ancestor; ancestor = ancestor->Parent()) path.insert(0, ancestor->Name() + "/");
  return path;
}

void TransformFacade::SetParent(Shared<ITransform> transform, bool worldPositionStays) {
  _transform->SetParent(Cast<SceneObject>(&*transform->Target()),
                        worldPositionStays ? Keep::WorldPose : Keep::LocalPose);
  _parent = std::move(transform);
  OpenRingOfParents();
}

// A new ancestor may still remember this facade as its parent, which would make the way up endless.
void TransformFacade::OpenRingOfParents() {
  for (auto ancestor = _parent.As<TransformFacade>(); ancestor; ancestor = ancestor->_parent.As<TransformFacade>())
    if (ancestor->_parent == this) ancestor->_parent = nullptr;
}

void TransformFacade::AddAsChild(Shared<ITransform> transform, bool worldPositionStays) {
  if (transform) transform->SetParent(this, worldPositionStays);
}

}  // namespace Ombrel::FacadeService::Engine::V1::Core
