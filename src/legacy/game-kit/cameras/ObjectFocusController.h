#pragma once
#include <string>
#include <vector>

#include "host/animators/Animator.h"
#include "host/animators/StateBehaviour.h"
#include "host/looks/Renderer.h"

namespace Ombrel::Keldra::Reading::CameraTools {

using FocusObjects = std::vector<Host::Ref<Host::SceneObject>>;

// Objects that get the focus together.
struct FocusCollection {
  static void Describe(Host::Description<FocusCollection>& d);
  void Add(const FocusObjects& objects);  // those that it lacks

  std::string Description;
  FocusObjects Objects;
};

// Draws the eye to some objects: it moves them to a layer that is drawn over a veil, and has its animator fade the
// veil in and out through `_opacity`.
class ObjectFocusController final : public Host::Component {
 public:
  static void Describe(Host::Description<ObjectFocusController>& d);
  static void SetLayerForObjects(Host::Layer layer, const FocusObjects& objects);  // not for their children

  void EnableFocus(int focusObjectIndex);
  void DisableFocus();  // the objects go back when the veil has gone
  void SetFocusObjectsToFocusLayer(bool doSet);
  void AddToCollection(const std::string& collectionDescription, const FocusObjects& objects);

  bool IsPaused() const { return _isPaused; }
  void SetIsPaused(bool value);

 private:
  void OnStart() override;
  void OnUpdate() override;
  void CheckReferences() const;
  void FadeTo(bool isFadedIn);

  std::vector<FocusCollection> _focusCollections;
  Host::Layer _defaultLayer, _focusLayer;
  Host::Ref<Host::Animator> _animatorCmp;
  Host::Ref<Host::Renderer> _rendererCmp;
  float _opacity = 0;

  Host::Shared<Host::Material> _material;
  Host::Color _baseColor;
  int _currentFocusIndex = 0;
  bool _isPaused = false;
};

// Stands on the state in which the veil fades out, and at its end gives the objects their own layer back.
class FadeOut_Behaviour final : public Host::StateBehaviour {
 public:
  static void Describe(Host::Description<FadeOut_Behaviour>& d) { d.Bases<StateBehaviour>(); }

 private:
  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override;
  void OnExit(Host::Animator& animator, const Host::StateInfo& state) override;

  Host::Ref<ObjectFocusController> _controller;
};

}  // namespace Ombrel::Keldra::Reading::CameraTools
