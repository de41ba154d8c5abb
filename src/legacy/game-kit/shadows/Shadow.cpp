/*
 * Gives scene objects a shadow that is updated while it is enabled. The factory is set up with a
 * parent, two templates and named view data, then builds a controller for an owner and hands it a
 * copy of the round or square template. The controller listens to its owner's life cycle and
 * registers with the update service, whose calls it passes on to the view. `Setup` and the
 * templates must come before the first `Create`.
 */
#include "legacy/game-kit/shadows/Shadow.h"

#include "legacy/game-kit/ControllerLifetime.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Shadows {

void ShadowController::Describe(Description<ShadowController>& d) {
  d.Bases<Controller>().Mark(Injects<&ShadowController::_updateService>());
}

void ShadowController::OnReady() {
  auto& life = *View()->LifeCycleComponent;
  life.Enabled.Add({this, &ShadowController::OnOwnerEnabled});
  life.Disabled.Add({this, &ShadowController::OnOwnerDisabled});
  // The update service holds a callback to this controller, so it has to be taken off when the
  // owner is destroyed.
  KeepUntilDestroyed(this, life, &ShadowController::StopUpdating);
}

void ShadowController::OnOwnerEnabled(Ref<Object>, EventArgs) {
  // Without the flag the owner's changes are ignored, and the shadow stays as `SetIsEnabled` last
  // left it.
  if (AutoOnEnableOnDisable) SetIsEnabled(true);
}

void ShadowController::OnOwnerDisabled(Ref<Object>, EventArgs) {
  if (AutoOnEnableOnDisable) SetIsEnabled(false);
}

void ShadowController::SetIsEnabled(bool value) {
  // Removing first means that enabling twice still leaves one callback, so the shadow isn't
  // updated twice a round.
  StopUpdating();
  if (value && _updateService)
    _updateService->AddUpdateCallback(Model()->ViewData.UpdateType, {this, &ShadowController::UpdateShadow});
  // There may be no shadow object yet, since the factory sets it only after the controller is
  // built. The model takes the value in any case.
  if (auto shadow = View()->ShadowTransform()) shadow->SetActive(value);
  Model()->IsEnabled = value;
}

void ShadowController::StopUpdating() {
  if (!_updateService) return;
  // The callback is looked up under the model's current update type. Disable the shadow before
  // changing that type, or the callback stays registered under the old one.
  _updateService->RemoveUpdateCallback(Model()->ViewData.UpdateType, {this, &ShadowController::UpdateShadow});
}

void ShadowController::SetShadowTransform(Ref<SceneObject> shadowTransform) {
  View()->SetShadowTransform(shadowTransform);
  SetTransparency(1);
}

void ShadowController::UpdateShadow(float) {
  if (IsEnabled()) View()->Update();
}

void ShadowSetupInfo::Describe(Description<ShadowSetupInfo>& d) {
  d.Field("_shadowViewDatas", &ShadowSetupInfo::ShadowViewDatas)
      .Required()
      .Field("_squareObjectTemplate", &ShadowSetupInfo::SquareObjectTemplate)
      .Field("_roundObjectTemplate", &ShadowSetupInfo::RoundObjectTemplate);
}

void ShadowFactory::Original::Hide() const {
  if (_object) _object->SetActive(false);
}

Ref<SceneObject> ShadowFactory::Original::CopyUnder(Ref<SceneObject> parent) const {
  // An absent template is accepted by `Hide` and the setters, and only fails here, when a shadow
  // of that shape is asked for.
  if (!_object) throw InvalidOperationException("The shadow factory has no template of that shape");
  return _object->Copy(parent, {.Keep = Keep::WorldPose});
}

void ShadowFactory::Describe(Description<ShadowFactory>& d) {
  d.Bases<ControllerFactory>().Mark(Injects<&ShadowFactory::_jsonService>());
}

void ShadowFactory::Setup(Ref<SceneObject> shadowsParentTransform) { _shadowsParentTransform = shadowsParentTransform; }

void ShadowFactory::Setup(Ref<SceneObject> shadowsParentTransform, const Shared<ShadowSetupInfo>& shadowSetupInfo) {
  Setup(shadowsParentTransform);
  // The parent is already set at this point, but templates and view data stay as they were. A
  // `Create` that follows throws unless a template was set separately.
  if (!shadowSetupInfo) return Log::Error("Game box artwork failed to load.");
  SetRoundObjectTemplate(shadowSetupInfo->RoundObjectTemplate);
  SetSquareObjectTemplate(shadowSetupInfo->SquareObjectTemplate);
  _defaultShadowViewDatas = _jsonService->Deserialize<NamedViewDatas>(shadowSetupInfo->ShadowViewDatas->Text());
}

void ShadowFactory::SetRoundObjectTemplate(Original original) {
  // The original only serves to be copied, so it is hidden itself. This must come before the move,
  // which may leave `original` empty.
  original.Hide();
  _roundObjectTemplate = std::move(original);
}

void ShadowFactory::SetSquareObjectTemplate(Original original) {
  original.Hide();
  _squareObjectTemplate = std::move(original);
}

Shared<ShadowController> ShadowFactory::Create(Ref<SceneObject> ownerGo, Shared<ShadowModel> model, bool isRound) {
  auto controller = Build<IShadowController, IShadowView>(ownerGo, model);
  auto& original = isRound ? _roundObjectTemplate : _squareObjectTemplate;
  // The copy goes under the shared parent and not under the owner, so it doesn't inherit the
  // owner's active state. `SetIsEnabled` has to carry that over.
  controller->SetShadowTransform(original.CopyUnder(_shadowsParentTransform));
  return controller;
}

Shared<ShadowController> ShadowFactory::Create(Ref<SceneObject> ownerGo, const std::string& shadowViewDataName,
                                               bool isRound) {
  return Create(ownerGo, GetShadowModel(shadowViewDataName), isRound);
}

Shared<ShadowModel> ShadowFactory::GetShadowModel(const std::string& name) const {
  // Each call makes a new model, so shadows with the same name are enabled separately. An unknown
  // name is logged and gets the default data, so a misspelt name still yields a shadow.
  if (auto found = _defaultShadowViewDatas.find(name); found != _defaultShadowViewDatas.end())
    return Make<ShadowModel>(found->second);
  Log::Error("No ShadowViewData named: {0}. Attempting to create a default one.", name);
  return Make<ShadowModel>(ShadowViewData::Default());
}

}  // namespace Ombrel::Keldra::Reading::Shadows
