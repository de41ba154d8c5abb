/*
 * Runs a question in which cards are dragged from a bank into a row of slots. Setup wires the
 * cards and slots to the handlers here, which move cards between bank, drag zone and slots and
 * keep the submit button in step with the row. On submitting, the row is right when each slot
 * holds its correct card. Otherwise the wrong-answer steps either send cards home for another try
 * or lay out the whole story.
 */
#include "book-player/quiz/sequence/SequenceQuestion.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

void SequenceQuestion::Describe(Description<SequenceQuestion>& d) {
  using Self = SequenceQuestion;
  d.Bases<QuizQuestion>()
      .Field("_wafbAudioClip", &Self::_wafbAudioClip)
      .Field("_wafb2Sequence1AudioClip", &Self::_wafb2Sequence1AudioClip)
      .Field("_answerOptions", &Self::_answerOptions)
      .Field("_answerBank", &Self::_answerBank)
      .Field("_dropSlots", &Self::_dropSlots)
      .Field("_dragZone", &Self::_dragZone);
}

void SequenceQuestion::Setup() {
  using Self = SequenceQuestion;
  if (_answerOptions.empty()) _answerOptions = Owner().GetAllBelow<SequenceOption>();
  if (_dropSlots.empty()) _dropSlots = Owner().GetAllBelow<SequenceDropSlot>();
  // Homes are read from the cards' parents, so this must happen before a drag moves a card to the
  // drag zone. The shuffle below then reorders this list alone, after which its indices no longer
  // match those of the cards.
  if (_answerBank.empty())
    for (auto& option : _answerOptions) _answerBank.push_back(option->Owner().Parent());

  ShuffleAnswerBank();
  for (auto& option : _answerOptions)
    option->Initialize(_audioService, {this, &Self::HandleAnswerSelectionSelected},
                       {this, &Self::HandleAnswerSelectionBeginDrag}, {this, &Self::HandleAnswerSelectionReleased});
  for (auto& slot : _dropSlots) slot->Initialize(_audioService, {this, &Self::HandleAnswerSelectionDropped});
}

// The bank never begins in the story's order.
void SequenceQuestion::ShuffleAnswerBank() {
  // With fewer than two cards no neighbours can break the order, and the loop below would never
  // end.
  if (_answerBank.size() < 2) return;
  auto idIn = [](const Ref<SceneObject>& holder) { return holder->GetBelow<SequenceOption>()->GetSequenceID(); };
  // True where a neighbour is not the direct successor. IDs 1, 2, 3 give no such pair and are
  // shuffled again; 2, 1, 3 is accepted at its first pair.
  auto breaksStory = [&](auto& holder, auto& next) { return idIn(next) != idIn(holder) + 1; };
  do {
    The<Chance>().Shuffle(_answerBank);
  } while (std::adjacent_find(_answerBank.begin(), _answerBank.end(), breaksStory) == _answerBank.end());
  // Shuffling the list moves nothing by itself. The holders take their new places here and carry
  // their cards along.
  for (int index = 0; auto& holder : _answerBank) holder->SetSiblingIndex(index++);
}

Task<> SequenceQuestion::StartQuestion() {
  co_await QuizQuestion::StartQuestion();
  ToggleOptions(true);
}

// Dragging

void SequenceQuestion::ToggleOptions(bool isInteractable) {
  for (auto& option : _answerOptions) option->ToggleInteractivity(isInteractable);
}

void SequenceQuestion::HandleAnswerSelectionSelected(Option) {
  InterruptVO();
  Play(_sharedReferences->SelectionSFX());
}

void SequenceQuestion::HandleAnswerSelectionBeginDrag(Option answerSelection) {
  // The slots are checked before the loop below takes the card out, so this still tells whether
  // the row was full until now.
  ToggleButton(_sharedReferences->SubmitButton(), false, AllSlotsFilled());
  answerSelection->Owner().SetParent(_dragZone);
  // The other cards are off during a drag, until the release turns them all on again.
  for (auto& option : _answerOptions)
    if (option != answerSelection) option->ToggleInteractivity(false);
  for (auto& slot : _dropSlots) {
    slot->UnSlotAnswerOption(answerSelection);
    slot->SetReadyForDrop();
  }
}

void SequenceQuestion::HandleAnswerSelectionReleased(Option answerSelection, bool isOverDropSlot) {
  ToggleOptions(true);
  for (auto& slot : _dropSlots) slot->SetDefaultBackground();
  // Over a slot, the card and the submit button are left to HandleAnswerSelectionDropped.
  if (isOverDropSlot) return;
  answerSelection->Dismiss().Forget();
  ToggleSubmit(false);
}

// The card that lay there goes where the new one has come from.
Task<> SequenceQuestion::HandleAnswerSelectionDropped(Option answerSelection, Option previousSelection,
                                                      Ref<SequenceDropSlot> dropZone) {
  // If A comes from slot 1 and lands on B in slot 3, B moves to slot 1. If A has vacated no slot,
  // B is dismissed instead.
  auto vacated = answerSelection->GetLastKnowDropSlotPosition();
  dropZone->SlotAnswerOption(answerSelection);
  if (previousSelection && vacated) {
    ToggleOptions(false);
    co_await previousSelection->Swap(vacated);
    // The phase can change while the card is in flight. The cards then stay off and the submit
    // button is left alone.
    if (_phase != Phase::Answering) co_return;
    ToggleOptions(true);
  } else if (previousSelection) {
    previousSelection->Dismiss().Forget();
  }
  ToggleSubmit(AllSlotsFilled());
}

// Judging

Task<> SequenceQuestion::OnSubmitClick() {
  // Cards are switched off before the base class takes over, so that the row stays as it was
  // submitted.
  ToggleOptions(false);
  return QuizQuestion::OnSubmitClick();
}

Task<> SequenceQuestion::OnIDKClick() {
  ToggleOptions(false);
  for (auto& slot : _dropSlots) slot->SetDefaultBackground();
  return QuizQuestion::OnIDKClick();
}

bool SequenceQuestion::CheckSequence() const {
  return std::all_of(_dropSlots.begin(), _dropSlots.end(), [](auto& slot) { return slot->IsSlottedItemCorrect(); });
}

bool SequenceQuestion::AllSlotsFilled() const {
  return std::all_of(_dropSlots.begin(), _dropSlots.end(), [](auto& slot) { return slot->IsAnswerOptionSlotted(); });
}

// Feedback

Task<> SequenceQuestion::CorrectSequence() {
  for (auto& option : _answerOptions) option->ShowHiddenColor(0.15s);
  co_await PraiseAnswer();
}

Task<> SequenceQuestion::WAF1Sequence() {
  // Submitting has switched the cards off, so they are switched on again for the next try.
  co_await RejectRow();
  ToggleOptions(true);
}

Task<> SequenceQuestion::WAF2Sequence() {
  co_await RejectRow();
  co_await Wait(1000ms);
  co_await Say(_wafb2Sequence1AudioClip);
  co_await Wait(500ms);

  // Sorts a copy, so the question's own list keeps its order. Cards with IDs 3, 1, 2 go as 1, 2, 3
  // to slots 0, 1, 2, each presented before the next one moves. This needs the slots in story
  // order and at least as many slots as cards.
  auto story = _answerOptions;
  std::stable_sort(story.begin(), story.end(),
                   [](auto& a, auto& b) { return a->GetSequenceID() < b->GetSequenceID(); });
  for (std::size_t i = 0; i < story.size(); ++i) {
    co_await story[i]->Swap(_dropSlots.at(i));
    co_await story[i]->Present();
    co_await Wait(200ms);
  }
  co_await Wait(300ms);
}

Task<> SequenceQuestion::RejectRow() {
  co_await Say(_sharedReferences->IncorrectAnswerSFX());
  co_await Say(_wafbAudioClip);
  DismissIncorrectSequence();
}

// Every card from the first wrong slot on goes home, whether it is right or not. Nobody waits for their flights.
void SequenceQuestion::DismissIncorrectSequence() {
  bool isRightSoFar = true;
  for (auto& slot : _dropSlots) {
    // Once false, the flag stays false: after right, wrong, right, only the first card remains.
    isRightSoFar = isRightSoFar && slot->IsSlottedItemCorrect();
    if (auto option = slot->GetSlottedItem(); option && !isRightSoFar) option->Dismiss().Forget();
  }
  ToggleSubmit(false);
}

}  // namespace Ombrel::TemplatesBookPlayer
