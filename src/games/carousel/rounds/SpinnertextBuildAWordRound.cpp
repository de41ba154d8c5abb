/*
 * Has several words built letter by letter, one after another. CreateTiles makes the tiles of the
 * first word; each word then goes through SetupMascots, StartRound and, once built,
 * PlayContinueVO, which either loops back through GenerateRotationTiles or ends the round.
 * _numOfTotalRotations drives that loop: it picks the word and its distractors, decides on
 * guidance and stops the round. The steps are chained promises, so whatever must wait for a voice
 * or a walk has to hang on the promise before it.
 */
#include "games/carousel/rounds/SpinnertextBuildAWordRound.h"

#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using BuildRound = SpinnertextBuildAWordRound;

constexpr int GuidedWords = 2;

// A word's tiles

IPromise<> BuildRound::CreateTiles(const Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) {
  if (!_tileFactory || !tileSetupInfo) return Promise<>::Resolved();
  _tileFactory->Setup(tileSetupInfo);
  // Kept because the later words get their tiles through EndCurrentRotation, which does not pass
  // through here again.
  _tileColor = tileColor;
  return GenerateRotationTiles();
}

IPromise<> BuildRound::GenerateRotationTiles() {
  _tiles.clear();
  _ghostTiles.clear();
  _currentWord = _roundDataPayload->KeyToBuild(_numOfTotalRotations);
  _finalWordTile = CreateWordTile(_roundDataPayload->Words.at(_currentWord), _tileColor);
  CreateLetterTiles(_tileColor);
  for (auto& distractor : _roundDataPayload->DistractorsToBuild(_numOfTotalRotations))
    _tiles.emplace_back(SetupTileUsingLetterData(distractor, _tileColor))->SetRidingState(false);
  // Comes after the distractors have joined, or they would all stand at the end of the list.
  ShuffleTiles();
  return Promise<>::Resolved();
}

// It avoids the second letter directly before the first.
void BuildRound::ShuffleTiles() {
  auto& letters = CurrentLetters();
  // It compares sounds and not tiles, so a distractor with the same sound counts too. For "at", a
  // t tile directly before an a tile calls for another shuffle; after MostShuffles tries the last
  // order stands as it is.
  auto isUnwanted = [&](const TileRef& left, const TileRef& right) {
    return letters.size() > 1 && left->SoundId == letters[1].Phoneme && right->SoundId == letters[0].Phoneme;
  };
  for (int shuffles = 0; shuffles < MostShuffles; ++shuffles) {
    CollectionUtilities::Shuffle(_tiles);
    if (std::adjacent_find(_tiles.begin(), _tiles.end(), isUnwanted) == _tiles.end()) break;
  }
}

IPromise<> BuildRound::SetupMascots() {
  // Set anew for each word, before StartRound leads to the prompt that depends on it. In round 1
  // the counts 0 and 1 are guided and 2 is not.
  _isGuidedGameplay = _roundNumber == 1 && _numOfTotalRotations < GuidedWords;
  return _carousel->SetupMascots(*_roundDataPayload, _tiles, {_finalWordTile}, _ghostTiles);
}

// Its opening

void BuildRound::StartRound() {
  _logBuildSubmit = true;
  std::vector<std::string> choices;
  for (auto& tile : _tiles) choices.push_back(tile->Text);
  _gameAnalyticsReporter->LogStartRoundEvent_Build(_roundNumber - 1, AsWritten(_currentWord), choices);
  _carousel->EnableRotateButton(false);
  _carousel->EnableSubmitButton(false);
  WalkTilesOnScreen()->Chain(this, &BuildRound::PlayRoundStartVO);
}

// All tiles walk at once, and each is aimed at the mascot when it arrives. The promise resolves
// after the last one, so the prompt does not start while tiles are still walking.
IPromise<> BuildRound::WalkTilesOnScreen() {
  if (!_gameRoutineService) return Promise<>::Resolved();
  StartOnPattern();
  EnableAllTiles(false);
  std::vector<IPromise<>> walks;
  for (auto& tile : _tiles) walks.push_back(tile->WalkHome()->Then(this, &BuildRound::AimAtCurrentMascot, tile));
  return PromiseUtilities::All(walks);
}

IPromise<> BuildRound::PlayGuidedRoundStartVO() {
  if (!_carousel || _carousel->GetCurrentMascotTargets().empty()) return Promise<>::Resolved();
  ShowGhostTiles(true);
  auto opening = IsSightWord() ? Say(SightWordOpeningKey()) : Instruct(MakeTheWordPrompt(), _currentWord);
  return opening->Chain(this, [this] {
    ForceDragNextTile();
    LogPlaceTileQuestion(ForcedTile()->Text);
    return IsSightWord() ? PlayDragHerePrompt() : Promise<>::Resolved();
  });
}

std::string BuildRound::SightWordOpeningKey() const {
  auto& lines = _gameAudioData->NarratorVOBAWKeys;
  if (_currentWord == "are") return lines.NarrBawPracticePromptAre;
  return Format(lines.NarrBawLookAtSaysItsNameFormat, _currentWord);
}

IPromise<> BuildRound::PlayNormalRoundStartVO() {
  return Instruct(FreeChoicePrompt(), _currentWord)->Then(this, [this] {
    LogPlaceTileQuestion(NextSlot()->Text);
    AllowDragTiles();
  });
}

void BuildRound::LogPlaceTileQuestion(const std::string& letters) {
  _gameAnalyticsReporter->LogStartQuestionEvent_Build("place_tile", _roundNumber - 1, letters);
}

// A wrong tile. There is no third on one slot: after the second, only the right one can be dragged.

void BuildRound::OnWrongAnswer() {
  AddSlip(_currentWord);
  _inactivityService->PauseTimer();
  EnableAllTiles(false);
  StopListeningToDrops();
  // Counted before the feedback, since the step after it reads _numOfWAs: 1 lets the child drag
  // freely again, 2 asks for the right tile.
  CountWrongAnswer();

  WA1()->Then(this, [this] {
    if (_numOfWAs > 1) return AskForTheRightTile();
    _inactivityService->ResumeTimer();
    AllowDragTiles();
  });
}

IPromise<> BuildRound::WA1() {
  auto& lines = _gameAudioData->NarratorVOWAFBKeys;
  // Each step waits for the one before. The wrong tile has to be out of its slot, and the ghosts
  // shown, before SoundOutWord makes the slots hop.
  return PromiseUtilities::Sequence({{this, &BuildRound::Say, lines.NarrItwWafbUhOh},
                                     {this, &BuildRound::SendWrongTileHome},
                                     {this, &BuildRound::ShowGhostTiles, true},
                                     {this, &BuildRound::Say, lines.NarrBawWafbListen},
                                     {this, &BuildRound::Wait, 1s},
                                     {this, &BuildRound::SoundOutWord}});
}

IPromise<> BuildRound::SendWrongTileHome() {
  return NextSlot()->HasTile() ? NextSlot()->RemoveTile(/*animateToStart=*/true) : Promise<>::Resolved();
}

// The slots hop in turn beside the voice, which alone is waited for.
IPromise<> BuildRound::SoundOutWord() {
  Promise<>::Factories hops;
  for (auto& slot : _carousel->GetCurrentMascotTargets()) {
    hops.push_back({slot, &ShelfAnchor::FocusGhostTile});
    hops.push_back({this, &BuildRound::Wait, 0.25s});
  }
  PromiseUtilities::Sequence(hops);

  auto& lines = _gameAudioData->NarratorVOSharedKeys;
  bool isOneLetter = _currentWord == "a" || _currentWord == "i";
  return SayWithWord(isOneLetter ? lines.NarrElongatedFormat : lines.NarrElongatedSegmentedFormat);
}

void BuildRound::AskForTheRightTile() {
  auto& letters = CurrentLetters();
  // A word of one letter is asked for as a whole; otherwise the text is that of the letter for the
  // forced slot.
  auto& wanted = letters.size() > 1 ? letters[_forcedDropzoneIndex].Text : _currentWord;
  Instruct(InactivityState::NarrBawWafbDragToTheCarouselFormat1, wanted)->Then(this, &BuildRound::ForceDragNextTile);
}

// The finished word

void BuildRound::OnCorrectAnswer() {
  _gameAnalyticsReporter->LogEndQuestionEvent();
  _inactivityService->CancelTimer();
  _carousel->FlashGuidePosts();
  PlayMascotTapSequence();
}

IPromise<> BuildRound::PlayContinueVO() {
  SendLeftoversAway();
  Wait(0.35s)->Chain(this, &BuildRound::Say, _gameAudioData->NarratorVOBAWKeys.NarrBawGreat);
  PlayCelebrationAnimation();
  return _carousel->RotateCarousel()->Then(this, [this] {
    FinishWord();
    // The count rises before it is compared, so the sixth word makes it 6 and ends the round
    // instead of asking for a seventh.
    ++_numOfTotalRotations < WordsPerBuildRound ? EndCurrentRotation() : EndCurrentRound();
  });
}

void BuildRound::SendLeftoversAway() {
  Say(_gameAudioData->SFXKeys.SfxTilesExit);
  EnableAllTiles(false);
  for (auto& tile : _tiles) tile->WalkOffScreen()->Then(tile, &SpinnertextTile::Destroy);
  _carousel->CleanupUnusedTiles();
}

void BuildRound::FinishWord() {
  LogRoundEnd();
  // The base scores this word alone, while the override returns the running total: with 2 points
  // so far, a good word makes 3, but the override would make 4. The reset below has to wait until
  // the slips are scored.
  _roundScore += SpinnertextBaseRound::GetScore();
  ResetAllWAFValues();
  _inactivityService->CancelTimer();
  _currentWord.clear();
}

void BuildRound::EndCurrentRotation() {
  GenerateRotationTiles()->Chain(this, &BuildRound::SetupMascots)->Then(this, &BuildRound::StartRound);
}

void BuildRound::EndCurrentRound() {
  Say(_gameAudioData->NarratorVOBAWKeys.NarrBawYouDidIt);
  _carousel->TriggerCelebrationParticle();
  _carousel->RotateOnce()->Chain(this, &BuildRound::Wait, 1s)->Then(this, &BuildRound::EndRound);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
