/*
 * Runs a question with options: makes the items, takes the child's taps, judges the last one and
 * gives the spoken and animated feedback. OnInit makes an item controller for the question's kind
 * of item, creates the items hidden, and has the layout manager place them in the order that the
 * controller arranged. A tap sets the selected option, which IsCorrect, the stars and the second
 * help read later. The feedback methods say a fixed line first and then the question's own, which
 * may be left out.
 */
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetController.h"

#include "choice-activities/multiple-choice/MultipleChoiceExceptions.h"
#include "choice-activities/multiple-choice/items/ItemKinds.h"

namespace Ombrel::MultipleChoice {
using namespace Host;
using Keys = GlobalAudioAddressableKeys;
using Templates::SoundEffect;

constexpr Duration HalfSecondDelay = 0.5s;

void MultipleChoiceWidgetData::Describe(Description<MultipleChoiceWidgetData>& d) {
  using Data = MultipleChoiceWidgetData;
  d.Field("ManipulativeType", &Data::ManipulativeType)
      .Field("ManipulativeSpawnOrder", &Data::ManipulativeSpawnOrder)
      .Field("CorrectAnswer", &Data::CorrectAnswer)
      .Field("WrongAnswerFeedbackOneAudioAddressableKey", &Data::WrongAnswerFeedbackOneAudioAddressableKey)
      .Field("WrongAnswerFeedbackTwoAudioAddressableKey", &Data::WrongAnswerFeedbackTwoAudioAddressableKey)
      .Field("WrongAnswerFeedbackThreeAudioAddressableKey", &Data::WrongAnswerFeedbackThreeAudioAddressableKey)
      .Field("CorrectAnswerFeedbackAudioAddressableKey", &Data::CorrectAnswerFeedbackAudioAddressableKey)
      .Field("MultipleChoiceOptions", &Data::MultipleChoiceOptions);
}

void MultipleChoiceWidgetBase::Describe(Description<MultipleChoiceWidgetBase>& d) {
  d.Bases<FeedbackWorkspaceBase, IMultipleChoiceWidgetController>().Field(
      "_multipleChoiceWidgetLayoutManager", &MultipleChoiceWidgetBase::_multipleChoiceWidgetLayoutManager);
}

// Setting up and taking down

Task<> MultipleChoiceWidgetBase::OnInit() {
  // Input is watched once the items exist and are placed, as a tap needs an item to report.
  co_await InitItemController();
  WatchInput();
}

Shared<IMultipleChoiceItemController> MultipleChoiceWidgetBase::MakeItemController() {
  switch (Question().ManipulativeType) {
    case ManipulativeType::Voxling:
      return _container->Create<VoxlingMultipleChoiceItemController>();
    case ManipulativeType::TextTile:
      return _container->Create<TilesMultipleChoiceItemController>();
    case ManipulativeType::Image:
      return _container->Create<ImageMultipleChoiceItemController>();
  }
  // Reached by a value that is none of the three kinds, before any item is made.
  throw ArgumentException("Unsupported manipulative type.");
}

Task<> MultipleChoiceWidgetBase::InitItemController() {
  _itemController = MakeItemController();
  if (!_multipleChoiceWidgetLayoutManager) throw MultipleChoiceLayoutMissingManagerException();
  // Must come before the first PlaceItemOntoWorkspace, which picks the anchors by this number.
  _multipleChoiceWidgetLayoutManager->Init(std::ssize(Question().MultipleChoiceOptions));
  _itemController->Init(Owner(), {this, &MultipleChoiceWidgetBase::OnItemClicked});

  std::vector<Task<>> creations;
  // The items are created side by side. The number of tasks so far serves as the index, so the
  // first option gets 0 and the third gets 2.
  for (auto& option : Question().MultipleChoiceOptions)
    creations.push_back(CreateHiddenItem(option, std::ssize(creations)));
  co_await Await(WhenAll(creations));

  // Arranging comes before placing, because the n-th item placed takes the n-th anchor. The items
  // are shown only now, so none is seen before it has its place.
  _itemController->AllItemsCreatedArrangeThem(Question().ManipulativeSpawnOrder);
  for (auto& item : _itemController->Items()) {
    _multipleChoiceWidgetLayoutManager->PlaceItemOntoWorkspace(item->Owner());
    item->Owner().SetActive(true);
  }
}

Task<> MultipleChoiceWidgetBase::CreateHiddenItem(MultipleChoiceOption option, int index) {
  Item item = co_await _itemController->CreateNewItem(option, index, Owner().Layer().Name(), ItemScale());
  item->Owner().SetActive(false);
}

Task<> MultipleChoiceWidgetBase::OnDeinit() {
  // There is no controller yet if the widget is taken down before OnInit has made one.
  if (_itemController) _itemController->Deinit();
  co_return;
}

// The child's choice

void MultipleChoiceWidgetBase::OnItemClicked(Item item) {
  _selectedOption = item;
  // Raised before the option's own line starts, so that whoever stops the prompt does so first.
  // The line is not awaited, and the input change is reported without waiting for its end.
  _interruptPromptVOEvent.Raise();
  SayRoundLine(item->Option().VoiceOverAudio, _selectionSound.Renew()).Forget();
  InvokeOnInputChange();
}

bool MultipleChoiceWidgetBase::IsCorrect() {
  // Before the first tap there is no selected option, and the answer counts as not correct.
  return _selectedOption && _selectedOption->Option().AnswerValue == Question().CorrectAnswer;
}

// A picture has no movement that would show which one was wrong, so it keeps its highlight through the feedback.
void MultipleChoiceWidgetBase::UnselectUnlessPicture() {
  if (Question().ManipulativeType != ManipulativeType::Image) ResetHighlightAnimations();
}

Task<> MultipleChoiceWidgetBase::OnHighlightCorrectAnswer() {
  // Needs a selected option, which IsCorrect has made sure of when it returned true.
  _multipleChoiceWidgetLayoutManager->ThrowStars(_selectedOption->Owner());
  return WhenAll({_itemController->PlayCorrectAnswerAnimation(), _voice->Say(CorrectAnswerSfxKey(), SoundEffect)});
}

Task<> MultipleChoiceWidgetBase::OnHighlightWrongAnswer() {
  // The highlight is reset after both the animation and the sound have ended, not during them.
  co_await Await(WhenAll({_itemController->PlayWrongAnswerAnimation(), _voice->Say(WrongAnswerSfxKey(), SoundEffect)}));
  UnselectUnlessPicture();
}

Task<> MultipleChoiceWidgetBase::ShowCorrectAnswer() {
  return _itemController->HighlightCorrectAnswer(Question().CorrectAnswer);
}

// Feedback

Task<> MultipleChoiceWidgetBase::TriggerEvent(std::string eventName) {
  co_await FeedbackWorkspaceBase::TriggerEvent(eventName);
  co_await Wait(HalfSecondDelay);
}

Task<> MultipleChoiceWidgetBase::CorrectAnswerFeedback() {
  // Not awaited, so the right answer is highlighted while the lines are spoken.
  ShowCorrectAnswer().Forget();
  co_await _voice->Say(Keys::CorrectAnswerFeedback);
  co_await SayRoundLine(Question().CorrectAnswerFeedbackAudioAddressableKey);
}

Task<> MultipleChoiceWidgetBase::WrongAnswerFeedbackOne() {
  UnselectUnlessPicture();
  co_await _voice->Say(Keys::WrongAnswerFeedback1);
  co_await SayRoundLine(Question().WrongAnswerFeedbackOneAudioAddressableKey);
}

Task<> MultipleChoiceWidgetBase::WrongAnswerFeedbackTwo() {
  // The chosen option's own help goes before the question's. If the option has none and the
  // question has "x", "x" is said; if both are empty, the wrong-answer sound follows the fixed
  // line instead.
  std::string help = _selectedOption ? _selectedOption->Option().WrongAnswerFeedbackTwoAudioAddressableKey : "";
  if (help.empty()) help = Question().WrongAnswerFeedbackTwoAudioAddressableKey;

  UnselectUnlessPicture();
  co_await _voice->Say(Keys::WrongAnswerFeedback2);
  co_await (help.empty() ? _voice->Say(WrongAnswerSfxKey()) : SayRoundLine(help));
}

Task<> MultipleChoiceWidgetBase::WrongAnswerFeedbackThree() {
  UnselectUnlessPicture();
  co_await _voice->Say(GetWafbVoThree());
  // Resets pictures too, unlike UnselectUnlessPicture above: the highlight of the wrong choice
  // must be gone before the right answer gets its own.
  ResetHighlightAnimations();
  ShowCorrectAnswer().Forget();
  co_await SayRoundLine(Question().WrongAnswerFeedbackThreeAudioAddressableKey);
}

Task<> MultipleChoiceWidgetBase::SayRoundLine(std::string key, CancelToken token) {
  // An empty key gives an empty task, so callers can await or forget it without checking the key
  // themselves.
  return key.empty() ? Task<>() : _voice->Say(key, RoundLine, token);
}

}  // namespace Ombrel::MultipleChoice
