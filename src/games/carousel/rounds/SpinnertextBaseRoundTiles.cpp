// How a round makes a word's tiles, and has the child fill the slots with them.
#include "games/carousel/rounds/SpinnertextBaseRound.h"
#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Round = SpinnertextBaseRound;

static Tile::Size SizeFor(const std::string& text) {
  auto length = Utf8::Decode(text).size();
  if (length == 1) return Tile::Size::Small;
  return length == 2 ? Tile::Size::Medium : Tile::Size::Large;
}

static std::string ReportedName(int tileIndex) { return Format("word_part_tile_{0}", tileIndex); }

// Making them

Round::TileRef Round::CreateTile(Tile::Size size, const std::string& color) {
  auto tile = TileFactory->Create<SpinnertextTile>(Vector3(0), size, nullptr, color);
  tile->SetIsDraggableEnabled(false);
  return tile;
}

Round::TileRef Round::SetupTileUsingLetterData(const LetterData& letter, const std::string& color) {
  auto tile = CreateTile(SizeFor(letter.Text), color);
  tile->Setup(letter.SoundId(), CurrentWord == "i" ? AsWritten(letter.Text) : letter.Text, Camera, letter.IsWord());
  tile->CanPlayVO = !letter.IsSilent();
  return tile;
}

Round::TileRef Round::CreateWordTile(const LetterData& word, const std::string& color) {
  auto tile = CreateTile(Tile::Size::Large, color);
  tile->Setup(word.Word, AsWritten(word.Text), Camera, /*isWordVO=*/true);
  return tile;
}

void Round::CreateLetterTiles(const std::string& color) {
  for (auto& letter : CurrentLetters()) {
    auto tile = Tiles.emplace_back(SetupTileUsingLetterData(letter, color));
    tile->SetRidingState(false);
    tile->TileTapEvent.Add({this, &Round::LogTileTap});
    GhostTiles.push_back(SetupTileUsingLetterData(letter, "ghost"));
  }
}

void Round::AimAtCurrentMascot(TileRef tile) {
  tile->SetTargets(Carousel->GetCurrentMascotCollider(), Carousel->GetCurrentMascotTargets());
}

// Offering them

void Round::AllowDragTiles() {
  OpenNextSlot();
  for (auto& tile : Tiles)
    if (!tile->CurrentTarget) Offer(tile);
  EnableAllTiles(true);
}

void Round::ForceDragNextTile() {
  OpenNextSlot();
  auto fits = [&](auto& tile) { return EqualIgnoringCase(tile->Text, NextSlot()->Text); };
  if (auto found = std::ranges::find_if(Tiles, fits); found != Tiles.end()) ForcedTileIndex = found - Tiles.begin();
  Offer(ForcedTile());
  for (auto& tile : Tiles) tile->SpeaksWhileLocked = true;
  _showDragHelpingHand = true;
  ShowHelpingHandDrag();
}

void Round::OpenNextSlot() {
  Carousel->EnableCurrentMascotTargets(false);
  NextSlot()->SetCanDrop(true);
}

void Round::Offer(const TileRef& tile) {
  tile->SetIsDraggableEnabled(true);
  tile->TilePickedUpEvent.Add({this, &Round::OnTilePickedUp});
  tile->TileDroppedEvent.Add({this, &Round::CheckIfAllTilesDragged});
}

void Round::EnableAllTiles(bool enable) {
  for (auto& tile : Tiles) tile->SetIsDraggableEnabled(enable);
}

void Round::StopListeningToDrops() {
  for (auto& tile : Tiles) tile->TileDroppedEvent.Remove({this, &Round::CheckIfAllTilesDragged});
}

void Round::ShowHelpingHandDrag() {
  // From the tile's feet, so that its letter stays in view.
  HelpingHand->TweenFromTo(ForcedTile()->RootPosition(), NextSlot()->Owner().Position(), 1.5s, /*isLooping=*/true,
                           /*continuePulsing=*/true);
}

void Round::ShowGhostTiles(bool show) {
  for (auto& slot : Carousel->GetCurrentMascotTargets()) slot->ShowGhostTile(show);
}

// What the child does with them

int Round::IndexOf(const TileRef& tile) const {
  auto found = std::find(Tiles.begin(), Tiles.end(), tile);
  return found == Tiles.end() ? -1 : found - Tiles.begin();
}

void Round::LogTileTap(TileRef tile) {
  GameAnalyticsReporter->LogTapEvent(Vector2(tile->CenterPosition()), ReportedName(IndexOf(tile)), tile->Text,
                                     /*isInteractable=*/true);
}

void Round::OnTilePickedUp(TileRef tile) {
  _currentlyDraggedTile = tile;
  _currentlyDraggedTileIndex = IndexOf(tile);
  GameAnalyticsReporter->LogDragBeginEvent(Vector2(tile->CenterPosition()), ReportedName(_currentlyDraggedTileIndex),
                                           tile->Text, /*isInteractable=*/true);
  HelpingHand->Hide();
  for (auto& other : Tiles) {
    if (other == tile) continue;
    other->LookAt(tile->Transform());
    other->SetIsDraggableEnabled(false);
  }
}

void Round::CheckIfAllTilesDragged() {
  for (auto& tile : Tiles) tile->LookAt(nullptr);
  auto slot = NextSlot();
  GameAnalyticsReporter->LogDragEndEvent(Vector2(_currentlyDraggedTile->CenterPosition()),
                                         ReportedName(_currentlyDraggedTileIndex),
                                         slot->HasTile() ? "tile_shelf" : "home");
  if (!slot->HasTile()) return _showDragHelpingHand ? ShowHelpingHandDrag() : EnableAllTiles(true);

  bool isRight = slot->HasCorrectAnswer();
  auto& answer = slot->Tile()->Text;
  if (LogBuildSubmit)
    GameAnalyticsReporter->LogSubmitEvent_Build(isRight, SubmitType(), answer, isRight ? answer : slot->Text);
  if (isRight)
    AcceptTile(slot->Tile());
  else if (!IsGuidedGameplay)
    OnWrongAnswer();
}

void Round::AcceptTile(TileRef tile) {
  tile->SetIsDraggableEnabled(false);
  tile->TilePickedUpEvent.Remove({this, &Round::OnTilePickedUp});
  StopListeningToDrops();
  std::erase(Tiles, tile);
  if (!IsGuidedGameplay) ShowGhostTiles(false);

  if (++ForcedDropzoneIndex == std::ssize(CurrentLetters())) {
    ForcedTileIndex = ForcedDropzoneIndex = 0;
    InactivityService->CancelTimer();
    PlaySubmitPrompt();
  } else if (IsGuidedGameplay) {
    ForceDragNextTile();
  } else {
    bool wasAskedFor = std::exchange(NumOfWAs, 0) > 1;  // then the idle prompt still names this tile
    if (wasAskedFor) InactivityService->SetState(FreeChoicePrompt(), CurrentWord);
    _showDragHelpingHand = false;
    AllowDragTiles();
  }
}

void Round::PlaySubmitPrompt() {
  for (auto& tile : Tiles) tile->SpeaksWhileLocked = false;
  _showDragHelpingHand = false;
  Carousel->PointAtSubmitButton();
  Carousel->EnableSubmitButton(true);
  Instruct(InactivityState::NarrBawThatsRightNowTapHere, CurrentWord);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
