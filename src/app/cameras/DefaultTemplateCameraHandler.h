#pragma once
#include "app/cameras/ITemplateCameraHandler.h"
#include "app/util/StringDropdown.h"

namespace Ombrel::CameraUtilities::API::Defaults {

// Makes the camera beside it that of a camera layer, and puts what is already below the layer's root into the layer.
class DefaultTemplateCameraHandler final : public Host::Component, public virtual Interfaces::ITemplateCameraHandler {
 public:
  static void Describe(Host::Description<DefaultTemplateCameraHandler>& d);

  std::string LayerName() const override { return _layerNameString.Value(); }
  Host::Ref<Host::Camera> Camera() const override { return Owner().Get<Host::Camera>(); }
  Host::Ref<Host::SceneObject> Parent() const override { return _parent; }

 private:
  void OnCreated() override;

  Host::Ref<Host::SceneObject> _parent;
  KeldraUtilities::StringDropdown::StringDropdown _layerNameString;
};

}  // namespace Ombrel::CameraUtilities::API::Defaults
