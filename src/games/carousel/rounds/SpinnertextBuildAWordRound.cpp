#include "games/carousel/rounds/SpinnertextBuildAWordRound.h"

#include "legacy/util/PromiseUtilities.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using BuildRound = SpinnertextBuildAWordRound;

constexpr int GuidedWords = 2;

// A word's tiles

IPromise<> BuildRound::CreateTiles(const Shared<TileSetupInfo>& tileSetupInfo, const std::string& tileColor) {
  if (!TileFactory || !tileSetupInfo) return Promise<>::Resolved();
  TileFactory->Setup(tileSetupInfo);
  _tileColor = tileColor;
  return GenerateRotationTiles();
}

IPromise<> BuildRound::GenerateRotationTiles() {
  Tiles.clear();
  GhostTiles.clear();
  CurrentWord = RoundDataPayload->KeyToBuild(_numOfTotalRotations);
  FinalWordTile = CreateWordTile(RoundDataPayload->Words.at(CurrentWord), _tileColor);
  CreateLetterTiles(_tileColor);
  for (auto& distractor : RoundDataPayload->DistractorsToBuild(_numOfTotalRotations))
    Tiles.emplace_back(SetupTileUsingLetterData(distractor, _tileColor))->SetRidingState(false);
  ShuffleTiles();
  return Promise<>::Resolved();
}

// It avoids the second letter directly before the first.
void BuildRound::ShuffleTiles() {
  auto& letters = CurrentLetters();
  auto isUnwanted = [&](const TileRef& left, const TileRef& right) {
    return letters.size() > 1 && left->SoundId == letters[1].Phoneme && right->SoundId == letters[0].Phoneme;
  };
  for (int shuffles = 0; shuffles < MostShuffles; ++shuffles) {
    CollectionUtilities::Shuffle(Tiles);
    if (std::adjacent_find(Tiles.begin(), Tiles.end(), isUnwanted) == Tiles.end()) break;
  }
}

IPromise<> BuildRound::SetupMascots() {
  IsGuidedGameplay = RoundNumber == 1 && _numOfTotalRotations < GuidedWords;
  return Carousel->SetupMascots(*RoundDataPayload, Tiles, {FinalWordTile}, GhostTiles);
}

// Its opening

void BuildRound::StartRound() {
  LogBuildSubmit = true;
  std::vector<std::string> choices;
  for (auto& tile : Tiles) choices.push_back(tile->Text);
  GameAnalyticsReporter->LogStartRoundEvent_Build(RoundNumber - 1, AsWritten(CurrentWord), choices);
  Carousel->EnableRotateButton(false);
  Carousel->EnableSubmitButton(false);
  WalkTilesOnScreen()->Chain(this, &BuildRound::PlayRoundStartVO);
}

IPromise<> BuildRound::WalkTilesOnScreen() {
  if (!GameRoutineService) return Promise<>::Resolved();
  StartOnPattern();
  EnableAllTiles(false);
  std::vector<IPromise<>> walks;
  for (auto& tile : Tiles) walks.push_back(tile->WalkHome()->Then(this, &BuildRound::AimAtCurrentMascot, tile));
  return PromiseUtilities::All(walks);
}

IPromise<> BuildRound::PlayGuidedRoundStartVO() {
  if (!Carousel || Carousel->GetCurrentMascotTargets().empty()) return Promise<>::Resolved();
  ShowGhostTiles(true);
  auto opening = IsSightWord() ? Say(SightWordOpeningKey()) : Instruct(MakeTheWordPrompt(), CurrentWord);
  return opening->Chain(this, [this] {
    ForceDragNextTile();
    LogPlaceTileQuestion(ForcedTile()->Text);
    return IsSightWord() ? PlayDragHerePrompt() : Promise<>::Resolved();
  });
}

std::string BuildRound::SightWordOpeningKey() const {
  auto& lines = GameAudioData->NarratorVOBAWKeys;
  if (CurrentWord == "are") return lines.NarrBawPracticePromptAre;
  return Format(lines.NarrBawLookAtSaysItsNameFormat, CurrentWord);
}

IPromise<> BuildRound::PlayNormalRoundStartVO() {
  return Instruct(FreeChoicePrompt(), CurrentWord)->Then(this, [this] {
    LogPlaceTileQuestion(NextSlot()->Text);
    AllowDragTiles();
  });
}

void BuildRound::LogPlaceTileQuestion(const std::string& letters) {
  GameAnalyticsReporter->LogStartQuestionEvent_Build("place_tile", RoundNumber - 1, letters);
}

// A wrong tile. There is no third on one slot: after the second, only the right one can be dragged.

void BuildRound::OnWrongAnswer() {
  AddSlip(CurrentWord);
  InactivityService->PauseTimer();
  EnableAllTiles(false);
  StopListeningToDrops();
  CountWrongAnswer();

  WA1()->Then(this, [this] {
    if (NumOfWAs > 1) return AskForTheRightTile();
    InactivityService->ResumeTimer();
    AllowDragTiles();
  });
}

IPromise<> BuildRound::WA1() {
  auto& lines = GameAudioData->NarratorVOWAFBKeys;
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
  for (auto& slot : Carousel->GetCurrentMascotTargets()) {
    hops.push_back({slot, &ShelfAnchor::FocusGhostTile});
    hops.push_back({this, &BuildRound::Wait, 0.25s});
  }
  PromiseUtilities::Sequence(hops);

  auto& lines = GameAudioData->NarratorVOSharedKeys;
  bool isOneLetter = CurrentWord == "a" || CurrentWord == "i";
  return SayWithWord(isOneLetter ? lines.NarrElongatedFormat : lines.NarrElongatedSegmentedFormat);
}

void BuildRound::AskForTheRightTile() {
  auto& letters = CurrentLetters();
  auto& wanted = letters.size() > 1 ? letters[ForcedDropzoneIndex].Text : CurrentWord;
  Instruct(InactivityState::NarrBawWafbDragToTheCarouselFormat1, wanted)->Then(this, &BuildRound::ForceDragNextTile);
}

// The finished word

void BuildRound::OnCorrectAnswer() {
  GameAnalyticsReporter->LogEndQuestionEvent();
  InactivityService->CancelTimer();
  Carousel->FlashGuidePosts();
  PlayMascotTapSequence();
}

IPromise<> BuildRound::PlayContinueVO() {
  SendLeftoversAway();
  Wait(0.35s)->Chain(this, &BuildRound::Say, GameAudioData->NarratorVOBAWKeys.NarrBawGreat);
  PlayCelebrationAnimation();
  return Carousel->RotateCarousel()->Then(this, [this] {
    FinishWord();
    ++_numOfTotalRotations < WordsPerBuildRound ? EndCurrentRotation() : EndCurrentRound();
  });
}

void BuildRound::SendLeftoversAway() {
  Say(GameAudioData->SFXKeys.SfxTilesExit);
  EnableAllTiles(false);
  for (auto& tile : Tiles) tile->WalkOffScreen()->Then(tile, &SpinnertextTile::Destroy);
  Carousel->CleanupUnusedTiles();
}

void BuildRound::FinishWord() {
  LogRoundEnd();
  _roundScore += SpinnertextBaseRound::GetScore();
  ResetAllWAFValues();
  InactivityService->CancelTimer();
  CurrentWord.clear();
}

void BuildRound::EndCurrentRotation() {
  GenerateRotationTiles()->Chain(this, &BuildRound::SetupMascots)->Then(this, &BuildRound::StartRound);
}

void BuildRound::EndCurrentRound() {
  Say(GameAudioData->NarratorVOBAWKeys.NarrBawYouDidIt);
  Carousel->TriggerCelebrationParticle();
  Carousel->RotateOnce()->Chain(this, &BuildRound::Wait, 1s)->Then(this, &BuildRound::EndRound);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
