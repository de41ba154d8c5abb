#pragma once
#include <deque>

#include "word-layouts/builders/rows/SilentEGroup.h"
#include "word-layouts/builders/rows/SpellingRow.h"

namespace Ombrel::WordLayouts::Builders {

// The silent-e builder's row. A tile such as "a_e" opens into a `SilentEGroup`, for which the row needs three spare
// slots and two anchors that have got no tile. One group stands at a time, and nothing moves its slots apart. Each drag
// opens one gap at most.
class SplitTileSequencer final : public SpellingRow {
 public:
  static void Describe(Host::Description<SplitTileSequencer>& d);

  Host::Event<> GroupChanged;  // the answer is another, though nothing was dropped

  void Refresh() override;  // not while a group is being built
  Host::Task<> ReturnAll() override;
  bool IsTileSilentE(const Anchor& anchor) const { return _silentEGroup && _silentEGroup->IsTileInGroup(anchor); }

  // For its group.
  std::vector<Zone> ZonesInRowOrder() const;
  const std::deque<Anchor>& ReservedAnchors() const { return _reservedAnchors; }
  Anchor TakeReserveAnchor();
  void ReturnReserveAnchor(Anchor anchor);

 private:
  using Location = SilentEGroup::Location;

  void SetInputHold(Host::Injected<Host::Container> scene) { _inputHold = InputHold::Of(*scene); }
  void WatchZone(Zone zone) override;
  Host::Task<> PopulateTiles(Texts shuffled) override;

  void RefreshHierarchy() override;
  bool CountsForAnswer(const Zone& zone) const override;
  Zone GetEmptyDropzone() const override;  // outside the group
  void SlideEmptyDropZone(Zone fullZone) override;
  void ClearEmptyZone();
  bool DropZonesAvailable(int count) const;
  void OnSlideDragItemSet(Zone) { ClearEmptyZone(); }
  void OnDropzonePointerEnter(Host::Ref<IDropZone> zone, Host::Ref<Host::Pointer> finger) override;
  bool IsMeantForCenter(const Zone& zone, const Host::Pointer& finger) const;
  void OnFullOnRelease(Zone zone, Host::Ref<Host::Pointer> finger);
  void OnDragItemRemoved(Zone) { Refresh(); }
  void OnDragItemReturned(Host::Ref<IDragItem>) override;

  Host::Task<> OnSilentETileSet(Zone zone, Anchor tile);
  Host::Task<> BuildGroup(Zone zone, Anchor tile);
  Host::Task<> DissolveGroup(Anchor staying = nullptr);
  void OnGroupDismantledEvent();
  void DropGroup();
  bool HasGroup() const { return _silentEGroup && _silentEGroup->Assembled(); }
  Location LocationOf(const Zone& zone) const;

  Host::Task<> UntilSettled() override;
  Host::Task<> SoundOut(Anchor anchor) override;
  Host::Task<> MarkTiles(Anchors wrong) override;
  Host::Task<> PlaceTiles(Texts correctSequence) override;

  Host::Injected<InputHold> _inputHold;
  Host::Shared<SilentEGroup> _silentEGroup;
  std::deque<Anchor> _reservedAnchors;
  Zone _pendingEmptyZone;  // the gap of this drag
  bool _allowLayoutRefresh = true;
};

}  // namespace Ombrel::WordLayouts::Builders
