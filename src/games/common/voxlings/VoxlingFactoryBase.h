#pragma once
#include "games/common/voxlings/VoxlingModel.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/containers/AssetContainers.h"

namespace Ombrel::Games::Common {

// Base of a game's `VoxlingFactory`: it copies creatures from objects of the scene, so that neighbours differ in shape
// and colour. The game binds its controller and its view.
class VoxlingFactoryBase : public ControllerFactory {
 public:
  using Objects = std::vector<Host::Ref<Host::SceneObject>>;

  static void Describe(Host::Description<VoxlingFactoryBase>& d) { d.Bases<ControllerFactory>(); }

  Host::Shared<VoxlingJumpCurve> DefaultJumpCurve;  // for those that it makes from now on

  // The templates are inactive; the blacklist has the keys of the materials that no creature wears.
  void Setup(Objects objectTemplates, Host::Ref<Host::SceneObject> containerTransform,
             const Host::Shared<MaterialDictionary>& materialsMap, const std::vector<std::string>& materialsBlacklist);
  bool CanCreate() const { return !_objectTemplates.empty() && !_allowedMaterials.empty(); }
  void Dispose() override;  // destroys the templates

 protected:
  struct Look {
    Host::Ref<Host::SceneObject> Template;
    Host::Shared<Host::Material> Material;
  };

  explicit VoxlingFactoryBase(std::string templateSuffix = ".InactiveObjectTemplate")
      : _objectTemplateSuffix(std::move(templateSuffix)) {}

  int TemplateCount() const { return static_cast<int>(_objectTemplates.size()); }

  // Each shares neither template nor material with the `memory` before it, or with as many as the stock allows.
  std::vector<Look> DrawLooks(int count, int memory) const;

  // In the copy's name the prefix takes the place of the template's suffix.
  template <class TController, class TView>
  Host::Shared<TController> CreateVoxling(const Look& look, Parsed<VoxlingViewDataBase> viewData,
                                          Host::Vector3 position, const std::string& prefix = "") {
    auto model = Host::Make<VoxlingModel>(std::move(viewData), DefaultJumpCurve);
    auto voxling = Build<TController, TView>(Copy(*look.Template, position, prefix), model);
    voxling->SetMaterial(look.Material);
    return voxling;
  }

  // A machine's stock: at the world's origin, and in the state `DomeIdle`.
  template <class TController, class TView>
  std::vector<Host::Shared<TController>> CreateBatch(Parsed<VoxlingViewDataBase> viewData, int count,
                                                     const std::string& prefix, int memory) {
    std::vector<Host::Shared<TController>> batch;
    for (auto& look : DrawLooks(count, memory)) {
      batch.push_back(CreateVoxling<TController, TView>(look, viewData, Host::Vector3(0), prefix));
      batch.back()->SetState(VoxlingState::DomeIdle);
    }
    return batch;
  }

 private:
  Host::Ref<Host::SceneObject> Copy(const Host::SceneObject& original, Host::Vector3 position,
                                    const std::string& prefix) const;

  std::string _objectTemplateSuffix;
  Objects _objectTemplates;
  Host::Ref<Host::SceneObject> _containerTransform;
  std::vector<Host::Shared<Host::Material>> _allowedMaterials;
};

}  // namespace Ombrel::Games::Common
