#pragma once
#include <string>
#include <vector>

#include "host/looks/Material.h"
#include "host/scene/SceneObject.h"
#include "legacy/framework/mvc/EngineLifeCycleComponent.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::Shadows {

// Where a blob shadow lies, and how it changes as its owner rises and tips over. Of the scales x and z count.
struct ShadowViewData {
  static void Describe(Host::Description<ShadowViewData>& d);
  static ShadowViewData Default();

  Host::Color OnColor() const;
  Host::Color OffColor() const;

  Host::Vector3 CastDirection{0};
  float MaxDistance = 0;  // the height at which it has its `MaxScale`; the ray is ten times as long
  Host::Vector3 StandardScale{0}, MaxScale{0};
  Host::Vector3 RaycastSourceOffset{0}, RaycastHitShadowOffset{0};
  Host::Vector3 DefaultShadowRotation{0};  // about x and z; about y it turns with its owner
  float DefaultShadowAlpha = 0;
  std::string OnColorHtmlString, OffColorHtmlString;
  float ShadowHeight = 0;    // its extent below an owner that lies on its side
  std::string RendererPath;  // within the shadow
  Ombrel::UpdateType UpdateType = Ombrel::UpdateType::Normal;
  std::vector<std::string> IgnoreLayers;
};

// The geometry of one shadow, and whether it is on.
struct ShadowModel final : Host::Object {
  explicit ShadowModel(ShadowViewData viewData) : ViewData(std::move(viewData)) {}

  ShadowViewData ViewData;
  bool IsEnabled = false;
};

// Lays a shadow object on the nearest surface below its owner.
class ShadowView final : public BrambletMVC::Core::View<ShadowModel> {
 public:
  static void Describe(Host::Description<ShadowView>& d);

  Host::Ref<Host::SceneObject> Transform;  // the owner
  Host::Ref<BrambletMVC::Engine::Interfaces::IEngineLifeCycleComponent> LifeCycleComponent;

  void OnReady() override;
  const Host::Ref<Host::SceneObject>& ShadowTransform() const { return _shadowTransform; }
  void SetShadowTransform(Host::Ref<Host::SceneObject> shadow);  // the owner counts as upright the way it stands now
  void SetTransparency(float transparency);
  void Update();

 private:
  float FindSurfaceHeight() const;
  Host::Vector3 FindScale(float distance) const;

  ShadowViewData _data;
  Host::Color _onColor, _offColor;
  Host::LayerMask _raycastLayerMask = Host::LayerMask::Everything();
  Host::Ref<Host::SceneObject> _shadowTransform;
  Host::Shared<Host::Material> _shadowMaterial;
  Host::Vector3 _defaultOwnerRotation{0};
};

using IShadowModel = ShadowModel;
using IShadowView = ShadowView;

}  // namespace Keldra::Reading::Shadows

using Keldra::Reading::Shadows::IShadowView;
using Keldra::Reading::Shadows::ShadowModel;
using Keldra::Reading::Shadows::ShadowViewData;

}  // namespace Ombrel
