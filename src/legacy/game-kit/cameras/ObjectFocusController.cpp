/*
 * Puts one collection of objects on the focus layer at once, but takes them back only when the
 * veil's fade out is over. EnableFocus and DisableFocus set two animator parameters; the animator
 * then changes `_opacity`, which OnUpdate copies to the material. When the fade-out state is left,
 * FadeOut_Behaviour calls back to restore the default layer. `_currentFocusIndex` links the two
 * ends, so it must still name the collection that was moved.
 */
#include "legacy/game-kit/cameras/ObjectFocusController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::CameraTools {

void FocusCollection::Describe(Host::Description<FocusCollection>& d) {
  d.Field("_description", &FocusCollection::Description).Field("_focusObjects", &FocusCollection::Objects);
}

void FocusCollection::Add(const FocusObjects& objects) {
  // Each object is compared with the growing list, so duplicates within the argument are dropped
  // too: Cat plus Cat and Hat gives Cat, Hat.
  for (auto& object : objects)
    if (std::find(Objects.begin(), Objects.end(), object) == Objects.end()) Objects.push_back(object);
}

void ObjectFocusController::Describe(Description<ObjectFocusController>& d) {
  d.Field("_focusCollections", &ObjectFocusController::_focusCollections)
      .Field("_defaultLayer", &ObjectFocusController::_defaultLayer)
      .Field("_focusLayer", &ObjectFocusController::_focusLayer)
      .Field("_animatorCmp", &ObjectFocusController::_animatorCmp)
      .Field("_rendererCmp", &ObjectFocusController::_rendererCmp)
      .Field("_opacity", &ObjectFocusController::_opacity)
      .Method("EnableFocus", &ObjectFocusController::EnableFocus)
      .Method("DisableFocus", &ObjectFocusController::DisableFocus)
      .Method("SetIsPaused", &ObjectFocusController::SetIsPaused);
}

void ObjectFocusController::OnStart() {
  CheckReferences();
  if (!_rendererCmp) return;
  _material = _rendererCmp->OwnMaterial();
  // The colour is kept from the start so that each update replaces its alpha alone. Without a
  // renderer `_material` stays empty and OnUpdate does nothing.
  _baseColor = _material->MainColor();
}

void ObjectFocusController::CheckReferences() const {
  for (auto& collection : _focusCollections)
    for (auto& object : collection.Objects)
      if (!object) Log::Error("SceneObject not assigned in {0} on {1}", collection.Description, Owner().Name());
  if (!_animatorCmp) Log::Error("{0} component not assigned on {1}", "Animator", Owner().Name());
  if (!_rendererCmp) Log::Error("{0} component not assigned on {1}", "Renderer", Owner().Name());
}

void ObjectFocusController::OnUpdate() {
  if (_material) _material->SetMainColor(_baseColor.WithAlpha(_opacity));
}

void ObjectFocusController::EnableFocus(int focusObjectIndex) {
  // The index is tested before anything changes, so a bad one leaves the current focus as it was.
  // With one collection 0 passes, and -1 and 1 throw.
  if (focusObjectIndex < 0 || focusObjectIndex >= std::ssize(_focusCollections))
    throw OutOfRangeException(Format("{0} has no focus collection {1}", Owner().Name(), focusObjectIndex));
  _currentFocusIndex = focusObjectIndex;
  SetFocusObjectsToFocusLayer(true);
  FadeTo(true);
}

void ObjectFocusController::DisableFocus() { FadeTo(false); }

void ObjectFocusController::FadeTo(bool isFadedIn) {
  // Both parameters are written each time so that they stay opposites. A fade-out flag left true
  // would send the test's chart from In straight on to Out.
  _animatorCmp->SetBool("TargetStateFadedIn", isFadedIn);
  _animatorCmp->SetBool("TargetStateFadedOut", !isFadedIn);
}

void ObjectFocusController::SetFocusObjectsToFocusLayer(bool doSet) {
  if (_focusCollections.empty()) return;
  SetLayerForObjects(doSet ? _focusLayer : _defaultLayer, _focusCollections[_currentFocusIndex].Objects);
}

void ObjectFocusController::SetLayerForObjects(Layer layer, const FocusObjects& objects) {
  for (auto& object : objects)
    if (object) object->SetLayer(layer);
}

void ObjectFocusController::AddToCollection(const std::string& collectionDescription, const FocusObjects& objects) {
  bool isFound = false;
  for (auto& collection : _focusCollections) {
    // The loop does not stop at the first match: collections that share a description all get the
    // objects. Their layer stays as it is until focus is next set.
    if (collection.Description != collectionDescription) continue;
    Log::Info("Found: {0}", collectionDescription);
    collection.Add(objects);
    isFound = true;
  }
  if (!isFound) Log::Warning("Did not find: {0}", collectionDescription);
}

void ObjectFocusController::SetIsPaused(bool value) {
  _isPaused = value;
  // A disabled animator holds the fade where it is, which also puts off the return of the objects
  // to their layer.
  _animatorCmp->SetEnabled(!value);
}

void FadeOut_Behaviour::OnEnter(Animator& animator, const StateInfo&) {
  if (!_controller) _controller = animator.Owner().Get<ObjectFocusController>();
}

void FadeOut_Behaviour::OnExit(Animator&, const StateInfo&) {
  if (_controller) _controller->SetFocusObjectsToFocusLayer(false);
}

}  // namespace Ombrel::Keldra::Reading::CameraTools
