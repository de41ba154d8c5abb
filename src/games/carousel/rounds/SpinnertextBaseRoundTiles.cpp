// How a round makes a word's tiles, and has the child fill the slots with them.
#include "games/carousel/rounds/SpinnertextBaseRound.h"
#include "host/text/Utf8.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Round = SpinnertextBaseRound;

constexpr float HandFromTheLeft = -80;  // degrees

static Tile::Size SizeFor(const std::string& text) {
  auto length = Utf8::Decode(text).size();
  if (length == 1) return Tile::Size::Small;
  return length == 2 ? Tile::Size::Medium : Tile::Size::Large;
}

static std::string ReportedName(int tileIndex) { return Format("word_part_tile_{0}", tileIndex); }

// Making them

Round::TileRef Round::CreateTile(Tile::Size size, const std::string& color) {
  auto tile = _tileFactory->Create<SpinnertextTile>(Vector3(0), size, nullptr, color);
  tile->SetIsDraggableEnabled(false);
  return tile;
}

Round::TileRef Round::SetupTileUsingLetterData(const LetterData& letter, const std::string& color) {
  auto tile = CreateTile(SizeFor(letter.Text), color);
  tile->Setup(letter.SoundId(), _currentWord == "i" ? AsWritten(letter.Text) : letter.Text, _camera, letter.IsWord());
  tile->CanPlayVO = !letter.IsSilent();
  return tile;
}

Round::TileRef Round::CreateWordTile(const LetterData& word, const std::string& color) {
  auto tile = CreateTile(Tile::Size::Large, color);
  tile->Setup(word.Word, AsWritten(word.Text), _camera, /*isWordVO=*/true);
  return tile;
}

void Round::CreateLetterTiles(const std::string& color) {
  for (auto& letter : CurrentLetters()) {
    auto tile = _tiles.emplace_back(SetupTileUsingLetterData(letter, color));
    tile->SetRidingState(false);
    tile->TileTapEvent.Add({this, &Round::LogTileTap});
    _ghostTiles.push_back(SetupTileUsingLetterData(letter, "ghost"));
  }
}

void Round::AimAtCurrentMascot(TileRef tile) {
  tile->SetTargets(_carousel->GetCurrentMascotCollider(), _carousel->GetCurrentMascotTargets());
}

// Offering them

void Round::AllowDragTiles() {
  OpenNextSlot();
  for (auto& tile : _tiles)
    if (!tile->CurrentTarget) Offer(tile);
  EnableAllTiles(true);
}

void Round::ForceDragNextTile() {
  OpenNextSlot();
  auto fits = [&](auto& tile) { return EqualIgnoringCase(tile->Text, NextSlot()->Text); };
  if (auto found = std::ranges::find_if(_tiles, fits); found != _tiles.end()) _forcedTileIndex = found - _tiles.begin();
  Offer(ForcedTile());
  for (auto& tile : _tiles) tile->SpeaksWhileLocked = true;
  _showDragHelpingHand = true;
  ShowHelpingHandDrag();
}

void Round::OpenNextSlot() {
  _carousel->EnableCurrentMascotTargets(false);
  NextSlot()->SetCanDrop(true);
}

void Round::Offer(const TileRef& tile) {
  tile->SetIsDraggableEnabled(true);
  tile->TilePickedUpEvent.Add({this, &Round::OnTilePickedUp});
  tile->TileDroppedEvent.Add({this, &Round::CheckIfAllTilesDragged});
}

void Round::EnableAllTiles(bool enable) {
  for (auto& tile : _tiles) tile->SetIsDraggableEnabled(enable);
}

void Round::StopListeningToDrops() {
  for (auto& tile : _tiles) tile->TileDroppedEvent.Remove({this, &Round::CheckIfAllTilesDragged});
}

void Round::ShowHelpingHandDrag() {
  // It holds the tile below its letter, which stays in view, and reaches in from the left if no other waits there.
  auto tile = ForcedTile();
  auto isLeft = [&](auto& other) { return other->HomePosition().x < tile->HomePosition().x; };
  _helpingHand->OverrideRotation(std::ranges::none_of(_tiles, isLeft) ? HandFromTheLeft : 0);
  Vector3 grip = (tile->CenterPosition() - tile->RootPosition()) * 0.4f;
  _helpingHand->TweenFromTo(tile->HomePosition() + grip, NextSlot()->Owner().Position() + grip, 1.5s,
                            /*isLooping=*/true, /*continuePulsing=*/true);
}

void Round::ShowGhostTiles(bool show) {
  for (auto& slot : _carousel->GetCurrentMascotTargets()) slot->ShowGhostTile(show);
}

// What the child does with them

int Round::IndexOf(const TileRef& tile) const {
  auto found = std::find(_tiles.begin(), _tiles.end(), tile);
  return found == _tiles.end() ? -1 : found - _tiles.begin();
}

void Round::LogTileTap(TileRef tile) {
  _gameAnalyticsReporter->LogTapEvent(Vector2(tile->CenterPosition()), ReportedName(IndexOf(tile)), tile->Text,
                                      /*isInteractable=*/true);
}

void Round::OnTilePickedUp(TileRef tile) {
  _currentlyDraggedTile = tile;
  _currentlyDraggedTileIndex = IndexOf(tile);
  _gameAnalyticsReporter->LogDragBeginEvent(Vector2(tile->CenterPosition()), ReportedName(_currentlyDraggedTileIndex),
                                            tile->Text, /*isInteractable=*/true);
  _helpingHand->Hide();
  for (auto& other : _tiles) {
    if (other == tile) continue;
    other->LookAt(tile->Transform());
    other->SetIsDraggableEnabled(false);
  }
}

void Round::CheckIfAllTilesDragged() {
  for (auto& tile : _tiles) tile->LookAt(nullptr);
  auto slot = NextSlot();
  _gameAnalyticsReporter->LogDragEndEvent(Vector2(_currentlyDraggedTile->CenterPosition()),
                                          ReportedName(_currentlyDraggedTileIndex),
                                          slot->HasTile() ? "tile_shelf" : "home");
  if (!slot->HasTile()) return _showDragHelpingHand ? ShowHelpingHandDrag() : EnableAllTiles(true);

  bool isRight = slot->HasCorrectAnswer();
  auto& answer = slot->Tile()->Text;
  if (_logBuildSubmit)
    _gameAnalyticsReporter->LogSubmitEvent_Build(isRight, SubmitType(), answer, isRight ? answer : slot->Text);
  if (isRight) return AcceptTile(slot->Tile());
  if (_isGuidedGameplay) return;
  EnableAllTiles(false);
  Wait(SpinnertextTile::FlightTime)->Then(this, &Round::OnWrongAnswer);
}

void Round::AcceptTile(TileRef tile) {
  tile->SetIsDraggableEnabled(false);
  tile->TilePickedUpEvent.Remove({this, &Round::OnTilePickedUp});
  StopListeningToDrops();
  std::erase(_tiles, tile);
  if (!_isGuidedGameplay) ShowGhostTiles(false);

  if (++_forcedDropzoneIndex == std::ssize(CurrentLetters())) {
    _forcedTileIndex = _forcedDropzoneIndex = 0;
    _inactivityService->CancelTimer();
    Wait(SpinnertextTile::FlightTime)->Then(this, &Round::PlaySubmitPrompt);
  } else if (_isGuidedGameplay) {
    ForceDragNextTile();
  } else {
    bool wasAskedFor = std::exchange(_numOfWAs, 0) > 1;  // then the idle prompt still names this tile
    if (wasAskedFor) _inactivityService->SetState(FreeChoicePrompt(), _currentWord);
    _showDragHelpingHand = false;
    AllowDragTiles();
  }
}

void Round::PlaySubmitPrompt() {
  for (auto& tile : _tiles) tile->SpeaksWhileLocked = false;
  _showDragHelpingHand = false;
  _helpingHand->ResetRotation();
  _carousel->PointAtSubmitButton();
  _carousel->EnableSubmitButton(true);
  Instruct(InactivityState::NarrBawThatsRightNowTapHere, _currentWord);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
