/*
 * Places, turns, scales and fades a shadow object under its owner. `OnReady` copies the geometry
 * and derives colours and layer mask from it, `SetShadowTransform` then takes the object to move,
 * and each `Update` casts a ray for the surface and works everything out anew from the owner's
 * current position and angles. Nothing carries over from one update to the next except the upright
 * pose, taken when the shadow was set.
 */
#include "legacy/game-kit/shadows/ShadowView.h"

#include "host/looks/Renderer.h"
#include "host/physics/Physics.h"
#include "legacy/framework/mvc/InjectReference.h"
#include "legacy/util/math/ColorUtilities.h"
#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Shadows {

// From 0 when upright or upside down to 1 when lying.
static float Tipped(float uprightAngle, float angle) {
  // Angles half a turn apart count as the same, and so does the wrap at 360: for 0 and 350, 350
  // becomes 170, then -10, which gives 10 / 90 = 0.11. The result doesn't depend on the direction
  // of the tilt.
  float turned = std::abs(uprightAngle - angle);
  while (turned > 90) turned -= 180;
  return std::abs(turned) / 90;
}

void ShadowViewData::Describe(Description<ShadowViewData>& d) {
  d.Field("CastDirection", &ShadowViewData::CastDirection)
      .Field("MaxDistance", &ShadowViewData::MaxDistance)
      .Field("StandardScale", &ShadowViewData::StandardScale)
      .Field("MaxScale", &ShadowViewData::MaxScale)
      .Field("RaycastSourceOffset", &ShadowViewData::RaycastSourceOffset)
      .Field("RaycastHitShadowOffset", &ShadowViewData::RaycastHitShadowOffset)
      .Field("DefaultShadowRotation", &ShadowViewData::DefaultShadowRotation)
      .Field("DefaultShadowAlpha", &ShadowViewData::DefaultShadowAlpha)
      .Field("OnColorHtmlString", &ShadowViewData::OnColorHtmlString)
      .Field("OffColorHtmlString", &ShadowViewData::OffColorHtmlString)
      .Field("ShadowHeight", &ShadowViewData::ShadowHeight)
      .Field("RendererPath", &ShadowViewData::RendererPath)
      .Field("UpdateType", &ShadowViewData::UpdateType)
      .Field("IgnoreLayers", &ShadowViewData::IgnoreLayers);
}

ShadowViewData ShadowViewData::Default() {
  return {.CastDirection = {0, -1, 0},
          .MaxDistance = 0.1f,
          .StandardScale = {0.5f, 0.5f, 0.25f},
          .MaxScale = {0.1f, 0.1f, 0.1f},
          .RaycastSourceOffset = {0, 0.1f, 0},
          .RaycastHitShadowOffset = {0, 0.0001f, 0},
          .DefaultShadowAlpha = 0.35f,
          .OnColorHtmlString = "#1E1028",
          .OffColorHtmlString = "#1E1028",
          .ShadowHeight = 0.3f,
          .RendererPath = "ShadowMesh",
          .UpdateType = Ombrel::UpdateType::Fixed};
}

Color ShadowViewData::OnColor() const {
  return ColorUtilities::GetColorFromHexCode(OnColorHtmlString).WithAlpha(DefaultShadowAlpha);
}

// Alpha is 0 whatever the colour string says, so full transparency hides the shadow even when both
// colours are the same, as in `Default`.
Color ShadowViewData::OffColor() const { return ColorUtilities::GetColorFromHexCode(OffColorHtmlString).WithAlpha(0); }

void ShadowView::Describe(Description<ShadowView>& d) {
  d.Bases<View>().Mark(InjectReference(&ShadowView::Transform)).Mark(InjectReference(&ShadowView::LifeCycleComponent));
}

// The data is copied here, so later changes to the model's ViewData don't reach this view.
void ShadowView::OnReady() {
  _data = Model()->ViewData;
  _onColor = _data.OnColor();
  _offColor = _data.OffColor();
  // The mask starts with all layers and loses those named. Names without a layer are skipped.
  for (auto& name : _data.IgnoreLayers)
    if (auto layer = Layer::Named(name)) _raycastLayerMask = _raycastLayerMask.Without(*layer);
}

// Needs `OnReady` first, for the renderer's path, and an owner, whose angles are read without a
// check. If no renderer is found the shadow still moves, but `SetTransparency` does nothing.
void ShadowView::SetShadowTransform(Ref<SceneObject> shadow) {
  _shadowTransform = shadow;
  auto renderer = TransformUtilities::GetComponentInChild<Renderer>(shadow, _data.RendererPath);
  _shadowMaterial = renderer ? renderer->OwnMaterial() : nullptr;
  _defaultOwnerRotation = Transform->Angles();
}

void ShadowView::SetTransparency(float transparency) {
  if (!_shadowMaterial) return;
  _shadowMaterial->SetColor("_TintColor", Lerp(_onColor, _offColor, std::clamp(transparency, 0.f, 1.f)));
}

void ShadowView::Update() {
  // Either object may be destroyed before the other, and then there is nothing to place.
  if (!_shadowTransform || !Transform) return;
  auto owner = Transform->Position();
  float surface = FindSurfaceHeight(), distance = owner.y - surface;
  auto& rest = _data.DefaultShadowRotation;

  // Only the height comes from the ray. Even with a slanted CastDirection the shadow stays
  // straight below the owner, apart from the offset.
  _shadowTransform->SetPosition(Vector3(owner.x, surface, owner.z) + _data.RaycastHitShadowOffset);
  _shadowTransform->SetRotation(FromEuler({rest.x, Transform->Angles().y, rest.z}));
  _shadowTransform->SetLocalScale(FindScale(distance));
  // At MaxDistance the shadow is still a tenth visible; it is gone at about 1.11 times that
  // height. An owner slightly below the surface gives a negative value, which is clamped to fully
  // visible.
  SetTransparency(0.9f * distance / _data.MaxDistance);
}

// Over nothing, the world's ground plane.
float ShadowView::FindSurfaceHeight() const {
  // The offset lifts the start, so a surface level with the owner, or just above it, is still hit.
  // The direction is normalized to make the ray's length one in world units: by default 0.1 * 10 =
  // 1.
  Ray ray{Transform->Position() + _data.RaycastSourceOffset, glm::normalize(_data.CastDirection)};
  auto hit = The<Physics>().Cast(ray, _data.MaxDistance * 10, _raycastLayerMask);
  return hit ? hit->Point.y : 0;
}

Vector3 ShadowView::FindScale(float distance) const {
  auto standing = Lerp(_data.StandardScale, _data.MaxScale, std::clamp(distance / _data.MaxDistance, 0.f, 1.f));
  // The lying extent shrinks with height in the same proportion as the standing x: by default 0.3
  // on the surface, and 0.3 * 0.3 / 0.5 = 0.18 at half of MaxDistance.
  float lying = _data.ShadowHeight * standing.x / _data.StandardScale.x;
  auto angles = Transform->Angles();
  // Rolling about z changes the width along x, and pitching about x the depth along z, each
  // measured from the owner's upright pose. Turning about y is left to the shadow's rotation.
  return {Lerp(standing.x, lying, Tipped(_defaultOwnerRotation.z, angles.z)), 1,
          Lerp(standing.z, lying, Tipped(_defaultOwnerRotation.x, angles.x))};
}

}  // namespace Ombrel::Keldra::Reading::Shadows
