#include "choice-activities/multiple-choice/items/ItemKinds.h"

namespace Ombrel::MultipleChoice {
using namespace Host;
using namespace Reading::TileService;
using namespace Reading::VoxlingService;

static Ref<Voxling> VoxlingIn(const Item& item) { return item->Owner().GetBelow<Voxling>(); }
static Ref<ITile> TileIn(const Item& item) { return item->Owner().GetBelow<ITile>(); }

// Pictures

Task<> ImageMultipleChoiceItemController::DoCorrectAnswerAction(Item item) { return item->MoveCard("CorrectAnswer"); }

Task<> ImageMultipleChoiceItemController::DoWrongAnswerAction(Item item) { return item->MoveCard("WrongAnswer"); }

Task<> ImageMultipleChoiceItemController::DoShowCorrectAnswerAction(Item item) {
  item->SelectItem();
  return item->MoveCard("CorrectAnswer");
}

// Voxlings

void VoxlingMultipleChoiceItemController::Describe(Description<VoxlingMultipleChoiceItemController>& d) {
  d.Bases<BaseMultipleChoiceItemController>().Inject(&VoxlingMultipleChoiceItemController::_voxlingFactory);
}

auto VoxlingMultipleChoiceItemController::SpawnAdditionalChildObject(MultipleChoiceOption option, Vector3 scale)
    -> Task<Piece> {
  auto data = Make<VoxlingData3D>();
  data->PhonemeType = option.PhonemeType();
  data->Scale = scale;
  auto voxling = co_await _voxlingFactory->CreateVoxling3d(_optionSpawnParent, data);
  co_return voxling->Owner();
}

Task<> VoxlingMultipleChoiceItemController::DoSelectionAction(Item item) {
  if (item->IsSelected()) VoxlingIn(item)->SetState(VoxlingState::Selected);
  co_await VoxlingIn(item)->PlayAnimation(VoxlingAction::Tap);
}

Task<> VoxlingMultipleChoiceItemController::DoUnselectAction(Item item) {
  VoxlingIn(item)->SetState(VoxlingState::Default);
  co_return;
}

Task<> VoxlingMultipleChoiceItemController::DoCorrectAnswerAction(Item item) {
  return VoxlingIn(item)->PlayAnimation(VoxlingAction::CorrectAnswer);
}

Task<> VoxlingMultipleChoiceItemController::DoWrongAnswerAction(Item item) {
  return VoxlingIn(item)->PlayAnimation(VoxlingAction::WrongAnswer);
}

Task<> VoxlingMultipleChoiceItemController::DoShowCorrectAnswerAction(Item item) {
  if (auto voxling = VoxlingIn(item)) voxling->SetState(VoxlingState::Selected);
  co_return;
}

// Tiles

void TilesMultipleChoiceItemController::Describe(Description<TilesMultipleChoiceItemController>& d) {
  d.Bases<BaseMultipleChoiceItemController>().Inject(&TilesMultipleChoiceItemController::_tileFactory);
}

auto TilesMultipleChoiceItemController::SpawnAdditionalChildObject(MultipleChoiceOption option, Vector3 scale)
    -> Task<Piece> {
  auto data = Make<TileData>(option.DisplayText);
  data->PhonemeType = option.PhonemeType();
  data->Scale = scale;
  auto tile = co_await _tileFactory->CreateTile(data, _optionSpawnParent);
  tile->Owner().SetLocalPosition(Vector3(0));
  co_return tile->Owner();
}

Task<> TilesMultipleChoiceItemController::DoSelectionAction(Item item) {
  auto tile = TileIn(item);
  tile->SetOuterLineActive(true);
  if (!item->Option().VoiceOverAudio.empty()) co_await tile->PlayAnimation(TilesAnimationType::TappedNoJump);
  if (item && item->IsSelected()) co_await tile->PlayAnimation(TilesAnimationType::PersistentSelectNoJump);
}

Task<> TilesMultipleChoiceItemController::DoUnselectAction(Item item) {
  TileIn(item)->SetOuterLineActive(false);
  return PlayAnimation(item, TilesAnimationType::Idle);
}

Task<> TilesMultipleChoiceItemController::DoCorrectAnswerAction(Item item) {
  return PlayAnimation(item, TilesAnimationType::CorrectAnswer);
}

Task<> TilesMultipleChoiceItemController::DoWrongAnswerAction(Item item) {
  return PlayAnimation(item, TilesAnimationType::WrongAnswer);
}

Task<> TilesMultipleChoiceItemController::DoShowCorrectAnswerAction(Item item) {
  auto tile = TileIn(item);
  if (!tile) co_return;
  tile->SetOuterLineActive(true);
  co_await PlayAnimation(item, TilesAnimationType::CorrectAnswer);
  if (item) tile->SetOuterLineActive(false);
}

Task<> TilesMultipleChoiceItemController::PlayAnimation(Item item, TilesAnimationType type) {
  using enum TilesAnimationType;
  auto tile = TileIn(item);
  // At the end of its time, a tap's animation stops whichever is playing. So that of a quick answer waits for it.
  if (tile->CurrentAnimationType() == TappedNoJump)
    co_await Until([tile] { return !tile || tile->CurrentAnimationType() != TappedNoJump; });
  if (!item) co_return;

  auto current = tile->CurrentAnimationType();
  bool isAnswering = current == CorrectAnswer || current == WrongAnswer;
  if (current == type || (type == Idle && isAnswering)) co_return;
  if (current != Idle && current != None && type != Idle) co_await tile->PlayAnimation(Idle);
  if (item) co_await tile->PlayAnimation(type);
}

}  // namespace Ombrel::MultipleChoice
