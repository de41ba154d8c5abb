/*
 * Leads through the words of one family: it speaks the prompts, submits an onset as soon as it
 * lies in the zone, and goes on to the next word or to the celebration. The workspace holds the
 * current word and judges the onset, while the overrides here decide what follows. Prompts run on
 * tokens of _prompt, so that an answer can cut them short. LoggingFailure wraps steps whose
 * failure should not stop the round.
 */
#include "word-layouts/word-family/WordFamilyRoundController.h"

#include "host/timelines/TimelinePlayer.h"
#include "templates/feedback/Onlookers.h"
#include "word-layouts/word-family/WordFamilyWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using namespace Host;
using namespace Templates;
using Keys = WordFamilyGlobalAudioAddressableKeys;

constexpr Duration LongestCelebration = 10s;

RoundRules WordFamilyRoundController::Rules() const {
  return {.Layer = CameraLayers::Activity3DPerspective,
          .Right = BlockedMeanwhile,
          .Wrong = BlockedMeanwhile,
          .Ladder = BlockedMeanwhile};
}

WordFamilyWorkspaceController& WordFamilyRoundController::Workspace() const {
  return WorkspaceAs<WordFamilyWorkspaceController>();
}

Task<> WordFamilyRoundController::OnInit() {
  SetCanvasCamera();
  co_await AddWidgetsToTemplate(Owner().Get<WordFamilyRoundView>()->Owner());
  Workspace().OnCorrectAnswer.Add({Owner().Get<Onlookers>(), &Onlookers::Cheer});
  // The toy is optional: if it fails to load, the failure is logged and the round goes on, with
  // _celebrationReceiver null.
  co_await LoggingFailure(SetUpToy());
  co_await NextFrame(RoundToken());
}

Task<> WordFamilyRoundController::SetUpToy() {
  co_await LoadToy();
  auto timeline = _toyRoot ? _toyRoot->GetBelow<TimelinePlayer>(Inactive::Included) : nullptr;
  if (!timeline) co_return;
  _celebrationReceiver = timeline->Owner();
  _celebrationReceiver->SetActive(false);
}

Task<> WordFamilyRoundController::OnStartRound() {
  // The sub-round is started first, because the opening prompt ends by naming the current word.
  Workspace().StartNewSubRound();
  return WorkspaceRoundController::OnStartRound();
}

// Prompts

Task<> WordFamilyRoundController::PlayPromptVO(CancelToken token, Duration preDelay) {
  auto either = CancelSource::LinkedTo({token, _prompt.Renew()});
  return WithoutReplayButton(SayOpeningPrompt(either, preDelay));
}

Task<> WordFamilyRoundController::SayOpeningPrompt(CancelToken token, Duration preDelay) {
  co_await Wait(preDelay);
  co_await _voice->Say(Keys::PROMPT_1HALF, {}, token);
  co_await _voice->Say(Workspace().NarratorRimeVO(), {}, token);
  co_await _voice->Say(Keys::FAMILY, {}, token);
  co_await Workspace().PlaySubRoundPrompt(token);
}

// A prompt that is cut short has simply ended.
Task<> WordFamilyRoundController::WithoutReplayButton(Task<> prompt) {
  if (_globalReplayButtonView) _globalReplayButtonView->Toggle(false);
  co_await LoggingFailure(prompt);
  // Also reached after a prompt that was cut short, since LoggingFailure swallows the
  // cancellation. The button then stays off while an answer is being handled.
  UpdateReplayButton();
}

void WordFamilyRoundController::UpdateReplayButton() {
  bool isBusy = _isHandlingAnswer || _replayButtonInSequence;
  if (_globalReplayButtonView) _globalReplayButtonView->Toggle(!isBusy && !Workspace().IsDragValid());
}

// Answers

void WordFamilyRoundController::OnInputChanged(Sender workspace, Args) {
  if (_isHandlingAnswer || !workspace->IsInputValid()) return UpdateReplayButton();
  // Ended before Submit, so that the question does not talk over the feedback.
  _prompt.Cancel();
  Submit();
}

Task<> WordFamilyRoundController::OnWrongAnswer() {
  Owner().Get<Onlookers>()->Wonder();
  return WorkspaceRoundController::OnWrongAnswer();
}

// The child may go on while the next word is still being asked for.
Task<> WordFamilyRoundController::FollowCorrectAnswer() {
  if (Workspace().IsFinalQuestion()) {
    co_await FinalCelebration();
    co_return InvokeNextRoundEvent();
  }
  // The zone is emptied and the next word chosen before GoOn, because an onset dropped right after
  // it is already judged against that word.
  Workspace().OnContinueRound();
  Workspace().StartNewSubRound();
  GoOn();
  co_await WithoutReplayButton(Workspace().PlaySubRoundPrompt(_prompt.Renew()));
}

Task<> WordFamilyRoundController::FinalCelebration() {
  if (_celebrationReceiver) _celebrationReceiver->SetActive(true);
  // Whichever ends first lets the round go on, so an animation that never finishes holds it up for
  // 10 s at most.
  co_await LoggingFailure(WhenAny({RunToyAnimation("Celebrate"), Wait(LongestCelebration)}));
  if (_celebrationReceiver) _celebrationReceiver->SetActive(false);
}

Task<> WordFamilyRoundController::GiveUp() {
  co_await LoggingFailure(ShowCorrectAnswer());
  NextRound();
}

Task<> WordFamilyRoundController::ShowCorrectAnswer() {
  // The workspace puts its own choice into _currentDragTile while it builds the words, and a drag
  // by the child would overwrite it.
  BlockInput(true);
  return Workspace().ShowCorrectAnswer();
}

// Awaits the step and logs its failure. Only the end of the round ends the caller, too.
Task<> WordFamilyRoundController::LoggingFailure(Task<> step) {
  CancelToken round = RoundToken();
  try {
    co_await WaitFor(step, round);
  } catch (const OperationCancelledException&) {
  } catch (...) {
    Log::Exception(Error::Current());
  }
  // A cancelled step and a cancelled round both end in the empty catch above. This check tells
  // them apart: it throws only when the round itself is over.
  round.ThrowIfCancelled();
}

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
