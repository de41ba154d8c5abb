/*
 * Lets faces look at a target once a delay has passed. Controllers join the service's list when
 * their object is enabled and leave it when it is disabled or destroyed. The service hands the
 * late update's time to the listed viewers that are switched on, and drops its subscription when
 * the last one leaves.
 */
#include "legacy/game-kit/look-at/LookAtTarget.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LookAt {

void LookAtTargetController::Describe(Description<LookAtTargetController>& d) {
  d.Bases<Controller>().Mark(Injects<&LookAtTargetController::_lookAtService>());
}

void LookAtTargetController::OnReady() {
  auto& life = *View()->EngineLifeCycleComponent;
  life.Destroyed.Add({this, &LookAtTargetController::OnHidden});
  life.Disabled.Add({this, &LookAtTargetController::OnHidden});
  life.Enabled.Add({this, &LookAtTargetController::OnShown});
}

void LookAtTargetController::OnShown(Ref<Object>, EventArgs) {
  if (_lookAtService) _lookAtService->AddViewer(this);
}

void LookAtTargetController::OnHidden(Ref<Object>, EventArgs) {
  if (_lookAtService) _lookAtService->RemoveViewer(this);
}

// Switching off clears the time, so the delay runs anew after the next switching on.
void LookAtTargetController::SetIsEnabled(bool value) {
  _isEnabled = value;
  if (!value) _currentTime = 0;
  View()->EnableLookAnimation(value);
}

void LookAtTargetController::Update(float deltaTime) {
  _currentTime += deltaTime;
  // With a delay of 0.5 and steps of 0.2, the view is first called in the third step, and gets the
  // total of 0.6 rather than the step.
  if (_currentTime >= Model()->ViewData.DelayTime) View()->UpdateFace(_currentTime);
}

void LookAtService::Describe(Description<LookAtService>& d) { d.Mark(Injects<&LookAtService::_updateService>()); }

void LookAtService::AddViewer(Viewer newViewer) {
  // Viewers without a target stay out of the list, so SetTargetForAll doesn't reach them.
  if (!newViewer || !newViewer->TargetTransform()) return;
  _viewers.push_back(std::move(newViewer));
  SetUpdating(true);
}

void LookAtService::RemoveViewer(const Viewer& oldViewer) {
  auto found = std::find(_viewers.begin(), _viewers.end(), oldViewer);
  if (found == _viewers.end()) return;
  _viewers.erase(found);
  SetUpdating(!_viewers.empty());
}

void LookAtService::RemoveAllViewers() {
  _viewers.clear();
  SetUpdating(false);
}

void LookAtService::SetTargetForAll(Ref<SceneObject> newTarget) {
  for (auto& viewer : _viewers) viewer->SetTargetTransform(newTarget);
}

void LookAtService::SetIsPaused(bool value) {
  SetUpdating(!value);
  _isPaused = value;
}

void LookAtService::SetUpdating(bool isUpdating) {
  if (!_updateService) return;
  // Removed first, so repeated calls don't update the viewers several times a frame.
  _updateService->OnLateUpdate().Remove({this, &LookAtService::UpdateViewers});
  if (isUpdating) _updateService->OnLateUpdate().Add({this, &LookAtService::UpdateViewers});
}

void LookAtService::UpdateViewers(float deltaTime) {
  // Update must not add or remove viewers, as that could invalidate the loop's iterators.
  for (auto& viewer : _viewers)
    if (viewer->IsEnabled()) viewer->Update(deltaTime);
}

Shared<LookAtTargetController> LookAtTargetFactory::Create(Ref<SceneObject> owner) {
  return Create(owner, _defaultLookAtModel);
}

Shared<LookAtTargetController> LookAtTargetFactory::Create(Ref<SceneObject> owner, Shared<LookAtTargetModel> model) {
  auto controller = Build<ILookAtTargetController, ILookAtTargetView>(owner, model);
  // Set after Build returns, so code that Build runs can't rely on it.
  controller->Source = owner;
  return controller;
}

}  // namespace Ombrel::Keldra::Reading::LookAt
