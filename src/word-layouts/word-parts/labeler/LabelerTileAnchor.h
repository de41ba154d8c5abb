#pragma once
#include "word-layouts/core/tiles/TileAnchorBase.h"
#include "word-layouts/word-parts/labeler/CVToken.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {

// The slot of one letter team: its tile, which hops when it is pressed, and the plate for its label if it takes one.
class LabelerTileAnchor final : public ITileAnchor, public Host::IPointerDownHandler {
 public:
  static void Describe(Host::Description<LabelerTileAnchor>& d);

  using ITileAnchor::CreateTile;
  Host::Task<> CreateTile(WordLayouts::LetterTeam letterTeam, TileMaterialColor tileMaterialColor,
                          bool playAudioOnClick, float tileSizeMultiplier);
  const WordLayouts::LetterTeam& LetterTeam() const { return _letterTeam; }

  void AddDropZone(Host::Ref<IDropZone> dropZone) { _dropZone = std::move(dropZone); }
  Host::Ref<IDropZone> GetDropZone() const { return _dropZone; }
  void HighlightDropZone(bool highlight);

  Host::Ref<IDragItem> PlacedItem() const;  // on its plate, or none
  Host::Ref<CVToken> RightToken() const;    // that one, if it is a token of the team's kind

  bool Locked() const { return _isLocked; }  // its label has been judged right, and stays
  void Lock() { _isLocked = true; }
  bool IsOpen() const { return _dropZone && !_isLocked; }

  Host::Task<> PlayAudioClip(TilesAnimationType tilesAnimationType, Host::CancelToken token = {}) override;  // silently
  void OnPointerDown(Host::Pointer&) override;

 private:
  AnchorRules Rules() const override { return {.Layer = Templates::CameraLayers::Drag2DOrthographic}; }

  Host::Ref<Host::Renderer> _dropZoneRenderer;
  Host::Ref<IDropZone> _dropZone;
  WordLayouts::LetterTeam _letterTeam;
  bool _isLocked = false;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
