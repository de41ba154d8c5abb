#pragma once
#include "games/carousel/rewards/SpinnertextPhotoController.h"
#include "games/carousel/rounds/SpinnertextBaseRound.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The child presses the green button whenever the target word comes round, six times.
//
//   practice   the first two hits. The hand and the guideposts show when to press, and misses go unheard
//   play       the other four. At the third miss the child builds the word instead, and the round is lost
//   bonus      up to six more hits, until a miss, or two full turns without a hit
//   photos
class SpinnertextIdentifyAWordRound final : public SpinnertextBaseRound {
 private:
  IPromise<> CreateTiles(const Host::Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) override;
  IPromise<> SetupMascots() override;
  IPromise<> PlayRobotIntro() override;
  void StartRound() override;
  IPromise<> SayGo();

  void StartPractice();
  void OnTutorialCorrectAnswer();
  void CountPracticeHit();
  void ShowHideCarouselGuides();

  void OnCorrectAnswer() override;
  IPromise<> PlayCAAnimations();
  void CountHit();
  void RemindOfTheButton();
  void ShowAndEnableRotateButton();
  void PutButtonAway();

  void OnWrongAnswer() override;
  void PlayOn();
  IPromise<> WA1() { return Say(_gameAudioData->NarratorVOWAFBKeys.NarrItwWafbUhOh); }
  IPromise<> WA2();
  IPromise<> WA3();
  IPromise<> SetupTilesToDrag();
  IPromise<> PlayContinueVO() override;

  void EnterExtendedPlay(bool keepPlaying);
  void OnExtendedPlayCorrectAnswer();
  void OnExtendedPlayWrongAnswer();
  void CheckToAutoEndExtendedPlay();
  bool HasWonBonus() const;

  void PlayRoundCelebration();
  IPromise<> PlayRoundCelebrationVisuals();
  void OnCelebrationComplete();
  void EndRound() override;
  void Reset() override;
  void StartIdlePattern() override;

  TileList _finalWordTiles;  // by seat
  Host::Ref<SpinnertextPhotoController> _photoController;
  int _numOfCAs = 0, _numOfExtendedPlayCAs = 0;
  bool _isExtendedPlay = false;
  Host::Ref<Mascot> _extendedStartMascot;
  int _extendedPlayRevolutions = 0;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
