#pragma once
#include <vector>

#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/look-at/LookAtTargetView.h"
#include "legacy/util/update/IUpdateService.h"

namespace Ombrel {
namespace Keldra::Reading::LookAt {

class LookAtService;

// Makes one character follow a target with its face, after a delay. To begin, give it a target, switch it on and
// add it to the service; it leaves the service while its object is off.
class LookAtTargetController final : public BrambletMVC::Core::Controller<LookAtTargetModel, LookAtTargetView> {
 public:
  static void Describe(Host::Description<LookAtTargetController>& d);

  Host::Ref<Host::SceneObject> Source;  // the character

  void OnReady() override;
  void Init(Host::Ref<Host::SceneObject> objectTransform) { View()->Init(std::move(objectTransform)); }
  void Update(float deltaTime);

  bool IsEnabled() const { return _isEnabled; }
  void SetIsEnabled(bool value);  // the delay begins anew after each switching off
  Host::Ref<Host::SceneObject> TargetTransform() const { return View()->TargetTransform; }
  void SetTargetTransform(Host::Ref<Host::SceneObject> target) { View()->TargetTransform = std::move(target); }

 private:
  void OnShown(Host::Ref<Host::Object>, EventArgs);
  void OnHidden(Host::Ref<Host::Object>, EventArgs);

  Host::Injected<LookAtService> _lookAtService;
  bool _isEnabled = false;
  float _currentTime = 0;
};

// Moves the faces of a game's viewers, in each frame after the animators.
class LookAtService final : public Host::Object {
 public:
  using Viewer = Host::Shared<LookAtTargetController>;
  static void Describe(Host::Description<LookAtService>& d);

  void AddViewer(Viewer newViewer);  // if it has a target; one that is added twice is there twice
  void RemoveViewer(const Viewer& oldViewer);
  void RemoveAllViewers();
  void SetTargetForAll(Host::Ref<Host::SceneObject> newTarget);
  void Dispose() override { RemoveAllViewers(); }

  bool IsPaused() const { return _isPaused; }
  void SetIsPaused(bool value);  // the faces move again as soon as a viewer comes or goes

 private:
  void SetUpdating(bool isUpdating);
  void UpdateViewers(float deltaTime);

  Host::Injected<IUpdateService> _updateService;
  std::vector<Viewer> _viewers;
  bool _isPaused = false;
};

// Makes the look-at targets of one kind of character, switched off.
class LookAtTargetFactory final : public ControllerFactory {
 public:
  static void Describe(Host::Description<LookAtTargetFactory>& d) { d.Bases<ControllerFactory>(); }

  void Setup(Host::Shared<LookAtTargetModel> defaultModel) { _defaultLookAtModel = std::move(defaultModel); }
  Host::Shared<LookAtTargetController> Create(Host::Ref<Host::SceneObject> owner);
  Host::Shared<LookAtTargetController> Create(Host::Ref<Host::SceneObject> owner,
                                              Host::Shared<LookAtTargetModel> model);

 private:
  Host::Shared<LookAtTargetModel> _defaultLookAtModel;
};

using ILookAtTargetController = LookAtTargetController;
using ILookAtService = LookAtService;
using ILookAtTargetFactory = LookAtTargetFactory;

}  // namespace Keldra::Reading::LookAt

using Keldra::Reading::LookAt::ILookAtService;
using Keldra::Reading::LookAt::ILookAtTargetController;
using Keldra::Reading::LookAt::ILookAtTargetFactory;
using Keldra::Reading::LookAt::ILookAtTargetView;

}  // namespace Ombrel
