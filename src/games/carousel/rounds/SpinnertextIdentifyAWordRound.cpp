/*
 * Runs the round in which a word is spotted on a turning carousel. StartRound plays the
 * instructions and opens practice; after the second practice hit, CountHit and OnWrongAnswer
 * decide between playing on, winning and losing. A win passes through PlayRoundCelebration twice,
 * and _isExtendedPlay tells the first pass, which leads into the bonus, from the last, which leads
 * to the photos. A loss sets that flag at once and so skips the bonus. The phases differ in which
 * handlers sit on the carousel's events, so each has to take its own off before the next begins.
 */
#include "games/carousel/rounds/SpinnertextIdentifyAWordRound.h"

#include "host/scene/Scenes.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using IdentifyRound = SpinnertextIdentifyAWordRound;

// Practice hits count towards the six, so four are left afterwards. HitsToWin is also the goal of
// the bonus phase.
constexpr int PracticeHits = 2, HitsToWin = 6;

// The opening

// The letters wait off the stage, for a third miss. A word without a seat gets no tile.
IPromise<> IdentifyRound::CreateTiles(const Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) {
  _currentWord = _roundDataPayload->TargetKey();
  _tileFactory->Setup(tileSetupInfo);
  // The seat number picks the word and gives the tile its place in the list, so AllWords needs an
  // entry for each seat. The tile of seat 0 is the one that SetupTilesToDrag takes.
  for (int seat = 0; seat < _carousel->SeatCount(); ++seat)
    _finalWordTiles.push_back(CreateWordTile(_roundDataPayload->AllWords.at(seat), tileColor));
  CreateLetterTiles(tileColor);
  return Promise<>::Resolved();
}

IPromise<> IdentifyRound::SetupMascots() {
  return _carousel->SetupMascots(*_roundDataPayload, _tiles, _finalWordTiles, _ghostTiles);
}

IPromise<> IdentifyRound::PlayRobotIntro() {
  _carousel->RobotScoreboard().SetupForRound(_currentWord);
  return Promise<>::Resolved();
}

void IdentifyRound::StartRound() {
  _gameAnalyticsReporter->LogStartRoundEvent_Identify(_roundNumber - 1, _currentWord);
  _carousel->ShowAllMascotWordTiles(/*immediate=*/true);
  _photoController = The<Scenes>().Find<SpinnertextPhotoController>();
  _photoController->Reset();
  _discoService->IsActive = false;

  auto& lines = _gameAudioData->NarratorVOITWKeys;
  // Each line waits for the one before. SayGo only shows the button; it is enabled in
  // StartPractice, after the last line, when the practice handler is in place.
  PromiseUtilities::Sequence({{this, &IdentifyRound::SayWithWord, lines.NarrItwFindTheWordFormat},
                              {this, &IdentifyRound::Say, Format(lines.NarrItwTimesAndYouWinFormat, HitsToWin)},
                              {this, &IdentifyRound::Say, lines.NarrItwGetReady},
                              {this, &IdentifyRound::SayGo},
                              {this, &IdentifyRound::StartPractice}});
}

IPromise<> IdentifyRound::SayGo() {
  _carousel->ShowRotateButton(true);
  _carousel->ToggleGuidepostLights(true);
  return Say(_gameAudioData->NarratorVOITWKeys.NarrItwGo);
}

// Practice

void IdentifyRound::StartPractice() {
  ListenToAnswers(false);
  _carousel->OnCorrectAnswer.Add({this, &IdentifyRound::OnTutorialCorrectAnswer});
  _gameAnalyticsReporter->LogStartQuestionEvent("identify_question", _roundNumber - 1);
  _carousel->EnableRotateButton(true);
  _carousel->PointAtRotateButton();
  RemindOfTheButton();
}

void IdentifyRound::OnTutorialCorrectAnswer() {
  _helpingHand->Hide();
  _carousel->ToggleGuidepostLights(false);
  StartOnPattern();
  // Taken off while the word is spoken, or a mascot coming round could bring the hand and the
  // lights back. CountPracticeHit adds it again if practice goes on.
  _carousel->OnCarouselRotated.Remove({this, &IdentifyRound::ShowHideCarouselGuides});
  PlayCAAnimations()->Then(this, &IdentifyRound::CountPracticeHit);
}

void IdentifyRound::CountPracticeHit() {
  _carousel->RobotScoreboard().AddCheckmark();
  // The count rises inside the comparison, and the next line reads the new value: the first hit
  // gives 1 and keeps the speed, the second gives 2 and ends practice.
  _carousel->MaintainSpeed = ++_numOfCAs < PracticeHits;
  if (_numOfCAs < PracticeHits) return _carousel->OnCarouselRotated.Add({this, &IdentifyRound::ShowHideCarouselGuides});

  _carousel->OnCarouselRotated.Remove({this, &IdentifyRound::ShowHideCarouselGuides});
  _carousel->OnCorrectAnswer.Remove({this, &IdentifyRound::OnTutorialCorrectAnswer});
  ListenToAnswers(true);
}

void IdentifyRound::ShowHideCarouselGuides() {
  bool isTarget = _carousel->LastEnteredMascot()->Word == _currentWord;
  _carousel->ToggleGuidepostLights(isTarget);
  if (isTarget)
    _carousel->PointAtRotateButton();
  else
    _helpingHand->Hide();
}

// Hits

void IdentifyRound::OnCorrectAnswer() {
  _gameAnalyticsReporter->LogSubmitEvent_Identify(/*isCorrect=*/true, SubmitType());
  _helpingHand->Hide();
  // After a third miss this handler is reached by building the word and not by pressing the
  // button, so it leads to the tap sequence and adds no hit.
  if (_isGuidedGameplay) {
    PlayMascotTapSequence();
    return;
  }
  // Off until CountHit, so that a second press while the word is spoken cannot count the same
  // mascot twice.
  _carousel->EnableRotateButton(false);
  StartOnPattern();
  PlayCAAnimations()->Then(this, &IdentifyRound::CountHit);
}

IPromise<> IdentifyRound::PlayCAAnimations() {
  _carousel->FlashGuidePosts();
  return _carousel->LastEnteredMascot()->FinalWordTile->Speak();
}

void IdentifyRound::CountHit() {
  if (_numOfWAs < SlipsToFail) {
    _carousel->RobotScoreboard().AddCheckmark();
    ++_numOfCAs;
  }
  if (_numOfCAs < HitsToWin && _numOfWAs < SlipsToFail) {
    _inactivityService->RestartTimer();
    return _carousel->EnableRotateButton(true);
  }
  _gameAnalyticsReporter->LogEndQuestionEvent_Identify(_numOfCAs, _numOfWAs);
  _gameAnalyticsReporter->LogStartQuestionEvent("identify_bonus", _roundNumber - 1);
  PlayRoundCelebration();
}

// The button

void IdentifyRound::RemindOfTheButton() {
  _inactivityService->SetState(InactivityState::NarrItwTapTheButtonWhenYouSeeTheWordFormat, _currentWord);
}

void IdentifyRound::ShowAndEnableRotateButton() {
  _carousel->ShowRotateButton(true)->Then(this, [this] {
    _carousel->EnableRotateButton(true);
    // Guidance ends here. The flag is read and cleared in one step, so the hand points at the
    // button once and later calls leave it out.
    if (std::exchange(_isGuidedGameplay, false)) _carousel->PointAtRotateButton();
  });
}

void IdentifyRound::PutButtonAway() {
  _carousel->ShowRotateButton(false);
  _carousel->EnableRotateButton(false);
}

// Misses

void IdentifyRound::OnWrongAnswer() {
  _gameAnalyticsReporter->LogSubmitEvent_Identify(/*isCorrect=*/false, SubmitType());
  _inactivityService->PauseTimer();
  auto mascot = _carousel->LastEnteredMascot();
  // The slip is booked on the word that was wrongly picked, not on the target word.
  AddSlip(mascot->Word);
  mascot->PlayAnimation(Mascot::AnimationState::WA);
  PutButtonAway();
  CountWrongAnswer();

  if (_numOfWAs == 1)
    WA1()->Then(this, &IdentifyRound::PlayOn);
  else if (_numOfWAs == 2)
    WA2()->Then(this, &IdentifyRound::PlayOn)->Then(this, [this] { _carousel->RobotScoreboard().Flip(); });
  else
    WA3();
}

void IdentifyRound::PlayOn() {
  _inactivityService->RestartTimer();
  ShowAndEnableRotateButton();
}

IPromise<> IdentifyRound::WA2() {
  _carousel->SlowDown();
  _carousel->RobotScoreboard().Flip();
  auto& reminder = _gameAudioData->NarratorVOWAFBKeys.NarrItwWafbRememberWereLookingForTheWordFormat;
  return WA1()->Chain(this, &IdentifyRound::SayWithWord, reminder);
}

// The first mascot always has the target word.
IPromise<> IdentifyRound::WA3() {
  // The mascot is looked up inside each step and not when the list is made, because the current
  // one is known only after the turn has finished.
  return PromiseUtilities::Sequence({{this, [this] { return _carousel->RotateToTargetMascot(0); }},
                                     {this, [this] { return _carousel->GetCurrentMascot()->SplitOutTiles(_tiles); }},
                                     {this, [this] { return _carousel->GetCurrentMascot()->RemoveAllTiles(); }},
                                     {this, &IdentifyRound::SetupTilesToDrag}});
}

IPromise<> IdentifyRound::SetupTilesToDrag() {
  EnableAllTiles(false);
  for (auto& tile : _tiles) AimAtCurrentMascot(tile);
  // Makes OnCorrectAnswer treat the next success as a built word.
  _isGuidedGameplay = true;
  _finalWordTile = _finalWordTiles.front();
  _carousel->ForceLastEnteredMascot(_carousel->GetCurrentMascot());
  _carousel->RobotScoreboard().Flip();

  // Other words hear the instruction before a tile can be dragged; a sight word gets its tile
  // first, and the prompt follows.
  if (!IsSightWord()) return Instruct(MakeTheWordPrompt(), _currentWord)->Then(this, &IdentifyRound::ForceDragNextTile);
  ForceDragNextTile();
  return PlayDragHerePrompt();
}

IPromise<> IdentifyRound::PlayContinueVO() {
  if (_isExtendedPlay) _discoService->IsActive = true;
  if (_numOfWAs >= SlipsToFail) {
    // The lost round goes straight to the last celebration. The flag set in there makes
    // OnCelebrationComplete go on to the photos instead of opening a bonus.
    EnterExtendedPlay(/*keepPlaying=*/false);
    return Promise<>::Resolved();
  }
  return Say(_gameAudioData->NarratorVOWAFBKeys.NarrItwWafbGreatLetsTryAnother)
      ->Then(this, &IdentifyRound::ShowAndEnableRotateButton);
}

// The bonus phase

void IdentifyRound::EnterExtendedPlay(bool keepPlaying) {
  _isExtendedPlay = true;
  _discoService->IsActive = true;
  ListenToAnswers(false);
  if (!keepPlaying) return PlayRoundCelebration();

  _carousel->OnCorrectAnswer.Add({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
  _carousel->OnWrongAnswer.Add({this, &IdentifyRound::OnExtendedPlayWrongAnswer});
  _carousel->OnCarouselRotated.Add({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  _inactivityService->SetState(InactivityState::None);
  // The mark from which CheckToAutoEndExtendedPlay counts full turns.
  _extendedStartMascot = _carousel->LastEnteredMascot();
  _extendedPlayRevolutions = 0;
  ShowAndEnableRotateButton();
}

// The button stays on meanwhile, so a miss may have ended the phase before this hit is counted.
void IdentifyRound::OnExtendedPlayCorrectAnswer() {
  _inactivityService->RestartTimer();
  // The first hit takes the turn check off and nothing here puts it back, so from then on the
  // phase ends by a miss or by the sixth hit.
  _carousel->OnCarouselRotated.Remove({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  RemindOfTheButton();
  PlayCAAnimations()->Then(this, [this] {
    if (HasWonBonus()) return;
    _carousel->RobotScoreboard().AddCheckmark();
    ++_numOfExtendedPlayCAs;
    // PlayRoundCelebration removes this handler, so its absence shows that a miss has already
    // started the celebration. Without the test a sixth hit could start it a second time.
    bool isStillOn = _carousel->OnCorrectAnswer.Contains({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
    if (HasWonBonus() && isStillOn) PlayRoundCelebration();
  });
}

void IdentifyRound::OnExtendedPlayWrongAnswer() {
  _inactivityService->CancelTimer();
  PlayRoundCelebration();
}

void IdentifyRound::CheckToAutoEndExtendedPlay() {
  // The count rises only when the starting mascot comes by: its first return makes 1 and play goes
  // on, its second makes 2 and ends the phase.
  if (_carousel->LastEnteredMascot() == _extendedStartMascot && ++_extendedPlayRevolutions > 1)
    OnExtendedPlayWrongAnswer();
}

bool IdentifyRound::HasWonBonus() const { return _numOfExtendedPlayCAs == HitsToWin; }

// Celebrating, after the sixth hit and again after the bonus phase

void IdentifyRound::PlayRoundCelebration() {
  StartOnPattern();
  _carousel->OnCorrectAnswer.Remove({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
  _carousel->OnWrongAnswer.Remove({this, &IdentifyRound::OnExtendedPlayWrongAnswer});
  _carousel->OnCarouselRotated.Remove({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  PutButtonAway();
  PlayRoundCelebrationVisuals()->Then(this, &IdentifyRound::OnCelebrationComplete);
}

IPromise<> IdentifyRound::PlayRoundCelebrationVisuals() {
  _carousel->TriggerCelebrationParticle();
  if (_isExtendedPlay) return Say(_gameAudioData->NarratorVOBAWKeys.NarrBawYouDidIt);

  auto& lines = _gameAudioData->NarratorVOITWKeys;
  return PromiseUtilities::Sequence({{this, &IdentifyRound::Say, lines.NarrItwNiceWork},
                                     {this, [this] { _carousel->RobotScoreboard().ResetCheckmarks(); }},
                                     {this, &IdentifyRound::Say, lines.NarrGeneralKeepGoing}});
}

void IdentifyRound::OnCelebrationComplete() {
  if (!_isExtendedPlay) return EnterExtendedPlay(/*keepPlaying=*/true);

  _inactivityService->CancelTimer();
  Say(HasWonBonus() ? _gameAudioData->SFXKeys.SfxExtendedPlayWin : _gameAudioData->SFXKeys.SfxExtendedPlayLose);
  // Practice hits count too, so a round lost right after practice still has 2 photos to ask for,
  // and 6 hits with 4 in the bonus ask for 10, up to MostPhotos.
  int photoCount = std::min(_numOfCAs + _numOfExtendedPlayCAs, SpinnertextPhotoController::MostPhotos);
  _photoController->PlayPhotoSequence(photoCount, HasWonBonus(), _carousel, _camera, _isLastRound)
      ->Then(this, &IdentifyRound::EndRound);
}

void IdentifyRound::EndRound() {
  // Has to come before the counters are cleared, as HasWonBonus reads one of them. A bonus that
  // was not won is logged with one wrong answer.
  _gameAnalyticsReporter->LogEndQuestionEvent_Identify(_numOfExtendedPlayCAs, HasWonBonus() ? 0 : 1);
  LogRoundEnd();
  _numOfCAs = _numOfExtendedPlayCAs = 0;
  _isExtendedPlay = false;
  SpinnertextBaseRound::EndRound();
}

void IdentifyRound::Reset() {
  // A reset may come before StartRound has looked the controller up.
  if (_photoController) _photoController->Reset();
  SpinnertextBaseRound::Reset();
  _finalWordTiles.clear();
}

void IdentifyRound::StartIdlePattern() {
  SpinnertextBaseRound::StartIdlePattern();
  if (_isExtendedPlay) _discoService->IsActive = true;
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
