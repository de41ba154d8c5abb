/*
 * Runs a lesson's timeline and stops it at pause points until a button is tapped. `Initialize`
 * must come first: it finds the player, buttons and dots and connects the signals.
 * `RunTeachingMoment` then resets the state, plays and waits for `_timelineIsComplete`. At a pause
 * signal `WaitUntilContinueButtonTapped` waits on flags that the tap handlers change, and its
 * result says whether to replay. `Cancel` closes both a finished and an interrupted run.
 */
#include "book-player/features/teaching/TeachingMomentContent.h"

#include "book-player/util/TweenAnimationExtensions.h"
#include "host/tweens/LookTweens.h"
#include "host/ui/Mask.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"
#include "presentation/timeline/PauseReplaySignalHandler.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;
using namespace TimelineSignals;

constexpr auto ContinueButtonName = "ContinueButton", ReplayButtonName = "ReplayButton";
constexpr auto FinishButtonName = "FinishButton", BackButtonName = "BackButton";
constexpr auto DarkOverlayName = "PanelDarkOverlay", ProgressIndicatorName = "ProgressIndicator";
constexpr auto ProgressIndicatorFilledName = "Filled", ProgressIndicatorContainerName = "PageIndicator";
// The first play counts too, so the replay button is offered at the end of plays 1 and 2 but not
// of play 3.
constexpr int MaxPlays = 3;
constexpr float ProgressIndicatorWidth = 1000;

void TeachingMomentContent::Describe(Description<TeachingMomentContent>& d) {
  d.Field("_webFormLinkerReferences", &TeachingMomentContent::_webFormLinkerReferences);
}

// Setting up

template <class T>
std::vector<Ref<T>> TeachingMomentContent::FindObjectsByName(const std::string& objectName,
                                                             const std::string& kind) const {
  // Inactive objects are included because buttons and dots are switched off for much of the time.
  // The name must match exactly.
  auto found = Owner().GetAllBelow<T>(Inactive::Included);
  std::erase_if(found, [&](auto& each) { return each->Owner().Name() != objectName; });
  if (found.empty()) Log::Warning("{0} is missing child {1} named {2}", Owner().Name(), kind, objectName);
  return found;
}

void TeachingMomentContent::Initialize() {
  using Self = TeachingMomentContent;
  _playableDirector = Owner().GetBelow<TimelinePlayer>();
  // Without a player the references are dropped and the object stays off; `RunTeachingMoment` then
  // returns at once.
  if (!_playableDirector) {
    Log::Error("Missing PlayableDirector as child of {0}", Owner().Name());
    _webFormLinkerReferences.clear();
    return Owner().SetActive(false);
  }
  _continueButtons = SetupButtons(ContinueButtonName, {this, &Self::OnContinueButtonTapped});
  _replayButtons = SetupButtons(ReplayButtonName, {this, &Self::OnReplayButtonTapped});
  _finishButtons = SetupButtons(FinishButtonName, {this, &Self::OnFinishButtonTapped});
  _darkOverlays = FindObjectsByName<Image>(DarkOverlayName);
  for (auto& overlay : _darkOverlays) overlay->SetAlpha(0);
  for (auto& button : FindObjectsByName<Button>(BackButtonName)) button->Owner().SetActive(false);
  _progressIndicators = FindObjectsByName<RectTransform>(ProgressIndicatorName);
  SetupTimeline();
  Owner().SetActive(false);
}

// All signals go to the two handlers beside the player.
void TeachingMomentContent::SetupTimeline() {
  SceneObject& object = _playableDirector->Owner();
  _playableDirector->AutoPlay = false;
  _playableDirector->AtEnd = AtEnd::Hold;
  _playableDirector->Stop();
  object.GetOrAdd<OnCompleteSignalHandler>()->SignalListener.Add({this, &TeachingMomentContent::OnTimelineComplete});
  // The handler awaits this task at a pause point, and its result tells the handler whether to
  // replay.
  object.GetOrAdd<PauseReplaySignalHandler>()->SignalListener = [self = Ref(this)] {
    return self->WaitUntilContinueButtonTapped();
  };

  auto timeline = _playableDirector->OwnTimeline();
  auto tracks = timeline->AllTracks();
  // Compares exact types: a signal track is a `Track` as well, and a cast would take it for the
  // plain one.
  auto has = [&](const std::type_info& kind) {
    return std::any_of(tracks.begin(), tracks.end(), [&](auto& each) {
      const Track& track = *each;
      return typeid(track) == kind;
    });
  };
  if (!has(typeid(SignalTrack))) timeline->AddTrack<SignalTrack>("Pause Signal Track");
  if (!has(typeid(Track))) timeline->AddTrack<Track>("WebForm Linker Track");
  // The tracks are fetched again so that a signal track added just above is bound too. Binding
  // leads its signals to the object that carries both handlers.
  for (auto& track : timeline->AllTracks())
    if (track.As<SignalTrack>()) _playableDirector->Bind(*track, &object);
  UnMuteSignalTracks();
}

void TeachingMomentContent::UnMuteSignalTracks() {
  for (auto& track : _playableDirector->Timeline()->AllTracks())
    if (track.As<SignalTrack>()) track->IsMuted = false;
  _playableDirector->Rebuild();
  _playableDirector->Evaluate();
}

// Those of the first signal track, in order.
std::vector<Duration> TeachingMomentContent::GetPausePoints() const {
  std::vector<Duration> times;
  for (auto& track : _playableDirector->Timeline()->AllTracks()) {
    if (!track.As<SignalTrack>()) continue;
    for (auto& marker : track->Markers()) {
      auto signal = marker.As<SignalMarker>();
      if (signal && signal->Gives(PauseReplaySignalHandler::PausePointSignalAssetName)) times.push_back(marker->Time);
    }
    break;
  }
  // Callers rely on this order: they take the last entry as the lesson's end and search the list
  // by halves for the next point.
  std::sort(times.begin(), times.end());
  return times;
}

// They pop from their middle, so their pivot goes there.
TeachingMomentContent::Buttons TeachingMomentContent::SetupButtons(const std::string& buttonName, Callback<> onClick) {
  Buttons buttons = FindObjectsByName<Button>(buttonName, "Button");
  for (auto& button : buttons) {
    // Old listeners go first, so setting up again does not make one tap count twice.
    button->Clicked.Clear();
    button->Clicked.Add(onClick);
    auto rectangle = button->Owner().Get<RectTransform>();
    // Taken while the old pivot still holds, since the rectangle is measured from it. A 200 by 80
    // button at (10, 20) with its pivot in the lower left corner has its middle at (110, 60).
    Vector3 middle = button->Owner().LocalPosition() + Vector3(rectangle->LocalRect().Center(), 0);
    rectangle->SetPivot(Vector2(0.5f));
    button->Owner().SetLocalPosition(middle);
  }
  ToggleButtons(buttons, false);
  return buttons;
}

// Images without a button on their own object let taps through, so a picture lying over a button
// does not swallow them.
void TeachingMomentContent::RemoveRaycastTargets() {
  for (auto& image : Owner().GetAllBelow<Image>(Inactive::Included))
    image->SetCatchesPointers(bool(image->Owner().Get<Button>()));
}

void TeachingMomentContent::RemoveReferencedComponent(const std::string& key) {
  Extensions::RemoveLinkerReferences(_webFormLinkerReferences, key);
}

// Playing

Task<> TeachingMomentContent::RunTeachingMoment(CancelToken token) {
  if (!_playableDirector) co_return;
  _run = CancelSource::LinkedTo({_lifetime});
  // `Cancel` leaves `_timelineIsComplete` true after each run; without this reset the next run
  // would end at once.
  _timelineIsComplete = _waitingForButtonPress = _pressedSkipContinue = _shouldReplayTeachingMoment = false;
  for (auto* buttons : {&_continueButtons, &_replayButtons, &_finishButtons}) ToggleButtons(*buttons, false);
  ToggleDarkOverlays(false);
  auto mask = _playableDirector->Owner().Get<Mask>();
  // The frame's picture is hidden unless an enabled mask beside it needs the image.
  if (auto frame = _playableDirector->Owner().Get<Image>(); frame && !(mask && mask->IsEnabled()))
    frame->SetEnabled(false);
  RemoveRaycastTargets();
  UnMuteSignalTracks();

  _plays = 1;
  _currentStep = 0;
  // One slide for each pause point. The dots are laid out from this count, so it must be set
  // before them; the increase then makes the first slide step 1.
  _maxSteps = static_cast<int>(GetPausePoints().size());
  SetupProgressIndicators();
  IncreaseProgressIndicators();

  Owner().SetActive(true);
  _playableDirector->Play();
  // A cancelled token is polled and ends the wait normally, while the end of `_lifetime` throws
  // out of it.
  co_await Until([this, token] { return _timelineIsComplete || token.IsCancelled(); }, _lifetime);
  Cancel();
}

void TeachingMomentContent::Pause() {
  if (_playableDirector) _playableDirector->Pause();
}

void TeachingMomentContent::Resume() {
  if (_playableDirector) _playableDirector->Resume();
}

// Works from outside and as the last act of a run, so it may run twice for one lesson. The flag
// ends the wait in `RunTeachingMoment`, and cancelling `_run` ends one at a pause point, which
// then answers false.
void TeachingMomentContent::Cancel() {
  _timelineIsComplete = true;
  if (_playableDirector) _playableDirector->Stop();
  _run.Cancel();
  Owner().SetActive(false);
}

Task<bool> TeachingMomentContent::WaitUntilContinueButtonTapped() {
  if (_continueButtons.empty()) {
    Log::Error("{0} Button is missing. Failed to pause timeline.", ContinueButtonName);
    co_return false;
  }
  _waitingForButtonPress = true;
  auto pausePoints = GetPausePoints();
  // With points at 4, 9 and 15 s, the stops at 4 and 9 offer the continue button, and the one at
  // 15 offers finish and perhaps replay.
  if (pausePoints.empty() || _playableDirector->Time() >= pausePoints.back()) {
    if (_plays < MaxPlays) {
      ToggleButtons(_replayButtons, true);
      ToggleDarkOverlays(true);
    }
    ToggleButtons(_finishButtons, true);
  } else {
    ToggleButtons(_continueButtons, _plays == 1 || CanSkipThisSlide());
    _shouldReplayTeachingMoment = false;
  }

  try {
    // After a skip `_pressedSkipContinue` is already true here, so the timeline passes the point
    // it jumped to without holding.
    co_await Until([this] { return !_waitingForButtonPress || _pressedSkipContinue; }, _run);
  } catch (const OperationCancelledException&) {
    co_return false;
  }
  _waitingForButtonPress = _pressedSkipContinue = false;
  co_return _shouldReplayTeachingMoment;
}

// While the timeline plays, it jumps to the slide's end and does not hold there.
void TeachingMomentContent::OnContinueButtonTapped() {
  // The step moves on before `CanSkipThisSlide` reads it. In a replay of three slides the button
  // stays for slide 2 and goes for slide 3, so the last stop cannot be skipped.
  IncreaseProgressIndicators();
  ToggleButtons(_continueButtons, CanSkipThisSlide());
  // A tap during a wait just releases it; what follows is for a tap while the slide still plays.
  if (std::exchange(_waitingForButtonPress, false)) return;

  auto pausePoints = GetPausePoints();
  // Finds the first point strictly after the current time, so at exactly 4 s the next one is 9 s.
  auto next = std::upper_bound(pausePoints.begin(), pausePoints.end(), _playableDirector->Time());
  if (next == pausePoints.end()) return;
  _pressedSkipContinue = true;
  _playableDirector->SetTime(*next);
}

void TeachingMomentContent::OnReplayButtonTapped() {
  // Counted before the button is toggled below, because skipping is allowed from the second play
  // on.
  ++_plays;
  _currentStep = 0;
  IncreaseProgressIndicators();
  LeaveLastSlide(true);
  ToggleButtons(_continueButtons, CanSkipThisSlide());
}

void TeachingMomentContent::LeaveLastSlide(bool shouldReplay) {
  ToggleButtons(_replayButtons, false);
  ToggleButtons(_finishButtons, false);
  ToggleDarkOverlays(false);
  // The waiting task returns this value once `_waitingForButtonPress` turns false.
  _shouldReplayTeachingMoment = shouldReplay;
  _waitingForButtonPress = false;
}

// Buttons and dots

void TeachingMomentContent::ToggleButtons(const Buttons& buttons, bool turnOn) {
  for (auto& button : buttons) {
    button->SetInteractable(turnOn);
    button->Owner().SetActive(turnOn);
    if (turnOn)
      TweenAnimationExtensions::PopOpen(button->Owner());
    else
      button->Owner().SetLocalScale(Vector3(0));
  }
}

void TeachingMomentContent::ToggleDarkOverlays(bool turnOn) {
  for (auto& overlay : _darkOverlays) Tweens::Fade(overlay, turnOn ? 1 : 0, 0.35s);
}

// One dot for each slide: copies of the first where there are too few.
void TeachingMomentContent::SetupProgressIndicators() {
  for (auto& indicator : _progressIndicators) {
    indicator->SetSize(Axis::Horizontal, ProgressIndicatorWidth);
    auto dots = indicator->Owner().Tree();
    std::erase_if(dots,
                  [](auto& each) { return each->Name().find(ProgressIndicatorContainerName) == std::string::npos; });
    // Three dots for five slides get two copies, and seven dots have the last two switched off.
    // Copies remain in the tree and are found again by the next run. With no dot to copy the loop
    // must not start, as it could not take a first one.
    while (!dots.empty() && std::ssize(dots) < _maxSteps) {
      dots.push_back(dots.front()->Copy(dots.front()->Parent()));
      dots.back()->SetLocalScale(Vector3(1));
    }
    for (int index = 0; auto& dot : dots) dot->SetActive(index++ < _maxSteps);
  }
}

void TeachingMomentContent::IncreaseProgressIndicators() {
  ++_currentStep;
  for (auto& indicator : _progressIndicators) {
    if (_maxSteps <= 1) indicator->Owner().SetActive(false);
    // Filled images are counted from 1 in tree order and just the current one is on: at step 2 of
    // 3 they are off, on, off.
    for (int step = 1; auto& image : indicator->Owner().GetAllBelow<Image>(Inactive::Included))
      if (image->Owner().Name() == ProgressIndicatorFilledName) image->Owner().SetActive(step++ == _currentStep);
  }
}

}  // namespace Ombrel::TemplatesBookPlayer
