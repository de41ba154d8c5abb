#pragma once

#include "reading-kit/drag-and-drop/DragItemBase.h"
#include "reading-kit/tiles/Tile.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily::Tile {

using LetterTile = Reading::TileService::Tile;

// Stands on the anchor above a letter tile: what that reads and says, and how it moves.
class WordFamilyTileBase : public Host::Component {
 public:
  using Animation = Reading::TileService::TilesAnimationType;

  void Init(std::string label, std::string wordVO, Host::Ref<LetterTile> tile) {
    Label = std::move(label);
    AudioVO = std::move(wordVO);
    _tile = std::move(tile);
  }

  Host::Task<> PlayTappedAnimation() { return _tile->PlayAnimation(Animation::TappedNoJump); }
  Host::Task<> PlayDraggedAnimation() { return _tile->PlayAnimation(Animation::Dragging); }
  Host::Task<> PlayDroppedAnimation() { return _tile->PlayAnimation(Animation::Dropped); }
  Host::Task<> PlayCorrectAnswerAnimation() { return _tile->PlayAnimation(Animation::CorrectAnswer); }
  Host::Task<> PlayWrongAnswerAnimation() { return _tile->PlayAnimation(Animation::WrongAnswer); }
  Host::Task<> PlaySayWordAnimation() { return PlayTappedAnimation(); }
  Host::Task<> PlayNone() { return _tile->PlayAnimation(Animation::None); }

  // For a drag that has ended without a release.
  void StopDraggedAnimation() {
    if (_tile->CurrentAnimationType() == Animation::Dragging) _tile->ResetToIdle();
  }

  std::string Label, AudioVO;

 private:
  Host::Ref<LetterTile> _tile;
};

// An onset.
class WordFamilyTileInfo final : public WordFamilyTileBase {};

// A whole word, which is hidden until it has been built.
class WordFamilyCATileInfo final : public WordFamilyTileBase {
 public:
  std::string CorrectAnswer;  // its onset
  std::string NarratorVO;     // asks for it
};

// The ending that all words of the family share.
class WordFamilyRimeTile final : public WordFamilyTileBase, public Host::IClickHandler {
 public:
  void OnClick(Host::Pointer&) override {
    if (Interactable) ClickEvent.Raise();
  }

  bool Interactable = false;
  Host::Event<> ClickEvent;
};

// Lets the onset beside it be dragged.
class WordFamilyDragTile final : public Reading::DragAndDrop::DragItemBase {
 public:
  Host::Ref<WordFamilyTileInfo> TileInfo() const { return Owner().Get<WordFamilyTileInfo>(); }

 private:
  void OnInit() override {}
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily::Tile
