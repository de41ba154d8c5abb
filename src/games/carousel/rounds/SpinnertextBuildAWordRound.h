#pragma once
#include "games/carousel/rounds/SpinnertextBaseRound.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The child builds six words, one on each mascot; the game's first two are guided. Help counts for each slot, slips for
// each word, and a word with fewer than three earns a point.
class SpinnertextBuildAWordRound final : public SpinnertextBaseRound {
 public:
  int GetScore() const override { return _roundScore; }

 private:
  IPromise<> CreateTiles(const Host::Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) override;
  IPromise<> GenerateRotationTiles();
  void ShuffleTiles();
  IPromise<> SetupMascots() override;

  void StartRound() override;  // of each word
  IPromise<> WalkTilesOnScreen();
  IPromise<> PlayRoundStartVO() { return _isGuidedGameplay ? PlayGuidedRoundStartVO() : PlayNormalRoundStartVO(); }
  IPromise<> PlayGuidedRoundStartVO();
  std::string SightWordOpeningKey() const;
  IPromise<> PlayNormalRoundStartVO();
  void LogPlaceTileQuestion(const std::string& letters);

  void OnWrongAnswer() override;
  IPromise<> WA1();
  IPromise<> SendWrongTileHome();
  IPromise<> SoundOutWord();
  void AskForTheRightTile();

  void OnCorrectAnswer() override;
  IPromise<> PlayContinueVO() override;
  void SendLeftoversAway();
  void FinishWord();
  void EndCurrentRotation();
  void EndCurrentRound();

  std::string _tileColor;
  int _numOfTotalRotations = 0;  // the words that are finished
  int _roundScore = 0;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
