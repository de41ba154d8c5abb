/*
 * Carries a round from its start to its clean-up as one chain of promises, with the parts that
 * differ left to derived rounds. Setup must come before Play, because it wires the callbacks and
 * makes the tile handling that later steps use. Gameplay waits on a promise that a right answer or
 * ForceEnd resolves, and the chain then goes on to RoundCleanup, which ends by disposing of the
 * round. At most one prompt is current at a time, and its tidy-up is kept beside it. Failures of
 * prompts and side scripts meet in `_trouble`, which Play races against the chain.
 */
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"

#include "games/winter-word-house/rounds/RoundServices.h"
#include "games/winter-word-house/services/QuillfinchScoreService.h"
#include "games/winter-word-house/world/Cuckoo.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

void QuillfinchRoundBase::Describe(Description<QuillfinchRoundBase>& d) {
  using Self = QuillfinchRoundBase;
  d.Mark(Injects<&Self::_worldController, &Self::_birdHouseController, &Self::_elkoninBoxController,
                 &Self::_helpingHandService, &Self::_audioManager, &Self::_learningAnalyticsReporter,
                 &Self::_inactivityService, &Self::_chickadeeController, &Self::_roundManager, &Self::_timelineManager,
                 &Self::_scoreTreeController, &Self::_tileAssetManager, &Self::_sounds, &Self::_routineService,
                 &Self::_cuckooController, &Self::_scoreService>());
}

const RoundDataPayload& QuillfinchRoundBase::Data() const { return _roundManager->GetCurrentRoundData(); }

// Its course

void QuillfinchRoundBase::Setup() {
  // These callbacks point at this round, so RoundCleanup sets them to null again before the round
  // counts as destroyed.
  _birdHouseController->SetupSubmitButtonCallback({this, &QuillfinchRoundBase::OnSubmitPressed});
  _chickadeeController->SetupChickadeeTapCallback({this, &QuillfinchRoundBase::OnChickadeePressed});
  _cuckooController->AssignNewColor();
  _scoreDataPayload.Word = Word();

  // Captures the asset manager and not the round, so the tile handling, which the round owns, gets
  // no way back to the round through this callback.
  auto mouth = [assets = Ref(*_tileAssetManager)](const LetterTile& tile, const std::string& phoneme) {
    assets->PlayNoJumpTilePhonemeAnimation(tile, phoneme);
  };
  _tileHandling = Make<TileHandling>(_routineService, _audioManager, mouth);
}

IPromise<> QuillfinchRoundBase::Play() {
  // RoundGameplay merely starts the play; the returned promise is what makes the chain wait. After
  // a skip that promise is already resolved, so the chain passes straight through.
  auto gameplay = [this] {
    if (!_isSkipped) RoundGameplay();
    return _onRoundCompletePromise;
  };
  // The skip flag is read inside the lambdas, when each step's turn comes, so a ForceEnd during
  // the intro still prevents the gameplay and the outro. The clean-up has no such test and runs
  // after a skip too.
  auto course = Run({Await([this] { return PendulumWait(); }),
                     Await([this] { return _isSkipped ? Promise<>::Resolved() : RoundIntro(); }), Await(gameplay),
                     Await([this] { return _isSkipped ? Promise<>::Resolved() : RoundOutro(); }),
                     Do([this] { RoundCleanup(); })});
  // `_trouble` is never resolved, only failed, so it can end this race with an error but not with
  // success.
  return PromiseUtilities::Any({course, _trouble});
}

// Reports the start and does not wait. An override that waits must still see to it that the start
// is reported.
IPromise<> QuillfinchRoundBase::PendulumWait() {
  _learningAnalyticsReporter->StartRound(_roundManager->CurrentRoundIndex, Data());
  return Promise<>::Resolved();
}

void QuillfinchRoundBase::ForceEnd() {
  // Makes a second call do nothing. The flag is set before anything is cancelled or resolved, so
  // that steps which wake up below already see the skip.
  if (std::exchange(_isSkipped, true)) return;
  for (auto& [key, playing] : _skippableTimelines)
    if (IsPending(playing)) _timelineManager->SkipTimelineToEnd(key);
  EndPrompt();
  // The list is emptied before the scripts are cancelled, so whatever a cancellation sets off
  // cannot disturb the loop.
  for (auto& script : std::exchange(_sideSequences, {})) script->RequestCancel();
  SetInteractable(_draggableTiles, false);
  _elkoninBoxController->ToggleTrayTileInteractivity(false);
  StopIdleBreaks();
  // Resolved last, since the chain may then go straight on to the clean-up, which takes the round
  // apart.
  ResolveIfPending(_onPendulumPressedPromise);
  ResolveIfPending(_onRoundCompletePromise);
}

void QuillfinchRoundBase::RoundCleanup() {
  // Must run while `_tileForScoreTree` is still set, because it may have to put that tile on the
  // tree.
  if (_isSkipped) ResetScene();
  RecordScore();
  EndPrompt();
  StopIdleBreaks();
  _helpingHandService->Hide();

  _birdHouseController->SetupPendulumCallback(nullptr);
  _birdHouseController->SetupSubmitButtonCallback(nullptr);
  _birdHouseController->SetupSliderClickCallback(nullptr);
  _birdHouseController->ToggleAllInteractivity(false);
  _chickadeeController->SetupChickadeeTapCallback(nullptr);
  _chickadeeController->ToggleChickadeeInteractivity(false);
  Fire(_chickadeeController->View()->ChickadeeAnimator, ChickadeeAnimationTriggers::Reset);
  _worldController->ToggleReadAloudUi(false);

  // Asks about the tray before ClearElkoninBoxData empties it. Gaps are entries whose tile has
  // left the list, such as one taken for the outro.
  for (auto& tile : WithoutGaps(std::exchange(_draggableTiles, {})))
    if (!_elkoninBoxController->IsTileInTray(tile)) tile->Destroy();
  _elkoninBoxController->ClearElkoninBoxData();
  _tileForScoreTree = nullptr;
  // Comes last, because no script step runs once the round is marked destroyed.
  Dispose();
}

// Whatever the steps that were skipped or cut off would have left.
void QuillfinchRoundBase::ResetScene() {
  if (_tileForScoreTree) _scoreTreeController->AddTileToScoreTree(_tileForScoreTree);
  _worldController->ReturnToBirdHouse();

  auto cuckoo = _cuckooController->View();
  cuckoo->RootObject->SetPosition(_worldController->View()->OutOfSightTransform->Position());
  CutTo(cuckoo->CuckooAnimator, CuckooAnimationStates::Idle_In);

  CutTo(_birdHouseController->View()->BirdHouseAnimator, BirdHouseAnimationStates::DoorsClosed);
  _birdHouseController->ToggleHatch(false);
  _birdHouseController->ResetSliderPosition();
  // A skipped script may have turned a flag on without reaching the step that turns it off, so all
  // of them are cleared.
  for (auto flag : MembersOf<ChickadeeAnimationBools>())
    Switch(_chickadeeController->View()->ChickadeeAnimator, flag, false);
}

void QuillfinchRoundBase::Dispose() {
  // RoundCleanup disposes of the round itself, so a later call from its owner must do nothing. The
  // null tests below allow for a round that was never set up.
  if (IsDestroyed()) return;
  if (_inactivityService) _inactivityService->CancelTimer();
  if (_tileHandling) _tileHandling->Dispose();
  MarkDestroyed();
}

// Scripts

auto QuillfinchRoundBase::Say(SoundKey key, std::string variable, Duration before, Duration after) -> Step {
  // The arguments are copied into the step, because it runs after this call has returned. The
  // sound starts when the step's turn comes.
  return Await([=, this] { return _audioManager->PlayWithDelays(key, variable, before, after); });
}

auto QuillfinchRoundBase::Wait(Duration time) -> Step {
  return Await([=, this] { return _sounds->Wait(time); });
}

// The inner script is not started until the outer one reaches this step. Calling Run here directly
// would play it at once.
auto QuillfinchRoundBase::InTurn(Script script) -> Step {
  return Await([script] { return Run(script); });
}

IPromise<> QuillfinchRoundBase::Run(Script script) { return Games::Common::GuardedSequence(std::move(script)); }

void QuillfinchRoundBase::RunBeside(Script script) {
  _sideSequences.push_back(Run(std::move(script))->Catch(this, &QuillfinchRoundBase::OnScriptFailed));
}

void QuillfinchRoundBase::OnScriptFailed(const Error& error) {
  // Errors after a skip are dropped, and of several errors the first one counts, because a promise
  // can be settled only once.
  if (!_isSkipped && IsPending(_trouble)) _trouble->Fail(error);
}

IPromise<> QuillfinchRoundBase::Prompt(Script script, std::function<void()> tidyUp) {
  // Ends the previous prompt first, so its tidy-up cannot undo what the new one sets up.
  EndPrompt();
  auto over = Make<Promise<>>();
  // Stored before the script starts, so that it is ready even if the prompt ends at once. `over`
  // is resolved last, when those who wait for it find everything tidied.
  _afterPrompt = [this, tidyUp, over] {
    if (tidyUp) tidyUp();
    SetTilesLookAt(_draggableTiles, nullptr);
    SetTilesLookAt(_elkoninBoxController->GetAllTilesInTray(), nullptr);
    _inactivityService->PauseTimer(false);
    over->Resolve();
  };
  auto speech = _cancelableVoSequence = Run(std::move(script));
  // EndPrompt clears the field before it cancels a script, so an error from a cancelled script no
  // longer matches and is ignored. A failure of the current prompt still matches and is passed on.
  speech->Then(this, &QuillfinchRoundBase::EndPrompt)->Catch(this, [this, speech = Ref(*speech)](const Error& error) {
    if (_cancelableVoSequence == speech.Get()) OnScriptFailed(error);
  });
  return over;
}

void QuillfinchRoundBase::EndPrompt() {
  // Both fields are emptied before they are used. A nested call then finds nothing to do, and a
  // prompt started from the tidy-up is not wiped out. With no prompt running, this does nothing.
  if (auto speech = std::exchange(_cancelableVoSequence, nullptr)) speech->RequestCancel();
  if (auto afterPrompt = std::exchange(_afterPrompt, nullptr)) afterPrompt();
}

IPromise<> QuillfinchRoundBase::PlaySkippable(TimelineKeys key, const TimelineMetadata& metadata) {
  auto playing = _timelineManager->PlayTimeline(key, metadata);
  _skippableTimelines.emplace_back(key, playing);
  return playing;
}

// Idleness

void QuillfinchRoundBase::ListenForInactivity() {
  _inactivityService->SetupFeedbackCallback({this, &QuillfinchRoundBase::InactivityCallback});
}

void QuillfinchRoundBase::InterruptInactivity() {
  // The tidy-up lets the timer run again, so the restart comes after it and gives the child a full
  // wait.
  EndPrompt();
  _inactivityService->RestartTimer();
}

void QuillfinchRoundBase::StartIdleBreaks(const LetterTiles& tiles) {
  for (auto& tile : WithoutGaps(tiles)) {
    Fire(tile->View()->TileAnimator, TileTrigger::Reset);
    _tileHandling->SetIdleBreaks(tile, true);
  }
  _chickadeeController->ToggleChickadeeIdleBreaks(true);
}

void QuillfinchRoundBase::StopIdleBreaks() {
  _tileHandling->StopAllIdleBreaks();
  _chickadeeController->ToggleChickadeeIdleBreaks(false);
}

// Answers and score

void QuillfinchRoundBase::OfferCheckMark() {
  _helpingHandService->Show(_birdHouseController->View()->SubmitButtonHelpingHandPos->Position(),
                            /*continuePulsing=*/true);
  _birdHouseController->ToggleSubmitButtonInteractivity(true);
}

void QuillfinchRoundBase::AddAttempt(const std::vector<std::string>& answer, const std::string& target) {
  using SubmitType = QuillfinchLearningAnalyticsReporter::SubmitType;
  _helpingHandService->Hide();
  InterruptInactivity();
  _birdHouseController->ToggleSubmitButtonInteractivity(false);

  // The pieces are joined without a separator: {"sh", "i", "p"} becomes "ship", which is compared
  // with the target.
  auto attempt = fmt::to_string(fmt::join(answer, ""));
  _scoreDataPayload.Attempts.push_back({attempt});
  // The attempt has already been added, so the first one counts as 1 and is Normal; later ones are
  // Hint.
  auto type = NumAnswerAttempts() == 1 ? SubmitType::Normal : SubmitType::Hint;
  _learningAnalyticsReporter->Submit(attempt == target, type, answer, target);
  if (attempt == target) return _onRoundCompletePromise->Resolve();
  _sawWrongAnswerFeedback = true;
}

void QuillfinchRoundBase::RecordScore() {
  _scoreService->AddRoundScoreData(_scoreDataPayload);
  // A skipped round with no attempt has a count of 0 and earns nothing. One wrong attempt followed
  // by a skip has a count of 1, but the flag withholds the point.
  if (NumAnswerAttempts() == 1 && !_sawWrongAnswerFeedback) ++_scoreService->TotalGameScore;
  _learningAnalyticsReporter->EndRound(!_sawWrongAnswerFeedback, _sawWrongAnswerFeedback, NumAnswerAttempts());
}

void QuillfinchRoundBase::PutTileOnScoreTree() {
  // Added before the test below, so that this tile counts towards a complete tree.
  _scoreTreeController->AddTileToScoreTree(_tileForScoreTree);
  if (!_scoreTreeController->DidCompleteScoreTree()) _worldController->ReturnToBirdHouse();
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
