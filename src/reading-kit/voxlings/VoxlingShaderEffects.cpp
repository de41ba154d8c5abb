/*
 * Passes a Voxling's colour, scale and outline on to its body renderer and its outliner. A change
 * of colour puts on a fresh material, so effects set earlier have to be set again after
 * `SetupMaterial`.
 */
#include "reading-kit/voxlings/VoxlingShaderEffects.h"

namespace Ombrel::Reading::VoxlingService {

using namespace Host;

static constexpr float OutlinePowerShaderValue = 2.3f;

void VoxlingShaderEffects::Describe(Description<VoxlingShaderEffects>& d) {
  d.Field("_bodyRenderer", &VoxlingShaderEffects::_bodyRenderer)
      .Field("_voxlingColorMaterialsAsset", &VoxlingShaderEffects::_voxlingColorMaterialsAsset)
      .Field("_visualOutliner", &VoxlingShaderEffects::_visualOutliner);
}

void VoxlingShaderEffects::SetupMaterial(VoxlingColor color) {
  // With either reference unset, the body keeps the material it has.
  if (_bodyRenderer && _voxlingColorMaterialsAsset)
    Pieces::WearCopyOf(_voxlingColorMaterialsAsset->GetMaterialForColor(color), *_bodyRenderer);
}

void VoxlingShaderEffects::SetScaleForEffect(Vector3 scale) { Effects().FitTo(scale, OutlinePowerShaderValue); }

void VoxlingShaderEffects::SetOutlined(bool isOutlined) {
  // The outliner and the material's outline effect are switched together.
  isOutlined ? _visualOutliner->Show() : _visualOutliner->Hide();
  Effects().SetOutlined(isOutlined);
}

}  // namespace Ombrel::Reading::VoxlingService
