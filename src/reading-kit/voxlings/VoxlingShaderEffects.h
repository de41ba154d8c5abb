/*
 * Connects a Voxling's body to the colour materials and the shader effects. The asset supplies a
 * material for a colour, and the component puts a copy of it on the renderer. The effect values
 * live in that copy and not in the component, so setters and getters work on whatever is worn at
 * the time.
 */
#pragma once
#include "app/util/VisualOutliner.h"
#include "reading-kit/pieces/BodyEffects.h"
#include "reading-kit/pieces/ColorMaterials.h"
#include "reading-kit/voxlings/VoxlingData.h"
#include "reading-kit/voxlings/VoxlingExceptions.h"

namespace Ombrel::Reading::VoxlingService {

struct VoxlingColorMaterialsAsset final
    : Pieces::ColorMaterials<VoxlingColor, VoxlingServiceEmptyColorMaterialsListException,
                             VoxlingServiceNullMaterialException> {
  static void Describe(Host::Description<VoxlingColorMaterialsAsset>& d) { d.Bases<ColorMaterials>(); }
};

// Drives a Voxling's body: its own copy of its colour's material, and the effects in that.
class VoxlingShaderEffects final : public Host::Component {
 public:
  static void Describe(Host::Description<VoxlingShaderEffects>& d);

  void SetupMaterial(VoxlingColor color);  // it comes without effects
  void SetScaleForEffect(Host::Vector3 scale);
  void SetOutlined(bool isOutlined);
  void SetGleamingState(bool isGleaming) { Effects().SetGleaming(isGleaming); }
  void SetGlowState(bool isGlowing) { Effects().SetGlowing(isGlowing); }
  // A number set here goes with the worn copy and is lost when `SetupMaterial` puts on another.
  void SetShaderFloatValueFrontFace(const std::string& property, float value) { Effects().SetNumber(property, value); }
  float GetShaderFloatValueFrontFace(const std::string& property) const { return Effects().NumberOf(property); }

 private:
  // Made anew for each call, so no material is remembered across a colour change. Needs
  // `_bodyRenderer` to be set.
  Pieces::BodyEffects Effects() const { return Pieces::BodyEffects(*_bodyRenderer); }

  Host::Ref<Host::Renderer> _bodyRenderer;
  Host::Shared<VoxlingColorMaterialsAsset> _voxlingColorMaterialsAsset;
  Host::Ref<Keldra::KeldraCustomShaders::VisualOutliner> _visualOutliner;
};

}  // namespace Ombrel::Reading::VoxlingService
