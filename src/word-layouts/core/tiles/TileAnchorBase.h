#pragma once
#include "reading-kit/drag-and-drop/DropZoneBase.h"
#include "reading-kit/tiles/TileFactory.h"
#include "templates/audio/TemplatesAudioService.h"
#include "templates/hierarchy/CameraLayers.h"
#include "templates/input/InputBlockEvents.h"
#include "word-layouts/core/tiles/TileSizing.h"
#include "word-layouts/core/tiles/TileTextData.h"

namespace Ombrel::WordLayouts {

using Reading::DragAndDrop::IDragItem;
using Reading::DragAndDrop::IDropZone;
using Reading::TileService::ITile;
using Reading::TileService::TileMaterialColor;
using Reading::TileService::TilesAnimationType;

// The small differences between kinds of anchors.
struct AnchorRules {
  const char* Layer;           // of its tile
  bool DestroysAtOnce = true;  // a tile that is replaced; else it is hidden, and destroyed at the end of the frame
  bool SizesParent = false;    // gives the parent the tile's size too, unless that is a drop zone
  TileSizing::Widths Widths = TileSizing::UsualWidths;
};

// A place in a layout that makes and owns one tile. Its rectangle and its 2D box collider take the tile's size, and
// the tile stands in their middle.
class TileAnchorBase : public Host::Component {
 public:
  static void Describe(Host::Description<TileAnchorBase>& d);

  Host::Ref<ITile> InstancedTile() const { return _instancedTile; }
  const WordLayouts::TileTextData& TileTextData() const { return _tileTextData; }  // empty without a tile
  TileMaterialColor TileColor() const { return _tileColor; }                       // as asked for, so maybe `Random`
  Host::Ref<IDragItem> GetDragComponent() const { return Owner().Get<IDragItem>(); }

  void Clear();  // hides the anchor and destroys its tile

 protected:
  virtual AnchorRules Rules() const = 0;

  // The usual record of a tile for that text; a subclass may change it before it is placed.
  static Host::Shared<Reading::TileService::TileData> TileDataFor(const WordLayouts::TileTextData& text,
                                                                  TileMaterialColor color, float tileSizeMultiplier);
  // Replaces the tile, and shows the anchor when the new one is there.
  Host::Task<> Place(WordLayouts::TileTextData text, Host::Shared<Reading::TileService::TileData> tileData,
                     float tileSizeMultiplier);

  bool HasAudio() const { return !Host::IsBlank(_tileTextData.AudioAddressableKey); }
  Host::Task<> SayAudio(Host::CancelToken token = {});  // to its end

  Host::Injected<Templates::ITemplatesAudioService> _templatesAudioService;

 private:
  void RemovePreviousTile();
  void FitTo(Host::Vector2 size);

  Host::Injected<Reading::TileService::ITileFactory> _tileFactory;
  Host::Injected<Templates::ITemplateCameraUtilitiesProvider> _templateCameraUtilitiesProvider;
  Host::Ref<ITile> _instancedTile;
  WordLayouts::TileTextData _tileTextData;
  TileMaterialColor _tileColor = TileMaterialColor::Random;
};

// An anchor that drop zones and rows can deal with. From its first tile on it follows the game block.
class ITileAnchor : public TileAnchorBase {
 public:
  static void Describe(Host::Description<ITileAnchor>& d);

  Host::Event<Host::Ref<ITileAnchor>> TileClickedEvent;

  // With the multiplier 40, a tile is 190 units high.
  Host::Task<> CreateTile(WordLayouts::TileTextData tileData, TileMaterialColor materialColor, bool playAudioOnClick,
                          float tileSizeMultiplier);
  virtual bool IsSilentETile() const { return false; }
  // The tile's sound and that animation, until both are over. Without a sound there is no animation either.
  virtual Host::Task<> PlayAudioClip(TilesAnimationType tilesAnimationType, Host::CancelToken token = {});

 protected:
  void OnDestroyed() override;

  bool _interactable = true, _playAudioOnClick = false;

 private:
  void OnGameBlock(bool isBlocked) { _interactable = !isBlocked; }

  Host::Injected<Templates::GameBlockEvent> _gameBlockEvent;
};

}  // namespace Ombrel::WordLayouts
