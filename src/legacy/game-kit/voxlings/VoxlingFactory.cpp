#include "legacy/game-kit/voxlings/VoxlingFactory.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Voxlings {

void VoxlingFactory::Setup(Shared<VoxlingSetupInfo> setupInfo) {
  _voxlingSetupInfo = setupInfo;
  _remainingMaterials.emplace(setupInfo->MaterialsMap->Entries());
}

Ref<SceneObject> VoxlingFactory::Create(Vector3 spawnPosition, Ref<SceneObject> containerTransform) {
  auto& templates = _characterSetupInfo ? _characterSetupInfo->ObjectTemplates : _voxlingSetupInfo->ObjectTemplates;
  return Spawn(*CollectionUtilities::RandomElement(templates), spawnPosition, containerTransform);
}

void VoxlingFactory::Prepare(Voxling& voxling, MaterialMethod matMethod) {
  if (auto info = _characterSetupInfo) {
    voxling.Init(info->GetSetupData<VoxlingSetupData>(), info->PhonemeToTextData(), info->PhonemeBlendData(), "");
  } else {
    auto& own = *_voxlingSetupInfo;
    voxling.Init(own.SetupData(), own.PhonemeToTextData(), own.PhonemeBlendData(), own.VoxlingGameData());
  }
  AnimateTextures(voxling, voxling.Owner(), *voxling.Data);
  voxling.SetMaterial(NextMaterial(matMethod));
}

Shared<Material> VoxlingFactory::NextMaterial(MaterialMethod matMethod) {
  if (_characterSetupInfo) return _characterSetupInfo->MaterialsMap->GetRandom().Value();
  if (matMethod == MaterialMethod::RandomExhaust) return _remainingMaterials->GetRandom().Value();
  if (matMethod != MaterialMethod::Random)
    Log::Warning("Specified material generation method not recognized, using \"random\".");
  return _voxlingSetupInfo->MaterialsMap->GetRandom().Value();
}

}  // namespace Ombrel::Keldra::Reading::Voxlings
