#include "word-layouts/picture-layouts/WordAssociationWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::WordAssociation {
using namespace Host;

namespace WordAssociationGlobalAudioAddressableKeys {
constexpr auto CAFB = "WordAssociation_CAF_Global", WAFB1 = "WordAssociation_WAF1_Global",
               WAFB2 = "WordAssociation_WAF2_Global", WAFB3 = "WordAssociation_WAF3_Global";
}
using namespace WordAssociationGlobalAudioAddressableKeys;

Task<> WordAssociationWorkspaceController::CorrectAnswerFeedback() {
  Highlight(HighlightState::CorrectAnswer);
  co_await Say("SFXCorrectSubmit");
  co_await Wait(0.5s);
  co_await Say(CAFB);
  co_await Wait(1s);
}

Task<> WordAssociationWorkspaceController::WrongAnswerFeedbackOne() {
  co_await MarkWrong(0.5s);
  co_await Say(WAFB1);
  co_await Wait(1s);
  Highlight(HighlightState::None);
}

Task<> WordAssociationWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await MarkWrong(0.5s);
  co_await Say(WAFB2);
  co_await NameChosenCards();
  co_await Wait(1s);
  Highlight(HighlightState::None);
}

Task<> WordAssociationWorkspaceController::WrongAnswerFeedbackThree() {
  co_await MarkWrong(1s);
  Highlight(HighlightState::None);
  Card correct = co_await BringCorrectCards();
  if (correct) correct->Highlight(HighlightState::CorrectAnswer);
  co_await Say(WAFB3);
  co_await Wait(1s);
  co_await NameCard(correct, "Failed to Load Feedback Audio From CA");
  co_await Wait(1s);
}

Task<> WordAssociationWorkspaceController::MarkWrong(Duration pause) {
  Highlight(HighlightState::WrongAnswer);
  co_await Say("SFXIncorrectSubmit");
  co_await Wait(pause);
}

Task<> WordAssociationWorkspaceController::NameChosenCards() {
  std::string warning = "Failed to play Feedback audio from ";
  for (auto& zone : std::vector(_dropzones)) co_await NameCard(zone->Attached(), warning + zone->Name());
  if (_tappedItem) co_await NameCard(_tappedItem, warning + _tappedItem->Name());
}

// In drag mode they all come to lie over the first zone, which holds none of them.
Task<WordAssociationWorkspaceController::Card> WordAssociationWorkspaceController::BringCorrectCards() {
  EmptyDropzones();
  std::vector<Card> cards = _interactables;
  std::erase_if(cards, [](auto& card) { return !card->IsCorrect; });
  if (cards.empty()) co_return nullptr;
  if (_dropzones.empty()) co_return cards.front();

  for (auto& card : cards) card->TweenTo(0.25s, _dropzones.front()->SceneObject());
  co_await cards.front()->Arrival(RoundToken());
  co_return cards.back();
}

Task<> WordAssociationWorkspaceController::NameCard(Card card, std::string warning) {
  if (!card || card->FeedbackAudioAddressableKey().empty()) co_return;
  co_await WarnIfFailing(_voice->Say(card->FeedbackAudioAddressableKey(), FeedbackOfRound), warning);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordAssociation
