#pragma once
#include "host/scene/SceneObject.h"
#include "legacy/framework/facades/Facade.h"
#include "legacy/framework/facades/ITransform.h"

namespace Ombrel::FacadeService::Engine::V1::Core {

// The facade of a scene object's place in the tree.
class TransformFacade final : public Facade, public virtual Interfaces::ITransform {
 public:
  explicit TransformFacade(Host::Ref<Host::Transform> transform);

  std::string Name() const override { return _transform->Name(); }
  void SetName(std::string name) override { _transform->SetName(std::move(name)); }
  Host::Shared<ITransform> Parent() override;
  int ChildCount() const override { return _transform->ChildCount(); }
  std::vector<Host::Shared<ITransform>> Children() const override;
  std::string GetHierarchy() override;
  int GetSiblingIndex() const override { return _transform->SiblingIndex(); }
  void SetParent(Host::Shared<ITransform> transform, bool worldPositionStays = true) override;
  void AddAsChild(Host::Shared<ITransform> transform, bool worldPositionStays = true) override;

 private:
  void OpenRingOfParents();

  Host::Ref<Host::SceneObject> _transform;
  Host::Shared<ITransform> _parent;
};

using TransformFacadeProvider = LiveFacadeProvider<Host::Transform, TransformFacade>;

}  // namespace Ombrel::FacadeService::Engine::V1::Core
