#pragma once
#include "host/tweens/Tween.h"
#include "legacy/game-kit/elkonin-boxes/LetterTiles.h"

namespace Ombrel::Keldra::Reading::Elkonin {

// The slots of a tray from left to right: who stands in each, where each lies, and how a slider pushes their tiles
// together. The row runs along the x axis of the tracker's parent, around its origin.
class TrayRow final : public Host::Object {
 public:
  // An empty slot is as wide as the smallest tile, a gap a quarter of that.
  void Initialize(const Characters::TileSetupInfo& tileSetupInfo);
  // An empty entry is a slot to fill. The given tiles take the x of their slots.
  void Setup(Host::Ref<Host::SceneObject> placementTracker, LetterTiles tiles);
  void Clear();  // destroys no tile

  const LetterTiles& Slots() const { return _tilesInTray; }
  int Count() const { return static_cast<int>(_tilesInTray.size()); }
  int IndexOf(const LetterTile& tile) const;  // -1 if it is not there; for none, the first empty slot
  bool IsFull() const { return IndexOf(nullptr) < 0; }
  bool WasGiven(const LetterTile& tile) const;
  const std::vector<int>& FillableSlots() const { return _emptySlotIndices; }  // those that began empty
  int NearestFillableSlot(const LetterTile& tile) const;                       // of two, the left
  std::vector<std::string> Word() const;                                       // "" for an empty slot

  // Neither moves a tile or a slot.
  void Put(int slot, LetterTile tile) { _tilesInTray.at(slot) = std::move(tile); }
  void Replace(LetterTiles tiles);

  // The given tiles, and for each other slot a choice of its own that has the letter; none where no choice has it.
  LetterTiles CorrectTiles(const LetterTiles& choices, const std::vector<QuillfinchTileData>& correctAnswer) const;

  float Spacing() const { return _traySpacingToUse; }
  std::vector<float> CalculateTileTrayXPositions(float spacing) const;
  void LayOut() { _trayTileLocalPositions = CalculateTileTrayXPositions(_traySpacingToUse); }
  float LocalX(int slot) const { return _trayTileLocalPositions.at(slot); }

  // In the world. The last three are of the tile as it stands now.
  Host::Vector3 PositionOf(int slot) const { return PointAt(LocalX(slot)); }
  float CenterOf(int slot) const { return RootOf(_tilesInTray.at(slot))->Position().x; }
  float LeftEdgeOf(int slot) const { return EdgeOf(slot, -1); }
  float RightEdgeOf(int slot) const { return EdgeOf(slot, 1); }

  // Each ends the glides before it. Whatever else belongs to a slot can glide along.
  void TweenTilesToTrayPositions(Host::Duration duration, Host::Duration delay);
  void GlideAlong(Host::Ref<Host::SceneObject> object, Host::Vector3 to, Host::Duration duration, Host::Duration delay);
  void KillTrayTweenSequences();  // all arrive at once

  // Closes the gaps of a full row up to the slider. True if a tile has just joined its neighbour.
  bool Push(float sliderX);

 private:
  static constexpr float TraySpacingFactor = 0.25f;

  float WidthAt(int slot) const { return _tilesInTray[slot] ? WidthOf(_tilesInTray[slot]) : _emptySlotSize; }
  Host::Vector3 PointAt(float localX) const;
  float EdgeOf(int slot, float side) const;
  float JoinedX(int slot, float sliderX) const;

  Host::Ref<Host::SceneObject> _placementTracker;
  float _traySpacingToUse = 0, _emptySlotSize = 0;
  LetterTiles _tilesInTray, _initialTrayTiles;
  std::vector<int> _emptySlotIndices;
  std::vector<float> _trayTileLocalPositions;
  std::vector<bool> _tileClickSoundPlayed;
  std::vector<Host::Tween> _trayUpdateSequence;
};

}  // namespace Ombrel::Keldra::Reading::Elkonin
