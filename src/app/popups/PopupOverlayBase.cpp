/*
 * Shows or hides the overlay by switching its camera and the popups' parent together, and by
 * stacking that camera on the main one.
 */
#include "app/popups/PopupOverlayBase.h"

#include "host/cameras/Cameras.h"

namespace Ombrel::Shell {

using namespace Host;

void PopupOverlayBase::Describe(Description<PopupOverlayBase>& d) {
  d.Field("_popupCamera", &PopupOverlayBase::_popupCamera).Field("_popupParent", &PopupOverlayBase::_popupParent);
}

void PopupOverlayBase::ToggleVisibility(bool show) {
  EditBaseCameraStack(show);
  _popupCamera->Owner().SetActive(show);
  _popupParent->SetActive(show);
}

void PopupOverlayBase::EditBaseCameraStack(bool isAdd) {
  // Removing it first keeps a repeated show from stacking the camera twice.
  if (_baseCamera) _baseCamera->RemoveOverlay(_popupCamera);
  _baseCamera = isAdd ? The<Cameras>().Main() : nullptr;
  if (_baseCamera) _baseCamera->AddOverlay(_popupCamera);
}

}  // namespace Ombrel::Shell
