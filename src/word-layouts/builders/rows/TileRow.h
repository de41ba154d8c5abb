#pragma once
#include "templates/audio/RoundVoice.h"
#include "word-layouts/core/tiles/TileDropzone.h"

namespace Ombrel::WordLayouts::Builders {

// The row in which a builder's answer stands, and the tray that its tiles come from. The slots are the children of
// its object, and the answer is their order. After every change the empty ones go to the end; a tile that is dragged
// over a full one opens a gap there. A slot is *empty* without a child, and *full* from the drop on: while a tile
// flies in, it is both.
//
// Its scripts end as cancelled when it goes.
class TileRow : public Host::Component {
 public:
  using Anchor = Host::Ref<ITileAnchor>;
  using Anchors = std::vector<Anchor>;
  using Zone = Host::Ref<TileDropzone>;
  using Texts = std::vector<TileTextData>;

  static void Describe(Host::Description<TileRow>& d);

  Host::Event<Anchors> TileSequencerRefreshed;  // after every `RefreshResponseSequence`

  const Anchors& ResponseSequence() const { return _responseSequence; }  // as of the last refresh
  bool IsUpdatingLayout() const { return _isUpdatingLayout; }
  virtual void Refresh();  // closes the gaps first
  void RefreshResponseSequence();

  Host::Task<> VoiceOverHighlight(Host::CancelToken token);  // lights one more tile each second, and then puts all out
  Host::Task<> PlayAnimationForAllTiles(TilesAnimationType type, Host::CancelToken token = {});
  // Moves the tiles that are still missing from the tray into the row, one after the other.
  Host::Task<> ForceCorrectAnswer(Texts correctSequence);

 protected:
  using DragService = Host::Injected<Reading::DragAndDrop::IDragAndDropService>;

  // Setting up. The service tells its listeners in the order in which they came.
  void ListenTo(DragService dragAndDropService);
  Host::Task<> SetUp(Texts responses);
  virtual void WatchZone(Zone zone);
  virtual Host::Task<> PopulateTiles(Texts shuffled);
  virtual bool SpeaksOnTap() const { return true; }
  void OnDestroyed() override;

  // Gaps.
  virtual void OnDropzonePointerEnter(Host::Ref<IDropZone> zone, Host::Ref<Host::Pointer> pointer);
  virtual void RefreshHierarchy();
  virtual Zone GetEmptyDropzone() const;  // to which no tile is on its way
  virtual void SlideEmptyDropZone(Zone fullZone);
  virtual void OnDragItemReturned(Host::Ref<IDragItem>) { Refresh(); }
  virtual bool CountsForAnswer(const Zone& zone) const { return bool(zone->TileAnchor()); }
  void MoveToPlaceOf(const TileDropzone& zone, const TileDropzone& other);
  void RebuildLayout();

  // For scripts.
  virtual Host::Task<> PlaceTiles(Texts correctSequence) = 0;
  Anchor FreeTileFor(const TileTextData& entry, const Zone& zone) const;  // warns where it or the slot is missing
  Host::Task<> LightInTurn(std::function<Host::Task<>(Anchor)> light, Host::CancelToken token);
  Host::Task<> ReadOutlined(Anchor anchor, TilesAnimationType type, Host::CancelToken token = {});
  Host::Task<> MarkAsWrong(Anchors wrong, std::vector<Host::Task<>> meanwhile = {});
  Host::Task<> Animate(const Anchor& anchor, TilesAnimationType type) const;  // nothing without a tile
  Host::Task<> Await(Host::Task<> step) const { return Host::WaitFor(std::move(step), _lifetime); }

  std::vector<Zone> _dropZones;
  Anchors _availableTileAnchors;  // of the tray, in the order in which they get their tiles
  float _tileSizeMultiplier = 25;
  Host::Duration _tileTweenDuration{1};  // of a move by code

  DragService _dragAndDropService;
  Host::Shared<Templates::RoundVoice> _voice;
  TileMaterialColor _roundTileColor = TileMaterialColor::Random;

 private:
  void MakeVoice(Host::Injected<Host::Container> container);
  void OnInputChanged(Host::Ref<IDragItem>, Host::Ref<IDropZone>) { Refresh(); }
  void OnDropzoneDragItemOverlap(Zone zone, Host::Ref<IDragItem> item);

  Anchors _responseSequence;
  bool _isUpdatingLayout = false;
};

inline bool IsEmpty(const TileDropzone& zone) { return zone.Owner().ChildCount() == 0; }
inline void MoveToEnd(Host::SceneObject& slot) { slot.SetSiblingIndex(slot.Parent()->ChildCount()); }

// The slot that holds the anchor, or that it is flying to.
inline TileRow::Zone ZoneOf(const ITileAnchor& anchor) {
  return anchor.GetDragComponent()->CurrentDropZone().As<TileDropzone>();
}

}  // namespace Ombrel::WordLayouts::Builders
