/*
 * Runs the bird house: SetupHouse spawns the chickadee, builds the tray and attaches the touch
 * handlers, which then report touches to analytics and pass the ones that count to callbacks set
 * by the round. Two flags and the slider's state decide whether a touch counts; analytics hears of
 * it either way. A press on a working pendulum or slider pauses the inactivity timer. Pulling the
 * slider through enables the check mark, whose press runs the submit callback.
 */
#include "games/winter-word-house/house/BirdHouseController.h"

#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/house/Chickadee.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/services/QuillfinchInactivityService.h"
#include "games/winter-word-house/services/QuillfinchLearningAnalyticsReporter.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/world/QuillfinchWorld.h"
#include "legacy/util/math/CameraVectorUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using House = BirdHouseController;
using Touch = DraggableEventArgs::EventType;

constexpr float PulledThrough = 0.9f;  // of the slider's way

// Ends the press, and tells where it was if it was a tap.
static std::optional<Vector2> TakeTap(std::optional<Vector2>& press, const DraggableEventArgs& release) {
  // The press is cleared whatever the release turns out to be, so one press gives at most one tap.
  // If a drag has begun, the handlers have already cleared it and the result is none.
  auto start = std::exchange(press, std::nullopt);
  // A lost release is no tap, nor is one that ends ClickZoneThreshold or farther from its start.
  bool isTap = start && !release.IsLost() && glm::distance(*start, release.DragPosition) < ClickZoneThreshold;
  return isTap ? start : std::nullopt;
}

static void SetX(SceneObject& object, float x) { object.SetPosition({x, object.Position().y, object.Position().z}); }

// Each Injected member of the class is listed here; one added to the header belongs in this list
// too.
void BirdHouseController::Describe(Description<BirdHouseController>& d) {
  d.Bases<Controller>().Mark(
      Injects<&House::_pieces, &House::_clickableFactory, &House::_draggableFactory, &House::_learningAnalyticsReporter,
              &House::_worldController, &House::_audioManager, &House::_inactivityService, &House::_roundManager,
              &House::_elkoninBoxController>());
}

// The steps are listed in running order. Touch handlers come last, so that no touch is handled
// before the chickadee and the tray are there.
IPromise<> BirdHouseController::SetupHouse() {
  auto chickadee = [this] {
    return _pieces->Spawn(QuillfinchConstants::ChickadeeObjectTemplate, View()->ChickadeeSpawnLocation,
                          {this, &House::OnChickadeeSpawned});
  };
  auto tray = [this] { _pieces->Build<IElkoninBoxController, IElkoninBoxView>(View()->ElkoninBoxParent); };
  return Games::Common::GuardedSequence({{this, chickadee}, {this, tray}, {this, &House::SetupInteractables}});
}

void BirdHouseController::OnChickadeeSpawned(Ref<SceneObject> chickadee) {
  _pieces->Build<IChickadeeController, IChickadeeView>(chickadee)->SetupChickadee();
}

// The pendulum and the slider are draggables even where a tap is enough, since they need the
// separate Down, Begin, End and Up events; TakeTap works out the taps from these.
void BirdHouseController::SetupInteractables() {
  auto view = View();
  _draggableFactory->CreateDefault(view->PendulumObject)->Dragged.Add({this, &House::OnPendulumDragged});
  _clickableFactory->CreateDefault(view->SubmitButtonColliderObject)
      ->ButtonClicked.Add({this, &House::OnSubmitClicked});
  _clickableFactory->CreateDefault(view->GroundObject)->ButtonClicked.Add({this, &House::OnGroundClicked});
  _draggableFactory->CreateDefault(Slider())->Dragged.Add({this, &House::OnSliderDragged});
}

void BirdHouseController::Dispose() {
  if (View() && View()->RootObject) View()->RootObject->Destroy();
}

// Switching on leaves the slider in its present state, so a round that wants it must also call
// SetSliderInteractivityState.
void BirdHouseController::ToggleAllInteractivity(bool active) {
  TogglePendulumInteractivity(active);
  ToggleSubmitButtonInteractivity(active);
  if (!active) SetSliderInteractivityState(SliderState::NoInteraction);
}

// Holding first interrupts the round's inactivity and then pauses the timer; letting go only
// resumes it. With no current round the timer is left as it is.
void BirdHouseController::HoldInactivity(bool isHeld) {
  auto round = _roundManager->GetCurrentRound();
  if (!round) return;
  if (isHeld) round->InterruptInactivity();
  _inactivityService->PauseTimer(isHeld);
}

// The check mark and the ground

void BirdHouseController::ToggleSubmitButtonInteractivity(bool active) {
  // Stores the new value and compares the old one, so a repeated call does nothing. As the flag
  // starts out false, a first call with false leaves the button looking as the template has it.
  if (std::exchange(_submitEnabled, active) == active) return;
  auto view = View();
  Switch(view->BirdHouseAnimator, BirdHouseAnimationBools::ButtonEnabled, active);
  view->SubmitButtonOnObject->SetActive(active);
  view->SubmitButtonOffObject->SetActive(!active);
  // Both faces get the same blend, 0 when enabled and 1 when not, including the one just hidden.
  for (auto& face : {view->SubmitButtonOffGeo, view->SubmitButtonOnGeo})
    face->OwnMaterial()->SetNumber("_BlendAmount", active ? 0 : 1);
  view->SubmitButtonOnGlowEffect->Owner().SetActive(active);
}

void BirdHouseController::OnSubmitClicked(Ref<Object>, Click args) {
  // Reported before the test below, so a press on a disabled button is logged too, marked as not
  // interactable.
  _learningAnalyticsReporter->Tap(args->PointerData->Position, Tags::Submit, _submitEnabled);
  // Works on a copy, because the round may set another submit callback while this one runs.
  auto submit = _submitAction;
  if (!_submitEnabled || !submit) return;
  _audioManager->Play(SoundEffects::SubmitButtonPress);
  submit();
}

void BirdHouseController::OnGroundClicked(Ref<Object>, Click args) {
  _learningAnalyticsReporter->Tap(args->PointerData->Position, Tags::Ground, /*isInteractable=*/false);
}

// The pendulum, which a tap swings and so does the beginning of a drag

void BirdHouseController::OnPendulumDragged(Ref<Object>, Drag args) {
  auto position = args->DragPosition;
  if (args->DragType == Touch::Down) {
    _pendulumTouchStartPos = position;
    if (_pendulumEnabled) HoldInactivity(true);
  } else if (args->DragType == Touch::Begin) {
    // Forgets the press, as the drag itself swings the pendulum. Otherwise a drag released close
    // to its start would count as a tap on Up and swing it a second time.
    _pendulumTouchStartPos.reset();
    _learningAnalyticsReporter->DragBegin(position, Tags::Pendulum, _pendulumEnabled, LearningEvents::AnyValue());
    SwingPendulum();
  } else if (args->DragType == Touch::End) {
    _learningAnalyticsReporter->DragEnd(position, Tags::Pendulum, Tags::Ground, LearningEvents::AnyValue());
  } else if (args->DragType == Touch::Up) {
    // Resumes the timer before a tap swings the pendulum, so that whatever the round's action does
    // to the timer comes after.
    if (_pendulumEnabled) HoldInactivity(false);
    auto tap = TakeTap(_pendulumTouchStartPos, *args);
    if (!tap) return;
    _learningAnalyticsReporter->Tap(*tap, Tags::Pendulum, _pendulumEnabled);
    SwingPendulum();
  }
}

// Shared by tap and drag, which report to analytics before calling it. Expects
// SetupPendulumCallback to have been called before the pendulum is enabled.
void BirdHouseController::SwingPendulum() {
  if (!_pendulumEnabled) return;
  Fire(View()->BirdHouseAnimator, BirdHouseAnimationTriggers::Pen_Up);
  _audioManager->Play(SoundEffects::PendulumTickTocks);
  auto begin = _pendulumAction;  // the round may take it back while it runs
  begin();
}

// The slider

void BirdHouseController::SetSliderInteractivityState(SliderState state) {
  _sliderInteractivityState = state;
  // DraggableWithoutResponse stays dark: the slider moves then, but nothing comes of it.
  ToggleSliderGlow(state == SliderState::DraggableWithResponse || state == SliderState::Clickable);
}

// Of two calls in one frame, the later must win.
void BirdHouseController::ToggleSliderGlow(bool active) {
  using enum BirdHouseSliderAnimationTriggers;
  // A trigger can stay set until a transition takes it, so a LightOff from an earlier call might
  // still wait beside a new LightAttract. Clearing all four leaves just the pair fired below.
  for (auto trigger : {LightAttract, PosAttract, LightOff, PosDefault})
    View()->SliderAnimator->ResetTrigger(NameOf(trigger));
  Fire(View()->SliderAnimator, active ? LightAttract : LightOff);
  Fire(View()->SliderAnimator, active ? PosAttract : PosDefault);
}

// dragAction gets the slider's world x after each move, and dragEndAction follows the release.
// Both are called only in DraggableWithResponse.
void BirdHouseController::SetupSliderDragCallbacks(Callback<float> dragAction, Callback<> dragEndAction) {
  _sliderDragResponseAction = std::move(dragAction);
  _sliderDragEndAction = std::move(dragEndAction);
}

void BirdHouseController::ResetSliderPosition() {
  // Ends a return still under way, so that two tweens never pull at the same x.
  _sliderTweener.Kill();
  float left = View()->SliderLeftExtremePos->Position().x;
  _sliderTweener = Tweens::Move(Slider(), Tweens::Along::X, left, SliderReturnDuration);
}

bool BirdHouseController::IsSliderDraggable() const {
  return _sliderInteractivityState == SliderState::DraggableWithResponse ||
         _sliderInteractivityState == SliderState::DraggableWithoutResponse;
}

void BirdHouseController::OnSliderDragged(Ref<Object>, Drag args) {
  auto position = args->DragPosition;
  bool responds = _sliderInteractivityState == SliderState::DraggableWithResponse;
  if (args->DragType == Touch::Down) {
    PressSlider(position);
  } else if (args->DragType == Touch::Begin) {
    // Once a drag has begun, its Up must not be reported as a tap as well.
    _sliderTouchStartPos.reset();
    _learningAnalyticsReporter->DragBegin(position, Tags::Slider, responds, LearningEvents::AnyValue());
  } else if (args->DragType == Touch::Drag) {
    MoveSlider(position);
  } else if (args->DragType == Touch::End) {
    _learningAnalyticsReporter->DragEnd(position, Tags::Slider, Tags::Ground, LearningEvents::AnyValue());
    ReleaseSlider();
  } else if (args->DragType == Touch::Up) {
    // Gives back the pause that PressSlider took on Down.
    if (responds) HoldInactivity(false);
    if (auto tap = TakeTap(_sliderTouchStartPos, *args))
      _learningAnalyticsReporter->Tap(*tap, Tags::Slider,
                                      responds || _sliderInteractivityState == SliderState::Clickable);
  }
}

void BirdHouseController::PressSlider(Vector2 screenPoint) {
  _sliderTouchStartPos = screenPoint;
  // Stops a slider still gliding back, which would otherwise pull against the finger.
  _sliderTweener.Kill();
  if (_sliderInteractivityState == SliderState::DraggableWithResponse) HoldInactivity(true);

  auto round = _roundManager->GetCurrentRound();
  // Clickable acts on the touch itself, without waiting for the release, but only while there is a
  // round. It interrupts inactivity without pausing the timer, so Up has nothing to resume.
  if (_sliderInteractivityState != SliderState::Clickable || !round) return;
  round->InterruptInactivity();
  _sliderClickAction();
}

void BirdHouseController::MoveSlider(Vector2 screenPoint) {
  if (!IsSliderDraggable()) return;
  auto place = Slider().Position();
  auto camera = _worldController->View()->WorldCamera;
  // Projects the finger onto a plane through the slider's own position. If there is no hit,
  // value_or keeps the present x and the slider stays put.
  auto hit = CameraVectorUtilities::GetScreenPointProjectionOnPlane(camera, screenPoint, {.Point = place});
  // With the ends at -2 and 3, a finger at 4.1 puts the slider at 3. std::clamp needs the left
  // end's x to be no greater than the right's.
  float x = std::clamp(hit.value_or(place).x, View()->SliderLeftExtremePos->Position().x,
                       View()->SliderRightExtremePos->Position().x);
  SetX(Slider(), x);
  if (_sliderInteractivityState == SliderState::DraggableWithResponse) _sliderDragResponseAction(x);
}

void BirdHouseController::ReleaseSlider() {
  if (_sliderInteractivityState == SliderState::DraggableWithResponse) {
    float left = View()->SliderLeftExtremePos->Position().x, right = View()->SliderRightExtremePos->Position().x;
    // With the ends at -2 and 3 the way is 5 long, so the slider must be let go more than 4.5 from
    // the left, beyond x = 2.5.
    if (Slider().Position().x - left > PulledThrough * (right - left)) {
      // The check mark goes on first, so that IsSubmitButtonActive is already true when the round
      // works out its inactivity state below.
      ToggleSubmitButtonInteractivity(true);
      _worldController->ToggleReadAloudUi(false);
      // Only the glow goes; the state stays DraggableWithResponse, so this alone doesn't stop the
      // slider from being pulled again.
      ToggleSliderGlow(false);
      _roundManager->GetCurrentRound()->CheckAndSetInactivityState();
    }
    // Runs whether or not the slider was pulled through.
    _sliderDragEndAction();
  }
  // Asks for the state anew, since the callback may have changed it: a slider it switched to
  // NoInteraction is not sent back to the left.
  if (IsSliderDraggable()) ResetSliderPosition();
}

// Around the tray

void BirdHouseController::ToggleHatch(bool isOpen) {
  Switch(View()->BirdHouseAnimator, BirdHouseAnimationBools::Hatch_Open, isOpen);
}

void BirdHouseController::PlayTileMorphVfx() {
  // Drops the timer of an earlier run, which would otherwise hide the effect in the middle of this
  // one.
  _morphVfxTween.Kill();
  auto effect = View()->TileMorphVfx;
  effect->Owner().SetActive(true);
  effect->Play();
  // Captures the effect rather than the view, so the one hidden at the end is the one started
  // here, even if the view has moved on to another house.
  _morphVfxTween = TweenSequence().Wait(effect->Length).Unscaled().For(effect).OnComplete([effect] {
    effect->Owner().SetActive(false);
  });
}

void BirdHouseController::SetupIsolationTrayTileEntryPositions() {
  auto view = View();
  auto lineUp = [&](const AnchorList& anchors, float spacing) {
    // The row gives x positions in local terms. Moving the tracker to each and reading back its
    // world x converts them, and SetX then leaves the anchor's own height and depth alone.
    auto positions = _elkoninBoxController->Row().CalculateTileTrayXPositions(spacing);
    // Stops at the shorter of the two: three positions and five anchors move the first three
    // anchors and leave two where they were.
    for (int slot = 0; slot < std::min<int>(positions.size(), anchors.Count()); ++slot) {
      view->IsolationTrayTileEntryPositionTracker->SetLocalPosition({positions[slot], 0, 0});
      SetX(*anchors.At(slot), view->IsolationTrayTileEntryPositionTracker->Position().x);
    }
  };
  // Spacing 0 puts the start anchors side by side. Middle and end share the row's real spacing, so
  // they get the same x and can differ only in height and depth.
  lineUp(view->DraggableIsolationTrayTileEntryStartTransforms, 0);
  lineUp(view->DraggableIsolationTrayTileEntryMiddleTransforms, _elkoninBoxController->Row().Spacing());
  lineUp(view->DraggableIsolationTrayTileEntryEndTransforms, _elkoninBoxController->Row().Spacing());
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
