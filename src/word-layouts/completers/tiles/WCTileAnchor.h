#pragma once

#include "word-layouts/core/tiles/TileAnchorBase.h"

namespace Ombrel::WordLayouts::TileComponents::WordCompleter {

// Holds a part of a word, or the whole word. If it is told to, it speaks as soon as it is pressed, also while the
// child's input is blocked.
class WCTileAnchor final : public TileAnchorBase, public Host::IPointerDownHandler {
 public:
  static constexpr float DefaultTileSize = 4500;  // the scale of its tile, whatever the multiplier
  static constexpr TileSizing::Widths Widths{2.8f, 2.8f, 3.9f, 4, 5.9f, 6.6f, 6.6f, 6.6f, 6.6f};

  Host::Task<> CreateTile(WordLayouts::TileTextData tileTextData, TileSize tileSize, bool playAudioOnClick,
                          float tileSizeMultiplier, TileMaterialColor tileMaterialColor);
  Host::Task<> PlayAudioClip(Host::CancelToken token = {});  // to its end; without a sound it does not move either
  void SetPlayAudioOnClick(bool playAudioOnClick) { _playAudioOnClick = playAudioOnClick; }
  void Animate(TilesAnimationType type);  // only starts it

  void OnPointerDown(Host::Pointer&) override;

 private:
  AnchorRules Rules() const override;

  bool _playAudioOnClick = false;
};

}  // namespace Ombrel::WordLayouts::TileComponents::WordCompleter
