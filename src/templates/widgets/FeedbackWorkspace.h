#pragma once
#include "reading-kit/drag-and-drop/DragAndDropService.h"
#include "reading-kit/manipulatives/IManipulativeRegistrationService.h"
#include "templates/audio/RoundVoice.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/input/InputBlockEvents.h"
#include "templates/widgets/WorkspaceController.h"

namespace Ombrel::Templates {

// A workspace with a feedback script for the right answer and one for each of three wrong ones. Whatever `OnInit` sets
// up with the calls below is undone after `OnDeinit`. A script that still runs then ends at its next line or wait.
//
//   Task<> Labeler::OnInit() {
//     AddRaycaster(CameraLayers::Activity2DOrthographic, PhysicsRaycasterType::Raycaster2D);
//     UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag2DOrthographic);
//     WatchInput();
//     ...
class FeedbackWorkspaceBase : public WorkspaceControllerBase {
 public:
  static void Describe(Host::Description<FeedbackWorkspaceBase>& d);

  Host::Task<> TriggerEvent(std::string eventName) override;
  Host::Task<> Deinit() final;

 protected:
  virtual Host::Task<> CorrectAnswerFeedback() { return {}; }
  virtual Host::Task<> WrongAnswerFeedbackOne() { return {}; }
  virtual Host::Task<> WrongAnswerFeedbackTwo() { return {}; }
  virtual Host::Task<> WrongAnswerFeedbackThree() { return {}; }
  virtual Host::Task<> OnOtherEvent(std::string eventName) { return {}; }

  // Input. `SetInteractable` follows the game block once it is watched.
  void WatchInput() { _gameBlockEvent->Register({this, &FeedbackWorkspaceBase::OnGameBlockEvent}); }
  virtual void SetInteractable(bool isInteractable);  // of its drags and its tap targets
  bool IsInteractable() const { return !_isBlocked; }
  void BlockInput(bool isBlocked) { _gameBlockEvent->RaiseEvent(isBlocked); }

  void AddRaycaster(std::string cameraLayer, PhysicsRaycasterType type);  // at the end all raycasters of that layer go
  Host::Ref<Reading::Manipulatives::IManipulativeObject> AddTapTarget(
      Host::Ref<Host::SceneObject> object, Reading::Manipulatives::ManipulativeListener onTap);

  // Pieces are on that layer while they are dragged. One that is still there at the end is destroyed.
  template <class TSchema>
  void UseSchema(const std::string& dragLayer, Host::Shared<Reading::DragAndDrop::SchemaConfigData> config = nullptr) {
    _dragParent = _cameraUtilitiesProvider->GetRootParentTransformForCameraLayer(dragLayer);
    _dragAndDropService->RegisterDragAndDropSchema<TSchema>(_dragParent, std::move(config));
  }

  // For scripts.
  Host::CancelToken RoundToken() const { return _round; }
  Host::Task<> Wait(Host::Duration time) const;
  Host::Task<> Await(Host::Task<> step) const { return Host::WaitFor(std::move(step), _round); }

  Host::Shared<RoundVoice> _voice;
  Host::Injected<GameBlockEvent> _gameBlockEvent;
  Host::Injected<Reading::DragAndDrop::IDragAndDropService> _dragAndDropService;
  Host::Injected<Reading::Manipulatives::IManipulativeRegistrationService> _manipulativeRegistrationService;
  Host::Injected<ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;
  Host::Injected<ITemplatesAudioService> _audioService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;

 private:
  void MakeVoice(Host::Injected<Host::Container> container);
  void OnGameBlockEvent(bool isBlocked);
  void LetGoOfInput();

  Host::CancelSource _round = Host::CancelSource::LinkedTo({_lifetime});
  std::vector<std::string> _raycasterLayers;
  std::vector<Host::Ref<Reading::Manipulatives::IManipulativeObject>> _tapTargets;
  Host::Ref<Host::SceneObject> _dragParent;
  bool _isBlocked = false;
};

template <class TWidgetDataType>
using FeedbackWorkspace = WithWidgetData<FeedbackWorkspaceBase, TWidgetDataType>;

}  // namespace Ombrel::Templates
