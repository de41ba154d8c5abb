#pragma once
#include "legacy/game-kit/characters/CharacterFactory.h"
#include "legacy/game-kit/voxlings/Voxling.h"
#include "legacy/util/collections/ExhaustiveList.h"

namespace Ombrel {
namespace Keldra::Reading::Voxlings {

// Makes Voxlings, each of a random template.
class VoxlingFactory final : public Characters::CharacterFactory {
 public:
  enum class MaterialMethod {
    Random,
    RandomExhaust,  // every colour once before any comes again; not with a `CharacterSetupInfo`
  };
  static void Describe(Host::Description<VoxlingFactory>& d) { d.Bases<CharacterFactory>(); }

  using CharacterFactory::Setup;
  void Setup(Host::Shared<VoxlingSetupInfo> setupInfo);

  // The bare rig, and one with a working `Voxling` of class T.
  Host::Ref<Host::SceneObject> Create(Host::Vector3 spawnPosition, Host::Ref<Host::SceneObject> containerTransform);
  template <std::derived_from<Voxling> T>
  Host::Ref<T> Create(Host::Vector3 spawnPosition, Host::Ref<Host::SceneObject> containerTransform,
                      MaterialMethod matMethod) {
    auto voxling = AddInjected<T>(Create(spawnPosition, containerTransform));
    Prepare(*voxling, matMethod);
    return voxling;
  }

 private:
  void Prepare(Voxling& voxling, MaterialMethod matMethod);
  Host::Shared<Host::Material> NextMaterial(MaterialMethod matMethod);

  Host::Shared<VoxlingSetupInfo> _voxlingSetupInfo;
  std::optional<ExhaustiveList<Containers::MaterialInfo>> _remainingMaterials;
};

using IVoxlingFactory = VoxlingFactory;

}  // namespace Keldra::Reading::Voxlings

using Keldra::Reading::Voxlings::IVoxlingFactory;

}  // namespace Ombrel
