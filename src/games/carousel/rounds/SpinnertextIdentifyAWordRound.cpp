#include "games/carousel/rounds/SpinnertextIdentifyAWordRound.h"

#include "host/scene/Scenes.h"
#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using IdentifyRound = SpinnertextIdentifyAWordRound;

constexpr int PracticeHits = 2, HitsToWin = 6;

// The opening

// The letters wait off the stage, for a third miss. A word without a seat gets no tile.
IPromise<> IdentifyRound::CreateTiles(const Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) {
  CurrentWord = RoundDataPayload->TargetKey();
  TileFactory->Setup(tileSetupInfo);
  for (int seat = 0; seat < Carousel->SeatCount(); ++seat)
    _finalWordTiles.push_back(CreateWordTile(RoundDataPayload->AllWords.at(seat), tileColor));
  CreateLetterTiles(tileColor);
  return Promise<>::Resolved();
}

IPromise<> IdentifyRound::SetupMascots() {
  return Carousel->SetupMascots(*RoundDataPayload, Tiles, _finalWordTiles, GhostTiles);
}

IPromise<> IdentifyRound::PlayRobotIntro() {
  Carousel->RobotScoreboard().SetupForRound(CurrentWord);
  return Promise<>::Resolved();
}

void IdentifyRound::StartRound() {
  GameAnalyticsReporter->LogStartRoundEvent_Identify(RoundNumber - 1, CurrentWord);
  Carousel->ShowAllMascotWordTiles(/*immediate=*/true);
  _photoController = The<Scenes>().Find<SpinnertextPhotoController>();
  _photoController->Reset();
  DiscoService->IsActive = false;

  auto& lines = GameAudioData->NarratorVOITWKeys;
  PromiseUtilities::Sequence({{this, &IdentifyRound::SayWithWord, lines.NarrItwFindTheWordFormat},
                              {this, &IdentifyRound::Say, Format(lines.NarrItwTimesAndYouWinFormat, HitsToWin)},
                              {this, &IdentifyRound::Say, lines.NarrItwGetReady},
                              {this, &IdentifyRound::SayGo},
                              {this, &IdentifyRound::StartPractice}});
}

IPromise<> IdentifyRound::SayGo() {
  Carousel->ShowRotateButton(true);
  Carousel->ToggleGuidepostLights(true);
  return Say(GameAudioData->NarratorVOITWKeys.NarrItwGo);
}

// Practice

void IdentifyRound::StartPractice() {
  ListenToAnswers(false);
  Carousel->OnCorrectAnswer.Add({this, &IdentifyRound::OnTutorialCorrectAnswer});
  GameAnalyticsReporter->LogStartQuestionEvent("identify_question", RoundNumber - 1);
  Carousel->EnableRotateButton(true);
  Carousel->PointAtRotateButton();
  RemindOfTheButton();
}

void IdentifyRound::OnTutorialCorrectAnswer() {
  HelpingHand->Hide();
  Carousel->ToggleGuidepostLights(false);
  StartOnPattern();
  Carousel->OnCarouselRotated.Remove({this, &IdentifyRound::ShowHideCarouselGuides});
  PlayCAAnimations()->Then(this, &IdentifyRound::CountPracticeHit);
}

void IdentifyRound::CountPracticeHit() {
  Carousel->RobotScoreboard().AddCheckmark();
  Carousel->MaintainSpeed = ++_numOfCAs < PracticeHits;
  if (_numOfCAs < PracticeHits) return Carousel->OnCarouselRotated.Add({this, &IdentifyRound::ShowHideCarouselGuides});

  Carousel->OnCarouselRotated.Remove({this, &IdentifyRound::ShowHideCarouselGuides});
  Carousel->OnCorrectAnswer.Remove({this, &IdentifyRound::OnTutorialCorrectAnswer});
  ListenToAnswers(true);
}

void IdentifyRound::ShowHideCarouselGuides() {
  bool isTarget = Carousel->LastEnteredMascot()->Word == CurrentWord;
  Carousel->ToggleGuidepostLights(isTarget);
  if (isTarget)
    Carousel->PointAtRotateButton();
  else
    HelpingHand->Hide();
}

// Hits

void IdentifyRound::OnCorrectAnswer() {
  GameAnalyticsReporter->LogSubmitEvent_Identify(/*isCorrect=*/true, SubmitType());
  HelpingHand->Hide();
  if (IsGuidedGameplay) {
    PlayMascotTapSequence();
    return;
  }
  Carousel->EnableRotateButton(false);
  StartOnPattern();
  PlayCAAnimations()->Then(this, &IdentifyRound::CountHit);
}

IPromise<> IdentifyRound::PlayCAAnimations() {
  Carousel->FlashGuidePosts();
  return Carousel->LastEnteredMascot()->FinalWordTile->Speak();
}

void IdentifyRound::CountHit() {
  if (NumOfWAs < SlipsToFail) {
    Carousel->RobotScoreboard().AddCheckmark();
    ++_numOfCAs;
  }
  if (_numOfCAs < HitsToWin && NumOfWAs < SlipsToFail) {
    InactivityService->RestartTimer();
    return Carousel->EnableRotateButton(true);
  }
  GameAnalyticsReporter->LogEndQuestionEvent_Identify(_numOfCAs, NumOfWAs);
  GameAnalyticsReporter->LogStartQuestionEvent("identify_bonus", RoundNumber - 1);
  PlayRoundCelebration();
}

// The button

void IdentifyRound::RemindOfTheButton() {
  InactivityService->SetState(InactivityState::NarrItwTapTheButtonWhenYouSeeTheWordFormat, CurrentWord);
}

void IdentifyRound::ShowAndEnableRotateButton() {
  Carousel->ShowRotateButton(true)->Then(this, [this] {
    Carousel->EnableRotateButton(true);
    if (std::exchange(IsGuidedGameplay, false)) Carousel->PointAtRotateButton();
  });
}

void IdentifyRound::PutButtonAway() {
  Carousel->ShowRotateButton(false);
  Carousel->EnableRotateButton(false);
}

// Misses

void IdentifyRound::OnWrongAnswer() {
  GameAnalyticsReporter->LogSubmitEvent_Identify(/*isCorrect=*/false, SubmitType());
  InactivityService->PauseTimer();
  auto mascot = Carousel->LastEnteredMascot();
  AddSlip(mascot->Word);
  mascot->PlayAnimation(Mascot::AnimationState::WA);
  PutButtonAway();
  CountWrongAnswer();

  if (NumOfWAs == 1)
    WA1()->Then(this, &IdentifyRound::PlayOn);
  else if (NumOfWAs == 2)
    WA2()->Then(this, &IdentifyRound::PlayOn)->Then(this, [this] { Carousel->RobotScoreboard().Flip(); });
  else
    WA3();
}

void IdentifyRound::PlayOn() {
  InactivityService->RestartTimer();
  ShowAndEnableRotateButton();
}

IPromise<> IdentifyRound::WA2() {
  Carousel->SlowDown();
  Carousel->RobotScoreboard().Flip();
  auto& reminder = GameAudioData->NarratorVOWAFBKeys.NarrItwWafbRememberWereLookingForTheWordFormat;
  return WA1()->Chain(this, &IdentifyRound::SayWithWord, reminder);
}

// The first mascot always has the target word.
IPromise<> IdentifyRound::WA3() {
  return PromiseUtilities::Sequence({{this, [this] { return Carousel->RotateToTargetMascot(0); }},
                                     {this, [this] { return Carousel->GetCurrentMascot()->SplitOutTiles(Tiles); }},
                                     {this, [this] { return Carousel->GetCurrentMascot()->RemoveAllTiles(); }},
                                     {this, &IdentifyRound::SetupTilesToDrag}});
}

IPromise<> IdentifyRound::SetupTilesToDrag() {
  EnableAllTiles(false);
  for (auto& tile : Tiles) AimAtCurrentMascot(tile);
  IsGuidedGameplay = true;
  FinalWordTile = _finalWordTiles.front();
  Carousel->ForceLastEnteredMascot(Carousel->GetCurrentMascot());
  Carousel->RobotScoreboard().Flip();

  if (!IsSightWord()) return Instruct(MakeTheWordPrompt(), CurrentWord)->Then(this, &IdentifyRound::ForceDragNextTile);
  ForceDragNextTile();
  return PlayDragHerePrompt();
}

IPromise<> IdentifyRound::PlayContinueVO() {
  if (_isExtendedPlay) DiscoService->IsActive = true;
  if (NumOfWAs >= SlipsToFail) {
    EnterExtendedPlay(/*keepPlaying=*/false);
    return Promise<>::Resolved();
  }
  return Say(GameAudioData->NarratorVOWAFBKeys.NarrItwWafbGreatLetsTryAnother)
      ->Then(this, &IdentifyRound::ShowAndEnableRotateButton);
}

// The bonus phase

void IdentifyRound::EnterExtendedPlay(bool keepPlaying) {
  _isExtendedPlay = true;
  DiscoService->IsActive = true;
  ListenToAnswers(false);
  if (!keepPlaying) return PlayRoundCelebration();

  Carousel->OnCorrectAnswer.Add({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
  Carousel->OnWrongAnswer.Add({this, &IdentifyRound::OnExtendedPlayWrongAnswer});
  Carousel->OnCarouselRotated.Add({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  InactivityService->SetState(InactivityState::None);
  _extendedStartMascot = Carousel->LastEnteredMascot();
  _extendedPlayRevolutions = 0;
  ShowAndEnableRotateButton();
}

// The button stays on meanwhile, so a miss may have ended the phase before this hit is counted.
void IdentifyRound::OnExtendedPlayCorrectAnswer() {
  InactivityService->RestartTimer();
  Carousel->OnCarouselRotated.Remove({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  RemindOfTheButton();
  PlayCAAnimations()->Then(this, [this] {
    if (HasWonBonus()) return;
    Carousel->RobotScoreboard().AddCheckmark();
    ++_numOfExtendedPlayCAs;
    bool isStillOn = Carousel->OnCorrectAnswer.Contains({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
    if (HasWonBonus() && isStillOn) PlayRoundCelebration();
  });
}

void IdentifyRound::OnExtendedPlayWrongAnswer() {
  InactivityService->CancelTimer();
  PlayRoundCelebration();
}

void IdentifyRound::CheckToAutoEndExtendedPlay() {
  if (Carousel->LastEnteredMascot() == _extendedStartMascot && ++_extendedPlayRevolutions > 1)
    OnExtendedPlayWrongAnswer();
}

bool IdentifyRound::HasWonBonus() const { return _numOfExtendedPlayCAs == HitsToWin; }

// Celebrating, after the sixth hit and again after the bonus phase

void IdentifyRound::PlayRoundCelebration() {
  StartOnPattern();
  Carousel->OnCorrectAnswer.Remove({this, &IdentifyRound::OnExtendedPlayCorrectAnswer});
  Carousel->OnWrongAnswer.Remove({this, &IdentifyRound::OnExtendedPlayWrongAnswer});
  Carousel->OnCarouselRotated.Remove({this, &IdentifyRound::CheckToAutoEndExtendedPlay});
  PutButtonAway();
  PlayRoundCelebrationVisuals()->Then(this, &IdentifyRound::OnCelebrationComplete);
}

IPromise<> IdentifyRound::PlayRoundCelebrationVisuals() {
  Carousel->TriggerCelebrationParticle();
  if (_isExtendedPlay) return Say(GameAudioData->NarratorVOBAWKeys.NarrBawYouDidIt);

  auto& lines = GameAudioData->NarratorVOITWKeys;
  return PromiseUtilities::Sequence({{this, &IdentifyRound::Say, lines.NarrItwNiceWork},
                                     {this, [this] { Carousel->RobotScoreboard().ResetCheckmarks(); }},
                                     {this, &IdentifyRound::Say, lines.NarrGeneralKeepGoing}});
}

void IdentifyRound::OnCelebrationComplete() {
  if (!_isExtendedPlay) return EnterExtendedPlay(/*keepPlaying=*/true);

  InactivityService->CancelTimer();
  Say(HasWonBonus() ? GameAudioData->SFXKeys.SfxExtendedPlayWin : GameAudioData->SFXKeys.SfxExtendedPlayLose);
  int photoCount = std::min(_numOfCAs + _numOfExtendedPlayCAs, SpinnertextPhotoController::MostPhotos);
  _photoController->PlayPhotoSequence(photoCount, HasWonBonus(), Carousel, Camera, IsLastRound)
      ->Then(this, &IdentifyRound::EndRound);
}

void IdentifyRound::EndRound() {
  GameAnalyticsReporter->LogEndQuestionEvent_Identify(_numOfExtendedPlayCAs, HasWonBonus() ? 0 : 1);
  LogRoundEnd();
  _numOfCAs = _numOfExtendedPlayCAs = 0;
  _isExtendedPlay = false;
  SpinnertextBaseRound::EndRound();
}

void IdentifyRound::Reset() {
  if (_photoController) _photoController->Reset();
  SpinnertextBaseRound::Reset();
  _finalWordTiles.clear();
}

void IdentifyRound::StartIdlePattern() {
  SpinnertextBaseRound::StartIdlePattern();
  if (_isExtendedPlay) DiscoService->IsActive = true;
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
