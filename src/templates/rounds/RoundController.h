#pragma once
#include "app/activity-events/ActivityEvents.h"
#include "app/analytics/IKeldraActivityAnalyticsService.h"
#include "host/json/DataReader.h"
#include "templates/audio/RoundVoice.h"
#include "templates/feedback/ICAFeedbackService.h"
#include "templates/feedback/IWAFeedbackService.h"
#include "templates/hierarchy/BaseTemplateObjectsProvider.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/input/ButtonView.h"
#include "templates/input/InputBlockEvents.h"
#include "templates/rounds/DefaultRoundInactivityManager.h"
#include "templates/rounds/IRoundController.h"
#include "templates/tracker/RoundTrackerService.h"
#include "templates/widgets/WidgetService.h"

namespace Ombrel::Templates {

// What is the same in every round: the submit and replay buttons, blocking the child's input, prompting an idle
// child, pausing, and the reports. A subclass of `RoundController` makes its widgets in `OnInit`, judges the answers,
// and after its own feedback calls `InvokeNextRoundEvent` or `InvokeRetryCurrentRoundEvent`.
class RoundControllerBase : public Host::Component, public virtual IRoundController {
 public:
  static void Describe(Host::Description<RoundControllerBase>& d);

  std::string GetCameraLayerForInstantiation() const override { return CameraLayers::ActivityCanvasOrthographic; }
  ActivityValidationData GetRoundValidationData(const Host::Json& data) const override { return {}; }

  void SetNextRound(Host::Callback<> nextRound) final { _nextRound = std::move(nextRound); }
  Host::Task<> Init() final;  // input is blocked from here to the end of `StartRound`
  Host::Task<> StartRound() final;
  Host::Task<> RetryRound() final;
  Host::Task<> EndRound() final;
  Host::Task<> Deinit() final;
  void Destroy() final;

 protected:
  virtual Host::Task<> OnInit() = 0;
  virtual Host::Task<> OnStartRound() = 0;
  virtual Host::Task<> OnRetryRound() = 0;
  virtual Host::Task<> OnEndRound() = 0;
  virtual Host::Task<> OnDeinit() = 0;  // its widgets have gone by then
  virtual void ReadData(const Host::Json& json) = 0;

  // Hands an answer in, as the submit button does. From here on there is no input, no prompt and neither button.
  virtual void Submit();
  void GoOn();  // gives input and replay back, for another question in the same round

  // After an answer. Both report it; a wrong one is counted, and `ActivateWrongAnswerFeedback` follows.
  void InvokeNextRoundEvent();
  void InvokeRetryCurrentRoundEvent();
  void NextRound();  // moves on without a report

  // Plays what the round's settings have for this attempt, then retries or shows the answer and moves on.
  virtual Host::Task<> ActivateWrongAnswerFeedback();
  virtual Host::Task<> ShowCorrectAnswer() { return {}; }

  // The prompt, also for the replay button and an idle child.
  virtual Host::Task<> PlayPromptVO(Host::CancelToken token = {}, Host::Duration preDelay = {});
  virtual Host::Task<> RemindIdleChild(Host::CancelToken token, Host::Duration preDelay);
  Host::Task<> SayPromptAudio(Cue cue, Host::CancelToken token, Host::Duration preDelay);

  virtual void OnGlobalReplayPress(ButtonView::Sender, ButtonView::Args);
  virtual Host::Task<> GlobalReplayAction();
  virtual void ToggleReplayButton(bool activate);
  void DeactivateGlobalReplayButton() { _replayButtonIsActive = false; }  // for this round

  // For scripts. These waits, and those of `_voice`, end as cancelled when the round ends, and the script with them.
  Host::CancelToken RoundToken() const { return _round; }
  Host::Task<> Wait(Host::Duration time) const;
  Host::Task<> Await(Host::Task<> step) const { return Host::WaitFor(std::move(step), _round); }

  void BlockInput(bool isBlocked) { _gameBlockEvent->RaiseEvent(isBlocked); }
  void StartInactivityPrompts();
  void StopInactivityPrompts();
  bool IsRoundRunning() const { return _stage == Stage::Starting || _stage == Stage::Open; }

  TemplateRuntimeData& RuntimeData() const { return *_runtimeData; }
  const TemplateRoundData& RoundData() const { return _roundData; }  // its own, also when the activity has moved on
  IWidgetService& WidgetService() const { return *_widgetService; }

  void OnDestroyed() override;

  Host::Ref<ButtonView> _submitButtonView, _globalReplayButtonView;  // either may be missing
  Host::Shared<RoundVoice> _voice;
  bool _replayButtonInSequence = false;  // off during a feedback or a replay: the end of a pause must not switch it on
  bool _isHandlingAnswer = false;        // for the subclass to set; a retry, `GoOn` or the next round clears it

  Host::Injected<Host::Container> _diContainer;
  Host::Injected<IWAFeedbackService> _wafService;
  Host::Injected<ICAFeedbackService> _caFeedbackService;
  Host::Injected<IRuntimeDataService> _runtimeDataService;
  Host::Injected<GameBlockEvent> _gameBlockEvent;
  Host::Injected<IBaseTemplateObjectsProvider> _baseTemplateObjectsProvider;
  Host::Injected<ITemplatesAudioService> _templatesAudioService;
  Host::Injected<ActivityFramework::ActivityEvents> _activityEvents;
  Host::Injected<Shell::IKeldraActivityAnalyticsService> _activityAnalyticsService;
  Host::Injected<RoundTrackerService> _roundTrackerService;
  Host::Injected<ITemplateCameraUtilitiesProvider> _cameraUtilitiesProvider;

 private:
  enum class Stage { Idle, Prepared, Starting, Open, Ended };
  using ButtonHandler = Host::Callback<ButtonView::Sender, ButtonView::Args>;

  void InitButtons();
  void DeserializeRoundData();
  void Close(Stage stage);
  void RestoreMultiTouch();

  void OnSubmitPress(ButtonView::Sender, ButtonView::Args) { Submit(); }
  void OnRoundInactivityTrigger(Host::CancelToken token, Host::Duration preDelay);
  void OnGameBlockEvent(bool isBlocked) { _isBlocked = isBlocked; }
  void OnPauseEvent(bool pause);
  Host::Task<> FollowWrongAnswer();
  Host::Ref<ButtonView> UsedReplayButton() const { return _replayButtonIsActive ? _globalReplayButtonView : nullptr; }

  bool IsPlayableRound() const;
  void DispatchActivityScoringEvent(int score, const std::string& feedbackType);

  Stage _stage = Stage::Idle;
  Host::CancelSource _round, _replay;
  Host::Callback<> _nextRound;
  Host::Shared<TemplateRuntimeData> _runtimeData;
  TemplateRoundData _roundData;
  Host::Shared<Templates::WidgetService> _widgetService;
  Host::Shared<IRoundInactivityManager> _roundInactivity;
  std::optional<bool> _startingMultiTouchValue;
  bool _replayButtonIsActive = true, _isBlocked = true, _isPaused = false;
  bool _wasBlocked = true, _wasCounting = false;  // before the pause: the child had the turn if neither holds
};

struct NoneRoundControllerData {
  static void Describe(Host::Description<NoneRoundControllerData>&) {}
};

// A round controller with data of its own: the "RoundControllerData" of its round.
template <class TLogicDataType = NoneRoundControllerData>
class RoundController : public RoundControllerBase {
 public:
  static void Describe(Host::Description<RoundController>& d) {
    d.template Bases<RoundControllerBase>().Mark(Host::Reads<std::optional<TLogicDataType>>("RoundControllerData"));
  }

 protected:
  std::optional<TLogicDataType> _data;  // empty if the round has none; unchanged if it can't be read

 private:
  void ReadData(const Host::Json& json) final { _data = Host::Read<std::optional<TLogicDataType>>(json); }
};

}  // namespace Ombrel::Templates
