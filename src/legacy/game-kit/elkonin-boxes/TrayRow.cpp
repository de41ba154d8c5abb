/*
 * Lays out the slots of a tray, keeps track of their tiles and moves these by glides or by the
 * slider. Initialize must come before Setup, which measures with its gap and its width of an empty
 * slot. LayOut fixes the slots' local places from the tiles' widths at that moment, and the
 * placement tracker turns them into world points. The slots that began empty are kept apart from
 * the present tiles, so a slot stays fillable after it has been filled.
 */
#include "legacy/game-kit/elkonin-boxes/TrayRow.h"

#include "host/tweens/Tweens.h"
#include "legacy/game-kit/characters/SetupInfos.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Elkonin {

void TrayRow::Initialize(const TileSetupInfo& tileSetupInfo) {
  _emptySlotSize = tileSetupInfo.ObjectTemplates.at(0)->Root().Get<BoxCollider>()->Size().x;
  // A slot 0.03 wide gives a gap of 0.0075.
  _traySpacingToUse = _emptySlotSize * TraySpacingFactor;
}

void TrayRow::Setup(Ref<SceneObject> placementTracker, LetterTiles tiles) {
  // The loop below only appends to the empty slots, so those of the last round must be gone.
  Clear();
  _placementTracker = std::move(placementTracker);
  _initialTrayTiles = tiles;
  Replace(std::move(tiles));
  // Needs the new tiles for their widths, and must run before LocalX is asked below.
  LayOut();
  for (int slot = 0; slot < Count(); ++slot) {
    if (auto& tile = _tilesInTray[slot]) {
      auto place = RootOf(tile)->LocalPosition();
      RootOf(tile)->SetLocalPosition({LocalX(slot), place.y, place.z});
    } else {
      _emptySlotIndices.push_back(slot);
    }
  }
}

void TrayRow::Clear() {
  KillTrayTweenSequences();
  Replace({});
  _initialTrayTiles.clear();
  _emptySlotIndices.clear();
  _trayTileLocalPositions.clear();
}

// Who stands where

void TrayRow::Replace(LetterTiles tiles) {
  _tilesInTray = std::move(tiles);
  // Push looks these up by slot, so there must be one for each. After a change of tiles every
  // click is still to come.
  _tileClickSoundPlayed.assign(_tilesInTray.size(), false);
}

int TrayRow::IndexOf(const LetterTile& tile) const {
  auto found = std::ranges::find(_tilesInTray, tile);
  return found == _tilesInTray.end() ? -1 : static_cast<int>(found - _tilesInTray.begin());
}

bool TrayRow::WasGiven(const LetterTile& tile) const { return tile && std::ranges::count(_initialTrayTiles, tile) > 0; }

int TrayRow::NearestFillableSlot(const LetterTile& tile) const {
  if (_emptySlotIndices.empty()) throw InvalidOperationException("The tray has no slot to fill");
  float x = RootOf(tile)->Position().x;
  // The slots are listed from left to right and min keeps the first of equals. Slots that have
  // been filled since still count.
  return std::ranges::min(_emptySlotIndices, {}, [&](int slot) { return std::abs(x - PositionOf(slot).x); });
}

std::vector<std::string> TrayRow::Word() const {
  std::vector<std::string> word;
  for (auto& tile : _tilesInTray) word.push_back(tile ? ValueOf(tile) : "");
  return word;
}

LetterTiles TrayRow::CorrectTiles(const LetterTiles& choices,
                                  const std::vector<QuillfinchTileData>& correctAnswer) const {
  auto correct = _initialTrayTiles;
  for (int slot : _emptySlotIndices) {
    // An answer shorter than the row leaves the remaining slots without a tile.
    if (slot >= std::ssize(correctAnswer)) break;
    auto fitting = WithoutGaps(choices);
    std::erase_if(fitting, [&](auto& tile) { return ValueOf(tile) != correctAnswer[slot].Letter; });
    auto untaken = std::ranges::find_if(fitting, [&](auto& tile) { return std::ranges::count(correct, tile) == 0; });
    // If every fitting tile is taken, the first is used again: a single d stands for both boxes of
    // a word with two.
    if (!fitting.empty()) correct[slot] = untaken != fitting.end() ? *untaken : fitting.front();
  }
  return correct;
}

// Where the slots lie

std::vector<float> TrayRow::CalculateTileTrayXPositions(float spacing) const {
  std::vector<float> positions;
  // Starting one gap before zero leaves the first tile without a gap on its left. For widths 1, 1
  // and 2 with gaps of 0.25, end goes from -0.25 to 1, 2.25 and 4.5, and half of that last value
  // centres the row.
  float end = -spacing;
  for (int slot = 0; slot < Count(); ++slot) {
    positions.push_back(end + spacing + WidthAt(slot) / 2);
    end += spacing + WidthAt(slot);
  }
  for (auto& x : positions) x -= end / 2;
  return positions;
}

Vector3 TrayRow::PointAt(float localX) const {
  // The tracker really moves, though the method is const, and stays there until the next call.
  _placementTracker->SetLocalPosition({localX, 0, 0});
  return _placementTracker->Position();
}

float TrayRow::EdgeOf(int slot, float side) const {
  auto& tile = _tilesInTray.at(slot);
  // The tile's local x is used as the tracker's, so both must have the same parent.
  return PointAt(RootOf(tile)->LocalPosition().x + side * WidthOf(tile) / 2).x;
}

void TrayRow::TweenTilesToTrayPositions(Duration duration, Duration delay) {
  KillTrayTweenSequences();
  for (int slot = 0; slot < Count(); ++slot)
    if (auto& tile = _tilesInTray[slot]) GlideAlong(RootOf(tile), PositionOf(slot), duration, delay);
}

void TrayRow::GlideAlong(Ref<SceneObject> object, Vector3 to, Duration duration, Duration delay) {
  // A killed glide must not leave its object halfway, and the object may be gone by then.
  auto arrive = [object, to] {
    if (object) object->SetPosition(to);
  };
  _trayUpdateSequence.push_back(Tweens::Move(object, to, duration).After(delay).OnKilled(arrive));
}

void TrayRow::KillTrayTweenSequences() {
  for (auto& glide : std::exchange(_trayUpdateSequence, {})) glide.Kill();
}

// The slider

bool TrayRow::Push(float sliderX) {
  // Brings gliding tiles to their places first, so that no glide pulls against the slider.
  KillTrayTweenSequences();
  if (!IsFull()) return false;

  bool hasJoined = false;
  // The last tile is left out: it stays where it is and the others close up to it.
  for (int slot = 0; slot < Count() - 1; ++slot) {
    auto place = RootOf(_tilesInTray[slot])->Position();
    float home = PositionOf(slot).x;
    // Left of its place a tile rests there and its click is armed again. For the width of a gap it
    // rides on the slider, and beyond that it has joined its neighbour and clicks once.
    if (sliderX < home) {
      place.x = home;
      _tileClickSoundPlayed[slot] = false;
    } else if (sliderX - home < _traySpacingToUse) {
      place.x = sliderX;
    } else {
      place.x = JoinedX(slot, sliderX);
      hasJoined |= !_tileClickSoundPlayed[slot];
      _tileClickSoundPlayed[slot] = true;
    }
    RootOf(_tilesInTray[slot])->SetPosition(place);
  }
  return hasJoined;
}

// A tile has moved by a gap for each tile that it has joined, and travels on while the slider pushes the newest.
float TrayRow::JoinedX(int slot, float sliderX) const {
  // The head is the tile that the slider pushes now or will reach next. Push calls this only when
  // the slider is a gap past the slot, so the head lies to the slot's right.
  int last = Count() - 1, head = 1;
  while (head < last && sliderX >= PositionOf(head).x + _traySpacingToUse) ++head;

  float joined = PositionOf(slot).x + _traySpacingToUse * (head - slot), pushed = sliderX - PositionOf(head).x;
  // With places -1.25, 0 and 1.25, a gap of 0.25 and the slider at 0.1, the head is 1 and tile 0
  // stands at -1 + 0.1. At 1 the head is 2, not reached yet, so tile 0 rests at -0.75.
  return pushed >= 0 && sliderX <= LeftEdgeOf(last) ? joined + pushed : joined;
}

}  // namespace Ombrel::Keldra::Reading::Elkonin
