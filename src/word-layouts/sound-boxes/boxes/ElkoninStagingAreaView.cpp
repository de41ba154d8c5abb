/*
 * Fills a row of sound boxes, tweens Voxlings between the boxes and their origins, and plays
 * reading sequences from what the boxes hold. Init comes first, since the other methods work on
 * the boxes that it registers; PopulateStagingArea then records the start positions on which the
 * resets depend. Animated moves go through Move, which empties the old box before the tween, while
 * the new box receives the item only after arrival. In between, no box counts the Voxling.
 * Readings follow the boxes from the left and skip empty ones.
 */
#include "word-layouts/sound-boxes/boxes/ElkoninStagingAreaView.h"

namespace Ombrel::WordLayouts {
using namespace Host;
using namespace Reading::VoxlingService;

void ElkoninStagingAreaView::Describe(Description<ElkoninStagingAreaView>& d) {
  using Self = ElkoninStagingAreaView;
  d.Field("_dropZoneTransforms", &Self::_dropZoneTransforms)
      .Inject(&Self::_dragAndDropService, &Self::_voxlingSequenceFactory);
}

void ElkoninStagingAreaView::Init() {
  // Both lists are emptied first, so that a repeated call rebuilds the row instead of appending to
  // it.
  _dropZones.clear();
  _preplacedVoxlingAnchors.clear();
  for (auto& box : _dropZoneTransforms)
    _dropZones.push_back(_dragAndDropService->RegisterDropZone<ElkoninDropZone>(box));
}

void ElkoninStagingAreaView::PopulateStagingArea(const std::vector<Anchor>& anchors, const std::string& targetPhoneme) {
  // Stops at the shorter of the two: with four anchors and three boxes the fourth anchor is
  // neither placed nor remembered.
  for (int i = 0; i < std::min<int>(anchors.size(), BoxCount()); ++i) {
    auto& anchor = anchors[i];
    if (anchor->GetDragComponent()) Preplace(*anchor, i);
    bool canBeCompared = !targetPhoneme.empty() && anchor->VoxlingTextData();
    // Looks for the phoneme anywhere in the target, not at position i. With the target "cat" and
    // the anchors "c", "o", "t", only "o" is missing, so the index becomes 1. An empty target or
    // an anchor without a record leaves the index as it was.
    if (canBeCompared && targetPhoneme.find(anchor->Phoneme()) == std::string::npos) _caPositionIndex = i;
    _preplacedVoxlingAnchors.push_back(anchor);
  }
}

void ElkoninStagingAreaView::Preplace(ElkoninVoxlingAnchor& anchor, int index) {
  // No tween here: the item is put into the box at once, then its object is parented to the box
  // and centred on it.
  Box(index).AddDragItem(anchor.GetDragComponent());
  anchor.Owner().SetParent(Box(index).Owner());
  anchor.Owner().SetLocalPosition(Vector3(0));
  anchor.StartPositionIndex = index;
  // A locked Voxling and its box both leave the drag and drop service. The box stays in
  // _dropZones, so it still counts as full and its Voxling still reads.
  if (auto record = anchor.VoxlingElkoninData(); record && record->IsLocked) {
    _dragAndDropService->UnregisterDropZone(Box(index));
    _dragAndDropService->UnregisterDragItem(anchor.GetDragComponent());
  }
}

// Questions

ElkoninDropZone& ElkoninStagingAreaView::Box(int index) const {
  // Turns a bad index, such as the StartPositionIndex of -1 of an anchor that began in no box,
  // into an exception instead of a read outside the vector.
  if (index < 0 || index >= BoxCount()) throw OutOfRangeException(Format("There is no sound box {0}", index));
  return *_dropZones[index];
}

std::optional<int> ElkoninStagingAreaView::TryGetDropZoneIndex(Ref<IDragItem> item) const {
  // A box matches only if this item is the one thing in it. An empty box has an empty list, which
  // never equals a list of one.
  for (int i = 0; i < BoxCount(); ++i)
    if (Box(i).GetDragItems() == std::vector{item}) return i;
  return std::nullopt;
}

std::vector<ElkoninStagingAreaView::Anchor> ElkoninStagingAreaView::BoxedVoxlings() const {
  std::vector<Anchor> anchors;
  for (auto& box : _dropZones)
    if (auto anchor = box->CurrentVoxlingAnchor()) anchors.push_back(anchor);
  return anchors;
}

bool ElkoninStagingAreaView::CheckIfFull() const {
  // A row without boxes counts as full, because all_of is true for an empty range.
  return std::all_of(_dropZones.begin(), _dropZones.end(), [](auto& box) { return box->IsFull(); });
}

std::string ElkoninStagingAreaView::GetPhonemeWord() const {
  std::string word;
  // Empty boxes leave no gap: "c", an empty box and "t" give "ct".
  for (auto& anchor : BoxedVoxlings()) word += anchor->Phoneme();
  return word;
}

// Moves

Task<> ElkoninStagingAreaView::Move(Ref<IDragItem> item, Ref<SceneObject> place, Vector3 offset) {
  // The item leaves its box before the tween, so that box is free, and its listeners have been
  // told, while the item is still on its way.
  if (auto zone = item->CurrentDropZone()) zone->RemoveDragItem(item);
  item->TweenTo(TweenTime, place, offset);
  co_await item->Arrival(_lifetime);
  // Either object may have been destroyed during the tween. Throwing here also keeps
  // MoveVoxlingToDropZone from adding the item to a box.
  if (!item || !place) throw OperationCancelledException();
  item->ParentTo(place);
}

Task<bool> ElkoninStagingAreaView::ReturnVoxlingFromDropZoneToOrigin(int index) {
  if (!Box(index).IsFull()) co_return false;
  auto item = Box(index).GetDragItems().front();
  co_await Move(item, item->OriginParent(), item->OriginLocalOffset());
  co_return true;
}

Task<bool> ElkoninStagingAreaView::MoveVoxlingToDropZone(Anchor anchor, int to) {
  auto item = anchor->GetDragComponent();
  // An item outside the boxes has no index, and an empty optional equals no number, so such an
  // item is always moved.
  if (TryGetDropZoneIndex(item) == to) co_return false;
  co_await Move(item, Box(to).Owner(), Vector3(0));
  Box(to).AddDragItem(item);
  co_return true;
}

Task<bool> ElkoninStagingAreaView::MoveVoxlingBetweenDropZones(int from, int to) {
  auto anchor = GetVoxlingAt(from);
  if (!anchor) co_return false;
  co_return co_await MoveVoxlingToDropZone(anchor, to);
}

Task<bool> ElkoninStagingAreaView::ReturnVoxlingFromDropZoneToStartPosition(int index) {
  auto anchor = GetVoxlingAt(index);
  if (!anchor) co_return false;
  // The Voxling must have a start box. With a StartPositionIndex of -1, Box throws before anything
  // moves.
  co_return co_await MoveVoxlingToDropZone(anchor, anchor->StartPositionIndex);
}

Task<> ElkoninStagingAreaView::LeftJustify() {
  // Each Voxling moves left by the number of empty boxes passed so far. With Voxlings in boxes 1
  // and 3 of four, the first goes to 0 and the second, after two gaps, to 1. Awaiting each move
  // keeps the next goal free. With no gap before it, a Voxling stays put.
  int emptyBoxes = 0;
  for (int i = 0; i < BoxCount(); ++i) {
    if (Box(i).IsFull())
      co_await MoveVoxlingBetweenDropZones(i, i - emptyBoxes);
    else
      ++emptyBoxes;
  }
}

// First all who stand wrong leave, to their own box if that is free; then those who are outside come back.
Task<> ElkoninStagingAreaView::ResetAllVoxlingPositions() {
  // Two swapped Voxlings show why two passes are needed. The one in box 0 belongs in box 1, which
  // is full, so it goes to its origin. The one in box 1 then finds box 0 free and moves there. The
  // second pass brings the first one back into box 1. Locked Voxlings are left where they are.
  for (int i = 0; i < BoxCount(); ++i) {
    auto anchor = GetVoxlingAt(i);
    if (!anchor || anchor->StartPositionIndex == i || anchor->IsLocked()) continue;
    bool hasFreeBox = anchor->StartPositionIndex >= 0 && !Box(anchor->StartPositionIndex).IsFull();
    co_await (hasFreeBox ? ReturnVoxlingFromDropZoneToStartPosition(i) : ReturnVoxlingFromDropZoneToOrigin(i));
  }
  // Covers Voxlings that the player took out as well as those sent away above. The copy keeps the
  // loop valid if the list is refilled during an await.
  for (auto& anchor : std::vector(_preplacedVoxlingAnchors)) {
    if (anchor->StartPositionIndex >= 0 && !TryGetDropZoneIndex(anchor->GetDragComponent()))
      co_await MoveVoxlingToDropZone(anchor, anchor->StartPositionIndex);
  }
}

// Acting and reading

Task<> ElkoninStagingAreaView::PlayWrongAnswerAnimation() {
  std::vector<Task<>> animations;
  for (auto& anchor : BoxedVoxlings()) {
    // A locked Voxling already known to be right shows its correct look and sits out. The others
    // start within this loop and are awaited together, so they play side by side.
    if (anchor->IsLocked() && anchor->IsInputCorrect())
      anchor->InstancedVoxling()->SetState(VoxlingState::Correct);
    else
      animations.push_back(anchor->InstancedVoxling()->PlayAnimation(VoxlingAction::WrongAnswer));
  }
  return WaitFor(WhenAll(animations), _lifetime);
}

VoxlingList ElkoninStagingAreaView::Readers() const {
  VoxlingList voxlings;
  for (auto& anchor : BoxedVoxlings()) voxlings.push_back(anchor->InstancedVoxling());
  return voxlings;
}

template <class TPlayer>
Task<> ElkoninStagingAreaView::Play(Shared<TPlayer> player) {
  // The outcome is taken as a value so that the player can be shut down with DeInit before the
  // error goes on to the caller.
  Error error = co_await player->PlaySequence(_lifetime).Outcome();
  if (!error) co_return;
  player->DeInit();
  error.Throw();
}

Task<> ElkoninStagingAreaView::SegmentedRead() {
  std::vector<Clip> clips;
  // Clips and readers both come from BoxedVoxlings, so clip i belongs to reader i. A Voxling
  // without a clip still adds its null entry, which keeps the two lists aligned.
  for (auto& anchor : BoxedVoxlings()) clips.push_back(anchor->PhonemeAudioClip());
  auto data = Make<VoxlingSequenceDataSegmentedRead>(Readers(), clips);
  co_await Play(_voxlingSequenceFactory->CreateVoxlingSequencePlayerSegmentedRead(data));
}

Task<> ElkoninStagingAreaView::NormalRead(Clip clip) {
  auto data = Make<VoxlingSequenceDataNormalRead>(Readers(), clip, Reading::Phonemes::PhonemeType::None);
  co_await Play(_voxlingSequenceFactory->CreateVoxlingSequencePlayerNormalRead(data));
}

Task<> ElkoninStagingAreaView::ElongatedRead(Clip clip, std::vector<float> timeStamps) {
  auto data = Make<VoxlingSequenceDataElongatedRead>(Readers(), clip, timeStamps);
  // A mismatch, such as three time stamps while one of three boxes is empty, is only logged; the
  // sequence is still played with both lists as they are.
  if (data->Voxlings.size() != timeStamps.size())
    Log::Warning("ElongatedRead: Time stamps count does not match the voxlings count (voxlings: {0}, time stamps: {1})",
                 data->Voxlings.size(), timeStamps.size());
  co_await Play(_voxlingSequenceFactory->CreateVoxlingSequencePlayerElongatedRead(data));
}

Task<> ElkoninStagingAreaView::ElongatedAndNormalRead(Clip elongatedClip, std::vector<float> timeStamps,
                                                      Clip normalClip, Reading::Phonemes::PhonemeType sharedPhoneme) {
  auto data =
      Make<VoxlingSequenceDataElongatedAndNormalRead>(Readers(), elongatedClip, timeStamps, normalClip, sharedPhoneme);
  co_await Play(_voxlingSequenceFactory->CreateVoxlingSequencePlayerElongatedAndNormalRead(data));
}

}  // namespace Ombrel::WordLayouts
