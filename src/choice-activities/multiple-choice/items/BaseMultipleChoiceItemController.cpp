/*
 * Runs the life of a widget's items from spawning to feedback. Init has to come first, since
 * creation uses its parent and a tap uses its callback; items are then created, arranged and
 * enabled. A tap clears the old selection, marks the new item, reports it and plays the subclass's
 * action. The feedback methods go over the same item list and leave the movement to the subclass's
 * hooks.
 */
#include "choice-activities/multiple-choice/items/BaseMultipleChoiceItemController.h"

#include "choice-activities/multiple-choice/MultipleChoiceExceptions.h"
#include "host/frame/Chance.h"

namespace Ombrel::MultipleChoice {
using namespace Host;

void BaseMultipleChoiceItemController::Describe(Description<BaseMultipleChoiceItemController>& d) {
  d.Inject(&BaseMultipleChoiceItemController::MakeFactory);
}

void BaseMultipleChoiceItemController::MakeFactory(Injected<Container> container) {
  _itemFactory = container->Create<MultipleChoiceItemFactory>();
}

void BaseMultipleChoiceItemController::Init(Ref<SceneObject> optionSpawnParent, Callback<Item> clickCallbackFunction) {
  _optionSpawnParent = std::move(optionSpawnParent);
  _clickCallbackFunction = std::move(clickCallbackFunction);
  AdditionalInit();
}

void BaseMultipleChoiceItemController::Deinit() {
  // The list is emptied before anything is destroyed, so it never holds items that are being taken
  // down.
  for (auto& item : std::exchange(_items, {}))
    if (item) item->Owner().Destroy();
}

// Making them

Task<Item> BaseMultipleChoiceItemController::CreateNewItem(MultipleChoiceOption option, int index,
                                                           std::string cameraLayer, Vector3 scale) {
  Piece piece = co_await SpawnAdditionalChildObject(option, scale);
  // The piece stays hidden until its button is finished.
  if (piece) piece->SetActive(false);
  Item item = co_await _itemFactory->CreateNewButtonItem({_optionSpawnParent, cameraLayer, index, piece, option});
  if (piece) piece->SetActive(true);
  item->ClickButtonEvent.Add({this, &BaseMultipleChoiceItemController::ObjectSelected});
  // Items start locked; EnableButtons opens them.
  item->SetInteractable(false);
  _items.push_back(item);
  co_return item;
}

Task<BaseMultipleChoiceItemController::Piece> BaseMultipleChoiceItemController::SpawnAdditionalChildObject(
    MultipleChoiceOption, Vector3) {
  co_return nullptr;
}

void BaseMultipleChoiceItemController::AllItemsCreatedArrangeThem(ManipulativeSpawnOrder order) {
  // Items are listed as their creation finishes, which need not be the order of their indexes.
  // Sorting restores it, and gives a shuffle a fixed start.
  std::ranges::sort(_items, {}, [](const Item& item) { return item->SpawnData().Index; });
  if (order == ManipulativeSpawnOrder::Random) The<Chance>().Shuffle(_items);
}

// Selecting

void BaseMultipleChoiceItemController::EnableButtons(bool isEnabled) {
  for (auto& item : _items)
    if (item) item->SetInteractable(isEnabled);
}

Task<> BaseMultipleChoiceItemController::ObjectSelected(Item item) {
  // A tap during the action is dropped, not queued.
  if (_selectionRunning) co_return;
  // Must come before SelectItem, or the new selection would be cleared with the old.
  ResetTheAnimations();
  item->SelectItem();
  _clickCallbackFunction(item);

  _selectionRunning = true;
  // Outcome hands back an error instead of throwing, so the flag is lowered after a failure too
  // and taps don't stay blocked.
  Error error = co_await DoSelectionAction(item).Outcome();
  _selectionRunning = false;
  if (error) error.Throw();
}

void BaseMultipleChoiceItemController::ResetTheAnimations() {
  for (auto& item : _items) {
    if (!item->IsSelected()) continue;
    item->ClearSelectItem();
    // Not awaited, so the old item's movement can overlap the new one's.
    DoUnselectAction(item).Forget();
  }
}

// Answers

Task<> BaseMultipleChoiceItemController::HighlightCorrectAnswer(std::optional<std::string> correctAnswer) {
  Item answer;
  // If several items carry the answer, the last in the list is highlighted.
  for (auto& item : _items)
    if (item->Option().AnswerValue == correctAnswer) answer = item;
  if (!answer) throw MultipleChoiceFailedToFindCorrectAnswerException();
  co_await DoShowCorrectAnswerAction(answer);
}

Task<> BaseMultipleChoiceItemController::PlayCorrectAnswerAnimation() {
  std::vector<Task<>> animations;
  for (auto& item : _items) animations.push_back(DoCorrectAnswerAction(item));
  return WhenAll(animations);
}

Task<> BaseMultipleChoiceItemController::PlayWrongAnswerAnimation() {
  std::vector<Task<>> animations;
  for (auto& item : _items)
    if (item->IsSelected()) animations.push_back(DoWrongAnswerAction(item));
  return WhenAll(animations);
}

}  // namespace Ombrel::MultipleChoice
