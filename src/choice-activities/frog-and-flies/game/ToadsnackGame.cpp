/*
 * Runs the game as a chain of coroutines that share the model's state. StartRound leads to
 * StartQuestion, which opens the input once the flies are up; a tap gives the choice to the model,
 * and the check mark confirms it. The model's events then start one of three feedback scripts: a
 * wrong answer that is not final reopens the input, while the others end in OnQuestionFinished,
 * which goes on to the next question, the next round or the end. Initialize must come before
 * StartFirstRound.
 */
#include "choice-activities/frog-and-flies/game/ToadsnackGame.h"

#include "host/frame/Chance.h"
#include "host/tweens/Tweens.h"

namespace Ombrel::Toadsnack {
using namespace Host;
using enum FrogSoundAddresses;

constexpr Duration PromptFliesDelay = 500ms, BugResizeDuration = 500ms, VoPauseDelay = 200ms;
constexpr Duration InitialInactiveTimeLimit = 10s, SubsequentInactiveTimeLimit = 30s, InstructionDelay = 750ms;
constexpr Duration OpenLilyPadsBuffer = 300ms, CloseLilyPadsBuffer = 1s, FrogGrabDelay = 2s, FinalDelay = 2s;
constexpr Duration CelebrationTransitionDuration = 500ms;
constexpr float DegreesToRotate = 60, DegreesPerSecond = 30;
// 60 degrees at 30 a second take 2 seconds, for the board's turn and the camera's move alike.
constexpr Duration TransitionDuration{DegreesToRotate / DegreesPerSecond};

void ToadsnackGame::Describe(Description<ToadsnackGame>& d) {
  using Self = ToadsnackGame;
  d.Field("_uiController", &Self::_uiController)
      .Field("_sfxPlayer", &Self::_sfxPlayer)
      .Field("_gameboardTransform", &Self::_gameboardTransform)
      .Field("_animations", &Self::_animations)
      .Field("_introTimeline", &Self::_introTimeline)
      .Field("_cameraController", &Self::_cameraController)
      .Field("_roundControllers", &Self::_roundControllers)
      .Field("_frogColors", &Self::_frogColors)
      .Method("PlayIntroSfx", &Self::PlayIntroSfx)
      .Method("PlayIntroVo", &Self::PlayIntroVo);
}

// Beginning

void ToadsnackGame::Initialize(Shared<ToadsnackCoreModel> model, Shared<ImageLoader> imageLoader) {
  using Self = ToadsnackGame;
  _model = std::move(model);
  // Comes before any island is set up or handler added, so an unfit lesson throws with none of
  // that done. It reads _model, which must be set by then.
  CheckPlayable();
  The<Chance>().Shuffle(_frogColors);
  // Each island takes its own entry of the shuffled colors; at() throws if there are fewer colors
  // than islands.
  for (int i = 0; auto& island : _roundControllers) island->Initialize(_model, imageLoader, _frogColors.at(i++));

  _introTimeline->SetSpeed(0);  // it holds its first picture
  _introTimeline->Play();
  _uiController->ShowCheckmarkButton(false);

  _uiController->OnCheckMarkPressed.Add({this, &Self::ConfirmedChoice});
  _model->OnPlayerChoseCorrectAnswer.Add({this, &Self::ChoseCorrectAnswer});
  _model->OnPlayerChoseWrongAnswer.Add({this, &Self::ChoseWrongAnswer});
  _model->OnPlayerChoseWrongAnswerFinal.Add({this, &Self::ChoseWrongAnswerFinal});
  _input = _gameboardTransform->Add<ToadsnackInput>();
  _input->OnClickedFly.Add({this, &Self::ClickedChoice});
  _input->OnClickedPrompt.Add({this, &Self::ClickedPrompt});
}

void ToadsnackGame::CheckPlayable() const {
  int rounds = _model->Data.DefaultRoundCount, islands = std::ssize(_roundControllers);
  if (rounds < 1 || rounds > islands)
    throw ArgumentException(Format("The frog can't play {0} rounds: it has {1} islands", rounds, islands));
  // Only rounds without video use up an island: with video, A, video, B, round A is checked
  // against island 0 and B against island 1. The count is checked first because this indexing has
  // no bounds check.
  for (int i = 0; auto& round : _model->Data.Payload.RoundDatas())
    if (!round.IsVideo()) _roundControllers[i++]->CheckPlayable(round);
}

void ToadsnackGame::PlayIntroVo() { PlayVo(std::string(NameOf(toad_snack_intro_vo))).Forget(); }

Task<> ToadsnackGame::StartFirstRound() {
  _introTimeline->SetSpeed(1);
  _introTimeline->Play();
  co_await _introTimeline->UntilStopped(_lifetime);
  // The scene may have gone during the wait, so the timeline is tested before the game goes on.
  if (!_introTimeline) co_return;
  PassOverVideoRounds();
  // Started but not awaited, so this task ends here and does not stay open for the rest of the
  // game.
  StartRound().Forget();
}

// Asking

Task<> ToadsnackGame::StartRound() {
  co_await _uiController->IndicateRound(_model->State.CurrentDefaultRoundIndex());
  Island().Reset();
  StartQuestion().Forget();
  OnRoundStarted.Raise();
}

Task<> ToadsnackGame::StartQuestion() {
  Round().SetupPromptWords();
  co_await Wait(PromptFliesDelay);
  // No idle timer yet, since the child can't answer before all the flies have come.
  co_await PlayInstructions(/*startInactiveTimer=*/false, /*cancelInactiveTimer=*/true);

  // The flies need their words before the loop below can look up a position by word.
  Round().AssignWordsToFlies();
  for (auto& word : Round().GetFlyWords()) {
    Island().GoUp(Round().GetPositionOfFlyFromText(word));
    co_await Wait(PromptFliesDelay);
    co_await PlayVo(_model->GetWordVoAddress(word));
  }

  LetChildAnswer();
  StartInactiveTimer().Forget();
  OnQuestionStarted.Raise();
}

// Says the instruction and then each prompt. Renewing _instructions cancels an earlier run, and a
// tap or confirmation cancels this one: if a fly is tapped during the first prompt, the second is
// never said.
Task<> ToadsnackGame::PlayInstructions(bool startInactiveTimer, bool cancelInactiveTimer) {
  CancelToken token = CancelInstructions();
  if (cancelInactiveTimer) CancelInactiveTimer();

  co_await PlayAndAwaitVoWithDelay(_model->CurrentQuestion().InstructionVoAddress, PromptFliesDelay);
  // A copy, because the loop waits inside and the round's own list might change meanwhile.
  for (auto& prompt : std::vector(Round().Prompts())) {
    if (token.IsCancelled()) co_return;
    co_await EnlargePromptDuringVO(prompt, PromptFliesDelay);
  }
  // After a cancellation the timer is left to whatever cancelled this run.
  if (startInactiveTimer && !token.IsCancelled()) StartInactiveTimer().Forget();
}

void ToadsnackGame::LetChildAnswer() {
  _uiController->ShowReplayButton(true);
  _input->InputState = ToadsnackInput::State::AnswerSelect;
}

// Answering

Task<> ToadsnackGame::ClickedChoice(std::string answerChoice, FlyPosition position) {
  OnElementClicked.Raise("toad_snack_fly");
  // The model hears of the choice before the timer restarts, because the timer's code reads
  // CurrentChoiceWord.
  std::string wordVo = _model->ChoseAnswer(answerChoice);
  StartInactiveTimer().Forget();
  Island().LookAtBug(position);
  Round().SelectFly(position);
  CancelToken token = CancelInstructions();
  _uiController->ShowCheckmarkButton(true);
  co_await PlaySfx(toad_snack_select_sfx);
  // Another tap during the select sound renews the token, so only the word tapped last is spoken.
  if (!token.IsCancelled()) co_await PlayVo(wordVo);
}

Task<> ToadsnackGame::ClickedPrompt(Ref<PromptController> promptController) {
  OnElementClicked.Raise("toad_snack_prompt");
  CancelInstructions();
  StartInactiveTimer().Forget();
  co_await EnlargePromptDuringVO(promptController, 0s);
}

Task<> ToadsnackGame::ConfirmedChoice() {
  // Closed before the sound plays, so no tap can change the choice between the press and the
  // model's verdict.
  _input->InputState = ToadsnackInput::State::Paused;
  _uiController->ShowCheckmarkButton(false);
  _uiController->ShowReplayButton(false);
  CancelInstructions();
  CancelInactiveTimer();
  co_await PlaySfx(toad_snack_confirm_sfx);
  _model->ConfirmedChoice();
}

// Reminding

CancelToken ToadsnackGame::CancelInactiveTimer() {
  // With nothing chosen, a reminder may have left the flies enlarged, so they shrink at once. A
  // standing choice keeps its look.
  if (!_model->State.CurrentChoiceWord) Round().ChangeSizeOfAllFlies(false);
  return _inactiveTimer.Renew();
}

void ToadsnackGame::OnPause(bool isPaused) {
  // Acts on resuming only, and only while an answer is awaited; in a script the timer must stay
  // off.
  if (isPaused || _input->InputState != ToadsnackInput::State::AnswerSelect) return;
  // Makes the next wait the initial 10 seconds again, not the 30 that follow a reminder.
  _model->State.HasGivenInactiveFeedback = false;
  StartInactiveTimer().Forget();
}

// A confirmation cancels the token, so no reminder can cut into the feedback.
Task<> ToadsnackGame::StartInactiveTimer() {
  // Taking a new token stops the earlier loop, so restarts don't pile up reminders.
  CancelToken token = CancelInactiveTimer();
  while (!token.IsCancelled()) {
    co_await Wait(_model->State.HasGivenInactiveFeedback ? SubsequentInactiveTimeLimit : InitialInactiveTimeLimit);
    if (token.IsCancelled()) co_return;
    _model->State.HasGivenInactiveFeedback = true;
    // The choice is read after the wait, so the reminder fits what the child has done by then.
    co_await (_model->State.CurrentChoiceWord ? RemindToConfirm(token) : RemindToChoose(token));
  }
}

Task<> ToadsnackGame::RemindToChoose(CancelToken token) {
  // The flies stay large for 750 ms while the instructions begin. Both flags are false because the
  // calling loop goes on by itself, and cancelling the timer here would cancel that very loop.
  co_await WhenAll(
      {PulseFlies(InstructionDelay), PlayInstructions(/*startInactiveTimer=*/false, /*cancelInactiveTimer=*/false)});
  if (token.IsCancelled()) co_return;
  co_await PlayVo(_model->CurrentQuestion().UnselectedInactivityVoAddress);
  if (token.IsCancelled()) co_return;
  PlaySfx(toad_snack_unselected_double_sfx).Forget();
  co_await PulseFlies(BugResizeDuration);
  co_await Wait(BugResizeDuration);
}

Task<> ToadsnackGame::RemindToConfirm(CancelToken token) {
  co_await PlayVo(_model->CurrentQuestion().SelectedInactivityVoAddress);
  if (token.IsCancelled()) co_return;
  _uiController->BounceCheckMarkButton();
  PlaySfx(toad_snack_double_bounce_sfx).Forget();
}

Task<> ToadsnackGame::PulseFlies(Duration time) {
  Round().ChangeSizeOfAllFlies(true);
  co_await Wait(time);
  Round().ChangeSizeOfAllFlies(false);
}

// Feedback

Task<> ToadsnackGame::ChoseCorrectAnswer(std::string correctAnswerFeedback) {
  OnPlayerGotFeedback.Raise(true);
  // Looked up before the waits and before EatCorrectAnswer clears the choice.
  FlyPosition correct = PositionOf(_model->CurrentQuestionCorrectAnswerWord());

  Island().HideOtherFlies(correct);
  co_await ReachForFly(true);
  Round().SetFlyCorrect(correct, true);
  co_await PlaySfx(toad_snack_ca_sfx);
  co_await PlayVo(correctAnswerFeedback);
  co_await EatCorrectAnswer();
  co_await OnQuestionFinished();
}

Task<> ToadsnackGame::ChoseWrongAnswer(Explanation highlightData) {
  OnPlayerGotFeedback.Raise(false);
  // Kept in a local, because CurrentChoiceWord is cleared below while the position is still
  // needed.
  FlyPosition chosen = PositionOf(*_model->State.CurrentChoiceWord);

  co_await ReachForFly(false);
  Island().ResetFrog();
  for (auto& line : highlightData) {
    if (line.IsFlyWord) Island().GrowFly(chosen);
    co_await Explain(line);
    if (line.IsFlyWord) Island().ShrinkFly(chosen);
  }

  // Cleared before the input opens and the timer restarts, so that the next reminder asks for a
  // choice and not for a confirmation.
  _model->State.CurrentChoiceWord = nullptr;
  Round().DeselectFly(chosen);
  LetChildAnswer();
  // The input is already open, so the child may tap during the repeat. The timer starts here only
  // if the repeat runs to its end.
  co_await PlayInstructions(/*startInactiveTimer=*/true, /*cancelInactiveTimer=*/true);
}

Task<> ToadsnackGame::ChoseWrongAnswerFinal(Explanation highlightData) {
  OnPlayerGotFeedback.Raise(false);
  FlyPosition chosen = PositionOf(*_model->State.CurrentChoiceWord);
  FlyPosition correct = PositionOf(_model->CurrentQuestionCorrectAnswerWord());

  // The frog reaches twice: first for the chosen fly, then, once the right one has been pointed
  // out, for that.
  co_await ReachForFly(false);
  Round().DeselectFly(chosen);
  Island().LookAtBug(correct);
  Island().GrowFly(correct);
  co_await PlayVo(_model->CurrentQuestion().FinalWrongAnswerVoAddress);
  Island().ShrinkFly(correct);
  co_await Wait(BugResizeDuration);

  co_await ReachForFly(true);
  Round().SetFlyCorrect(correct, true);
  for (auto& line : highlightData) {
    if (!line.IsFlyWord) {
      co_await Explain(line);
      continue;
    }
    // The frog has the fly by now, so it grows in the mouth, not in its place on the island as in
    // ChoseWrongAnswer.
    Island().GrowFlyInMouth(correct);
    co_await PlayVo(line.VoAddress);
    Island().ShrinkFlyInMouth(correct);
    co_await Wait(BugResizeDuration);
  }
  co_await EatCorrectAnswer();
  co_await OnQuestionFinished();
}

Task<> ToadsnackGame::ReachForFly(bool isCorrect) {
  // The verdict is set before the confirmation that sets the frog going. The wait is a fixed 2
  // seconds and does not follow the animation.
  Island().SetCorrectAnswer(isCorrect);
  Island().ConfirmSelection();
  co_await Wait(FrogGrabDelay);
}

Task<> ToadsnackGame::Explain(HighlightData line) {
  if (!line.IsPromptWord) return PlayAndAwaitVoWithDelay(line.VoAddress, VoPauseDelay);
  // The line's own address is passed along, to be heard in place of the prompt's usual one.
  return EnlargePromptDuringVO(Round().GetPromptControllerByWord(line.Text), VoPauseDelay, line.VoAddress);
}

Task<> ToadsnackGame::EatCorrectAnswer() {
  Island().FrogEat();
  co_await Island().WaitUntilFrogIsDoneEating();
  Island().Reset();
  // Leaves no choice standing, so the next question starts with the idle timer in its choosing
  // state.
  _model->State.CurrentChoiceWord = nullptr;
}

// Moving on

Task<> ToadsnackGame::OnQuestionFinished() {
  OnQuestionEnded.Raise();
  Island().ShowAllFlies(false);
  // Between questions of a round only the model moves on; the lily pads, the celebration and the
  // turn wait for the last one.
  if (!_model->IsLastQuestionOfRound()) {
    _model->GoToNextQuestion();
    co_return StartQuestion().Forget();
  }

  co_await PlayChainSequence();
  OnRoundEnded.Raise();
  co_await _cameraController->TransitionToCelebrationCamera(CelebrationTransitionDuration);
  co_await Island().PlayCelebrationAnimation();
  co_await (_model->IsLastDefaultRound() ? OnLastRoundComplete() : TransitionRound());
}

Task<> ToadsnackGame::PlayChainSequence() {
  auto words = _model->GetCurrentRoundLilyPadWords();
  Island().CloseFrogMouth();
  // The pads get their words before the camera arrives, and before OpenLilyPad addresses them by
  // index.
  Round().SetupLilyPads(words);
  co_await _cameraController->TransitionToChainCamera();
  co_await Wait(OpenLilyPadsBuffer);

  for (int i = 0; i < std::ssize(words); ++i) {
    Round().OpenLilyPad(i);
    co_await Wait(PromptFliesDelay);
    co_await PlayVo(words[i].VoAddress);
  }

  co_await Wait(CloseLilyPadsBuffer);
  co_await Round().CloseLilyPads();
  co_await Wait(CloseLilyPadsBuffer);
}

Task<> ToadsnackGame::TransitionRound() {
  co_await Wait(PromptFliesDelay);
  // From here Round() and Island() follow the model to the new round, so the mouth closed below is
  // the next frog's.
  _model->GoToNextRound();
  PassOverVideoRounds();
  Island().CloseFrogMouth();

  PlaySfx(toad_snack_board_turn_sfx).Forget();
  _cameraController->TransitionToDefaultCamera(TransitionDuration);
  // Reckoned from the present angle, so turns add up: from 0 to -60, then to -120.
  float yaw = _gameboardTransform->LocalAngles().y - DegreesToRotate;
  co_await Tweens::TurnLocal(_gameboardTransform, FromEuler({0, yaw, 0}), TransitionDuration).Done(_lifetime);
  // The board may have gone during the turn; then no round starts.
  if (_gameboardTransform) StartRound().Forget();
}

Task<> ToadsnackGame::OnLastRoundComplete() {
  co_await Wait(FinalDelay);
  OnCompleteActivity.Raise();
}

// The entry point has shown the first; no later one is played.
void ToadsnackGame::PassOverVideoRounds() {
  while (_model->IsCurrentRoundVideoRound()) _model->GoToNextRound();
}

// Lines for the scripts

Task<> ToadsnackGame::PlayAndAwaitVoWithDelay(std::string voAddress, Duration delay) {
  co_await PlayVo(voAddress);
  co_await Wait(delay);
}

Task<> ToadsnackGame::EnlargePromptDuringVO(Ref<PromptController> promptController, Duration delayAfterVO,
                                            std::string audioAddress) {
  promptController->DisplayImage();
  // Outcome catches a cut-off line as a value, so the prompt returns to its size before the error
  // is thrown on and ends the script.
  Error cutOff = co_await PlayVo(audioAddress.empty() ? promptController->PromptVoAddress : audioAddress).Outcome();
  // If the game has ended, the prompt may be gone too, so it is not touched.
  Lifetime().ThrowIfCancelled();
  promptController->ResetSize();
  if (cutOff) cutOff.Throw();
  co_await Wait(delayAfterVO);
}

}  // namespace Ombrel::Toadsnack
