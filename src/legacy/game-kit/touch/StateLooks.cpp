#include "legacy/game-kit/touch/StateLooks.h"

#include "legacy/util/scene/TransformUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Ui {

static Ref<SceneObject> FindLook(const Ref<SceneObject>& root, const std::string& path) {
  return path.empty() ? nullptr : TransformUtilities::GetChildSceneObject(root, path, false);
}

static void Show(const Ref<SceneObject>& look, bool isShown) {
  if (look) look->SetActive(isShown);
}

StateLooks::StateLooks(const Ref<SceneObject>& root, const StatePaths& paths)
    : _normalState(FindLook(root, paths.NormalStatePath)),
      _pressedState(FindLook(root, paths.PressedStatePath)),
      _disabledState(FindLook(root, paths.DisabledStatePath)) {
  Show(_normalState, true);
}

void StateLooks::SetEnabled(bool isEnabled) {
  SetPressed(false);  // no release will reach one that is disabled while it is held
  _isEnabled = isEnabled;
  SetPressed(false);
  if (!_disabledState) return;
  Show(_normalState, isEnabled);
  Show(_disabledState, !isEnabled);
}

void StateLooks::SetPressed(bool isPressed) {
  if (!_isEnabled) return;
  if (_pressedState) {
    Show(_normalState, !isPressed);
    Show(_pressedState, isPressed);
  }
  Show(_disabledState, false);
}

}  // namespace Ombrel::Keldra::Reading::Ui
