#pragma once
#include "word-layouts/builders/InputHold.h"
#include "word-layouts/builders/rows/TileRow.h"

namespace Ombrel::WordLayouts::Builders {

class SplitTileSequencer;

// A silent-e tile that has opened: "a_e" stands in three slots as "a", a gap for the consonant, and "e". The tile
// itself waits unseen in the slot that it was dropped into. Dragging a part away closes the group, and all its tiles go
// home. Input is blocked while it opens or closes.
class SilentEGroup final : public Host::Object {
 public:
  using Anchor = TileRow::Anchor;
  using Zone = TileRow::Zone;

  enum class Location { Outside = -1, Left, Center, Right };

  SilentEGroup(SplitTileSequencer& sequencer, Host::Ref<Host::SceneObject> mergeEffect, Zone startingDropzone,
               Anchor silentETile, float tileSizeMultiplier, Host::Injected<InputHold> inputHold,
               Host::Shared<Templates::RoundVoice> voice);

  Host::Event<> GroupDismantledEvent;

  Host::Task<> CreateGroup();                             // takes three empty slots and two anchors of the reserve
  Host::Task<> DismantleGroup(Anchor staying = nullptr);  // that tile is left in the centre, if it is there
  void Dispose() override;

  bool Assembled() const { return _isAssembled; }
  bool IsChanging() const { return _isChanging; }
  bool IsTakingHome(const Zone& zone) const {
    return _isClosing && (IsDropZoneInGroup(zone) || zone == _startingDropzone);
  }
  const TileTextData& OriginalData() const { return _originalData; }
  Zone LeftDropzone() const { return _left.Slot; }
  Zone CenterDropzone() const { return _centerDropzone; }
  Zone RightDropzone() const { return _right.Slot; }
  bool IsTileInGroup(const Anchor& anchor) const { return anchor && (anchor == _left.Tile || anchor == _right.Tile); }
  bool IsDropZoneInGroup(const Zone& zone) const { return GetDropzoneLocation(zone) != Location::Outside; }
  Location GetDropzoneLocation(const Zone& zone) const;
  void UpdateGroupLayoutPositioning(int index);

  // Both parts at once, the first with the sound of the whole tile.
  Host::Task<> PlayAudioClip(TilesAnimationType type, bool highlight, Host::CancelToken token = {});
  Host::Task<> PlayAnimation(TilesAnimationType type, bool highlight, Host::CancelToken token = {});

  // Sends a tile home without taking it out of its slot.
  Host::Task<> ReturnTile(Anchor anchor, bool force, Host::Duration tweenDuration);

 private:
  struct Part {
    Zone Slot;
    Anchor Tile;
  };

  Host::Task<> Change(std::function<Host::Task<>()> steps);
  Host::Task<> Open();
  Host::Task<> Close(Anchor staying);
  std::vector<Zone> OtherEmptyZones() const;
  int StartPosition() const;
  Host::Task<> ConfigureDropzone(Part part, std::string text);
  void ConfigureCenterDropzone();
  void PutAway(const Part& part);
  void ShowEffectAt(const TileDropzone& zone);
  Host::Task<> AnimateParts(TilesAnimationType type, bool highlight, Host::Task<> meanwhile);

  void Listen();
  void StopListening();
  void OnEmptyDropzoneFilled(Zone zone);
  void OnDragItemReturned(Zone) { DismantleGroup().Forget(); }
  void OnTileClickedEvent(Anchor) { PlayAudioClip(TilesAnimationType::Tapped, false).Forget(); }
  Host::Task<> Await(Host::Task<> step) const { return Host::WaitFor(std::move(step), _lifetime); }

  Host::Ref<SplitTileSequencer> _splitTileSequencer;
  Host::CancelToken _lifetime;  // the row's
  Host::Ref<Host::SceneObject> _mergeEffect, _mergeEffectParent;
  Zone _startingDropzone, _centerDropzone;
  Anchor _originalTile;
  TileTextData _originalData;
  int _triggeredIndex;
  float _tileSizeMultiplier;
  Host::Injected<InputHold> _inputHold;
  Host::Shared<Templates::RoundVoice> _voice;
  Part _left, _right;
  std::vector<Zone> _trackedDropzones;
  bool _isAssembled = false, _isChanging = false, _isClosing = false;
};

}  // namespace Ombrel::WordLayouts::Builders
