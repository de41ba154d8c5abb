/*
 * Looks up the parts of the boombox by the paths in its model and turns requests into animator
 * parameters, lights and textures. OnReady gathers parts, materials and textures once, and the
 * other methods work on what it stored, so it has to run before them. The done button's state is
 * also kept in a flag, which callers can ask for.
 */
#include "games/boombox/machine/BoomboxView.h"

#include "host/looks/Renderer.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox {

void BoomboxMaterials::Describe(Description<BoomboxMaterials>& d) {
  d.Field("LightTexture", &BoomboxMaterials::LightTexture).Field("DarkTexture", &BoomboxMaterials::DarkTexture);
}

void BoomboxView::Describe(Description<BoomboxView>& d) {
  // Nothing else in this class sets the root, and each lookup in OnReady starts from it.
  d.Bases<View>().Mark(InjectReference(&BoomboxView::_transform));
}

void BoomboxView::OnReady() {
  auto& data = Data();
  _glassMaterial = RendererAt(data.GlassPath)->OwnMaterial();
  // The body's material is the shared one, so a texture set on it shows wherever else that
  // material is used. The glass and the button take their own.
  _boomboxSharedMaterial = RendererAt(data.BodyPath)->SharedMaterial();
  // Without this component both textures stay empty, and the dome is then given an empty one.
  if (auto textures = _transform->Get<BoomboxMaterials>()) {
    _lightTexture = textures->LightTexture;
    _darkTexture = textures->DarkTexture;
  }
  // The order of the paths becomes the number of the light: the first path is light 0. Both lists
  // are appended to, so a second run would double them.
  for (auto& path : data.LightPaths) BoxLights.push_back(Find(path));
  for (auto& path : data.ElkoninSlotPaths) ElkoninSlotColliders.push_back(Find(path));
  ShelfCollider = Find(data.ShelfColliderPath);
  CubbyCollider = Find(data.CubbyColliderPath);
  _animator = _transform->GetOrAdd<Animator>();
  SubmitButtonGo = Find(data.SubmitButtonPath);
  _submitButtonMaterial = RendererAt(data.SubmitButtonMaterialChildPath)->OwnMaterial();
  LeverSceneObject = Find(data.LeverPath);
  HelpingHandCheckMarkDummy = Find(data.CheckmarkDummyPath);
  HelpingHandLeverDummy = Find(data.LeverDummyPath);
  OutOfHatchDummyTransform = Find(data.OutOfHatchPath);
  _glowObj = Find(data.SubmitButtonGlowPath);
  ShadowOwnerTransform = Find(data.ShadowOwnerPath);
}

auto BoomboxView::Find(std::string_view path) const -> Part { return TransformUtilities::GetChild(_transform, path); }

Ref<Renderer> BoomboxView::RendererAt(std::string_view path) const {
  return TransformUtilities::GetComponentInChild<Renderer>(_transform, path);
}

void BoomboxView::InitVoxlingIdle(int count) {
  // The count is set before the trigger, so that the reset already finds the new number.
  _animator->SetInt(Data().DomeCountAnimatorInt, count);
  _animator->SetTrigger(Data().DomeIdleResetTrigger);
}

// Older worlds have a lever that does not beckon.
void BoomboxView::OfferLever() {
  if (auto& trigger = Data().LeverOfferTrigger; !trigger.empty()) _animator->SetTrigger(trigger);
}

void BoomboxView::SetButtonEnabled(bool toEnable) {
  _isButtonEnabled = toEnable;
  _animator->SetBool(Data().ButtonEnableToggle, toEnable);
  // An enabled button has a blend of 0, a disabled one 1.
  _submitButtonMaterial->SetNumber("_BlendAmount", toEnable ? 0 : 1);
}

void BoomboxView::PlayButtonAttractVfx(bool toPlay) {
  // The glow is optional, and without it the call does nothing.
  if (_glowObj) _glowObj->SetActive(toPlay);
}

void BoomboxView::EnableAllBoxLights() {
  for (auto& light : BoxLights) light->SetActive(true);
}

void BoomboxView::DisableAllBoxLights() {
  for (auto& light : BoxLights) light->SetActive(false);
}

void BoomboxView::ShowOnDome(const Shared<Texture>& texture) {
  const std::array properties{Data().MainTextureShaderStringGlass, Data().MainTextureShaderStringStandard};
  // The glass name is tried first, and only the first one the material has is written. If it has
  // neither, both names are logged.
  auto known = std::ranges::find_if(properties, [&](auto& each) { return _glassMaterial->Has(each); });
  if (known != properties.end())
    _glassMaterial->MapOf(*known).Texture = texture;
  else
    for (auto& each : properties) Log::Info("The Property - {0} - Does not exist on this Shader", each);
  // The body is written in either case, and only under the standard name.
  _boomboxSharedMaterial->MapOf(Data().MainTextureShaderStringStandard).Texture = texture;
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Boombox
