/*
 * Takes a round through its stages and guards what may happen in each. `Init` prepares services
 * and blocks input, `StartRound` opens the round, and an answer blocks input again until a retry,
 * `GoOn` or the next round. `Close` is the common end: it changes `_stage`, drops `_nextRound`,
 * stops the prompts and cancels `_round`, the token on which the round's scripts wait. Handlers
 * that may come late check `IsRoundRunning` first. Blocking goes through an event that the
 * controller hears as well, so `_isBlocked` also follows blocks raised elsewhere.
 */
#include "templates/rounds/RoundController.h"

#include "app/analytics/AnalyticsConstants.h"
#include "host/core/TypeName.h"
#include "host/pointers/Pointers.h"
#include "templates/tracker/RoundUtilities.h"

namespace Ombrel::Templates {
using namespace Host;
using Shell::ActivityAnalyticsConstants;

void RoundControllerBase::Describe(Description<RoundControllerBase>& d) {
  using Self = RoundControllerBase;
  d.Bases<IRoundController>().Inject(&Self::_diContainer, &Self::_wafService, &Self::_caFeedbackService,
                                     &Self::_runtimeDataService, &Self::_gameBlockEvent,
                                     &Self::_baseTemplateObjectsProvider, &Self::_templatesAudioService,
                                     &Self::_activityEvents, &Self::_activityAnalyticsService,
                                     &Self::_roundTrackerService, &Self::_cameraUtilitiesProvider);
}

// The life of a round

Task<> RoundControllerBase::Init() {
  _stage = Stage::Prepared;
  // One controller can serve several rounds, and `Close` cancelled the last token. The new one
  // must be there before the voice and the waits below take it.
  _round.Renew();
  _runtimeData = _runtimeDataService->RuntimeData();
  _roundData = _runtimeData->RoundData();
  _voice = _diContainer->Create<RoundVoice>(RoundToken());
  _isHandlingAnswer = false;
  InitButtons();
  DeserializeRoundData();
  _isPaused = _wasCounting = false;
  _activityEvents->PauseEvent->Register({this, &RoundControllerBase::OnPauseEvent});
  _gameBlockEvent->Register({this, &RoundControllerBase::OnGameBlockEvent});

  _widgetService = _diContainer->Create<Templates::WidgetService>();
  co_await Await(_widgetService->Initialize(_roundData.Widgets, GetCameraLayerForInstantiation()));
  // `OnGameBlockEvent` is registered by now, so this also sets `_isBlocked`.
  BlockInput(true);
  _roundInactivity =
      Make<DefaultRoundInactivityManager>(InactivityAction(this, &RoundControllerBase::OnRoundInactivityTrigger));
  // The old value is kept for `RestoreMultiTouch`, which both `Deinit` and `OnDestroyed` call.
  _startingMultiTouchValue = std::exchange(The<Pointers>().IsMultiTouchEnabled, false);
  co_await Await(OnInit());
}

void RoundControllerBase::InitButtons() {
  auto hear = [](Ref<SceneObject> button, Ref<ButtonView>& view, ButtonHandler handler) {
    // The view is assigned inside the condition; a missing button or view gets no handler, and
    // later code checks for null.
    if (button && (view = button->Get<ButtonView>())) view->OnSubmit().Add(handler);
  };
  hear(_baseTemplateObjectsProvider->SubmitButton(), _submitButtonView, {this, &RoundControllerBase::OnSubmitPress});
  hear(_baseTemplateObjectsProvider->GlobalReplayButton(), _globalReplayButtonView,
       {this, &RoundControllerBase::OnGlobalReplayPress});
  _replayButtonIsActive = true;
  _replayButtonInSequence = false;
}

void RoundControllerBase::DeserializeRoundData() {
  // Unreadable data is logged and the round goes on, so a subclass can't rely on having fresh
  // data.
  try {
    ReadData(_roundData.RoundControllerData);
  } catch (const std::exception& error) {
    Log::Error("<color=white>Deserialization of LogicControllerData string failed. Exception was</color> {0}",
               error.what());
  }
}

Task<> RoundControllerBase::StartRound() {
  _stage = Stage::Starting;
  if (IsPlayableRound()) {
    _activityAnalyticsService->DispatchRoundStartAnalyticsEvent(_roundTrackerService->GetPlayableRound(),
                                                                ActivityAnalyticsConstants::RoundTypeReview,
                                                                "round_name_" + ShortTypeName(typeid(*this)));
    _activityAnalyticsService->DispatchQuestionStartAnalyticsEvent(0, "", "", "", "", {});
  }
  // Taken before `OnStartRound` runs, so that the wait belongs to this round even if that step
  // ends it.
  CancelToken round = RoundToken();
  co_await WaitFor(OnStartRound(), round);
  if (_stage != Stage::Starting) co_return;  // it has ended already

  _stage = Stage::Open;
  StartInactivityPrompts();
  BlockInput(false);
  if (auto replay = UsedReplayButton()) {
    replay->Toggle(true);
    replay->ToggleVisibility(true);
  }
}

Task<> RoundControllerBase::RetryRound() {
  // A retry can come from a feedback that outlasts the round; then input must not be given back.
  if (!IsRoundRunning()) co_return;
  _isHandlingAnswer = false;
  BlockInput(false);
  StopInactivityPrompts();
  co_await Await(OnRetryRound());
  StartInactivityPrompts();
}

Task<> RoundControllerBase::EndRound() {
  // The stage changes first, so nothing can submit a result or restart the prompts while
  // `OnEndRound` runs. The token is cancelled after it, in `Close`, so `OnEndRound` can still use
  // the round's waits.
  _stage = Stage::Ended;
  _nextRound = nullptr;
  co_await OnEndRound();
  Close(Stage::Ended);
  if (!IsPlayableRound()) co_return;
  _activityAnalyticsService->DispatchQuestionEndAnalyticsEvent();
  _activityAnalyticsService->DispatchRoundEndAnalyticsEvent();
}

Task<> RoundControllerBase::Deinit() {
  using Self = RoundControllerBase;
  // Makes a second call harmless to the handlers and widgets: `Close` below sets this stage before
  // the first wait.
  if (_stage == Stage::Idle) co_return;
  Close(Stage::Idle);
  if (_submitButtonView) _submitButtonView->OnSubmit().Remove({this, &Self::OnSubmitPress});
  if (_globalReplayButtonView) _globalReplayButtonView->OnSubmit().Remove({this, &Self::OnGlobalReplayPress});
  _activityEvents->PauseEvent->DeRegister({this, &Self::OnPauseEvent});
  _gameBlockEvent->DeRegister({this, &Self::OnGameBlockEvent});
  RestoreMultiTouch();

  // The field is emptied before the wait, so nobody finds widgets there that are being taken down.
  if (auto widgets = std::exchange(_widgetService, nullptr)) co_await widgets->DeInitialize();
  if (auto inactivity = std::exchange(_roundInactivity, nullptr)) inactivity->Dispose();
  co_await OnDeinit();
}

// At once, so that the keys of its characters are free for the round that takes its place.
void RoundControllerBase::Destroy() { Owner().DestroyNow(); }

// A scene can go at any moment, without a `Deinit`.
void RoundControllerBase::OnDestroyed() {
  Close(Stage::Idle);
  RestoreMultiTouch();
}

void RoundControllerBase::Close(Stage stage) {
  // The stage comes before the cancellation, so that whatever the cancelled token wakes finds the
  // round no longer running.
  _stage = stage;
  _nextRound = nullptr;
  StopInactivityPrompts();
  _round.Cancel();
}

void RoundControllerBase::RestoreMultiTouch() {
  // Emptying the optional lets the value be restored once: an `OnDestroyed` after `Deinit` can't
  // overwrite what a later round has set.
  if (auto before = std::exchange(_startingMultiTouchValue, std::nullopt))
    The<Pointers>().IsMultiTouchEnabled = *before;
}

// Answers

void RoundControllerBase::Submit() {
  BlockInput(true);
  if (_submitButtonView) {
    _submitButtonView->Toggle(false);
    _submitButtonView->ToggleVisibility(false);
  }
  StopInactivityPrompts();
  // A running replay sees its token cancelled and leaves the input blocked for the feedback.
  _replay.Cancel();
  if (_replayButtonIsActive) ToggleReplayButton(false);
}

void RoundControllerBase::GoOn() {
  _isHandlingAnswer = false;
  BlockInput(false);
  StartInactivityPrompts();
  if (_replayButtonIsActive) ToggleReplayButton(true);
}

void RoundControllerBase::InvokeNextRoundEvent() {
  if (!IsRoundRunning()) return;
  // A right answer scores 1 with the number of wrong answers before it as its attempt: 0 at the
  // first try, 2 after two mistakes.
  if (IsPlayableRound()) DispatchActivityScoringEvent(1, ActivityAnalyticsConstants::CorrectAnswerFeedbackType);
  if (auto replay = UsedReplayButton()) replay->ToggleVisibility(false);
  NextRound();
}

// Emptied before the call, so a callback that sets the next one during the call does not have it
// wiped.
void RoundControllerBase::NextRound() { std::exchange(_nextRound, nullptr)(); }

void RoundControllerBase::InvokeRetryCurrentRoundEvent() {
  if (!IsRoundRunning()) return;
  StopInactivityPrompts();
  // Reported before the count goes up: the first wrong answer is sent as attempt 0, and its
  // feedback is then chosen with a count of 1.
  if (IsPlayableRound()) {
    DispatchActivityScoringEvent(0, ActivityAnalyticsConstants::HintFeedbackType);
    _activityAnalyticsService->DispatchHintAnalyticsEvent(RuntimeData().RetryCount, "");
  }
  // The count is raised inside this log call, so the line can't be dropped or made conditional
  // without changing which feedback is played.
  Log::Info("Round Controller: Wrong Answer Detected! Retry Count = <color=lime>{0}</color>",
            ++RuntimeData().RetryCount);
  FollowWrongAnswer().Forget();
}

Task<> RoundControllerBase::FollowWrongAnswer() {
  CancelToken round = RoundToken();
  co_await WaitFor(ActivateWrongAnswerFeedback(), round);
  // `Submit` switched the button off. If the round ends during the feedback, the wait above ends
  // as cancelled and the button stays off.
  if (_replayButtonIsActive) ToggleReplayButton(true);
}

Task<> RoundControllerBase::ActivateWrongAnswerFeedback() {
  auto feedback = _wafService->PlayWAF(_roundData.WAFData(), RuntimeData().RetryCount);
  co_await Await(feedback);
  // A retry keeps the child in the same round. Any other result shows the answer and moves on
  // through `NextRound`, so no right answer is scored.
  if (feedback.Result() == WAFActionType::RetryRound) co_return co_await RetryRound();
  co_await Await(ShowCorrectAnswer());
  NextRound();
}

bool RoundControllerBase::IsPlayableRound() const {
  return RoundUtilities::IsPlayableRound(_roundData.RoundControllerType);
}

void RoundControllerBase::DispatchActivityScoringEvent(int score, const std::string& feedbackType) {
  int attempt = RuntimeData().RetryCount;
  _activityAnalyticsService->DispatchActivityScoringAnalyticsEvent(attempt, score, _roundData.ContentValue, attempt);
  _activityAnalyticsService->DispatchFeedbackAnalyticsEvent(attempt, feedbackType);
}

// Prompts

Task<> RoundControllerBase::PlayPromptVO(CancelToken token, Duration preDelay) {
  return SayPromptAudio({}, token, preDelay);
}

Task<> RoundControllerBase::SayPromptAudio(Cue cue, CancelToken token, Duration preDelay) {
  // Without prompt audio this ends at once, before the delay.
  if (_roundData.PromptAudio.empty()) co_return;
  co_await Wait(preDelay);
  co_await _voice->Say(_roundData.PromptAudio, cue, token);
}

void RoundControllerBase::StartInactivityPrompts() {
  if (_roundInactivity && IsRoundRunning()) _roundInactivity->Start();
}

void RoundControllerBase::StopInactivityPrompts() {
  if (_roundInactivity) _roundInactivity->Stop();
}

void RoundControllerBase::OnRoundInactivityTrigger(CancelToken token, Duration preDelay) {
  RemindIdleChild(token, preDelay).Forget();
}

Task<> RoundControllerBase::RemindIdleChild(CancelToken token, Duration preDelay) {
  return PlayPromptVO(token, preDelay);
}

void RoundControllerBase::OnGlobalReplayPress(ButtonView::Sender, ButtonView::Args) {
  // The replay blocks input itself, so a second press during it is ignored, as is one during a
  // feedback or a pause.
  if (IsRoundRunning() && !_isBlocked) GlobalReplayAction().Forget();
}

Task<> RoundControllerBase::GlobalReplayAction() {
  // Noted before the button is switched off, so that the replay does not switch on one that was
  // off before.
  bool wasSubmitShown = _submitButtonView && _submitButtonView->IsRunning();
  StopInactivityPrompts();
  BlockInput(true);
  if (_submitButtonView) _submitButtonView->Toggle(false);
  if (_replayButtonIsActive) ToggleReplayButton(false);

  CancelToken round = RoundToken(), replay = _replay.Renew();
  // `Outcome` hands over the error instead of throwing it, so that three cases can be told apart.
  // If the round is over, the next line ends this as cancelled; if an answer cut the replay short,
  // input stays blocked; if the playback failed, the error is logged and the child still gets the
  // input back.
  Error error = co_await WaitFor(PlayPromptVO(replay), round).Outcome();
  round.ThrowIfCancelled();
  if (replay.IsCancelled()) co_return;  // an answer has come, and gives the input back after its feedback
  if (error) Log::Exception(error);

  BlockInput(false);
  if (_replayButtonIsActive) ToggleReplayButton(true);
  if (wasSubmitShown) _submitButtonView->Toggle(true);
  StartInactivityPrompts();
}

void RoundControllerBase::ToggleReplayButton(bool activate) {
  if (_globalReplayButtonView) _globalReplayButtonView->Toggle(activate);
  // Set even when there is no button, so it tells of the sequence and not of the view.
  _replayButtonInSequence = !activate;
}

// Pausing and waiting

// The scene stands still meanwhile, so afterwards all is as it was. Only the idle time begins anew.
void RoundControllerBase::OnPauseEvent(bool pause) {
  // A repeated pause must not get further: it would note the block made by the first pause as the
  // state before it, and the end of the pause would leave the child blocked.
  if (std::exchange(_isPaused, pause) == pause) return;
  if (pause) {
    // Asked before the prompts are stopped, since stopping them makes `IsRunning` false.
    _wasCounting = _roundInactivity && _roundInactivity->IsRunning();
    StopInactivityPrompts();  // a prompt that this cuts short may give the input back
    _wasBlocked = _isBlocked;
  }
  if (!_wasBlocked) BlockInput(pause);  // else somebody has it blocked already, and will give it back
  if (!pause && _wasCounting) StartInactivityPrompts();
}

Task<> RoundControllerBase::Wait(Duration time) const { co_await Delay(time, _round); }

}  // namespace Ombrel::Templates
