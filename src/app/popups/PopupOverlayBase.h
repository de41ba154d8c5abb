#pragma once

#include "host/Host.h"
#include "host/cameras/Camera.h"

namespace Ombrel::Shell {

// What all popups lie on. While it is visible, its camera is stacked on the scene's, if there is one.
class PopupOverlayBase final : public Host::Component {
 public:
  static void Describe(Host::Description<PopupOverlayBase>& d);

  const Host::Ref<Host::SceneObject>& PopupParent() const { return _popupParent; }
  void ToggleVisibility(bool show);

 private:
  void EditBaseCameraStack(bool isAdd);

  Host::Ref<Host::Camera> _popupCamera;
  Host::Ref<Host::SceneObject> _popupParent;
  Host::Ref<Host::Camera> _baseCamera;  // may go with its scene while a popup is open
};

}  // namespace Ombrel::Shell
