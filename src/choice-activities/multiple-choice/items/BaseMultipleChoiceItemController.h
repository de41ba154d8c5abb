#pragma once
#include "choice-activities/multiple-choice/items/MultipleChoiceItemFactory.h"

namespace Ombrel::MultipleChoice {

// Makes, orders, selects and animates the items of one widget. One item is selected at a time, and taps are ignored
// while it acts that out. A subclass says what its kind of item carries, and how that moves.
class BaseMultipleChoiceItemController : public Host::Object {
 public:
  static void Describe(Host::Description<BaseMultipleChoiceItemController>& d);

  void Init(Host::Ref<Host::SceneObject> optionSpawnParent, Host::Callback<Item> clickCallbackFunction);
  void Deinit();  // destroys the items

  Host::Task<Item> CreateNewItem(MultipleChoiceOption option, int index, std::string cameraLayer, Host::Vector3 scale);
  void AllItemsCreatedArrangeThem(ManipulativeSpawnOrder order);
  const std::vector<Item>& Items() const { return _items; }

  void EnableButtons(bool isEnabled);
  void ResetTheAnimations();  // nothing is selected afterwards

  Host::Task<> HighlightCorrectAnswer(std::optional<std::string> correctAnswer);
  Host::Task<> PlayCorrectAnswerAnimation();  // all celebrate
  Host::Task<> PlayWrongAnswerAnimation();    // only the selected one

 protected:
  using Piece = Host::Ref<Host::SceneObject>;

  virtual void AdditionalInit() {}
  virtual Host::Task<Piece> SpawnAdditionalChildObject(MultipleChoiceOption option, Host::Vector3 scale);
  virtual Host::Task<> DoSelectionAction(Item item) { return {}; }
  virtual Host::Task<> DoUnselectAction(Item item) { return {}; }
  virtual Host::Task<> DoCorrectAnswerAction(Item item) { return {}; }
  virtual Host::Task<> DoWrongAnswerAction(Item item) { return {}; }
  virtual Host::Task<> DoShowCorrectAnswerAction(Item item) = 0;

  Host::Ref<Host::SceneObject> _optionSpawnParent;

 private:
  void MakeFactory(Host::Injected<Host::Container> container);
  Host::Task<> ObjectSelected(Item item);

  Host::Shared<MultipleChoiceItemFactory> _itemFactory;
  std::vector<Item> _items;
  Host::Callback<Item> _clickCallbackFunction;
  bool _selectionRunning = false;
};

using IMultipleChoiceItemController = BaseMultipleChoiceItemController;

}  // namespace Ombrel::MultipleChoice
