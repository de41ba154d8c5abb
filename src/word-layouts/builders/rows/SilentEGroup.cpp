#include "word-layouts/builders/rows/SilentEGroup.h"

#include "word-layouts/builders/rows/SplitTileSequencer.h"
#include "word-layouts/core/letters/StringExtensions.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using namespace Templates;

static constexpr auto Marker = "_";
static constexpr Vector2 CenterSize{120, 190};
static constexpr Duration WayHome = 1s;

SilentEGroup::SilentEGroup(SplitTileSequencer& sequencer, Ref<SceneObject> mergeEffect, Zone startingDropzone,
                           Anchor silentETile, float tileSizeMultiplier, Injected<InputHold> inputHold,
                           Shared<RoundVoice> voice)
    : _splitTileSequencer(&sequencer),
      _lifetime(sequencer.Lifetime()),
      _mergeEffect(mergeEffect),
      _mergeEffectParent(mergeEffect->Parent()),
      _startingDropzone(startingDropzone),
      _originalTile(silentETile),
      _originalData(silentETile->TileTextData()),
      _triggeredIndex(startingDropzone->Owner().SiblingIndex()),
      _tileSizeMultiplier(tileSizeMultiplier),
      _inputHold(std::move(inputHold)),
      _voice(std::move(voice)) {}

SilentEGroup::Location SilentEGroup::GetDropzoneLocation(const Zone& zone) const {
  if (!zone) return Location::Outside;
  if (zone == _left.Slot) return Location::Left;
  if (zone == _centerDropzone) return Location::Center;
  return zone == _right.Slot ? Location::Right : Location::Outside;
}

Task<> SilentEGroup::Change(std::function<Task<>()> steps) {
  _isChanging = true;
  Error error = co_await _inputHold->During(std::move(steps)).Outcome();
  _isChanging = false;
  if (error) error.Throw();
}

// Opening

Task<> SilentEGroup::CreateGroup() {
  if (!_isAssembled && !_isChanging) co_await Change([this] { return Open(); });
}

Task<> SilentEGroup::Open() {
  auto empty = OtherEmptyZones();
  if (empty.size() < 3) co_return Log::Error("Not Enough Dropzones");
  _left.Tile = _splitTileSequencer->TakeReserveAnchor();
  _right.Tile = _splitTileSequencer->TakeReserveAnchor();
  for (Zone* zone : {&_left.Slot, &_centerDropzone, &_right.Slot}) {
    *zone = empty.back();
    empty.pop_back();
    (*zone)->Owner().SetActive(false);
  }

  ShowEffectAt(*_startingDropzone);
  _voice->Start("SFXDrop", SoundEffect).Forget();
  co_await Await(_originalTile->InstancedTile()->PlayAnimation(TilesAnimationType::Morph));

  _startingDropzone->Owner().SetActive(false);
  UpdateGroupLayoutPositioning(StartPosition());
  ConfigureCenterDropzone();
  co_await WhenAll({ConfigureDropzone(_left, StringExtensions::SubstringBefore(_originalData.Text, Marker)),
                    ConfigureDropzone(_right, StringExtensions::SubstringAfter(_originalData.Text, Marker))});
  Listen();
  _isAssembled = true;
  _mergeEffect->SetActive(false);
}

// The tile may still be on its way into the starting zone.
std::vector<SilentEGroup::Zone> SilentEGroup::OtherEmptyZones() const {
  auto zones = _splitTileSequencer->ZonesInRowOrder();
  std::erase_if(zones, [&](auto& zone) { return zone == _startingDropzone || zone->IsFull() || !IsEmpty(*zone); });
  return zones;
}

int SilentEGroup::StartPosition() const {
  int count = _splitTileSequencer->Owner().ChildCount();
  return _triggeredIndex < count - 1 ? _triggeredIndex : count - 3;
}

void SilentEGroup::UpdateGroupLayoutPositioning(int index) {
  if (index < 0 || index >= _splitTileSequencer->Owner().ChildCount()) return;
  for (auto& zone : {_left.Slot, _centerDropzone, _right.Slot}) zone->Owner().SetSiblingIndex(index++);
}

Task<> SilentEGroup::ConfigureDropzone(Part part, std::string text) {
  auto item = part.Tile->GetDragComponent();
  part.Slot->SetGroupStatus(true);
  part.Slot->AddDragItem(item);
  item->ParentTo(part.Slot->Owner());
  TileTextData data{.Text = text, .AudioAddressableKey = _originalData.AudioAddressableKey};
  co_await Await(part.Tile->CreateTile(data, _originalTile->TileColor(), false, _tileSizeMultiplier));
  part.Slot->CenterChildToParent();
  part.Slot->Owner().SetActive(true);
  _voice->Start("SFXDrop", SoundEffect).Forget();
  co_await Await(part.Tile->InstancedTile()->PlayAnimation(TilesAnimationType::Morph));
}

void SilentEGroup::ConfigureCenterDropzone() {
  _centerDropzone->SetGroupStatus(true);
  _centerDropzone->Owner().Get<RectTransform>()->SetSize(CenterSize);
  _centerDropzone->Owner().SetActive(true);
}

void SilentEGroup::ShowEffectAt(const TileDropzone& zone) {
  _mergeEffect->SetActive(false);
  _mergeEffect->SetPosition(zone.Owner().Position());
  _mergeEffect->SetActive(true);
}

// Standing

// Any slot may become empty while the group stands, so all are watched.
void SilentEGroup::Listen() {
  _trackedDropzones = _splitTileSequencer->ZonesInRowOrder();
  for (auto& zone : _trackedDropzones) zone->DragItemAdded.Add({this, &SilentEGroup::OnEmptyDropzoneFilled});
  for (auto& part : {_left, _right}) {
    part.Tile->TileClickedEvent.Add({this, &SilentEGroup::OnTileClickedEvent});
    part.Slot->DragItemReturned.Add({this, &SilentEGroup::OnDragItemReturned});
  }
}

void SilentEGroup::StopListening() {
  for (auto& zone : std::exchange(_trackedDropzones, {}))
    if (zone) zone->DragItemAdded.Remove({this, &SilentEGroup::OnEmptyDropzoneFilled});
  for (auto& part : {_left, _right}) {
    if (part.Tile) part.Tile->TileClickedEvent.Remove({this, &SilentEGroup::OnTileClickedEvent});
    if (part.Slot) part.Slot->DragItemReturned.Remove({this, &SilentEGroup::OnDragItemReturned});
  }
}

void SilentEGroup::OnEmptyDropzoneFilled(Zone zone) {
  for (auto& part : {_left, _right})
    if (zone->TileAnchor() == part.Tile && zone != part.Slot) DismantleGroup().Forget();
}

Task<> SilentEGroup::PlayAudioClip(TilesAnimationType type, bool highlight, CancelToken token) {
  if (!_isAssembled || token.IsCancelled()) return {};
  auto sound = _voice->Say(_originalData.AudioAddressableKey, {.Group = MixerGroupNames::Characters}, token);
  return AnimateParts(type, highlight, sound);
}

Task<> SilentEGroup::PlayAnimation(TilesAnimationType type, bool highlight, CancelToken token) {
  return _isAssembled && !token.IsCancelled() ? AnimateParts(type, highlight, {}) : Task<>();
}

Task<> SilentEGroup::AnimateParts(TilesAnimationType type, bool highlight, Task<> meanwhile) {
  Ref<ITile> left = _left.Tile->InstancedTile(), right = _right.Tile->InstancedTile();
  auto outline = [&](bool isOn) {
    for (auto& tile : {left, right})
      if (tile && highlight) tile->SetOutlineActive(isOn);
  };
  outline(true);
  co_await Await(WhenAll({left->PlayAnimation(type), right->PlayAnimation(type), meanwhile}));
  outline(false);
}

// Closing

Task<> SilentEGroup::DismantleGroup(Anchor staying) {
  if (!_isAssembled || _isChanging) co_return;
  StopListening();
  _isClosing = true;
  _splitTileSequencer->GroupChanged.Raise();
  co_await Change([&] { return Close(staying); });
  _isAssembled = false;
  GroupDismantledEvent.Raise();
}

Task<> SilentEGroup::Close(Anchor staying) {
  co_await NextFrame(_lifetime);  // the drop that has led here is still being handled
  co_await _left.Tile->GetDragComponent()->Arrival(_lifetime);
  co_await _right.Tile->GetDragComponent()->Arrival(_lifetime);

  for (auto& part : {_right, _left}) {
    part.Tile->Clear();
    _splitTileSequencer->ReturnReserveAnchor(part.Tile);
  }
  ShowEffectAt(*_centerDropzone);
  Anchor center = _centerDropzone->TileAnchor();
  if (center != staying && !IsTileInGroup(center)) co_await Await(_centerDropzone->ReturnTile(false, WayHome));
  for (auto& zone : {_left.Slot, _centerDropzone, _right.Slot}) zone->SetGroupStatus(false);
  PutAway(_left);
  PutAway(_right);

  _startingDropzone->Owner().SetActive(true);
  co_await Await(_startingDropzone->ReturnTile(false, WayHome));
}

// Takes the part out of whichever slot it has got into, and back to its hidden place in the tray.
void SilentEGroup::PutAway(const Part& part) {
  if (Zone zone = ZoneOf(*part.Tile)) zone->RemoveDragItem(part.Tile->GetDragComponent());
  ReturnTile(part.Tile, true, {}).Forget();
}

Task<> SilentEGroup::ReturnTile(Anchor anchor, bool force, Duration tweenDuration) {
  if (!anchor) co_return;
  auto item = anchor->GetDragComponent();
  if (!force) {
    item->TweenTo(tweenDuration, item->OriginParent(), item->OriginLocalOffset());
    co_await item->Arrival(_lifetime);
  }
  item->ParentTo(item->OriginParent());
  item->Transform()->SetLocalPosition(Vector3(0));
}

void SilentEGroup::Dispose() {
  StopListening();
  if (_mergeEffect) _mergeEffect->SetParent(_mergeEffectParent);
  _mergeEffect = nullptr;
  _left = _right = {};
  _centerDropzone = nullptr;
}

}  // namespace Ombrel::WordLayouts::Builders
