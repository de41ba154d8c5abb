#pragma once
#include "games/winter-word-house/house/BirdHouseView.h"
#include "games/winter-word-house/world/PieceFactory.h"
#include "legacy/framework/mvc/Controller.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

enum class BirdhouseSliderInteractivityState {
  NoInteraction,
  DraggableWithResponse,     // it pushes the tray's tiles, and pulled through it lights the check mark
  DraggableWithoutResponse,  // it only moves
  Clickable                  // a touch starts a tutorial's demonstration
};

using SliderState = BirdhouseSliderInteractivityState;

// The machine: a pendulum that starts a round, a slider that blends and a check mark that submits. It tells the round
// of the touches that count, and learning analytics of all.
class BirdHouseController final : public BrambletMVC::Core::Controller<BirdHouseView> {
 public:
  static void Describe(Host::Description<BirdHouseController>& d);

  IPromise<> SetupHouse();
  void Dispose() override;  // destroys the house

  void ToggleAllInteractivity(bool active);  // the slider can only be switched off

  void TogglePendulumInteractivity(bool active) { _pendulumEnabled = active; }
  void SetupPendulumCallback(Host::Callback<> action) { _pendulumAction = std::move(action); }

  void ToggleSubmitButtonInteractivity(bool active);
  void SetupSubmitButtonCallback(Host::Callback<> action) { _submitAction = std::move(action); }
  bool IsSubmitButtonActive() const { return _submitEnabled; }

  Host::SceneObject& Slider() const { return View()->SliderAnimator->Owner(); }
  void SetSliderInteractivityState(SliderState state);
  void ToggleSliderGlow(bool active);
  void SetupSliderDragCallbacks(Host::Callback<float> dragAction, Host::Callback<> dragEndAction);
  void SetupSliderClickCallback(Host::Callback<> clickAction) { _sliderClickAction = std::move(clickAction); }
  void ResetSliderPosition();

  void ToggleHatch(bool isOpen);
  void PlayTileMorphVfx();
  void SetupIsolationTrayTileEntryPositions();  // given tiles appear side by side, and step apart to their boxes

 private:
  using Click = Host::Shared<ClickableEventArgs>;
  using Drag = Host::Shared<DraggableEventArgs>;
  using Press = std::optional<Host::Vector2>;  // where it began, while it may still be a tap

  void OnChickadeeSpawned(Host::Ref<Host::SceneObject> chickadee);
  void SetupInteractables();

  void OnSubmitClicked(Host::Ref<Host::Object>, Click args);
  void OnGroundClicked(Host::Ref<Host::Object>, Click args);
  void OnPendulumDragged(Host::Ref<Host::Object>, Drag args);
  void OnSliderDragged(Host::Ref<Host::Object>, Drag args);
  void SwingPendulum();
  void PressSlider(Host::Vector2 screenPoint);
  void MoveSlider(Host::Vector2 screenPoint);
  void ReleaseSlider();
  void HoldInactivity(bool isHeld);
  bool IsSliderDraggable() const;

  Host::Injected<PieceFactory> _pieces;
  Host::Injected<IClickableFactory> _clickableFactory;
  Host::Injected<IDraggableFactory> _draggableFactory;
  Host::Injected<IQuillfinchLearningAnalyticsReporter> _learningAnalyticsReporter;
  Host::Injected<IQuillfinchWorldController> _worldController;
  Host::Injected<IQuillfinchAudioManager> _audioManager;
  Host::Injected<IQuillfinchInactivityService> _inactivityService;
  Host::Injected<IQuillfinchRoundManager> _roundManager;
  Host::Injected<IElkoninBoxController> _elkoninBoxController;

  Host::Callback<> _pendulumAction, _submitAction, _sliderDragEndAction, _sliderClickAction;
  Host::Callback<float> _sliderDragResponseAction;
  bool _pendulumEnabled = false, _submitEnabled = false;
  SliderState _sliderInteractivityState = SliderState::NoInteraction;
  Press _pendulumTouchStartPos, _sliderTouchStartPos;
  Host::Tween _sliderTweener, _morphVfxTween;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
