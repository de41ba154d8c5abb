#pragma once
#include "word-layouts/core/tiles/TileAnchorBase.h"

namespace Ombrel::WordLayouts {

// An anchor whose tile answers to being picked up, put down and tapped. The moving itself is the work of the drag item
// beside it.
class DraggableTileAnchor : public ITileAnchor,
                            public Host::IPointerDownHandler,
                            public Host::IBeginDragHandler,
                            public Host::IPointerUpHandler,
                            public Host::IClickHandler {
 public:
  void OnPointerDown(Host::Pointer&) final {}  // only who takes the press hears the release
  void OnBeginDrag(Host::Pointer&) final;
  void OnPointerUp(Host::Pointer&) final;
  void OnClick(Host::Pointer&) final;

 protected:
  virtual Host::Task<> OnPickedUp() = 0;
  virtual void OnTapped() {}

 private:
  Host::Task<> PickUp();
  Host::Task<> PutDown();

  bool _isDragging = false;
};

// For a letter or a letter team, which says its sound when it is dragged and, if asked to, when it is tapped.
class PhonemeTileAnchor final : public DraggableTileAnchor {
 public:
  bool IsSilentETile() const override;  // such a tile is written with an underscore: "a_e"

 private:
  AnchorRules Rules() const override;
  Host::Task<> OnPickedUp() override { return PlayAudioClip(TilesAnimationType::Dragging); }
  void OnTapped() override;
};

// For a whole word, which the child has to read: it speaks only when code tells it to.
class WordTileAnchor final : public DraggableTileAnchor {
 private:
  AnchorRules Rules() const override;
  Host::Task<> OnPickedUp() override { return InstancedTile()->PlayAnimation(TilesAnimationType::Dragging); }
};

}  // namespace Ombrel::WordLayouts
